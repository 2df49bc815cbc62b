namespace Zuvan;

/// <summary>Part of the account server's message set, though our login asks for no challenge.</summary>
public sealed class MasterTcpLoginChallengeMessage() : BaseMasterTcpMessage(MasterTcpMessageType.Login)
{
    public int AuthProtocolVersion { get; private set; }
    public int ChallengeLength { get; private set; }
    public byte[] Challenge { get; private set; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        AuthProtocolVersion = reader.ReadInt32();
        ChallengeLength = reader.ReadInt32();
        Challenge = reader.ReadBytes();
    }
}
