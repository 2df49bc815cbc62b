namespace Zuvan;

public static class MasterMessageFactory
{
    /// <summary>Reads one packet's data. None for anything but a resolve answer.</summary>
    public static ResolveResponseMessage? ReadMessage(ZuvanIncomingMessage reader)
    {
        if (reader.ReadMasterMessageType() != MasterMessageType.ResolveResponse)
            return null;
        var message = new ResolveResponseMessage();
        message.ParseMasterMessage(reader);
        return message;
    }
}
