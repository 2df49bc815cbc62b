/*
 * Writes a fixed logout request and reads the answer, two layouts that do not mirror each other.
 * The answer carries a token only in one case.
 */
namespace Zuvan;

/// <summary>The request has a fixed body; the properties are those of the answer.</summary>
public sealed class LogoutMessage() : BaseWorldMessage(WorldMessageType.Logout)
{
    public bool Success { get; private set; }

    public bool LogoutToCharacterSelection { get; private set; }

    public byte[]? AuthToken { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        Success = reader.ReadBool();
        LogoutToCharacterSelection = reader.ReadBool();
        // The body goes on only when both flags are true; otherwise AuthToken keeps its value,
        // null in a new message.
        if (!Success || !LogoutToCharacterSelection)
            return;
        // Read only to move past it, so that ReadBytes starts at the token.
        _ = reader.ReadInt32();
        AuthToken = reader.ReadBytes();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(true);
        writer.Write("test");
    }
}
