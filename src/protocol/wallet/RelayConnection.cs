/*
 * Carries JSON texts between RelayClient and the relay. The constructor starts Run on a worker
 * thread, which connects and then lets SendAll and ReceiveAll work side by side until the first of
 * them ends. Request feeds SendAll through the outgoing channel, and ReceiveAll fills Received,
 * which RelayClient.Update empties on its caller's thread. A connection is used once: after Close
 * it takes no more requests, and RelayClient makes another.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Channels;

namespace Zuvan;

/// <summary>One WebSocket to the relay, served by worker threads. What is sent before it is open waits until then.</summary>
sealed class RelayConnection : IDisposable
{
    const WebSocketCloseStatus BadToken = (WebSocketCloseStatus)3000;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>
    /// Requests and acknowledgements both go through here, because a WebSocket allows one send at a
    /// time and SendAll is the single reader.
    /// </summary>
    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>();
    readonly CancellationTokenSource closing = new();

    /// <summary>By request id. Also the lock of <see cref="IsClosed"/>.</summary>
    readonly Dictionary<string, PendingRequests.Ticket> unanswered = [];

    public RelayConnection(Uri address) => Task.Run(() => Run(address));

    /// <summary>The relay's answers and deliveries. The deliveries have been acknowledged.</summary>
    public ConcurrentQueue<JsonObject> Received { get; } = [];

    public bool IsClosed { get; private set; }

    /// <summary>The relay does not accept the token or the project, so trying again is of no use.</summary>
    public bool WasRefused { get; private set; }

    public void Request(string id, string json)
    {
        lock (unanswered)
        {
            if (IsClosed)
                return;
            unanswered.Add(id, PendingRequests.Begin());
        }

        // If Close has completed the channel meanwhile, the text is dropped, and Close also
        // disposes the ticket just added.
        outgoing.Writer.TryWrite(json);
    }

    public void Dispose() => closing.Cancel();

    async Task Run(Uri address)
    {
        using var socket = new ClientWebSocket();
        // Without this, HttpStatusCode would stay 0, and a 401 or 403 could not be told from a
        // lost line.
        socket.Options.CollectHttpResponseDetails = true;
        socket.Options.KeepAliveInterval = socket.Options.KeepAliveTimeout = patience;
        try
        {
            using var handler = new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = !address.IsLoopback };
            using var http = new HttpMessageInvoker(handler);
            using var connecting = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
            connecting.CancelAfter(patience);
            await socket.ConnectAsync(address, http, connecting.Token).ConfigureAwait(false);
            // Unwrap passes on the exception of whichever task ends first. The other one ends once
            // the channel is completed or the socket disposed.
            await Task.WhenAny(SendAll(socket), ReceiveAll(socket)).Unwrap().ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or IOException or InvalidDataException)
        {
            // However it ended, the relay client connects anew.
        }
        finally
        {
            // Set before Close, since RelayClient reads it once it has seen IsClosed; the other
            // way round it could miss the refusal and connect again.
            WasRefused = socket.CloseStatus == BadToken
                || socket.HttpStatusCode is HttpStatusCode.Unauthorized or HttpStatusCode.Forbidden;
            Close();
        }
    }

    async Task SendAll(WebSocket socket)
    {
        await foreach (string json in outgoing.Reader.ReadAllAsync(closing.Token).ConfigureAwait(false))
            await socket.SendText(json, closing.Token).ConfigureAwait(false);
    }

    async Task ReceiveAll(WebSocket socket)
    {
        while (await socket.ReceiveText(closing.Token).ConfigureAwait(false) is { } text)
        {
            if (JsonNodes.ReadObject(text) is not { } message)
                continue;
            // Read before the message is queued, as from then on the thread that calls Update may
            // be using it.
            string id = $"{message["id"]}";
            string? acknowledgement = message.Text("method") == RelayClient.Delivery ? JsonRpc.Result(message["id"], true) : null;
            Received.Enqueue(message);
            if (acknowledgement is not null)
                outgoing.Writer.TryWrite(acknowledgement);
            else
                Answered(id);
        }
    }

    void Answered(string id)
    {
        lock (unanswered)
        {
            if (unanswered.Remove(id, out PendingRequests.Ticket ticket))
                ticket.Dispose();
        }
    }

    void Close()
    {
        outgoing.Writer.TryComplete();
        lock (unanswered)
        {
            // Set under the lock that Request takes, so no ticket can be added after the clearing
            // and stay undisposed.
            IsClosed = true;
            foreach (PendingRequests.Ticket ticket in unanswered.Values)
                ticket.Dispose();
            unanswered.Clear();
        }
    }
}

/// <summary>Whole text messages, which may travel in fragments.</summary>
public static class WebSocketTexts
{
    const int LongestMessage = 1 << 20;

    extension(WebSocket socket)
    {
        public Task SendText(string text, CancellationToken cancel) =>
            socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, cancel);

        /// <summary>None when the other side has closed.</summary>
        public async Task<string?> ReceiveText(CancellationToken cancel)
        {
            using var whole = new MemoryStream();
            byte[] buffer = new byte[4096];
            // Checked before each read, so a message may reach 1,048,576 + 4,096 = 1,052,672
            // bytes. Beyond that, the exception makes Run end the connection.
            while (whole.Length <= LongestMessage)
            {
                WebSocketReceiveResult part = await socket.ReceiveAsync(buffer, cancel).ConfigureAwait(false);
                if (part.MessageType == WebSocketMessageType.Close)
                    return null;
                whole.Write(buffer, 0, part.Count);
                // Decoded only when whole, because a fragment may end within a UTF-8 character.
                if (part.EndOfMessage)
                    return Encoding.UTF8.GetString(whole.ToArray());
            }

            throw new InvalidDataException("The message is too long.");
        }
    }
}
