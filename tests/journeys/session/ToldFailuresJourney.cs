/*
 * Breaks the connection to one server at a time and checks the reason the player reads and whether
 * the game can go on afterwards. Servers are made to refuse, are killed and revived, or are
 * replaced by BrokenServer, which listens on their port and never gives a full answer. Shorter
 * timeouts and retry pauses keep the waits brief. Since the timings are shared by all connections,
 * a test changes them only when the traffic that needs the usual values is over.
 */
using System.Net;
using System.Net.Sockets;

namespace Vorlesk.Journeys;

/// <summary>What the player reads when a server refuses, keeps silent or hangs up.</summary>
public sealed class ToldFailuresJourney : CharacterJourney
{
    public ToldFailuresJourney() => Logged.AllowWarning("");

    /// <summary>
    /// Of the first refusal only the part after its prefix is expected on the screen. The second
    /// has no prefix and is shown whole.
    /// </summary>
    [Theory]
    [InlineData("Login Failed: Already connected", "Already connected")]
    [InlineData("Closed for the night", "Closed for the night")]
    public void AProxysRefusalIsShownOnceTheSignInIsBack(string refusal, string shown)
    {
        TheCharacter();
        SignIn();
        // The refusal is set after the sign-in, so it strikes when the player enters the world.
        StandIn.Proxy.Refusal = refusal;
        Player.Click("Enter world");
        Player.WaitFor("Entering World...");
        Screenshot("entering");
        AwaitScene(LoginScene.Name);
        Assert.Contains(shown, Player.Texts);
        Screenshot("refused");
        Logged.ExpectError("Failure Login to World");

        Player.Click("OK");
        StandIn.Proxy.Refusal = null;
        SignIn();
        Player.Click("Log out");
        AwaitScene(LoginScene.Name);
        // The reason belongs to one failure. An ordinary logout afterwards must not bring it back.
        Assert.False(Player.Sees("OK"));
    }

    [Fact]
    public void AChangeOfServerThatFailsReturnsToTheSignInWithItsReason()
    {
        TheCharacter();
        SignIn();
        StandIn.WorldLogin.LoginRefusal = "You are not a tester.";
        Client.ConnectToGameServer(Client.WorldId);
        AwaitScene(LoginScene.Name);
        Player.WaitFor("You are not a tester.");
        Player.Click("OK");

        StandIn.WorldLogin.LoginRefusal = null;
        SignIn();
        // The same move now fails without any refusal text, so the client has to supply a message
        // of its own.
        Kill(StandIn.Account);
        Client.ConnectToGameServer(Client.WorldId);
        AwaitScene(LoginScene.Name);
        Player.WaitFor("Unable to connect to server");
    }

    [Fact]
    public void ADeletionThatGetsNoAnswerSaysSoAndKeepsTheCharacter()
    {
        TheCharacter();
        SignIn();
        // The server dies after the character list has arrived, so the deletion is sent but never
        // answered. The entry must stay until a deletion is confirmed.
        Kill(StandIn.WorldLogin);
        Player.Fill("Name to delete", CharacterName);
        Player.Click("Delete");
        Player.Click("Yes");
        Player.WaitFor("Unknown Error");
        Assert.Single(Client.CharacterEntries);
        Logged.ExpectError("The request to delete a character");
    }

    /// <summary>
    /// A failing account server gives a different message for silence than for a hang-up, while the
    /// login server gives the same one for both.
    /// </summary>
    [Theory]
    [InlineData(true, false, "Unable to login")]
    [InlineData(true, true, "Could not connect to Authentication Server")]
    [InlineData(false, false, "Unable to connect to server")]
    [InlineData(false, true, "Unable to connect to server")]
    public void ALoginServerThatKeepsSilentOrHangsUpCostsAtMostOneTimeOut(bool isAccountServer, bool hangsUp, string shown)
    {
        Server server = isAccountServer ? StandIn.Account : StandIn.WorldLogin;
        Launch();
        Player.WaitFor("Fetching game data");
        Player.WaitUntilGone("Fetching game data");
        // The game data has been fetched by now, so the short timeout cannot disturb it. A hang-up
        // keeps 30 seconds, so its message has to come from the closed connection and not from the
        // clock.
        NetworkTimings.Current.ReceiveTimeout = TimeSpan.FromSeconds(hangsUp ? 30 : 1);
        using (var broken = new BrokenServer(server, hangsUp))
        {
            Client.Login(TheAccount().Name, Password);
            Player.WaitFor(shown);
            // A silent server may be tried only once, as a second connection would cost the player
            // another full timeout.
            Assert.True(hangsUp || broken.Accepted == 1);
        }

        Logged.AllowError(isAccountServer ? "The account request failed" : "Exception");
        // Leaving the using block has started the real server again. With the usual timeout back,
        // a normal login must now work.
        NetworkTimings.Current.ReceiveTimeout = TimeSpan.FromSeconds(30);
        Player.Click("OK");
        EnterWorld();
    }

