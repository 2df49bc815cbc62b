/*
 * Builds the contents of the builder window's panels, plus the frame that shows the object being
 * edited. The panel methods take the window, hand their controls over through its fields and wire
 * their buttons to its methods, so that state and decisions stay in the window. Where a panel
 * shows materials, it instead fills a list that the window must already hold. Small private
 * builders supply the parts that recur, such as the drop area, the price entry and the row of
 * material slots.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The panels of the builder's window, of which one is open at a time.</summary>
static class BuilderPanels
{
    /// <summary>
    /// Each call of Materials adds this many slots to the list it gets, however many materials a
    /// stage or an upgrade needs.
    /// </summary>
    const int MaterialSlots = 5;
    const float CaptionWidth = 72;

    /// <summary>
    /// The name and the wheel button reach the window through out fields, so window code that uses
    /// them has to run after this.
    /// </summary>
    public static SceneObject Edit(UGUIWorldBuilder window) => Column(
        Title().Named("Object name").OneLine().Into(out window.objectName),
        ValueRow("Mouse wheel",
            Button("Rotate", window.ChangeEditMode).Named("Wheel mode").Width(104).Into(out window.editMode)),
        DropPanel(),
        Actions(
            DangerButton("Remove", window.RemoveItem),
            Spacer(),
            Button("Move", window.StartMoveItem),
            PrimaryButton("Save", window.SaveObjectChanges))).Named("Edit panel");

    /// <summary>
    /// CanBuild is wrapped in a lambda so that it can be read again later, and not just once while
    /// the panel is built. The requiredItems list is read here, not assigned, so it has to exist by
    /// then.
    /// </summary>
    public static SceneObject Construct(UGUIWorldBuilder window) => Column(
        Row(
            Title().Named("Object name").OneLine().Grow().Into(out window.constructObjectName),
            Label().Named("Object status").Muted().OneLine().Into(out window.objectStatus)),
        Caption("Drag the materials for its next stage here from your bags."),
        Materials(window.requiredItems),
        DropPanel(),
        Actions(
            Button("Edit", window.ShowEditObjectPanel),
            PrimaryButton("Build", window.BuildClicked).Final().UsableWhile(() => window.CanBuild).Named("Build stage")))
        .Named("Construct panel");

    /// <summary>
    /// The check boxes get the values that playerOwned and forSale have while the panel is built,
    /// so a later change of those fields does not move them. Price, tax and hours have no handler:
    /// the window reaches them only through the fields assigned here.
    /// </summary>
    public static SceneObject Create(UGUIWorldBuilder window) => Column(
        FormRow("Name", Field("Claim name", window.SetClaimName).Limited(30), CaptionWidth),
        FormRow("Type", Dropdown().Into(out window.newClaimType), CaptionWidth),
        FormRow("Size", Row(
            Slider(4, 60, window.SetClaimSize, wholeNumbers: true).Grow()
                .Set<Slider>(size => size.SetSilently(window.newClaimSize)),
            Label().Width(24).RightAligned().Into(out window.claimSizeText)), CaptionWidth),
        EvenRow(CheckBox("Owned by me", window.SetPlayerOwned, window.playerOwned),
            CheckBox("For sale", window.SetForSale, window.forSale)),
        Row(Label("Price").Muted().Grow(), Price().Into(out window.currencyInputPanel)),
        FormRow("Tax", Row(
            NumberField("Amount").Named("Tax amount").Into(out window.taxAmount),
            Dropdown().Named("Tax currency").Grow().Into(out window.taxCurrency)), CaptionWidth),
        EvenRow(
            Hours("Hours paid for", out window.taxInterval),
            Hours("Hours to pay in", out window.timeWindowToPayTax),
            Hours("Hours to a sale", out window.timeWindowToSellClaim)),
        Actions(Button("Cancel", window.UpdateClaimDetails), PrimaryButton("Create", window.CreateClaim).Final()))
        .Named("Create panel");

    /// <summary>
    /// Neither the check box nor the price has a handler, so the window hears of a change only when
    /// Save is pressed.
    /// </summary>
    public static SceneObject Sale(UGUIWorldBuilder window) => Column(
        CheckBox("Offer this claim for sale").Into(out window.sellClaimForSaleToggle),
        Row(Label("Price").Muted().Grow(), Price().Into(out window.sellClaimCurrencyPanel)),
        Caption("The buyer gets all that stands on it."),
        Actions(PrimaryButton("Save", window.SaveSellClaimSettings))).Named("Sale panel");

    /// <summary>
    /// Enter in the name field and the Add button both lead to AddPermission. It takes no argument,
    /// so the submitted text is dropped here and the name travels through SetPermissionPlayerName
    /// instead.
    /// </summary>
    public static SceneObject Permissions(UGUIWorldBuilder window) => Column(
        Caption("Those whom you add here may use this claim too."),
        ScrollList(Rows(window, PermissionRow()), height: 120),
        Row(
            Field("Player's name", window.SetPermissionPlayerName).Grow().OnSubmit(_ => window.AddPermission())
                .Into(out window.permissionPlayerName),
            Button("Interaction", window.ChangePermissionLevel).EachClick().Named("Level").Width(124)
                .Into(out window.permissionLevel),
            PrimaryButton("Add", window.AddPermission).UsableWhile(() => window.permissionPlayerName.Text.Length > 0).MinWidth(0))
            .Gap(Theme.TightGap)).Named("Permissions panel");

    /// <summary>
    /// The size and the materials' title are assigned here, while upgradeCost and
    /// UpgradeRequiredItems are handed on as they are and must be set up before.
    /// </summary>
    public static SceneObject Upgrade(UGUIWorldBuilder window) => Column(
        ValueRow("New size", Label().Into(out window.TMPUpgradeSize)),
        ValueRow("Price", CurrencyWidgets.Price(window.upgradeCost)),
        Label("One of each is taken from your bags.").Muted().Into(out window.TMPReqItemTitle),
        Materials(window.UpgradeRequiredItems),
        Actions(PrimaryButton("Enlarge the claim", window.SendUpgradeClaim).Final())).Named("Upgrade panel");

    /// <summary>The frame of the object that is being edited.</summary>
    public static SceneObject ObjectFrame() => Bound<UGUIBuildObjectTarget>(frame => Panel(Row(
        Icon(size: 36).Into(out frame.portrait),
        Column(
            Row(Label().Named("Name").Bold().OneLine().Grow().Into(out frame.nameText), Caption("Selected")),
            Gauge(Theme.Health, 10).Into(out frame.healthBar)).Gap(Theme.TightGap).Grow()))
        .Named("Object frame").Padding(Theme.Gap).Width(UnitFrames.Width).Hidden());

    static SceneObject Price() => CurrencyWidgets.PriceEntry(fieldWidth: 60);

    /// <summary>
    /// The out parameter lets one method fill three different fields of the window. The caption
    /// also names the column, which tells the three apart in the scene.
    /// </summary>
    static SceneObject Hours(string caption, out InputField field) =>
        Column(Caption(caption).OneLine(), NumberField("0").Into(out field)).Named(caption).Gap(2);

    static SceneObject DropPanel() => Well(Caption("Drop an item here to use one of it on this object.").Centered())
        .Named("Drop panel").Justified(Align.Center).Height(Theme.SlotSize).With<UGUIEditObjectDropPanel>();

    /// <summary>
    /// The padding is as deep as the counts hang below their slots, 2 * Theme.Gap; change both
    /// together, or the counts run into what follows.
    /// </summary>
    static SceneObject Materials(List<UGUIBuildMaterialSlot> slots) =>
        Row(Repeat(MaterialSlots, _ => MaterialSlot().AddTo(slots))).Named("Materials").Gap(2 * Theme.Gap)
            .Padding(new(0, 0, 0, 2 * Theme.Gap));

    static SceneObject MaterialSlot() => Bound<UGUIBuildMaterialSlot>(slot => Slot().Named("Material slot").With(
        ItemCells.Display().Pinned(Anchor.Center).Into(out slot.itemDisplay),
        Caption().Named("Needed").Colored(Theme.Text).OneLine().Pinned(Anchor.Bottom, y: -2 * Theme.Gap)
            .Into(out slot.countText)));

    /// <summary>
    /// The button is bound to the row's own method, so a click needs no index to tell which
    /// permission is meant. The text is what gives way when a name is long.
    /// </summary>
    static UGUIClaimPermission PermissionRow() => Template<UGUIClaimPermission>(row => ListRow(
        CutOff(Label().Into(out row.permissionText)).Grow(),
        SmallButton("Remove", row.RemoveClaimPermission)));
}
