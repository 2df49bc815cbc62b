/*
 * Receives extension messages and holds the state that the sending and waiting methods of the
 * class share. OnStart hooks HandleExtensionMessage to the dispatcher once; from then on a
 * heartbeat goes to HandleHeartbeat, and other subtypes go to whatever handlers the table has for
 * them. The first heartbeat arms a watchdog in OnUpdate, which reports the connection as lost when
 * the echoes stop. Loading the login or character scene disarms it again and forgets the requests
 * still waiting.
 */
namespace Zuvan;

/// <summary>
/// The features' side of the world connection: it hands each extension message to the handlers of its subtype, measures the
/// lag, and watches for the echo of the heartbeat. The component must exist for the whole run.
/// </summary>
public sealed partial class NetworkAPI : Component
{
    public const string HeartbeatType = "zv.heartbeat";

    const string OldSubtypeKey = "ext_msg_type";
    const string LoginScene = "Login";
    const float HeartbeatTimeout = 20;

    /// <summary>
    /// Static rather than in the component, because the static methods need it and because
    /// Registered must still be known to a later component.
    /// </summary>
    static readonly GameLocal<State> state = new(() => new());

    public static NetworkAPI? Instance => Singleton<NetworkAPI>.Instance;

    internal static HandlerTable<string, ExtensionMessageHandler> ExtensionHandlers => state.Value.ExtensionHandlers;

    public static void RegisterExtensionMessageHandler(string extensionType, ExtensionMessageHandler handler) =>
        ExtensionHandlers.Add(extensionType, handler);

    public static void RemoveExtensionMessageHandler(string extensionType, ExtensionMessageHandler handler) =>
        ExtensionHandlers.Remove(extensionType, handler);

    /// <summary>Seconds, one way; 0 before the first echo.</summary>
    public static float GetLag() => state.Value.LagTimes is { Count: > 0 } roundTrips ? roundTrips.Average() / 2 : 0;

    public static void HandleExtensionMessage(ExtensionMessage message)
    {
        if (SubtypeOf(message.Properties) is not { } subtype)
            return;
        ZuvanLogger.LogDebugMessage($"Got extension message with type: {subtype}");
        // Cleared before the handlers run, so one that repeats its request at once is not held
        // back by the old wait.
        if (Refusals.Contains(subtype))
            state.Value.Unanswered.Clear();
        if (subtype == HeartbeatType)
        {
            HandleHeartbeat(message.Properties);
        }
        else if (subtype is "a.SCENE_BEGIN" or "a.SCENE_END")
        {
            // Location reports stop at SCENE_BEGIN and resume at SCENE_END. This is set before the
            // handlers run, and takes effect even if there are none.
            ClientAPI.WorldManager.Reports.SendPlayerUpdateLocation = subtype == "a.SCENE_END";
            RunHandlers(subtype, message);
        }
        else if (ExtensionHandlers.Count(subtype) == 0 && ExtensionHandlers.Keys.Contains(subtype))
        {
            // The key is still in the table without handlers, so the subtype was known once. Only
            // one that has no key deserves the warning below.
            ZuvanLogger.LogDebugMessage($"Whoever asked for the extension message {subtype} has gone with its scene");
        }
        else if (ExtensionHandlers.Count(subtype) == 0)
        {
            ZuvanLogger.LogWarning($"ExtensionMessage extensionType={subtype} does not have handler");
        }
        else
        {
            ZuvanLogger.LogDebugMessage($"ExtensionMessage extensionType={subtype} handler");
            RunHandlers(subtype, message);
        }
    }

    protected override void OnStart()
    {
        // Winning the claim is not enough: a later component may win it too, and the hooks below
        // must be set only once.
        if (!Singleton<NetworkAPI>.Claim(this) || state.Value.Registered)
            return;
        state.Value.Registered = true;
        MessageDispatcher.Instance.Handle<ExtensionMessage>(WorldMessageType.Extension, HandleExtensionMessage);
        Scenes.Loaded.Add(SceneLoaded);
        Scenes.SweepAfterLoads(ExtensionHandlers.Sweep);
    }

