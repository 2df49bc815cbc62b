namespace Zuvan.Engine;

public static class Folders
{
    /// <summary>Where the game keeps everything that it stores.</summary>
    public static string Data => Game.Current.Platform.DataFolder;

    /// <summary>Where model bundles are installed.</summary>
    public static string Bundles => Path.Combine(AppContext.BaseDirectory, "bundles");
}
