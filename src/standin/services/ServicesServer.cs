/*
 * Answers one HTTP request for each connection and holds what the calls share: users, tickets,
 * title data and the settings that change its behaviour. Serve hands picture paths to Picture and
 * everything else to Answer, which runs under the world's gate. Answer looks for a canned text,
 * logs the call without its password, has AnswerAnybody or AnswerUser produce the data, and wraps
 * that or a refusal in JSON.
 */
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vorlesk.StandIn;

/// <summary>The game-services back end, over HTTP: one call and one answer a connection. It sends no mail.</summary>
public sealed partial class ServicesServer : Server
{
    public const string TitleId = "VORLESK";

    const string CallPrefix = "/Client/";

    readonly SampleWorld world;
    readonly ReceivedLog received;
    /// <summary>
    /// SessionOf issues these and HolderOf looks them up.
    /// </summary>
    readonly Tokens<ServiceUser> tickets = new();

    internal ServicesServer(SampleWorld world, ReceivedLog received, StandInOptions options, Transit transit)
        : base(transit)
    {
        this.world = world;
        this.received = received;
        Users = new ServiceUsers(world.Accounts, options.HashIterations);
        Listen(new TcpListening("Stand-in game services", Serve));
        // The address contains the port, so the listener is set up first.
        TitleData = SampleTitle.Data(Address);
    }

    public string Address => $"http://{StandInServers.Host}:{Port}";

    public ServiceUsers Users { get; }

    public Dictionary<string, string> TitleData { get; }

    /// <summary>The device has one player, whom its store takes for the buyer.</summary>
    public ServiceUser? LastSignedIn { get; private set; }

    /// <summary>How long its owner takes to confirm an address.</summary>
    public TimeSpan ConfirmationDelay { get; set; } = TimeSpan.FromSeconds(4);

    /// <summary>Calls that get this text for an answer, whatever they ask.</summary>
    public Dictionary<string, string> CannedAnswers { get; } = [];

    /// <summary>
    /// A missing record, a missing key and a JSON null all give empty text. A value of another
    /// type, such as a number, throws InvalidOperationException, which Answer reports as
    /// InvalidParams.
    /// </summary>
    static string Text(JsonNode? record, string key) => record?[key]?.GetValue<string>() ?? "";

    void Serve(TcpLink link)
    {
        HttpCall request = HttpCall.Read(link.Stream);
        if (request.Path.StartsWith(ShopPictures.Folder))
        {
            link.Finish(Picture(request.Path));
            return;
        }

        (HttpStatusCode Status, string Body) answer;
        // The gate is held only while the answer is made, serialization included, because some
        // data are lazy queries over a user. Sending comes after its release, so a slow client
        // does not hold up the world.
        lock (world.Gate)
            answer = Answer(request);
        link.Finish(HttpCall.Answer(answer.Status, answer.Body));
    }

    (HttpStatusCode, string) Answer(HttpCall request)
    {
        // A POST to "/Client/GetUserData" gives "GetUserData". Any other method or prefix gives an
        // empty name, which ends in a refusal unless a canned answer has that key.
        string call = request.Method == "POST" && request.Path.StartsWith(CallPrefix) ? request.Path[CallPrefix.Length..] : "";
        // Comes before the body is parsed, so a canned call is not logged and needs neither valid
        // JSON nor a ticket.
        if (CannedAnswers.TryGetValue(call, out string? canned))
            return (HttpStatusCode.OK, canned);
        try
        {
            JsonObject body = JsonNode.Parse(request.Body)?.AsObject() ?? [];
            // The log gets a copy, because the password must be taken out of it while SignIn and
            // Register still need it in the body.
            JsonObject kept = body.DeepClone().AsObject();
            kept.Remove("Password");
            // Logged before it is answered, so refused calls are in the log too.
            received.Add(new ServiceRequest(call, kept));
            // HolderOf runs only if AnswerAnybody gave null, so signing in needs no ticket, and an
            // unknown call without one is refused for the missing ticket.
            object data = AnswerAnybody(call, body) ?? AnswerUser(call, body, HolderOf(request.Headers));
            return (HttpStatusCode.OK, JsonSerializer.Serialize(new { code = 200, status = "OK", data }));
        }
        catch (RefusalException refusal)
        {
            return Refuse(refusal.Code, refusal.Message);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            return Refuse(ServiceRefusal.InvalidParams, "Invalid input parameters");
        }
    }

    static (HttpStatusCode, string) Refuse(ServiceRefusal errorCode, string errorMessage)
    {
        // The body repeats the HTTP status: a missing session gives 401 and "Unauthorized", every
        // other refusal 400 and "BadRequest".
        HttpStatusCode code =
            errorCode == ServiceRefusal.NotAuthenticated ? HttpStatusCode.Unauthorized : HttpStatusCode.BadRequest;
        return (code, JsonSerializer.Serialize(
            new { code, status = $"{code}", error = $"{errorCode}", errorCode, errorMessage }));
    }

    /// <summary>
    /// A missing header is looked up as an empty ticket, so it takes the same path as an unknown
    /// one.
    /// </summary>
    ServiceUser HolderOf(Dictionary<string, string> headers) => tickets.Find(headers.GetValueOrDefault("X-Authorization", ""))
        ?? throw new RefusalException(ServiceRefusal.NotAuthenticated, "This call needs a session ticket");

    /// <summary>
    /// Carries a refusal from any depth of a call up to Answer, which is the only place that
    /// catches it.
    /// </summary>
    sealed class RefusalException(ServiceRefusal code, string message) : Exception(message)
    {
        public ServiceRefusal Code => code;
    }
}
