/*
 * Builds a scene's camera and listener, looking from one point towards another, which must not be
 * the same.
 */
namespace Vorlesk.Content;

/// <summary>What every scene has.</summary>
static class SceneParts
{
    public static SceneObject MainCamera(Vector3 from, Vector3 towards) =>
        new SceneObject("Main Camera") { LocalPosition = from, LocalRotation = Quaternion.Looking(towards - from) }
            .With<Camera>()
            .With<SoundListener>();
}
