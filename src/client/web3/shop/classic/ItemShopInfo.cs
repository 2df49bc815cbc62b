/*
 * Describes one product in a single window, which OnStart registers as the singleton that
 * CatalogItemPrefab.ShowInfo calls.
 */
namespace Zuvan;

/// <summary>The popup that describes a product.</summary>
public sealed class ItemShopInfo : ZuvanWindow
{
    public Image icon = null!;
    public Label title = null!, info = null!;

    public static ItemShopInfo? instance => Singleton<ItemShopInfo>.Instance;

    public void Show(string title, string? info, Sprite? sprite, string item_class)
    {
        icon.Sprite = sprite;
        this.title.Text = title;
        // Packs keep their description untranslated, and with none show just the two marks; other
        // classes fall back to a fixed text.
        this.info.Text = item_class == "Packs" ? Marked(info)
            : string.IsNullOrEmpty(info) ? "No description"
            : Marked(info.TranslateLines());
        Show();
    }

    protected override void OnStart() => Singleton<ItemShopInfo>.Instance = this;

    static string Marked(string? description) => $"{description}<br><br>({"Bound".Translate()})<br>[{"Consumable".Translate()}]";
}
