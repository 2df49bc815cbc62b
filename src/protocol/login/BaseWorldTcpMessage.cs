namespace Zuvan;

/// <summary>A message of the world-login or the definitions server: its length, its type, then the body.</summary>
public abstract class BaseWorldTcpMessage(WorldTcpMessageType type) : BaseMessage
{
    public WorldTcpMessageType MessageType => type;

    public void ParseWorldTcpMessage(ZuvanIncomingMessage reader) => ParseMessage(reader);

    public sealed override ZuvanOutgoingMessage CreateMessage()
    {
        var content = new ZuvanOutgoingMessage();
        content.Write(type);
        WriteMessage(content);
        var frame = new ZuvanOutgoingMessage();
        frame.Write(content.GetBytes());
        return frame;
    }
}
