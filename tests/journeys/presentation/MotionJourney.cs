/*
 * Watches how bodies move on the client: creatures on a path, another player, and the hero riding,
 * swimming and fighting. A test places the hero, brings something into view, then steps frames and
 * compares the body with the server's object, the height of the ground or the state of the
 * animator. Mounting goes through the server, so AwaitAnswer has to come between Mount and any
 * reading of Legs.Mount.
 */
namespace Vorlesk.Journeys;

public sealed class MotionJourney : WalkingJourney
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this runs before each of them. With packets
    /// lost, the close limits on position and the exact counts of messages below would depend on
    /// chance.
    /// </summary>
    public MotionJourney() => PacketLoss = 0;

    [Fact]
    public void AMobWalksAPathOverTheHillWithItsFeetOnTheGroundAndStops()
    {
        EnterAt(-44, -20);
        Creature wolf = Creature.Wolf(new(-43, 0, -26));
        SceneObject body = Show(wolf).GameObject!;
        Film(body, from: new(3, 2, 3.5f));
        Step(3);
        // The height at the start. The end of the test wants a peak more than 3 above it, which
        // shows that the wolf went over the hill.
        float foot = body.Position.Y;

        Vector3 end = new(-51, 0, -44);
        wolf.Walk(4, new(-44, 0, -37), end);
        float highest = foot;
        for (int frame = 0; wolf.IsWalking; frame++)
        {
            Step();
            // Checked in each frame of the walk: the feet may sink 0.02 into the ground or hover
            // 0.3 above it.
            Assert.InRange(body.Position.Y - GroundUnder(body), -0.02f, 0.3f);
            highest = MathF.Max(highest, body.Position.Y);
            if (frame == 35)
                Screenshot("wolf-on-slope");
        }

        // The first second lets the body settle. After the next one its position must be exactly
        // the same, so even a slow drift fails.
        StepSeconds(1);
        Vector3 rest = body.Position;
        StepSeconds(1);
        Assert.True(highest > foot + 3);
        Assert.InRange((rest - end).Flat.Length(), 0, 0.3f);
        Assert.Equal(rest, body.Position);
        Assert.Equal(0, body.Require<Animator>().GetFloat("Speed"));
    }

    [Fact]
    public void AMobDoesNotTurnRoundOnItsWayHoweverLongAFrameTakes()
    {
        EnterAt(50, -8);
        Creature wolf = Creature.Wolf(new(50, 0, -2));
        SceneObject body = Show(wolf).GameObject!;
        // The runs go right and left by turns and grow from 7 to 9.1 units, so that the arrival
        // falls at different points within a frame.
        for (int run = 0; run < 8; run++)
        {
            Vector3 way = run % 2 == 0 ? Vector3.Right : Vector3.Left;
            wolf.Walk(5.5f, wolf.Position + way * (7 + 0.3f * run));
            // Turning is allowed up to here. From then on the body must stay within about 26
            // degrees of its way, which is where the dot product falls to 0.9.
            StepUntil(() => Vector3.Dot(body.Forward, way) > 0.9f);
            for (int frame = 0; frame < 12 || wolf.IsWalking; frame++)
            {
                // Every third frame is long: at speed 5.5 it covers 1.1 units, against 0.22 in a
                // short one, so a step can overshoot the end of the path.
                Host.FrameSeconds = frame % 3 == 0 ? 0.2f : 0.04f;
                Step();
                Assert.True(Vector3.Dot(body.Forward, way) > 0.9f);
            }
        }
    }

    [Fact]
    public void AnotherPlayerMovesBetweenUpdatesWithoutSnappingAndJumpsAndLands()
    {
        EnterAt(0, -8);
        var other = new Traveller("Brannoch", "Characters/Elf_Female_Hunter", new(-3, 0, 6), new(-6, 0, 0), new(-3, 0, -5),
            new(4, 0, -5));
        SceneObject body = AwaitNode(StandIn.World.Feature<Population>().Add(other)).GameObject!;
        MobController3D legs = body.Require<MobController3D>();
        Film(body, from: new(0, 1.5f, -5));
        Step(3);

        // Taken in order, the places given bring x past -2.9 only between the last two, so the
        // jump falls on the final straight.
        StepSmoothlyUntil(() => other.Position.X > -2.9f);
        other.Set("jump", true);
        StepSmoothlyUntil(() => legs.jumpingReachedApex);
        // The ground is at height 0 here, so the height of the body is the height of the jump.
        Assert.Equal(legs.jumpHeight, body.Position.Y, 0.1f);
        Assert.Equal("Jump", body.Require<Animator>().StateName());
        Screenshot("other-player-jumps");

        StepSmoothlyUntil(() => !legs.jumping);
        Step();
        Assert.Equal(0, body.Position.Y, 0.05f);
        Assert.Equal("Move", body.Require<Animator>().StateName());
        StepSmoothlyUntil(() => other.DistanceTo(body.Position) < 0.5f);

        void StepSmoothlyUntil(Func<bool> condition)
        {
            // Taken afresh at each call, so movement between two calls is not counted as a single
            // frame's.
            Vector3 last = body.Position;
            StepUntil(() =>
            {
                // Arguments are evaluated from left to right: the first is the position of the
                // frame before, and the second stores the new one. A body that snapped to an
                // update would move more than 0.35 in one frame.
                Assert.InRange(Vector3.Distance(last, last = body.Position), 0, 0.35f);
                return condition();
            });
        }
    }

    [Fact]
    public void ThePlayerMountsRemountsAtOnceAndRidesThroughThePortalAndBack()
    {
        EnterAt(34, 72);
        SceneObject body = Body;
        Mounts.Mount(Hero);
        AwaitAnswer();
        SceneObject first = Legs.Mount!;
        // Mounting again while mounted must replace the horse: the first one is destroyed, and the
        // hero's body hangs below the new one.
        Mounts.Mount(Hero);
        AwaitAnswer();
        SceneObject horse = Legs.Mount!;
        Assert.False(first.Alive);
        Assert.Same(horse, body.Root);

        Film(horse, from: new(3, 2.2f, -5.5f));
        HeadFor(34, 90);
        StepSeconds(0.8f);
        Screenshot("riding-to-the-gate");
        StepUntil(() => World.sceneInLoading);
        Halt();
        AwaitScene(WorldScenes.HollowName);
        StepSeconds(1);
        // One request only, though the hero rides on at the portal until loading starts. The way
        // back brings the count to two.
        Assert.Single(Received.Extensions("zv.CHANGE_INSTANCE"));
        // The same horse object has to survive the change of scene, with the rider and the sound
        // listener still attached.
        Assert.Same(horse, Body.Root);
        Assert.True(SoundListener.Current!.Owner.IsWithin(body));
        Assert.InRange(Vector3.Distance(WorldScene.Hollow.Arrival, horse.Position), 0, 0.2f);
        Assert.Equal("Ride", body.Require<Animator>().StateName());
        Film(horse, from: new(-3, 2, 4));
        Screenshot("mounted-in-the-hollow");

        HeadFor(0, -24);
        StepUntil(() => World.sceneInLoading);
        Halt();
        AwaitScene(WorldScenes.ValleyName);
        StepSeconds(1);
        Assert.Equal(2, Received.Extensions("zv.CHANGE_INSTANCE").Count);
        Assert.InRange(Vector3.Distance(new(34, 0, 78), horse.Position), 0, 0.2f);
    }

    [Fact]
    public void AHorseLeansWithASteepSlopeButNotAllTheWay()
    {
        EnterAt(-34, -29);
        Mounts.Mount(Hero);
        AwaitAnswer();
        // The lean is measured on the object that holds the animator, not on the horse's root.
        SceneObject horse = Legs.Mount!, model = horse.GetInChildren<Animator>()!.Owner;
        horse.Rotation = Quaternion.Looking(new(-1, 0, -2));
        Film(horse, from: new(4, 1, -2));
        StepSeconds(1);
        Screenshot("horse-on-slope");
        // Below 10 degrees the horse would be standing upright on the slope; above 32 it would be
        // following the slope too closely.
        Assert.InRange(model.Up.AngleTo(Vector3.Up), 10, 32);
    }

    [Fact]
    public void RidingIntoThePondAsksOnceToDismountAndThePlayerSwimsAcross()
    {
        EnterAt(-46, 0);
        Mounts.Mount(Hero);
        AwaitAnswer();
        SceneObject horse = Legs.Mount!;

        WalkTo(-46, 20);
        // The walk goes on to its end in the pond, yet the request to dismount must have gone out
        // only once.
        Assert.Single(Received.Extensions("zv.DISMOUNT"));
        Assert.False(horse.Alive);
        Assert.Equal("Swim", Body.Require<Animator>().StateName());
        // The body's origin hangs 1.1 to 1.3 below the surface while it swims.
        Assert.InRange(Valley.WaterLevel - Body.Position.Y, 1.1f, 1.3f);
        HeadFor(-46, 38);
        Film(Body, from: new(4, 3, -2));
        StepSeconds(0.5f);
        Screenshot("swimming");

        WalkTo(-46, 38);
        Assert.Equal("Move", Body.Require<Animator>().StateName());
        Assert.Equal(GroundUnder(Body), Body.Position.Y, 0.1f);
    }

    [Fact]
    public void EveryoneInTheValleyKeepsToTheGroundAndToWhereTheServerHasThem()
    {
        Populate();
        EnterAt(0, -9);
        List<WorldObject> others =
            StandIn.World.Objects.FindAll(each => each is Creature or Traveller && each.Scene == WorldScene.Valley);
        // Waits until each one has a body. The order of the list is kept, which the Zip below
        // relies on.
        List<SceneObject> bodies = others.ConvertAll(each => AwaitNode(each).GameObject!);
        StepSeconds(4);
        Screenshot("village");

        // The client hears late where a rider has got to.
        float farthest = 2.5f + AnswerDelay * Mounts.RidingSpeed;
        for (int second = 0; second < 30; second++)
        {
            StepSeconds(1);
            Assert.All(others.Zip(bodies), pair =>
            {
                // Measured at the root, since a rider's body sits below its mount. Someone in
                // mid-jump is excused from the check against the ground, but not from this one.
                Assert.InRange(pair.First.DistanceTo(pair.Second.Root.Position), 0, farthest);
                if (!pair.Second.Require<MobController3D>().jumping)
                    Assert.Equal(GroundUnder(pair.Second), pair.Second.Root.Position.Y, 0.15f);
            });
        }
    }

    [Theory]
    [InlineData(CreatureKind.Wolf, "Enemy ring")]
    [InlineData(CreatureKind.Boar, "Neutral ring")]
    [InlineData(CreatureKind.Bandit, "Enemy ring")]
    public void ACreatureIsRingedAsTheTargetStrikesIsShotAtAndFalls(CreatureKind kind, string ring)
    {
        EnterAt(50, -8);
        Vector3 at = new(57, 0, -8);
        Creature creature = kind switch
        {
            CreatureKind.Wolf => Creature.Wolf(at),
            CreatureKind.Boar => Creature.Boar(at),
            _ => Creature.Bandit(at),
        };

        // Tab can choose a creature, and choose it again, before its model has come.
        Client.mobLoadFrameSkip = 1000;
        StandIn.World.Spawn(creature);
        // The huge frame skip holds the model back, so the node exists without a game object while
        // the target is set twice.
        StepUntil(() => World.GetObjectNode(creature.Oid) is { CreatedGo: false });
        World.TargetId = creature.Oid;
        World.TargetId = creature.Oid;
        // Has to go back to 1 before AwaitNode, which waits for the model held back above.
        Client.mobLoadFrameSkip = 1;
        SceneObject body = AwaitNode(creature).GameObject!;
        MobController3D controller = body.Require<MobController3D>();
        creature.Set(new Props { ["facing"] = OID.fromLong(Hero.Oid), ["combatstate"] = true });
        Film(body, from: new(-2.5f, 2.2f, -4.5f));
        StepSeconds(1);
        Assert.StartsWith(ring, controller.targetDecal!.Name);
        // The hero stands at x 50 and the creature at 57, so facing its foe means facing left.
        Assert.InRange(body.Forward.AngleTo(Vector3.Left), 0, 3);

        Body.Require<AnimatorEventsManager>().targetOid = OID.fromLong(creature.Oid);
        Legs.PlayAnimation(kind == CreatureKind.Boar ? "StaffBolt" : "Shoot", 0.3f, "", 1, false, false);
        controller.PlayMeleeAttackAnimation("normal", "hit");
        // 53.5 is half way between the two, so the picture catches the shot in flight. While there
        // is no projectile the comparison with null is false and the wait goes on.
        StepUntil(() => Scenes.Find<TargetProjectile>()?.Owner.Position.X > 53.5f);
        Screenshot($"{kind}-fights");
        StepUntil(() => Scenes.Find<TargetProjectile>() is null, 1);

        // A model on named clips would log an error at either.
        Combat.Report("CombatDamageCritical", Hero, creature, 9);
        Combat.Report("CombatMissed", Hero, creature);
        creature.Set("deadstate", true);
        StepSeconds(1.5f);
        Assert.Equal("Death", body.Require<Animator>().StateName());
        Screenshot($"{kind}-falls");
    }

    /// <summary>
    /// Only x and z are passed on, so the result does not depend on how high the body is.
    /// </summary>
    static float GroundUnder(SceneObject body) => Valley.On(new(body.Position.X, body.Position.Z)).Y;
}
