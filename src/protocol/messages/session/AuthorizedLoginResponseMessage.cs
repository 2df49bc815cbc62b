/*
 * Extends the login response with a version string, which follows the base fields and so must be
 * read after them.
 */
namespace Zuvan;

/// <summary>On success, the header names the player.</summary>
public sealed class AuthorizedLoginResponseMessage() : LoginResponseMessage(WorldMessageType.AuthorizedLoginResponse)
{
    public string Version { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Version = reader.ReadString();
    }
}
