namespace Zuvan;

public sealed class MasterTcpLoginResponseMessage() : BaseMasterTcpMessage(MasterTcpMessageType.LoginResponse)
{
    /// <summary>A server error until the server has said otherwise.</summary>
    public LoginStatus LoginStatus { get; private set; } = LoginStatus.ServerError;

    public byte[]? AuthToken { get; private set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        LoginStatus = (LoginStatus)reader.ReadInt32();
        AuthToken = reader.ReadBytes();
    }
}
