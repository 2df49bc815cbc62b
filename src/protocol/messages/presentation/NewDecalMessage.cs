/*
 * Describes a decal on the X/Z plane: image, position, size, rotation, priority and expiry, read
 * in that untagged order.
 */
namespace Zuvan;

public sealed class NewDecalMessage() : BaseWorldMessage(WorldMessageType.NewDecal)
{
    public string ImageName { get; set; } = "";

    public long PositionX { get; set; }

    public long PositionZ { get; set; }

    public float SizeX { get; set; }

    public float SizeZ { get; set; }

    public float Rotation { get; set; }

    public int Priority { get; set; }

    public long ExpireTime { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        ImageName = reader.ReadString();
        // Positions are 32-bit integers on the wire and are widened to long here, so ReadInt64
        // would consume the following field too. ExpireTime really is 64 bits wide.
        PositionX = reader.ReadInt32();
        PositionZ = reader.ReadInt32();
        SizeX = reader.ReadSingle();
        SizeZ = reader.ReadSingle();
        Rotation = reader.ReadSingle();
        Priority = reader.ReadInt32();
        ExpireTime = reader.ReadInt64();
    }
}
