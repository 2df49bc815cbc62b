/*
 * Checks registering, signing in, choosing a world, queueing and managing characters by calling
 * the client directly and stepping frames until its events or scenes arrive. StandIn plays the
 * servers: tests set its queue position, world list or availability, and Received shows what
 * reached it. Settings that shape the start of a sign-in are made before the login call, while
 * later changes to the queue are made as frames go on. The login responses are recorded from the
 * constructor on, so a test can check their order and number from the first one.
 */
namespace Vorlesk.Journeys;

public sealed class AccountJourney : GameJourney
{
    readonly List<string> responses;

    public AccountJourney() => responses = RecordEvents("LOGIN_RESPONSE");

    [Fact]
    public void RegisteringMakesAnAccountThatOutlivesARestart()
    {
        Launch();
        List<string> answers = RecordEvents("REGISTER_RESPONSE");
        // The second request repeats the name in capitals and the third repeats just the address.
        // Names must therefore be compared without regard to case, and name and address are
        // refused separately. Waiting for three answers keeps their order comparable.
        Client.CreateAccount(AccountName, Password, "ysolde@example.org");
        Client.CreateAccount(AccountName.ToUpperInvariant(), "another", "other@example.org");
        Client.CreateAccount("other", "another", "ysolde@example.org");
        StepUntil(() => answers.Count == 3);
        Assert.Equal(["Success", "UsernameUsed", "EmailUsed"], answers);
        Assert.True(Received.AccountRequests[0] is { Name: AccountName, Email: "ysolde@example.org", Encrypted: true });

        Restart();
        Assert.NotNull(StandIn.Accounts.Find(AccountName));
        // The account must be on disk after the restart, but without its password in readable
        // form.
        Assert.DoesNotContain(Password, File.ReadAllText(Path.Combine(DataFolder, "standin", "accounts.json")));
        SignIn();
    }

    [Fact]
    public void WithoutAKeyCredentialsTravelAsTyped()
    {
        // The key is taken out of the deployment before the start, since the request is encrypted
        // when there is one. The login must still succeed, with its extra properties intact.
        Launch(deployment => deployment with { Servers = deployment.Servers with { PublicKey = null } });
        SignInToServices();
        Client.Login(TheAccount().Name, Password, new Props { ["source"] = "desktop" });
        AwaitScene(CharacterScene.Name);
        AccountRequest request = Assert.Single(Received.AccountRequests);
        Assert.Equal((false, "desktop"), (request.Encrypted, request.Properties.String("source")));
    }

    [Fact]
    public void AWrongPasswordIsTriedOnce()
    {
        Launch();
        Client.Login(TheAccount().Name, "wrong");
        StepSeconds(8);
        // The doubled entries are repeated events and not repeated attempts: one request reached
        // the server. Eight seconds leave room for a second attempt to show itself.
        Assert.Equal(["Logging In ...", "Logging In ...", "LoginFailure", "LoginFailure"], responses);
        Assert.Single(Received.AccountRequests);
    }

    [Fact]
    public void AnAccountServerThatIsDownGetsTenAttempts()
    {
        Logged.AllowWarning("Failed to connect");
        // The server goes down before the launch, so the client never reaches it. An empty
        // response stands for one failed attempt, and the final message follows the tenth.
        Kill(StandIn.Account);
        Launch();
        Client.Login(AccountName, Password);
        StepSeconds(10);
        Assert.Equal(10, responses.Count(text => text == ""));
        Assert.Equal("Could not connect to Authentication Server", responses[^1]);

        Revive(StandIn.Account);
        // Giving up must leave the client able to sign in again without a restart.
        SignIn();
    }

    [Theory]
    [InlineData(2)]
    [InlineData(15)]
    public void AWorldCanBeChosenFromTheListHoweverLongThatTakesAndChangedLater(float seconds)
    {
        StandIn.Master.OffersList = true;
        StandIn.WorldLogin.AddWorld("Far Fells");
        List<string> offers = RecordEvents("SHOW_SERVER_LIST");
        Launch();
        SignInToServices();
        Client.Login(TheAccount().Name, Password);
        StepSeconds(seconds);
        // However long the player hesitates, the list is offered once and the login waits at the
        // last response below. The 15 s case shows that the wait doesn't run into a timeout by
        // then.
        Assert.Single(offers);
        Assert.Equal(["Far Fells", WorldLoginServer.WorldName], Client.WorldServerMap.Keys.Order());
        Assert.Equal("Resolving World ...", responses[^1]);

        Client.ConnectToGameServer("Far Fells");
        AwaitScene(CharacterScene.Name);
        Assert.Equal(("Far Fells", "Success"), (Client.WorldId, responses[^1]));

        // Changing worlds later is awaited through the returned task, as no new scene marks its
        // end. The client must finish connected to the login server of the other world.
        Task<bool> switching = Client.ConnectToGameServer(WorldLoginServer.WorldName)!;
        StepUntil(() => switching.IsCompleted);
        Assert.Equal(WorldLoginServer.WorldName, Client.WorldId);
        Assert.Equal(WorldConnectionState.ConnectedToLogin, Client.ConnectionState);
    }

