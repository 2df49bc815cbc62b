/*
 * Each public method returns the root objects of one scene: its landscape in both looks, its
 * survey and regions, whatever else that world has, and the objects from Shared. The scene's name
 * goes to Shared, which picks snow by it and passes it on to the windows.
 */
namespace Vorlesk.Content;

/// <summary>The scenes in which the game is played. They differ in their landscape, and in a few windows.</summary>
public static class WorldScenes
{
    public const string ValleyName = "Valley";
    public const string HollowName = "Hollow";
    public const string ArenaName = "Arena";
    public const string WorkshopName = "Workshop";

    /// <summary>
    /// The collection expression runs Shared to its end, so the whole scene exists when this
    /// returns. Order is kept: the NPC markers follow the windows.
    /// </summary>
    public static IEnumerable<SceneObject> BuildValley() =>
        [Valley.Build().WithDayAndNight(), Maps.Survey(span: 224), Landmarks.OfValley(), WorldRegions.OfValley(),
            InteractiveObjects.OfValley(), BuildingPlots.OfValley(), Workplaces.OfValley(),
            .. Shared(ValleyName), NpcMarkers.OfValley()];

    public static IEnumerable<SceneObject> BuildHollow() =>
        [Hollow.Build().WithDayAndNight(), Maps.Survey(span: 168), Landmarks.OfHollow(), WorldRegions.OfHollow(),
            InteractiveObjects.OfHollow(), Workplaces.OfHollow(), .. Shared(HollowName)];

    public static IEnumerable<SceneObject> BuildArena() =>
        [ProvingRing.Build().WithDayAndNight(), Maps.Survey(span: 120), WorldRegions.OfArena(), .. Shared(ArenaName)];

    public static IEnumerable<SceneObject> BuildWorkshop() =>
        [Workshop.Build().WithDayAndNight(), Maps.Survey(span: 112), WorldRegions.OfWorkshop(), .. Shared(WorkshopName)];

    /// <summary>
    /// A lazy iterator: nothing in it is built until a caller's spread walks through it, and each
    /// walk builds new objects.
    /// </summary>
    static IEnumerable<SceneObject> Shared(string sceneName)
    {
        yield return new SceneObject("Scene ready").With<ZuvanSceneLoadedEventSender>();
        yield return new SceneObject("Quest state").With<Dornwix.UGUIQuestState>();
        yield return CameraRig.Build();
        yield return Interaction.Build();
        // True for the Hollow alone; the other three names give false.
        yield return StallRing.Build(snows: sceneName == HollowName);
        yield return DebugDrawings.Build();
        yield return Prompts.Canvas();
        yield return LootWindow.LabelCanvas();
        yield return WalletWindows.Host();

        // Up before the player arrives: the server greets as soon as the scene has loaded, and windows must hear that.
        foreach (SceneObject canvas in WorldWindows.Build(sceneName))
            yield return canvas;
    }
}
