namespace Zuvan.Engine;

/// <summary>
/// Keeps the label on its object showing a term in the current language, until something else writes the label.
/// </summary>
public sealed class TranslatedText : Component
{
    string? shown;

    public string Term { get; set; } = "";

    protected override void OnCreate()
    {
        shown ??= Term;
        Translations.LanguageChanged.Add(ShowTerm);
        ShowTerm();
    }

    void ShowTerm()
    {
        if (Owner.Get<Label>() is { } label && label.Text == shown)
            label.Text = shown = Translations.Of(Term);
    }
}
