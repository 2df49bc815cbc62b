/*
 * Drives a Mover, a body 1.8 high with a radius of 0.35 and its position at its feet, over floors,
 * slopes, stairs, terrain and rubble. Tests build a scene with the helpers of PhysicsTest, call
 * Move directly or through Walk, which cuts a way into short strides, and check position and
 * contacts. Blocks are given by centre and full size, so an expected resting place is a face, half
 * a size from the centre, less the radius.
 */
namespace Zuvan.Engine.Tests;

public sealed class MoverTests : PhysicsTest
{
    const float Radius = 0.35f, Close = 0.02f;

    readonly Mover mover;

    public MoverTests() => mover = Place<Mover>(Vector3.Zero);

    Vector3 Position => mover.Owner.Position;

    [Fact]
    public void ItRestsOnTheGroundUntilItJumps()
    {
        Floor();
        Block(new(0, 3.5f, 0), Vector3.One);
        Step();

        // The cast pins the number behind the contact flag, not just its name.
        Assert.Equal(4, (int)mover.Move(Vector3.Zero));
        Assert.Equal(MoverContacts.Below, mover.Move(new(0.1f, -1, 0)));
        // A step of 0.1 makes 3 per second at 1/30 second a frame; the fall of 1 that the floor
        // stopped adds nothing.
        AssertNear(new(3, 0, 0), mover.Velocity);
        Assert.Equal(MoverContacts.None, mover.Move(new(0, 0.5f, 0)));
        Assert.Equal(MoverContacts.Above, mover.Move(new(0, 5, 0)));
        // The block's underside is at 3, so a body 1.8 high stops with its feet at 3 - 1.8 = 1.2.
        AssertNear(new(0.1f, 1.2f, 0), Position, Close);
    }

    [Theory]
    [InlineData(0, 0, 2, 0, true)]
    [InlineData(0, 0, 6, 0, false)]
    [InlineData(0, 0, 3, 0, false)]
    [InlineData(3, 0, 3, 0, false)]
    [InlineData(3.2f, 0, 6, 0, true)]
    [InlineData(0, 2.6f, 6, 2.6f, true)]
    public void ItKnowsWhereItCouldWalkWithoutGoingThere(float fromX, float fromZ, float toX, float toZ, bool can)
    {
        Floor();
        // The wall fills x 2.9 to 3.1 and z -2 to 2. A start at 3.2 overlaps it by less than the
        // radius and may walk away, while a start at 3, inside it, may not even stay. At z = 2.6
        // the body's edge is at 2.25, just past the wall's end.
        Block(new(3, 1, 0), new(0.2f, 2, 4));

        Assert.Equal(can, mover.CanWalk(new(fromX, 0, fromZ), new(toX, 0, toZ)));
        Assert.Equal(Vector3.Zero, Position);
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(44, true)]
    [InlineData(50, false)]
    [InlineData(75, false)]
    public void ItWalksUpAndDownASlopeOnlyWithinItsLimit(float degrees, bool climbs)
    {
        float rise = MathF.Tan(degrees * Maths.DegToRad);
        // Flat up to x = 10, then rising. Samples lie 2 apart, so the bend falls exactly on one.
        Hills((x, _) => MathF.Max(x - 10, 0) * rise);
        mover.Teleport(new(8, 0, 9));

        // A climber covers the full 8 along X, from 8 to 16, however steep the slope; the others
        // stop near the bend at 10.
        Walk(new(8, 0, 0), alwaysGrounded: climbs);

        Assert.InRange(Position.X, climbs ? 15.9f : 9.5f, climbs ? 16.1f : 10.3f);
        Walk(new(-8, 0, 0), alwaysGrounded: climbs);
        Assert.Equal(0, Position.Y, Close);
    }

