/*
 * Tests the world login, which keeps one TCP connection for the character list, creation,
 * deletion, selection and heartbeats. StartConnect leaves the login running with its connection
 * accepted, and Connect also answers it with a list. After that the calls block on the test
 * thread, so their answers must be written before they are made, and they are read in the order
 * written. World.Told collects what the game was told, and CharacterEntries is the list that the
 * calls keep up to date.
 */
using static Zuvan.NetworkHelperStatus;

namespace Zuvan.Tests;

public sealed class WorldLoginTests : NetworkTest
{
    readonly ScriptedServer server = new();

    IEnumerable<long> CharacterIds => Helper.WorldLogin.CharacterEntries.Select(entry => entry.CharacterId.ToLong());

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("", Success)]
    [InlineData("Unsupported client version", UnsupportedClientVersion)]
    [InlineData("You are not a tester.", YouAreNotATester)]
    [InlineData("Closed", Unknown)]
    public void TheListIsAskedForUntilTheQueueIsThrough(string error, NetworkHelperStatus expected)
    {
        var connecting = StartConnect();

        // A list with a queue position is reported to the game and the request is made again on
        // the same connection; position 0 ends the loop. The 7 is the token that StartConnect
        // sets.
        Assert.Equal(Wire(10, "v", new byte[] { 7 }), server.Answer(List(position: 2)));
        server.Answer(List(position: 1));
        server.Answer(List(error));

        Assert.Equal(expected, connecting.Finish());
        Assert.Equal(["queue|2|Waiting in CCU queue...", "queue|1|Waiting in CCU queue..."], World.Told);
        // This holds in the rows with an error too, so a failed login still leaves the characters
        // of the lists it received.
        Assert.Equal([1, 2], CharacterIds);
        WorldLoginConnection login = Helper.WorldLogin;
        Assert.Equal((server.Host, 5, 3), (login.LoginPluginHost, login.Account, login.NumCharacterSlots));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void AServerThatHangsUpOrKeepsTalkingNonsenseIsGivenUp(int wrongAnswers)
    {
        Logged.AllowError("Exception System.IO.");
        var connecting = StartConnect();

        // Ten wrong answers exhaust the login while the connection stays open. A single one does
        // not, so in that row the server hangs up to end it.
        for (int i = 0; i < wrongAnswers; i++)
            server.Answer(Frame(14, "v"));
        if (wrongAnswers == 1)
            server.HangUp();

        Assert.Equal(Unknown, connecting.Finish());
        Logged.ExpectError("Invalid response to world login");
    }

    [Fact]
    public void DisconnectingQuietlyEndsARequestThatIsWaiting()
    {
        NetworkTimings.Current.ReceiveTimeout = Timeout.InfiniteTimeSpan;
        var connecting = StartConnect();
        // Reading the request makes sure that the login is waiting for its answer when the
        // disconnect comes.
        server.Reader.ReadBytes();

        Helper.Disconnect();

        Assert.Equal(Unknown, connecting.Finish());
        Assert.Equal(WorldTcpConnectFailure, Helper.WorldLogin.LoginServerHeartbeat("v"));
    }

    [Fact]
    public void CreatingAndDeletingKeepTheListInStep()
    {
        Connect();
        // Three answers are laid out ahead, one for each call below: a refused creation, a created
        // character 1 and a deletion.
        server.Write([.. Frame(6, new Props { ["status"] = false }), .. Frame(6, Character(1)), .. Frame(4, Character(2))]);

        Assert.False(Helper.WorldLogin.CreateCharacter([]).Status);
        Assert.Equal([1, 2], CharacterIds);
        Helper.WorldLogin.CreateCharacter([]);
        // Character 1 was already listed, so its creation moves it to the end instead of adding it
        // twice.
        Assert.Equal([2, 1], CharacterIds);
        Helper.WorldLogin.DeleteCharacter(Character(2));
        Assert.Equal([1], CharacterIds);
    }

    [Fact]
    public void ASelectionIsRefusedOrQueuedOrNamesTheProxy()
    {
        Connect();

        // An "errorMessage" is passed on to the game and fails the entry. The "errorMsg" used
        // further down is matched against known texts instead, and gives a status even though the
        // answer also names a proxy.
        Assert.Equal(WorldEnterFailure, Select(new() { ["errorMessage"] = "Full" }));
        Assert.Equal(WorldEnterQueue, Select(new() { ["positionInQueue"] = 4 }));
        // The token key is present but null, which is an error and not a refusal.
        Assert.Throws<PropertyException>(() => Select(new() { ["token"] = null }));
        Props proxy = new() { ["token"] = new byte[] { 1 }, ["proxyHostname"] = ":same", ["proxyPort"] = 9 };
        Assert.Equal(Success, Select(proxy));
        Assert.Equal(UnsupportedClientVersion, Select(new(proxy) { ["errorMsg"] = "Unsupported client version" }));

        Assert.Equal(["character|Full", "queue|4|Waiting in queue..."], World.Told);
        // The host name is kept just as it was sent, ":same" included.
        Assert.Equal((":same", 9), (Helper.WorldLogin.ProxyPluginHost, Helper.WorldLogin.ProxyPluginPort));

        NetworkHelperStatus Select(Props answer)
        {
            server.Write(Frame(9, new PropertyMap(answer)));
            return Helper.WorldLogin.GetProxyToken(OID.fromLong(1)!);
        }
    }

    [Fact]
    public void AnUnreadableFrameKeepsTheConnectionButABadLengthClosesIt()
    {
        Connect();
        // The first frame lacks its version, but its length is right, so the next one is still
        // found and succeeds. A length of -1 leaves no way to find another frame, so the
        // connection is closed and the last call fails without reading.
        server.Write([.. Frame(14), .. Frame(14, "v"), .. Wire(-1)]);

        Assert.Throws<EndOfStreamException>(() => Helper.WorldLogin.LoginServerHeartbeat("v"));
        Assert.Equal(Success, Helper.WorldLogin.LoginServerHeartbeat("v"));
        Assert.Throws<InvalidDataException>(() => Helper.WorldLogin.LoginServerHeartbeat("v"));
        Assert.Equal(WorldTcpConnectFailure, Helper.WorldLogin.LoginServerHeartbeat("v"));
    }

    static Props Character(long id) => new() { ["characterId"] = OID.fromLong(id) };

    /// <summary>
    /// After the error and an empty text come account 5, 3 slots, the count 2 with its two
    /// characters, and the queue position.
    /// </summary>
    static byte[] List(string error = "", int position = 0) =>
        Frame(2, "v", Array.Empty<byte>(), error, "", 5L, 3, 2, Character(1), Character(2), position);

    Task<NetworkHelperStatus> StartConnect()
    {
        Helper.AccountServer.AuthToken = [7];
        // The login looks up the server by world name, so the entry has to be set before it
        // starts.
        Helper.SetWorldEntry("w", new(new() { ["hostname"] = server.Host, ["port"] = server.Port }));
        // The started function itself returns a task, and Unwrap makes Finish wait for the login's
        // own result.
        var connecting = Waiting.Start(() => Helper.WorldLogin.ConnectToLoginAsync("w", "v", default)).Unwrap();
        server.Accept();
        return connecting;
    }

    void Connect()
    {
        var connecting = StartConnect();
        server.Answer(List());
        Assert.Equal(Success, connecting.Finish());
    }
}
