using System.Net;
using System.Net.Sockets;

namespace Vorlesk.Journeys;

/// <summary>
/// Whichever server fails, and whenever, the player gets a message or the login scene, and can play once it is back.
/// </summary>
public sealed class FailingServersJourney : GameJourney
{
    /// <summary>
    /// Filled by the recorder as events arrive, so the last entry is the answer to the latest
    /// login.
    /// </summary>
    readonly List<string> responses;
    readonly List<string> disconnects;

    public FailingServersJourney()
    {
        responses = RecordEvents(ClientEvents.LoginResponse);
        disconnects = RecordEvents(ClientEvents.Disconnected);
        Logged.AllowWarning("");
    }

    [Fact]
    public void ADeadMasterServerEndsTheLoginWithAMessage()
    {
        Kill(StandIn.Master);
        LogInUntilItFails();
        Assert.Equal("Unable to connect to Master Server", responses[^1]);
        Logged.ExpectError("Exception connecting to rdp master server");

        Revive(StandIn.Master);
        EnterWorld();
    }

    [Fact]
    public void ADeadWorldLoginServerEndsTheLoginWithAMessage()
    {
        Kill(StandIn.WorldLogin);
        LogInUntilItFails();
        Assert.Equal("Unable to connect to tcp world server", responses[^1]);
        Logged.ExpectError("Unable to connect to tcp world server");

        Revive(StandIn.WorldLogin);
        EnterWorld();
    }

