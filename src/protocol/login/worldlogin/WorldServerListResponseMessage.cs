/*
 * Holds the world-login server's answer to a list request, keeping the raw property maps and
 * building typed entries from them on demand.
 */
namespace Zuvan;

public sealed class WorldServerListResponseMessage() : BaseWorldTcpMessage(WorldTcpMessageType.ServerListResponse)
{
    List<Props> entries = [];

    public string Version { get; private set; } = "";
    public byte[] WorldToken { get; private set; } = [];
    public string Error { get; private set; } = "";

    /// <summary>
    /// Builds a new list on each read, so adding to or removing from the result leaves the message
    /// unchanged.
    /// </summary>
    public List<WorldServerEntry> ServerEntries => entries.ConvertAll(entry => new WorldServerEntry(entry));

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        Version = reader.ReadString();
        WorldToken = reader.ReadBytes();
        Error = reader.ReadString();
        entries = reader.ReadList(() => reader.ReadOldMap());
    }
}
