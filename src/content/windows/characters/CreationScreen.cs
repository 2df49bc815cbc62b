/*
 * Builds the character creation screen and wires its parts to the objects that run it. Build lays
 * out the identity and kingdom panel, the appearance panel and the name strip. The helpers create
 * the elements and, through out parameters, store them in fields of CharacterChoice,
 * CharacterSelectionManager and CharacterSelectionCreationManager. Clicks then travel the other
 * way, through the slots' and managers' own methods, so the screen keeps no state itself.
 */
using Dornwix;
using static Vorlesk.Content.CharacterScreens;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>Who the new character is at the left, how they look at the right, and their name below.</summary>
static class CreationScreen
{
    /// <summary>
    /// These numbers decide how many tiles Identity makes and adds to choice.races, choice.classes
    /// and choice.genders.
    /// </summary>
    const int RaceSlots = 4, ClassSlots = 5, GenderSlots = 2;
    /// <summary>
    /// Shared by the identity panel and the appearance panel, so that the two sides match.
    /// </summary>
    const float PanelWidth = 352;

    /// <summary>
    /// The choices and the portrait list share one Stack, so they take the same place. The list
    /// starts inactive and the choices are what the player sees first.
    /// </summary>
    public static SceneObject Build(CharacterSelectionCreationManager manager, CharacterSelectionManager kingdoms) =>
        Element("Creation").Filling().With(
            GameTitleAt(scale: 0.5f).Pinned(Anchor.Top, 0, -Theme.Gap),
            Panel(Stack(Identity(manager.choice), AvatarList(manager.choice).Inactive()).Grow(), Kingdom(kingdoms))
                .Named("Identity").Size(PanelWidth, 688).Pinned(Anchor.TopLeft, Margin, -Margin).Translated(),
            AppearancePanel.Build(manager.editor, manager.view).Width(PanelWidth).Pinned(Anchor.TopRight, -Margin, -Margin),
            Naming(manager).Pinned(Anchor.Bottom, 0, Margin).Translated());

    /// <summary>
    /// Running this fills the races, classes and genders lists and the icon, title and description
    /// fields of the choice. The whole column goes into createPanelRace, so the choices can be
    /// handled as one element. Gender has a fixed width of 162 and Portrait grows into what is
    /// left.
    /// </summary>
    static SceneObject Identity(CharacterChoice choice) => Column(
        Section(
            "Race",
            EvenRow(Repeat(RaceSlots, _ => Tile<UGUICharacterRaceSlot>(slot => slot.SelectRace).AddTo(choice.races)))
                .Gap(Theme.TightGap),
            Details(out choice.raceIcon, out choice.raceTitle, out choice.raceDescription)),
        Section(
            "Class",
            EvenRow(Repeat(ClassSlots, _ => Tile<UGUICharacterClassSlot>(slot => slot.SelectClass).AddTo(choice.classes)))
                .Gap(Theme.TightGap),
            Details(out choice.classIcon, out choice.classTitle, out choice.classDescription)),
        Panes(
            Section(
                "Gender",
                EvenRow(Repeat(GenderSlots, _ => Tile<UGUICharacterGenderSlot>(slot => slot.SelectGender).AddTo(choice.genders)))
                    .Gap(Theme.TightGap)).Width(162),
            Section(
                "Portrait",
                Row(Icon(size: 62).Into(out choice.avatarIcon), Button("Change", choice.ShowAvatarList).Grow())).Grow()))
        .Named("Choices").Gap(2 * Theme.Gap).Into(out choice.createPanelRace);

    /// <summary>
    /// The slot exists only once Bound hands it over, so callers pass a function that picks the
    /// click action from it, such as slot =&gt; slot.SelectRace. The part named "Frame" becomes
    /// SelectedImage, the mark of the chosen tile.
    /// </summary>
    static SceneObject Tile<T>(Func<T, Action> select)
        where T : CharacterChoiceSlot, new() => Bound<T>(slot => Choice(
            select(slot),
            Column(
                Icon(size: 40).AlignSelf(Align.Center).Into(out slot.icon),
                Caption().Colored(Theme.Text).Centered().OneLine().Into(out slot.caption)).Gap(0))
            .Named("Choice").Into("Frame", out slot.SelectedImage));

