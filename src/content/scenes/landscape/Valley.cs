/*
 * Plans the whole valley once and builds every scene object from that plan. Height shapes the wild
 * land, Levelled flattens the named places in it, and Soil and Worked colour the result in the
 * same two steps. The road list feeds all of this: it smooths the ground, tints the soil and keeps
 * plants away, besides being drawn. Planting runs on chance functions of the place, where 0 means
 * that nothing grows, so the masks Wild and Grassy are simply multiplied in.
 */
namespace Vorlesk.Content;

/// <summary>
/// The home valley: a village at the origin, a pond to its west, a meadow to its east, a road north to the gate, and one
/// south to the market green and the building plots.
/// </summary>
public static partial class Valley
{
    /// <summary>
    /// The pond bed goes down to -3.4, so the water is at most 2.7 deep.
    /// </summary>
    public const float WaterLevel = -0.7f;
    public const float PondRadius = 15;
    public const float MeadowRadius = 24;

    public static readonly Vector2 Pond = new(-46, 22);
    public static readonly Vector2 Meadow = new(58, -8);
    public static readonly Vector2 Hill = new(-42, -45);
    public static readonly Vector2 Gate = new(34, 84);

    const float WalkableRadius = 106;

    /// <summary>
    /// Static fields are set in the order they are written, so Gate has to stay above this list or
    /// the first road would end at the origin. The position in the list also decides which road
    /// lies on top where two overlap.
    /// </summary>
    static readonly Road[] roads =
    [
        new(4.4f, new(0, 7), new(0, 24), new(4, 40), new(16, 54), new(31, 66), new(34, 76), Gate),
        new(4.4f, new(0, -7), new(0, -24), new(-2.5f, -38), new(-2, -50), new(7, -56), new(7, -64), new(7, -81)),
        new(3.2f, new(7, 0), new(20, -1), new(30, -5), new(42, -4)),
        new(2.6f, new(-7, 1), new(-18, 3), new(-25, 9), new(-31.5f, 14.2f)),
        new(3, new(-0.6f, -44), new(3, -44.3f), new(8, -44)),
        new(2.2f, new(-2.4f, -29.5f), new(-8, -29.5f), new(-13, -31.5f), new(-18, -32)),
        new(1.8f, new(-22.4f, 5.6f), new(-26, 5.8f), new(-30, 6)),
        new(1.8f, new(41.8f, -4), new(52, -1), new(66, -2), new(76, -8), new(82, -9.5f)),
    ];

    /// <summary>
    /// Plan runs at the first read of Value, when the static fields of the whole class are set,
    /// including the places it needs. Threads that arrive together wait for one run.
    /// </summary>
    static readonly Lazy<Landscape> plan = new(Plan);

    public static SceneObject Build() => plan.Value.Build();

    /// <summary>Does the costly work now, on any thread, rather than when the valley is first built and drawn.</summary>
    public static void Prepare() => plan.Value.Terrain?.Prepare();

    /// <summary>The point on the ground at a place given as (X, Z).</summary>
    public static Vector3 On(Vector2 place) => plan.Value.Ground.On(place);

    static Landscape Plan()
    {
        // Levelled gets the wild height and has the last word, so the places stay flat whatever
        // Height does.
        var land = new Landscape("Valley", new Ground(320, place => Levelled(place, Height(place))));
        AddRoads(land);
        AddVillage(land);
        AddMarket(land);
        AddSignposts(land);
        AddPond(land);
        AddStones(land);
        AddGroves(land);
        AddUndergrowth(land.Ground);
        return land.Finish(place => Worked(Soil(land.Ground, place), place), WalkableRadius);
    }

    static float Height(Vector2 place)
    {
        // Multiplied, so that no crease runs where two levelled places meet.
        float wildness = (1 - Ground.Near(place, default, 30, 48)) * (1 - Ground.Near(place, Gate, 7, 22))
            * (1 - Ground.Near(place, Pond, 20, 36)) * (1 - 0.88f * Ground.Near(place, Meadow, MeadowRadius, 42));
        // Bumps are held back near roads: none up to 1.8 m from the edge, half at 4.8 and full at
        // 7.8. That must stay below the ten metres for which Clearance is meant.
        float bumps = 0.5f * Noise.Rolling(place, 9, seed: 2) * Maths.Clamp01(RoadClearance(place) / 6 - 0.3f);
        float swells = 1.6f + 2.6f * Noise.Rolling(place, 38, seed: 1) + bumps;
        float shore = 2.2f * Noise.Rolling(place, 10, seed: 6);
        // Hill and pond are added outside the wildness factor. Inside it, the pond would vanish,
        // since that factor is 0 all round it.
        return (swells + Ground.Rim(place, 92, 25)) * wildness
            + 10 * Ground.Near(place, Hill, 5, 34)
            - 3.4f * Ground.Near(place, Pond, 5, PondRadius + 3 + shore);
    }

