/*
 * Reads the outcome of a login after the part that TimestampedMessage handles. A derived response
 * calls this before reading fields of its own.
 */
namespace Zuvan;

public class LoginResponseMessage : TimestampedMessage
{
    public LoginResponseMessage()
        : this(WorldMessageType.LoginResponse)
    {
    }

    protected LoginResponseMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    public bool Success { get; set; }

    public string Message { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Success = reader.ReadBool();
        // Present whether or not the login succeeded, so it is read in either case.
        Message = reader.ReadString();
    }
}
