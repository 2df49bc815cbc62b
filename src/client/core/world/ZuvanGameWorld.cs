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

        HandleObjectPropertyHelper(message.Oid, message.Properties);
    }

    /// <summary>Applies what came before the object's node.</summary>
    internal void ApplyEarlyProperties(ZuvanObjectNode node)
    {
        if (!objectPropertyQueue.Remove(node.Oid, out Queue<Props>? early))
            return;
        foreach (Props props in early)
            node.UpdateProperties(props);
    }

    internal void Forget() => objectPropertyQueue.Clear();

    /// <summary>Early properties are applied ahead of the object's next ones, not when its node is made.</summary>
    public void HandleObjectPropertyHelper(long oid, Props props)
    {
        if (props.Count == 0)
            return;
        Queue<Props>? early = objectPropertyQueue.GetValueOrDefault(oid);
        if (WorldManager?.GetObjectNode(oid) is not { } node)
        {
            (early ?? (objectPropertyQueue[oid] = new())).Enqueue(props);
            ZuvanLogger.LogDebugMessage($"Got stat update message for nonexistent object: {oid}");
            return;
        }

        // Every change of any object's health comes this way, which is too much for an ordinary log.
        if (ZuvanLogger.isLogInfo)
        {
            string waiting = early?.Count.ToString() ?? " none";
            ZuvanLogger.LogInfoMessage($"Got stat update message for object: {oid} queue size {waiting}");
        }
        while (early?.Count > 0)
            node.UpdateProperties(early.Dequeue());
        node.UpdateProperties(props);
    }
}
