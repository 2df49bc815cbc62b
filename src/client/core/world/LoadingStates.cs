/*
 * Turns two kinds of server message into one loading flag and one signal. HandleNewLoadingState
 * goes by the subtype of an extension message, while HandleLoadingState serves servers without the
 * 1.5 release flag. Both end in HandleLoadingStateChange, which sets NowLoading before it raises
 * the signal, so a listener already reads the new value.
 */
namespace Zuvan;

/// <summary>The server has begun or finished sending a scene's contents.</summary>
public readonly record struct LoadingStateChange(ExtensionMessage? Message, bool Starting);

/// <summary>
/// Whether the server is still sending a scene's contents, for servers that say so. The client itself registers neither handler.
/// </summary>
public sealed class LoadingStates(ZuvanClient client)
{
    /// <summary>
    /// Leaves 0 at the first plain message that reports the end of loading. From then on
    /// HandleLoadingState drops its messages, so that way raises the signal at most once per
    /// instance.
    /// </summary>
    int loadingStateCycles;

    public Signal<LoadingStateChange> OnLoadingStateChange { get; } = new();

    public bool NowLoading { get; private set; }

    public void HandleNewLoadingState(ExtensionMessage message)
    {
        if (message.Properties.String(ExtensionMessage.SubtypeKey, null) is not { } subtype)
            return;
        ZuvanLogger.LogDebugMessage($"HandleNewLoadingState: ext_msg_subtype={subtype}");
        if (subtype is "zv.SCENE_BEGIN" or "zv.SCENE_END")
            HandleLoadingStateChange(message, startingLoad: subtype == "zv.SCENE_BEGIN");
    }

    public void HandleLoadingState(LoadingStateMessage message)
    {
        if (client.LoginAnswer.ServerRelease1_5)
        {
            ZuvanLogger.LogInfoMessage(
                $"WorldManager.HandleLoadingState: loadingState {message.LoadingState} "
                + "Ignoring message because talking to a release 1.5 or later server");
            return;
        }

        // A message that says loading is under way is dropped too, so this way can clear
        // NowLoading but not set it.
        if (message.LoadingState || loadingStateCycles != 0)
            return;
        ZuvanLogger.LogInfoMessage($"LoadingStateMessage: state = {message.LoadingState}");
        // There is no extension message here, so listeners must cope with a null Message.
        HandleLoadingStateChange(null, startingLoad: false);
        loadingStateCycles++;
    }

    public void HandleLoadingStateChange(ExtensionMessage? message, bool startingLoad)
    {
        NowLoading = startingLoad;
        string state = startingLoad ? "start" : "stop";
        ZuvanLogger.LogInfoMessage("WorldManager.HandleLoadingStateChange: " + (OnLoadingStateChange.Count > 0
            ? $"Running event handler {OnLoadingStateChange} for loading state: {state} loading"
            : $"Running default actions for loading state {state} loading"));
        OnLoadingStateChange.Raise(new(message, startingLoad));
    }
}
