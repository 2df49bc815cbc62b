using System.Runtime.CompilerServices;

namespace Zuvan;

/// <summary>Makes whatever can be looted sparkle.</summary>
public sealed class ZuvanParticles : Component
{
    public Lazy<SceneObject> lootParticle = null!;

    // By body, so that a sparkle is forgotten with a body that leaves unlooted.
    [Transient]
    readonly ConditionalWeakTable<SceneObject, SceneObject> attachedLootParticles = [];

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

        if (node.GameObject is not { } body)
            return;
        if (attachedLootParticles.Remove(body, out SceneObject? old))
            old.Destroy();
        if (node.CheckBooleanProperty("lootable"))
            attachedLootParticles.Add(body, lootParticle.Value.Clone(body.Position, Quaternion.Identity, body));
    }

    protected override void OnStart() => Singleton<ZuvanParticles>.Claim(this);
}
