namespace Zuvan;

/// <summary>Reads the names by which the server refers to templates.</summary>
public static class TemplateName
{
    const string Extension = ".prefab";
    const string Root = "Resources/";

    /// <summary>True for a whole file path such as "Assets/Resources/Wolf.prefab", false for a plain key.</summary>
    public static bool IsFilePath(string name) => name.Contains(Extension);

    /// <summary>The resource key inside a file path: what follows "Resources/", without the extension.</summary>
    public static string KeyOf(string filePath)
    {
        int start = filePath.IndexOf(Root) + Root.Length, end = filePath.Length - Extension.Length;
        return start < end ? filePath[start..end] : "";
    }

    /// <summary>The resource key of a name in either form.</summary>
    public static string AsKey(string name) => IsFilePath(name) ? KeyOf(name) : name;

    public static SceneObject? Load(string name) => Resources.Load<SceneObject>(AsKey(name));

    /// <summary>The folder keeps its last "/".</summary>
    public static (string Folder, string File) Split(string name)
    {
        int file = name.LastIndexOf('/') + 1;
        return (name[..file], name[file..]);
    }
}
