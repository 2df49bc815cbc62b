/*
 * Checks both directions of movement traffic: how positions and orientations from the server
 * change mobs and the player, and when the client reports the player's own movement. The
 * constructor enters the world with a body that has a Mover and a PuppetController. Tests feed
 * messages through Receive, advance the simulated clock with the Step methods and read what went
 * out through Sent. A correction shows up either in syncOffset, to be blended in, or directly in
 * Position.
 */
namespace Zuvan.Tests;

public sealed class MovementTests : ClientTest
{
    public MovementTests()
    {
        Resources.Add("Walker", () => new SceneObject().With<Mover>().With<PuppetController>());
        EnterWorld("Walker");
    }

    /// <summary>
    /// A mob's correction is blended at 3 and at 30 units, and its height is dropped: (3, 4) leaves
    /// an offset of 3. The player's is blended at 3 units but placed at once when it is large (30)
    /// or tiny (0.05).
    /// </summary>
    [Theory]
    [InlineData(20, 3, 4, 3, 0)]
    [InlineData(20, 30, 0, 30, 0)]
    [InlineData(PlayerOid, 3, 0, 3, 0)]
    [InlineData(PlayerOid, 30, 0, 0, 30)]
    [InlineData(PlayerOid, 0.05f, 0, 0, 0.05f)]
    public void ACorrectionIsBlendedOrPlaced(long oid, float x, float y, float blended, float placed)
    {
        ZuvanMobNode mob = oid == PlayerOid ? Player : SpawnMob(oid);
        // Both messages carry timestamp 5. The second is no newer than the first, so its 99 must
        // leave no trace.
        Receive(MoveTo(oid, new(x, y, 0)), MoveTo(oid, new(99, 0, 0)));
        Assert.Equal(new Vector3(blended, 0, 0), mob.MobController!.syncOffset);
        Assert.Equal(new Vector3(placed, 0, 0), mob.Position);
    }

    [Theory]
    [InlineData(PlayerOid, float.NaN)]
    [InlineData(PlayerOid, 1e30f)]
    [InlineData(20, float.PositiveInfinity)]
    public void APlaceThatIsOutOfRangeIsAnErrorAndMovesNothing(long oid, float x)
    {
        ZuvanMobNode mob = oid == PlayerOid ? Player : SpawnMob(oid);
        Receive(MoveTo(oid, new(x, 0, 0)));
        Logged.ExpectError("out of range");
        Assert.Equal((Vector3.Zero, Vector3.Zero), (mob.Position, mob.MobController!.syncOffset));
    }

    [Fact]
    public void AMobThatWaitsForItsObjectIsPlaced()
    {
        // The position comes in the same batch as the object and its model, before the test has
        // stepped a frame. The player stands at the origin, so player_d is the root of 64 + 36,
        // height included.
        Receive(NewObject(20), Model(20), new DirectionMessage { Oid = 20, Timestamp = 5, Location = new(8, 6, 0) });
        ZuvanObjectNode mob = World.GetObjectNode(20)!;
        Assert.Equal((new Vector3(8, 6, 0), 10), (mob.Position, mob.Properties.Float("player_d")));
    }

    [Fact]
    public void ATeleportedPlayerIsAnnouncedAndEndsUpThereWithItsMoverOn()
    {
        List<string> heard = Heard("PLAYER_TELEPORTED");
        Receive(MoveTo(PlayerOid, new(30, 0, 40)));
        // Moving the body away again shows that the pending position is enforced over the
        // following frames and not just set once. The announced text is the distance, 50 for (30,
        // 0, 40), followed by the place.
        Player.GameObject!.Position = Vector3.Zero;
        Step(3);
        Assert.Equal(["50|30,0,40"], heard);
        Assert.Equal((new Vector3(30, 0, 40), null), (Player.Position, Player.PendingPosition));
        Assert.True(Player.GameObject.Require<Mover>().Enabled);
    }

