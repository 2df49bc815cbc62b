/*
 * Carries a single quaternion as the whole body, read and written without calling the base
 * methods.
 */
namespace Zuvan;

public sealed class OrientationMessage() : BaseWorldMessage(WorldMessageType.Orientation)
{
    public Quaternion Orientation { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => Orientation = reader.ReadQuaternion();

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write(Orientation);
}
