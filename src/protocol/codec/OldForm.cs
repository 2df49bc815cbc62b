namespace Zuvan;

/// <summary>Properties as the world-login and definitions servers speak them: each value as text beside a type letter.</summary>
public static class OldForm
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
