using System.Collections.Concurrent;

namespace Zuvan;

/// <summary>
/// The thread that talks to the definitions server. It sends one request at a time, in order, and repeats each until it is
/// answered. Trouble here never touches the player's world session.
/// </summary>
sealed class DefinitionsChannel : IDisposable
{
    // The head request is the one in flight.
    readonly ConcurrentQueue<ZuvanOutgoingMessage> prefabMessagesQueue = new();
    readonly ConcurrentQueue<DefinitionsResponseMessage> prefabMessagesResponseQueue = new();
    readonly ConnectionSlot<TcpChannel> tcpPrefabConnection = new();
    readonly AutoResetEvent requestQueued = new(false);
    NetworkThread? thread;

    /// <summary>The last attempt failed too, so that this one's failure is no news.</summary>
    bool isFailing;

    public int Unanswered => prefabMessagesQueue.Count;

    public void Start(string host, int port)
    {
        CancellationToken stopped = tcpPrefabConnection.Attempt;
        thread ??= NetworkThread.Start("PrefabManager", () => Run(host, port, stopped));
    }

    /// <summary>Encodes the request now, so that the thread only writes bytes.</summary>
    public void Enqueue(DefinitionsRequestMessage request)
    {
        prefabMessagesQueue.Enqueue(request.CreateMessage());
        requestQueued.Set();
    }

    public DefinitionsResponseMessage? TakeAnswer() => prefabMessagesResponseQueue.TryDequeue(out var answer) ? answer : null;

    /// <summary>
    /// Stops at once, also in the middle of a connect or a read. Requests may still be queued, but none is sent.
    /// </summary>
    public void Dispose()
    {
        if (tcpPrefabConnection.Current is not null)
            ZuvanLogger.LogDebugMessage("Close connection to Prefab server");
        tcpPrefabConnection.Dispose();
        thread?.Join();
    }

    void Run(string host, int port, CancellationToken stopped)
    {
        while (!stopped.IsCancellationRequested)
        {
            if (!prefabMessagesQueue.TryPeek(out var request))
            {
                WaitHandle.WaitAny([requestQueued, stopped.WaitHandle]);
            }
            else if (TcpPrefabConnect(host, port, stopped) is { } channel && Ask(channel, request, stopped) is { } answer)
            {
                prefabMessagesResponseQueue.Enqueue(answer);
                prefabMessagesQueue.TryDequeue(out _);
                isFailing = false;
            }
            else
            {
                isFailing = true;
                stopped.WaitHandle.WaitOne(NetworkTimings.Current.RetryPause);
            }
        }
    }

    /// <summary>The open connection, made anew if need be.</summary>
    TcpChannel? TcpPrefabConnect(string host, int port, CancellationToken stopped)
    {
        if (tcpPrefabConnection.Current is { Connected: true } open)
            return open;

        ZuvanLogger.LogInfoMessage($"Connecting to prefab server at {host}:{port}");
        if (Dialer.Connect(host, port, quietly: isFailing, stopped) is not { } client)
        {
            if (!isFailing)
            {
                ZuvanLogger.LogWarning("Unable to connect to tcp world server");
                ZuvanLogger.LogWarning("Cant Connect to Prefab Server");
            }

            return null;
        }

        ZuvanLogger.LogInfoMessage("Connected to tcp world server");
        var channel = new TcpChannel(client);
        return tcpPrefabConnection.Hold(channel, stopped) ? channel : null;
    }

    DefinitionsResponseMessage? Ask(TcpChannel channel, ZuvanOutgoingMessage request, CancellationToken stopped)
    {
        try
        {
            var answer = channel.Exchange(request, reader =>
            {
                ZuvanLogger.LogInfoMessage("Wrote message to prefab server");
                return PrefabTcpMessageFactory.ReadMessage(reader);
            });
            ZuvanLogger.LogInfoMessage("Read message from prefab server");
            return answer;
        }
        catch (Exception e)
        {
            if (!stopped.IsCancellationRequested && !isFailing)
            {
                string connected = tcpPrefabConnection.Current?.Connected.ToString() ?? "bd";
                Log.Error($"Read message from prefab server got Exception {e} {e.Message}");
                Log.Error($"Read message from prefab server got Connected ? {connected}");
            }

            return null;
        }
    }
}