    /// <summary>
    /// The title and description are made empty and handed out, for the caller's fields to receive.
    /// </summary>
    static SceneObject Details(out Image icon, out Label title, out Label description) => Described(
        Icon(size: 44).Into(out icon),
        Column(Label().Bold().Into(out title), Description().Rich().Into(out description)).Gap(2)).Height(84);

    /// <summary>
    /// Sets no height: Details asks for 84 around an icon of 44, and Kingdom for 92 around one of
    /// 56.
    /// </summary>
    static SceneObject Described(SceneObject icon, SceneObject text) =>
        Row(icon, text.Grow()).Named("Details").Padding(new(Theme.Gap, Theme.TightGap)).Sunken();

    static SceneObject Description(string text = "") => Paragraph(text).FontSize(Theme.CaptionSize).Muted();

    /// <summary>
    /// The grid gets one AvatarSlot as the pattern for its pool, and list.slots receives the pool.
    /// Opening goes through choice.ShowAvatarList on the "Change" button, closing through
    /// CloseAvatarList here.
    /// </summary>
    static SceneObject AvatarList(CharacterChoice choice) => Bound<UGUIAvatarList>(list => Section(
        "Choose a portrait",
        Grid(3).Named("Portraits").CellSize(104, 96).Pooling(out list.slots, AvatarSlot()),
        Button("Cancel", choice.CloseAvatarList))).Into(out choice.avatarList);

    /// <summary>
    /// Returns the slot component and not its element, because Pooling takes it as a template.
    /// </summary>
    static UGUIAvatarSlot AvatarSlot() => Template<UGUIAvatarSlot>(slot =>
        Choice(slot.SelectAvatar, Icon(size: 88).Into(out slot.avatarIcon)).Named("Avatar").Into("Frame", out slot.slotOverlay));

    /// <summary>
    /// GetKingdomSprite is called while the screen is being built, so the manager must be able to
    /// answer before Build runs.
    /// </summary>
    static SceneObject Kingdom(CharacterSelectionManager kingdoms)
    {
        // One flag drives both the picture and the click: "Eternal Frost" passes true, so it shows
        // the sprite for true and calls SetEmpire(true). The caller must store its frame in the
        // field of the same side, here blueKingdomSelect.
        SceneObject Allegiance(string name, bool isBlue) => Choice(
            () => kingdoms.SetEmpire(isBlue),
            Row(Icon(kingdoms.GetKingdomSprite(isBlue), 32), Label(name).OneLine().Grow()).Gap(Theme.TightGap));

        return Section(
            "Kingdom",
            EvenRow(
                Allegiance("Eternal Sunshine", isBlue: false).Into("Frame", out kingdoms.redKingdomSelect),
                Allegiance("Eternal Frost", isBlue: true).Into("Frame", out kingdoms.blueKingdomSelect)).Gap(Theme.TightGap),
            Described(
                Icon(Kingdoms.Unsworn, 56).Into(out kingdoms.kingdomPanelSelect),
                Description("Two kingdoms divide the land. Choose the one that you will fight for.")
                    .Into(out kingdoms.kingdomDescription)).Height(92));
    }

    /// <summary>
    /// Typing reports to SetCharacterName. Submitting the field calls CreateCharacterWithName,
    /// while the button calls CreateCharacter and is usable only while manager.CanCreate holds.
    /// </summary>
    static SceneObject Naming(CharacterSelectionCreationManager manager) => Panel(Row(
        Button("Back", manager.CancelCharacterCreation),
        Field("Character name", manager.SetCharacterName).Grow().OnSubmit(manager.CreateCharacterWithName)
            .Limited(20).Into(out manager.createCaracterName),
        PrimaryButton("Create", manager.CreateCharacter).UsableWhile(() => manager.CanCreate).MinWidth(112)))
        .Named("Naming").Width(480);
}
