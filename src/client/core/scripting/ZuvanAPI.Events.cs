/*
 * Keeps one signal for each event name in a dictionary and creates it when it is first asked for.
 * The properties give no name to Event, which takes that of the calling property as the key; the
 * On methods raise the signals through those properties. The interface may add handlers by name to
 * some of them, and so reaches the same signals as the properties do. ClearInterfaceEventHandlers
 * empties the interface's signals and leaves the others alone.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Zuvan;

public static partial class ZuvanAPI
{
    /// <summary>
    /// Only names of properties without arguments belong here. The dictionary keeps whichever type
    /// was created first under a name, and a lookup as the other type would fail in its cast.
    /// </summary>
    static readonly string[] plainInterfaceEvents =
    [
        nameof(AdminWorldFilesChanged), nameof(WorldFileUpdateStarted), nameof(WorldFileUpdateCompleted),
        nameof(WorldFileUploadStarted), nameof(WorldFileUploadCompleted), nameof(LoginStarted),
    ];

    /// <summary>
    /// The values are plain objects because Signal and the various Signal&lt;T&gt; share the one
    /// dictionary.
    /// </summary>
    static readonly GameLocal<ConcurrentDictionary<string, object>> eventsByName = new(() => new());
    static readonly GameLocal<int> currentSecond = new();

    /// <summary>
    /// The name of each property is its key, so renaming one also renames the event for whoever
    /// passes it as a string.
    /// </summary>
    public static Signal WorldInitialized => Event();
    public static Signal WorldConnect => Event();
    public static Signal WorldDisconnect => Event();
    public static Signal LoginStarted => Event();
    public static Signal<ScriptingFrameEventArgs> FrameStarted => Event<ScriptingFrameEventArgs>();
    public static Signal<ScriptingFrameEventArgs> FrameEnded => Event<ScriptingFrameEventArgs>();
    public static Signal<ScriptingFrameEventArgs> InterfaceFrameStarted => Event<ScriptingFrameEventArgs>();
    public static Signal<ScriptingFrameEventArgs> InterfaceFrameEnded => Event<ScriptingFrameEventArgs>();
    public static Signal<ScriptingFrameEventArgs> NewSecond => Event<ScriptingFrameEventArgs>();
    public static Signal AdminWorldFilesChanged => Event();
    public static Signal WorldFileUpdateStarted => Event();
    public static Signal WorldFileUpdateCompleted => Event();
    public static Signal WorldFileUploadStarted => Event();
    public static Signal WorldFileUploadCompleted => Event();
    public static Signal<ProgressUpdateEventArgs> WorldFileUpdateProgress => Event<ProgressUpdateEventArgs>();
    public static Signal<ProgressUpdateEventArgs> WorldFileUploadProgress => Event<ProgressUpdateEventArgs>();
    public static Signal<ErrorEventArgs> WorldFileUpdateFailed => Event<ErrorEventArgs>();
    public static Signal<ErrorEventArgs> WorldFileUploadFailed => Event<ErrorEventArgs>();
    public static Signal<WaterEventArgs> PlayerWaterEvent => Event<WaterEventArgs>();
    public static Signal<WaterEventArgs> CameraWaterEvent => Event<WaterEventArgs>();
    public static Signal<ZoneEventArgs> ZoneEvent => Event<ZoneEventArgs>();
    public static Signal<RegionEventArgs> RegionEvent => Event<RegionEventArgs>();

    public static void OnWorldInitialized() => WorldInitialized.Raise();
    public static void OnWorldConnect() => WorldConnect.Raise();
    public static void OnWorldDisconnect() => WorldDisconnect.Raise();
    public static void OnLoginStarted() => LoginStarted.Raise();
    public static void OnAdminWorldFilesChanged() => AdminWorldFilesChanged.Raise();
    public static void OnWorldFileUpdateStarted() => WorldFileUpdateStarted.Raise();
    public static void OnWorldFileUpdateCompleted() => WorldFileUpdateCompleted.Raise();
    public static void OnWorldFileUploadStarted() => WorldFileUploadStarted.Raise();
    public static void OnWorldFileUploadCompleted() => WorldFileUploadCompleted.Raise();
    public static void OnWorldFileUpdateProgress(float progress) => WorldFileUpdateProgress.Raise(new(progress));
    public static void OnWorldFileUploadProgress(float progress) => WorldFileUploadProgress.Raise(new(progress));
    public static void OnWorldFileUpdateFailed(string errorMessage) => WorldFileUpdateFailed.Raise(new(errorMessage));
    public static void OnWorldFileUploadFailed(string errorMessage) => WorldFileUploadFailed.Raise(new(errorMessage));
    public static void OnPlayerWaterEvent(bool underwater) => PlayerWaterEvent.Raise(new(underwater));
    public static void OnCameraWaterEvent(bool underwater) => CameraWaterEvent.Raise(new(underwater));
    public static void OnZoneEvent(string zoneName, string zoneType) => ZoneEvent.Raise(new(zoneName, zoneType));
    public static void OnRegionEvent(string zoneName, bool entering) => RegionEvent.Raise(new(zoneName, entering));

    public static void OnFrameStarted(float time)
    {
        FrameStarted.Raise(new(time));
        InterfaceFrameStarted.Raise(new(time));
        // This is the second within the minute, from 0 to 59, and is only compared for change. A
        // frame that takes the clock from 12 to 15 raises NewSecond once, not three times.
        int second = Clock.Wall.Second;
        if (second == currentSecond.Value)
            return;
        // Stored before raising, so a handler that throws does not get the same second again with
        // the next frame.
        currentSecond.Value = second;
        // The argument is the time of this frame, not the time since the last NewSecond.
        NewSecond.Raise(new(time));
    }

    public static void OnFrameEnded(float time)
    {
        FrameEnded.Raise(new(time));
        InterfaceFrameEnded.Raise(new(time));
    }

    /// <summary>False when the interface has no plain event of that name.</summary>
    public static bool AddInterfaceEventHandler(string eventName, Action handler)
    {
        // Names of events with arguments are turned away too: "WorldFileUpdateFailed" returns
        // false here and belongs to AddErrorEventHandler.
        if (!plainInterfaceEvents.Contains(eventName))
            return false;
        // The name must be passed on; left out, the key would be "AddInterfaceEventHandler".
        Event(eventName).Add(handler);
        return true;
    }

    public static void AddProgressEventHandler(string eventName, Action<ProgressUpdateEventArgs> handler)
    {
        // Any other name is ignored without a sign to the caller. The check also keeps a signal of
        // the wrong type from being created under another event's name.
        if (eventName is nameof(WorldFileUpdateProgress) or nameof(WorldFileUploadProgress))
            Event<ProgressUpdateEventArgs>(eventName).Add(handler);
    }

    public static void AddErrorEventHandler(string eventName, Action<ErrorEventArgs> handler)
    {
        if (eventName is nameof(WorldFileUpdateFailed) or nameof(WorldFileUploadFailed))
            Event<ErrorEventArgs>(eventName).Add(handler);
    }

    /// <summary>
    /// Removes the handlers of these events whoever added them, so a script that subscribed through
    /// a property such as LoginStarted loses its own as well.
    /// </summary>
    public static void ClearInterfaceEventHandlers()
    {
        foreach (string eventName in plainInterfaceEvents)
            Event(eventName).Clear();
        // Events with arguments are not in plainInterfaceEvents, so a new one for the interface
        // has to be cleared here by hand.
        InterfaceFrameStarted.Clear();
        InterfaceFrameEnded.Clear();
        WorldFileUpdateProgress.Clear();
        WorldFileUploadProgress.Clear();
        WorldFileUpdateFailed.Clear();
        WorldFileUploadFailed.Clear();
    }

    /// <summary>
    /// If two threads ask for a new name at once, both may build a signal, but GetOrAdd stores one
    /// and returns that to both, so no handler is lost.
    /// </summary>
    static Signal Event([CallerMemberName] string name = "") => (Signal)eventsByName.Value.GetOrAdd(name, _ => new Signal());

    /// <summary>
    /// T must be the same at each use of a name, as the first use settles the stored type.
    /// </summary>
    static Signal<T> Event<T>([CallerMemberName] string name = "") =>
        (Signal<T>)eventsByName.Value.GetOrAdd(name, _ => new Signal<T>());
}
