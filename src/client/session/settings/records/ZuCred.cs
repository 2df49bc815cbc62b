using System.Buffers.Text;
using System.Text;

namespace Zuvan;

/// <summary>The remembered login. Reading a damaged part throws <see cref="FormatException"/>.</summary>
public sealed class ZuCred
{
    public string _l = "";
    public string _p = "";

    /// <summary>The login name.</summary>
    public string l
    {
        get => Decode(_l);
        set => _l = Convert.ToBase64String(Encoding.UTF8.GetBytes(value));
    }

    /// <summary>The password. It reads as empty once the key that protected it is gone.</summary>
    public string p
    {
        get => !Secrets.IsProtected(_p) ? Decode(_p) : Secrets.TryUnprotect(_p, out string? password) ? password : "";
        set => _p = value == "" ? "" : Secrets.Protect(value);
    }

    internal bool IsReadable => _l is not null && _p is not null && Base64.IsValid(_l) && Base64.IsValid(_p);

    /// <summary>Earlier versions stored the password as plain Base64.</summary>
    internal void ProtectPassword()
    {
        if (!Secrets.IsProtected(_p))
            p = Decode(_p);
    }

    static string Decode(string base64) => Encoding.UTF8.GetString(Convert.FromBase64String(base64));
}
