namespace Zuvan;

/// <summary>Reads the answers of the definitions server.</summary>
public static class PrefabTcpMessageFactory
{
    /// <summary>Reads one whole frame. None for a type that is not one of this server's answers.</summary>
    public static DefinitionsResponseMessage? ReadMessage(ZuvanIncomingMessage reader)
    {
        var frame = new ZuvanIncomingMessage(reader.ReadBytes(), reader);
        DefinitionsResponseMessage? message = frame.ReadWorldTcpMessageType() switch
        {
            WorldTcpMessageType.PrefabResponse => new PrefabResponseMessage(),
            WorldTcpMessageType.IconPrefabResponse => new IconPrefabResponseMessage(),
            _ => null,
        };
        message?.ParseWorldTcpMessage(frame);
        return message;
    }
}
