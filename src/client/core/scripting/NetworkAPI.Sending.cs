namespace Zuvan;

// A message is dropped, with a warning, while there is no world connection or the scene is loading.
public sealed partial class NetworkAPI
{
    /// <summary>The kind of <see cref="SendActivateItemMessage"/>, for <see cref="EndWait"/>.</summary>
    public const string ItemUse = "use";

    static ZuvanNetworkHelper Helper => ZuvanClient.Required.NetworkHelper;

    public static void SendMessage(BaseWorldMessage message) => Helper.SendMessage(message);

    /// <summary>A <paramref name="targetOid"/> of 0 is no target.</summary>
    public static void SendExtensionMessage(long targetOid, bool clientTargeted, string extensionType, Props properties)
    {
        NoteRequest(extensionType);
        var message = new ExtensionMessage(OID.fromLong(targetOid), clientTargeted);
        message.Properties.SetAll(properties)[ExtensionMessage.SubtypeKey] = extensionType;
        SendMessage(message);
    }

    /// <summary>An extension message without a target: <c>Send("inventory.SORT", ("bag", 0))</c>.</summary>
    public static void Send(string extensionType, params ReadOnlySpan<(string Key, object? Value)> properties) =>
        Send(extensionType, ToProps(properties));

    /// <summary>An extension message without a target.</summary>
    public static void Send(string extensionType, Props properties) => SendExtensionMessage(0, false, extensionType, properties);

    /// <summary>An extension message whose target is the player.</summary>
    public static void SendForPlayer(string extensionType, params ReadOnlySpan<(string Key, object? Value)> properties) =>
        SendForPlayer(extensionType, ToProps(properties));

    /// <summary>An extension message whose target is the player.</summary>
    public static void SendForPlayer(string extensionType, Props properties) =>
        SendExtensionMessage(ClientAPI.GetPlayerOid(), false, extensionType, properties);

    /// <summary>A slash command, such as "/ability 5".</summary>
    public static void SendTargetedCommand(long objectId, string text)
    {
        NoteRequest(text);
        Helper.SendTargettedCommand(objectId, text);
    }

    /// <summary>A slash command whose target is the player.</summary>
    public static void SendCommand(string text) => SendTargetedCommand(ClientAPI.GetPlayerOid(), text);

    public static void SendAttackMessage(long objectId, string attackType, bool attackStatus) =>
        Helper.SendAttackMessage(objectId, attackType, attackStatus);

    public static void SendQuestResponseMessage(long objectId, long questId, bool accepted) =>
        Helper.SendQuestResponseMessage(objectId, questId, accepted);

    /// <summary>
    /// The same item waits for the bags, which the server sends after each use. A mount only waits to be mounted, and whoever
    /// calls it sees to that.
    /// </summary>
    public static void SendActivateItemMessage(OID itemId, long objectId, bool isMount = false)
    {
        if (isMount)
            BeginWait(ItemUse, costs: false);
        else if (!TryBeginWait(ItemUse, (itemId, objectId)))
            return;
        NoteRequest(ItemUse);
        Helper.SendActivateItemMessage(itemId, objectId);
    }

    public static void SendCommMessage(string text) => SendMessage(new CommMessage
    {
        ChannelId = (int)CommChannel.Say,
        SenderName = ClientAPI.GetPlayerObject()?.Name ?? "",
        Message = text,
    });

    public static void SendAcquireMessage(long objectId) => Helper.SendAcquireMessage(objectId);

    public static void SendEquipMessage(long objectId, string slotName) => Helper.SendEquipMessage(objectId, slotName);

    public static void SendLogoutMessage() => SendMessage(new LogoutMessage());

    public static void SendQuestInfoRequestMessage(long objectId) => Helper.SendQuestInfoRequestMessage(objectId);

    public static void SendQuestConcludeRequestMessage(long objectId) => Helper.SendQuestConcludeRequestMessage(objectId);

    public static void SendTradeOffer(long partnerId, List<long> itemIds, bool accepted, bool cancelled) =>
        Helper.SendTradeOffer(partnerId, itemIds, accepted, cancelled);

    /// <summary>Blocks until the world-login server has answered.</summary>
    public static CharacterEntry CreateCharacter(Props attrs) => Helper.WorldLogin.CreateCharacter(attrs);

    /// <inheritdoc cref="CreateCharacter"/>
    public static void DeleteCharacter(Props attrs) => Helper.WorldLogin.DeleteCharacter(attrs);

    static Props ToProps(ReadOnlySpan<(string Key, object? Value)> entries)
    {
        Props props = [];
        foreach (var (key, value) in entries)
            props[key] = value;
        return props;
    }
}
