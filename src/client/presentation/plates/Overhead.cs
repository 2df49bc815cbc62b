namespace Zuvan;

/// <summary>What the displays that float over objects have in common.</summary>
static class Overhead
{
    /// <summary>In pixels to the em. Sizes in metres alone would leave far texts unreadable.</summary>
    public const float SmallestText = 12;

    /// <summary>Nor should a text that passes the camera fill the screen.</summary>
    public const float LargestText = 20;

    // An outline's width is authored across both sides of a stroke.
    public const float OutlineShare = 0.5f;

    public static bool ShowsNames => ZuvanSettings.Instance?.visibleMobsName ?? true;

    /// <summary>A new child on the layer of texts.</summary>
    public static SceneObject Holder(string name, SceneObject parent, Vector3 position) =>
        new SceneObject(name) { LocalPosition = position, Layer = TextLayer }.Spawn(parent);

    public static float FontSize(float distance, float min, float max, float renderDistance) =>
        min + distance * (max - min) / renderDistance;

    /// <summary>A routine that ticks whenever there is a main camera.</summary>
    public static IEnumerator<Wait> WithCamera(float interval, Action<SceneObject> tick) => Routine.Every(interval, () =>
    {
        if (Camera.Main is { } camera)
            tick(camera.Owner);
    });

    static int TextLayer => Layers.Named(ZuvanCursor.Instance?.layerForTexts) is >= 0 and var layer ? layer : Layers.UI;
}