    static Color Soil(Ground ground, Vector2 place)
    {
        // Depth counts down from height 0, not from the water, and fades out between 20 and 22 m
        // from the pond, so hollows elsewhere get no mud.
        float depth = Ground.Near(place, Pond, 20, 22) * -ground.On(place).Y;
        // Later tints cover earlier ones, so the pond bed comes last. The verge fades over 2.5 m:
        // 1.25 m from a road, dry grass has half of its 0.55.
        return ground.Turf(place)
            .LerpTo(Palette.DryGrass,
                0.15f * Ground.Near(place, Meadow, 14, 34) + 0.55f * Maths.InverseLerp(2.5f, 0, RoadClearance(place)))
            .LerpTo(Palette.Pine, 0.3f * PineWoods(place))
            .LerpTo(Palette.Path, Maths.InverseLerp(0.1f, 0.6f, depth))
            .LerpTo(Palette.Water.Shaded(0.6f), Maths.InverseLerp(0.9f, 2.8f, depth));
    }

    /// <summary>
    /// Gives float.MaxValue far from every road, so callers should only compare or clamp the
    /// result.
    /// </summary>
    static float RoadClearance(Vector2 place) => roads.Min(road => road.Clearance(place));

    /// <summary>
    /// Full inside the first radius of each grove and gone at the second. Taking the largest, not
    /// the sum, keeps overlapping groves within 1.
    /// </summary>
    static float PineWoods(Vector2 place) => MathF.Max(
        MathF.Max(Ground.Near(place, new(-22, 66), 16, 32), Ground.Near(place, new(42, -62), 14, 30)),
        MathF.Max(Ground.Near(place, new(62, 48), 10, 24), Ground.Near(place, new(-82, -12), 8, 22)));

    static float BirchWoods(Vector2 place) => MathF.Max(
        MathF.Max(Ground.Near(place, new(-60, 42), 10, 24), Ground.Near(place, new(26, 32), 5, 15)),
        MathF.Max(Ground.Near(place, new(-34, -8), 4, 13), Ground.Near(place, new(22, -34), 4, 14)));

    /// <summary>1 where trees and rocks are in nobody's way, else 0.</summary>
    static float Wild(Vector2 place) =>
        place.Length() > 29 && RoadClearance(place) > 2.5f && Vector2.Distance(place, Pond) > PondRadius + 4 &&
        Vector2.Distance(place, Meadow) > MeadowRadius + 2 && Vector2.Distance(place, Hill) > 13 &&
        Vector2.Distance(place, Gate) > 8 && PlaceClearance(place) > 4.5f ? 1 : 0;

    static void AddRoads(Landscape land)
    {
        for (int i = 0; i < roads.Length; i++)
        {
            // Each road lies a millimetre above the one before, so that crossing ribbons do not
            // share a plane. The eighth is at 0.042, still under the village square at 0.05; more
            // roads or a larger step would use up that gap.
            Mesh road = MeshBuilder.Build("Road", m => roads[i].Draw(m, land.Ground, lift: 0.035f + 0.001f * i));
            land.Add(() => Landscape.Drawn(road, castsShadows: false));
        }
    }

    static void AddPond(Landscape land)
    {
        const float JettyLength = 6.3f;
        Mesh water = MeshBuilder.Build("Pond", m => m.Around(16, _ =>
        {
            // The water reaches 18 m, beyond PondRadius, so that its rim is hidden in the bank.
            for (float near = 0; near < PondRadius + 3; near += 3)
            {
                Vector3[] inner = MeshBuilder.Outline(new Ring(0, near), 16),
                    outer = MeshBuilder.Outline(new Ring(0, near + 3), 16);
                m.Face(outer[0], outer[1], inner[1], inner[0]);
            }
        }));
        Mesh jetty = MeshBuilder.Build("Jetty", m => Furniture.Jetty(m, JettyLength));
        land.Add(() => Landscape.Drawn(water, SceneryMaterials.Water, castsShadows: false).At(new(Pond.X, WaterLevel, Pond.Y))
            .With<Water_Settings>().With<Water_Volume>());
        // The jetty begins where the fourth road ends and points towards the middle of the pond.
        // Its collider runs from the origin along Z, with its top at the object's own height.
        land.Add(() => Landscape.Drawn(jetty).At(new(-31.4f, 0.06f, 14.2f), yaw: -60)
            .With<BoxCollider>(deck =>
            {
                deck.Center = new(0, -0.1f, JettyLength / 2);
                deck.Size = new(1.8f, 0.2f, JettyLength);
            }));
    }

