namespace Zuvan;

/// <summary>The client's periodic report of its time.</summary>
public sealed class HaMessage() : TimestampedMessage(WorldMessageType.Ha);
