using System.Text.Json.Nodes;

namespace Zuvan;

public sealed record PeerRequest(string Topic, long Id, PeerMethod Method, JsonNode? Parameters);

/// <summary>A wallet's answer, or the error that stands for it.</summary>
public sealed record WalletAnswer<T>(T? Response, WalletError? Error = null)
{
    public bool Success => Error is null;

    public static implicit operator WalletAnswer<T>(WalletError error) => new(default, error);
}

/// <summary>
/// Requests and answers between two peers, each topic sealed under its own key. What does not open, what has been heard
/// before, and what this side said itself, is dropped.
/// </summary>
public sealed class PeerMessenger(RelayClient relay, TimeProvider time, Action<PeerRequest> handle) : IDisposable
{
    readonly Dictionary<string, Topic> topics = [];
    long lastId;

    public RelayClient Relay => relay;

    /// <summary>Starts to listen to the topic of a key, and gives that topic.</summary>
    public string Join(byte[] key)
    {
        string topic = Envelopes.TopicOf(key);
        if (topics.TryAdd(topic, new(key)))
            relay.Subscribe(topic);
        return topic;
    }

    /// <summary>Forgets the key, and the requests that still wait for an answer.</summary>
    public void Leave(string topic)
    {
        if (!topics.Remove(topic, out Topic? left))
            return;
        foreach (Question question in left.Awaited.Values)
            relay.Withdraw(question.Publication);
        relay.Unsubscribe(topic);
    }

    /// <summary>Gives the request's id. Without a listener for the answer, it is still sent after the topic is left.</summary>
    public long Ask(
        string topic, PeerMethod method, JsonObject parameters,
        Action<WalletAnswer<JsonNode>>? answered = null, Action? published = null)
    {
        lastId = Math.Max(lastId + 1, time.GetUtcNow().ToUnixTimeMilliseconds() * 1000 + Random.Shared.Next(1000));
        string envelope = Seal(topic, JsonRpc.Request(lastId, method.Name, parameters));
        string publication = relay.Publish(topic, envelope, method.Tag, method.Lifetime, method.Prompts, published);
        if (answered is not null)
            topics[topic].Awaited[lastId] = new(publication, answered);
        return lastId;
    }

    /// <summary>Gives up a request. A later answer is dropped.</summary>
    public void Abandon(string topic, long id)
    {
        if (topics.TryGetValue(topic, out Topic? known) && known.Awaited.Remove(id, out Question? question))
            relay.Withdraw(question.Publication);
    }

    public void Answer(PeerRequest request, JsonNode result) => Reply(request, JsonRpc.Result(request.Id, result));

    public void Refuse(PeerRequest request, WalletError error) => Reply(request, JsonRpc.Error(request.Id, error));

    Action<string, string> Receiver => field ??= Receive;

    public void Update() => relay.Update(Receiver);

    public void Dispose() => relay.Dispose();

    void Reply(PeerRequest request, string json) =>
        relay.Publish(request.Topic, Seal(request.Topic, json), request.Method.AnswerTag, request.Method.Lifetime, prompt: false);

    string Seal(string topic, string json)
    {
        Topic known = topics[topic];
        string envelope = Envelopes.Seal(known.Key, json);
        known.Nonces.Add(Envelopes.NonceOf(envelope));
        return envelope;
    }

    void Receive(string topic, string envelope)
    {
        if (!topics.TryGetValue(topic, out Topic? known) || Envelopes.Open(known.Key, envelope) is not { } text)
            return;
        JsonObject? message = JsonNodes.ReadObject(text);
        if (!known.Nonces.Add(Envelopes.NonceOf(envelope)) || message.Number("id") is not { } id)
            return;
        if (message.Text("method") is { } method)
            handle(new(topic, id, PeerMethod.Named(method), message.At("params")));
        else if (known.Awaited.Remove(id, out Question? question))
            question.Answered(ReadAnswer(message));
    }

    static WalletAnswer<JsonNode> ReadAnswer(JsonObject? message) =>
        message.At("error") is null && message.At("result") is { } result
            ? new WalletAnswer<JsonNode>(result)
            : WalletError.Read(message.At("error"));

    sealed record Topic(byte[] Key)
    {
        /// <summary>Of every envelope that was sent or opened on it.</summary>
        public HashSet<string> Nonces { get; } = [];

        public Dictionary<long, Question> Awaited { get; } = [];
    }

    sealed record Question(string Publication, Action<WalletAnswer<JsonNode>> Answered);
}
