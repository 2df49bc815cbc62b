using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Vorlesk.StandIn;

/// <summary>
/// A JSON file and its spare copy. Each begins with a digest of the rest, which shows up damage that leaves the JSON readable.
/// </summary>
sealed class SaveFile(string path)
{
    static readonly int headLength = HeadFor([]).Length;

    readonly string spare = path + ".spare";
    Task writing = Task.CompletedTask;
    byte[] written = [];
    volatile bool isFailing;

    /// <summary>Whether the last write failed.</summary>
    public bool IsFailing => isFailing;

    /// <summary>What the player has to know about the files that were loaded; none if nothing was lost.</summary>
    public string? Loss { get; private set; }

    /// <summary>What the sounder of the two copies holds; new if there is none. Damaged files are kept under other names.</summary>
    /// <exception cref="IOException">A file cannot be read, or what is left of it not be kept.</exception>
    public T Load<T>()
        where T : class, new()
    {
        Stored<T> main = Read<T>(path);
        if (main.IsIntact)
            return main.Contents;
        Stored<T> copy = Read<T>(spare);

        // Without its copy, a file that can be read has been edited by hand.
        if (!copy.Exists && (main.Contents is not null || !main.Exists))
            return main.Contents ?? new T();

        T? saved = copy.IsIntact ? copy.Contents : main.Contents ?? copy.Contents;
        if (main.Exists)
            SetAside(path, isNeeded: !copy.IsIntact);
        if (copy.IsIntact)
        {
            Log.Warning("The stand-in carries on from the spare copy of its accounts.");
        }
        else
        {
            if (copy.Exists)
                SetAside(spare, isNeeded: true);
            string left = saved is null ? "so the game starts afresh" : "and some of it may be lost";
            Loss = $"Your saved accounts and characters are damaged, {left}. " +
                $"The damaged files are kept in {Path.GetDirectoryName(path)}.";
        }

        saved ??= new T();
        Save(saved);
        return saved;
    }

    public void Save<T>(T contents)
    {
        Finish();
        Write(Serialize(contents));
    }

    /// <summary>Takes the contents as they are now, and spares the frame the wait for the disk.</summary>
    public void SaveInBackground<T>(T contents)
    {
        if (!writing.IsCompleted)
            return;
        byte[] json = Serialize(contents);
        writing = Task.Run(() => Write(json));
    }

    /// <summary>Waits for a write in the background.</summary>
    public void Finish() => writing.Wait();

    /// <exception cref="IOException">The file is there, but cannot be read. It may well be sound.</exception>
    internal static Stored<T> Read<T>(string path)
        where T : class
    {
        try
        {
            byte[] bytes = HeldFile.Outlast(() => File.ReadAllBytes(path));
            bool hasDigest = bytes.Length > headLength && bytes.StartsWith(HeadFor(bytes.AsSpan(headLength)));
            T? contents = JsonSerializer.Deserialize<T>(bytes, StoredJson.Options);
            return new(contents, Exists: true, hasDigest && contents is not null);
        }
        catch (JsonException)
        {
            return new(null, Exists: true, IsIntact: false);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return default;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"Cannot read the saved accounts, which are left as they are: {e.Message}", e);
        }
    }

    /// <summary>Copies the file, because one that another program has open cannot always be moved.</summary>
    /// <param name="isNeeded">It is all that is left, so the game must not go on and replace it.</param>
    static void SetAside(string damaged, bool isNeeded)
    {
        string aside = Enumerable.Range(1, int.MaxValue)
            .Select(number => number == 1 ? $"{damaged}.damaged" : $"{damaged}.{number}.damaged")
            .First(name => !Path.Exists(name));
        try
        {
            File.Copy(damaged, aside);
            Log.Error($"The stand-in's accounts in {damaged} are damaged. They are kept as {aside}.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            string reason = $"The saved accounts in {damaged} are damaged, and cannot be kept under another name: {e.Message}";
            if (isNeeded)
                throw new IOException(reason, e);
            Log.Error(reason);
        }
    }

    static byte[] Serialize<T>(T contents) => JsonSerializer.SerializeToUtf8Bytes(contents, StoredJson.Options);

    /// <summary>Stands in place of the opening brace.</summary>
    static byte[] HeadFor(ReadOnlySpan<byte> rest)
    {
        string digest = Convert.ToHexStringLower(SHA256.HashData(rest));
        return Encoding.ASCII.GetBytes($"{{\n  \"Digest\": \"{digest}\",");
    }

    void Write(byte[] json)
    {
        if (!isFailing && json.SequenceEqual(written))
            return;
        try
        {
            byte[] rest = json[1..];
            byte[] bytes = [.. HeadFor(rest), .. rest];
            SafeFile.Write(path, stream => stream.Write(bytes), ownerOnly: true);
            SafeFile.Write(spare, stream => stream.Write(bytes), ownerOnly: true);
            written = json;
            isFailing = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!isFailing)
                Log.Error($"The stand-in cannot save its accounts to {path}: {e.Message}");
            isFailing = true;
        }
    }

    /// <param name="IsIntact">It is just as it was written.</param>
    internal readonly record struct Stored<T>(T? Contents, bool Exists, [property: MemberNotNullWhen(true, "Contents")] bool IsIntact)
        where T : class;
}
