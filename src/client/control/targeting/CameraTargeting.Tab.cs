namespace Zuvan;

// Going through the enemies around, nearest first.
public sealed partial class CameraTargeting
{
    public Key tabTargetKey;

    /// <summary>After a pause of so many seconds, the round starts again at the nearest.</summary>
    public float diffTimeResetTarget = 2;

    int tabIndex = 1;
    float lastSelectTarget;

    /// <summary>Takes out of the list those that are not drawn, or are too far from the camera.</summary>
    public static List<ZuvanObjectNode> TestVisible(List<ZuvanObjectNode> nodes, float maxDistance)
    {
        Vector3 eye = Camera.Main?.Owner.Position ?? default;
        nodes.RemoveAll(node =>
            node.GameObject?.GetInChildren<Renderer>() is null || Vector3.Distance(node.Position, eye) > maxDistance);
        return nodes;
    }

    /// <summary>Sorts the list by distance from the player, and gives the id at that place in it.</summary>
    public static long TabTargetNearestEnemy(int tabIndex, List<ZuvanObjectNode> nodes)
    {
        Vector3 here = ClientAPI.GetPlayerObject()?.Position ?? default;
        nodes.Sort((a, b) => Vector3.DistanceSquared(a.Position, here).CompareTo(Vector3.DistanceSquared(b.Position, here)));
        return tabIndex < nodes.Count ? nodes[tabIndex].Oid : ZuvanWorldManager.NoTarget;
    }

    public void TabTarget()
    {
        Log.Info("Running tab target");
        ZuvanWorldManager world = ClientAPI.WorldManager;
        List<ZuvanObjectNode> candidates = TestVisible([.. world.GetMobNodes().Where(IsLivingEnemy)], maxTargetDistance);
        bool goesOn = world.TargetId != ZuvanWorldManager.NoTarget && Clock.Now <= lastSelectTarget + diffTimeResetTarget;
        tabIndex = goesOn && tabIndex + 1 < candidates.Count ? tabIndex + 1 : 0;
        lastSelectTarget = Clock.Now;
        world.TargetId = TabTargetNearestEnemy(tabIndex, candidates);
    }

    static bool IsLivingEnemy(ZuvanMobNode mob) =>
        mob is not ZuvanPlayer && mob.CheckBooleanProperty("attackable") && HealthOf(mob) > 0;
}
