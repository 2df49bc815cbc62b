using System.Collections.Concurrent;

namespace Zuvan;

/// <summary>One client event. All its receivers share the argument array.</summary>
public readonly record struct ZuvanEventData(string eventType, string[] eventArgs);

/// <summary>
/// How managers tell windows what happened. Any thread may raise an event; it is delivered on the main thread at the start
/// of the client's next frame, to the components that are registered and on an active object.
/// </summary>
public static class ZuvanEventSystem
{
    static readonly GameLocal<ConcurrentQueue<QueuedEvent>> eventQueue = new(() => new());

    // The arrays are replaced rather than changed, so a delivery walks the receivers that it began with.
    static readonly GameLocal<ConcurrentDictionary<string, Receiver[]>> eventRegistry = new(() => new());

    /// <summary>The events that something listens to.</summary>
    internal static IEnumerable<string> EventNames =>
        eventRegistry.Value.Where(entry => entry.Value.Length > 0).Select(entry => entry.Key);

    /// <summary>
    /// The component gets the message "OnEvent" with a <see cref="ZuvanEventData"/>, once however often it registers.
    /// </summary>
    public static void RegisterEvent(string eventName, Component component) => Register(eventName, new(component, null));

    /// <summary>As <see cref="RegisterEvent(string, Component)"/>, with a handler in place of the message.</summary>
    public static void RegisterEvent(string eventName, Component component, Action handler) =>
        Register(eventName, new(component, handler));

    /// <inheritdoc cref="RegisterEvent(string, Component, Action)"/>
    public static void RegisterEvent(string eventName, Component component, Action<string[]> handler) =>
        Register(eventName, new(component, handler));

    public static void UnregisterEvent(string eventName, Component component)
    {
        var registry = eventRegistry.Value;
        if (registry.ContainsKey(eventName))
            registry.AddOrUpdate(eventName, [], (_, listed) => Array.FindAll(listed, other => other.Component != component));
    }

    /// <summary>
    /// Raises an event without a payload. It carries one empty argument, so a receiver can always read the first.
    /// </summary>
    public static void DispatchEvent(string eventName) => DispatchEvent(eventName, "");

    public static void DispatchEvent(string eventName, params string[] eventArgs) =>
        DispatchEvent(eventName, eventArgs, CancellationToken.None);

    /// <summary>An answer that is not delivered if the question has been abandoned by then.</summary>
    public static void DispatchEvent(string eventName, string[] eventArgs, CancellationToken abandoned) =>
        eventQueue.Value.Enqueue(new(new(eventName, eventArgs), CanvasGroup.ChangesComeByThemselves, abandoned));

    /// <summary>Delivers all that is queued, including what the receivers raise meanwhile.</summary>
    public static void Update()
    {
        while (eventQueue.Value.TryDequeue(out var next))
        {
            if (next.Abandoned.IsCancellationRequested)
                continue;
            CanvasGroup.ChangesComeByThemselves = next.CameByItself;
            DispatchMessage(next.Event);
        }

        CanvasGroup.ChangesComeByThemselves = false;
    }

    /// <summary>Lets go of destroyed receivers.</summary>
    internal static void Sweep()
    {
        var registry = eventRegistry.Value;
        foreach (string eventName in registry.Keys)
            registry.AddOrUpdate(eventName, [], (_, listed) => Array.FindAll(listed, receiver => receiver.Component.Alive));
    }

    static void Register(string eventName, Receiver receiver) => eventRegistry.Value.AddOrUpdate(
        eventName,
        [receiver],
        (_, listed) => listed.Contains(receiver) ? listed : [.. listed.Where(other => other.Component.Alive), receiver]);

    static void DispatchMessage(ZuvanEventData data)
    {
        if (!eventRegistry.Value.TryGetValue(data.eventType, out Receiver[]? receivers))
        {
            // Once for each name: most properties have no listener, and some change several times a second.
            eventRegistry.Value.TryAdd(data.eventType, []);
            ZuvanLogger.LogDebugMessage($"DispatchEvent eventName: {data.eventType} not in event registry ");
            return;
        }

        foreach (Receiver receiver in receivers)
        {
            try
            {
                receiver.Deliver(data);
            }
            catch (Exception e)
            {
                ZuvanLogger.LogWarning($"Exception in event handler: {e} with arg: {data.eventArgs.FirstOrDefault()}");
            }
        }
    }

    /// <param name="CameByItself">A message has set it off, and not the player.</param>
    readonly record struct QueuedEvent(ZuvanEventData Event, bool CameByItself, CancellationToken Abandoned);

    readonly record struct Receiver(Component Component, Delegate? Handler)
    {
        public void Deliver(ZuvanEventData data)
        {
            if (!Component.Alive || !Component.Owner.ActiveInHierarchy)
                return;
            if (Handler is Action plain)
                plain();
            else if (Handler is Action<string[]> withArguments)
                withArguments(data.eventArgs);
            else
                Component.Receive("OnEvent", data);
        }
    }
}
