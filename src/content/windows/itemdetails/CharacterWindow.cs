/*
 * Builds the player's own character window and wires its gear slots. AddTo registers what Build
 * returns and connects it to the menu's dot and the effects panel. Build adds a
 * UGUICharacterEquipFrame to the window's body, and Equipment then fills that frame's fields while
 * it lays out the slots, with CharacterSheet underneath. Figure, EmptyMark and Width are shared
 * with InspectWindow, which passes its own way of building a place.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The character window: the model between the equipment slots, over the pages of figures.</summary>
public static class CharacterWindow
{
    /// <summary>
    /// InspectWindow takes the same width, so the two windows match when compared.
    /// </summary>
    public const float Width = 418;

    // Each place, with the item whose picture stands for it.
    static readonly (string Name, string Picture)[] leftSlots =
    [
        ("Head", "Helmet"), ("Shoulder", "Pauldrons"), ("Back", "Cloak"), ("Chest", "Cuirass"), ("Legs", "Greaves"),
        ("Feet", "Boots"),
    ];

    /// <summary>
    /// Six places, as on the left, so the side columns have equal numbers of slots. The names are
    /// more than captions: they become each slot's slotName, and InspectWindow lists them too.
    /// </summary>
    static readonly (string Name, string Picture)[] rightSlots =
    [
        ("Main Earring", "Earring"), ("Neck", "Amulet"), ("Hands", "Gauntlets"), ("Waist", "Belt"), ("Main Ring", "Bracelet"),
        ("Off Ring", "Ring"),
    ];

    public static void AddTo(WorldInterface ui)
    {
        SceneObject window = ui.Add(Build(), MenuEntry.Character)
            .Into(out ui.Popup.Places.characterCanvas).AddTo(ui.Hud.Controls.hideActionBarList);
        // The base panel is found in the window because CharacterSheet.Build has already bound one
        // there.
        window.As<UGUICharacterBasePanel>().redDot = ui.Menu.Dot(MenuEntry.Character);
        ui.Link<UGUIEffectsPanel>(effects => window.As<UGUICharacterEquipFrame>().effectsPanel = effects);
    }

    /// <summary>The model between the places of its gear, over the two hands and whatever goes beside them.</summary>
    /// <param name="place">Builds one place from its name and the item whose picture stands for it.</param>
    public static SceneObject Figure(CharacterSheetWindow panel, Func<string, string, SceneObject> place, params Elements beside)
    {
        SceneObject Side((string Name, string Picture)[] places) =>
            Column(places.Select(each => place(each.Name, each.Picture))).Gap(Theme.TightGap);

        SceneObject model = Element("Model").Sunken().Grow().With(Icon().Filling(2).Into(out panel.modelPicture));
        // The hands are built before either side column, so a place function that fills a list
        // gets "Main Hand" and "Off Hand" ahead of the places in the tables.
        SceneObject hands = Row([place("Main Hand", "Sword"), place("Off Hand", "Shield"), .. beside]).Gap(Theme.TightGap);
        return Panes(Side(leftSlots), Column(model, hands).Gap(Theme.TightGap).Grow(), Side(rightSlots)).Gap(Theme.TightGap);
    }

    /// <summary>
    /// A faint grey picture at 35% opacity. Both callers store it in their slot's emptyMark.
    /// </summary>
    public static SceneObject EmptyMark(string picture) => Icon(Icons.Named(picture)).Filling(Theme.Gap)
        .Colored(Theme.Text.WithAlpha(0.35f)).Set<Image>(image => image.Greyed = true);

    static SceneObject Build() => Window<UGUICharacterPanel>("Character", Size(Width), panel =>
        Column(Equipment(panel, panel.Owner.Part("Body").Add<UGUICharacterEquipFrame>()), CharacterSheet.Build(panel)))
        .Pinned(Anchor.Left, Theme.Gap);

    /// <summary>
    /// Arguments are evaluated before Figure runs, so "Sash" enters frame.slots first, then the
    /// hands, then the sides. The window must already have its title bar, which the frame takes
    /// over here.
    /// </summary>
    static SceneObject Equipment(UGUICharacterPanel panel, UGUICharacterEquipFrame frame)
    {
        frame.titleBar = panel.titleBar!;
        frame.useSetButtonSelectedTint = false;
        SceneObject Worn(string name, string picture) => EquipSlot(name, picture).AddTo(frame.slots);

        // Ammunition is kept out of frame.slots: it has a field of its own and is flagged as ammo.
        SceneObject ammunition = EquipSlot("Ammo", "Arrows").Into(out frame.ammoSlot2)
            .Set<UGUIDraggableSlot>(slot => slot.ammo = true);
        return Column(
            Views(frame),
            Figure(
                panel,
                Worn,
                Row(ammunition, Spacer(), SetButton(frame, 1, "I"), SetButton(frame, 2, "II"))
                    .Gap(Theme.TightGap).Grow().Into(out frame.web2Body),
                Row(Worn("Sash", "Belt"), Caption("Grey items stand in for missing NFTs.").Grow())
                    .Grow().Inactive().Into(out frame.web3Body)));
    }

    /// <summary>
    /// The cooldown bar starts at zero width inside a track of 96. The refresh button can be used
    /// only once the frame's loading_time is down to 0 or less.
    /// </summary>
    static SceneObject Views(UGUICharacterEquipFrame frame) => TabBar(
        TabButton("Gear", frame.ShowWeb2).Into("Selected", out frame.web2Selection),
        TabButton("NFT gear", frame.ShowWeb3).Into("Selected", out frame.web3Selection),
        Spacer(),
        Bound<SliderManager>(bar => Element("Switch cooldown").Size(96, 4).Into(out bar.parentSlider).With(
            Picture(null, Theme.Accent).Size(0, 4).Pinned(Anchor.Left).Into(out bar.sliderBar))).Into(out frame.slider),
        GlyphButton(Glyphs.Refresh, frame.ToggleEquipment).UsableWhile(() => frame.loading_time <= 0)
            .Named("Switch gear").Hint("Switch between gear and NFT gear"));

    static SceneObject EquipSlot(string name, string picture) => Bound<UGUICharacterEquipSlot>(slot =>
    {
        slot.slotName = name;
        return Slot().Named($"{name} slot").Hint(name).With(EmptyMark(picture).Into(out slot.emptyMark));
    });

    /// <summary>
    /// Calls must come in set order, since each appends to setsSlots: number 1 becomes "Set_1" at
    /// index 0, and number 2 "Set_2" at index 1. The numeral is only the face of the button.
    /// </summary>
    static SceneObject SetButton(UGUICharacterEquipFrame frame, int number, string numeral)
    {
        var set = new SetsSlots { name = $"Set_{number}" };
        frame.setsSlots.Add(set);
        return Button(null, Picture(Shapes.ThickBoxEdge, Theme.Accent).Filling().Into(out set.selected), Label(numeral).Bold())
            .Named($"Weapon set {number}").Hint($"Weapon set {number}").Size(40, Theme.SlotSize).Padding(0).Into(out set.button);
    }
}
