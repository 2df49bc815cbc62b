namespace Zuvan;

/// <summary>Turns chat and property messages into client events, so that no window handles a world message itself.</summary>
public sealed class ZuvanScriptEvent : Component
{
    const int AdminChannel = -2;
    const int ServerChannel = 0;
    const int SystemChannel = (int)CommChannel.ServerInfo;
    const string Unavailable = " is not available for chat.";
    const string UnknownName = " is not a valid character name.";

    // The handlers outlive the component, so a later one must not add them again.
    static readonly GameLocal<bool> registered = new();

    public static ZuvanScriptEvent? Instance => Singleton<ZuvanScriptEvent>.Instance;

    public static void HandleComm(CommMessage message)
    {
        string text = message.Message;
        ZuvanLogger.LogDebugMessage($"Got comm message with channel: {message.ChannelId}");
        switch (message.ChannelId)
        {
            case SystemChannel when text.Contains(Unavailable):
                string name = text.Replace(Unavailable, "");
                ZuvanEventSystem.DispatchEvent("RECEIVED_WHISPER_MESSAGE", name, "", $"{name} is not online at this time.", "");
                break;
            case SystemChannel when text.Contains(UnknownName):
                ZuvanEventSystem.DispatchEvent("ERROR_MESSAGE", $"{text.Replace(UnknownName, "")} doesn't exist.");
                break;
            case SystemChannel:
                ZuvanEventSystem.DispatchEvent("CHAT_MSG_SYSTEM", text, "System", "");
                break;
            case ServerChannel:
                ZuvanEventSystem.DispatchEvent("CHAT_MSG_SERVER", text);
                break;
            case AdminChannel:
                ZuvanEventSystem.DispatchEvent("ADMIN_MESSAGE", text, "Admin", "");
                break;
            default:
                string sender = message.Oid > 0 ? $"{OID.fromLong(message.Oid)}" : "";
                ZuvanEventSystem.DispatchEvent("CHAT_MSG_SAY", text, message.SenderName, $"{message.ChannelId}", sender);
                break;
        }
    }

    /// <summary>The events carry no values: the game world has put them on the node already.</summary>
    public static void HandleObjectProperty(ObjectPropertyMessage message)
    {
        bool isTarget = ClientAPI.GetTargetObject()?.Oid == message.Oid;
        bool isPlayer = ClientAPI.GetPlayerObject()?.Oid == message.Oid;
        string oid = message.Oid.ToString();
        foreach (string property in message.Properties.Keys)
        {
            string eventName = "PROPERTY_" + property;
            if (isTarget)
                ZuvanEventSystem.DispatchEvent(eventName, "target");
            if (isPlayer)
                ZuvanEventSystem.DispatchEvent(eventName, "player");
            ZuvanEventSystem.DispatchEvent(eventName, "any", oid);
        }
    }

    protected override void OnStart()
    {
        if (!Singleton<ZuvanScriptEvent>.Claim(this) || registered.Value)
            return;
        registered.Value = true;
        MessageDispatcher.Instance.Handle<CommMessage>(WorldMessageType.Comm, HandleComm);
        MessageDispatcher.Instance.Handle<ObjectPropertyMessage>(WorldMessageType.ObjectProperty, HandleObjectProperty);
    }
}
