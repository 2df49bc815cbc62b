/*
 * Checks how a MobPathMessage becomes an interpolator on a mob and where that puts the mob over
 * time. The constructor spawns mob 20, PathOf builds messages for it, and At samples the current
 * path relative to the present moment. Path is looked up on each use, because a new message may
 * replace the interpolator.
 */
namespace Zuvan.Tests;

public sealed class PathTests : ClientTest
{
    readonly ZuvanMobNode mob;

    public PathTests()
    {
        EnterWorld();
        mob = SpawnMob(20);
    }

    ZuvanPathInterpolator Path => mob.MobController!.pathInterpolator!;

    /// <summary>
    /// The path is 10 long and takes 2 seconds at speed 5. From -10 the mob has 20 to go and
    /// doubles its speed. From -15 it would need 12.5 but is held to 10.5, and from 5 it would need
    /// 2.5 but keeps at least 3.75. From -30 it is too far off and is put at the path's start.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 2)]
    [InlineData(-10, 10, 2)]
    [InlineData(-15, 10.5f, 25 / 10.5f)]
    [InlineData(5, 3.75f, 5 / 3.75f)]
    [InlineData(-30, 5, 2)]
    public void ALinearPathStartsAtTheMobAndMakesUpForWhereItIs(float mobX, float speed, float totalTime)
    {
        mob.Position = new(mobX, 0, 0);
        Receive(PathOf("linear", 5, Vector3.Zero, new(10, 0, 0)));
        Assert.Equal(speed, Path.Speed, 1e-4f);
        Assert.Equal(totalTime, Path.TotalTime, 1e-4f);
        AssertNear(mob.Position, At(0).Location);
    }

    [Fact]
    public void ALinearPathGoesRoundItsCornersDatedBackByTheLag()
    {
        // A round trip of 1 second is a lag of 0.5, so at speed 10 the mob has already covered 5
        // units. One second later it has covered 15: round the corner and 5 along Z.
        Receive(Extension("zv.heartbeat", new() { ["time"] = Clock.Now - 1 }));
        Receive(PathOf("linear", 10, Vector3.Zero, new(10, 0, 0), new(10, 0, 10)));
        AssertNear(new(5, 0, 0), At(0).Location);
        AssertNear(new(10, 0, 5), At(1).Location);
        // The direction is scaled by the speed and is not a unit vector.
        AssertNear(new(0, 0, 10), At(1).Direction);
        Assert.Equal(5, At(1).LengthLeft, 1e-3f);
        Assert.Null(Path.Interpolate(Clock.Now + 1.51f));
    }

    [Fact]
    public void ASplineCurvesThroughItsPointsAndTakesALongerPathLater()
    {
        Receive(PathOf("Spline", 10, Vector3.Zero, new(10, 0, 0)));
        AssertNear(new(5, 0, 0), At(0.5f).Location);

        MobPathMessage longer = PathOf("linear", 10, new(0, 2, 0), new(10, 2, 0), new(10, 2, 10), new(20, 2, 10));
        longer.TerrainString = "---T";
        Receive(longer);
        // The second message says linear, yet a spline has to come of it.
        Assert.IsType<PathSpline>(Path);
        // The bend outwards is the midpoint of a Catmull-Rom spline with its start repeated: (9 *
        // 0 + 9 * 0 - 0 - 10) / 16 = -0.625 along Z.
        AssertNear(new(5, 2, -0.625f), At(0.5f).Location);
        AssertNear(new(10, 0, 10), At(2).Location);
        Assert.Null(Path.Interpolate(Clock.Now + 3.01f));
    }

    [Theory]
    [InlineData("linear", 0, 2)]
    [InlineData("spline", 0, 2)]
    [InlineData("spline", float.NaN, 2)]
    [InlineData("linear", -1, 2)]
    [InlineData("linear", 0, 0)]
    [InlineData("spline", 5, 0)]
    public void APathWithoutSpeedOrPointsIsOverAtOnce(string kind, float speed, int points)
    {
        Receive(PathOf(kind, speed, [.. Enumerable.Range(0, points).Select(x => new Vector3(x, 0, 0))]));
        Assert.Null(Path.Interpolate(Clock.Now));
    }

    [Fact]
    public void AMobThatHasArrivedFarAwayIsPutThereAtItsOwnHeight()
    {
        MobPathMessage arrival = PathOf("linear", 5, new Vector3(3, 9, 0));
        arrival.Arrived = true;
        Receive(arrival);
        // The message's height of 9 is ignored, and no interpolator remains after an arrival.
        Assert.Equal((new Vector3(3, 0, 0), null), (mob.Position, mob.Interpolator));
    }

    [Fact]
    public void APathForSomethingThatIsNoMobIsAnError()
    {
        Receive(NewObject(21, type: ObjectNodeType.Prop), Model(21));
        // Object 21 exists but is a prop, object 22 does not exist. The exception over the first
        // must not keep the second from being handled.
        Receive(new MobPathMessage { Oid = 21 }, new MobPathMessage { Oid = 22 });
        Logged.ExpectError("HandleMobPath: Exception ");
        Logged.ExpectError("Received MobPathMessage for oid 22, but that object is not a MobNode!");
    }

    static MobPathMessage PathOf(string kind, float speed, params Vector3[] points) =>
        new() { Oid = 20, InterpKind = kind, Speed = speed, PathPoints = [.. points] };

    /// <summary>
    /// Throws once the path is over, so tests of its end call Interpolate themselves and expect
    /// null.
    /// </summary>
    PathLocAndDir At(float seconds) => Path.Interpolate(Clock.Now + seconds)!.Value;
}
