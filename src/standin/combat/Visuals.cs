namespace Vorlesk.StandIn;

/// <summary>The client's coordinated effects that the stand-in invokes.</summary>
public sealed class Visuals : Feature
{
    public const string Swing = "Swing", Cleave = "Cleave", Hit = "Hit", Flash = "Flash", Cast = "Cast";
    public const string Heal = "Heal", Buff = "Buff", Barrier = "Barrier";
    public const string Firebolt = "Firebolt", Spark = "Spark", Arrow = "Arrow", AimedBolt = "AimedBolt";
    public const string ThrowWeapon = "ThrowWeapon", Spikes = "Spikes", Firestorm = "Firestorm";
    public const string Dodge = "Dodge", Leap = "Leap", Shake = "Shake";
    public const string Draw = "Draw", Sheathe = "Sheathe", Turn = "Turn";

    /// <summary>Seconds from the start of a swing to its blow, and from a throw's start to the missile's.</summary>
    public const float SwingTime = 0.35f, LaunchTime = 0.45f;

    const int NormalSpeed = 1000;

    /// <summary>Returns the number by which it can be cancelled.</summary>
    public long Play(string name, WorldObject source, WorldObject target, int ability = -1, Props? more = null)
    {
        long id = World.NewOid();
        source.PlayEffect(name, new Props(more ?? [])
        {
            ["ceId"] = id,
            ["sourceOID"] = OID.fromLong(source.Oid),
            ["targetOID"] = OID.fromLong(target.Oid),
            ["abilityID"] = ability,
            ["castingMod"] = NormalSpeed,
        });
        return id;
    }

    public static void Cancel(string name, WorldObject source, long id) =>
        source.PlayEffect(name, new() { ["ceId"] = id, ["cancel"] = true });
}
