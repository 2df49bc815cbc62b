/*
 * Plan lays out the clearing once, on the first call to Build or On, and both then work from that
 * one Landscape. Build makes new scene objects from it at each call, and On gives heights from the
 * same ground, so that things placed by other classes stand on the terrain.
 */
namespace Vorlesk.Content;

/// <summary>A small clearing high among the pines, where a ring of ruined columns stands around a fire pit.</summary>
public static class Hollow
{
    public static readonly Vector2 Gate = new(0, -20);

    const float Clearing = 22;
    const float WalkableRadius = 42;

    static readonly Road path = new(3, new(0, -20), new(0.8f, -14), new(-0.8f, -8), new(0, -2));
    static readonly Lazy<Landscape> plan = new(Plan);

    public static SceneObject Build() => plan.Value.Build();

    /// <inheritdoc cref="Valley.On"/>
    public static Vector3 On(Vector2 place) => plan.Value.Ground.On(place);

    static Landscape Plan()
    {
        var land = new Landscape("Hollow", new Ground(180, Height));
        Ground ground = land.Ground;
        Mesh road = MeshBuilder.Build("Path", m => path.Draw(m, ground, lift: 0.035f));
        land.Add(() => Landscape.Drawn(road, castsShadows: false));
        land.AddGate(Gate, 0);
        land.AddLamp(new(2.6f, -15), 270);
        land.AddLamp(new(-2.8f, -4), 90);
        land.Place(Stones.FirePit, new(0, 2), solid: new(1.6f, 0.6f, 1.6f));
        // Nine places 40 degrees apart on a circle of 9 around the fire pit, of which place 0
        // stays empty. It would be (0, -7), on the side of the gate, where the path comes in.
        // Place 1 is about (5.8, -4.9).
        for (int i = 1; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 9);
            land.Place(Stones.BrokenColumn, new(sin * 9, 2 - cos * 9), i * 110, new(1.1f, 2.7f, 1.1f),
                1.1f + 0.3f * Noise.At(new(i)));
        }

        // The gate lies 20 from the centre, already past the limit of 19, so it needs its own
        // circle of 7 to stay free of rocks and trees.
        float Wild(Vector2 place) => place.Length() > Clearing - 3 && Vector2.Distance(place, Gate) > 7 ? 1 : 0;
        float Grassy(Vector2 place) => path.Clearance(place) > 0.3f && Vector2.Distance(place, Gate) > 3.5f ? 1 : 0;
        // Each Sow draws from the ground's one seeded random sequence, so swapping these calls or
        // changing one moves everything sown after it.
        land.AddBoulders(ground.Sow(9, WalkableRadius, place => 0.45f * Wild(place), 0.7f, 2.2f));
        // The reach of 56 goes past the walls at 42, so the forest carries on where players cannot
        // walk.
        land.AddTrees(ground.Sow(5, WalkableRadius + 14, place => 0.5f * Wild(place), 0.9f, 1.6f), 0.35f, new(Plants.Pine, 85),
            new(Plants.FarPine));
        ground.AddFoliage(ground.Sow(1.4f, WalkableRadius, place => 0.45f * Grassy(place)), Plants.Tuft, reach: 42, Plants.Sward);
        ground.AddFoliage(ground.Sow(1.8f, Clearing, place => Noise.Rolling(place, 6) * Grassy(place)), Plants.Flowers[2],
            reach: 46);
        return land.Finish(place => ground.Turf(place).LerpTo(Palette.DryGrass, 0.1f), WalkableRadius);
    }

    /// <summary>
    /// Near is 1 up to 25 from the centre, which makes the clearing exactly flat at height 0, and
    /// falls to 0 at 38, where the hills have their full height.
    /// </summary>
    static float Height(Vector2 place) =>
        (1.2f + 1.4f * Noise.Rolling(place, 14, seed: 11) +
            Ground.Rim(place, 30, 20)) * (1 - Ground.Near(place, default, Clearing + 3, 38));
}
