namespace Vorlesk.Journeys;

/// <summary>
/// A journey through the shipped game, against stand-in servers on real sockets. The servers run from the start, so that a
/// test can arrange them; the game opens with <see cref="Launch"/>, or with the first step that needs it. Whatever the
/// stand-in sends between frames is handled in the next one.
/// </summary>
public abstract class GameJourney : Journey
{
    protected const string AccountName = "ysolde";
    protected const string Password = "th0rn-and-thistle";
    protected const string CharacterName = "Maren";
    protected const int Warrior = 24, Assassin = 25, Wizard = 455, Shaman = 456, Hunter = 502;

    static readonly TimeSpan patienceWithDeadServers = TimeSpan.FromMilliseconds(20);

    float ownLoss;

    protected GameJourney() => StandIn = StartStandIn();

    protected StandInServers StandIn { get; private set; }

    protected static ZuvanClient Client => ZuvanClient.Required;

    /// <summary>The client's picture of the world.</summary>
    protected static ZuvanWorldManager World => Client.WorldManager;

    /// <summary>The player as the stand-in knows them.</summary>
    protected Player Hero => Assert.Single(StandIn.World.Players);

    protected ReceivedLog Received => StandIn.Received;

    protected static Inventory Items => Inventory.Required;

    /// <summary>The player's money, in copper.</summary>
    protected static long Money => Items.GetPlayerBaseCurrencyAmount(Items.mainCurrencyGroup, out _);

    protected static SceneLoader Loader => SceneLoaderUtils.GetLoader!;

    /// <summary>The name of <see cref="TheAccount"/>.</summary>
    protected string OwnAccountName { get; set; } = AccountName;

    /// <summary>Cuts the loader's fades and waits to a few frames. A journey about the loader itself turns this off.</summary>
    protected bool HurriesLoadingScreens { get; set; } = true;

    public override void Dispose()
    {
        GC.SuppressFinalize(this);
        base.Dispose();

        // A figure may have come into view before its properties have arrived.
        Logged.AllowWarning("stealth is not defined");
        Logged.AssertNoUnexpectedWarnings();
        Assert.All(
            Received.Messages<ExtensionMessage>().Select(request => request.Properties)
                .Concat(Received.WorldLogin(WorldTcpMessageType.CharacterCreateRequest)).SelectMany(request => request.Keys),
            key => Assert.True(WireWords.Knows(key), $"{WireWords.Unknown} \"{key}\", which the client has sent."));
    }

    /// <summary>From now on, collects the arguments of each such client event, joined by "|".</summary>
    protected static List<string> RecordEvents(string eventName)
    {
        List<string> heard = [];
        Listener().Listen(eventName, arguments => heard.Add(string.Join('|', arguments)));
        return heard;
    }

    /// <summary>A component that outlives every scene, for a test to subscribe with.</summary>
    protected static Component Listener()
    {
        Component listener = Spawn<Eavesdropper>();
        listener.Owner.KeepAcrossScenes();
        return listener;
    }

    /// <summary>
    /// The longest time, in seconds, that what the servers send takes. VORLESK_DELAY sets it for all journeys that set none.
    /// One that sets it counts on it, and so on losing nothing but what it asks for.
    /// </summary>
    protected float AnswerDelay
    {
        get => (float)StandIn.Delay.TotalSeconds;
        set
        {
            if (StandIn.Loss != ownLoss)
            {
                StandIn.Loss = ownLoss;
                StepSeconds((float)StandIn.Backlog.TotalSeconds);
            }

            StandIn.Delay = TimeSpan.FromSeconds(value);
        }
    }

    /// <summary>
    /// The share of the messages, both ways, that come one to two seconds later because their packet got lost. VORLESK_LOSS sets it
    /// for all journeys that set none. Those in which moments count set 0.
    /// </summary>
    protected float PacketLoss
    {
        get => StandIn.Loss;
        set => StandIn.Loss = ownLoss = value;
    }

    /// <summary>Opens the login scene, unless the game is open already.</summary>
    protected void Launch(Func<Deployment, Deployment>? adjust = null)
    {
        if (ZuvanClient.Instance is not null)
            return;
        Deployment deployment = Wiring.DeploymentFor(StandIn);
        Wiring.Start(adjust?.Invoke(deployment) ?? deployment);
        if (HurriesLoadingScreens)
            Hurry(Loader);
        Step();
    }

    /// <summary>Quits in order, and starts the servers again on the same data folder. The game is not launched yet.</summary>
    protected void Restart(Action? whileDown = null)
    {
        RestartGame();
        whileDown?.Invoke();
        StandIn = StartStandIn();
    }

    /// <summary>The journey's account on the stand-in, made when it is first asked for.</summary>
    protected Account TheAccount()
    {
        StandIn.Accounts.Register(OwnAccountName, Password, $"{OwnAccountName}@example.org");
        return StandIn.Accounts.Find(OwnAccountName)!;
    }

    /// <summary>The account's character, made when it is first asked for. Change it before signing in.</summary>
    protected Character TheCharacter() => TheAccount().Characters.FirstOrDefault()
        ?? StandIn.World.CreateCharacter(TheAccount(), new Props { ["characterName"] = CharacterName });

    /// <summary>Gives the character a class, and that class's male figure. Call it before signing in.</summary>
    protected void PlayAs(int aspect)
    {
        TheCharacter().Properties["aspect"] = aspect;
        TheCharacter().Model = $"Characters/Human_Male_{CombatClass.All.Single(known => known.Aspect == aspect).Name}";
    }

