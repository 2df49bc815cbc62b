namespace Zuvan;

public sealed class TrackLocationInterpolationMessage() : BaseWorldMessage(WorldMessageType.TrackLocationInterpolation)
{
    public long ParticleOid { get; set; }

    public int TimeToImpact { get; set; }

    public Vector3 Location { get; set; }

    public long Timestamp { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // Nothing handles this message and its layout is not agreed, so the body is skipped.
    }
}