    [Fact]
    public void APositionThatArrivesDuringALoadIsAppliedAsTheLoadEnds()
    {
        Receive(new WorldFileMessage { WorldFileName = "Valley" }, MoveTo(PlayerOid, new(30, 0, 40)));
        // Stops at whichever happens first, so the assertion holds only if the load ends and the
        // position is applied in the same frame.
        StepUntil(() => Player.Position != Vector3.Zero || World.sceneLoaded);
        Assert.Equal((true, new Vector3(30, 0, 40)), (World.sceneLoaded, Player.Position));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheFirstPositionInANewSceneIsExactHoweverNearAndTheNextIsACorrection(bool duringLoad)
    {
        Receive(new WorldFileMessage { WorldFileName = "Valley" });
        // With duringLoad the condition holds from the start, so the position arrives while the
        // scene is still loading.
        StepUntil(() => duringLoad || World.sceneLoaded);
        Receive(MoveTo(PlayerOid, new(2, 3, 0)));
        StepSeconds(1);
        // At this distance the player would otherwise get a blended offset without height. The
        // first position in a scene is taken whole instead, including its height of 3.
        Assert.Equal((new Vector3(2, 3, 0), Vector3.Zero), (Player.Position, Player.MobController!.syncOffset));

        // The highest timestamp makes this message newer than the one before. From (2, 3, 0) to
        // (3, 0, 0) the offset is one unit along X, with the height ignored again.
        Receive(new DirLocOrientMessage { Oid = PlayerOid, Timestamp = long.MaxValue, Location = new(3, 0, 0) });
        Assert.Equal((new Vector3(2, 3, 0), Vector3.UnitX), (Player.Position, Player.MobController.syncOffset));
    }

    [Fact]
    public void APositionThatArrivesDuringTheFirstLoadWaitsForThePlayer()
    {
        World.ClearWorld();
        World.PlayerId = PlayerOid;
        Receive(new WorldFileMessage { WorldFileName = "Valley" }, NewObject(PlayerOid), MoveTo(PlayerOid, new(30, 0, 40)));
        // The player has no model yet, so the position has to outlast the load and a second of
        // frames until Model arrives.
        StepSeconds(1);
        Receive(Model(PlayerOid));
        Step();
        Assert.Equal(new Vector3(30, 0, 40), Player.Position);
    }

    [Fact]
    public void MobsTurnSmoothlyAndThePlayerIsNeverTurned()
    {
        ZuvanMobNode mob = SpawnMob(20);
        var east = Quaternion.Euler(0, 90, 0);
        Receive(new OrientationMessage { Oid = 20, Orientation = east });
        Receive(new OrientationMessage { Oid = PlayerOid, Orientation = east });
        Step();
        // One frame covers only part of the 90 degrees, and a second is enough for the rest.
        Assert.InRange(mob.Orientation.Angles.Y, 20, 40);
        StepSeconds(1);
        Assert.Equal(90, mob.Orientation.Angles.Y, 1f);
        Assert.Equal(Quaternion.Identity, Player.Orientation);
    }

    [Fact]
    public void AStandingPlayerReportsAndBeatsEveryFiveSeconds()
    {
        // Beats at 5, 10, 15 and 20 seconds fit into 21, which gives four reports numbered from 0
        // and four heartbeats.
        StepSeconds(21);
        Assert.Equal([0, 1, 2, 3], Sent<DirLocOrientMessage>().Select(message => message.UpdateId));
        Assert.Equal(4, Sent("zv.heartbeat").Count);
        Assert.Equal(2, Sent<HaMessage>().Count);
    }

    [Fact]
    public void AWalkIsReportedTenTimesASecondAndItsEndIsRepeated()
    {
        // A tenth of a second is about 19.6 of these frames, so the reports cannot fall exactly on
        // the tenths.
        Host.FrameSeconds = 0.0051f;
        StepSeconds(2);
        Walk(seconds: 1);
        int whileWalking = Sent<DirLocOrientMessage>().Count;
        Assert.InRange(whileWalking, 10, 11);

        Player.SetDirection(Vector3.Zero, Player.Position, Clock.Now);
        StepSeconds(3);
        List<DirLocOrientMessage> afterwards = Sent<DirLocOrientMessage>()[whileWalking..];
        // One message would do if the stop were sent once. Six or seven in three seconds show it
        // being repeated, each with no direction and the final place.
        Assert.InRange(afterwards.Count, 6, 7);
        Assert.All(afterwards, message => Assert.Equal((Vector3.Zero, Player.Position), (message.Direction, message.Location)));
    }

    [Fact]
    public void WhileTheServerSetsUpASceneOnlyChangesAndHeartbeatsGoOut()
    {
        Receive(Extension("a.SCENE_BEGIN"));
        Player.Orientation = Quaternion.Euler(0, 90, 0);
        StepSeconds(11);
        // The turn accounts for the one report. The five-second reports of a standing player are
        // held back, while the heartbeats at 5 and 10 seconds still go out.
        Assert.Equal((1, 2), (Sent<DirLocOrientMessage>().Count, Sent("zv.heartbeat").Count));

        Receive(Extension("a.SCENE_END"));
        // A single frame after the scene's end is enough for the withheld report.
        Step();
        Assert.Equal(2, Sent<DirLocOrientMessage>().Count);
    }

    [Fact]
    public void ACorrectionIsNotEchoedButALossOfAllSpeedIsReportedAtOnce()
    {
        StepSeconds(2);
        Player.SetDirection(Vector3.UnitX, Vector3.UnitX, Clock.Now);
        Receive(MoveTo(PlayerOid, new(30, 0, 0)));
        Step(5);
        Assert.Empty(Sent<DirLocOrientMessage>());

        Receive(Properties(PlayerOid, new() { ["movement_speed"] = 0 }));
        // The stop is already there without a further frame, and it names the corrected place.
        DirLocOrientMessage stop = Assert.Single(Sent<DirLocOrientMessage>());
        Assert.Equal((Vector3.Zero, new Vector3(30, 0, 0), 0), (stop.Direction, stop.Location, Player.MobController!.runSpeed));
        // The timestamp is local time counted in milliseconds from the Unix epoch: an offset of
        // two hours adds 7,200,000.
        Assert.Equal(Clock.Wall.ToUnixTimeMilliseconds() + Clock.Wall.Offset.TotalMilliseconds, stop.Timestamp, 1.0);
    }

    /// <summary>
    /// The fixed timestamp means that a second message made here for the same object is not newer
    /// than the first.
    /// </summary>
    static DirLocOrientMessage MoveTo(long oid, Vector3 location) =>
        new() { Oid = oid, Timestamp = 5, Location = location, Orientation = Quaternion.Identity };

    /// <summary>
    /// Moves the body at one unit per second. The position changes before SetDirection is called,
    /// so the place passed on is that of the current frame.
    /// </summary>
    void Walk(float seconds)
    {
        for (float end = Clock.Now + seconds; Clock.Now < end; Step())
        {
            Player.GameObject!.Position += Vector3.UnitX * Host.FrameSeconds;
            Player.SetDirection(Vector3.UnitX, Player.Position, Clock.Now);
        }
    }
}
