/*
 * Switches terrain following on or off through a single flag for the object in the header.
 */
namespace Zuvan;

public sealed class FollowTerrainMessage() : BaseWorldMessage(WorldMessageType.FollowTerrain)
{
    public bool FollowTerrain { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => FollowTerrain = reader.ReadBool();
}
