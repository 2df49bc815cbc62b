namespace Zuvan;

/// <summary>Asks the master server where a world runs.</summary>
public sealed class ResolveMessage() : BaseMasterMessage(MasterMessageType.Resolve)
{
    public string WorldName { get; set; } = "";
    public string UserName { get; set; } = "";

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(WorldName);
        writer.Write(UserName);
    }
}
