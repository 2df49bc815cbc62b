using System.IO.Compression;

namespace Zuvan.Engine;

/// <summary>A zip archive of ".glb" files. A model goes by its bare file name, in any letter case.</summary>
[Shared]
public sealed class ModelBundle
{
    /// <summary>In bytes, of all its models unpacked.</summary>
    const long LargestBundle = 256 << 20;

    readonly Dictionary<string, Lazy<SceneObject?>> models = new(StringComparer.OrdinalIgnoreCase);

    ModelBundle(ZipArchive archive)
    {
        ZipArchiveEntry[] entries = [.. archive.Entries.Where(IsModel)];
        if (entries.Any(entry => entry.Length is < 0 or > LargestBundle) || entries.Sum(entry => entry.Length) > LargestBundle)
            throw new InvalidDataException("Its models are too large.");
        foreach (ZipArchiveEntry entry in entries)
        {
            string name = Path.GetFileNameWithoutExtension(entry.Name);
            byte[] file = Unpack(entry);
            models.TryAdd(name, new(() => GlbLoader.Load(file, name)));
        }
    }

    /// <summary>The names of the archives in the bundles folder, in alphabetical order.</summary>
    public static IEnumerable<string> Installed => Directory.Exists(Folders.Bundles)
        ? new DirectoryInfo(Folders.Bundles).GetFiles("*.zip").Select(file => file.Name).Order()
        : [];

    /// <summary>Unpacks the files, on any thread. None when it is no readable archive.</summary>
    public static ModelBundle? Open(string path)
    {
        try
        {
            using ZipArchive archive = ZipFile.OpenRead(path);
            return new ModelBundle(archive);
        }
        catch (Exception e)
            when (e is IOException or InvalidDataException or UnauthorizedAccessException or NotSupportedException)
        {
            return null;
        }
    }

    /// <summary>The model's template, built when it is first asked for.</summary>
    public SceneObject? Find(string name) => models.GetValueOrDefault(name)?.Value;

    static bool IsModel(ZipArchiveEntry entry) => entry.Name.EndsWith(".glb", StringComparison.OrdinalIgnoreCase);

    static byte[] Unpack(ZipArchiveEntry entry)
    {
        byte[] file = new byte[entry.Length];
        using Stream packed = entry.Open();
        packed.ReadExactly(file);
        return file;
    }
}
