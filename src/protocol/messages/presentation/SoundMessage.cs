/*
 * Reads a run of sound operations and folds them into the list of sounds to play. "add" appends a
 * sound, replacing a looping one at the end, and "clear" empties the list. Short action names are
 * turned into file names on the way.
 */
namespace Zuvan;

public sealed class SoundMessage() : BaseWorldMessage(WorldMessageType.Sound)
{
    public bool Clear { get; private set; }

    public List<SoundEntry> Sounds { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => reader.ReadEach(() =>
    {
        string operation = reader.ReadString();
        // Only "add" is followed by a name, so nothing more is read for other operations.
        string? name = operation == "add" ? reader.ReadString() : null;
        // Adding "idle" counts as a clear: it empties the list and sets Clear.
        if (operation == "clear" || name == "idle")
        {
            Sounds.Clear();
            Clear = true;
        }
        else if (name is not null)
        {
            if (Sounds is [.., { Loop: true }])
                Sounds.RemoveAt(Sounds.Count - 1);
            Sounds.Add(new SoundEntry(FileFor(name), SoundSpeed: 1, SoundGain: 1, reader.ReadBool()));
        }
    });

    /// <summary>
    /// Matching is case-sensitive, and a name outside the table passes through: "run" gives
    /// "gravelwalk.wav", "Run" stays "Run".
    /// </summary>
    static string FileFor(string name) => name switch
    {
        "strike" => "swing.wav",
        "run" => "gravelwalk.wav",
        "death" => "ugh.wav",
        _ => name,
    };
}

public sealed record SoundEntry(string SoundName, float SoundSpeed, float SoundGain, bool Loop)
{
    public override string ToString() => Loop ? SoundName + " (looping)" : SoundName;
}
