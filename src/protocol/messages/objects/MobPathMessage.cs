/*
 * Describes the path of a moving object: when it starts, how to interpolate, the speed and the
 * points.
 */
namespace Zuvan;

public sealed class MobPathMessage() : BaseWorldMessage(WorldMessageType.MobPath)
{
    public long StartTime { get; set; }

    public string InterpKind { get; set; } = "linear";

    public float Speed { get; set; }

    public string TerrainString { get; set; } = "";

    public List<Vector3> PathPoints { get; set; } = [];

    public bool Arrived { get; set; }

    public string Source { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // Converted to the client's clock on reading, as in TimestampedMessage.
        StartTime = reader.ReadTimestamp();
        InterpKind = reader.ReadString();
        Speed = reader.ReadSingle();
        TerrainString = reader.ReadString();
        // Replaces the list instead of adding to it, so an earlier path does not linger.
        PathPoints = reader.ReadList(reader.ReadVector);
        Arrived = reader.ReadBool();
        Source = reader.ReadString();
    }
}
