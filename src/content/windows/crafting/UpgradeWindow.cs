using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The item-upgrade window. It keeps to the left edge, clear of the inventory and of its popup.</summary>
static class UpgradeWindow
{
    const int RequirementRows = 4;

    /// <summary>It grows upwards from over the chat, so that its button stays put as an item is chosen.</summary>
    const float FromBottom = 216;

    static readonly Sprite noItem = Glyphs.Lines("No item", "M8 11.5v-7M5 7.5l3-3 3 3", width: 0.6f);

    public static void AddTo(WorldInterface ui) => ui.Add(Build());

    static SceneObject Build() => Window<UGUICraftingPanelNew>("Upgrade", Size(380), window =>
    {
        window.Owner.Into("Title", out window.title);
        window.emptyIcon = noItem;
        return Column(
            Heading("Becomes"),
            Card(Row(
                IconSlot().Into("Icon", out window.itemIcon),
                ItemPopup.Embedded().Grow().Into(out window.itemOption)).Aligned(Align.Start)),
            Rows(Repeat(RequirementRows, _ => Requirement(window.itemUpgradeRequirements))),
            Divider(),
            Paragraph().Named("Terms").Rich().Into(out window.upgradeChance),
            Actions(PrimaryButton("Upgrade", window.RequestUpgrade).Final().UsableWhile(() => window.CanUpgrade).Named("Upgrade item")),
            Element("Lock").Backed(Shapes.Box, Theme.Shade).Filling(-Theme.WindowPadding).Inactive().Into(out window.lockPanel));
    }).Pinned(Anchor.BottomLeft, Theme.Gap, FromBottom);

    static SceneObject Requirement(List<ItemUpgradeRequirement> rows)
    {
        var row = new ItemUpgradeRequirement();
        rows.Add(row);
        return Row(Icon(size: 28).Into(out row.requirementIcon), Label().Grow().Into(out row.requirementName))
            .Named("Requirement").Into(out row.parent);
    }
}
