namespace Zuvan.Engine;

/// <summary>
/// Opens addresses outside the game. They come from servers and other players, so only web pages are let through.
/// </summary>
public static class Links
{
    /// <summary>False, with a warning in the log, when the address is refused or nothing can open it.</summary>
    public static bool Open(string? address)
    {
        // The log gets no part of the address: it may carry a sign-in token.
        if (!Uri.TryCreate(address?.Trim(), UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning("An address was not opened because it is not a web page.");
            return false;
        }

        bool opened = Game.Current.Platform.OpenAddress(uri);
        if (!opened)
            Log.Warning($"This computer has no program that opens {uri.Scheme} addresses.");
        return opened;
    }
}
