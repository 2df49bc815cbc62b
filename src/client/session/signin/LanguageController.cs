namespace Dornwix;

/// <summary>Chooses the language, and remembers it by its number.</summary>
public sealed class LanguageController : Component
{
    const string PreferenceKey = "language";
    const int English = 1;

    public Color enabled_color, disabled_color;

    // One of each for every language, in the order of their numbers.
    public List<Label> texts = [];
    public List<SceneObject> selected = [];

    public static IReadOnlyList<string> languageLabel { get; } =
    [
        "German", "English", "Spanish (Spain)", "French (France)", "Italian (Italy)", "Polish", "Portuguese", "Romanian",
        "Turkish", "Arabic",
    ];

    public void UpdateLanguage(int number)
    {
        Preferences.SetInt(PreferenceKey, number);
        ChangeLanguage(number);
    }

    public void ChangeLanguage(int number)
    {
        if (languageLabel.ElementAtOrDefault(number) is { } language)
            Translations.Use(language);
        foreach ((int i, Label text) in texts.Index())
            text.Color = i == number ? enabled_color : disabled_color;
        foreach ((int i, SceneObject marker) in selected.Index())
            marker.Active = i == number;
    }

    protected override void OnCreate()
    {
        int stored = Preferences.GetInt(PreferenceKey, English);
        UpdateLanguage(stored >= 0 && stored < languageLabel.Count ? stored : English);
    }
}
