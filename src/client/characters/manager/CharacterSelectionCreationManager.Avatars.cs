/*
 * Swaps the race panel for the avatar list and back, and turns the pick made there into a
 * portrait. AvatarSelected puts the picked icon on the screen, while ChosenPortrait settles the
 * sprite whose name goes into the creation request. Both paths depend on avatarList.selected, so
 * the list's icons and the avatars in the settings need the same order.
 */
namespace Zuvan;

// Choosing the new character's portrait.
public sealed partial class CharacterSelectionCreationManager
{
    public UGUIAvatarList avatarList = null!;
    public Image avatarIcon = null!;

    /// <summary>The panel whose place the avatar list takes while it is open.</summary>
    public SceneObject createPanelRace = null!;

    public void ShowAvatarList() => SetAvatarListOpen(true);

    public void CloseAvatarList() => SetAvatarListOpen(false);

    public void AvatarSelected()
    {
        CloseAvatarList();
        avatarIcon.Sprite = avatarList.icons?.ElementAtOrDefault(avatarList.selected);
    }

    void SetAvatarListOpen(bool open)
    {
        avatarList.Owner.Active = open;
        createPanelRace.Active = !open;
    }

    /// <summary>
    /// Custom looks the avatar up by the three names; Class ignores them and uses the id fields.
    /// Without a PortraitManager the switch sees null and gives no portrait.
    /// </summary>
    Sprite? ChosenPortrait(string race, string gender, string calling) => PortraitManager.Instance?.portraitType switch
    {
        PortraitType.Custom => ChosenAvatar(race, gender, calling),
        PortraitType.Class => PortraitManager.GetCharacterSelectionPortrait(genderId, raceId, aspectId, PortraitType.Class),
        _ => null,
    };

    Sprite? ChosenAvatar(string race, string gender, string calling)
    {
        if (ZuvanSettings.Instance?.Avatars(race, gender, calling) is not { Length: > 0 } avatars)
            return null;
        if (avatarList is not { selected: var selected })
        {
            Log.Warning("CharacterSelectionCreationManager avatarList is null");
            return null;
        }

        Sprite? avatar = avatars.ElementAtOrDefault(selected).OrNone;
        // With 4 avatars, an empty entry at 2 is logged, but a selected of 4 gives null quietly.
        if (avatar is null && selected < avatars.Length)
        {
            Log.Warning($"CharacterSelectionCreationManager icons for {race} {gender} {calling} is null ; "
                + $"avatarList selected {selected}");
        }

        return avatar;
    }
}
