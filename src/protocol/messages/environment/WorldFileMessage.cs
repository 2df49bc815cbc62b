namespace Zuvan;

/// <summary>Names the scene to load, and perhaps where the player stands in it.</summary>
public sealed class WorldFileMessage() : BaseWorldMessage(WorldMessageType.WorldFile)
{
    public string WorldFileName { get; set; } = "";

    public bool HasLoc { get; set; }

    public Vector3 Location { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        WorldFileName = reader.ReadString();
        HasLoc = reader.ReadBool();
        if (HasLoc)
            Location = reader.ReadVector();
    }
}
