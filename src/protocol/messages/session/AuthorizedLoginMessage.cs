namespace Zuvan;

/// <summary>Logs in to the proxy with the token that the world-login server issued.</summary>
public sealed class AuthorizedLoginMessage() : LoginMessage(WorldMessageType.AuthorizedLogin)
{
    public byte[] WorldToken { get; set; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // Only a client has a reason to send this, so the body of one that arrives is skipped.
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(WorldToken);
    }
}
