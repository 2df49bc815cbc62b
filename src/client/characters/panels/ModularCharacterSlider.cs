namespace Zuvan;

/// <summary>A row that chooses one of a body part's models by its number.</summary>
public sealed class ModularCharacterSlider : Component
{
    public Label label = null!;
    public Slider slider = null!;
    public string dna = "";

    public void Assign() => CharacterSelectionCreationManager.Instance?.rows.RegisterModularCharacterSlider(this);
}
