/*
 * Runs the client's login against a loopback listener that plays the account server. A test starts
 * a request, takes its connection with Accept or Answer, then steps frames and compares the
 * LOGIN_RESPONSE texts gathered in responses. The constructor hooks AwaitRequests in front of the
 * frames, so simulated time waits for the real sockets. A test that leaves a request hanging has
 * to unhook it first, or its next frame would wait for that request.
 */
using System.Net;
using System.Net.Sockets;

namespace Zuvan.Tests;

/// <summary>The login's course when the account server gives a fixed answer and the master server none.</summary>
public sealed class LoginFlowTests : ClientTest
{
    const string LoggingIn = "Logging In ...";
    const string Resolving = "Resolving World ...";

    readonly TcpListener accountServer = new(IPAddress.Loopback, 0);
    readonly List<string> responses;

    public LoginFlowTests()
    {
        responses = Heard("LOGIN_RESPONSE");
        // Port 0 lets the system pick a free port, which can be read back only once the listener
        // has started.
        accountServer.Start();
        Client.MasterServerTcpPort = (ushort)((IPEndPoint)accountServer.LocalEndpoint).Port;

        // The clock stands still while a request is under way, so that no outcome depends on how long that takes.
        Host.BeforeFrame += AwaitRequests;
    }

    public override void Dispose()
    {
        accountServer.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(LoginStatus.NoAccess, "NoAccessFailure")]
    [InlineData(LoginStatus.Banned, "BannedFailure")]
    [InlineData(LoginStatus.ServerMaintenance, "ServerMaintanance")]
    [InlineData(LoginStatus.DatabaseError, "Unable to login")]
    public void ARefusalEndsTheLoginAfterOneAttempt(LoginStatus status, string text)
    {
        Client.Login("ada", "secret");
        using TcpClient answered = Answer(status);
        StepUntil(() => responses.Count == 4, withinSeconds: 20);
        // Five more seconds give a second attempt time to show up as extra responses.
        StepSeconds(5);
        Assert.Equal([LoggingIn, LoggingIn, text, text], responses);
    }

    [Fact]
    public void AMasterThatNeverAnswersEndsTheLoginWithAMessageEvenIfAnEarlierListIsKnown()
    {
        using var master = new RdpServer(new IPEndPoint(IPAddress.Loopback, 0));
        Client.MasterServerRdpPort = (ushort)master.LocalEndPoint.Port;
        // A world known from before must not hide that the master gave no list this time.
        Client.NetworkHelper.SetWorldEntry("Earlier", new([]));
        Client.Login("ada", "secret");
        using TcpClient answered = Answer(LoginStatus.Success);
        StepUntil(() => responses.Count == 4, withinSeconds: 20);
        Assert.Equal([LoggingIn, LoggingIn, Resolving, "Cannot find World Server"], responses);
    }

    [Fact]
    public void FramesGoOnWhileASilentMasterIsBeingConnected()
    {
        using var silent = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        Client.MasterServerRdpPort = (ushort)((IPEndPoint)silent.Client.LocalEndPoint!).Port;
        // The connect attempt stays open for the whole test, so the hook has to go as well: it
        // would wait for a request that does not end.
        NetworkTimings.Current.ConnectTimeout = TimeSpan.FromHours(1);
        Host.BeforeFrame -= AwaitRequests;
        Client.Login("ada", "secret");
        using TcpClient answered = Answer(LoginStatus.Success);
        // A datagram waiting in the socket proves that the connect has begun before the frames are
        // run.
        Waiting.Until(() => silent.Available > 0);
        StepSeconds(5);
        Assert.Equal([LoggingIn, LoggingIn, Resolving], responses);
    }

    [Fact]
    public void AnAbandonedRequestNeitherHoldsUpTheNextNorIsHeard()
    {
        Host.BeforeFrame -= AwaitRequests;
        List<string> registrations = Heard("REGISTER_RESPONSE");
        Client.Login("ada", "secret");
        using TcpClient hangingLogin = Accept();
        Client.AbandonLogin();
        Client.CreateAccount("bob", "secret", "bob@example.com");
        using TcpClient hangingRegistration = Accept();
        Client.Login("cleo", "secret");
        using TcpClient refused = Answer(LoginStatus.Banned);
        // No frame is stepped before the next login, so the Banned answer has come in but is not
        // yet heard when that login replaces it. The wait can pass only if the two hanging
        // requests no longer count as pending, since their connections are still open.
        AwaitRequests();

        Client.Login("dora", "secret");
        using TcpClient answered = Answer(LoginStatus.NoAccess);
        AwaitRequests();
        StepSeconds(5);
        Assert.Equal([LoggingIn, LoggingIn, "NoAccessFailure", "NoAccessFailure"], responses);
        Assert.Empty(registrations);
    }

    static void AwaitRequests() => Waiting.Until(() => PendingRequests.Count == 0);

    TcpClient Accept() => accountServer.AcceptTcpClientAsync().Finish();

    /// <summary>
    /// Takes the next connection and writes the status as an int, then a token, even for a refusal.
    /// The caller owns the returned client and keeps it open until its test ends.
    /// </summary>
    TcpClient Answer(LoginStatus status)
    {
        TcpClient client = Accept();
        var answer = new ZuvanOutgoingMessage();
        answer.Write((int)status);
        answer.Write("token");
        client.GetStream().Write(answer.Written);
        return client;
    }
}
