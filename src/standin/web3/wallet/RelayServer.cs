/*
 * Runs a small WebSocket relay that passes envelopes between clients by topic. Each connection has
 * its own Serve loop, which checks the client's token, upgrades the stream and hands each message
 * to Handle. A published letter goes into the mailbox and to the current subscribers; later
 * subscribers get it from the mailbox. The peers, the mailbox and the delivery counter are shared
 * by all connections, so they are touched only while holding the gate.
 */
using System.Buffers.Text;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Web;

namespace Vorlesk.StandIn;

/// <summary>
/// The relay between the game and a wallet. It cannot read what it carries: it keeps each envelope for its lifetime, and gives
/// it to every other subscriber of its topic until that one has acknowledged it.
/// </summary>
public sealed class RelayServer : Server
{
    public const string ProjectId = "stand-in";

    /// <summary>
    /// Fixed by the WebSocket protocol. The client computes the same hash from its own key and
    /// drops the connection if the answer differs.
    /// </summary>
    const string HandshakeSuffix = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    /// <summary>
    /// Serves as both interval and timeout: a ping goes out after 20 seconds, and a peer that
    /// leaves it unanswered for another 20 is cut off, which ends its Serve loop.
    /// </summary>
    static readonly TimeSpan pingInterval = TimeSpan.FromSeconds(20);

    readonly Lock gate = new();
    readonly TimeProvider time;
    readonly List<Peer> peers = [];
    readonly List<Letter> mailbox = [];
    long lastDelivery;

    internal RelayServer(TimeProvider time, Transit transit)
        : base(transit)
    {
        this.time = time;
        Listen(new TcpListening("Stand-in relay", Serve));
    }

    public string Address => $"ws://{StandInServers.Host}:{Port}";

    /// <summary>Whether every delivery that has arrived has been acknowledged.</summary>
    public bool IsIdle
    {
        get
        {
            lock (gate)
                return peers.TrueForAll(peer => peer.Unacknowledged.Count == 0);
        }
    }

    /// <summary>The envelopes that it keeps, oldest first.</summary>
    public List<(string Topic, string Message, long Tag)> Kept
    {
        get
        {
            lock (gate)
                return mailbox.ConvertAll(letter => (letter.Topic, letter.Message, letter.Tag));
        }
    }

    /// <summary>Publishes as a stranger would, to all who listen to the topic.</summary>
    public void Inject(string topic, string message)
    {
        // Knowing stays empty, so no subscriber is passed over as the publisher.
        lock (gate)
            Post(new(topic, message, Tag: 0, time.GetUtcNow(), Lifetime: 300));
    }

    /// <summary>The client's identity, which its token claims. A stand-in need not doubt it.</summary>
    static string? IdentityIn(string path)
    {
        // The auth value has three parts between dots, and the middle one is Base64Url of a JSON
        // object whose iss is the identity. Any other form gives null, and Serve answers 401.
        var query = HttpUtility.ParseQueryString(path.Split('?', 2)[^1]);
        return query["projectId"] == ProjectId && query["auth"]?.Split('.') is [_, var claims, _] && Base64Url.IsValid(claims)
            ? JsonNodes.ReadObject(Encoding.UTF8.GetString(Base64Url.DecodeFromChars(claims))).Text("iss")
            : null;
    }

    [SuppressMessage("Security", "CA5350", Justification = "The WebSocket handshake is defined with SHA-1, and guards nothing.")]
    static WebSocket Upgrade(Stream stream, string key)
    {
        byte[] digest = SHA1.HashData(Encoding.ASCII.GetBytes(key + HandshakeSuffix));
        string accept = Convert.ToBase64String(digest);
        stream.Write(Encoding.ASCII.GetBytes(
            "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
            + $"Sec-WebSocket-Accept: {accept}\r\n\r\n"));
        return WebSocket.CreateFromStream(
            stream, new() { IsServer = true, KeepAliveInterval = pingInterval, KeepAliveTimeout = pingInterval });
    }

    static bool IsHangUp(Exception e) => e is WebSocketException or OperationCanceledException || Link.IsConnectionFault(e);

    void Serve(TcpLink link)
    {
        HttpCall request = HttpCall.Read(link.Stream);
        if (IdentityIn(request.Path) is not { } identity || !request.Headers.TryGetValue("Sec-WebSocket-Key", out string? key))
        {
            link.Stream.Write(HttpCall.Answer(HttpStatusCode.Unauthorized, "{}"));
            return;
        }

        using WebSocket socket = Upgrade(link.Stream, key);
        var peer = new Peer(identity, link, socket);
        // From here on other connections can reach the peer, though it gets no letters until it
        // subscribes.
        lock (gate)
            peers.Add(peer);
        try
        {
            while (socket.ReceiveText(CancellationToken.None).GetAwaiter().GetResult() is { } text)
            {
                // The gate is held for one message, not while waiting for the next. A text that is
                // not a JSON object throws, which ends the loop, and the finally block takes the
                // peer out.
                lock (gate)
                    Handle(peer, JsonNodes.ReadObject(text) ?? throw new InvalidDataException("This is not JSON."));
            }
        }
        catch (Exception e) when (IsHangUp(e))
        {
            // The peer has gone.
        }
        finally
        {
            lock (gate)
                peers.Remove(peer);
        }
    }

