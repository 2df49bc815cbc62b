/*
 * Build hands the scene's name and one table of AddTo methods to WorldInterface, which returns the
 * finished canvases. The table is static and the same for each scene, so a window missing from it
 * appears in none of them. WorldScenes.Shared calls Build last and passes the canvases on.
 */
namespace Vorlesk.Content;

/// <summary>The HUD and the windows of the world scenes.</summary>
static class WorldWindows
{
    /// <summary>One line for each feature. None depends on another coming first.</summary>
    static readonly Action<WorldInterface>[] features =
    [
        AchievementsWindow.AddTo,
        ArenaWindows.AddTo,
        AuctionWindow.AddTo,
        AdminWindow.AddTo,
        BagWindows.AddTo,
        Banners.AddTo,
        BuilderWindow.AddTo,
        CharacterWindow.AddTo,
        ChatWindow.AddTo,
        CombatHud.AddTo,
        CraftingWindow.AddTo,
        Dialogs.AddTo,
        DialogueWindow.AddTo,
        EventStrip.AddTo,
        FactionsWindow.AddTo,
        FloatingTexts.AddTo,
        GearWindow.AddTo,
        GroupFrames.AddTo,
        GuildWindow.AddTo,
        HudSwitches.AddTo,
        InspectWindow.AddTo,
        ItemShopWindow.AddTo,
        LootWindow.AddTo,
        MailWindow.AddTo,
        Maps.AddTo,
        MerchantWindows.AddTo,
        NftWindows.AddTo,
        NpcCraftingWindow.AddTo,
        MissionWindows.AddTo,
        OptionsWindow.AddTo,
        PlayerShopWindows.AddTo,
        QuestWindows.AddTo,
        RankingsWindow.AddTo,
        RewardWindows.AddTo,
        SessionPanels.AddTo,
        SkillsWindow.AddTo,
        SocialWindow.AddTo,
        SpawnEditors.AddTo,
        StatusWidgets.AddTo,
        Tooltips.AddTo,
        VipWindows.AddTo,
        TradeWindow.AddTo,
        UpgradeWindow.AddTo,
        WalletWindows.AddTo,
    ];

    /// <summary>
    /// The result is an array, not a lazy sequence, so every canvas is built before Shared yields
    /// the first. Nothing is filtered by scene here; the name is the only thing that differs
    /// between calls.
    /// </summary>
    public static SceneObject[] Build(string sceneName) => WorldInterface.Build(sceneName, features);
}
