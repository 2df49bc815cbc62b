using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Zuvan.Engine;

/// <summary>
/// Keeps passwords and the like encrypted, under a key whose file only its owner can read. Safe from any thread.
/// </summary>
public static class Secrets
{
    public const string KeyFileName = "secrets.key";
    public const string FileName = "secrets.jsonl";

    const int KeySize = 32;
    const int NonceSize = 12;
    const int TagSize = 16;

    // A protected text is this mark, the nonce, the tag and the cipher text. No UTF-8 text begins with this byte.
    const byte Mark = 0xFF;
    const int HeaderSize = 1 + NonceSize + TagSize;

    static readonly GameLocal<byte[]> key = new(() => LoadKey(Path.Combine(Folders.Data, KeyFileName)));
    static readonly GameLocal<ValueFile> file = new(() => new ValueFile(Path.Combine(Folders.Data, FileName), ownerOnly: true));

    /// <summary>The secret of that name; none when there is none, or the key that protected it is gone.</summary>
    public static string? Get(string name)
    {
        // Another copy of the game may have stored it.
        file.Value.CatchUp(name);
        return TryUnprotect(file.Value[name] as string, out string? secret) ? secret : null;
    }

    /// <summary>Stores the secret and writes it out at once.</summary>
    public static void Set(string name, string secret) => Store(name, Protect(secret));

    public static void Delete(string name) => Store(name, null);

    /// <summary>Base64 text that only this data folder's key opens, for a secret that is kept in some other file.</summary>
    public static string Protect(string secret)
    {
        byte[] plain = Encoding.UTF8.GetBytes(secret);
        Span<byte> box = new byte[HeaderSize + plain.Length];
        box[0] = Mark;
        RandomNumberGenerator.Fill(NonceOf(box));
        using var cipher = new AesGcm(key.Value, TagSize);
        cipher.Encrypt(NonceOf(box), plain, box[HeaderSize..], TagOf(box));
        return Convert.ToBase64String(box);
    }

    /// <summary>Whether the text came from <see cref="Protect"/>, under any key. The Base64 of a plain text never does.</summary>
    public static bool IsProtected(string? text) => !Decode(text).IsEmpty;

    /// <summary>False when the text was not protected under this key, or has been changed since.</summary>
    public static bool TryUnprotect(string? text, [NotNullWhen(true)] out string? secret)
    {
        secret = null;
        Span<byte> box = Decode(text);
        if (box.IsEmpty)
            return false;
        try
        {
            byte[] plain = new byte[box.Length - HeaderSize];
            using var cipher = new AesGcm(key.Value, TagSize);
            cipher.Decrypt(NonceOf(box), box[HeaderSize..], TagOf(box), plain);
            secret = Encoding.UTF8.GetString(plain);
            return true;
        }
        catch (AuthenticationTagMismatchException)
        {
            return false;
        }
    }

    static Span<byte> NonceOf(Span<byte> box) => box.Slice(1, NonceSize);

    static Span<byte> TagOf(Span<byte> box) => box.Slice(1 + NonceSize, TagSize);

    static Span<byte> Decode(string? text)
    {
        Span<byte> box = new byte[text?.Length ?? 0];
        bool isBase64 = Convert.TryFromBase64Chars(text, box, out int length);
        return isBase64 && length >= HeaderSize && box[0] == Mark ? box[..length] : [];
    }

    static void Store(string name, string? protectedText)
    {
        file.Value[name] = protectedText;
        file.Value.Flush();
    }

    static byte[] LoadKey(string path)
    {
        byte[] fresh = RandomNumberGenerator.GetBytes(KeySize);
        try
        {
            using IDisposable? others = FileLock.AwaitSaving(Path.GetDirectoryName(path)!);
            if (File.Exists(path))
            {
                if (HeldFile.Outlast(() => File.ReadAllBytes(path)) is { Length: KeySize } stored)
                    return stored;
                File.Move(path, path + ".damaged", overwrite: true);
                Log.Error($"{path} is damaged, so saved passwords have to be entered again.");
            }

            SafeFile.Write(path, stream => stream.Write(fresh), ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot use {path}, so passwords are remembered only until the game ends: {e.Message}");
        }

        return fresh;
    }
}
