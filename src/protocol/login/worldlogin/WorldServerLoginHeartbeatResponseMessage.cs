/*
 * Receives the server's answer to a heartbeat, whose body is a single version string.
 */
namespace Zuvan;

public sealed class WorldServerLoginHeartbeatResponseMessage() : BaseWorldTcpMessage(WorldTcpMessageType.HeartbeatResponse)
{
    public string Version { get; private set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader) => Version = reader.ReadString();
}
