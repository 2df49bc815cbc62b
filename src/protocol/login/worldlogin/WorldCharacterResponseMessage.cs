namespace Zuvan;

/// <summary>The account's characters, or its place in the login queue.</summary>
public sealed class WorldCharacterResponseMessage() : BaseWorldTcpMessage(WorldTcpMessageType.CharacterResponse)
{
    List<Props> entries = [];

    public string Version { get; private set; } = "";
    public byte[] WorldToken { get; private set; } = [];
    public string Error { get; private set; } = "";
    public string WorldFilesUrl { get; private set; } = "";
    public long Account { get; private set; }
    public int CharacterSlots { get; private set; }
    public int PositionInQueue { get; private set; }

    public List<CharacterEntry> CharacterEntries => entries.ConvertAll(entry => new CharacterEntry(entry));

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        Version = reader.ReadString();
        WorldToken = reader.ReadBytes();
        Error = reader.ReadString();
        WorldFilesUrl = reader.ReadString();
        Account = reader.ReadInt64();
        CharacterSlots = reader.ReadInt32();
        entries = reader.ReadList(() => reader.ReadOldMap());

        // Servers without a login queue end here.
        if (reader.Remaining >= sizeof(int))
            PositionInQueue = reader.ReadInt32();
    }
}
