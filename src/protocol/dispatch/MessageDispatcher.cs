namespace Zuvan;

public delegate void WorldMessageHandler(BaseWorldMessage message);

/// <summary>
/// The queue between the network threads and the main thread. Any thread may queue or clear; handlers are registered and run
/// on the main thread, in the order in which the messages arrived.
/// </summary>
[Shared]
public class MessageDispatcher
{
    const long RateIntervalMilliseconds = 1000;

    static readonly GameLocal<MessageDispatcher> dispatcher = new(() => new());

    readonly HandlerTable<WorldMessageType, WorldMessageHandler> preMessageHandlers = new();
    readonly HandlerTable<WorldMessageType, WorldMessageHandler> messageHandlers = new();
    readonly HandlerTable<WorldMessageType, WorldMessageHandler> postMessageHandlers = new();
    readonly Queue<BaseWorldMessage> messageQueue = [];
    float lastMessageReceived;
    long averagingStartTicks;
    long lastMessagesHandled;
    long lastBytesReceivedCounter;
    long lastBytesSentCounter;

    public static MessageDispatcher Instance => dispatcher.Value;

    /// <summary>A message that this rejects when its turn comes is dropped unhandled.</summary>
    public Predicate<BaseWorldMessage>? QueueFilter { get; set; }

    /// <summary>Seconds of silence that a player in the world may have.</summary>
    public float MaxTimeWithoutMessage { get; set; } = 120;

    /// <summary>Gets the seconds of silence, in each frame in which they are too many.</summary>
    public Action<float>? Silent { get; set; }

    public long MessagesQueued { get; private set; }
    public long MessagesHandled { get; private set; }
    public int MessagesPerSecond { get; private set; }
    public int BytesReceivedPerSecond { get; private set; }
    public int BytesSentPerSecond { get; private set; }

    public int MessageCount
    {
        get
        {
            lock (messageQueue)
                return messageQueue.Count;
        }
    }

    public void RegisterPreHandler(WorldMessageType type, WorldMessageHandler handler) => preMessageHandlers.Add(type, handler);

    public void RegisterHandler(WorldMessageType type, WorldMessageHandler handler) => messageHandlers.Add(type, handler);

    public void RegisterPostHandler(WorldMessageType type, WorldMessageHandler handler) => postMessageHandlers.Add(type, handler);

    public void SetWorldMessageFilter(Predicate<BaseWorldMessage>? filter) => QueueFilter = filter;

    public virtual void QueueMessage(BaseWorldMessage message)
    {
        lock (messageQueue)
        {
            messageQueue.Enqueue(message);
            MessagesQueued++;
        }
    }

    public void ClearQueue()
    {
        lock (messageQueue)
            messageQueue.Clear();
    }

    public void HandleMessageQueue(TimeSpan maximumTime) => HandleMessageQueue(0, maximumTime);

    /// <summary>Handles the messages that are waiting now, until a limit is reached. A limit of zero is none.</summary>
    public void HandleMessageQueue(int maximumMessages, TimeSpan maximumTime = default)
    {
        int waiting = MessageCount;
        if (waiting > 0)
            lastMessageReceived = Clock.Real;
        else
            WatchSilence();

        long start = ZuvanTimeTool.CurrentTime;
        for (int left = maximumMessages > 0 ? Math.Min(waiting, maximumMessages) : waiting; left > 0; left--)
        {
            if (maximumTime > TimeSpan.Zero && ZuvanTimeTool.CurrentTime - start >= maximumTime.TotalMilliseconds)
                break;
            if (!HandleHead())
                break;
        }

        UpdateRates();
    }

    void WatchSilence()
    {
        float silence = Clock.Real - lastMessageReceived;
        if (silence > MaxTimeWithoutMessage)
            Silent?.Invoke(silence);
    }

    bool HandleHead()
    {
        BaseWorldMessage? message;
        lock (messageQueue)
            messageQueue.TryPeek(out message);
        if (message is null || !HandleMessage(message))
            return false;

        lock (messageQueue)
        {
            // A handler may have cleared the queue, and the head may now be a message that nobody has seen.
            if (messageQueue.TryPeek(out var head) && head == message)
                messageQueue.Dequeue();
        }

        return true;
    }

    /// <summary>
    /// False if a handler holds the message back: it then starts again from its pre-handlers in the next frame.
    /// </summary>
    bool HandleMessage(BaseWorldMessage message)
    {
        if (QueueFilter?.Invoke(message) == false)
            return true;

        foreach (var handler in preMessageHandlers.For(message.MessageType))
        {
            handler(message);
            if (message.DelayHandling)
                return false;
        }

        foreach (var handler in messageHandlers.For(message.MessageType))
        {
            if (RunGuarded(handler, message) && message.AbortHandling)
                return false;
        }

        foreach (var handler in postMessageHandlers.For(message.MessageType))
            handler(message);
        MessagesHandled++;
        return true;
    }

    static bool RunGuarded(WorldMessageHandler handler, BaseWorldMessage message)
    {
        try
        {
            handler(message);
            return true;
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"HandleMessage Exception {e}");
            return false;
        }
    }

    void UpdateRates()
    {
        long now = ZuvanTimeTool.CurrentTime;
        if (now - averagingStartTicks < RateIntervalMilliseconds)
            return;
        averagingStartTicks = now;
        MessagesPerSecond = Growth(MessagesHandled, ref lastMessagesHandled);
        BytesReceivedPerSecond = Growth(ZuvanRdpConnection.TotalBytesReceivedCounter, ref lastBytesReceivedCounter);
        BytesSentPerSecond = Growth(ZuvanRdpConnection.TotalBytesSentCounter, ref lastBytesSentCounter);
    }

    static int Growth(long total, ref long last)
    {
        long growth = total - last;
        last = total;
        return (int)growth;
    }
}
