/*
 * Builds the builder's window and adds it to the interface, together with the list of the player's
 * claims and the frame of the selected object. The window is one column: the claim's details, its
 * buttons, a hint, the tools, the limits, and a stack in which the object list and the panels of
 * BuilderPanels share one place. While the column is built, each part is stored in a field of
 * UGUIWorldBuilder, through which the window later shows, hides or fills it. Nothing here decides
 * what is visible.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The window for the claim that the player stands in. It keeps to the left edge, to leave the plot in view.</summary>
static class BuilderWindow
{
    /// <summary>
    /// The height is a limit and not a fixed size, so the window can be lower when it shows little.
    /// The caption width serves the rows of Details, whose values line up behind it.
    /// </summary>
    const float Width = 364, GreatestHeight = 614, ListHeight = 320, CaptionWidth = 64;

    // The window hangs under the player's frame, and the object's frame stands beside the target's.
    const float Top = UnitFrames.Height + 2 * Theme.Gap;
    /// <summary>
    /// Room for two unit frames, a badge and the gaps between them. The frame width counts twice:
    /// widen the unit frames by 10 and the object's frame moves 20 to the right.
    /// </summary>
    const float ObjectFrameLeft = 2 * UnitFrames.Width + VipWindows.BadgeSize + Theme.TightGap + 4 * Theme.Gap;

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Builder(), MenuEntry.Build);
        ui.Add(ClaimListWindow.Build(), MenuEntry.MyClaims);
        // The frame goes to the HUD layer and gets no menu entry, unlike the two windows above.
        // Offsets from the top are negative because y grows upwards.
        ui.Add(BuilderPanels.ObjectFrame().Pinned(Anchor.TopLeft, ObjectFrameLeft, -Theme.Gap), WindowLayer.Hud);
    }

    /// <summary>
    /// The panels' own fields are assigned here, since the methods of BuilderPanels return the bare
    /// panel; only ObjectList stores itself.
    /// </summary>
    static SceneObject Builder() => Window<UGUIWorldBuilder>("Build", Size(Width), window =>
    {
        window.toggleKey = Key.U;
        return Column(
            Details(window),
            ClaimButtons(window),
            Caption("You stand on no claim. There are plots on Settlers' Field, south of Thornwick.")
                .Into(out window.noClaimHint),
            EvenRow(
                SmallButton("Objects", window.ShowObjectList),
                SmallButton("Select", window.StartSelectObject),
                SmallButton("Limits", window.ShowLimits)).Named("Tools").Gap(Theme.TightGap).Into(out window.buildersTools),
            Limits(window).Into(out window.limitsPanel),
            Stack(
                ObjectList(window),
                BuilderPanels.Edit(window).Into(out window.editObjectPanel),
                BuilderPanels.Construct(window).Into(out window.constructObjectPanel),
                BuilderPanels.Create(window).Into(out window.createClaimPanel),
                BuilderPanels.Sale(window).Into(out window.sellClaimPanel),
                BuilderPanels.Permissions(window).Into(out window.permissionsPanel),
                BuilderPanels.Upgrade(window).Into(out window.upgradePanel)).Named("Panels").Grow()).Gap(6);
    }).MaxHeight(GreatestHeight).Pinned(Anchor.TopLeft, Theme.Gap, -Top);

    /// <summary>
    /// The two tax captions are kept in fields like their values, so that the window can change a
    /// caption along with its value. The terms may run over several lines, and the row is aligned
    /// to its start to keep the caption beside the first.
    /// </summary>
    static SceneObject Details(UGUIWorldBuilder window) => Column(
        Row(
            Heading().Named("Claim name").OneLine().Grow().Into(out window.claimName),
            Label().Named("Status").Bold().OneLine().Into(out window.status)),
        Row(
            Caption("Type").Width(CaptionWidth),
            Value("Claim type").Grow().Into(out window.TMPClaimType),
            Caption("Size"),
            Value("Claim size").Into(out window.size)),
        Row(Caption("Tax").Width(CaptionWidth).Into(out window.taxInfoTitle),
            Value("Tax terms").Grow().Into(out window.taxInfoText))
            .Aligned(Align.Start),
        Row(Caption("Paid for").Width(CaptionWidth).Into(out window.taxStatusTitle),
            Value("Tax time").Into(out window.taxStatusText)))
        .Named("Details").Gap(2);

    /// <summary>
    /// The name is only for the scene; the text stays empty until the window writes it.
    /// </summary>
    static SceneObject Value(string name) => Label().Named(name).FontSize(Theme.CaptionSize);

    /// <summary>
    /// Each button has a field of its own, so the window can switch them one by one to suit the
    /// claim. DeleteClaim and ClickPayTax do not just show a panel, which is why they stand at the
    /// left end of the row.
    /// </summary>
    static SceneObject ClaimButtons(UGUIWorldBuilder window) => Column(
        PrimaryButton("Buy this claim", window.BuyClaim).AlignSelf(Align.End).Into(out window.buyButton),
        PrimaryButton("New claim", window.ShowCreateClaimPanel).AlignSelf(Align.End).Into(out window.createButton),
        // Those on the right come where a new owner may still be pressing to buy, and so only open a panel.
        Row(
            SmallButton("Delete", window.DeleteClaim).Grow().Into(out window.deleteButton),
            SmallButton("Pay tax", window.ClickPayTax).Grow().Into(out window.taxPayButton),
            SmallButton("Sell", window.ShowSellClaimPanel).Grow().Into(out window.sellButton),
            SmallButton("Upgrade", window.ShowUpgradeClaim).Grow().Into(out window.upgradeButton),
            SmallButton("Permissions", window.ShowPermissionsPanel).Grow().Into(out window.permissionsButton)).Gap(2))
        .Named("Claim buttons").Gap(Theme.TightGap);

    /// <summary>
    /// Two cells of 144 and a gap of 32 make 320, which leaves 44 of the window's 364 for the
    /// paddings. A wider cell has to be paid for from that.
    /// </summary>
    static SceneObject Limits(UGUIWorldBuilder window) => Well(
        Grid(2).Set<GridLayout>(grid => grid.Gap = new(32, 2)).CellSize(144, 16).Pooling(out window.limitsList, LimitRow()))
        .Named("Limits panel");

    /// <summary>
    /// The name takes the spare width, which pushes the count to the right end of the cell. It
    /// keeps to one line because a cell is only 16 high.
    /// </summary>
    static UGUILimitDisplay LimitRow() => Template<UGUILimitDisplay>(row =>
        Row(Caption().OneLine().Grow().Into(out row.nameText), Value("Count").Into(out row.valueText)).Named("Limit"));

    /// <summary>
    /// The rows belong to the list component, but the category belongs to the window. The
    /// dropdown's new value is dropped, so ChangeCategory has to look it up in buildingCategory.
    /// </summary>
    static SceneObject ObjectList(UGUIWorldBuilder window) => Bound<UGUIBuildObjectsList>(list => Column(
        Dropdown(changed: _ => window.ChangeCategory()).Named("Category").Height(28).Into(out window.buildingCategory),
        ScrollList(Rows(list, ObjectRow()), ListHeight),
        Caption("All of a foundation lies between the posts. Walls go to its edges, the roof over all of it. " +
            "What is green fits there. The wheel turns a piece, or raises it after Left Shift. A right click cancels.").Named("Hint"))
        .Named("Object list").Gap(Theme.TightGap))
        .Into(out window.buildObjectList);

    /// <summary>
    /// The first argument makes the whole row clickable, not just a button in it. The requirements
    /// are rich text, so they may carry markup.
    /// </summary>
    static UGUIBuildObject ObjectRow() => Template<UGUIBuildObject>(row => ListRow(
        row.BuildObjectClicked,
        Icon(size: 40).Into(out row.icon),
        Column(
            Row(Label().Named("Name").Bold().OneLine().Grow().Into(out row.nameText), Caption().Into(out row.TMPCategoryText)),
            Caption().Named("Requirements").Rich().Into(out row.requirementsText)).Gap(0).Grow()));
}
