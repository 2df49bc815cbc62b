/*
 * Carries a timed direction and location, and is the base of DirLocOrientMessage, which adds an
 * orientation after them.
 */
namespace Zuvan;

public class DirectionMessage : TimestampedMessage
{
    public DirectionMessage()
        : this(WorldMessageType.Direction)
    {
    }

    /// <summary>
    /// Lets a derived class put its own type in the header.
    /// </summary>
    protected DirectionMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    public Vector3 Direction { get; set; }

    public Vector3 Location { get; set; }

    /// <summary>Never on the wire.</summary>
    public long Cid { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // The base reads the timestamp first and converts it to the client's clock.
        base.ParseMessage(reader);
        Direction = reader.ReadVector();
        Location = reader.ReadVector();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(Direction);
        writer.Write(Location);
    }
}
