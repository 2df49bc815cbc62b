/*
 * Checks ray casts, sphere casts and overlap queries against boxes, meshes, capsules, spheres and
 * terrain. Some expected values are worked out by hand; others come from sampling the terrain's
 * height or from the distance functions that RandomShape returns with each collider. Queries run
 * straight after objects are placed, moved or switched, with no step between, so they must see the
 * current state of the scene.
 */
namespace Zuvan.Engine.Tests;

public sealed class CastTests : PhysicsTest
{
    static readonly Ray Ahead = new(Vector3.Zero, Vector3.Forward);

    /// <summary>
    /// The fixed seed, with xUnit making a new instance for each test case, gives a test the same
    /// shapes in every run.
    /// </summary>
    readonly Random random = new(7);

    [Theory]
    [InlineData("box", 0, 0, 9f)]
    [InlineData("mesh", 0, 0, 9f)]
    [InlineData("mirrored", 0, 0, 9f)]
    [InlineData("sphere", 0.6f, 0, 9.2f)]
    [InlineData("capsule", 0.6f, 0, 9.2f)]
    [InlineData("box", 0, 0.5f, 8.5f)]
    [InlineData("box", 1.3f, 0.5f, 8.6f)]
    [InlineData("mesh", 1.3f, 0.5f, 8.6f)]
    [InlineData("sphere", 1.2f, 0.5f, 9.1f)]
    [InlineData("box", 1.01f, 0, null)]
    [InlineData("mesh", 1.51f, 0.5f, null)]
    [InlineData("capsule", 1.51f, 0.5f, null)]
    public void ACastTravelsAsWorkedOutByHand(string shape, float x, float radius, float? distance)
    {
        var at = new Vector3(0, 0, 10);
        // The capsule is raised by one, but its straight part still spans y -1 to 3, so the cast
        // meets its side. A negative width mirrors the mesh, which must still be struck from
        // outside.
        _ = shape switch
        {
            "sphere" => Place<SphereCollider>(at, sphere => sphere.Radius = 1),
            "capsule" => Place<CapsuleCollider>(at + Vector3.Up, capsule =>
            {
                capsule.Radius = 1;
                capsule.Height = 6;
            }),
            _ => Block(at, new(shape == "mirrored" ? -2 : 2, 2, 2), asMesh: shape != "box"),
        };

        // The distance is how far the centre of the sphere travels. For the box at x 1.3 with
        // radius 0.5, the edge at x 1 is 0.3 aside, so the centre stops sqrt(0.25 - 0.09) = 0.4
        // before the face at 9, at 8.6.
        bool struck = Physics.CastSphere(new(new(x, 0, 0), Vector3.Forward), radius, out CastHit hit);

        Assert.Equal(distance is not null, struck);
        Assert.Equal(distance ?? 0, hit.Distance, 2e-3f);
        // From the point touched, one radius along the normal leads back to the centre of the
        // sphere.
        if (struck)
            AssertNear(new(x, 0, hit.Distance), hit.Point + hit.Normal * radius);
    }

