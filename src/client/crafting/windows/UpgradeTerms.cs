using static Zuvan.CraftingSource;

namespace Dornwix;

/// <summary>What the player is told of an upgrade, by its source.</summary>
/// <param name="Chance">In percent.</param>
/// <param name="Notice">What a scroll does; empty without one.</param>
public sealed record UpgradeTerms(string Title, int Chance, string Notice = "")
{
    public const int Certain = 100, DragonBonus = 10;

    const string KeepsItem = "The item won't destroy but it will lower grade.";

    public bool CanDestroy => Notice == "";

    /// <summary>None for a source that is not known.</summary>
    public static UpgradeTerms? Of(string sourceType, float percent, int quality)
    {
        int chance = (int)Math.Min(MathF.Round(percent, MidpointRounding.ToEven), Certain);
        return sourceType switch
        {
            Normal => new("Crafting", chance),
            Blacksmith => new(sourceType, chance),
            BlessScroll => new(sourceType, chance, $"Blessing Scroll applied!<br>{KeepsItem}"),
            MagicStone => new(sourceType, chance, "Magic Stone applied!<br>The item won't destroy and it will not lower grade."),
            DragonScroll => new(sourceType, Math.Min(chance + DragonBonus, Certain), $"Dragon Scroll applied!<br>{KeepsItem}"),
            WarScroll when quality <= WarScrollLimit =>
                new(sourceType, Certain, "War Scroll applied!<br>The item update is a guaranteed success."),
            WarScroll => new(sourceType, chance, "War Scroll applied!<br>I won't do anything."),
            _ => null,
        };
    }

    /// <summary>What a running event adds at the smith's: the number that all the digits of its description make.</summary>
    public static int BonusOf(string description) =>
        description.Contains(Blacksmith) && int.TryParse([.. description.Where(char.IsAsciiDigit)], out int bonus) ? bonus : 0;

    public string Describe(int cost) =>
        $"Upgrade Chance: {Chance}%<br>Cost: {cost} <sprite=11>{(Notice == "" ? "" : "<br><br>")}{Notice}";
}
