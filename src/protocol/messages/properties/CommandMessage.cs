namespace Zuvan;

/// <summary>A slash command, aimed at an object.</summary>
public sealed class CommandMessage() : TargetMessage(WorldMessageType.Command)
{
    public string Command { get; set; } = "";

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(Command);
    }
}
