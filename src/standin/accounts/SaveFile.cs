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

    /// <summary>What the sounder of the two copies holds; new if neither can be read. A damaged file is put aside.</summary>
    public T Load<T>()
        where T : class, new()
    {
        (T? main, bool mainIsIntact) = Read<T>(path);
        (T? copy, bool copyIsIntact) = Read<T>(spare);
        if (main is not null && (mainIsIntact || !copyIsIntact))
            return main;

        if (File.Exists(path))
        {
            string aside = path + ".damaged";
            File.Move(path, aside, overwrite: true);
            string outcome = copy is null ? "It starts afresh." : "It carries on from their spare copy.";
            Log.Error($"The stand-in's accounts are damaged, and were moved to {aside}. {outcome}");
        }

        if (copy is not null)
            Save(copy);
        return copy ?? new T();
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

    /// <summary>None for a file that is missing or unreadable.</summary>
    internal static (T? Contents, bool IsIntact) Read<T>(string path)
        where T : class
    {
        try
        {
            byte[] bytes = File.ReadAllBytes(path);
            bool isIntact = bytes.Length > headLength && bytes.StartsWith(HeadFor(bytes.AsSpan(headLength)));
            return (JsonSerializer.Deserialize<T>(bytes, StoredJson.Options), isIntact);
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            return (null, false);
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
}
