/*
 * Carries a batch of sound changes as a counted list of "on", "off" and "clear" operations.
 * Parsing sorts them into two collections and a flag, and writing turns those back into
 * operations. The order between different kinds is not kept: "on" goes out first, then "off", then
 * "clear".
 */
namespace Zuvan;

public sealed class SoundControlMessage() : BaseWorldMessage(WorldMessageType.SoundControl)
{
    public OrderedDictionary<string, PropertyMap> NewSoundEntries { get; } = [];

    public List<string> FreeSoundEntries { get; } = [];

    public bool ClearSounds { get; private set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // Everything is reset first, so the properties describe only the message parsed last.
        NewSoundEntries.Clear();
        FreeSoundEntries.Clear();
        ClearSounds = false;
        reader.ReadEach(() => ReadOperation(reader));
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        // The count must equal the operations written below: two new sounds, one freed and a clear
        // give 2 + 1 + 1 = 4.
        writer.Write(NewSoundEntries.Count + FreeSoundEntries.Count + (ClearSounds ? 1 : 0));
        foreach ((string name, PropertyMap properties) in NewSoundEntries)
        {
            writer.Write("on");
            writer.Write(name);
            properties.WriteMessage(writer);
        }

        foreach (string name in FreeSoundEntries)
        {
            writer.Write("off");
            writer.Write(name);
        }

        if (ClearSounds)
            writer.Write("clear");
    }

    void ReadOperation(ZuvanIncomingMessage reader)
    {
        switch (reader.ReadString())
        {
            case "on":
                var properties = new PropertyMap();
                // The name precedes its properties on the wire. A repeated name replaces the
                // earlier map, so the last one wins.
                NewSoundEntries[reader.ReadString()] = properties;
                properties.ParseMessage(reader);
                break;
            case "off":
                FreeSoundEntries.Add(reader.ReadString());
                break;
            // Only the flag is set; entries already read from the same message stay.
            case "clear":
                ClearSounds = true;
                break;
        }
    }
}
