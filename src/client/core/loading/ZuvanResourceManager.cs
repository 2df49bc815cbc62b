namespace Zuvan;

/// <summary>
/// Supplies templates in place of the game's resources. A name comes in two parts: the folder, up to and including its last
/// "/", and the rest.
/// </summary>
public abstract class ZuvanResourceManager : Component
{
    /// <summary>The template of a world object, or none.</summary>
    public abstract SceneObject? LoadAsset(ZuvanObjectNode node, string path, string fileName);

    /// <summary>The template of a coordinated effect, or none.</summary>
    public abstract SceneObject? LoadAsset(Props props, string path, string fileName);
}
