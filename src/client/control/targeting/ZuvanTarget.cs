/*
 * Keeps three nodes: the current target, the one before it, and the last attackable one that was
 * left. The targeting methods find a node and hand it to UpdateTarget, which moves the old target
 * into the other two. HandleObjectRemoved must be told of a node that goes, or the memory would
 * still hold it.
 */
namespace Zuvan;

/// <summary>The framework's memory of targets, for scripts. It is apart from the world manager's own target.</summary>
public static class ZuvanTarget
{
    static readonly GameLocal<ZuvanObjectNode?> currentTarget = new(), lastTarget = new(), lastEnemy = new();

    public static ZuvanObjectNode? GetCurrentTarget() => currentTarget.Value;

    public static void AttackTarget(long objectId) => NetworkAPI.SendAttackMessage(objectId, "strike", true);

    public static void ClearTarget() => UpdateTarget(null);

    public static void TargetByName(string name) => UpdateTarget(ClientAPI.WorldManager.GetObjectNode(name));

    public static void TargetByOID(OID oid) => UpdateTarget(ClientAPI.GetObjectNode(oid));

    public static void TargetLastEnemy() => UpdateTarget(lastEnemy.Value);

    public static void TargetLastTarget() => UpdateTarget(lastTarget.Value);

    /// <summary>The attackable object after the last one, in the world's own order.</summary>
    public static void TargetNearestEnemy()
    {
        List<ZuvanObjectNode?> enemies =
            [.. ClientAPI.WorldManager.GetObjectOidList().Select(oid => ClientAPI.GetObjectNode(oid)).Where(IsEnemy)];
        if (enemies.Count == 0)
            return;
        // IndexOf gives -1 when neither remembered node is in the list, so the step below starts
        // at index 0. With three enemies and the last at index 2, (2 + 1) % 3 wraps to 0.
        int last = enemies.IndexOf(IsEnemy(currentTarget.Value) ? currentTarget.Value : lastEnemy.Value);
        UpdateTarget(enemies[(last + 1) % enemies.Count]);
    }

    public static void UpdateTarget(ZuvanObjectNode? node)
    {
        ZuvanObjectNode? before = currentTarget.Value;
        // Without this, choosing the same node again would make it its own last target.
        if (node == before)
            return;
        if (before is not null)
            lastTarget.Value = before;
        if (IsEnemy(before))
            lastEnemy.Value = before;
        currentTarget.Value = node;
    }

    public static void HandleObjectRemoved(ZuvanObjectNode node)
    {
        // This must come first: clearing moves the node into lastTarget and perhaps lastEnemy,
        // which the two checks below then empty.
        if (node == currentTarget.Value)
            ClearTarget();
        if (node == lastTarget.Value)
            lastTarget.Value = null;
        if (node == lastEnemy.Value)
            lastEnemy.Value = null;
    }

    static bool IsEnemy(ZuvanObjectNode? node) => node?.CheckBooleanProperty("attackable") == true;
}
