namespace Zuvan;

/// <summary>Makes a slider row for each body part in its lists, and a colour row for each colour.</summary>
public sealed class ModularCharacterDnaPanel : Component
{
    public ModularCharacterSlider dnaSliderPrefab = null!;
    public ModularCharacterColor dnaColorPrefab = null!;

    // With both, each colour row gets a picker window.
    public ZuvanPicker? ColorPickerPrefab;
    public SceneObject? pickerLoc;

    // The rows' DNA names, and their labels in the same order.
    public List<string> dnaSliders = [], dnaSlidersNames = [];
    public List<string> dnaColors = [], dnaColorNames = [];

    protected override void OnStart()
    {
        foreach (var (dna, name) in dnaSliders.Zip(dnaSlidersNames))
        {
            ModularCharacterSlider row = dnaSliderPrefab.Clone(Owner);
            row.Owner.Name = dna;
            row.label.Text = name;
            row.dna = dna;
            row.Assign();
        }

        foreach (var (dna, name) in dnaColors.Zip(dnaColorNames))
        {
            ModularCharacterColor row = dnaColorPrefab.Clone(Owner);
            row.Owner.Name = dna;
            row.label.Text = name;
            row.dna = dna;
            AddPicker(row);
            row.Assign();
        }
    }

    void AddPicker(ModularCharacterColor row)
    {
        if (pickerLoc is null || ColorPickerPrefab?.Clone(pickerLoc) is not { } window)
            return;
        window.title.Text = row.label.Text;
        row.picker = window.picker;
        row.pickerCanvas = window.Require<Canvas>();
        row.pickerCanvas.Enabled = false;
    }
}
