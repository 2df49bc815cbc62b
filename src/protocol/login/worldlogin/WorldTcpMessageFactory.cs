namespace Zuvan;

/// <summary>Reads the answers of the world-login server.</summary>
public static class WorldTcpMessageFactory
{
    /// <summary>Reads one whole frame. None for a type that is not one of this server's answers.</summary>
    public static BaseWorldTcpMessage? ReadMessage(ZuvanIncomingMessage reader) =>
        ParseFrame(new ZuvanIncomingMessage(reader.ReadBytes(), reader));

    /// <summary>The same for a frame that is already off the stream, without its length.</summary>
    public static BaseWorldTcpMessage? ParseFrame(ZuvanIncomingMessage frame)
    {
        BaseWorldTcpMessage? message = frame.ReadWorldTcpMessageType() switch
        {
            WorldTcpMessageType.CharacterResponse => new WorldCharacterResponseMessage(),
            WorldTcpMessageType.CharacterDeleteResponse => new WorldCharacterDeleteResponseMessage(),
            WorldTcpMessageType.CharacterCreateResponse => new WorldCharacterCreateResponseMessage(),
            WorldTcpMessageType.CharacterSelectResponse => new WorldCharacterSelectResponseMessage(),
            WorldTcpMessageType.ServerListResponse => new WorldServerListResponseMessage(),
            WorldTcpMessageType.HeartbeatResponse => new WorldServerLoginHeartbeatResponseMessage(),
            _ => null,
        };
        message?.ParseWorldTcpMessage(frame);
        return message;
    }
}
