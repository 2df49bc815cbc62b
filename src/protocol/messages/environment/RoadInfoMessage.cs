/*
 * Describes a road by its name, its points and a half width that may be missing from the end of
 * the body.
 */
namespace Zuvan;

public sealed class RoadInfoMessage() : BaseWorldMessage(WorldMessageType.RoadInfo)
{
    public string Name { get; set; } = "";

    public List<Vector3> Points { get; private set; } = [];

    /// <summary>-1 when the server sent none.</summary>
    public int HalfWidth { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        Name = reader.ReadString();
        Points = reader.ReadList(reader.ReadVector);
        // A body that ends after the points is still accepted, so the road keeps its name and
        // points. Other exceptions pass on to the caller.
        try
        {
            HalfWidth = reader.ReadInt32();
        }
        catch (EndOfStreamException)
        {
            HalfWidth = -1;
            Log.Error("!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!! RoadInfoMessage Exception");
        }
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(Name);
        writer.WriteList(Points, writer.Write);
        writer.Write(HalfWidth);
    }
}
