namespace Vorlesk.Journeys;

public sealed class WorldJourney : GameJourney
{
    const string Puppet = "Journey/Puppet";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePlayerEntersAndGetsLongAndBundledMessagesWholeAndInOrder(bool overTcp)
    {
        StandIn.Proxy.TcpWriteSize = 7;
        Launch();
        // Set after the launch, which creates the client, and before the entry, which opens the
        // connection.
        Client.UseTCP = overTcp;
        EnterWorld();
        Assert.Equal((GameState.World, WorldScenes.ValleyName), (Client.ZuvanState, Scenes.ActiveName));
        Assert.Equal((Hero.Oid, CharacterName, 1), (World.PlayerId, World.Player!.Name, World.Player.Properties.Int("world")));
        Assert.Equal(0, Hero.DistanceTo(World.Player.Position), 0.01f);
        Screenshot("valley");

        List<string> texts = [];
        Listener().ListenToServer("journey.note", props => texts.Add(props.String("text")));
        byte[] Note(string text) => ServerMessages.Extension(Hero.Oid, 0, "journey.note", new Props { ["text"] = text });
        // The numbers 0 to 9999 with spaces between them make 48,889 characters, far more than one
        // network packet usually carries.
        string saga = string.Join(' ', Enumerable.Range(0, 10_000));
        long before = Client.NetworkHelper.Proxy.Flow.Received;
        Hero.Send(Note(saga));
        // Sent right after the long message, so a client that handled the short ones while still
        // collecting fragments would get the order wrong.
        Hero.Send(ServerMessages.Aggregate(Note("one"), Note("two")));
        AwaitAnswer();
        Assert.Equal([saga, "one", "two"], texts);
        Assert.True(overTcp || Client.NetworkHelper.Proxy.Flow.Received - before > 10, "The long message came in fragments.");
    }

    [Fact]
    public void MobsAppearOneByOneWalkTheirPathsAndLeave()
    {
        Resources.Add(Puppet, () => new SceneObject().With<Despawner>());
        EnterQuietWorld();
        List<int> frames = [];
        World.ObjectAdded.Add(_ => frames.Add(Clock.Frame));
        WorldObject[] mobs = [.. Enumerable.Range(0, 3).Select(i => StandIn.World.Spawn(Mob($"Mob {i}", new(i, 0, -14))))];
        ZuvanMobNode[] nodes = [.. mobs.Select(AwaitNode).Cast<ZuvanMobNode>()];
        // Pairs each arrival with the next, so frames 10, 14 and 18 would give two gaps of 4. A
        // gap may be longer than the client's setting but not shorter.
        Assert.All(frames.Zip(frames[1..]), pair => Assert.InRange(pair.Second - pair.First, Client.mobLoadFrameSkip, int.MaxValue));

        // At speed 2 the first leg, from -14 to -10, takes two seconds, so each mob is halfway at
        // one second. At three seconds it has gone 2 along the second leg. The longest walk, that
        // of mob 0, takes 2 + 3 = 5 seconds, so at seven seconds no path is left.
        Array.ForEach(mobs, mob => mob.Walk(speed: 2, mob.Position with { Z = -10 }, new(6, 0, -10)));
        AwaitAnswer();
        foreach ((int i, ZuvanMobNode node) in nodes.Index())
        {
            ZuvanPathInterpolator path = node.Interpolator!;
            Assert.Equal(0, Vector3.Distance(new(i, 0, -12), path.Interpolate(path.StartTime + 1)!.Value.Location), 0.05f);
            Assert.Equal(0, Vector3.Distance(new(i + 2, 0, -10), path.Interpolate(path.StartTime + 3)!.Value.Location), 0.05f);
            Assert.Null(path.Interpolate(path.StartTime + 7));
        }

        // The mob is made the target so that its removal has a target to clear.
        World.TargetId = mobs[1].Oid;
        Despawner body = nodes[1].GameObject!.Get<Despawner>()!;
        StandIn.World.Remove(mobs[1]);
        AwaitAnswer();
        // The body has been told to despawn but stays for a while. Just over two seconds later the
        // body, the node and the target must all be gone.
        Assert.True(body is { Despawned: true, Alive: true });
        StepSeconds(2.1f);
        Assert.Equal((false, null, ZuvanWorldManager.NoTarget), (body.Alive, World.GetObjectNode(mobs[1].Oid), World.TargetId));
    }

