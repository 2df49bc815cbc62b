namespace Vorlesk.StandIn;

/// <summary>Who or what a client crafts with, as its request names it.</summary>
readonly record struct CraftSource(long Id, string Type)
{
    public const string Blacksmith = "Blacksmith";

    // These are item types too.
    public const string BlessScroll = "Bless Scroll", MagicStone = "Magic Stone";
    public const string DragonScroll = "Dragon Scroll", WarScroll = "War Scroll";

    /// <summary>The best quality of item that a War Scroll works on.</summary>
    public const int WarScrollLimit = 10;

    public bool IsScroll => Type is BlessScroll or MagicStone or DragonScroll or WarScroll;
}
