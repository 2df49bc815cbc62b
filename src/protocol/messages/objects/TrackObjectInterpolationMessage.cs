/*
 * Reads a target through TargetMessage, then the particle's identifier, time to impact, timestamp
 * and socket name. The fields are untagged, so the order of the reads is the format.
 */
namespace Zuvan;

public sealed class TrackObjectInterpolationMessage() : TargetMessage(WorldMessageType.TrackObjectInterpolation)
{
    public long ParticleOid { get; set; }

    public int TimeToImpact { get; set; }

    public long Timestamp { get; set; }

    public string TargetSocket { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        ParticleOid = reader.ReadInt64();
        TimeToImpact = reader.ReadInt32();
        Timestamp = reader.ReadTimestamp();
        TargetSocket = reader.ReadString();
    }
}