    protected override void OnUpdate()
    {
        if (Instance != this || ZuvanClient.Instance is not { } client)
            return;
        State watchdog = state.Value;

        // Neither a load nor the time before and after the world is the server's silence.
        if (client.WorldManager.sceneInLoading || !client.HearsWorld)
            watchdog.LastEcho = Clock.Now;
        // With the last echo at 100, a clock of 120 gives 20 and is still tolerated; 120.5 is a
        // timeout.
        float silence = Clock.Now - watchdog.LastEcho;
        if (!watchdog.CheckHB || silence <= HeartbeatTimeout)
            return;
        Log.Error($"Hartbeat timeout Loading Login {silence}");
        // Counts the silence from now, or the next update would report the same loss again.
        // CheckHB stays set until SceneLoaded clears it.
        watchdog.LastEcho = Clock.Now;
        client.ConnectionLost();
    }

    static void SceneLoaded(string scene)
    {
        if (scene == LoginScene || scene == ClientAPI.Instance?.characterSceneName.Trim())
        {
            // Zero cannot cause a timeout, since CheckHB goes off with it and the next heartbeat
            // sets both. LagTimes is kept, so GetLag goes on from the old samples.
            state.Value.LastEcho = 0;
            state.Value.CheckHB = false;
            state.Value.Unanswered.Clear();
        }
    }

    /// <summary>
    /// The current key wins; the old one is read only without it, and with a warning. Null means
    /// neither was there, and the caller drops the message.
    /// </summary>
    static string? SubtypeOf(Props props)
    {
        if (props.String(ExtensionMessage.SubtypeKey, null) is { } subtype)
            return subtype;
        string? old = props.String(OldSubtypeKey, null);
        ZuvanLogger.LogWarning(old is null
            ? "Received extension message without a subtype"
            : "Extension message with 'ext_msg_type' is deprecated. Please use 'ext_msg_subtype'");
        return old;
    }

    static void HandleHeartbeat(Props props)
    {
        Queue<float> samples = state.Value.LagTimes;
        if (props.ContainsKey("time"))
        {
            // A "time" of 50.0 that comes back at 50.12 is a round trip of 0.12, from which alone
            // GetLag would make 0.06.
            samples.Enqueue(Clock.Now - props.Float("time"));
            if (samples.Count > ClientAPI.Instance?.numberSamplesForCalculateLag)
                samples.Dequeue();
        }

        // An echo without "time" gives no sample but still proves that the server is there.
        state.Value.LastEcho = Clock.Now;
        state.Value.CheckHB = true;
    }

    static void RunHandlers(string subtype, ExtensionMessage message)
    {
        Props props = message.Properties;
        // Written into the message's own properties, replacing any of the same name. The handlers
        // all get this one object, so what one changes the next one sees.
        props["ext_msg_subject_oid"] = message.Oid;
        props["ext_msg_target_oid"] = message.TargetOid;
        props["ext_msg_client_targeted"] = message.ClientTargeted;
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"Got {ExtensionHandlers.Count(subtype)} handlers for extension message");
        foreach (ExtensionMessageHandler handler in ExtensionHandlers.For(subtype))
            handler(props);
    }

    sealed class State
    {
        public HandlerTable<string, ExtensionMessageHandler> ExtensionHandlers { get; } = new();

        /// <summary>The latest round trips of the heartbeat, in seconds.</summary>
        public Queue<float> LagTimes { get; } = new();

        public bool Registered { get; set; }

        /// <summary>The watchdog is armed, which the first echo of a session does.</summary>
        public bool CheckHB { get; set; }

        public float LastEcho { get; set; }

        /// <summary>
        /// Measured by Clock.Real, unlike LastEcho, so the two must not be compared.
        /// </summary>
        public float LastRequest { get; set; }

        /// <summary>The oldest first.</summary>
        public List<UnansweredRequest> Unanswered { get; } = [];
    }
}
