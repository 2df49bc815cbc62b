namespace Zuvan;

/// <summary>Applies the server's property messages to the nodes, keeping those that arrive before their object.</summary>
[Shared]
public sealed class ZuvanGameWorld : IGameWorld
{
    static readonly GameLocal<ZuvanGameWorld?> instance = new();

    readonly Dictionary<long, Queue<Props>> objectPropertyQueue = [];

    public ZuvanGameWorld(ZuvanClient client)
    {
        Client = client;
        instance.Value = this;
    }

    public static ZuvanGameWorld? Instance => instance.Value;

    public ZuvanClient Client { get; }

    public ZuvanWorldManager? WorldManager { get; set; }

    public void Initialize()
    {
    }

    public void Write(string text)
    {
    }

    public void SetupMessageHandlers() =>
        MessageDispatcher.Instance.Handle<ObjectPropertyMessage>(WorldMessageType.ObjectProperty, HandleObjectProperty);

    public void HandleObjectProperty(ObjectPropertyMessage message)
    {
        if (ZuvanLogger.logLevel == LogLevel.Debug && message.Oid == WorldManager?.PlayerId)
        {
            foreach (var (name, value) in message.Properties)
                ZuvanLogger.LogDebugMessage($"HandleObjectProperty for OID {message.Oid}, setting prop {name} = {value}");
        }

        NetworkAPI.EndWait(NodeOffers.UseOf(message.Oid));
        HandleObjectPropertyHelper(message.Oid, message.Properties);
    }

    /// <summary>Properties that come before their object's node wait for it.</summary>
    public void HandleObjectPropertyHelper(long oid, Props props)
    {
        if (props.Count == 0)
            return;
        if (WorldManager?.GetObjectNode(oid) is { } node)
        {
            // Every change of any object's health comes this way, which is too much for an ordinary log.
            if (ZuvanLogger.isLogInfo)
                ZuvanLogger.LogInfoMessage($"Got stat update message for object: {oid}");
            node.UpdateProperties(props);
            return;
        }

        if (!objectPropertyQueue.TryGetValue(oid, out Queue<Props>? early))
            objectPropertyQueue[oid] = early = new();
        early.Enqueue(props);
        ZuvanLogger.LogDebugMessage($"Got stat update message for nonexistent object: {oid}");
    }

    /// <summary>Gives a new node what came before it. What cannot be read must not keep the object from appearing.</summary>
    internal void ApplyEarlyProperties(ZuvanObjectNode node)
    {
        if (!objectPropertyQueue.Remove(node.Oid, out Queue<Props>? early))
            return;
        foreach (Props props in early)
            MessageGuard.Run($"The early properties of {node} are faulty: ", () => node.UpdateProperties(props));
    }

    internal void DropEarlyProperties() => objectPropertyQueue.Clear();
}