    [Theory]
    [InlineData(0.1f, 0.05f, true)]
    [InlineData(0.33f, 0.01f, true)]
    [InlineData(0.33f, 0.5f, true)]
    [InlineData(0.4f, 0.05f, false)]
    [InlineData(0.4f, 0.5f, false)]
    public void ItClimbsStairsOnlyUpToItsStepHeight(float rise, float stride, bool climbs)
    {
        Floor();
        foreach (bool asMesh in new[] { false, true })
        {
            float z = asMesh ? 10 : 0;
            // Centred on y = 0, block i has its top at rise * i and its front at 1 + 0.3 * i. The
            // first riser is thus at 1.3, where a blocked body stops a radius short, and the
            // longest stride of 0.5 spans more than one tread of 0.3.
            for (int i = 1; i <= 3; i++)
                Block(new(6 + 0.3f * i, 0, z), new(10, 2 * rise * i, 4), asMesh: asMesh);
            mover.Teleport(new(0, 0, z));

            Walk(new(4, 0, 0), stride);

            AssertNear(climbs ? new(4, 3 * rise, z) : new(1.3f - Radius, 0, z), Position, climbs ? 0.3f : Close);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItSlidesAlongAWallAndStandsStillInASharpCorner(bool asMesh)
    {
        Floor();
        Block(new(1.5f, 2, 0), new(1, 4, 40), asMesh: asMesh);
        // Leans 30 degrees towards the first wall and closes a wedge with it. A body at x = 0.65
        // touches both when 0.866 * 0.65 - 0.5 * (z - 8) equals 0.35 + 0.05, which gives z = 8.33.
        Block(new(0, 2, 8), new(0.1f, 4, 20), angles: new(0, 30, 0), asMesh);
        List<CastHit> touches = [];
        mover.Touched.Add(touches.Add);

        Walk(new(3, 0, 3));
        // The wall takes only the part of the way that runs into it; the full 3 along Z remains.
        AssertNear(new(1 - Radius, 0, 3), Position, Close);
        Assert.Equal(MoverContacts.Sides | MoverContacts.Below, mover.Contacts);
        Assert.NotEmpty(touches);

        Walk(new(0, 0, 10));
        Vector3 cornered = Position;
        // Pushing on at a slightly different angle must not make the body creep or jitter in the
        // wedge.
        Walk(new(0.2f, 0, 5));
        AssertNear(cornered, Position, 5e-3f);
        Assert.InRange(cornered.Z, 8.2f, 8.4f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoSpeedTakesItThroughSomethingThin(bool asMesh)
    {
        Block(new(0, -500, 0), new(900, 0.01f, 900), asMesh: asMesh);
        Block(new(300, -500, 0), new(0.01f, 20, 20), asMesh: asMesh);

        // One call asks for ten times the distance to a plate 0.01 thick, so testing only the end
        // position would miss the plate.
        Assert.Equal(MoverContacts.Below, mover.Move(new(0, -5000, 0)));
        mover.Move(new(5000, 0, 0));

        AssertNear(new(300 - Radius, -500, 0), Position, 0.03f);
    }

    [Fact]
    public void ItWandersRoughGroundWithoutSinkingStickingOrAllocating()
    {
        TerrainData ground = Hills((x, z) => 1.5f * MathF.Sin(x / 3) * MathF.Cos(z / 4));
        // Starts 0.8 below the surface, so the body has to be lifted out before the height check
        // in the loop can pass.
        mover.Teleport(new(32, ground.HeightAt(32, 32) - 0.8f, 32));
        mover.Move(Vector3.Zero);
        long allocated = 0;
        for (int i = 0; i < 2000; i++)
        {
            // Turning 0.4 degrees a stride closes a circle after 900 strides, or 72 units of way.
            // Its radius of about 11.5 keeps the walk well within the 64 wide terrain.
            Vector3 from = Position, stride = Quaternion.Euler(0, i * 0.4f, 0) * new Vector3(0, 0, 0.08f);
            long before = GC.GetAllocatedBytesForCurrentThread();
            mover.Move(stride);
            Physics.CastSphere(new(Position + Vector3.Up, Vector3.Down), 0.3f, out _, 3);
            // The first 1000 rounds are left out as warm-up, and the asserts stay outside the
            // measured span because they may allocate themselves.
            allocated += i < 1000 ? 0 : GC.GetAllocatedBytesForCurrentThread() - before;

            AssertNear(stride, (Position - from).Flat);
            Assert.InRange(Position.Y - ground.HeightAt(Position.X, Position.Z), 0, 0.08f);
            Assert.Equal(MoverContacts.Below, mover.Contacts);
        }

        Assert.Equal(0, allocated);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3000)]
    public void InARubbleFieldItKeepsGoingAndNeverEndsInsideAnything(float farFromOrigin)
    {
        var middle = new Vector3(farFromOrigin, 0, farFromOrigin);
        // The floor moves along with the rubble. Around 3000 neighbouring floats are about 0.00024
        // apart, which puts the small contact distances to the test.
        Floor().Owner.Position += middle;
        for (int i = 0; i < 60; i++)
            Block(middle + Dice.InSphere.Flat * 12, new(Dice.Range(0.2f, 3), 1, 2), Dice.InSphere * 90, asMesh: i % 2 == 0);
        // The overlap checks below demand an empty result, so the mover's own body must not be
        // among their finds.
        mover.Owner.Layer = Layers.IgnoreRaycast;
        mover.Teleport(middle + Vector3.Up * 5);

        float covered = 0;
        for (int leg = 0; leg < 300; leg++)
        {
            Vector3 from = Position, stride = (middle + Dice.InSphere * 12 - from).Flat.Normalized * 0.15f;
            for (int i = 0; i < 20; i++)
            {
                mover.Move(stride with { Y = mover.IsGrounded ? 0 : -0.4f });
                // This sphere and the next are the round ends of the body, at heights 0.35 and
                // 1.45, shrunk by 0.005 so that mere touching does not count.
                Assert.Empty(Physics.InSphere(Position + Vector3.Up * Radius, Radius - 0.005f, []));
                Assert.Empty(Physics.InSphere(Position + Vector3.Up * (1.8f - Radius), Radius - 0.005f, []));
            }

            // Some gaps between the blocks are real pits, which take a jump.
            covered += (Position - from).Flat.Length();
            if (Vector3.Distance(from, Position) < 1)
                mover.Move(Vector3.Up * 3);
        }

        // 300 legs of 20 strides of 0.15 make 900 on open ground; a body that kept getting stuck
        // would fall short of 400.
        Assert.InRange(covered, 400, 1000);
    }

    [Fact]
    public void ItLeavesALedgeAndWhenSwimmingAlsoAFallingBed()
    {
        Block(new(0, -0.5f, 0), new(2, 1, 2));
        Walk(new(3, 0, 0));
        Assert.False(mover.IsGrounded);

        Hills((x, _) => -x / 4);
        // The ground is at -2 here and at -3 where the walk ends, so keeping a height of -2 shows
        // that the body no longer follows it down.
        mover.Teleport(new(8, -2, 8));
        mover.FollowsGround = false;
        Walk(new(4, 0, 0));
        Assert.Equal(-2, Position.Y, 0.03f);
    }

    [Fact]
    public void ItKeepsIgnoredPairsThroughBeingSwitchedOff()
    {
        Mover friend = Place<Mover>(new(2, 0, 0));
        Place<Mover>(new(6, 0, 0));
        Block(new(4, 1, 0), Vector3.One).IsTrigger = true;
        SceneObject.Create("Shield", mover.Owner).At(new(0.3f, 1, 0)).Add<BoxCollider>();
        // Called on the friend, yet it must also let the mover through, and must survive the mover
        // being disabled and enabled again.
        friend.Ignore(mover);
        Place<Mover>(new(3, 0, 0)).InCrowd = mover.InCrowd = true;

        mover.Enabled = false;
        Assert.Equal(MoverContacts.None, mover.Move(Vector3.Right));
        Assert.Equal(Vector3.Zero, Position);
        mover.Enabled = true;
        Walk(new(9, 0, 0));

        // The friend, the crowd member at 3, the trigger at 4 and the mover's own shield all let
        // it pass. Only the body at 6 stops it, two radii away.
        AssertNear(new(6 - 2 * Radius, 0, 0), Position, Close);
    }

    [Fact]
    public void DebrisFliesOffAndComesToRestOnTheGround()
    {
        Floor();
        FallingBody debris = Block(new(5, 30, 0), Vector3.One).Owner.Add<FallingBody>();

        debris.Push(Vector3.Right);
        StepUntil(() => debris.IsResting);

        Assert.InRange(debris.Owner.Position.X, 7, 10);
        // A unit cube has its centre at 0.5 when lying flat and at 0.71 when balanced on an edge;
        // both count as rest.
        Assert.InRange(debris.Owner.Position.Y, 0.45f, 0.8f);
    }

    void Walk(Vector3 way, float stride = 0.07f, bool alwaysGrounded = false)
    {
        // Rounding up and dividing the way evenly keeps each move within the stride and still
        // covers the whole way: 8 at 0.07 becomes 115 moves. A zero way makes no move.
        int strides = Maths.CeilToInt(way.Length() / stride);
        for (int i = 0; i < strides; i++)
        {
            mover.Move(way / strides);
            Assert.True(mover.IsGrounded || !alwaysGrounded, $"Off the ground at {Position}.");
        }
    }
}
