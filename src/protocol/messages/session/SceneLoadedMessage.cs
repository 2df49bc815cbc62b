namespace Zuvan;

public sealed class SceneLoadedMessage() : BaseWorldMessage(WorldMessageType.SceneLoaded)
{
    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // The body is a fixed text that says nothing.
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write("sometext");
}