    [Fact]
    public void TheOverlaySaysOnceThatTheDefinitionsServerCannotBeReachedAndGoesWhenItIsBack()
    {
        // The short pause allows a great many retries within the test, so a warning logged on each
        // one would show up as a duplicate below.
        NetworkTimings.Current.RetryPause = TimeSpan.FromMilliseconds(5);
        Kill(StandIn.Definitions);
        Launch();
        StepSeconds(9);
        // Nine seconds of failing are not yet reported, so that a short outage does not alarm the
        // player.
        Assert.False(Player.Sees("cannot be reached"));
        Player.WaitFor("cannot be reached");
        Screenshot("definitions down");
        Assert.NotNull(Camera.Main);
        Assert.DoesNotContain(ScreenPass.Running.ToArray(), pass => pass.VeilAt(Camera.Main.Owner.Position).A > 0);
        StepSeconds(20);
        Assert.Equal(Logged.Warnings.Distinct(), Logged.Warnings);

        Revive(StandIn.Definitions);
        Player.WaitUntilGone("Fetching game data");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADefinitionsServerThatKeepsSilentOrHangsUpIsToldOfAndLoggedOnce(bool hangsUp)
    {
        NetworkTimings.Current.RetryPause = TimeSpan.FromMilliseconds(5);
        using (new BrokenServer(StandIn.Definitions, hangsUp))
        {
            Launch();
            StepUntil(() => Player.Sees("cannot be reached"), withinSeconds: 12);
        }

        // The real server came back at the end of the using block, and the overlay goes without
        // any help from the player.
        Player.WaitUntilGone("Fetching game data");
        Assert.InRange(Logged.Errors.Count(error => error.Contains("got Exception")), 0, 1);
        Logged.AllowError("Read message from prefab server");
    }

    [Fact]
    public void AnIconThatNeverComesHoldsTheOverlayForTenSeconds()
    {
        var broken = new ItemRow(90_001, "Relic", "Junk") { Icon = DefinitionIcon.Served("Relic", "") };
        StandIn.World.Feature<ItemTable>().Put(broken);
        // The item itself is delivered but its icon is held back. The overlay is still there after
        // 8 seconds, then gives up and leaves a warning about icons.
        StandIn.World.Feature<ItemTable>().Withheld.Add(broken.Id);
        Launch();
        StepSeconds(8);
        Assert.True(Player.Sees("Fetching game data"));
        Player.WaitUntilGone("Fetching game data");
        Assert.Contains(Logged.Warnings, warning => warning.Contains("icons"));
    }

    /// <summary>Takes a server's port, and answers with nothing, or with the start of a frame and a hang-up.</summary>
    sealed class BrokenServer : IDisposable
    {
        readonly Server replaced;
        readonly TcpListener listener;
        readonly List<TcpClient> clients = [];
        readonly Task serving;

        public BrokenServer(Server replaced, bool hangsUp)
        {
            this.replaced = replaced;
            // The real server has to let go of the port before the listener can take it.
            replaced.Dispose();
            listener = new(IPAddress.Loopback, replaced.Port);
            listener.Start();
            serving = Task.Run(() => Serve(hangsUp));
        }

        /// <summary>
        /// Clients stay in the list after they are accepted, so its length is the number of
        /// connections made so far.
        /// </summary>
        public int Accepted => clients.Count;

        public void Dispose()
        {
            // Closing the listener makes the pending accept fail, which ends Serve. WaitAny waits
            // for that end without throwing its exception. Only then can no more clients be added,
            // and the port is free for the real server.
            listener.Dispose();
            Task.WaitAny(serving);
            clients.ForEach(client => client.Dispose());
            replaced.Start();
        }

        async Task Serve(bool hangsUp)
        {
            while (true)
            {
                TcpClient client = await listener.AcceptTcpClientAsync();
                clients.Add(client);
                // The connection stays open without a word, so the other side has to run into its
                // own timeout.
                if (!hangsUp)
                    continue;
                await client.GetStream().WriteAsync(Hex.Bytes("00000010 0000"));
                // Only the sending side is closed. The client receives six bytes and then the end
                // of the stream, in the middle of a frame.
                client.Client.Shutdown(SocketShutdown.Send);
            }
        }
    }
}
