/*
 * Checks how incoming world messages turn into nodes and scene objects on the client. A test feeds
 * messages through Receive, lets time pass with Step or StepSeconds, then reads World, ClientAPI
 * or a mob's controller. The waiting matters, because objects are made some frames after their
 * messages and a freed mob goes only after about two seconds. The constructor enters the world
 * first, so the player is already there when a test begins.
 */
namespace Zuvan.Tests;

public sealed class WorldObjectTests : ClientTest
{
    public WorldObjectTests() => EnterWorld();

    [Fact]
    public void ThePlayerGetsItsObjectAtOnceAndCannotBeFreed()
    {
        Assert.Equal(("Object 7", "Player", Layers.IgnoreRaycast),
            (Player.Name, Player.GameObject!.Tag, Player.GameObject.Layer));
        Assert.True(Player.MobController!.isPlayer);
        Assert.Equal(3, Player.Properties.Int("displayID"));

        Receive(Free(PlayerOid));
        // Three seconds outlast the delay after which another freed object would be gone, so a
        // player who still has a GameObject really was kept.
        StepSeconds(3);
        Assert.NotNull(Player.GameObject);
        Logged.ExpectError("Attempted to remove the player from the world");
    }

    [Fact]
    public void OthersGetTheirObjectsTenFramesApartInOrderOfArrival()
    {
        List<(long Oid, int Frame, float X)> added = [];
        World.ObjectAdded.Add(node => added.Add((node.Oid, Clock.Frame, node.Position.X)));
        foreach (long oid in new[] { 22, 20, 21 })
            Receive(NewObject(oid, new(oid, 0, 0)), Model(oid));
        // The four are the player and the three newcomers: a node counts from its message on,
        // before its object is made.
        Assert.Equal(4, World.GetMobNodes().Count);

        Step(30);
        // The order is that of arrival, not of id. The first is made in frame 1 and the others 10
        // and 20 frames later.
        Assert.Equal([(22, 1, 22), (20, 11, 20), (21, 21, 21)], added);
    }

    [Fact]
    public void AnObjectThatWasNotAnnouncedOrIsPartOfTheSceneGetsNoNode()
    {
        // Object 20 gets a model without ever being announced, and 21 is announced under a scene
        // name. Neither may leave a node behind, not even when its model follows.
        Receive(Model(20), new NewObjectMessage { ObjectId = 21, Name = "well_ign_1" }, Model(21));
        Assert.Equal([PlayerOid], World.GetObjectOidList());
    }

    [Theory]
    [InlineData("Assets/Resources/Mob.prefab", null)]
    [InlineData("Assets/Resources/Lost.prefab", "Could not find prefab: Lost")]
    [InlineData(".prefab", "Could not find prefab: ")]
    [InlineData("Lost", "Could not find | prefab: Lost")]
    public void AMissingTemplateIsReportedAndReplaced(string template, string? error)
    {
        Resources.Add("ExampleCharacter", () => new SceneObject { Tag = "Example" });
        ZuvanMobNode mob = SpawnMob(20, template: template);
        Assert.Equal(error is null ? "" : "Example", mob.GameObject!.Tag);
        if (error is not null)
            Logged.ExpectError(error);
    }

    [Fact]
    public void ABadModelDoesNotHoldUpTheNextOne()
    {
        // Object 20 has a model message without a mesh, and 21 names a mesh that does not exist.
        // Both fail ahead of 22 in the queue, which must still be made.
        Receive(NewObject(20), new ModelInfoMessage { Oid = 20 }, NewObject(21), Model(21, "Lost"));
        SpawnMob(22);
        Logged.ExpectError("names no mesh");
        Logged.ExpectError("Could not find | prefab: Lost");
        Logged.ExpectError("nodeObject is null break : 21");
    }

