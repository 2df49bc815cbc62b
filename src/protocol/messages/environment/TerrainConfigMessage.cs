/*
 * Carries a terrain configuration as two strings, first the kind and then the configuration
 * itself, neither interpreted here.
 */
namespace Zuvan;

public sealed class TerrainConfigMessage() : BaseWorldMessage(WorldMessageType.TerrainConfig)
{
    public string ConfigKind { get; set; } = "";

    public string ConfigString { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        ConfigKind = reader.ReadString();
        ConfigString = reader.ReadString();
    }
}
