namespace Vorlesk;

/// <summary>Keeps two stand-ins from saving over each other's characters. It ends with the process, however that ends.</summary>
public static class DataFolderLock
{
    const string FileName = "standin.lock";

    /// <exception cref="StartupException">Another copy holds it, or the folder cannot be written to.</exception>
    public static IDisposable Take(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            return FileLock.TryTake(Path.Combine(dataFolder, FileName)) ?? throw new StartupException(
                $"The game is already running with {dataFolder}. Give this copy its own --data-dir.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartupException($"Cannot write to the data folder {dataFolder}: {e.Message}");
        }
    }
}