    [Fact]
    public void TheFacesOfABoxTurnedByQuartersGiveExactNormals()
    {
        Block(Vector3.Zero, new(1, 2, 3), angles: new(0, 90, 0));
        foreach (Vector3 side in new[] { Vector3.Up, Vector3.Down, Vector3.Left, Vector3.Right, Vector3.Forward, Vector3.Back })
        {
            Assert.True(Physics.CastRay(new(side * 9 + new Vector3(0.1f), -side), out CastHit hit));
            // Compared without tolerance, so a quarter turn must leave no rounding error in the
            // normal.
            Assert.Equal(side, hit.Normal);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACastPassesOverWhatItStartsInside(bool asMesh)
    {
        Block(Vector3.Zero, new(2), asMesh: asMesh);
        Collider beyond = Block(new(0, 0, 5), Vector3.One);

        Assert.True(Physics.CastRay(Ahead, out CastHit hit) && hit.Collider == beyond);
        // The sphere starts 0.2 before the face with a radius of 0.3, so it already overlaps the
        // block and must pass over it.
        Assert.True(Physics.CastSphere(new(new(0, 0, -1.2f), Vector3.Forward), 0.3f, out hit) && hit.Collider == beyond);
    }

    [Fact]
    public void QueriesSeeLayersTriggersSwitchesAndMovesAtOnce()
    {
        Collider near = Block(new(0, 0, 3), Vector3.One), far = Block(new(0, 0, 30), Vector3.One);
        near.IsTrigger = true;
        Assert.Same(near, First());
        Assert.Same(far, First(new(LayerMask.All) { SkipsTriggers = true }));

        near.Owner.Layer = Layers.IgnoreRaycast;
        Assert.Same(far, First());
        Assert.Same(near, First(LayerMask.Of(Layers.IgnoreRaycast)));

        near.Enabled = false;
        near.Owner.Position = new(0, 0, 40);
        // The mask includes the layer of the near block, so only its being disabled hides it. Its
        // bounds follow the move all the same.
        Assert.Same(far, First(LayerMask.All));
        Assert.Equal(40, near.Bounds.Center.Z);

        var cart = SceneObject.Create("Cart");
        far.Owner.SetParent(cart);
        cart.Position = new(1024, 0, 0);
        Assert.Null(First());
        cart.Position = new(0, 0, 2000);
        Assert.Same(far, First());
        // The far block is now centred at 2030 with its face at 2029.5, so a line ending at 2029
        // falls short.
        Assert.False(Physics.CastLine(Vector3.Zero, new(0, 0, 2029), out _));
        cart.DestroyNow();
        Assert.Null(First());

        static Collider? First(CastFilter? filter = null) =>
            Physics.CastRay(Ahead, out CastHit hit, filter: filter) ? hit.Collider : null;
    }

    [Fact]
    public void RaysMeetATerrainAtItsHeightAlsoFromFarAboveAndOnItsSeams()
    {
        TerrainData ground = Hills((x, z) => 3 * MathF.Sin(x / 4) * MathF.Cos(z / 5));
        for (int i = 0; i < 300; i++)
        {
            // Every other spot is rounded to whole coordinates to land on the seams.
            Vector3 spot = i % 2 == 0 ? Vector3.Round(Anywhere(30)) + new Vector3(32) : Anywhere(30) + new Vector3(32);
            Assert.True(Physics.CastRay(new(spot with { Y = 9999 }, Vector3.Down), out CastHit hit));
            AssertNear(spot with { Y = ground.HeightAt(spot.X, spot.Z) }, hit.Point);

            // Aimed at the point just found, but a hill may be struck first. The checks therefore
            // ask only that the hit lies on the ground and that nothing before it does.
            var slanted = new Ray(new(-5, 8, 20), hit.Point - new Vector3(-5, 8, 20));
            Assert.True(Physics.CastRay(slanted, out hit));
            Assert.Equal(ground.HeightAt(hit.Point.X, hit.Point.Z), hit.Point.Y, 2e-3f);
            // Below x 0 the ray has not reached the terrain, and the height there says nothing
            // about ground.
            for (float d = 0; d < hit.Distance - 0.1f; d += 0.5f)
                Assert.True(slanted.At(d) is var p && (p.X < 0 || p.Y > ground.HeightAt(p.X, p.Z) - 1e-3f));
        }
    }

    [Fact]
    public void CastsAndOverlapsAgreeWithBruteForce()
    {
        const float Slack = 5e-3f;
        var shapes = Enumerable.Range(0, 160).Select(RandomShape).ToList();
        for (int i = 0; i < 400; i++)
        {
            // One shape moves each round, so stale positions inside the physics would show up as
            // disagreement.
            shapes[i % shapes.Count].Collider.Owner.Position = Anywhere(20);
            var ray = new Ray(Anywhere(25), Anywhere(1));
            // Even rounds cast a ray and odd ones a sphere.
            float radius = i % 2 * random.NextSingle();
            // Casts pass over what they start inside, which the walk below would count as entered,
            // so such starts are skipped.
            if (shapes.Exists(shape => shape.Distance(ray.Origin) < radius + Slack))
                continue;

            // Step along by the distance to the nearest surface: nothing may be entered before the hit, which is on one.
            bool struck = Physics.CastSphere(ray, radius, out CastHit hit, 40);
            // The body sets gap before the loop adds it. The minimum step of Slack keeps the walk
            // moving when it grazes a surface.
            for (float d = 0, gap; d < (struck ? hit.Distance : 40); d += MathF.Max(gap, Slack))
                Assert.True((gap = shapes.Min(shape => shape.Distance(ray.At(d))) - radius) > -Slack);
            if (struck)
                Assert.Equal(radius, shapes.Find(shape => shape.Collider == hit.Collider).Distance(ray.At(hit.Distance)), Slack);

            Assert.Equal(
                shapes.Where(shape => shape.Distance(ray.Origin) <= 6).Select(shape => shape.Collider).ToHashSet(),
                Physics.InSphere(ray.Origin, 6, []).ToHashSet());
        }
    }

    [Theory]
    [InlineData(false, 1.2f, true)]
    [InlineData(false, 1.3f, false)]
    [InlineData(true, 1.2f, true)]
    [InlineData(true, 1.3f, false)]
    public void ATurnedBoxOverlapsByItsFacesAndNotItsBounds(bool asMesh, float offset, bool overlaps)
    {
        Block(Vector3.Zero, Vector3.One, asMesh: asMesh);
        // Along the diagonal the unit block reaches 0.707 and the turned box 1 from its centre, so
        // they meet while offset * 1.414 is at most 1.707, an offset of about 1.207. The bounds of
        // the two overlap at 1.3 as well.
        Assert.Equal(overlaps, Physics.InBox(new(offset, 0, offset), new(2), Quaternion.Euler(0, 45, 0), []).Count == 1);
    }

    Vector3 Anywhere(float reach) =>
        (new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One) * reach;

    (Collider Collider, Func<Vector3, float> Distance) RandomShape(int index)
    {
        Vector3 size = Anywhere(2) + new Vector3(3);
        Collider collider = index % 3 == 0
            ? Place<CapsuleCollider>(Anywhere(20), capsule =>
            {
                capsule.Radius = size.X / 2;
                // The height includes both round ends, so the straight part is size.Y long, as the
                // distance function assumes.
                capsule.Height = size.X + size.Y;
            })
            : Block(Anywhere(20), size, asMesh: index % 3 == 1);
        collider.Owner.Angles = Anywhere(180);
        return (collider, point =>
        {
            Vector3 local = collider.Owner.Rotation.Inverted * (point - collider.Owner.Position);
            Vector3 outside = Vector3.Abs(local) - size / 2;
            // A capsule is measured from its middle line. For a box, a point beyond a face counts
            // by its overhang and one inside by its depth: in a cube of side 2, local (0, 0, 3)
            // gives 2 and (0.5, 0, 0) gives -0.5.
            return collider is CapsuleCollider
                ? (local with { Y = MathF.Max(outside.Y, 0) }).Length() - size.X / 2
                : Vector3.Max(outside, Vector3.Zero).Length() +
                    MathF.Min(MathF.Max(outside.X, MathF.Max(outside.Y, outside.Z)), 0);
        }
        );
    }
}
