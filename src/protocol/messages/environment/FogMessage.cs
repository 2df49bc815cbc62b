/*
 * Carries a fog colour with an integer start and end.
 */
namespace Zuvan;

public sealed class FogMessage() : BaseWorldMessage(WorldMessageType.Fog)
{
    public Color FogColor { get; set; }

    public int FogStart { get; set; }

    public int FogEnd { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // The fields have no names on the wire, so WriteMessage must keep this same order.
        FogColor = reader.ReadColor();
        FogStart = reader.ReadInt32();
        FogEnd = reader.ReadInt32();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(FogColor);
        writer.Write(FogStart);
        writer.Write(FogEnd);
    }
}
