namespace Zuvan;

/// <summary>A whole pose. Its last field differs by direction: the client sends an update number, the server a flag.</summary>
public sealed class DirLocOrientMessage() : DirectionMessage(WorldMessageType.DirLocOrient)
{
    public Quaternion Orientation { get; set; }

    public long UpdateId { get; set; }

    public bool Correction { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Orientation = reader.ReadQuaternion();
        try
        {
            Correction = reader.ReadBool();
        }
        catch (EndOfStreamException e)
        {
            Log.Error("Exception DirLocOrientMessage " + e.Message);
        }
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(Orientation);
        writer.Write(UpdateId);
    }
}
