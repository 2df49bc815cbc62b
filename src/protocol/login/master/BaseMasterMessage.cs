namespace Zuvan;

public enum MasterMessageType
{
    Resolve = 0,
    Chat = 1,
    ResolveResponse = 2,
}

/// <summary>A message of the master server: its type, then the body, in one reliable-UDP packet.</summary>
public abstract class BaseMasterMessage(MasterMessageType type) : BaseMessage
{
    public MasterMessageType MessageType => type;

    public void ParseMasterMessage(ZuvanIncomingMessage reader) => ParseMessage(reader);

    public sealed override ZuvanOutgoingMessage CreateMessage()
    {
        var writer = new ZuvanOutgoingMessage();
        writer.Write(type);
        WriteMessage(writer);
        return writer;
    }
}
