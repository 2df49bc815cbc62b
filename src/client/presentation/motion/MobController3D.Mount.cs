namespace Zuvan;

// While riding, the controller moves the mount, and the rider only sits on it.
public abstract partial class MobController3D
{
    protected const string MountParameter = "Mount";

    /// <summary>The rider's animator switch for riding; a mount brings its own.</summary>
    public string mountAnim = MountParameter;

    /// <param name="mountPrefab">A whole file path, such as "Assets/Resources/Mounts/Horse.prefab".</param>
    public virtual void StartMount(string mountPrefab)
    {
        if (Mount is not null)
            StopMount();
        string key = TemplateName.AsKey(mountPrefab);
        if (Resources.Load<SceneObject>(key) is not { } template)
        {
            ZuvanLogger.LogWarning($"There is no mount \"{key}\".");
            return;
        }

        mount = template.Clone(Owner.Position, Owner.Rotation);
        mount.SetLayerOfTree(Owner.Layer);
        mount.Get<Mover>()?.Enabled = false;
        mount.KeepAcrossScenes();
        if (mount.Get<ZuvanMount>() is { } steed)
            SitOn(steed);
        MobCollisions.PassThroughMobs(mount);
    }

    public virtual void StopMount()
    {
        if (Mount is not { } left)
            return;
        mount = null;

        // A mount with a parting effect carries its rider until that has played, and then removes itself.
        if (left.Get<ZuvanMount>()?.StartDismount() == true)
            return;
        ZuvanMount.SetDown(Node, left);
        left.DestroyNow();
    }

    void SitOn(ZuvanMount steed)
    {
        Owner.GetInChildren<Animator>()?.SetBool(MountParameter, true);
        Owner.SetParent(steed.mountSocket ?? steed.Owner);
        Owner.LocalPosition = Vector3.Zero;
        Owner.LocalRotation = Quaternion.Identity;
        Node?.Parent = steed.Owner;
        steed.SetRider(oid);
        steed.mc3d = this;
        mountAnim = steed.riderAnimation;
    }

    void KeepSeat()
    {
        if (Mount is { } ridden && Owner.IsWithin(ridden))
            Owner.LocalPosition = Vector3.Zero;
    }

    void HandleMount()
    {
        string? path = Node!.Properties.String("mount", null);
        ZuvanLogger.LogDebugMessage($"Got mount: {path}");
        if (string.IsNullOrEmpty(path))
            StopMount();
        else
            StartMount(path);

        // It lies under whatever carries the figure, and goes with that.
        RenewRing();
    }
}
