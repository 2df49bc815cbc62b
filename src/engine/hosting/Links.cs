namespace Zuvan.Engine;

/// <summary>
/// Opens addresses outside the game. They come from servers and from other players, so only web pages and the configured
/// wallet link are let through.
/// </summary>
public static class Links
{
    static readonly GameLocal<string?> walletLink = new();

    /// <summary>How the addresses that open the player's wallet program begin, such as "wc:"; none by default.</summary>
    public static string? WalletLink
    {
        get => walletLink.Value;
        set => walletLink.Value = value;
    }

    /// <summary>False, with a warning in the log, when the address is refused or nothing can open it.</summary>
    public static bool Open(string? address)
    {
        // The log gets no part of the address: it may carry a sign-in token.
        if (!Uri.TryCreate(address?.Trim(), UriKind.Absolute, out Uri? uri) || !IsAllowed(uri))
        {
            Log.Warning("An address was not opened because it is not a web page.");
            return false;
        }

        bool opened = Game.Current.Platform.OpenAddress(uri);
        if (!opened)
            Log.Warning($"This computer has no program that opens {uri.Scheme} addresses.");
        return opened;
    }

    static bool IsAllowed(Uri uri) =>
        uri.Scheme is "http" or "https" ||
        (!uri.IsFile && WalletLink is { } link && link.Contains(':') &&
            uri.OriginalString.StartsWith(link, StringComparison.Ordinal));
}
