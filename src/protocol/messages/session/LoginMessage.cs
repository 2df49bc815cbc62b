/*
 * Writes the character and client version that open a login. Derived logins call this first and
 * then append their own fields.
 */
namespace Zuvan;

public class LoginMessage : BaseWorldMessage
{
    public LoginMessage()
        : this(WorldMessageType.Login)
    {
    }

    /// <summary>
    /// Lets a derived login keep these fields under another message type.
    /// </summary>
    protected LoginMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    public OID CharacterId { get; set; } = new();

    public string ClientVersion { get; set; } = "";

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(CharacterId);
        writer.Write(ClientVersion);
    }
}
