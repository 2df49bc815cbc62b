using System.Net;

namespace Zuvan;

/// <summary>Turns the bytes that a world connection receives into queued messages.</summary>
sealed class WorldMessageIntake(MessageDispatcher? dispatcher, Func<long, long>? adjustTimestamp)
{
    /// <summary>Anything shorter is ignored, on every connection.</summary>
    public const int ShortestMessage = 8;

    /// <summary>None for a message that is too short, of an unknown type, or unreadable. The last two are logged.</summary>
    public static BaseWorldMessage? Parse(byte[] bytes, IPEndPoint sender, Func<long, long>? adjustTimestamp) =>
        bytes.Length < ShortestMessage
            ? null
            : WorldMessageFactory.TryReadMessage(new(bytes, sender) { AdjustTimestamp = adjustTimestamp });

    public void Take(byte[] bytes, IPEndPoint sender)
    {
        if (Parse(bytes, sender, adjustTimestamp) is { } message)
            (dispatcher ?? MessageDispatcher.Instance).QueueMessage(message);
    }
}
