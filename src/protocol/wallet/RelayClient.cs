using System.Text.Json.Nodes;

namespace Zuvan;

/// <summary>
/// Subscribes and publishes on the relay, over as many connections as it takes. It connects only once it has something to
/// hear or to say, and does all its work in <see cref="Update"/>.
/// </summary>
public sealed class RelayClient(string relay, string projectId, byte[] seed, TimeProvider time) : IDisposable
{
    public const string Delivery = "irn_subscription";

    const int ShortestPause = 1, LongestPause = 30;

    /// <summary>The subscription id of each topic, once the relay has given it.</summary>
    readonly Dictionary<string, string?> topics = [];

    readonly OrderedDictionary<string, Call> unanswered = [];
    RelayConnection? connection;
    TimeSpan reconnectAt;
    int pause = ShortestPause;
    long lastId;

    /// <summary>The relay has turned this client away. It is asked again only at the player's wish.</summary>
    public bool IsRefused { get; private set; }

    public bool IsConnected => connection is { IsClosed: false };

    /// <summary>On a steady clock, which goes on when the player sets the computer's back.</summary>
    TimeSpan Now => time.GetElapsedTime(0);

    public void TryAgain() => IsRefused = false;

    public void Subscribe(string topic)
    {
        TryAgain();
        topics[topic] = null;
        if (connection is not null)
            SendSubscription(topic);
    }

    public void Unsubscribe(string topic)
    {
        if (topics.Remove(topic, out string? subscription) && subscription is not null)
            SendUnsubscription(topic, subscription);
    }

    /// <summary>Gives the id by which it can be withdrawn.</summary>
    public string Publish(string topic, string message, int tag, int lifetime, bool prompt, Action? accepted = null)
    {
        var parameters = new JsonObject
        {
            ["topic"] = topic,
            ["message"] = message,
            ["ttl"] = lifetime,
            ["tag"] = tag,
            ["prompt"] = prompt,
        };
        return Send("irn_publish", parameters, outlivesConnection: true, _ => accepted?.Invoke());
    }

    /// <summary>What has not reached the relay yet is not sent again.</summary>
    public void Withdraw(string publication) => unanswered.Remove(publication);

    /// <param name="deliver">Gets the topic and the envelope of each message that has come.</param>
    public void Update(Action<string, string> deliver)
    {
        // Read first: a connection that closes later may still have messages to give.
        bool hasClosed = connection is { IsClosed: true };
        while (connection?.Received.TryDequeue(out JsonObject? message) == true)
            Handle(message, deliver);
        if (hasClosed)
            Drop();
        if (connection is null && !IsRefused && topics.Count + unanswered.Count > 0 && Now >= reconnectAt)
            Connect();
    }

    public void Dispose() => connection?.Dispose();

    void Connect()
    {
        string subject = Convert.ToHexStringLower(Envelopes.NewKey());
        string token = RelayToken.Write(seed, subject, relay, time.GetUtcNow().ToUnixTimeSeconds());
        connection = new(new Uri($"{relay.TrimEnd('/')}/?auth={token}&projectId={Uri.EscapeDataString(projectId)}"));
        KeyValuePair<string, Call>[] leftOver = [.. unanswered];
        foreach (string topic in topics.Keys)
            SendSubscription(topic);
        foreach ((string id, Call call) in leftOver)
            connection.Request(id, call.Json);
    }

    void Drop()
    {
        IsRefused = connection!.WasRefused;
        if (IsRefused)
            Log.Error("The wallet relay refuses the game. Check the project id, and this computer's clock.");
        connection.Dispose();
        connection = null;
        foreach (string id in unanswered.Keys.Where(id => !unanswered[id].OutlivesConnection).ToList())
            unanswered.Remove(id);
        foreach (string topic in topics.Keys.ToList())
            topics[topic] = null;
        reconnectAt = Now + TimeSpan.FromSeconds(pause);
        pause = Math.Min(pause * 2, LongestPause);
    }

    void Handle(JsonObject message, Action<string, string> deliver)
    {
        if (message.Text("method") == Delivery)
        {
            JsonNode? data = message.At("params").At("data");
            if (data.Text("topic") is { } topic && data.Text("message") is { } envelope)
                deliver(topic, envelope);
        }
        else if (unanswered.Remove($"{message["id"]}", out Call? call))
        {
            if (message["result"] is null)
            {
                Log.Warning($"The wallet relay has refused a request: {WalletError.Read(message["error"]).Message}");
                return;
            }

            pause = ShortestPause;
            call.Answered?.Invoke(message);
        }
    }

    void SendSubscription(string topic) => Send("irn_subscribe", new() { ["topic"] = topic }, outlivesConnection: false, answer =>
    {
        string subscription = answer.Text("result") ?? "";
        if (topics.ContainsKey(topic))
            topics[topic] = subscription;
        else
            SendUnsubscription(topic, subscription);
    });

    void SendUnsubscription(string topic, string subscription) =>
        Send("irn_unsubscribe", new() { ["topic"] = topic, ["id"] = subscription }, outlivesConnection: false);

    string Send(string method, JsonObject parameters, bool outlivesConnection, Action<JsonObject>? answered = null)
    {
        // Milliseconds and six more digits, as a text: such a number would not survive a double.
        lastId = Math.Max(lastId + 1, time.GetUtcNow().ToUnixTimeMilliseconds() * 1_000_000 + Random.Shared.Next(1_000_000));
        string id = $"{lastId}";
        var call = new Call(JsonRpc.Request(id, method, parameters), outlivesConnection, answered);
        unanswered.Add(id, call);
        connection?.Request(id, call.Json);
        return id;
    }

    sealed record Call(string Json, bool OutlivesConnection, Action<JsonObject>? Answered);
}
