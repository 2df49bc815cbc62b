/*
 * Builds the options page for rebinding keys, and the prompt shown while a key is captured. The
 * page's behaviour gets a row template, two empty grids for the rows, and the prompt. Build hands
 * the prompt out separately, so that the caller can place it outside the page.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public static class ControlsPage
{
    const float KeyWidth = 104;

    /// <param name="prompt">Covers the screen while a key is being captured. Put it above the page's window.</param>
    public static SceneObject Build(out SceneObject prompt)
    {
        // The local variable is needed because a lambda cannot capture an out parameter.
        SceneObject cover = prompt = Modal(Panel(
                Title("Press a key or a mouse button").Centered(),
                Caption("Escape clears the binding.").Centered()).Padding(24).Set<Image>(face => face.Color = Theme.Raised))
            .Named("Key prompt").Inactive().Translated();
        return Bound<UGUIControls>(page =>
        {
            page.uiKeyPrefab = KeyRow();
            page.changeInfoPanel = cover;
            return Column(
                Scroll(EvenRow(
                    Section("Movement and combat", Column().Gap(Theme.TightGap).Into(out page.controlsGrid)),
                    Section("Windows", Column().Gap(Theme.TightGap).Into(out page.windowsGrid))).Gap(16)),
                Divider(),
                FormRow("Dodge with", Dropdown(null, page.ChangeDodgeOption).Width(200).Into(out page.dodgeOptionDropdown))
            ).Translated();
        });
    }

    /// <summary>
    /// Each key button fills two fields, so that the behaviour can reach it both as a button and as
    /// a text.
    /// </summary>
    static UGUIKeySettingsEntry KeyRow() => Template<UGUIKeySettingsEntry>(row => Row(
        Label().Muted().OneLine().Grow().Into(out row.label),
        KeyButton("Key").Into(out row.button).Into(out row.buttonText),
        KeyButton("Alternative key").Into(out row.altButton).Into(out row.altButtonText)).Gap(Theme.TightGap));

    static SceneObject KeyButton(string name) => SmallButton("").Named(name).Size(KeyWidth, 28).Padding(new(Theme.TightGap, 0));
}
