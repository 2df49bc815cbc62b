/*
 * Fits the shared character sheet to the local player: the overrides supply its hotkey, stand,
 * camera and avatar, and each opening draws the player's model again.
 */
namespace Zuvan;

/// <summary>The player's own character window.</summary>
public sealed class UGUICharacterPanel : CharacterSheetWindow
{
    public static UGUICharacterPanel? Instance => Singleton<UGUICharacterPanel>.Instance;

    protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.character;

    protected override SceneObject? Stand => ZuvanSettings.Instance?.CharacterPanelSpawn;

    protected override Camera? ModelCamera => ZuvanSettings.Instance?.CharacterPanelCamera;

    protected override SceneObject? Avatar
    {
        get => ZuvanSettings.Instance?.characterAvatar;
        // Without a settings instance the assignment is skipped, and the getter still returns
        // null.
        set => ZuvanSettings.Instance?.characterAvatar = value;
    }

    protected override void OnCreate()
    {
        Singleton<UGUICharacterPanel>.Instance = this;
        Hide();
    }

    protected override void OnShow()
    {
        StandClearOfBags();
        // Without a player object the window still opens, but no model is drawn.
        if (ClientAPI.GetPlayerObject() is { } player)
            ShowModel(player);
        ShowBasePanel();
    }
}
