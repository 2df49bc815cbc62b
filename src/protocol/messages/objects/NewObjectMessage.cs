/*
 * Carries what a viewer needs to place a new object in the world. TargetMessage handles the first
 * part of the body, and the fields here follow in one fixed order with no tags. ParseMessage and
 * WriteMessage therefore have to change together.
 */
namespace Zuvan;

/// <summary>An object comes into view.</summary>
public sealed class NewObjectMessage() : TargetMessage(WorldMessageType.NewObject)
{
    public string Name { get; set; } = "";

    public Vector3 Location { get; set; }

    public Quaternion Orientation { get; set; }

    public Vector3 ScaleFactor { get; set; }

    public ObjectNodeType ObjectType { get; set; }

    public bool FollowTerrain { get; set; }

    public Vector3 Direction { get; set; }

    public long LastInterp { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Name = reader.ReadString();
        Location = reader.ReadVector();
        Orientation = reader.ReadQuaternion();
        ScaleFactor = reader.ReadVector();
        // The cast checks nothing, so a number outside 0 to 3 is kept as an unnamed value.
        ObjectType = (ObjectNodeType)reader.ReadInt32();
        FollowTerrain = reader.ReadBool();
        // A body that ends before Direction leaves both properties as they were. One that ends
        // after it keeps the new Direction and leaves only LastInterp unchanged.
        try
        {
            Direction = reader.ReadVector();
            LastInterp = reader.ReadTimestamp();
        }
        catch (EndOfStreamException)
        {
            // Both are optional.
        }
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(Name);
        writer.Write(Location);
        writer.Write(Orientation);
        writer.Write(ScaleFactor);
        writer.Write((int)ObjectType);
        writer.Write(FollowTerrain);
        writer.Write(Direction);
        writer.Write(LastInterp);
    }
}

/// <summary>
/// Values follow position, Prop 0 to User 3, and travel as an int, so reordering changes the wire
/// format.
/// </summary>
public enum ObjectNodeType
{
    Prop,
    Npc,
    Item,
    User,
}
