/*
 * Describes one ability by name, icon and description, followed by a list of cooldowns and a set
 * of string properties.
 */
namespace Zuvan;

public sealed class AbilityInfoMessage() : BaseWorldMessage(WorldMessageType.AbilityInfo)
{
    public string Name { get; set; } = "";

    public string Icon { get; set; } = "";

    public string Description { get; set; } = "";

    public List<string> Cooldowns { get; } = [];

    public OrderedDictionary<string, string> Properties { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        Name = reader.ReadString();
        Icon = reader.ReadString();
        Description = reader.ReadString();
        // Appends, so parsing the same instance twice would keep the cooldowns of both.
        Cooldowns.AddRange(reader.ReadList(reader.ReadString));
        reader.ReadPairs(Properties, reader.ReadString);
    }
}
