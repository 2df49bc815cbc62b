namespace Zuvan;

/// <summary>The list of worlds, and whether the one named is settled on or the player is to choose.</summary>
public sealed class ResolveResponseMessage() : BaseMasterMessage(MasterMessageType.ResolveResponse)
{
    const int FirstMarkerWithList = 2;

    public string WorldName { get; private set; } = "";
    public bool Status { get; private set; }
    public string Hostname { get; private set; } = "";
    public int Port { get; private set; }
    public string? PatcherUrl { get; private set; }
    public string? UpdateUrl { get; private set; }
    public List<WorldServerEntry> ServerEntries { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        WorldName = reader.ReadString();
        Status = reader.ReadBool();
        Hostname = reader.ReadString();
        Port = reader.ReadInt32();
        try
        {
            PatcherUrl = reader.ReadString();
            UpdateUrl = reader.ReadString();
            if (reader.ReadInt16() >= FirstMarkerWithList)
                ReadServerEntries(reader);
        }
        catch (EndOfStreamException)
        {
            // Everything after the port is optional, and what was read of it stands.
        }
    }

    void ReadServerEntries(ZuvanIncomingMessage reader)
    {
        int count = reader.ReadInt16();
        ServerEntries.Clear();
        var codec = new EncodedObjectIO(reader);
        for (int i = 0; i < count; i++)
            ServerEntries.Add(new WorldServerEntry(codec.ReadPropertyMap()));
    }
}
