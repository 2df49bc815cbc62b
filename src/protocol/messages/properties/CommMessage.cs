/*
 * Carries chat text with its sender and channel, in the same order both ways.
 */
namespace Zuvan;

/// <summary>A chat line on a <see cref="CommChannel"/>.</summary>
public sealed class CommMessage() : BaseWorldMessage(WorldMessageType.Comm)
{
    public string SenderName { get; set; } = "";

    /// <summary>
    /// Kept as a plain int, so a number that CommChannel does not name survives reading and writing
    /// unchanged.
    /// </summary>
    public int ChannelId { get; set; }

    public string Message { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        SenderName = reader.ReadString();
        ChannelId = reader.ReadInt32();
        Message = reader.ReadString();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(SenderName);
        writer.Write(ChannelId);
        writer.Write(Message);
    }
}

/// <summary>
/// These numbers travel as ChannelId. They start at 1, so an unset ChannelId of 0 matches no
/// channel here.
/// </summary>
public enum CommChannel
{
    Say = 1,
    ServerInfo = 2,
    CombatInfo = 3,
    CombatInfoSelf = 4,
    CombatInfoOther = 5,
}
