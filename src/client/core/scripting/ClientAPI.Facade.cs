namespace Zuvan;

// What game code asks for everywhere. The questions are safe outside the world, and even without a client.
public sealed partial class ClientAPI
{
    const int LowestAdminLevel = 5;

    public static SceneObject? ScriptObject => Instance?.scriptObject.OrNone;

    /// <summary>There must be a client.</summary>
    public static ZuvanWorldManager WorldManager => ZuvanClient.Required.WorldManager;

    static ZuvanWorldManager? WorldOrNone => ZuvanClient.Instance?.WorldManager;

    /// <summary>The target, if it is a player's character. That may be the player's own.</summary>
    public static OID? TargetedPlayer =>
        GetTargetObject()?.CheckBooleanProperty("combat.userflag") == true ? OID.fromLong(GetTargetOid()) : null;

    public static ZuvanPlayer? GetPlayerObject() => WorldOrNone?.Player;

    /// <summary>0 outside the world.</summary>
    public static long GetPlayerOid() => WorldOrNone?.PlayerId ?? 0;

    public static ZuvanMobNode? GetTargetObject() => WorldOrNone?.Target;

    /// <summary>-1 without a target.</summary>
    public static long GetTargetOid() => WorldOrNone?.TargetId ?? ZuvanWorldManager.NoTarget;

    public static void SetTarget(long oid)
    {
        WorldManager.TargetId = oid;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimTargetClear);
    }

    public static void ClearTarget()
    {
        WorldManager.TargetId = ZuvanWorldManager.NoTarget;
        ZuvanEventSystem.DispatchEvent(ClientEvents.TargetClear);
    }

    public static ZuvanObjectNode? GetObjectNode(long oid) => WorldOrNone?.GetObjectNode(oid);

    public static ZuvanObjectNode? GetObjectNode(OID? oid) => WorldOrNone?.GetObjectNode(oid);

    public static object? GetObjectProperty(long oid, string propName) => GetObjectNode(oid)?.GetProperty(propName);

    public static void InputControllerActivated(ZuvanInputController inputController) =>
        WorldManager.InputControllerActivated(inputController);

    public static ZuvanInputController? GetInputController() => WorldOrNone?.ActiveInputController;

    public static List<CharacterEntry> GetCharacterEntries() => ZuvanClient.Instance?.CharacterEntries ?? [];

    /// <summary>Shows a system line in the chat.</summary>
    public static void Write(string message) => ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgSystem, message);

    /// <summary>An input field has the keyboard; nothing else can be selected.</summary>
    public static bool UIHasFocus() => UiEvents.Selected.Alive || UGUIControls.IsCapturing;

    public static bool IsPlayerAdmin() => GetPlayerObject()?.Properties.Int("adminLevel", 0) >= LowestAdminLevel;

    /// <summary>Whether a scene is one of those before the world: the login or the character selection.</summary>
    public static bool IsOutsideWorld(string scene) => scene == "Login" || scene == Instance?.characterSceneName;

    public static bool InCharacterScene => Scenes.ActiveName == Instance?.characterSceneName;

    public static void Quit() => Game.Current.Quit();

    /// <summary>
    /// Subscribes to one of <see cref="ZuvanAPI"/>'s events, or to "PlayerInitialized". Other names are ignored.
    /// </summary>
    public static void RegisterEventHandler(string eventName, Action handler)
    {
        switch (eventName)
        {
            case "WorldConnect": ZuvanAPI.WorldConnect.Add(handler); break;
            case "WorldDisconnect": ZuvanAPI.WorldDisconnect.Add(handler); break;
            case "FrameStarted": AddTo(ZuvanAPI.FrameStarted); break;
            case "FrameEnded": AddTo(ZuvanAPI.FrameEnded); break;
            case "CameraWaterEvent": AddTo(ZuvanAPI.CameraWaterEvent); break;
            case "ZoneEvent": AddTo(ZuvanAPI.ZoneEvent); break;
            case "PlayerInitialized": WorldManager.PlayerInitializedEvent.Add(handler); break;
        }

        void AddTo<T>(Signal<T> signal) => signal.Add(handler.Target as EngineObject, _ => handler());
    }

    public static void SetBlockIntercept(int x, int y, int z, int type)
    {
        NetworkAPI.SendForPlayer("zv.SET_BLOCK", ("voxelandID", 1), ("blockx", x), ("blocky", y), ("blockz", z), ("type", type));
        GetPlayerObject()?.MobController?.PlayAnimation("mining", length: 1.5f, modSpeedParam: "", modSpeed: 1);
    }
}
