/*
 * Measures ray casts among 100 and 10,000 colliders, then a frame of 1,000 mobs moving over uneven
 * terrain. Each part builds its scene in a host of its own, which is disposed at the end of the
 * method. Positions come from Somewhere and directions from Heading, and rays are made ahead of
 * the timing.
 */
namespace Vorlesk.Bench;

/// <summary>How casts scale with the size of the world, and what a crowd on terrain costs.</summary>
sealed class PhysicsBenchmark : Benchmark
{
    const int Rays = 1000;
    const int Movers = 1000;

    public override void Run()
    {
        var (few, _) = MeasureRays(colliders: 100);
        var (many, allocated) = MeasureRays(colliders: 10_000);
        Report("ray_scaling", many / few);
        Report("ray_alloc_bytes", allocated / Rays);
        MeasureCrowd();
    }

    (double Milliseconds, double Bytes) MeasureRays(int colliders)
    {
        const float MetresApart = 4, RayLength = 5;
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        // The side grows with the root of the count, 40 for 100 colliders and 400 for 10,000, so
        // the density stays equal and the scaling shows the cost of the search, not of more hits.
        float side = MathF.Sqrt(colliders) * MetresApart;
        for (int i = 0; i < colliders; i++)
        {
            Collider shape = i % 2 == 0 ? new BoxCollider() : new SphereCollider();
            SceneObject.Create("Crate").At(Somewhere(side), yaw: i).Add(shape);
        }

        Ray[] rays = [.. Enumerable.Range(0, Rays).Select(i => new Ray(Somewhere(side), Heading(i)))];
        return (Milliseconds(CastAll), AllocatedBytes(CastAll));

        void CastAll()
        {
            foreach (Ray ray in rays)
                Physics.CastRay(ray, out _, RayLength);
        }
    }

    /// <summary>Each figure does what a mob does in a frame: a ray and a sphere cast to the ground, and a step.</summary>
    void MeasureCrowd()
    {
        const int Cells = 200;
        const float CellSize = 2, Margin = 20, Stride = 0.07f;
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        float[] heights = TerrainData.Sample(Cells, Cells, CellSize, (x, z) => 4 * MathF.Sin(x / 15) * MathF.Cos(z / 19));
        var ground = new TerrainData(Cells, Cells, CellSize, heights);
        SceneObject.Create("Ground").Add<TerrainCollider>().Data = ground;
        var movers = new Mover[Movers];
        for (int i = 0; i < Movers; i++)
        {
            // The ground is 400 wide and the mobs start between 20 and 380, clear of its edges.
            Vector3 spot = Somewhere(Cells * CellSize - 2 * Margin) + new Vector3(Margin, 0, Margin);
            movers[i] = SceneObject.Create("Mob").At(spot with { Y = ground.HeightAt(spot.X, spot.Z) }).Add<Mover>();
            movers[i].Owner.Layer = Layers.IgnoreRaycast;
        }

        int frame = 0;
        Report("crowd_frame_ms", Milliseconds(StepAll));
        Report("crowd_alloc_bytes", AllocatedBytes(StepAll));

        void StepAll()
        {
            frame++;
            for (int i = 0; i < Movers; i++)
            {
                Vector3 feet = movers[i].Owner.Position;
                Physics.CastRay(new(feet + Vector3.Up, Vector3.Down), out _, 20);
                // A sphere of radius 0.3 that starts 0.35 up begins just clear of level ground.
                Physics.CastSphere(new(feet + Vector3.Up * 0.35f, Vector3.Down), 0.3f, out _, 3);
                // The heading turns one degree a frame, so a mob that nothing stops walks a circle
                // of 360 steps of 0.07, about 8 across, and stays within the margin.
                movers[i].Move(Heading(i + frame) * Stride);
            }
        }
    }

    static Vector3 Somewhere(float side) => new(Dice.Range(0f, side), 0, Dice.Range(0f, side));

    static Vector3 Heading(int degrees) => Quaternion.Euler(0, degrees % 360, 0) * Vector3.Forward;
}
