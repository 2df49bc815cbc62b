namespace Zuvan;

/// <summary>Who or what a craft is done with: an NPC, a scroll, or nothing. It goes to the server unchanged.</summary>
public readonly record struct CraftingSource(long Id, string Type)
{
    public const long NoId = -1;
    public const string Normal = "Normal", Blacksmith = "Blacksmith";

    // These are item types too.
    public const string BlessScroll = "Bless Scroll", MagicStone = "Magic Stone";
    public const string DragonScroll = "Dragon Scroll", WarScroll = "War Scroll";

    /// <summary>The best quality of item that a War Scroll works on.</summary>
    public const int WarScrollLimit = 10;

    public static CraftingSource None => new(NoId, Normal);

    public bool IsScroll => Type is BlessScroll or MagicStone or DragonScroll or WarScroll;
}