    void Handle(Peer peer, JsonObject message)
    {
        JsonNode? id = message["id"], parameters = message["params"];
        string topic = parameters.Text("topic") ?? "";
        // Expired letters are dropped only here, when some client sends something. With a lifetime
        // of 300, one published at 12:00:00 is removed by the first message after 12:05:00.
        mailbox.RemoveAll(letter => letter.PublishedAt.AddSeconds(letter.Lifetime) < time.GetUtcNow());
        switch (message.Text("method"))
        {
            // A message without a method is the reply to a delivery, matched by its id as text.
            // From then on the letter is not delivered to this identity again, even over a new
            // connection.
            case null:
                if (peer.Unacknowledged.Remove($"{id}", out Letter? received))
                    received.Knowing.Add(peer.Identity);
                break;
            case "irn_subscribe":
                peer.Topics.Add(topic);
                // Letters published before the subscription are caught up here. Those that this
                // identity has published or acknowledged are skipped in Deliver.
                mailbox.FindAll(letter => letter.Topic == topic).ForEach(letter => Deliver(letter, peer));
                Answer(peer, JsonRpc.Result(id, $"subscription-{topic}"));
                break;
            case "irn_unsubscribe":
                peer.Topics.Remove(topic);
                Answer(peer, JsonRpc.Result(id, true));
                break;
            case "irn_publish" when parameters.Text("message") is { } envelope:
                // A missing ttl counts as 0, and one too large for an int becomes int.MaxValue and
                // does not overflow.
                int lifetime = int.CreateSaturating(parameters.Number("ttl") ?? 0);
                long tag = parameters.Number("tag") ?? 0;
                // The publisher counts as knowing its own letter, so it is not echoed back.
                Post(new(topic, envelope, tag, time.GetUtcNow(), lifetime) { Knowing = { peer.Identity } });
                Answer(peer, JsonRpc.Result(id, true));
                break;
            default:
                Answer(peer, JsonRpc.Error(id, WalletError.UnknownMethod));
                break;
        }
    }

    /// <summary>
    /// The callback takes the gate itself, which works whether it runs at once, as the lock can be
    /// re-entered by its holder, or later on another thread.
    /// </summary>
    void Answer(Peer peer, string json) => peer.Link.Carry(isAnswer: true, write: () =>
    {
        lock (gate)
            peer.Send(json);
    });

    void Post(Letter letter)
    {
        // Kept even when nobody listens yet, so the two sides need not be connected at the same
        // time.
        mailbox.Add(letter);
        foreach (Peer peer in peers.Where(peer => peer.Topics.Contains(letter.Topic)))
            Deliver(letter, peer);
    }

    void Deliver(Letter letter, Peer peer)
    {
        if (letter.Knowing.Contains(peer.Identity))
            return;
        long id = ++lastDelivery;
        var data = new JsonObject
        {
            ["topic"] = letter.Topic,
            ["message"] = letter.Message,
            ["publishedAt"] = letter.PublishedAt.ToUnixTimeMilliseconds(),
            ["tag"] = letter.Tag,
        };
        var delivery = new JsonObject { ["id"] = $"subscription-{letter.Topic}", ["data"] = data };
        string json = JsonRpc.Request(id, RelayClient.Delivery, delivery);
        peer.Link.Carry(isAnswer: false, write: () =>
        {
            lock (gate)
            {
                // Noted when it is really sent, and under the same hold of the gate, so the
                // acknowledgement finds its entry. If the connection ends first, the entry goes
                // with the peer, but the letter stays in the mailbox and is delivered again after
                // the next subscription.
                peer.Unacknowledged[$"{id}"] = letter;
                peer.Send(json);
            }
        });
    }

    sealed record Letter(string Topic, string Message, long Tag, DateTimeOffset PublishedAt, int Lifetime)
    {
        /// <summary>The identities that have published or acknowledged it.</summary>
        public HashSet<string> Knowing { get; } = [];
    }

    sealed record Peer(string Identity, TcpLink Link, WebSocket Socket)
    {
        public HashSet<string> Topics { get; } = [];

        public Dictionary<string, Letter> Unacknowledged { get; } = [];

        /// <summary>
        /// Call it only while holding the gate: a WebSocket allows one send at a time, and several
        /// threads may write to the same peer.
        /// </summary>
        public void Send(string json)
        {
            try
            {
                Socket.SendText(json, CancellationToken.None).GetAwaiter().GetResult();
            }
            catch (Exception e) when (IsHangUp(e))
            {
                // Its own thread notices.
            }
        }
    }
}
