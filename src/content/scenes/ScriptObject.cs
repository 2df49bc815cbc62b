/*
 * Builds the one object that LoginScene hands to the client as its script object. The order
 * matters at the top: Startup comes first, then the settings and the cache, and only then the
 * managers. Some managers read the settings while they are being added, so these must already be
 * configured.
 */
namespace Vorlesk.Content;

/// <summary>The object that carries every feature's manager for the whole run. Only what is on it gets "ClientReady".</summary>
static class ScriptObject
{
    public static SceneObject Build()
    {
        var scripts = new SceneObject("Scripts") { Tag = ClientAPI.ScriptObjectTag };

        // First, so that a later copy is gone before any of its managers starts.
        scripts.Add<Startup>();

        // Next, so that the managers find them when they start.
        scripts.Add<ZuvanSettings>(GameSettings.Configure);
        // The cache is told to load at startup, without waiting for a request.
        scripts.Add<ZuvanPrefabManager>(cache => cache.loadOnStartup = true);

        scripts.Add<NetworkAPI>();
        scripts.Add<ZuvanScriptEvent>();
        scripts.Add<LoadingScreen>();
        // Require reads the settings on this same object, so this line cannot move above the one
        // that adds them.
        scripts.Add<Inventory>(inventory => inventory.uguiZuvanItemPrefab = scripts.Require<ZuvanSettings>().inventoryItemPrefab);
        scripts.Add<ModularCustomizationSettings>(EquipmentDisplays.ListSlots);
        scripts.Add<Dornwix.DiscordPresenceController>();
        scripts.Add<PortraitManager>(portraits => portraits.portraitType = PortraitType.Custom);
        scripts.Add<ConfirmationRelay>();
        // Confirmations are directed to this object itself, which carries the ConfirmationRelay
        // added just before.
        scripts.Add<ZuvanUIManager>(manager => manager.confirmationUI = scripts);
        // Copies the names of the bundles installed at this moment.
        scripts.Add<ZuvanAssetBundlesManager>(bundles => bundles.listBundlesNames = [.. ModelBundle.Installed]);
        scripts.Add<GroundLootManager>(GroundItems.Configure);
        scripts.Add<NpcInteraction>();
        scripts.Add<Quests>();
        scripts.Add<ZuvanGlobalEvents>();
        scripts.Add<ZuvanAchievements>();
        scripts.Add<ZuvanVip>();
        scripts.Add<Arena>();
        scripts.Add<Crafting>();
        Pieces.AddManagers(scripts);
        scripts.Add<ZuvanGroup>();
        scripts.Add<ZuvanGuild>();
        scripts.Add<ZuvanSocial>();
        scripts.Add<ZuvanAuction>();
        scripts.Add<ZuvanPlayerShop>();
        scripts.Add<Mailing>();
        scripts.Add<ZuvanTrade>();
        scripts.Add<StandardCommands>();
        // Like the inventory, the abilities take their slot prefab from the settings, so this too
        // must follow them.
        CombatManagers.AddTo(scripts);
        scripts.Add<ZuvanInventoryAudioManager>(NamedSoundLists.OfItems);
        scripts.Add<ZuvanNpcAudioManager>(NamedSoundLists.OfNpcs);
        // The sky is given by name, so the scene's sky object has to bear the name in
        // Landscape.SkyName.
        scripts.Add<TimeManager>(time => time.receiverName = Landscape.SkyName);
        scripts.Add<ZuvanWeatherManager>();
        scripts.Add<NightModeManager>(night => night.nightAmbientLightColor = DayAndNight.NightTint);
        scripts.Add<ZuvanParticles>(particles => particles.lootParticle = new(FigureEffects.Loot));
        return scripts;
    }
}
