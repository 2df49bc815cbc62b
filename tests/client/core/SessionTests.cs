/*
 * Covers the session from choosing a character to being back at the login screen. ListHero fills
 * in a world and a character, and Play enters the world with it through the proxy connection.
 * Sockets run in real time while frames run on the simulated clock, so tests wait for a sent
 * packet or a state before they go on. StartupTimeout is long where a connect must stay pending
 * and zero where it must fail.
 */
using System.Net;
using System.Net.Sockets;

namespace Zuvan.Tests;

/// <summary>Entering and leaving the world. The proxy is a socket that says nothing unless the test does.</summary>
public sealed class SessionTests : ClientTest
{
    /// <summary>
    /// Shares its id with PlayerOid, so the player's object belongs to the listed character.
    /// </summary>
    static readonly OID hero = OID.fromLong(PlayerOid)!;

    [Fact]
    public void EnteringTheWorldIsCompleteWhenTheAnswerAndThePlayerHaveCome()
    {
        List<string> responses = Heard("LOGIN_RESPONSE");
        Client.StartupTimeout = Waiting.Limit;
        Play(ProxyPort);
        // The request to the proxy must have gone out before its answer is fed in.
        Waiting.Until(() => Client.NetworkHelper.Proxy.PacketsSentCounter == 1);
        Receive(NewObject(PlayerOid), new AuthorizedLoginResponseMessage { Oid = PlayerOid, Success = true, Version = "1.5.2" });
        Step();
        // The player's object came ahead of the answer here and does not count. Only the one
        // received after the answer completes the entry.
        Assert.Equal(WorldConnectionState.ConnectingToProxy, Client.ConnectionState);

        Receive(NewObject(PlayerOid));
        Step(2);
        Assert.Equal((GameState.World, WorldConnectionState.ConnectedToProxy), (Client.ZuvanState, Client.ConnectionState));
        // World 4 comes from the character's entry, and version 1.5.2 sets ServerRelease1_5.
        Assert.Equal((4, true, false),
            (Client.CurrentWorld, Client.LoginAnswer.ServerRelease1_5, Client.LoginAnswer.FullyInitialized));
        Assert.Equal(["Success"], responses);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AProxyThatIsSilentOrDownLeadsBackToTheLogin(bool listening)
    {
        List<string> disconnected = Heard("DISCONNECTED");
        // With no time allowed, a silent proxy fails at once. Port 0 covers the case of a proxy
        // that is down.
        Client.StartupTimeout = TimeSpan.Zero;
        Logged.AllowError("Failed to connect to rdp world server");
        Logged.AllowError("World Connect Status: WorldConnectFailure");
        Play(listening ? ProxyPort : 0);
        Waiting.Until(() => Client.ConnectionState == WorldConnectionState.Disconnecting);
        Step(2);
        Assert.Single(disconnected);
        Assert.Equal((GameState.Login, "Login"), (Client.ZuvanState, Client.LoadLevelName));
    }

    [Fact]
    public void AReplacedConnectFailsWithoutTouchingTheState()
    {
        Client.StartupTimeout = Waiting.Limit;
        ListHero(ProxyPort);
        Task<bool> first = Client.ConnectToProxy();
        Waiting.Until(() => Client.NetworkHelper.Proxy.PacketsSentCounter == 1);
        // The second connect takes the place of the first and stays pending, so its task is not
        // awaited. The first returns false and must leave the state to its successor.
        _ = Client.ConnectToProxy();
        Assert.False(first.Finish());
        Assert.Equal(WorldConnectionState.ConnectingToProxy, Client.ConnectionState);
    }

    [Fact]
    public void APortalForAnUnknownCharacterConnectsNowhere()
    {
        // No character has been listed, so there is nothing to connect to and no message may be
        // queued.
        Client.EnterGameWorld(hero);
        Step();
        Assert.Equal((WorldConnectionState.Disconnected, 0), (Client.ConnectionState, MessageDispatcher.Instance.MessageCount));
        Logged.ExpectError("The account has no character");
    }

    [Fact]
    public void AWorldLoginServerThatIsDownIsReportedOnTheLoginScreen()
    {
        List<string> responses = Heard("LOGIN_RESPONSE");
        // The connection that fails is to port 0 of the world entry. The argument is merely the
        // character's proxy port.
        ListHero(0);
        Assert.False(Client.ConnectToLogin().Finish());
        Step();
        Assert.Equal(["Unable to connect to tcp world server"], responses);
        Assert.Equal(WorldConnectionState.Disconnected, Client.ConnectionState);
        Logged.ExpectError(responses[0]);
    }

    [Fact]
    public void ASilentWorldLoginServerCanBeLeftForAnotherSignIn()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        // Without a receive timeout the silent server cannot end the attempt, which leaves that to
        // AbandonLogin.
        NetworkTimings.Current.ReceiveTimeout = Timeout.InfiniteTimeSpan;
        List<string> responses = Heard("LOGIN_RESPONSE");
        // The assignment inside the call makes the entry's name and the chosen world the same.
        Client.NetworkHelper.SetWorldEntry(Client.WorldId = "Vorlesk", new(new Props
        { ["hostname"] = "127.0.0.1", ["port"] = ((IPEndPoint)silent.LocalEndpoint).Port }));
        Task<bool> connect = Client.ConnectToLogin();
        using TcpClient unanswered = silent.AcceptTcpClientAsync().Finish();
        StepSeconds(1);
        // The attempt still blocks a new sign-in after one second but no longer after six,
        // although it is still pending.
        Assert.True(Client.IsPastSignIn);
        StepSeconds(5);
        Assert.False(Client.IsPastSignIn);

        Client.AbandonLogin();
        // Abandoning makes the connect return false and tells the listeners nothing.
        Assert.False(connect.Finish());
        Step();
        Assert.Equal((WorldConnectionState.Disconnected, 0), (Client.ConnectionState, responses.Count));
    }

