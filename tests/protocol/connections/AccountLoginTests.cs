/*
 * Runs the account login against a scripted TCP server and checks the status that each answer,
 * refusal, timeout or shutdown leads to. LogIn starts the blocking call as a task, the test thread
 * plays the server through Serve, and Finish collects the status. Serve handles one connection, so
 * a login that tries again needs one call for each try.
 */
using static Zuvan.NetworkHelperStatus;

namespace Zuvan.Tests;

public sealed class AccountLoginTests : NetworkTest
{
    readonly ScriptedServer server = new();

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// An answer is a status, a token length and the token. Status 5 is enough without a token. A
    /// token of length 2 with one byte is cut short and counts as a connect failure, while the
    /// length 7FFFFFFF is out of range and gives Unknown.
    /// </summary>
    [Theory]
    [InlineData("00000001 00000001 AA", Success)]
    [InlineData("00000000 00000000", LoginFailure)]
    [InlineData("00000005", BannedFailure)]
    [InlineData("0000000A 00000000", ServerMaintenance)]
    [InlineData("00000009 00000000", MasterTcpConnectFailure)]
    [InlineData("", MasterTcpConnectFailure)]
    [InlineData("00000001", MasterTcpConnectFailure)]
    [InlineData("00000001 00000002 AA", MasterTcpConnectFailure)]
    [InlineData("00000001 7FFFFFFF", Unknown)]
    public void OnlyAWholeAnswerIsASuccess(string answer, NetworkHelperStatus expected)
    {
        Logged.AllowError("out of range");
        var login = LogIn();

        Serve(answer);

        Assert.Equal(expected, login.Finish());
        Assert.Equal(expected == Success, Helper.AccountServer.AuthToken is [0xAA]);
        Assert.Equal("", Helper.WorldLogin.LoginPluginHost);
    }

    /// <summary>
    /// The login makes five tries: after four refusals the fifth can still succeed, and a fifth
    /// refusal ends it.
    /// </summary>
    [Theory]
    [InlineData(4, Success)]
    [InlineData(5, Unknown)]
    public void AnAccountThatIsStillLoggedInGetsAFewTries(int refusals, NetworkHelperStatus expected)
    {
        var login = LogIn();

        for (int i = 0; i < 5; i++)
            Serve(i < refusals ? "00000002 00000000" : "00000001 00000001 AA");

        Assert.Equal(expected, login.Finish());
    }

    [Fact]
    public void ASilentServerEndsTheLoginInTime()
    {
        NetworkTimings.Current.ReceiveTimeout = TimeSpan.FromMilliseconds(20);

        // The listener's backlog completes the connect although nothing accepts it, so it is the
        // wait for an answer that times out.
        Assert.Equal(Unknown, LogIn().Finish());
        Logged.ExpectError("The account request failed");
    }

    [Fact]
    public void AnUnreadableKeyFailsTheLoginBeforeAnythingIsSent()
    {
        ZuvanEncryption.ImportPublicKey("not a key");

        Assert.Equal(Unknown, LogIn().Finish());
        Logged.ExpectError("public key cannot be read");
        Assert.DoesNotContain(Logged.All, line => line.StartsWith("Connecting"));
    }

    [Fact]
    public void TheEndOfTheGameEndsALoginThatIsWaiting()
    {
        NetworkTimings.Current.ReceiveTimeout = Timeout.InfiniteTimeSpan;
        var login = LogIn();
        server.Accept();
        // Receiving the first field shows that the request is under way. With no receive timeout,
        // only the restart can end the login.
        server.Reader.ReadUInt32();

        RestartGame();

        Assert.Equal(MasterTcpConnectFailure, login.Finish());
    }

    Task<NetworkHelperStatus> LogIn() => Waiting.Start(() => Helper.AccountServer.LoginMaster(
        new() { tcpServer = "localhost", tcpPort = (ushort)server.Port, username = "u", password = "p" }));

    void Serve(string answer)
    {
        byte[] expected = Wire(uint.MaxValue, 1, "u", "p", "", false);
        server.Accept();
        // The request has no length in front, so exactly as many bytes are read as are expected.
        Assert.Equal(expected, expected.Select(_ => server.Reader.ReadByte()).ToArray());
        server.Write(Hex.Bytes(answer));
        // Hanging up turns a short answer into an end of stream; otherwise the login would wait
        // for the rest.
        server.HangUp();
    }
}
