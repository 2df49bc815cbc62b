/*
 * Finds the band of a standing and shows its word, its neighbours' words and a slider spanning it.
 */
namespace Zuvan;

/// <summary>One faction: the band that the player's standing falls in, and how far through it the player is.</summary>
public sealed class UGUIFactionStancesSlot : Component
{
    /// <summary>
    /// Ascending, because the lookup takes the last From that the value reaches.
    /// </summary>
    static readonly (string Word, int From, int To)[] bands =
    [
        ("Hated", -3000, -1500),
        ("Disliked", -1500, 0),
        ("Neutral", 0, 500),
        ("Friendly", 500, 1500),
        ("Honoured", 1500, 3000),
        ("Exalted", 3000, 3100),
    ];

    public Label Name = null!, Stance = null!, StanceNext = null!, StancePrev = null!;
    public Slider slider = null!;

    public void UpdateDisplay(string name, int value)
    {
        // 500 gives 3, Friendly; below -3000 the -1 for no match becomes 0, Hated.
        int band = Math.Max(Array.FindLastIndex(bands, known => value >= known.From), 0);
        Name.Text = name;
        Stance.Text = bands[band].Word;
        // Past either end the default tuple's Word is null, hence the empty text.
        StancePrev.Text = bands.ElementAtOrDefault(band - 1).Word ?? "";
        StanceNext.Text = bands.ElementAtOrDefault(band + 1).Word ?? "";
        slider.Handle?.Owner.Get<Image>()?.Color = Color.Red;
        slider.Min = bands[band].From;
        slider.Max = bands[band].To;
        slider.Value = value;
    }
}