    [Fact]
    public void AFreedTargetDespawnsThenGoesAndClearsTheTarget()
    {
        ZuvanMobNode mob = SpawnMob(20);
        var puppet = (PuppetController)mob.MobController!;
        List<string> targets = Heard("PLAYER_TARGET_CHANGED");
        ClientAPI.SetTarget(20);
        Receive(Free(20));
        // The removal falls between 1.9 and 2.2 seconds after the message. Until then the mob
        // stays the target, so that its despawn can be seen.
        StepSeconds(1.9f);
        Assert.Same(mob, ClientAPI.GetTargetObject());

        StepSeconds(0.3f);
        Assert.Equal(["StartTarget", "despawn"], puppet.Told);
        Assert.Equal(["20", ""], targets);
        Assert.Equal((null, null, -1), (World.GetObjectNode(20), mob.GameObject, ClientAPI.GetTargetOid()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheLaterOfAFreeAndANewObjectInOneFrameWins(bool newIsLater)
    {
        SpawnMob(20);
        // Both messages arrive in one Receive, so only their order can decide. The three seconds
        // afterwards give a pending removal time to strike a node that should have stayed.
        Receive(newIsLater ? [Free(20), NewObject(20)] : [NewObject(20), Free(20)]);
        StepSeconds(3);
        Assert.Equal(newIsLater, World.GetObjectNode(20) is not null);
    }

    [Fact]
    public void AnObjectFreedWhileItWaitsIsNeverMade()
    {
        World.ObjectAdded.Add(_ => Assert.Fail("It was made."));
        // The object is still queued when its Free arrives, so it must leave the queue and never
        // reach ObjectAdded.
        Receive(NewObject(20), Model(20), Free(20));
        StepSeconds(3);
        Assert.Null(World.GetObjectNode(20));
    }

    [Fact]
    public void ASceneChangeKeepsThePlayerAndRemakesWhatIsShownAgain()
    {
        ZuvanMobNode mob = SpawnMob(20);
        BaseWorldMessage[] prop = [NewObject(21, new(1, 2, 3), ObjectNodeType.Prop), Model(21)];
        Receive(prop);
        Step(10);
        SceneObject body = Player.GameObject!;
        List<string> ended = Heard("LOADING_SCENE_END");

        Receive(new WorldFileMessage { WorldFileName = "valley" });
        StepUntil(() => ended.Count > 0);
        Assert.Equal(["Valley"], ended);
        Assert.Single(Sent<SceneLoadedMessage>());
        // The player keeps the very same body across the change, while the mob loses its object.
        Assert.Equal((body, null), (Player.GameObject, mob.GameObject));

        // The same messages are sent again because the new scene starts without the prop. Its old
        // id must be free for a new node.
        Receive(prop);
        Step(10);
        Assert.Equal(new Vector3(1, 2, 3), World.GetObjectNode(21)!.Position);
    }

    [Fact]
    public void EarlyPropertiesWaitForTheNodeAndAllOfAMapIsInPlaceBeforeItsHandlers()
    {
        // No node 20 exists yet, so these maps are held back. The second cannot be applied, as
        // jump is no boolean, but the later a = 2 must still come through.
        Receive(Properties(20, new() { ["a"] = 1 }), Properties(20, new() { ["jump"] = "no switch" }));
        Receive(Properties(20, new() { ["a"] = 2 }));
        ZuvanMobNode mob = SpawnMob(20);
        Assert.Equal(2, mob.Properties.Int("a"));
        Logged.ExpectError("The early properties of ");

        List<(int, int)> seen = [];
        Client.Watch(mob, "a", () => throw new InvalidOperationException("broken"));
        // Reading b inside the handler of a shows whether the whole map was stored first: (3, 4)
        // is right, while (3, 0) would mean that handlers ran halfway through.
        Client.Watch(mob, "a", () => seen.Add((mob.Properties.Int("a"), mob.Properties.Int("b", 0))));
        Client.WatchAll("a", _ => throw new InvalidOperationException("broken too"));
        Client.WatchAll("b", _ => seen.Add((0, mob.Properties.Int("b"))));
        Receive(Properties(20, new() { ["a"] = 3, ["b"] = 4 }));
        Assert.Equal([(3, 4), (0, 4)], seen);
        // Setting b also stores the time of the change under the key with _t added.
        Assert.Equal(Clock.Now, mob.Properties.Float("b_t"));
        Logged.ExpectError("Exception OnPropertyChange :broken");
        Logged.ExpectError("broken too");
    }

    [Fact]
    public void MovementPropertiesReachOtherMobsControllersButNotThePlayers()
    {
        ZuvanMobController other = SpawnMob(20).MobController!, own = Player.MobController!;
        Props props = new() { ["jump"] = true, ["rotating"] = 1f, ["follow_terrain"] = false, ["facing"] = OID.fromLong(9) };
        Receive(Properties(20, props), Properties(PlayerOid, props));
        Assert.Equal((true, 1, false, 9), (other.jumping, other.rotatingDirection, other.followTerrain, other.target));
        Assert.Equal((false, 0), (own.jumping, own.rotatingDirection));

        // A null facing clears the target, which is then -1.
        Receive(Properties(20, new() { ["facing"] = null }));
        Assert.Equal(-1, other.target);
    }

    [Fact]
    public void ALocalPropertyHidesTheNodesExceptAsAFlag()
    {
        ZuvanNode link = Player.GameObject!.Require<ZuvanNode>();
        Player.SetProperty("hidden", false);
        link.AddLocalProperty("hidden", true);
        // GetProperty prefers the local true, whereas CheckBooleanProperty still answers with the
        // node's false.
        Assert.Equal((true, false), (link.GetProperty("hidden"), link.CheckBooleanProperty("hidden")));
        Assert.Equal(4, link.GetProperty("none", 4));
    }

    static FreeObjectMessage Free(long oid) => new() { ObjectId = oid };
}