    /// <summary>Goes to the character screen, without touching the sign-in screen's controls.</summary>
    protected void SignIn()
    {
        Launch();

        // A player who sees the screen has to wait for that.
        if (AnswerDelay > 0 && StandIn.Definitions.IsRunning)
            StepUntil(() => ZuvanPrefabManager.Required.reloaded >= ZuvanPrefabManager.Required.ToReload, 30);
        SignInToServices();
        Client.Login(TheAccount().Name, Password);
        AwaitScene(CharacterScene.Name);
    }

    /// <summary>The character screen calls the game-services back end, so a journey that gets there needs this first.</summary>
    protected void SignInToServices()
    {
        ServiceUsers users = StandIn.Services.Users;
        _ = users.Named(OwnAccountName) ?? users.Add(OwnAccountName, TheAccount().Email, Password);
        GameServices.LoginWithPlayFab(OwnAccountName, Password, _ => { }, error => Log.Error(error.Report));
    }

    /// <summary>
    /// Signs in if need be, and plays the character until all that the server sends on arrival has been handled.
    /// </summary>
    protected void EnterWorld()
    {
        Character character = TheCharacter();
        if (Scenes.ActiveName != CharacterScene.Name)
            SignIn();
        Client.EnterGameWorld(OID.fromLong(character.Id));
        AwaitScene(character.Scene);
        StepUntil(() => World.Player is not null);
    }

    protected void AwaitScene(string name, float withinSeconds = 20)
    {
        StepUntil(
            () => Scenes.ActiveName == name && !World.sceneInLoading && !Loader.IsShowing,
            withinSeconds, $"the scene {name} is shown");
        Step();
    }

    /// <summary>The worlds are empty, unless this is called before entering one.</summary>
    protected void Populate() => StandIn.World.Feature<Population>().IsWanted = true;

    /// <summary>Spawns an object on the stand-in, and waits until the client shows it.</summary>
    protected ZuvanObjectNode Show(WorldObject spawned) => AwaitNode(StandIn.World.Spawn(spawned));

    /// <summary>A wolf that stays where it is put until it is struck.</summary>
    protected Creature ShowWolf(Vector3 place)
    {
        Creature wolf = Creature.Wolf(place);
        Show(wolf);
        return wolf;
    }

    /// <summary>Objects get their bodies one at a time, so a crowd takes a while.</summary>
    protected ZuvanObjectNode AwaitNode(WorldObject shown)
    {
        StepUntil(
            () => World.GetObjectNode(shown.Oid) is { CreatedGo: true, GameObject: not null }, 60, $"{shown.Name} is shown");
        return World.GetObjectNode(shown.Oid)!;
    }

    /// <summary>Sends the player an extension message, and steps until the events that it raises have been delivered.</summary>
    protected void Push(string subtype, Props? props = null)
    {
        Hero.Send(subtype, props);
        AwaitArrivals();
        Step(2);
    }

    /// <summary>Time enough for a request to be answered, and for the windows to redraw.</summary>
    protected void AwaitAnswer()
    {
        // The request itself may have been lost, and so may what the client asks next.
        for (int message = PacketLoss > 0 ? 1 : 4; message < 4; message++)
        {
            Step();
            AwaitArrivals();
        }

        AwaitArrivals();
        Step(4);
    }

    /// <summary>Goes on clicking in a steady rhythm, as a hasty player does for more, or while an answer is late.</summary>
    protected void ClickOnAndOn(Vector2 point, float every, int clicks = 5)
    {
        for (int click = 0; click < clicks; click++)
        {
            Player.Click(point);
            StepSeconds(every);
        }
    }

    /// <summary>Checks the question that shows, and says yes.</summary>
    protected void Agree(string question)
    {
        Player.WaitFor(question);
        Player.Click("Yes");
        AwaitAnswer();
    }

    /// <summary>
    /// Stops a server. A dead reliable-UDP server is silent, so the wait for one is cut short until it is revived.
    /// </summary>
    protected void Kill(Server server)
    {
        server.Stop();
        if (server == StandIn.Master || server == StandIn.Proxy)
            NetworkTimings.Current.RdpConnectTimeout = patienceWithDeadServers;
    }

    protected static void Revive(Server server)
    {
        server.Start();
        NetworkTimings.Current.RdpConnectTimeout = null;
    }

    void AwaitArrivals() => StepSeconds(PacketLoss > 0 ? (float)StandIn.Backlog.TotalSeconds : AnswerDelay);

    static void Hurry(SceneLoader loader)
    {
        loader.FadeInSpeed = loader.FadeOutSpeed = 1000;
        loader.ArrivalSeconds = loader.TeleportSeconds = loader.PollSeconds = loader.SettleSeconds = 0;
    }

    StandInServers StartStandIn()
    {
        StandInOptions options = Wiring.StandInDefaults with { HashIterations = 1, Records = true };
        if (StandIn is { } earlier)
            options = options with { Delay = earlier.Delay, Loss = earlier.Loss };
        StandInServers servers = Wiring.StartStandIn(options);
        servers.World.Feature<Population>().IsWanted = false;
        NetworkTimings.Current.PauseClock = Host.Platform.Time;

        // After a frame too, so that a test looks at the servers while no thread is changing them.
        var traffic = new Traffic(servers);
        Host.BeforeFrame += traffic.Settle;
        Host.AfterFrame += traffic.Settle;
        return servers;
    }

    sealed class Eavesdropper : Component;
}
