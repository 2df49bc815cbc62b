/*
 * Turns the bytes of a client's message into a message object. Read takes the header, ReadBody
 * handles the types whose layout is spelled out here, and WorldMessageFactory gets the rest.
 */
namespace Vorlesk.StandIn;

/// <summary>Reads world messages in the direction that the client only writes.</summary>
static class ClientMessages
{
    public static BaseWorldMessage Read(byte[] bytes)
    {
        var reader = new ZuvanIncomingMessage(bytes);
        // Sender first, then type: these reads leave the reader at the body, where ReadBody goes
        // on. Its initialisers run in the order they are written, so that order is the wire
        // layout, and swapping two of them would misread the message.
        long oid = reader.ReadInt64();
        WorldMessageType type = reader.ReadMessageType();
        // The factory gets a new reader that starts at the first byte, because this one is already
        // past the header. The exception comes only when both have no message for the type.
        BaseWorldMessage message = ReadBody(type, reader)
            ?? WorldMessageFactory.ReadMessage(new ZuvanIncomingMessage(bytes))
            ?? throw new FormatException($"No client sends a message of type {type}.");
        // Set here for all types, since ReadBody fills in only the fields of the body.
        message.Oid = oid;
        return message;
    }

    /// <summary>None for the types that have one layout in both directions.</summary>
    static BaseWorldMessage? ReadBody(WorldMessageType type, ZuvanIncomingMessage reader) => type switch
    {
        WorldMessageType.AuthorizedLogin => new AuthorizedLoginMessage
        {
            CharacterId = reader.ReadOID() ?? new(),
            ClientVersion = reader.ReadString(),
            WorldToken = reader.ReadBytes(),
        },
        WorldMessageType.DirLocOrient => new DirLocOrientMessage
        {
            Timestamp = reader.ReadInt64(),
            Direction = reader.ReadVector(),
            Location = reader.ReadVector(),
            Orientation = reader.ReadQuaternion(),
            UpdateId = reader.ReadInt64(),
        },
        WorldMessageType.Command => new CommandMessage { ObjectId = reader.ReadInt64(), Command = reader.ReadString() },
        WorldMessageType.Equip => new EquipMessage { ObjectId = reader.ReadInt64(), SlotName = reader.ReadString() },
        WorldMessageType.ActivateItem =>
            new ActivateItemMessage { ObjectId = reader.ReadInt64(), ItemId = reader.ReadOID() ?? new() },
        WorldMessageType.Acquire => Parsed(new AcquireMessage(), reader),
        WorldMessageType.AutoAttack => Parsed(new AutoAttackMessage(), reader),
        WorldMessageType.QuestConcludeRequest => Parsed(new QuestConcludeRequestMessage(), reader),
        WorldMessageType.Ha => Parsed(new HaMessage(), reader),
        WorldMessageType.Logout => new LogoutMessage(),
        WorldMessageType.SceneLoaded => new SceneLoadedMessage(),
        _ => null,
    };

    /// <summary>
    /// For messages that know how to parse their own body. The reader must already be past the
    /// header.
    /// </summary>
    static BaseWorldMessage Parsed(BaseWorldMessage message, ZuvanIncomingMessage reader)
    {
        message.ParseMessage(reader);
        return message;
    }
}
