namespace Vorlesk.StandIn;

/// <summary>A player's group, for as long as the session lasts: <c>player.State&lt;Group&gt;()</c>.</summary>
public sealed class Group
{
    public const int MostOthers = 4;

    /// <summary>Everyone but the player, online or not; empty without a group.</summary>
    public List<WorldObject> Others { get; set; } = [];

    public WorldObject? Leader { get; set; }

    public WorldObject? Inviter { get; set; }

    public LootRules Loot { get; set; }

    /// <summary>The condition of each member that the player was last told of.</summary>
    internal Dictionary<WorldObject, object?[]> Reported { get; } = [];
}

/// <param name="Grade">The place of the lowest quality that is rolled for; the qualities themselves count from 1.</param>
public readonly record struct LootRules(int Roll, int Dice, int Grade);
