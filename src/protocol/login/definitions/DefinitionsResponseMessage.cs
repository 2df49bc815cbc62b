namespace Zuvan;

/// <summary>An answer of the definitions server.</summary>
public abstract class DefinitionsResponseMessage(WorldTcpMessageType type) : PropertyResponseMessage(type)
{
    /// <summary>Selects the answer's handlers.</summary>
    public string TypeMsg { get; private set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        TypeMsg = reader.ReadString();
        base.ParseMessage(reader);
    }
}
