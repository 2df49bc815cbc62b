namespace Zuvan;

public enum MasterTcpMessageType
{
    Login = 0,
    LoginResponse = 1,
}

/// <summary>A message of the account server. Neither length nor type travels: each side knows what comes next.</summary>
public abstract class BaseMasterTcpMessage(MasterTcpMessageType type) : BaseMessage
{
    public MasterTcpMessageType MessageType => type;

    public void ParseMasterTcpMessage(ZuvanIncomingMessage reader) => ParseMessage(reader);

    public sealed override ZuvanOutgoingMessage CreateMessage()
    {
        var writer = new ZuvanOutgoingMessage();
        WriteMessage(writer);
        return writer;
    }
}
