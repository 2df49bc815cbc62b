using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>Shows where in one of its lists the figure stands, as in "2 / 6".</summary>
public sealed class ChoiceCounter : Component
{
    public Label label = null!;
    public Func<ModularCustomizationManager, (int Index, int Count)> read = null!;

    (int Index, int Count) shown;

    protected override void OnLateUpdate()
    {
        if (CharacterSelectionCreationManager.Instance?.preview.Look is not { } look || read(look) == shown)
            return;
        shown = read(look);
        label.Text = $"{shown.Index + 1} / {shown.Count}";
    }
}
