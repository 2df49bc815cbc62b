/*
 * Attaches a mesh to a slot of an object, with optional submeshes.
 */
namespace Zuvan;

public sealed class AttachMessage() : TargetMessage(WorldMessageType.Attach)
{
    public string SlotName { get; set; } = "";

    public string MeshFile { get; set; } = "";

    /// <summary>
    /// Null, not empty, when a newly built message is read without submeshes.
    /// </summary>
    public List<string>? SubmeshNames { get; set; }

    /// <summary>One for each submesh; none where it keeps its own material.</summary>
    public List<string?>? MaterialNames { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        SlotName = reader.ReadString();
        MeshFile = reader.ReadString();
        // Each round adds to both lists, so a submesh and its material share an index. An empty
        // material name is stored as null.
        reader.ReadEach(() =>
        {
            (SubmeshNames ??= []).Add(reader.ReadString());
            (MaterialNames ??= []).Add(reader.ReadString() is { Length: > 0 } material ? material : null);
        });
    }
}
