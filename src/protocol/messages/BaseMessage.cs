namespace Zuvan;

/// <summary>The root of every binary message. A class overrides the directions in which the client uses it.</summary>
public abstract class BaseMessage
{
    /// <summary>Reads the body.</summary>
    public virtual void ParseMessage(ZuvanIncomingMessage reader) =>
        throw new NotSupportedException($"{GetType().Name} is only ever sent.");

    /// <summary>Writes the body.</summary>
    public virtual void WriteMessage(ZuvanOutgoingMessage writer) =>
        throw new NotSupportedException($"{GetType().Name} is only ever received.");

    /// <summary>The whole message, ready to send.</summary>
    public abstract ZuvanOutgoingMessage CreateMessage();
}