    [Fact]
    public void AWorldLoginServerThatDiesUnderItsQueueEndsTheLoginWithAMessage()
    {
        StandIn.WorldLogin.LoginQueuePosition = 5;
        LogInUntilItFails();
        // The login has not failed yet: place 5 in the queue has merely kept the player in the
        // login scene for 20 seconds. The server dies only now, and so the message must come from
        // the lost connection.
        Kill(StandIn.WorldLogin);
        StepUntil(() => responses[^1] == "Unable to connect to server");
        Logged.AllowError("Exception");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWorldLoginServerThatDiesUnderTheCharacterScreenLeadsToTheLoginScene(bool pressesPlay)
    {
        OID? character = OID.fromLong(TheCharacter().Id);
        SignIn();
        Kill(StandIn.WorldLogin);
        if (pressesPlay)
            Client.EnterGameWorld(character);
        Logged.AllowError("Got an exception in world connect");
        AssertThrownOutAndBack(StandIn.WorldLogin, withinSeconds: 21);
    }

    [Fact]
    public void ADeadWorldLoginServerTurnsALogoutIntoTheLoginScene()
    {
        EnterWorld();
        Kill(StandIn.WorldLogin);
        NetworkAPI.SendLogoutMessage();
        Logged.AllowError("Unable to connect to tcp world server");
        AssertThrownOutAndBack(StandIn.WorldLogin, withinSeconds: 5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADeadProxyTurnsEnteringIntoTheLoginScene(bool overTcp)
    {
        OID? character = OID.fromLong(TheCharacter().Id);
        LaunchOver(overTcp);
        SignIn();
        Kill(StandIn.Proxy);
        Client.EnterGameWorld(character);
        AssertThrownOutAndBack(StandIn.Proxy, withinSeconds: 5);
        Logged.ExpectError("Failed to connect to rdp world server");
        Logged.ExpectError("World Connect Status: WorldConnectFailure");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AProxyThatDiesUnderThePlayerLeadsToTheLoginScene(bool overTcp)
    {
        LaunchOver(overTcp);
        EnterWorld();
        // Shows that the chosen transport is really in use, or both cases could test the same one.
        Assert.Equal(overTcp, Client.NetworkHelper.Proxy.UseTCP);
        StepSeconds(6);
        Kill(StandIn.Proxy);
        Logged.AllowError("Hartbeat timeout");
        AssertThrownOutAndBack(StandIn.Proxy, withinSeconds: 21);
    }

    [Fact]
    public void AProxyThatDiesDuringTheSceneLoadLeadsToTheLoginScene()
    {
        OID? character = OID.fromLong(TheCharacter().Id);
        SignIn();
        Client.EnterGameWorld(character);
        // Waits for the flag and not for a time, so that the proxy dies while the scene is still
        // loading.
        StepUntil(() => World.sceneInLoading);
        Kill(StandIn.Proxy);
        AssertThrownOutAndBack(StandIn.Proxy, withinSeconds: 5);
    }

    [Fact]
    public void AProxyThatAcceptsButNeverAnswersIsGivenTenSeconds()
    {
        OID? character = OID.fromLong(TheCharacter().Id);
        SignIn();
        StandIn.Proxy.Silent = true;
        Client.EnterGameWorld(character);
        // Together with the wait below, this allows the disconnect only between 9.5 and 14.5
        // seconds after the entry.
        StepSeconds(9.5f);
        Assert.Empty(disconnects);
        AwaitScene(LoginScene.Name, withinSeconds: 5);
        Assert.Single(disconnects);
    }

    [Fact]
    public void TwentySecondsWithoutAHeartbeatEchoLoadTheLoginScene()
    {
        EnterWorld();
        StepSeconds(30);
        StandIn.World.Feature<Sessions>().EchoesHeartbeats = false;
        // At 14 seconds without an echo the player must still be in the valley. The next wait ends
        // at 21 seconds, so the limit of 20 lies inside the window.
        StepSeconds(14);
        Assert.Equal(WorldScenes.ValleyName, Scenes.ActiveName);
        AwaitScene(LoginScene.Name, withinSeconds: 7);
        Logged.ExpectError("Hartbeat timeout Loading Login");
        Player.WaitFor("The connection to the server was lost");

        StandIn.World.Feature<Sessions>().EchoesHeartbeats = true;
        EnterWorld();
        // Longer than the 20 second limit, so a watchdog that still counted from the first session
        // would show here.
        StepSeconds(30);
        Assert.Equal(WorldScenes.ValleyName, Scenes.ActiveName);
    }

    [Fact]
    public void TwoMinutesWithoutAnyMessageEndTheSession()
    {
        // With no echo at all, the other watchdog is never armed.
        StandIn.World.Feature<Sessions>().EchoesHeartbeats = false;
        PacketLoss = 0;
        EnterWorld();
        // Only after the entry, which needs the proxy's answers.
        StandIn.Proxy.Silent = true;
        // Longer frames keep the test short: 118 seconds take 472 steps.
        Host.FrameSeconds = 0.25f;
        // No disconnect may come by 118 seconds and one must come by 123, which encloses the two
        // minutes.
        StepSeconds(118);
        Assert.Empty(disconnects);
        AwaitScene(LoginScene.Name, withinSeconds: 5);
        Assert.Single(disconnects);
        Logged.ExpectError("Disconnected player due to not getting a message");

        StandIn.Proxy.Silent = false;
        EnterWorld();
    }

    [Fact]
    public void TheDefinitionsChannelResumesInOrderAndThePlayerStaysInTheWorld()
    {
        NetworkTimings.Current.RetryPause = TimeSpan.FromMilliseconds(20);
        EnterWorld();
        List<string> answered = [];
        foreach (string kind in new[] { "First", "Second", "Third" })
            Listener().ListenForDefinitions(kind, _ => answered.Add(kind));
        Client.NetworkHelper.GetPrefabs([], "First");
        // The first answer proves that the channel worked before it is cut.
        StepUntil(() => answered.Count == 1);

        Kill(StandIn.Definitions);
        // Both requests are made while the server is dead. They must be kept through the failed
        // retries of the next two seconds and be answered in the order in which they were made.
        Client.NetworkHelper.GetPrefabs([], "Second");
        Client.NetworkHelper.GetIconPrefabs([], "Third");
        StepSeconds(2);
        Revive(StandIn.Definitions);
        StepUntil(() => answered.Count == 3);
        Assert.Equal(["First", "Second", "Third"], answered);
        Assert.Equal(GameState.World, Client.ZuvanState);
        Logged.ExpectError("Read message from prefab server got");
    }

    [Fact]
    public void AStoppedServerKeepsItsPortFromOtherPrograms()
    {
        Kill(StandIn.Definitions);
        using var intruder = new TcpListener(IPAddress.Loopback, StandIn.Definitions.Port);
        Assert.Throws<SocketException>(intruder.Start);
        Revive(StandIn.Definitions);
    }

    void LaunchOver(bool tcp) => Launch(deployment => deployment with { Servers = deployment.Servers with { UseTcp = tcp } });

    /// <summary>
    /// Launches anew and gives the login 20 seconds, but checks only that the player is still in
    /// the login scene. The caller checks the message.
    /// </summary>
    void LogInUntilItFails()
    {
        Launch();
        Client.Login(TheAccount().Name, Password);
        StepSeconds(20);
        Assert.Equal(LoginScene.Name, Scenes.ActiveName);
    }

    /// <summary>
    /// The text is looked for before the server is revived and the new login begins, while the
    /// login scene still shows why the player was thrown out.
    /// </summary>
    void AssertThrownOutAndBack(Server dead, float withinSeconds)
    {
        AwaitScene(LoginScene.Name, withinSeconds);
        Assert.Contains(Player.Texts, text => text.StartsWith("Unable to connect") || text.EndsWith("was lost."));
        Revive(dead);
        EnterWorld();
        Assert.Equal(GameState.World, Client.ZuvanState);
    }
}
