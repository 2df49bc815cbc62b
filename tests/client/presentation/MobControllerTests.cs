/*
 * Checks where characters end up: mobs on server paths, corrections of their position, locks and
 * forced moves of the player, mounts and the ring under a target. Positions are compared after a
 * set time, so speeds and durations explain most of the expected numbers. The player stands at the
 * origin on the floor built by MobTest and is steered through Stick. Mob spawns the one other
 * character, and Ride seats the player on a mount through the mount property.
 */
namespace Zuvan.Tests;

public sealed class MobControllerTests : MobTest
{
    /// <summary>
    /// The property carries a whole asset path, while Ride registers the resource as plain Steed,
    /// so the client has to reduce the one to the other.
    /// </summary>
    const string Steed = "Assets/Resources/Steed.prefab";

    [Fact]
    public void APathThatComesBeforeTheFirstStepDoesNotFlingTheMob()
    {
        MobController3D mob = Mob();
        StepSeconds(3);
        // With no earlier location time, the three seconds already passed must not count as
        // travel. One step at speed 2 moves the mob by just one frame's distance.
        mob.lastLocTimestamp = -1;
        mob.pathInterpolator = new PathSpline(MobOid, 0, 2, "TT", [new(1, 0, 0), new(9, 0, 0)]);
        Step();

        Assert.Equal(2 * Host.FrameSeconds, mob.Owner.Position.X, 0.001f);
    }

    [Fact]
    public void ACorrectionOnTheWayDoesNotTakeAMobPastTheEndOfItsPath()
    {
        MobController3D mob = Mob();
        mob.pathInterpolator = new PathSpline(MobOid, 0, 2, "TT", [new(0, 0, 0), new(4, 0, 0)]);
        StepSeconds(1);
        // The path takes 2 seconds and the mob is halfway. Adding the 2 units to the path's end
        // would leave it at 6 instead of 4.
        mob.syncOffset = Vector3.Right * 2;
        StepSeconds(3);

        Assert.Equal(4, mob.Owner.Position.X, 0.5f);
    }

