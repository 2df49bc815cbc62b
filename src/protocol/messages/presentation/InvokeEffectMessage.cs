/*
 * Names an effect and carries its arguments as a property map. Both directions put the name first
 * and leave the rest of the body to the map, whose contents Args exposes.
 */
namespace Zuvan;

public sealed class InvokeEffectMessage() : BaseWorldMessage(WorldMessageType.InvokeEffect)
{
    readonly PropertyMap propertyMap = new();

    public string EffectName { get; set; } = "";

    public Props Args => propertyMap.Properties;

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        EffectName = reader.ReadString();
        propertyMap.ParseMessage(reader);
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(EffectName);
        propertyMap.WriteMessage(writer);
    }
}
