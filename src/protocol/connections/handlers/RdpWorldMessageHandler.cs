using System.Net;

namespace Zuvan;

/// <summary>The world proxy over reliable UDP. Without a dispatcher of its own, messages go straight to the shared one.</summary>
public sealed class RdpWorldMessageHandler(IPEndPoint remote, MessageDispatcher? dispatcher, HandlerContext context)
    : RdpMessageHandler(remote, context)
{
    readonly WorldMessageIntake intake = new(dispatcher, context.AdjustTimestamp);

    protected override void HandleMessage(byte[] buffer, IPEndPoint sender) => intake.Take(buffer, sender);
}
