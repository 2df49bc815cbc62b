/*
 * Reads meshes in the older layout into the inherited list; no load flag follows, so
 * ForceInstantLoad stays false.
 */
namespace Zuvan;

public sealed class OldModelInfoMessage() : ModelInfoMessage(WorldMessageType.OldModelInfo)
{
    public override void ParseMessage(ZuvanIncomingMessage reader) =>
        ModelInfo.AddRange(reader.ReadList(() => ReadMesh(new OldMeshInfo(), reader)));
}
