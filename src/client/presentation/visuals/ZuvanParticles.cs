namespace Zuvan;

/// <summary>Makes whatever can be looted sparkle.</summary>
public sealed class ZuvanParticles : Component
{
    public SceneObject lootParticle = null!;

    readonly Dictionary<long, SceneObject> attachedLootParticles = [];

    public static ZuvanParticles? Instance => Singleton<ZuvanParticles>.Instance;

    public void ClientReady()
    {
        this.WatchAll("lootable", node => LootParticlesHandler(node.Oid));

        // A body that comes into view is lootable before it has an object to sparkle on.
        ClientAPI.WorldManager.ObjectAdded.Add(this, node =>
        {
            if (node.CheckBooleanProperty("lootable"))
                LootParticlesHandler(node.Oid);
        });
    }

    public void LootParticlesHandler(long oid)
    {
        if (ClientAPI.GetObjectNode(oid) is not { } node)
        {
            ZuvanLogger.LogWarning("Loot Particles: found no object");
            return;
        }

        if (attachedLootParticles.Remove(oid, out SceneObject? old))
            old.Destroy();
        if (node.CheckBooleanProperty("lootable") && node.GameObject is { } body)
            attachedLootParticles[oid] = lootParticle.Clone(body.Position, Quaternion.Identity, body);
    }

    protected override void OnStart() => Singleton<ZuvanParticles>.Claim(this);
}
