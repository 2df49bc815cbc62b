/*
 * Carries one flag as the whole body, in the same form both ways.
 */
namespace Zuvan;

public sealed class LoadingStateMessage() : BaseWorldMessage(WorldMessageType.LoadingState)
{
    public bool LoadingState { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => LoadingState = reader.ReadBool();

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write(LoadingState);
}