    [Fact]
    public void AnEffectStartsAndIsCancelledByItsId()
    {
        Resources.Add("Content/CoordinatedEffects/Journey", () => new SceneObject().With<Glimmer>());
        EnterWorld();
        Hero.PlayEffect("Journey", new Props { ["ceId"] = 7L, ["sourceOID"] = OID.fromLong(Hero.Oid) });
        AwaitAnswer();
        Glimmer effect = Scenes.Find<Glimmer>()!;
        Assert.Equal(Hero.Oid, effect.props!.Oid("sourceOID").ToLong());

        Hero.PlayEffect("Journey", new Props { ["ceId"] = 8L, ["cancel"] = true });
        AwaitAnswer();
        // Id 8 belongs to no running effect, so cancelling it must leave this one alone.
        Assert.True(effect.Alive);
        Hero.PlayEffect("Journey", new Props { ["ceId"] = 7L, ["cancel"] = true });
        AwaitAnswer();
        Assert.True(effect is { Cancelled: true, Alive: false });
    }

    [Fact]
    public void APortalChangesTheSceneAndKeepsThePlayerWhoIsFoundThereAfterARestart()
    {
        Resources.Add(Puppet, () => new SceneObject().With<Despawner>());
        TheCharacter().Position = new(34, 0, 80);
        EnterWorld();
        SceneObject player = World.Player!.GameObject!;
        // One mob for each scene: the stayer's body must vanish with the valley, and the dweller
        // can appear only once the hollow is loaded.
        WorldObject stayer = Mob("Stayer", default), dweller = Mob("Dweller", default);
        dweller.Scene = WorldScene.Hollow;
        StandIn.World.Spawn(dweller);
        SceneObject stayersBody = Show(stayer).GameObject!;

        // So near the hollow's arrival that, within one scene, the step would be a mere correction.
        Hero.Place(WorldScene.Hollow.Arrival + new Vector3(2, 0, 0));
        Step(4);
        Scenes.Find("Regions/Portal")!.Require<InstancePortal>().EnterInstance();
        AwaitScene(WorldScenes.HollowName);
        AwaitNode(dweller);
        // The player's object is carried across the change and not built anew, so references to it
        // stay valid.
        Assert.Same(player, World.Player.GameObject);
        Assert.False(stayersBody.Alive);
        Assert.Equal(0, Hero.DistanceTo(player.Position), 0.01f);
        Assert.Equal(0, Hero.DistanceTo(WorldScene.Hollow.Arrival), 0.01f);
        Screenshot("hollow");

        Hero.Saved<Notebook>().Pages.Add("Found the hollow");
        Restart();
        EnterWorld();
        Assert.Equal(WorldScenes.HollowName, Scenes.ActiveName);
        Assert.Equal(["Found the hollow"], Hero.Saved<Notebook>().Pages);
    }

    [Fact]
    public void ThePlayerLogsOutToTheCharactersAndEntersAgain()
    {
        List<string> logouts = RecordEvents("LOGGED_OUT");
        EnterWorld();
        NetworkAPI.SendLogoutMessage();
        AwaitScene(CharacterScene.Name);
        Assert.Equal((GameState.Character, 1), (Client.ZuvanState, logouts.Count));
        Assert.Empty(StandIn.World.Players);

        EnterWorld();
        Hero.LogOut(toCharacterScreen: false);
        AwaitScene(LoginScene.Name);
        // The login scene has now been loaded a second time, and must not leave a second copy of
        // either object beside the first.
        Assert.Single(Scenes.FindAll<NetworkAPI>());
        Assert.Single(Scenes.FindAll<ClientAPI>());
        EnterWorld();
    }