    static void AddStones(Landscape land)
    {
        const int Menhirs = 7;
        for (int i = 0; i < Menhirs; i++)
        {
            // The angle places the stone and also turns it, so the ring looks the same from every
            // side. Wild keeps boulders and trees 13 m from the hill's centre.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Menhirs);
            land.Place(Stones.Menhir, Hill + new Vector2(sin, cos) * 5.5f, 360f * i / Menhirs, new(1.2f, 3, 0.8f),
                1 + 0.15f * Noise.At(new(i)));
        }

        land.AddGate(Gate, 0);
        land.AddBoulders(land.Ground.Sow(13, WalkableRadius, place => 0.36f * Wild(place), 0.6f, 2));
    }

    static void AddGroves(Landscape land)
    {
        Ground ground = land.Ground;
        // A thin scatter of 0.03 that thickens towards the border, to 0.18 at 91 m and 0.33 from
        // 100 m.
        float Fringe(Vector2 place) => 0.03f + 0.3f * Maths.InverseLerp(82, 100, place.Length());

        land.AddTrees(ground.Sow(5.2f, WalkableRadius, place =>
            Wild(place) * (0.8f * PineWoods(place) + Fringe(place)), 0.85f, 1.5f),
            trunkRadius: 0.35f, new(Plants.Pine, 85), new(Plants.FarPine));
        land.AddTrees(ground.Sow(5.5f, 95, place => Wild(place) * (0.7f * BirchWoods(place) + 0.015f)), 0.2f,
            new MeshLevel(Plants.Birch));
        land.AddTrees(ground.Sow(9, 95, place => Wild(place) * (0.5f * BirchWoods(place) + 0.02f)), 0.2f,
            new MeshLevel(Plants.GoldenBirch));
        // These stand beyond the walkable radius, so they go straight to the ground without a
        // trunk radius, and only as the far mesh.
        ground.AddTrees(
            ground.Sow(7, 140, place => place.Length() > WalkableRadius && ground.On(place).Y < 17 &&
                ground.Steepness(place) < 0.3f ? 0.45f : 0, 1, 1.6f),
            new MeshLevel(Plants.FarPine));
    }

    static void AddUndergrowth(Ground ground)
    {
        float Grassy(Vector2 place) =>
            place.Length() > SquareRadius + 0.6f && RoadClearance(place) > 0.3f && PlaceClearance(place) > 0 &&
            !Drowned(place, 0.15f) ? 1 : 0;
        // Compares the ground with height 0, while the water is at -0.7. Grass therefore stops
        // 0.55 above the surface, and the reeds below grow from 0.3 above it to 0.3 under it.
        bool Drowned(Vector2 place, float depth) => Vector2.Distance(place, Pond) < 22 && ground.On(place).Y < -depth;

        ground.AddFoliage(ground.Sow(7, 100, place => 0.3f * Wild(place), 0.7f, 1.4f), Plants.Bush, reach: 110);
        ground.AddFoliage(ground.Sow(1.5f, 100, place => Grassy(place) * (0.35f + 0.4f * Noise.Rolling(place, 7))), Plants.Tuft,
            reach: 42, Plants.Sward);
        ground.AddFoliage(ground.Sow(1, 72, place =>
            Drowned(place, 0.4f) && !Drowned(place, 1) && RoadClearance(place) > 3 ? 0.6f : 0), Plants.Reeds, 70);
        for (int kind = 0; kind < Plants.Flowers.Count; kind++)
        {
            // The seed gives each kind its own beds. Noise of 0.7 yields 0.2 in the open and 0.65
            // in the heart of the meadow; 0.3 yields nothing outside it.
            float Beds(Vector2 place) =>
                Noise.Rolling(place, 8, seed: 20 + kind) - 0.5f + 0.45f * Ground.Near(place, Meadow, 18, 34);
            ground.AddFoliage(ground.Sow(1.4f, 90, place => Beds(place) is var bed and > 0 ? bed * Grassy(place) : 0),
                Plants.Flowers[kind], 46);
        }
    }
}
