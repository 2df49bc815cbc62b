using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Zuvan;

/// <summary>Requests to the chain API. What goes wrong is answered with "error". Answers come on the main thread.</summary>
sealed class ChainHttp : IDisposable
{
    const int LongestAnswer = 8 << 20;

    // A redirect or a proxy could take a plain http request off this computer.
    readonly WebClients clients = new(LongestAnswer, followsRedirects: false);

    /// <param name="body">JSON to post; none for a GET.</param>
    /// <param name="refused">Hears the text that came with an error status.</param>
    /// <param name="wantsReason">Whether a bad request is answered with the text that says why it is one.</param>
    public Task<string> Send(string address, string? body, TimeSpan patience, Action<string>? refused, bool wantsReason)
    {
        var outcome = new TaskCompletionSource<string>();
        Game game = Game.Current;
        PendingRequests.Track(Task.Run(async () =>
        {
            (HttpStatusCode? status, string text) = await Exchange(address, body, patience).ConfigureAwait(false);
            bool succeeded = (int?)status is >= 200 and < 300;
            game.Post(() =>
            {
                if (!succeeded && status is not null)
                    refused?.Invoke(text);
                bool isAnswer = succeeded || (wantsReason && status == HttpStatusCode.BadRequest);
                outcome.SetResult(isAnswer ? text : MultiversxAPI.Error);
            });
            return succeeded;
        }));
        return outcome.Task;
    }

    public void Dispose() => clients.Dispose();

    /// <summary>Without an answer there is no status.</summary>
    async Task<(HttpStatusCode? Status, string Text)> Exchange(string address, string? body, TimeSpan patience)
    {
        try
        {
            using var timeout = new CancellationTokenSource(patience);
            using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, address);
            if (body is not null)
                request.Content = new StringContent(body, Encoding.UTF8, new MediaTypeHeaderValue("application/json"));
            HttpClient client = clients.For(request.RequestUri!);
            using HttpResponseMessage response = await client.SendAsync(request, timeout.Token).ConfigureAwait(false);
            return (response.StatusCode, await response.Content.ReadAsStringAsync(timeout.Token).ConfigureAwait(false));
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException
            or InvalidOperationException or FormatException)
        {
            return (null, "");
        }
    }
}