    [Fact]
    public void AQueuedOrRefusedEntryCanStillSucceed()
    {
        List<string> places = RecordEvents("LOGIN_QUEUE"), errors = RecordEvents("World_Error");
        OID? character = OID.fromLong(TheCharacter().Id);
        SignIn();
        StandIn.WorldLogin.EntryRefusal = "The world is resting.";
        Client.EnterGameWorld(character);
        // Long enough to show that the refusal is reported once and that the character screen
        // keeps its connection alive with heartbeats.
        StepSeconds(25);
        Assert.Equal(["The world is resting."], errors);
        Assert.Equal(CharacterScene.Name, Scenes.ActiveName);
        Assert.NotEmpty(Received.WorldLogin(WorldTcpMessageType.Heartbeat));

        StandIn.WorldLogin.EntryRefusal = null;
        StandIn.WorldLogin.EntryQueuePosition = 4;
        Client.EnterGameWorld(character);
        StepSeconds(15);
        Assert.Equal("4|Waiting in queue...", places[^1]);
        // The client does not ask again. It must enter by itself when the queue reaches zero.
        StandIn.WorldLogin.EntryQueuePosition = 0;
        AwaitScene(WorldScenes.ValleyName);
    }

    [Fact]
    public void RequestsReachTheFeatureThatAnswersThem()
    {
        StandIn.World.Add(new Parrot());
        EnterWorld();
        List<string> heard = [];
        Listener().ListenToServer("parrot.said", props => heard.Add(props.String("text")));
        NetworkAPI.SendExtensionMessage(0, false, "parrot.say", new Props { ["text"] = "hello" });
        NetworkAPI.SendTargetedCommand(5, "/parrot pretty bird");
        AwaitAnswer();
        // The command's target comes back in the text, which shows that both parts arrived.
        Assert.Equal(["hello", "pretty bird to 5"], heard);
        Assert.Equal("hello", Received.Extensions("parrot.say").Single().String("text"));
        Assert.Contains("/parrot pretty bird", Received.Commands);
    }

    static WorldObject Mob(string name, Vector3 position) => new(name, Puppet) { Position = position };

    /// <summary>
    /// Empties the world before the entry and waits afterwards, so that the frames recorded later
    /// belong only to the mobs that the test spawns.
    /// </summary>
    void EnterQuietWorld()
    {
        StandIn.World.Objects.ForEach(StandIn.World.Remove);
        EnterWorld();
        AwaitAnswer();
    }

    public sealed class Notebook
    {
        public List<string> Pages { get; init; } = [];
    }

    /// <summary>
    /// Only notes the call and does not destroy itself, so the test can tell being despawned from
    /// being removed.
    /// </summary>
    sealed class Despawner : Component
    {
        public bool Despawned { get; private set; }

        public void despawn() => Despawned = true;

        public void StopTarget()
        {
        }
    }

    /// <summary>
    /// Keeps the properties and the cancellation for the test to read. It does not end itself, so
    /// its removal is the work of the code that cancels it.
    /// </summary>
    sealed class Glimmer : CoordinatedEffect
    {
        public bool Cancelled { get; private set; }

        public override void Execute(Props props) => this.props = props;

        public override void CancelCoordEffect() => Cancelled = true;
    }

    /// <summary>
    /// Answers one extension message and one command, each to the player who sent it. The message's
    /// properties go back unchanged.
    /// </summary>
    sealed class Parrot : Feature
    {
        protected override void SetUp()
        {
            OnExtension("parrot.say", (player, props) => player.Send("parrot.said", props));
            OnCommand(
                "/parrot", (player, command) =>
                    player.Send("parrot.said", new() { ["text"] = $"{command.Text} to {command.Target}" }));
        }
    }
}