    [Fact]
    public void TheLoginQueueReportsItsPlacesAndThenLetsThePlayerIn()
    {
        List<string> places = RecordEvents("LOGIN_QUEUE");
        StandIn.WorldLogin.LoginQueuePosition = 3;
        TheCharacter();
        Launch();
        SignInToServices();
        Client.Login(TheAccount().Name, Password);
        StepSeconds(30);
        // A place is reported as position, bar and text. After 30 s at position 3 the client must
        // still be waiting in the Login state.
        Assert.Equal(("3|Waiting in CCU queue...", GameState.Login), (places[^1], Client.ZuvanState));

        StandIn.WorldLogin.LoginQueuePosition = 1;
        StepUntil(() => places[^1].StartsWith("1|"), withinSeconds: 1);
        StandIn.WorldLogin.LoginQueuePosition = 0;
        AwaitScene(CharacterScene.Name);

        // With the logout end both the heartbeats, of which the first arms a watchdog, and all that the other one waits for.
        EnterWorld();
        StepSeconds(8);
        StandIn.WorldLogin.LoginQueuePosition = 3;
        NetworkAPI.SendLogoutMessage();
        // Longer frames make 125 s pass in 500 steps. The wait must outlast the watchdog, and the
        // queue must still be shown after it.
        Host.FrameSeconds = 0.25f;
        StepSeconds(125);
        Assert.True(Player.Sees("You are 3"));
        StandIn.WorldLogin.LoginQueuePosition = 0;
        AwaitScene(CharacterScene.Name);
    }

    [Fact]
    public void CharactersAreCreatedAndDeletedOnAScreenThatOutlastsItsHeartbeat()
    {
        SignIn();
        StepSeconds(45);
        // The heartbeats must go on while the player just looks at the screen.
        Assert.Equal(2, Received.WorldLogin(WorldTcpMessageType.Heartbeat).Count);
        Screenshot("character-screen");

        // The prefix custom: goes out with the request and is gone in the entry that comes back,
        // where the value is read as Hair.
        Props request = new() { ["characterName"] = "Brannoc", ["custom:Hair"] = 2 };
        CharacterEntry created = Answer(() => NetworkAPI.CreateCharacter(request));
        Assert.Equal(("Brannoc", 2, 1), (created.String("characterName"), created.Int("Hair"), created.Int("world")));
        // The same request again must fail by name and must not add a second entry.
        Assert.Equal("That name is taken.", Answer(() => NetworkAPI.CreateCharacter(request)).String("errorMessage"));
        Assert.Single(Client.CharacterEntries);

        // The list is read within the same task after the deletion returns, so it shows what the
        // client knows by then. The account's own list is checked separately below.
        Assert.Empty(Answer(() =>
        {
            NetworkAPI.DeleteCharacter(new Props { ["characterId"] = created.CharacterId });
            return Client.CharacterEntries;
        }));
        Assert.Empty(TheAccount().Characters);
    }

    [Fact]
    public void NoPasswordOrTokenIsLoggedAtAnyLevel()
    {
        Launch();
        Screenshot("login");
        ZuvanLogger.logLevel = LogLevel.Trace;
        Logged.AllowError("prefabHandlers keys");
        Logged.AllowError("Got MobPath");
        Logged.AllowError("AbilitiesPrefabHandler");
        Logged.AllowError("HandleAbilityIcon");
        Client.CreateAccount(AccountName, Password, "ysolde@example.org");
        StepSeconds(1);
        // The tokens exist once the world is entered. The account token is read again after the
        // logout, so that one issued on the way back is searched for too.
        EnterWorld();
        List<byte[]> tokens =
            [Client.NetworkHelper.AccountServer.AuthToken!, Received.Messages<AuthorizedLoginMessage>().Single().WorldToken];
        NetworkAPI.SendLogoutMessage();
        AwaitScene(CharacterScene.Name);
        tokens.Add(Client.NetworkHelper.AccountServer.AuthToken!);

        string log = string.Join('\n', Logged.All);
        // Without this check the search below would also pass if nothing had been logged at trace
        // level.
        Assert.Contains("TRACE: ", log);
        // A token could be logged in several forms. The bytes 10 and 255 would read 0AFF, Cv8=,
        // 0A-FF or "10, 255"; ignoring case covers lower-case hex as well.
        IEnumerable<string> Spellings(byte[] token) =>
            [Convert.ToHexString(token), Convert.ToBase64String(token), BitConverter.ToString(token), string.Join(", ", token)];
        Assert.All(
            tokens.SelectMany(Spellings).Append(Password),
            secret => Assert.DoesNotContain(secret, log, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Asks as the character screen does, which goes on meanwhile.</summary>
    T Answer<T>(Func<T> request)
    {
        Task<T> asked = PendingRequests.Track(Task.Run(request));
        StepUntil(() => asked.IsCompleted);
        return asked.Result;
    }
}
