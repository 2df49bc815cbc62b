/*
 * Takes in the server's answers on world access and its news of scene loading. An access response
 * stores the world and at once asks to enter it through EnterWorld. Loading news comes by two
 * routes, HandleNewLoadingState for the scene subtypes and HandleLoadingState for servers before
 * release 1.5, and both end in HandleLoadingStateChange, which sets NowLoading and raises the
 * signal.
 */
namespace Zuvan;

/// <summary>The server has begun or finished sending a scene's contents.</summary>
public readonly record struct LoadingStateChange(ExtensionMessage? Message, bool Starting);

// World access and loading states, for servers that speak of them. The client itself registers none of these handlers.
public sealed partial class ZuvanWorldManager
{
    /// <summary>
    /// Goes from 0 to 1 with the first finished load that HandleLoadingState passes on, and bars
    /// later ones.
    /// </summary>
    int loadingStateCycles;

    public Signal<LoadingStateChange> OnLoadingStateChange { get; } = new();

    public bool NowLoading { get; private set; }

    public int RequestedWorld { get; private set; } = -1;

    public bool IsAdmin { get; private set; }

    public bool IsDeveloper { get; private set; }

    public void HandleWorldAccessResponse(ExtensionMessage message)
    {
        Props props = message.Properties;
        switch (props.String(ExtensionMessage.SubtypeKey, null))
        {
            case "world_access_response":
                RequestedWorld = props.Int("world");
                EnterWorld();
                break;
            case "world_developer_response":
                IsDeveloper = props.Bool("isDeveloper");
                IsAdmin = props.Bool("isAdmin");
                break;
        }
    }

    /// <summary>
    /// Sends whatever RequestedWorld holds, which is -1 until an access response has come.
    /// </summary>
    public void EnterWorld() => NetworkAPI.Send("zv.ENTER_WORLD", ("senderOid", PlayerId), ("world", RequestedWorld));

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
        if (Client.ServerRelease1_5)
        {
            ZuvanLogger.LogInfoMessage(
                $"WorldManager.HandleLoadingState: loadingState {message.LoadingState} "
                + "Ignoring message because talking to a release 1.5 or later server");
            return;
        }

        // Of the states true, false, false, the first is dropped, the second is passed on and the
        // third finds the counter at 1.
        if (message.LoadingState || loadingStateCycles != 0)
            return;
        ZuvanLogger.LogInfoMessage($"LoadingStateMessage: state = {message.LoadingState}");
        HandleLoadingStateChange(null, startingLoad: false);
        loadingStateCycles++;
    }

    public void HandleLoadingStateChange(ExtensionMessage? message, bool startingLoad)
    {
        // Set before the signal is raised, so a listener that reads NowLoading sees the new state.
        NowLoading = startingLoad;
        string state = startingLoad ? "start" : "stop";
        // The number of listeners only picks the wording of the log; the signal is raised either
        // way.
        ZuvanLogger.LogInfoMessage("WorldManager.HandleLoadingStateChange: " + (OnLoadingStateChange.Count > 0
            ? $"Running event handler {OnLoadingStateChange} for loading state: {state} loading"
            : $"Running default actions for loading state {state} loading"));
        OnLoadingStateChange.Raise(new(message, startingLoad));
    }
}
