namespace Zuvan;

/// <summary>Fetches and decodes pictures from the web, off the main thread. Their addresses come from servers.</summary>
public sealed class PictureDownloads : IDisposable
{
    public const int LargestFile = 4 << 20;

    static readonly GameLocal<PictureDownloads> current = new(() => new());

    readonly WebClients clients = new(LargestFile, followsRedirects: true) { Timeout = TimeSpan.FromSeconds(30) };

    /// <summary>None, with an error in the log, for whatever is no picture of a fair size at a web address.</summary>
    public static async Task<Texture?> Fetch(string address)
    {
        (Texture? picture, string? fault) = await current.Value.Start(address);
        if (picture is null)
            Log.Error($"The picture \"{address}\" cannot be shown: {fault}");
        return picture;
    }

    public void Dispose() => clients.Dispose();

    Task<(Texture?, string?)> Start(string address) => PendingRequests.Track(Task.Run(() => Download(address)));

    async Task<(Texture?, string?)> Download(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
            return (null, "That is no http or https address.");
        try
        {
            byte[] file = await clients.For(uri).GetByteArrayAsync(uri).ConfigureAwait(false);
            return Texture.Decode(file) is { } picture ? (picture, null) : (null, "The file is damaged.");
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException
            or InvalidOperationException)
        {
            return (null, e.Message);
        }
    }
}
