namespace Zuvan;

/// <summary>A request to the definitions server.</summary>
public abstract class DefinitionsRequestMessage(WorldTcpMessageType type) : PropertyRequestMessage(type)
{
    /// <summary>What is asked for, such as "Item" or "ItemIcon".</summary>
    public string TypeMsg { get; set; } = "";

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(TypeMsg);
        base.WriteMessage(writer);
    }
}
