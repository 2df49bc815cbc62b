/*
 * Builds two HTTP clients with the same size limit and redirect rule, and picks one by whether the
 * requested address is loopback. The pick looks at the first address only; redirects stay with
 * that client.
 */
namespace Zuvan;

/// <summary>Two HTTP clients, so that a request to this computer never goes through a proxy.</summary>
sealed class WebClients(int longestAnswer, bool followsRedirects) : IDisposable
{
    readonly HttpClient direct = Client(longestAnswer, followsRedirects, useProxy: false);
    readonly HttpClient proxied = Client(longestAnswer, followsRedirects, useProxy: true);

    public TimeSpan Timeout
    {
        // Set only at creation, because HttpClient refuses a new timeout once it has sent a
        // request.
        init => direct.Timeout = proxied.Timeout = value;
    }

    public HttpClient For(Uri address) => address.IsLoopback ? direct : proxied;

    public void Dispose()
    {
        direct.Dispose();
        proxied.Dispose();
    }

    static HttpClient Client(int longestAnswer, bool followsRedirects, bool useProxy) =>
        new(new SocketsHttpHandler { AllowAutoRedirect = followsRedirects, UseProxy = useProxy })
        {
            MaxResponseContentBufferSize = longestAnswer,
        };
}
