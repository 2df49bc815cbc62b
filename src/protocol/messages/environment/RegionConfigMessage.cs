/*
 * Carries a region's configuration as one string, stored without interpreting it.
 */
namespace Zuvan;

public sealed class RegionConfigMessage() : BaseWorldMessage(WorldMessageType.RegionConfig)
{
    public string ConfigString { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader) => ConfigString = reader.ReadString();
}
