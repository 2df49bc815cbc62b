namespace Zuvan;

public sealed class MasterTcpCreateAccountResponseMessage() : BaseMasterTcpMessage(MasterTcpMessageType.LoginResponse)
{
    /// <summary>A server error until the server has said otherwise.</summary>
    public LoginStatus LoginStatus { get; private set; } = LoginStatus.ServerError;

    public override void ParseMessage(ZuvanIncomingMessage reader) => LoginStatus = (LoginStatus)reader.ReadInt32();
}
