/*
 * Builds the character selection screen: the list of characters, the button into the world and the
 * account panel. As in CreationScreen, the helpers store the elements in the managers' fields, and
 * the managers fill them in and answer the clicks. The manager runs creation, deletion, play and
 * quitting, the kingdoms object is handed to the character slots and keeps the newsletter box, and
 * the server list opens from the account panel.
 */
using Dornwix;
using static Vorlesk.Content.CharacterScreens;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The account's characters, and the way into the world.</summary>
static class SelectionScreen
{
    /// <summary>
    /// The number of rows made up front and added to manager.characterSlots.
    /// </summary>
    const int Slots = 4;

    /// <summary>
    /// Translated is applied once to the whole screen here, whereas CreationScreen applies it to
    /// single panels.
    /// </summary>
    public static SceneObject Build(
        CharacterSelectionCreationManager manager, CharacterSelectionManager kingdoms, UGUIServerList servers) =>
        Element("Selection").Filling().With(
            GameTitleAt(scale: 0.8f).Pinned(Anchor.TopLeft, Margin, -Margin),
            Characters(manager, kingdoms).Pinned(Anchor.TopRight, -Margin, -Margin),
            Entrance(manager).Pinned(Anchor.Bottom, 0, Margin),
            Account(manager, kingdoms, servers).Pinned(Anchor.BottomLeft, Margin, Margin)).Translated();

    /// <summary>
    /// Nothing here compares the typed name with the chosen character. The field goes into
    /// characterNameInput, and the Delete button follows manager.CanDelete.
    /// </summary>
    static SceneObject Characters(CharacterSelectionCreationManager manager, CharacterSelectionManager kingdoms) => Panel(
        Title("Your characters"),
        Column(Repeat(Slots, _ => CharacterSlot(kingdoms).AddTo(manager.characterSlots))).Gap(Theme.TightGap),
        Button("New character", manager.StartCharacterCreation).Into(out manager.createButton),
        Divider(),
        Caption("To delete the chosen character, type its name."),
        Row(
            Field("Name to delete").Grow().Into(out manager.characterNameInput),
            DangerButton("Delete", manager.DeleteCharacter).UsableWhile(() => manager.CanDelete).Into(out manager.deleteButton)))
        .Named("Characters").Width(320);

    /// <summary>
    /// The slot's own fields are set before its row is built, so it has its manager and its colours
    /// before anyone can click it. The row itself supplies slot.button, and its part named
    /// "Selected" supplies selectedIcon.
    /// </summary>
    static SceneObject CharacterSlot(CharacterSelectionManager kingdoms) => Bound<UGUICharacterSelectSlot>(slot =>
    {
        slot.characterSelectionManager = kingdoms;
        slot.portraitType = PortraitType.Prefab;
        slot.selectedColorName = Theme.Accent;
        slot.normalColorName = Theme.Text;
        return ListRow(
            slot.SelectCharacter,
            Icon(size: 56).Into(out slot.portrait),
            Column(
                Title().OneLine().Into(out slot.Name),
                Row(Label().OneLine().Into(out slot.race), Label().OneLine().Into(out slot.classText)).Gap(Theme.TightGap),
                Caption().Into(out slot.level)).Gap(0).Grow(),
            Icon(size: 40).Into(out slot.kingdom))
            .Named("Character").Padding(Theme.Gap).Gap(Theme.WindowPadding)
            .Into(out slot.button).Into("Selected", out slot.selectedIcon);
    });

    /// <summary>
    /// The name and the button sit in one glass panel that goes into enterUI, so the manager can
    /// show or hide them together.
    /// </summary>
    static SceneObject Entrance(CharacterSelectionCreationManager manager) => Glass(
        Title().Centered().Outlined().Colored(Theme.Accent).Named("Chosen character").Rich().Into(out manager.nameUI),
        MainButton("Enter world", manager.Play)).Width(280).Into(out manager.enterUI);

    /// <summary>
    /// "Log out" calls CancelCharacterCreation, as does "Back" on the creation screen, so a change
    /// to that method reaches both buttons.
    /// </summary>
    static SceneObject Account(
        CharacterSelectionCreationManager manager, CharacterSelectionManager kingdoms, UGUIServerList servers) => Panel(
        Row(
            Label("Server").Muted(),
            Label().Bold().OneLine().Grow().Into(out manager.serverNameText),
            LinkButton("Change", servers.Show)),
        CheckBox("Send me the newsletter", kingdoms.CheckNewsletterToggle).Into(out kingdoms.newsletter),
        EvenRow(Button("Log out", manager.CancelCharacterCreation).Final(), Button("Quit", manager.Quit).Final()))
        .Named("Account").Width(280);
}
