namespace Zuvan;

// Listing, creating, deleting and selecting characters.
public sealed partial class WorldLoginConnection
{
    const string CharacterIdKey = "characterId";

    byte[]? worldToken;

    /// <summary>What the proxy asks for; empty until the server has given one.</summary>
    public byte[] WorldToken => worldToken ?? [];

    /// <summary>An answer puts a new list in its place, since the main thread may be reading this one.</summary>
    public List<CharacterEntry> CharacterEntries { get; private set; } = [];

    public int NumCharacterSlots { get; private set; }
    public string WorldFilesUrl { get; private set; } = "";
    public long Account { get; private set; }

    /// <summary>Where the selected character is to enter the world.</summary>
    public string ProxyPluginHost { get; private set; } = "";
    public int ProxyPluginPort { get; private set; }

    /// <summary>Asks for the character list. The work is done by the time this returns.</summary>
    public Task<NetworkHelperStatus> GetCharacterEntriesAsync(string version) => Task.FromResult(GetCharacterEntries(version));

    public void GetCharacters(string version)
    {
        if (tcpWorldConnection.Current is null)
        {
            ZuvanLogger.LogWarning("Not connected to tcp world server");
            return;
        }

        ZuvanLogger.LogInfoMessage("GetCharacters");
        GetCharacterEntries(version);
    }

    /// <summary>
    /// The server's answer. Unless its status is false, that is the new character, and now the last of the list.
    /// </summary>
    public CharacterEntry CreateCharacter(Props properties)
    {
        ZuvanLogger.LogInfoMessage($"Creating character with num props: {properties.Count}");
        var answer = AskLoginServer<WorldCharacterCreateResponseMessage>(
            new WorldCharacterCreateMessage { Properties = properties }, "Invalid response to world tcp server character create");
        ZuvanLogger.LogInfoMessage($"Got response: {answer.Properties}");
        var entry = new CharacterEntry(answer.Properties);
        if (entry.Status)
            CharacterEntries = [.. Without(entry.CharacterId), entry];
        return entry;
    }

    public void DeleteCharacter(Props properties)
    {
        var answer = AskLoginServer<WorldCharacterDeleteResponseMessage>(
            new WorldCharacterDeleteMessage { Properties = properties },
            "Invalid response to world tcp server character deletion");
        if (answer.Properties.OidOrNone(CharacterIdKey) is { } deleted)
            CharacterEntries = Without(deleted);
    }

    /// <summary>Selects a character. On success the proxy's address and its token are known.</summary>
    public NetworkHelperStatus GetProxyToken(OID characterId, CancellationToken abandoned = default)
    {
        var request = new WorldCharacterSelectRequestMessage { Properties = { [CharacterIdKey] = characterId } };
        if (!ConnectedToLogin || AskLoginServer(request) is not WorldCharacterSelectResponseMessage { Properties: var answer })
            return NetworkHelperStatus.MasterTcpConnectFailure;

        // Another choice has been made since, and this answer must not be taken for its own.
        abandoned.ThrowIfCancellationRequested();
        if (answer.TryGetValue("errorMessage", out object? refusal))
        {
            client.RefuseCharacter($"{refusal}");
            return NetworkHelperStatus.WorldEnterFailure;
        }

        if (answer.TryGetValue("positionInQueue", out object? position))
        {
            ZuvanLogger.LogInfoMessage("Waiting in rate queue...");
            client.WaitInQueue($"{position}", "Waiting in queue...");
            return NetworkHelperStatus.WorldEnterQueue;
        }

        worldToken = answer["token"] is null ? null : answer.Get<byte[]>("token");
        ProxyPluginHost = answer.String("proxyHostname");
        ProxyPluginPort = answer.Int("proxyPort");
        return StatusOrFailure(answer.String("errorMsg", ""));
    }

    NetworkHelperStatus GetCharacterEntries(string version)
    {
        const string Waiting = "Waiting in CCU queue...";
        ZuvanLogger.LogInfoMessage("Creating get character entries message");
        var answer = AskLoginServer<WorldCharacterResponseMessage>(
            new WorldCharacterRequestMessage { Version = version, AuthToken = account.AuthToken ?? [] },
            "Invalid response to world login");
        if (answer is { Error: "", PositionInQueue: not 0 })
        {
            ZuvanLogger.LogInfoMessage(Waiting);
            client.WaitInQueue($"{answer.PositionInQueue}", Waiting);
            return NetworkHelperStatus.WorldEnterQueue;
        }

        worldToken = answer.WorldToken;
        WorldFilesUrl = answer.WorldFilesUrl;
        Account = answer.Account;
        CharacterEntries = answer.CharacterEntries;
        NumCharacterSlots = answer.CharacterSlots;
        return answer.Error switch
        {
            "" => NetworkHelperStatus.Success,
            UnsupportedVersion => NetworkHelperStatus.UnsupportedClientVersion,
            "You are not a tester." => NetworkHelperStatus.YouAreNotATester,
            _ => NetworkHelperStatus.Unknown,
        };
    }

    List<CharacterEntry> Without(OID id) => CharacterEntries.FindAll(entry => entry.OidOrNone(CharacterIdKey) != id);
}
