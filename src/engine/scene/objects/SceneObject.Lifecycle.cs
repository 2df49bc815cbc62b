namespace Zuvan.Engine;

public sealed partial class SceneObject
{
    bool dying;
    bool persistent;

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value)
                return;
            RequireMainThread();
            field = value;
            RefreshActivity();
        }
    } = true;

    /// <summary>Live, and active along with all its ancestors.</summary>
    public bool ActiveInHierarchy { get; private set; }

    public bool IsPersistent => Root.persistent;

    /// <summary>Keeps this object's whole tree through scene loads.</summary>
    public void KeepAcrossScenes() => Root.persistent = true;

    /// <summary>Brings an authored tree to life, keeping its local pose. Creation callbacks run before this returns.</summary>
    public SceneObject Spawn(SceneObject? parent = null)
    {
        if (IsLive || Parent is not null)
            throw new InvalidOperationException($"Only an inert root can be spawned, and {this} is not one.");
        if (parent.Alive)
            SetParent(parent, keepWorldPose: false);
        else
            SpawnTogether([this]);
        return this;
    }

    /// <summary>A live copy, with this object's local pose under <paramref name="parent"/>. Its name ends in "(Clone)".</summary>
    public SceneObject Clone(SceneObject? parent = null) => CloneInert().Spawn(parent);

    /// <summary>A live copy that is already at the given world pose when its creation callbacks run.</summary>
    public SceneObject Clone(Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        SceneObject copy = CloneInert();
        copy.LocalPosition = parent.Alive ? parent.PointToLocal(position) : position;
        copy.LocalRotation = parent.Alive ? parent.Rotation.Inverted * rotation : rotation;
        return copy.Spawn(parent);
    }

    /// <summary>A copy that can be authored further before it is spawned.</summary>
    public SceneObject CloneInert()
    {
        RequireMainThread();
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        SceneObject copy = Cloner.Clone(this);
        copy.Name += "(Clone)";
        return copy;
    }

    /// <summary>Makes the first copy of such a component as quick as the next ones. Any thread may call it.</summary>
    public static void PrepareToClone(Type component) => ClonePlan.For(component).Rehearse();

    public override void DestroyNow()
    {
        RequireMainThread();
        if (!dying)
            DestroyTogether([this]);
    }

    /// <summary>All the trees are in the world before the first creation callback runs.</summary>
    internal static void SpawnTogether(ReadOnlySpan<SceneObject> roots)
    {
        Game.Current.RequireMainThread();
        World world = Game.Current.World;
        List<Component> changed = [];
        foreach (SceneObject root in roots)
        {
            if (root.isTemplate)
                throw new InvalidOperationException($"{root} is a template; clone it instead.");
            world.Roots.Add(root);
            root.EnterWorld(world);
            root.CollectActivityChanges(changed);
        }

        Refresh(changed);
    }

    /// <summary>
    /// Everything is disabled, then told, and only then counts as none, so teardown code can still use its neighbours.
    /// </summary>
    internal static void DestroyTogether(ReadOnlySpan<SceneObject> roots)
    {
        List<SceneObject> objects = [];
        List<Component> doomed = [];
        foreach (SceneObject root in roots)
            root.CollectDying(objects, doomed);

        foreach (Component component in doomed)
            component.BeginDying();
        foreach (Component component in doomed)
            component.TearDown();
        foreach (Component component in doomed)
            component.MarkDestroyed();
        foreach (SceneObject gone in objects)
        {
            gone.IsDestroyed = true;
            gone.ActiveInHierarchy = false;
        }

        foreach (SceneObject gone in objects)
        {
            if (gone.Parent is { IsDestroyed: true })
                continue;
            SceneObject? parent = gone.Parent;
            gone.RebaseLocalPose(null);
            gone.Siblings?.Remove(gone);
            gone.LeaveParentsChain();
            gone.Parent = null;
            parent?.Notify(Callback.ChildrenChanged);
        }

        foreach (SceneObject gone in objects)
            gone.World = null;
    }

    static void Refresh(List<Component> changed)
    {
        if (changed.Exists(static component => component.CallbackOrder != 0))
            changed.Sort(Component.InCallbackOrder);
        foreach (Component component in changed)
            component.Refresh();
    }

    void CollectDying(List<SceneObject> objects, List<Component> doomed)
    {
        if (dying)
            return;
        dying = true;
        objects.Add(this);
        doomed.AddRange(components);
        foreach (SceneObject child in children)
            child.CollectDying(objects, doomed);
    }

    void EnterWorld(World world)
    {
        World = world;
        foreach (Component component in components)
            component.EnterWorld(world);
        foreach (SceneObject child in children)
            child.EnterWorld(world);
    }

    bool ShouldBeActive() => Active && IsLive && (Parent?.ActiveInHierarchy ?? true);

    void RefreshActivity()
    {
        if (ShouldBeActive() == ActiveInHierarchy)
            return;
        List<Component> changed = [];
        CollectActivityChanges(changed);
        Refresh(changed);
    }

    // The flags of the whole tree are settled before any callback can look at them.
    void CollectActivityChanges(List<Component> changed)
    {
        if (ShouldBeActive() == ActiveInHierarchy)
            return;
        ActiveInHierarchy = !ActiveInHierarchy;
        foreach (Component component in components)
        {
            if (!ActiveInHierarchy)
                component.StopRoutines();
            changed.Add(component);
        }

        foreach (SceneObject child in children)
            child.CollectActivityChanges(changed);
    }
}

public static class ComponentCloning
{
    extension<T>(T component)
        where T : Component
    {
        /// <summary>Clones the component's object, and gives the copy's counterpart of the component.</summary>
        public T Clone(SceneObject? parent = null)
        {
            SceneObject copy = component.Owner.CloneInert();
            var counterpart = (T)copy.Components[IndexOn(component.Owner, component)];
            copy.Spawn(parent);
            return counterpart;
        }
    }

    static int IndexOn(SceneObject owner, Component component)
    {
        int index = 0;
        while (owner.Components[index] != component)
            index++;
        return index;
    }
}