    /// <summary>
    /// At the login there is nothing to end. From the other states each event comes once, and
    /// leaving the character screen loads two scenes where leaving the world loads one.
    /// </summary>
    [Theory]
    [InlineData(GameState.Login, 0, 0)]
    [InlineData(GameState.Character, 1, 2)]
    [InlineData(GameState.World, 1, 1)]
    public void RequestsToDisconnectAreCarriedOutOnce(GameState from, int events, int loads)
    {
        List<string> disconnected = Heard("DISCONNECTED"), loggedOut = Heard("LOGGED_OUT");
        List<string> loading = Heard("LOADING_SCENE_START");
        Client.ZuvanState = from;
        // The first request runs to its end as a routine before the second is made, which must add
        // nothing to the counts.
        Waiting.Start(Client.Disconnected).Finish();
        Client.Disconnected();
        StepSeconds(1);
        Assert.Equal((events, events, loads), (disconnected.Count, loggedOut.Count, loading.Count));
        Assert.Equal(GameState.Login, Client.ZuvanState);
    }

    [Fact]
    public void ALogoutEndsTheSessionAndTheLoginScreenIsThenLeftInPeace()
    {
        EnterWorld();
        // Kept here because World.Player is null after the logout, while the body still has to be
        // checked for removal.
        SceneObject body = Player.GameObject!;
        List<string> loggedOut = Heard("LOGGED_OUT");
        Receive(new LogoutMessage());
        // Over two minutes without any server traffic: no timeout may log out a second time from
        // the login screen.
        StepSeconds(130);
        Assert.Single(loggedOut);
        Assert.Equal((null, 0, false), (World.Player, World.PlayerId, body.Alive));
    }

    [Fact]
    public void ASceneThatDoesNotExistEndsTheSession()
    {
        EnterWorld();
        Receive(new WorldFileMessage { WorldFileName = "Nowhere" });
        StepUntil(() => Client.ZuvanState == GameState.Login && !World.sceneInLoading);
        Logged.ExpectError("Nowhere");
    }

    [Fact]
    public void AStreamedSceneIsLoadedWhenItsStreamersAre()
    {
        Scenes.Register("Plains", () => [new SceneObject { Tag = ZuvanStreamer.Tag }.With<Tiles>()]);
        List<string> ended = Heard("LOADING_SCENE_END");
        Client.streamer = true;
        Client.LoadLevel("Plains");
        StepSeconds(5);
        // The scene itself is there, but none of its 4 tiles are, so the end of loading is not
        // announced.
        Assert.Empty(ended);

        Scenes.Find<Tiles>()!.Loaded = 4;
        StepSeconds(0.5f);
        Assert.Equal(["streamer"], ended);
    }

    /// <summary>
    /// Lists one world and one character in the client. The two ports are separate: the world's is
    /// fixed at 0, and the character's is the proxy to connect to.
    /// </summary>
    static void ListHero(int proxyPort)
    {
        Client.NetworkHelper.Proxy.UseTCP = true;
        Client.WorldId = "Vorlesk";
        Client.NetworkHelper.SetWorldEntry("Vorlesk", new(new Props { ["hostname"] = "127.0.0.1", ["port"] = 0 }));
        Client.CharacterEntries.Add(
            new(new Props { ["characterId"] = hero, ["world"] = 4, ["hostname"] = "127.0.0.1", ["port"] = proxyPort }));
    }

    void Play(int proxyPort)
    {
        ListHero(proxyPort);
        // The client has to be at character selection first, as a disconnect from the login state
        // does nothing.
        Client.ZuvanState = GameState.Character;
        Client.EnterGameWorld(hero);
        Step();
    }

    sealed class Tiles : ZuvanStreamer
    {
        public int Loaded { get; set; }

        public override int GetTilesToLoad() => 4;

        public override int GetTilesLoaded() => Loaded;

        /// <summary>
        /// Dividing by a float keeps the fraction: 1 of 4 is 0.25, not 0.
        /// </summary>
        public override float GetLoadingProgress() => Loaded / 4f;
    }
}
