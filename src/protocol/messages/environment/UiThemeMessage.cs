/*
 * Lists UI modules and may name a key bindings file at the end of the body.
 */
namespace Zuvan;

public sealed class UiThemeMessage() : BaseWorldMessage(WorldMessageType.UiTheme)
{
    public List<string> UiModules { get; set; } = [];

    /// <summary>
    /// Stays null when a newly built message is read without it, and WriteMessage then leaves it
    /// out rather than sending an empty string.
    /// </summary>
    public string? KeyBindingsFile { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        UiModules = reader.ReadList(reader.ReadString);
        try
        {
            KeyBindingsFile = reader.ReadString();
        }
        catch (Exception e) when (e is EndOfStreamException or ArgumentException)
        {
            // The name is optional.
        }
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.WriteList(UiModules, writer.Write);
        if (KeyBindingsFile is not null)
            writer.Write(KeyBindingsFile);
    }
}
