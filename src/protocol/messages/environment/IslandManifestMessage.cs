/*
 * Names a world, the URL of its files directory and a counted set of string pairs for its files.
 */
namespace Zuvan;

public sealed class IslandManifestMessage() : BaseWorldMessage(WorldMessageType.IslandManifest)
{
    public string WorldName { get; set; } = "";

    public string WorldFilesDirectoryUrl { get; set; } = "";

    public int WorldFileCount { get; set; }

    public OrderedDictionary<string, string> WorldFiles { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        WorldName = reader.ReadString();
        WorldFilesDirectoryUrl = reader.ReadString();
        WorldFileCount = reader.ReadInt32();
        WorldFiles.Clear();
        // A repeated key overwrites the earlier pair, so WorldFiles can hold fewer entries than
        // WorldFileCount.
        for (int i = 0; i < WorldFileCount; i++)
            WorldFiles[reader.ReadString()] = reader.ReadString();
    }
}
