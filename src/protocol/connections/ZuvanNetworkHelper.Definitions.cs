/*
 * Queues requests for the definitions server and hands its answers to the handlers registered for
 * their type. The Get methods only put a request on the definitions channel. Answers stay there
 * until handlePrefabMessages takes one, and handlePrefabMessage then runs its handlers on the
 * caller's thread. A handler must be registered before its answer is taken, for an answer that
 * finds none is logged and not kept.
 */
namespace Zuvan;

public sealed partial class ZuvanNetworkHelper
{
    readonly DefinitionsChannel definitions = new();
    readonly HandlerTable<string, ExtensionMessageHandler> prefabHandlers = new();

    /// <summary>Requests that the definitions server has not answered yet. They stay for as long as it is down.</summary>
    public int UnansweredPrefabRequests => definitions.Unanswered;

    internal HandlerTable<string, ExtensionMessageHandler> PrefabHandlers => prefabHandlers;

    /// <summary>Starts the definitions thread, which connects when there is something to ask.</summary>
    public void StartClientPrefab(string host, int port) => definitions.Start(host, port);

    public void TcpPrefabDisconnect() => definitions.Dispose();

    public NetworkHelperStatus GetPrefabs(Props properties, string type)
    {
        definitions.Enqueue(new PrefabRequestMessage { TypeMsg = type, Properties = properties });
        // Success says only that the request is queued. The outcome comes later, through the
        // handlers.
        return NetworkHelperStatus.Success;
    }

    public NetworkHelperStatus GetIconPrefabs(Props properties, string type)
    {
        ZuvanLogger.LogDebugMessage($"GetIconPrefabs {type} {properties.Get<object>("objs", "bd")}");
        definitions.Enqueue(new IconPrefabRequestMessage { TypeMsg = type, Properties = properties });
        return NetworkHelperStatus.Success;
    }

    public void RegisterPrefabMessageHandler(string type, ExtensionMessageHandler handler)
    {
        prefabHandlers.Add(type, handler);
        LogPrefabHandlers(nameof(RegisterPrefabMessageHandler));
    }

    public void RemovePrefabMessageHandler(string type, ExtensionMessageHandler handler)
    {
        prefabHandlers.Remove(type, handler);
        LogPrefabHandlers(nameof(RemovePrefabMessageHandler));
    }

    /// <summary>Hands on one answer at most, so that large batches spread their cost over frames.</summary>
    public void handlePrefabMessages()
    {
        // TakeAnswer gives null when nothing waits, and the call then does nothing. Three waiting
        // answers need three calls.
        if (definitions.TakeAnswer() is { } answer)
            handlePrefabMessage(answer.TypeMsg, answer.Properties);
    }

    public void handlePrefabMessage(string type, Props properties)
    {
        if (prefabHandlers.Count(type) == 0)
            ZuvanLogger.LogDebugMessage($"handlePrefabMessage no handle for {type}");
        // One try spans the whole loop: if the second of three handlers throws, the third is not
        // called for this answer. The exception is logged and does not reach the caller.
        try
        {
            foreach (var handler in prefabHandlers.For(type))
                handler(properties);
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"Exception {e}");
        }
    }

    void LogPrefabHandlers(string operation)
    {
        // Tested first, so that the list of keys is not built when nobody will read it.
        if (!ZuvanLogger.isLogDebug)
            return;
        string keys = string.Concat(prefabHandlers.Keys.Select(key => $"{key}; "));
        ZuvanLogger.LogDebugMessage($"{operation} prefabHandlers keys = {keys}");
    }
}
