namespace Vorlesk.StandIn;

/// <summary>The text form of properties that the world-login and definitions servers speak.</summary>
static class OldForm
{
    public static Props ReadOldMap(this ZuvanIncomingMessage reader)
    {
        var map = new PropertyMap();
        map.OldParseMessage(reader);
        return map.Properties;
    }

    public static void WriteOldMap(this ZuvanOutgoingMessage writer, Props props) =>
        new PropertyMap(props).OldWriteMessage(writer);
}
