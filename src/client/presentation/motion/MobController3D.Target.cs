/*
 * Keeps a ring under the figure from StartTarget until StopTarget. In between, a change of
 * "reaction" or "aggressive" runs UpdateTarget, which replaces the ring with a new clone.
 * RenewRing does so for other changes, such as a new mount, but only on the current target.
 */
namespace Zuvan;

// The ring on the ground under the player's target.
public abstract partial class MobController3D
{
    /// <summary>How far the ring reaches beyond the figure's capsule.</summary>
    const float DecalMargin = 0.65f;

    public SceneObject? friendlyTargetDecal;
    public SceneObject? neutralTargetDecal;
    public SceneObject? enemyTargetDecal;

    [Transient]
    public SceneObject? targetDecal;

    [Transient]
    Subscription reactionWatch, aggressionWatch;

    public void StartTarget()
    {
        StopTarget();
        reactionWatch = this.Watch(Node, "reaction", UpdateTarget);
        aggressionWatch = this.Watch(Node, "aggressive", UpdateTarget);
        UpdateTarget();
    }

    public void StopTarget()
    {
        reactionWatch.End();
        aggressionWatch.End();
        targetDecal?.Destroy();
        targetDecal = null;
    }

    void RenewRing()
    {
        if (ClientAPI.GetTargetOid() == oid)
            UpdateTarget();
    }

    void UpdateTarget()
    {
        targetDecal?.DestroyNow();
        targetDecal = DecalTemplate()?.Clone(Carrier.Position, Carrier.Rotation, Carrier);
        float radius = Controller?.Radius ?? 0;
        // A radius of 0.5 gives 2 * (0.5 + 0.65) = 2.3 across; without a mover it is 1.3.
        targetDecal?.GetInChildren<Decal>()?.Size = new(2 * (radius + DecalMargin));
    }

    SceneObject? DecalTemplate()
    {
        // Aggression outranks the reaction: an aggressive mob with reaction 5 counts as -1.
        int reaction = Node is null ? 0 : Node.CheckBooleanProperty("aggressive") ? -1 : Node.Properties.Int("reaction", 0);
        if ((reaction > 0 || oid == ClientAPI.GetPlayerOid()) && friendlyTargetDecal is not null)
            return friendlyTargetDecal;
        // A positive reaction comes this far only without a friendly ring, and takes the enemy
        // one.
        return reaction == 0 ? neutralTargetDecal ?? enemyTargetDecal : enemyTargetDecal;
    }
}
