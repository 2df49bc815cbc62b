/*
 * Carries one ambient light colour, which is the whole body in both directions.
 */
namespace Zuvan;

public sealed class AmbientLightMessage() : BaseWorldMessage(WorldMessageType.AmbientLight)
{
    public Color Color { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => Color = reader.ReadColor();

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write(Color);
}
