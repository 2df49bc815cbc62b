/*
 * Carries each game-services call from the main thread to the back end and its outcome back. Call
 * notes the ticket and sign-in count, writes the body as JSON and starts a background task; there
 * Exchange has Post send it and turns the answer or a caught exception into a result or a
 * ServiceError. The outcome is posted to the game that asked, where Call drops it if another
 * sign-in has begun, or else Deliver runs one callback. Connection holds the HTTP client, ticket
 * and count that these steps share.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zuvan;

public static partial class GameServices
{
    public const string UnreadableAnswer = "The game services sent an answer that cannot be read.";

    const string TicketHeader = "X-Authorization";
    /// <summary>
    /// In bytes: 8 &lt;&lt; 20 is 8,388,608. A longer answer makes the client throw
    /// HttpRequestException, which Exchange reports as a ConnectionError.
    /// </summary>
    const int LongestAnswer = 8 << 20;

    static readonly GameLocal<Connection> connection = new(() => new());
    /// <summary>
    /// A null where a result type allows none throws JsonException, so it ends as an unreadable
    /// answer instead of reaching a callback.
    /// </summary>
    static readonly JsonSerializerOptions format = new() { RespectNullableAnnotations = true };

    /// <summary>How long a call may take, in real time.</summary>
    public static TimeSpan Timeout
    {
        get => Session.Timeout;
        set => Session.Timeout = value;
    }

    static Connection Session => connection.Value;

    /// <summary>Passwords travel in the body, so plain http is good only for this computer.</summary>
    public static bool IsSafeAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && uri is { Scheme: "https" } or { Scheme: "http", IsLoopback: true };

    /// <summary>
    /// Reads the data as a JsonElement, a struct that matches even when the key is missing, so code
    /// 200 alone counts as success here.
    /// </summary>
    static void Call(
        string call, object request, Action? done, Action<ServiceError> failed, bool outlivesSignIn = false) =>
        Call<JsonElement>(call, request, _ =>
        {
            if (done.Alive)
                done();
        }, failed, outlivesSignIn);

    /// <param name="outlivesSignIn">The answer counts whoever has signed in since.</param>
    static void Call<T>(
        string call, object request, Action<T> done, Action<ServiceError> failed, bool outlivesSignIn = false)
    {
        Game game = Game.Current;
        // Ticket, count and body are fixed before the task starts, so a later sign-in or a change
        // to the request's data cannot alter what is sent. A call made at count 3 is dropped if
        // the count is 4 when its answer is posted.
        string? ticket = Session.Ticket;
        int signIn = Session.SignIns;
        string body = JsonSerializer.Serialize(request, format);
        PendingRequests.Track(Task.Run(async () =>
        {
            (T? result, ServiceError? error) = await Exchange<T>(call, body, ticket).ConfigureAwait(false);
            game.Post(() =>
            {
                // Whoever asked before the latest sign-in would go on with another account's ticket, or with none.
                if (signIn != Session.SignIns && !outlivesSignIn)
                    return;
                if (error is null)
                    Deliver(done, result!);
                else
                    Deliver(failed, error);
            });
            return error is null;
        }));
    }

    static void Deliver<T>(Action<T> callback, T outcome)
    {
        if (callback.Alive)
            callback(outcome);
    }

    /// <summary>
    /// Exactly one of the pair is set, which is why Call may treat the result as present when there
    /// is no error.
    /// </summary>
    static async Task<(T? Result, ServiceError? Error)> Exchange<T>(string call, string body, string? ticket)
    {
        string service = Deployment.Current.Services.GameServices;
        if (!IsSafeAddress(service))
            return Failure(ServiceErrorCode.ConnectionError, "No address is set for the game services.");
        try
        {
            string text = await Post($"{service.TrimEnd('/')}/Client/{call}", body, ticket).ConfigureAwait(false);
            // Code 200 with data wins. Otherwise an error message makes a refusal, and an answer
            // with neither, such as code 200 with null data for a class, is unreadable.
            return JsonSerializer.Deserialize<Answer<T>>(text, format) switch
            {
                { Code: 200, Data: { } data } => (data, null),
                { ErrorMessage: { } message } refusal => Failure(refusal.ErrorCode, message),
                _ => throw new JsonException(),
            };
        }
        catch (JsonException)
        {
            return Failure(ServiceErrorCode.UnreadableAnswer, UnreadableAnswer);
        }
        catch (OperationCanceledException)
        {
            return Failure(ServiceErrorCode.ConnectionError, "The game services did not answer in time.");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidOperationException or FormatException)
        {
            Log.Warning($"The call {call} of the game services failed: {e.Message}");
            return Failure(ServiceErrorCode.ConnectionError, "The game services cannot be reached.");
        }

        (T?, ServiceError) Failure(ServiceErrorCode code, string message) => (default, new(call, code, message));
    }

    static async Task<string> Post(string address, string body, string? ticket)
    {
        // One time limit spans both sending and reading. The HTTP status is not checked, so the
        // body of a refusal still reaches Exchange.
        using var patience = new CancellationTokenSource(Timeout);
        using var request = new HttpRequestMessage(HttpMethod.Post, address);
        request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        if (ticket is not null)
            request.Headers.Add(TicketHeader, ticket);
        using HttpResponseMessage response = await Session.Http.SendAsync(request, patience.Token).ConfigureAwait(false);
        return await response.Content.ReadAsStringAsync(patience.Token).ConfigureAwait(false);
    }

    /// <summary>
    /// A missing error code becomes Unknown; a number that the enum does not list is kept as it is.
    /// </summary>
    sealed record Answer<T>(
        [property: JsonPropertyName("code")] int Code,
        [property: JsonPropertyName("data")] T? Data,
        [property: JsonPropertyName("errorMessage")] string? ErrorMessage,
        [property: JsonPropertyName("errorCode")] ServiceErrorCode ErrorCode = ServiceErrorCode.Unknown);

    sealed record ScriptResult(ScriptError? Error);

    sealed record ScriptError(string Message = "The cloud script failed.");

    sealed class Connection : IDisposable
    {
        // A redirect or a proxy could take a plain http request, and its password, off this computer.
        public HttpClient Http { get; } = new(new SocketsHttpHandler
        {
            AllowAutoRedirect = false,
            UseProxy = Deployment.Current.Services.GameServices.StartsWith("https:", StringComparison.OrdinalIgnoreCase),
        })
        { MaxResponseContentBufferSize = LongestAnswer };

        public TimeSpan Timeout { get; set; } = TimeSpan.FromSeconds(30);

        /// <summary>
        /// Null from the start of a sign-in until its successful answer is handled, so the sign-in
        /// request itself goes out without the header.
        /// </summary>
        public string? Ticket { get; set; }

        /// <summary>Counts the attempts, so that no earlier one goes on with the ticket of the latest.</summary>
        public int SignIns { get; set; }

        public void Dispose() => Http.Dispose();
    }
}
