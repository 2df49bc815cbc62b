/*
 * Passes chat and property messages on as events of the ZuvanEventSystem. OnStart registers both
 * handlers with the MessageDispatcher, once per game. They are static and use nothing of the
 * component, so they go on working after it is gone. HandleComm chooses the event by channel and
 * wording, HandleObjectProperty by the property's name and by whose object changed.
 */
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
            // The two cases that look at the wording must come before the plain system case, which
            // would take their messages too. "Mira is not available for chat." gives the name
            // "Mira" and the text "Mira is not online at this time."
            case SystemChannel when text.Contains(Unavailable):
                string name = text.Replace(Unavailable, "");
                // The name goes out as it came in its own argument, but escaped within the
                // sentence, where markup in it could otherwise be read as formatting.
                ZuvanEventSystem.DispatchEvent(
                    ClientEvents.ReceivedWhisperMessage, name, "", $"{RichText.Escape(name)} is not online at this time.", "");
                break;
            case SystemChannel when text.Contains(UnknownName):
                string unknown = RichText.Escape(text.Replace(UnknownName, ""));
                ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, $"{unknown} doesn't exist.");
                break;
            case SystemChannel:
                ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgSystem, text, "System", "");
                break;
            case ServerChannel:
                ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgServer, text);
                break;
            case AdminChannel:
                ZuvanEventSystem.DispatchEvent(ClientEvents.AdminMessage, text, "Admin", "");
                break;
            default:
                // An oid of 0 or less names no sending object, so listeners get an empty string.
                string sender = message.Oid > 0 ? $"{OID.fromLong(message.Oid)}" : "";
                ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgSay, text, message.SenderName, $"{message.ChannelId}", sender);
                break;
        }
    }

    /// <summary>The events carry no values: the game world has put them on the node already.</summary>
    public static void HandleObjectProperty(ObjectPropertyMessage message)
    {
        // With no target the left side is null, which equals no oid, so the result is false. The
        // player is tested in the same way.
        bool isTarget = ClientAPI.GetTargetObject()?.Oid == message.Oid;
        bool isPlayer = ClientAPI.GetPlayerObject()?.Oid == message.Oid;
        string oid = message.Oid.ToString();
        // One property can raise up to three events, in this order. If the player has targeted
        // themselves, listeners get "target", "player" and then "any". The last is sent in every
        // case, and only it carries the oid.
        foreach (string property in message.Properties.Keys)
        {
            string eventName = ClientEvents.Property(property);
            if (isTarget)
                ZuvanEventSystem.DispatchEvent(eventName, "target");
            if (isPlayer)
                ZuvanEventSystem.DispatchEvent(eventName, "player");
            ZuvanEventSystem.DispatchEvent(eventName, "any", oid);
        }
    }

    protected override void OnStart()
    {
        // Claim stands first so that it runs even when the handlers are registered already: a
        // later component can then still become the Instance. One whose claim fails registers
        // nothing.
        if (!Singleton<ZuvanScriptEvent>.Claim(this) || registered.Value)
            return;
        // Nothing here resets this flag. A second registration would send each chat line and
        // property event twice.
        registered.Value = true;
        MessageDispatcher.Instance.Handle<CommMessage>(WorldMessageType.Comm, HandleComm);
        MessageDispatcher.Instance.Handle<ObjectPropertyMessage>(WorldMessageType.ObjectProperty, HandleObjectProperty);
    }
}
