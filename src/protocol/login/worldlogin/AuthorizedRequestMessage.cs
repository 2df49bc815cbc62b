namespace Zuvan;

/// <summary>A request that consists of the client's version and the account server's token.</summary>
public abstract class AuthorizedRequestMessage(WorldTcpMessageType type) : BaseWorldTcpMessage(type)
{
    public string Version { get; set; } = "";

    public required byte[] AuthToken { get; set; }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(Version);
        writer.Write(AuthToken);
    }
}
