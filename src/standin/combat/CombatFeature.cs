namespace Vorlesk.StandIn;

/// <summary>One of the features that make up fighting, with the others at hand.</summary>
public abstract class CombatFeature : Feature
{
    protected AbilityTable AbilityRows => field ??= World.Feature<AbilityTable>();

    protected Arenas Arenas => field ??= World.Feature<Arenas>();

    protected Auras Auras => field ??= World.Feature<Auras>();

    protected Combat Combat => field ??= World.Feature<Combat>();

    protected Creatures Creatures => field ??= World.Feature<Creatures>();

    protected Duels Duels => field ??= World.Feature<Duels>();

    protected Pets Pets => field ??= World.Feature<Pets>();

    protected Progression Progression => field ??= World.Feature<Progression>();

    protected Visuals Visuals => field ??= World.Feature<Visuals>();

    protected static long Milliseconds(double seconds) => (long)Math.Round(seconds * 1000);

    /// <summary>Alive and still in the world.</summary>
    protected bool IsStanding(WorldObject body) => !body.IsDead && World.Find(body.Oid) == body;
}
