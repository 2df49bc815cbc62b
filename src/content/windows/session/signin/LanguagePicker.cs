/*
 * Builds a grid of buttons that each pass their place in Names to LanguageController, which also
 * collects the selection marks and the labels in that same order.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>A button for each language, named in that language.</summary>
public static class LanguagePicker
{
    /// <summary>
    /// The index is the language number, here and in the chat window's language switches, so a name
    /// inserted in the middle shifts the number of those after it.
    /// </summary>
    public static IReadOnlyList<string> Names { get; } =
        ["Deutsch", "English", "Español", "Français", "Italiano", "Polski", "Português", "Română", "Türkçe", "العربية"];

    public static Sprite Globe { get; } = Glyphs.Lines(
        "Globe", "M14 8A6 6 0 1 1 2 8a6 6 0 0 1 12 0zM2 8h12M8 2c-3.5 3.5-3.5 8.5 0 12M8 2c3.5 3.5 3.5 8.5 0 12", width: 1.2f);

    public static SceneObject Build() => Bound<LanguageController>(languages =>
    {
        languages.enabled_color = Theme.Accent;
        languages.disabled_color = Theme.Text;
        return Grid(2, Names.Select((name, number) =>
            Button(() => languages.UpdateLanguage(number), EdgedSelectionMark().AddTo(languages.selected),
                Label(name).AddTo(languages.texts))
                .Named(name))).Named("Language picker").CellSize(160, Theme.ControlHeight);
    });
}
