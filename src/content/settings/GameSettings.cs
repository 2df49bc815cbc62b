/*
 * Fills the settings store by drawing on the rest of the content: keys, quality, sound, links,
 * colours, icons, races, templates and the names of the instances. Configure is the entry point;
 * it does part of the work itself and hands the rest to its private helpers and to the Configure
 * methods of other classes. The store is changed in place.
 */
namespace Vorlesk.Content;

/// <summary>What the game sets on its settings store: the player's defaults, and the look that many windows share.</summary>
public static class GameSettings
{
    /// <summary>
    /// The store must arrive with its settings, videoSettings and minimapSettings in place, as they
    /// are filled here and not created.
    /// </summary>
    public static void Configure(ZuvanSettings store)
    {
        store.settings.keySettings = DefaultKeys.Build();
        store.settings.videoSettings.quality = Quality.DefaultLevel;
        // Select passes each name with its index, and QualityLevel takes that index as the level.
        // The names must therefore stand in the order of the levels that Quality.DefaultsOf knows:
        // the third name gets the values of level 2.
        store.defaultQualitySettings = [.. Quality.LevelNames.Select(QualityLevel)];
        ConfigureSound(store);
        ConfigureLinks(store, Deployment.Current.Links);

        store.itemQualityColor = [.. Theme.ItemQualities];
        store.itemDropColorTrue = Theme.Good;
        store.itemDropColorFalse = Theme.Bad;
        store.defaultItemIcon = DefaultIcons.Item;
        store.defaultBagIcon = DefaultIcons.Bag;
        store.expIcon = DefaultIcons.Experience;
        store.races = Avatars.ByRace();
        IconTemplates.Configure(store);
        Plates.Configure(store);
        AdminSettings.Configure(store);
        Maps.Configure(store.minimapSettings);
        store.levelUpPrefab = new(FigureEffects.LevelUp);
        store.sceneLoaderPrefab = LoadingScreens.Loader();
        store.wardrobeTemplate = Wardrobe.Build();
        // These two lists sort the scenes by kind, and they take the names from WorldScenes so
        // that they follow a renaming there.
        store.arenaInstances = [WorldScenes.ArenaName];
        store.dungeonInstances = [WorldScenes.HollowName];
    }

    static void ConfigureSound(ZuvanSettings store)
    {
        // The same mixer whose groups the regions' sound sources use, so the levels set on the
        // store act on what those sources play. With the levels below, music comes to -4 - 8 = -12
        // in all, and effects to -8. The unfocused snapshot silences the master, and with it the
        // groups under it.
        GameMixer sound = GameMixer.Current;
        store.masterMixer = sound.Mixer;
        store.mixerFocus = sound.Focused;
        store.mixerNoFocus = sound.Unfocused;

        // The master level and a group's add up, and the record's own defaults would come to a whisper.
        store.settings.audioSettings = new()
        {
            masterLevel = -4,
            musicLevel = -8,
            sfxLevel = -4,
            uiLevel = -6,
            ambientLevel = -6,
            footstepsLevel = -8,
        };
    }

    static void ConfigureLinks(ZuvanSettings store, LinkSettings links)
    {
        store.createURL_EN = links.CreateAccount;
        store.forgotURL_EN = links.ResetPassword;
        store.webURL_EN = links.Website;
        store.shopURL_EN = links.Shop;
    }

    static ZuvanQualitySetingsDefault QualityLevel(string name, int level)
    {
        // The engine's own defaults are copied field by field into the store's names for them, so
        // the two cannot drift apart. A setting added to one side has to be added here by hand.
        QualitySettings engine = Quality.DefaultsOf(level);
        return new()
        {
            name = name,
            pixelLightCount = engine.PointLights,
            masterTextureLimit = engine.TextureLimit,
            anisotropicFiltering = engine.Anisotropy,
            softParticles = engine.SoftParticles,
            realtimeReflectionProbes = engine.ReflectionProbes,
            billboardsFaceCameraPosition = engine.BillboardsFaceCamera,
            shadows = engine.Shadows,
            shadowResolution = engine.ShadowResolution,
            shadowDistance = engine.ShadowDistance,
            shadowCascades = engine.ShadowCascades,
            blendWeights = engine.SkinWeights,
            verticalSync = engine.VerticalSync,
            lodBias = engine.LodBias,
            particleRaycastBudget = engine.ParticleRaycastBudget,
        };
    }
}
