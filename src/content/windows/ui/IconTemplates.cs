/*
 * Builds the layered icon used for items and abilities. Layers does the work for two callers:
 * Configure makes a template of it for the slots, and Build makes a single icon for a window. The
 * finished parts are stored in a UGUIZuvanActivatable, which shows or hides them.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The icon that stands for an item or an ability in every slot.</summary>
public static class IconTemplates
{
    /// <summary>
    /// The three settings share one template, so a change to Layers reaches bags, action bars and
    /// ability slots together.
    /// </summary>
    public static void Configure(ZuvanSettings settings) =>
        settings.inventoryItemPrefab = settings.actionBarPrefab = settings.abilitySlotPrefab =
            Template<UGUIZuvanActivatable>(Layers);

    /// <summary>An icon that is part of a window from the start, rather than made by a slot.</summary>
    public static SceneObject Build() => Bound<UGUIZuvanActivatable>(Layers);

    static SceneObject Layers(UGUIZuvanActivatable icon)
    {
        // Made first because the button below needs its image, but added last so that it lies over
        // the other layers.
        SceneObject glow = Picture(Shapes.Box).Named("Glow").Filling();
        // The first four parts are found by name within SlotItem, so renaming them there breaks
        // this.
        return SlotItem()
            .Into("Icon", out icon.icoImage)
            .Into("Cooldown", out icon.cooldownImage)
            .Into("Quality", out icon.borderColorImage)
            .Into("Count", out icon.countText)
            .With(
                Veil("Too high a level", Theme.Bad.WithAlpha(0.35f)).Into(out icon.overlay),
                Veil("Hover", Theme.Selection).Into(out icon.hover),
                DurabilityBar().Into(out icon.durabilityBar).Into("Fill", out icon.durabilityFill),
                Edge("Toggled on", Theme.Good).Into(out icon.toggleOn),
                Edge("Selected", Theme.Accent).Into(out icon.selected),
                SlotText(TextAlign.TopRight).Named("Upgrade").Colored(Theme.Accent).Into(out icon.quality_display),
                SlotText(TextAlign.BottomLeft).Named("Binding").Into(out icon.binding_display),
                SlotText(TextAlign.Center).Named("Time left").FontSize(Theme.TextSize).Into(out icon.cooldownText),
                glow)
            .Catching().Grouped().With<Button>(button => button.ShowStateOn(glow.Require<Image>(), Theme.FlatFace))
            .EachClick();
    }

    /// <summary>
    /// The green fill covers a red bar, so what is lost shows as red. Layers looks the fill up by
    /// the name "Fill".
    /// </summary>
    static SceneObject DurabilityBar() => Picture(null, Theme.Bad).Named("Durability")
        .With(Picture(null, Theme.Good).Named("Fill").Filling())
        .Size(Theme.SlotSize - 2 * Theme.Gap, 3).Pinned(Anchor.Bottom, y: Theme.TightGap).Inactive();

    /// <summary>
    /// The object stays active and its image is disabled, so a veil is shown by enabling the image.
    /// </summary>
    static SceneObject Veil(string name, Color color) =>
        Picture(Shapes.Box, color).Named(name).Filling(2).Set<Image>(image => image.Enabled = false);

    /// <summary>
    /// Unlike a veil, an edge is hidden as a whole object and has to be activated. It lets clicks
    /// through to the icon.
    /// </summary>
    static SceneObject Edge(string name, Color color) => Picture(Shapes.Box, color.WithAlpha(0.18f)).Named(name)
        .Backed(Shapes.ThickBoxEdge, color).ClickThrough().Filling().Inactive();
}
