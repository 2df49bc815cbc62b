namespace Zuvan.Engine;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether a click may switch off the one that is on. Code always may.</summary>
    public bool AllowNone { get; set; }

    public Toggle? Chosen => Members.Find(static toggle => toggle.Value);

    internal List<Toggle> Members { get; } = [];

    internal void SwitchOffAllBut(Toggle kept, bool announce)
    {
        foreach (Toggle toggle in Members.FindAll(toggle => toggle != kept && toggle.Value))
        {
            if (announce)
                toggle.Value = false;
            else
                toggle.SetSilently(false);
        }
    }
}
