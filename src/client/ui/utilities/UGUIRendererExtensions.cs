/*
 * Judges whether a camera sees a renderer by its bounds.
 */
namespace Zuvan;

public static class UGUIRendererExtensions
{
    public static bool IsVisibleFrom(this Renderer renderer, Camera camera) => camera.Sees(renderer.Bounds);
}
