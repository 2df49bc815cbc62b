namespace Zuvan;

/// <summary>A message between the client and the world proxy: an object identifier, a type, and that type's body.</summary>
public abstract class BaseWorldMessage(WorldMessageType messageType) : BaseMessage
{
    /// <summary>Set by a pre-handler to keep the message at the head of the queue until the next frame.</summary>
    public bool DelayHandling { get; set; }

    /// <summary>Set by a handler to keep the message from the handlers after it.</summary>
    public bool AbortHandling { get; set; }

    /// <summary><see cref="ZuvanTimeTool.CurrentTime"/> at receipt; 0 for a message that the client built.</summary>
    public long ReceivedTickCount { get; private set; }

    /// <summary>The object that a received message is about. On a sent one, the player.</summary>
    public long Oid { get; set; }

    public WorldMessageType MessageType { get; } = messageType;

    /// <summary>Reads the body, for a caller that has read the header.</summary>
    public void ParseWorldMessage(long oid, ZuvanIncomingMessage reader)
    {
        ReceivedTickCount = ZuvanTimeTool.CurrentTime;
        Oid = oid;
        ParseMessage(reader);
    }

    public override ZuvanOutgoingMessage CreateMessage()
    {
        var writer = new ZuvanOutgoingMessage();
        writer.Write(Oid);
        writer.Write(MessageType);
        WriteMessage(writer);
        return writer;
    }
}