    [Fact]
    public void AMobGetsToTheEndOfAPathThatWasLongOnItsWay()
    {
        // The heartbeat carries a time one second behind the client's clock. The path needs 2 of
        // the 3 seconds, and the mob must not stop short of its end.
        Receive(Extension("zv.heartbeat", new() { ["time"] = Clock.Now - 1 }));
        MobController3D mob = Mob();
        mob.pathInterpolator = new PathSpline(MobOid, 0, 2, "TT", [new(0, 0, 0), new(4, 0, 0)]);
        StepSeconds(3);

        Assert.Equal(4, mob.Owner.Position.X, 0.2f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMobThatIsHeldUpGetsToWhereTheServerHasIt(bool onPath)
    {
        MobController3D mob = Mob();
        Spawn<BoxCollider>(wall =>
        {
            // The wall's near face is at 2.9 and it is 20 units wide, so the mob can neither pass
            // it nor slip round it by chance.
            wall.Center = Vector3.Right * 3;
            wall.Size = new(0.2f, 4, 20);
        });
        if (onPath)
            mob.pathInterpolator = new PathSpline(MobOid, 0, 8, "TT", [new(0, 0, 0), new(8, 0, 0)]);
        else
            World.GetObjectNode(MobOid)!.SetDirLoc(1_000_000, Vector3.Zero, new(8, 0, 0));
        StepSeconds(0.8f);
        // Unhindered, the mob on the path would be at 6.4 by now. After the further second the
        // server's position has to win over the wall.
        Assert.InRange(mob.Owner.Position.X, 2, 3);
        StepSeconds(1);

        Assert.Equal(8, mob.Owner.Position.X, 0.2f);
    }

    /// <summary>
    /// At rest an offset of 0.08 is left alone and one of 2 is gone within the second. In motion
    /// only 0.1 is worked off in that time, and the walk itself keeps its speed.
    /// </summary>
    [Theory]
    [InlineData(0, 0.08f, 0)]
    [InlineData(0, 2, 2)]
    [InlineData(1, 2, 0.1f)]
    public void TheServersCorrectionIsWorkedOffSlowlyInMotionAndQuicklyAtRest(float speed, float offset, float moved)
    {
        MobController3D mob = Mob();
        mob.lastDirection = Vector3.Forward * speed;
        mob.syncOffset = Vector3.Right * offset;
        StepSeconds(1);

        Assert.Equal(moved, mob.Owner.Position.X, 0.01f);
        Assert.Equal(speed, mob.Owner.Position.Z, 0.01f);
    }

    /// <summary>
    /// Death moves the body to the UI layer, a plain hold does not. A spirit walks although it is
    /// dead, and stays on that layer until the state ends.
    /// </summary>
    [Theory]
    [InlineData("deadstate", "", 0, Layers.UI)]
    [InlineData("deadstate", "spirit", 4, Layers.UI)]
    [InlineData("world.nomove", "", 0, Layers.IgnoreRaycast)]
    public void ADeadOrHeldPlayerStaysPutUnlessASpirit(string hold, string state, float walked, int layer)
    {
        Receive(Properties(PlayerOid, new() { [hold] = true, ["state"] = state }));
        Stick.Movement = Vector3.Forward * 0.2f;
        StepSeconds(1);
        Assert.Equal(walked, Body.Position.Z, 0.01f);
        Assert.Equal(layer, Body.Layer);

        Set(PlayerOid, "deadstate", false);
        Assert.Equal(Layers.IgnoreRaycast, Body.Layer);
    }

    [Fact]
    public void TimedLocksAddUpAndKeepThePlayerOnTheGroundAndShortOnesDoNotCount()
    {
        // So short a lock is ignored altogether, not merely over by the time of the check.
        Body.Send("NoMove", 0.05f);
        Assert.False(Legs.noMove);

        Body.Send("NoMove", 1f);
        Body.Send("NoMove", 1f);
        Body.Send("StartJump");
        StepSeconds(0.1f);
        Assert.Equal(0, Body.Position.Y, 0.01f);
        // Two locks of one second make two: still held after 1.9 seconds and free after 2.1. If
        // they overlapped, the hold would end after one.
        StepSeconds(1.8f);
        Assert.True(Legs.noMove);
        StepSeconds(0.2f);
        Assert.False(Legs.noMove);
    }

    [Fact]
    public void AToggledLockHoldsWithoutAGapAndLetsGoSoonAfterItsRelease()
    {
        Legs.LockMove(PlayerOid, 0.5f, true);
        Step();
        Stick.Movement = Vector3.Forward;
        // Far longer than the 0.5 given, so the lock must renew itself. The exact zero below
        // allows not even one free frame.
        StepSeconds(3);
        Assert.Equal(0, Body.Position.Z);

        // The release does not act at once, as the rest of the last 0.5 seconds may still run.
        Legs.LockMove(PlayerOid, 0.5f, false);
        StepUntil(() => Body.Position.Z > 0, withinSeconds: 0.6f);
    }

    [Theory]
    [InlineData("SkillMove", 0, 3.5f)]
    [InlineData("DodgeMove", 3.5f, 0)]
    public void AForcedMoveDrivesTheLockedPlayerUntilItsOwnEffectEndsIt(string move, float x, float z)
    {
        Stick.Movement = Vector3.Right;
        Body.Send("NoMove", true);
        // The text is a speed and the id of an effect, joined by an underscore. The stop for
        // effect 8 must not end the move of effect 7; only "0_7" does.
        Body.Send(move, "3.5_7");
        Body.Send(move, "0_8");
        StepSeconds(1);
        Body.Send(move, "0_7");
        StepSeconds(1);

        // One second at 3.5 gives 3.5 units and the second after the stop adds none. A skill moves
        // the player ahead, a dodge towards the stick, although the lock blocks ordinary walking.
        Assert.InRange((Body.Position - new Vector3(x, 0, z)).Length(), 0, 0.02f);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(144)]
    public void AMountedJumpHasOneHeightAtAnyFrameRateAndEndsOnRiderAndMount(int framesPerSecond)
    {
        // Set before the ride begins, so the whole jump runs on one frame length and a height that
        // depended on it would miss 1.5.
        Host.FrameSeconds = 1f / framesPerSecond;
        ZuvanMount steed = Ride();
        Body.Send("StartJump");
        StepUntil(() => steed.jumpingReachedApex, 0.5f);
        Assert.Equal(1.5f, steed.Owner.Position.Y, 0.05f);

        StepUntil(() => !Legs.jumping, 0.5f);
        Assert.False(steed.jumping);
        Assert.Equal(0, steed.Owner.Position.Y, 0.02f);
        // Rider and mount both jump, but the server must hear of it once.
        Assert.Equal("/jump true", Assert.Single(Sent<CommandMessage>()).Command);
    }

    [Fact]
    public void AMountThatLingersForItsEffectSetsDownOnlyARiderWhoStillSitsOnIt()
    {
        // The second ride starts while the first mount still lingers, so the first one's removal
        // must not unseat the rider.
        ZuvanMount first = Ride(), second = Ride();
        StepSeconds(1.1f);
        Assert.False(first.Alive);
        Assert.Same(second.Owner, Body.Root);
        Assert.Same(second.Owner, Player.Parent);

        Set(PlayerOid, "mount", "");
        // The mount stays for one second after the dismount: there at 0.9, gone at 1.1.
        StepSeconds(0.9f);
        Assert.True(second.Alive);
        StepSeconds(0.2f);
        Assert.False(second.Alive);
        Assert.Null(Body.Parent);
        // While mounted the body hangs under the steed; once free it must again outlive a change
        // of scene by itself.
        Assert.True(Body.IsPersistent);
    }

    [Fact]
    public void ANewcomerPassesThroughThePlayerAndThePlayersMount()
    {
        Ride();
        // From -2 at speed 4 the mob ends at 2, straight through the origin where rider and mount
        // stand. Any collision would leave it short.
        MobController3D mob = Mob(at: new(0, 0, -2));
        mob.lastDirection = Vector3.Forward * 4;
        StepSeconds(1);

        Assert.Equal(2, mob.Owner.Position.Z, 0.01f);
    }

    [Fact]
    public void TheRingFollowsTheTargetsMoodAndGoesWithTheTarget()
    {
        MobController3D mob = Mob();
        World.TargetId = MobOid;
        Assert.StartsWith("Neutral", mob.targetDecal!.Name);
        Set(MobOid, "reaction", 5);
        Assert.StartsWith("Friendly", mob.targetDecal.Name);
        // Hostility outranks the friendly reaction, which is still set.
        Set(MobOid, "aggressive", true);
        Assert.StartsWith("Enemy", mob.targetDecal.Name);
        // A change of mood replaces the ring, so after three moods only one may be left.
        Assert.Equal(new(2), Assert.Single(mob.Owner.GetAllInChildren<Decal>()).Size);

        Resources.Add("Pony", () => new SceneObject("Pony").With<ZuvanMount>());
        // The ring moves under the mount and must come back to the mob before the mount is
        // removed.
        Set(MobOid, "mount", "Pony");
        Assert.Same(mob.Mount, mob.targetDecal.Parent);
        Set(MobOid, "mount", "");
        Assert.Same(mob.Owner, mob.targetDecal.Parent);

        World.TargetId = ZuvanWorldManager.NoTarget;
        // The mood changes after the target is dropped, which must not bring the ring back.
        Set(MobOid, "aggressive", false);
        Step();
        Assert.Empty(mob.Owner.GetAllInChildren<Decal>());
    }

    /// <summary>
    /// Registers what the mount needs before setting the property, then steps so that it can load
    /// and seat the rider. Each call gives a new mount, even while the last one lingers.
    /// </summary>
    ZuvanMount Ride()
    {
        Resources.Add("Content/CoordinatedEffects/Puff", () => new SceneObject("Puff").With<Puff>());
        Resources.Add("Steed", () => new SceneObject("Steed").With<Mover>()
            .With<ZuvanMount>(mount => mount.dismountCoordEffect = new SceneObject("Puff")));
        Set(PlayerOid, "mount", Steed);
        Step(3);
        return Legs.Mount!.Require<ZuvanMount>();
    }

    /// <summary>
    /// Does nothing, so the mount has a dismount effect to run without anything else in the scene
    /// changing.
    /// </summary>
    sealed class Puff : CoordinatedEffect
    {
        public override void Execute(Props props)
        {
        }

        public override void CancelCoordEffect()
        {
        }
    }
}
