/*
 * Serves both as the shared definition of an effect and as a running instance of it. From builds
 * the definition out of a cached record; EffectEntry then clones it and writes the server's
 * timing, stack and identifier into the clone, so the definition stays unchanged.
 */
namespace Zuvan;

/// <summary>A buff or a debuff: its definition, or one instance of it at work.</summary>
[Shared]
public sealed class ZuvanEffect
{
    public int id;
    public string name = "";
    public string tooltip = "";
    public bool isBuff;
    public bool show;
    public int stackLimit = 1;
    public bool stackTime;
    public bool allowMultiple;

    /// <summary>The server's identifier of this instance.</summary>
    public long stateid;
    public long startTime;
    public int stackSize = 1;
    public float length;
    /// <summary>
    /// A moment in game time, not a duration: with 5 seconds left at time 100 it is 105. It stays
    /// -1 until timing is filled in.
    /// </summary>
    public float expiration = -1;
    public bool active;
    public bool passive;

    public Sprite? Icon => (ZuvanPrefabManager.Instance?.GetEffectIconByID(id)).OrDefaultIcon;

    /// <summary>
    /// Missing texts become empty strings. Timing fields keep their defaults, since a definition is
    /// not running.
    /// </summary>
    public static ZuvanEffect From(EffectsPrefabData definition) => new()
    {
        id = definition.id,
        name = definition.name ?? "",
        tooltip = definition.tooltip ?? "",
        isBuff = definition.isBuff,
        show = definition.show,
        stackLimit = definition.stackLimit,
        stackTime = definition.stackTime,
        allowMultiple = definition.allowMultiple,
    };

    /// <summary>A fresh instance, for the caller to fill in.</summary>
    public ZuvanEffect Clone() => new()
    {
        id = id,
        name = name,
        tooltip = tooltip,
        length = length,
        isBuff = isBuff,
        stackLimit = stackLimit,
        stackTime = stackTime,
        allowMultiple = allowMultiple,
    };

    public override string ToString() =>
        $"[ZuvanEffect: {name} isBuff={isBuff} stackSize={stackSize} length={length} expiration={expiration} active={active} "
        + $"passive={passive} ]";
}
