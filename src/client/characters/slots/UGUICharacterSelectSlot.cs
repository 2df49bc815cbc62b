/*
 * Fills one row from a character entry and keeps that entry, which ties the row to its character
 * from then on. A click passes the entry to the selection manager, and CharacterSelected compares
 * the chosen entry with the kept one to set the highlight. SetCharacter leaves the highlight
 * alone, so a reused row needs a CharacterSelected call after it.
 */
using Dornwix;

namespace Zuvan;

/// <summary>One character in the selection screen's list.</summary>
public sealed class UGUICharacterSelectSlot : Component
{
    public Label Name = null!, classText = null!, level = null!, race = null!;
    public Image portrait = null!, kingdom = null!, selectedIcon = null!;
    public Button button = null!;
    public CharacterSelectionManager? characterSelectionManager;

    /// <summary>What stands in for a portrait when the character has none.</summary>
    public PortraitType portraitType;

    public Color selectedColorName = Color.Green, normalColorName = Color.White;

    CharacterEntry? character;

    public void SelectCharacter()
    {
        if (character is not null)
            CharacterSelectionCreationManager.Instance?.CharacterSelected(character);
    }

    public void SetCharacter(CharacterEntry entry)
    {
        character = entry;
        Name.Text = entry.CharacterName;
        classText.Text = entry.Usable("aspect", "");
        race.Text = entry.Usable("race", "");
        level.Text = $"Level {entry.Usable("level", 1)}";

        // Slots are used again, and must not show the pictures of the character before.
        kingdom.Sprite = entry.TryGet("empire", out bool isBlue) ? characterSelectionManager?.GetKingdomSprite(isBlue) : null;
        portrait.Sprite = PortraitOf(entry);
    }

    public void CharacterSelected(CharacterEntry? selected)
    {
        // The null test matters for a row not yet filled: its character is null too, and would
        // otherwise match an empty selection.
        bool isMine = selected is not null && selected == character;
        selectedIcon.Owner.Active = isMine;
        Name.Color = isMine ? selectedColorName : normalColorName;
        button.FixedLook = isMine ? ControlState.Normal : null;
    }

    /// <summary>
    /// A name under "portrait" wins over one under "custom:portrait"; with neither, the picture is
    /// chosen by gender, race, aspect and portraitType.
    /// </summary>
    Sprite? PortraitOf(CharacterEntry entry) =>
        (entry.Usable<string?>("portrait", null) ?? entry.Usable<string?>("custom:portrait", null)) is { } name
            ? PortraitManager.LoadPortrait(name)
            : PortraitManager.GetCharacterSelectionPortrait(entry.GenderId, entry.RaceId, entry.AspectId, portraitType);
}
