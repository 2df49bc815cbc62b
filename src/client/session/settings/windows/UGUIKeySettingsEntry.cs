/*
 * Shows an action's name and its two key slots, and enables or disables both buttons together.
 */
namespace Zuvan;

/// <summary>One action's row on the key-binding page. Its object is named as the action.</summary>
public sealed class UGUIKeySettingsEntry : Component
{
    public Label label = null!;
    public Button button = null!, altButton = null!;
    public Label buttonText = null!, altButtonText = null!;

    /// <summary>
    /// Must be set before ShowKeys or SetClickable runs, since both read it without a null check.
    /// </summary>
    [Transient] public ZuvanKeyDefinition def = null!;

    public void ShowKeys()
    {
        label.Text = Owner.Name.Translate();
        buttonText.Text = KeyLabel(def.key, def.useKeyControl, def.useKeyShift, def.useKeyAlt);
        altButtonText.Text = KeyLabel(def.altKey, def.useAltKeyControl, def.useAltKeyShift, def.useAltKeyAlt);
    }

    public void SetClickable(bool clickable) => button.Interactable = altButton.Interactable = clickable && def.canChange;

    /// <summary>
    /// Escape with control and shift gives "CTRL SHIFT ESCAPE", and an unbound slot reads "NONE".
    /// </summary>
    static string KeyLabel(Key key, bool control, bool shift, bool alt) =>
        (control ? "CTRL " : "") + (shift ? "SHIFT " : "") + (alt ? "ALT " : "") + key.ToString().ToUpperInvariant();
}
