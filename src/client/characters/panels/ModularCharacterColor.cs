namespace Zuvan;

/// <summary>A row that chooses one of the figure's colours, from a palette or with a picker.</summary>
public sealed class ModularCharacterColor : Component
{
    public Label label = null!;
    public Canvas? pickerCanvas;
    public HsvPicker? picker;
    public List<Button> colors = [];
    public string dna = "";

    static DnaRows? Rows => CharacterSelectionCreationManager.Instance?.rows;

    public void Assign() => Rows?.RegisterModularCharacterPicker(this);

    public void AdjustColor(Color color)
    {
        Rows?.ModularCharacterSetColor(dna, color);
        picker?.Show(color);
    }

    /// <summary>Opens or closes the picker. All rows' pickers lie in one place, so only one stays open.</summary>
    public void PickerClicked()
    {
        bool open = pickerCanvas is { Enabled: false };
        Rows?.ClosePickers();
        pickerCanvas?.Enabled = open;
    }

    public void ShowPalette(Color32[] palette) =>
        colors.ShowEach(palette, (swatch, color) => swatch.Require<Image>().Color = color);
}

/// <summary>A swatch of a colour row. Its colour is that of its image.</summary>
public sealed class ModularCharacterColorButton : Component
{
    public ModularCharacterColor panel = null!;

    public void ColorClicked() => panel.AdjustColor(Require<Image>().Color);
}
