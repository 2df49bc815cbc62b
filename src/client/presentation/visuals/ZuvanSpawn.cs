namespace Zuvan;

/// <summary>Gives a world object one more child, unless it is the player or stands on a screen before the world.</summary>
public sealed class ZuvanSpawn : Component
{
    public SceneObject? prefab;

    static bool InWorld => !ClientAPI.IsOutsideWorld(Scenes.ActiveName);

    // At start rather than at creation: an object gets its node only after it has been made.
    protected override void OnStart()
    {
        if (prefab.Alive && InWorld && Get<ZuvanNode>() is { } node && node.Oid != ClientAPI.GetPlayerOid())
            prefab.Clone(Owner);
    }
}
