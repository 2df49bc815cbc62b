namespace Zuvan;

public sealed class MasterTcpLoginChallengeResponseMessage() : BaseMasterTcpMessage(MasterTcpMessageType.Login)
{
    public byte[] Response { get; set; } = [];

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write(Response);
}
