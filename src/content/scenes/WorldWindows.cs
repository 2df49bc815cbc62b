namespace Vorlesk.Content;

/// <summary>The HUD and the windows of every world scene, from back to front.</summary>
static class WorldWindows
{
    public static List<SceneObject> Build()
    {
        List<SceneObject> windows = [];
        return windows;
    }
}
