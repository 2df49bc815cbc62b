/*
 * Builds the two tooltips of a world scene: a large one with up to three panes side by side, and a
 * small one with a single text. AddTo puts both in the alerts layer, where Floating has them start
 * hidden, with a canvas order of their own. The builders only make the parts and store them in the
 * fields of UGUITooltip, UGUIMiniTooltip, TooltipPane and the row components, so filling and
 * showing them is left to those components.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public static class Tooltips
{
    const float PaneWidth = 280;
    /// <summary>
    /// An upper limit, so a short hint stays narrower, whereas a pane has its 280 whatever it says.
    /// </summary>
    const float WidestHint = 320;

    /// <summary>Over every window, and over the lists of drop-downs.</summary>
    const int Order = 2000;

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Large(), WindowLayer.Alerts);
        ui.Add(Mini(), WindowLayer.Alerts);
    }

    public static SceneObject Large() => Bound<UGUITooltip>(tooltip =>
    {
        tooltip.defaultTitleColor = Theme.Text;
        tooltip.defaultTextColour = Theme.Text;
        // The three kinds of row are not part of the layout below but templates for it. The
        // tooltip's fields hold scene objects, hence the Owner of each row component.
        tooltip.attributeRow = Template<UGUITooltipAttributeRow>(AttributeRow).Owner;
        tooltip.resourceRow = Template<UGUITooltipResourceRow>(ResourceRow).Owner;
        tooltip.socketRow = Template<UGUITooltipSocketRow>(SocketRow).Owner;
        tooltip.attributeTitle = Text().Bold().AsTemplate();
        tooltip.separator = Column(Divider()).Padding(new(0, Theme.TightGap)).AsTemplate();
        // The first pane alone starts active; the others join the row when they are activated.
        // Stretch makes panes with texts of unequal length equally tall.
        return Floating("Tooltip", Row(
            Pane().Into(out tooltip.main),
            Pane().Inactive().Into(out tooltip.additionalTooltip),
            Pane().Inactive().Into(out tooltip.additionalTooltip2),
            Corner(Anchor.TopLeft).Into(out tooltip.anchorTL),
            Corner(Anchor.TopRight).Into(out tooltip.anchorTR),
            Corner(Anchor.BottomLeft).Into(out tooltip.anchorBL),
            Corner(Anchor.BottomRight).Into(out tooltip.anchorBR)).Aligned(Align.Stretch).Gap(Theme.TightGap));
    });

    public static SceneObject Mini() => Bound<UGUIMiniTooltip>(tooltip => Floating("Mini tooltip",
        Panel(Label().FontSize(Theme.CaptionSize).Rich().Into(out tooltip.description))
            .Padding(new(Theme.Gap, 6)).MaxWidth(WidestHint)));

    static SceneObject Floating(string name, SceneObject popup) =>
        popup.Named(name).Pinned(Anchor.BottomLeft).Hidden().With<Canvas>(canvas => canvas.Order = Order);

    static SceneObject Pane() => Bound<TooltipPane>(pane => Panel(
        Row(
            Slot().With(SlotItem().Into("Icon", out pane.itemIcon).Into("Quality", out pane.overlayIcon))
                .Inactive().Into(out pane.iconPanel),
            Column(
                Title().Into(out pane.title),
                Row(Caption().Grow().Into(out pane.type), Caption().Into(out pane.weight))).Gap(2).Grow()),
        Column(Paragraph().Muted().Rich().Into(out pane.description))
            .Gap(Theme.TightGap).Into(out pane.contentPanel)).Width(PaneWidth));

    /// <summary>
    /// The offset pushes the dot out past its corner: a coordinate of 0 gives 0 * 4 - 2 = -2, and 1
    /// gives 4 - 2 = 2.
    /// </summary>
    static SceneObject Corner(Vector2 corner) => Picture(Shapes.Disc, Theme.Accent).Size(6, 6)
        .Pinned(corner, corner.X * 4 - 2, corner.Y * 4 - 2);

    static SceneObject AttributeRow(UGUITooltipAttributeRow row) => Halves(
        Row(Text().Bold().Into(out row.leftTextValue), Text().Into(out row.leftText)),
        Row(Text().Bold().Into(out row.rightTextValue), Text().Into(out row.rightText)));

    static SceneObject SocketRow(UGUITooltipSocketRow row) => Halves(
        Row(SmallIcon().Into(out row.leftIcon), Text().Into(out row.leftText)),
        Row(SmallIcon().Into(out row.rightIcon), Text().Into(out row.rightText)));

    /// <summary>
    /// The bold value follows its text here, while in AttributeRow it comes first.
    /// </summary>
    static SceneObject ResourceRow(UGUITooltipResourceRow row) => Halves(
        Row(SmallIcon().Into(out row.leftIcon), Text().Into(out row.leftText), Text().Bold().Into(out row.leftTextValue)),
        Row(SmallIcon().Into(out row.rightIcon), Text().Into(out row.rightText), Text().Bold().Into(out row.rightTextValue)));

    /// <summary>
    /// Only the left half grows, which pushes the right one to the far edge.
    /// </summary>
    static SceneObject Halves(SceneObject left, SceneObject right) =>
        Row(left.Gap(Theme.TightGap).Grow(), right.Gap(Theme.TightGap));

    /// <summary>
    /// The Image is disabled, not the object, so whatever fills a row must enable the Image itself
    /// for the icon to show.
    /// </summary>
    static SceneObject SmallIcon() => Icon(Shapes.Ring, 18).Set<Image>(image => image.Enabled = false);

    static SceneObject Text() => Label().Rich().Set<Label>(label => label.Sprites = InlineSprites.Comparisons);
}
