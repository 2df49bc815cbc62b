namespace Zuvan;

/// <summary>The languages whose chat lines the player reads.</summary>
public sealed class LanguageChatManager : Component
{
    /// <summary>A switch for each language, by its number. The very first start turns each one over.</summary>
    public List<bool> id_language = [];

    public List<Image> selected_image = [];
    public Color enabled_color, disabled_color;

    /// <summary>Shows the flags of the languages that are on.</summary>
    public Label display_text = null!;

    public bool Reads(int id) => id_language.ElementAtOrDefault(id);

    public void Enable(int id) => Switch(id, true);

    public void Disable(int id) => Switch(id, false);

    public void Toggle(int id) => Switch(id, !id_language[id]);

    public void TextRefresh() =>
        display_text.Text = string.Concat(Enumerable.Range(0, id_language.Count).Where(Reads).Select(id => $"  <sprite={id}>"));

    protected override void OnStart()
    {
        bool isStored = Preferences.Has(KeyOf(0));
        for (int id = 0; id < id_language.Count; id++)
            Switch(id, isStored ? Preferences.GetInt(KeyOf(id)) == 1 : !id_language[id]);
    }

    static string KeyOf(int id) => $"pref_name{id}";

    void Switch(int id, bool on)
    {
        id_language[id] = on;
        selected_image[id].Color = on ? enabled_color : disabled_color;
        Preferences.SetInt(KeyOf(id), on ? 1 : 0);
        TextRefresh();
    }
}
