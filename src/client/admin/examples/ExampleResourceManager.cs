/*
 * Loads templates with Resources.Load, whether they are named by resource name or by file path.
 * Both LoadAsset overloads join path and file name and leave the rest to Load.
 */
namespace Zuvan;

/// <summary>Shows how templates are supplied from outside, by taking them from the game's own resources.</summary>
public sealed class ExampleResourceManager : ZuvanResourceManager
{
    const int FolderLength = 17, ExtensionLength = 7;

    public override SceneObject? LoadAsset(ZuvanObjectNode node, string path, string fileName) => Load(path + fileName);

    public override SceneObject? LoadAsset(Props props, string path, string fileName) => Load(path + fileName);

    protected override void OnStart() => Owner.KeepAcrossScenes();

    static SceneObject? Load(string name)
    {
        if (!TemplateName.IsFilePath(name))
            return Resources.Load<SceneObject>(name);
        // Cuts 17 characters from the front and 7 from the end: a path of 30 characters leaves the
        // 6 in between. Below 24 the two cuts would overlap and the range would throw, so null is
        // returned.
        return name.Length < FolderLength + ExtensionLength
            ? null
            : Resources.Load<SceneObject>(name[FolderLength..^ExtensionLength]);
    }
}
