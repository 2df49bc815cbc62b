/*
 * Plans the hilltop once, on first use, and builds each scene object from that same plan. Plan
 * places the dais, banners, braziers and columns by hand, then Plant scatters trees and foliage by
 * chance functions that keep the paving and the view open. Finish comes last and adds the ground
 * colour and the walkable radius. The small mesh methods below draw in metres around their own
 * origin, and Plan decides where each result stands.
 */
namespace Vorlesk.Content;

/// <summary>The stage of the character scene: a dais on a hilltop, between the banners of the two kingdoms.</summary>
static class Shrine
{
    /// <summary>The top of the dais.</summary>
    public static readonly Vector3 Stand = new(0, 0.24f, 0);

    /// <summary>
    /// Hilltop is the radius of the level top and also bounds the meadow. Paving keeps grass and
    /// flowers off the slabs, which reach about 3 m from the centre.
    /// </summary>
    const float Hilltop = 13, Paving = 3.3f;
    const float BrazierHeight = 1;

    static readonly Color stone = Color.Hex(0x9A9891);
    static readonly Lazy<Landscape> plan = new(Plan);

    public static SceneObject Build() => plan.Value.Build();

    static Landscape Plan()
    {
        var land = new Landscape("Shrine", new Ground(180, Height));
        land.Place(MeshBuilder.Build("Dais", Dais), default);
        land.Place(MeshBuilder.Build("Red banner", m => Banner(m, Kingdoms.RedField, Sun)), new(-2.15f, 6.2f), -8);
        land.Place(MeshBuilder.Build("Blue banner", m => Banner(m, Kingdoms.BlueField, Snowflake)), new(2.15f, 6.2f), 8);

        // The camera goes all round the figure, so nothing tall stands within its circle.
        Mesh brazier = MeshBuilder.Build("Brazier", Brazier);
        // Both braziers share one mesh, but Fire runs inside the function, so each gets its own
        // flames and light.
        foreach (int side in (int[])[-1, 1])
            land.Add(() => Landscape.Drawn(brazier).At(new(side * 1.6f, 0, 5.3f)).With(Fire()));
        for (int i = 0; i < 8; i++)
        {
            // Eight columns take the ninths of the circle at 40, 80 and so on to 320 degrees. The
            // one left out, at 0, is where the banners and braziers stand.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 1) / 9);
            land.Place(Stones.BrokenColumn, new Vector2(sin, cos) * 8.5f, i * 110, scale: 1.1f + 0.3f * Noise.At(new(i)));
        }

        Plant(land);
        return land.Finish(place => land.Ground.Turf(place).LerpTo(Palette.DryGrass, 0.2f), walkableRadius: 60);
    }

    static void Plant(Landscape land)
    {
        Ground ground = land.Ground;

        // A wedge behind the figure stays open, for the view of the peaks.
        static float Wooded(Vector2 place) =>
            place.Length() > 15 && (MathF.Abs(place.X) > 0.3f * place.Y || place.Y > 46) ? 1 : 0;
        List<Planting> Meadow(float spacing, float chance) =>
            ground.Sow(spacing, Hilltop, place => place.Length() > Paving ? chance : 0, 0.5f, 0.9f);

        // Wooded leaves a wedge open towards positive Y, from 15 m out to 46 m: at Y = 40 it spans
        // 12 m to either side. For negative Y the width test holds by itself, so the woods close
        // there.
        ground.AddTrees(ground.Sow(4.5f, 84, place => 0.5f * Wooded(place), 0.9f, 1.5f),
            [new(Plants.Pine, 70), new(Plants.FarPine)]);
        ground.AddTrees(ground.Sow(7, 24, place => 0.4f * Wooded(place), 0.8f, 1.1f), [new(Plants.GoldenBirch)]);
        ground.AddFoliage(ground.Sow(2.6f, Hilltop + 3, place => place.Length() > 10 ? 0.4f : 0), Plants.Bush, reach: 80);
        ground.AddFoliage(Meadow(spacing: 0.8f, chance: 0.5f), Plants.Tuft, reach: 80);
        foreach (var (index, flower) in Plants.Flowers.Index())
            ground.AddFoliage(Meadow(spacing: 1.5f + 0.2f * index, chance: 0.3f), flower, reach: 80);
    }

    /// <summary>
    /// The hill comes from lowering the land around it: the factor is 0 within 13 m, which leaves
    /// the top at height 0, and reaches 1 at 40 m, where the base lies 7 lower before noise and
    /// rim.
    /// </summary>
    static float Height(Vector2 place) =>
        (1.6f * Noise.Rolling(place, 16, seed: 5) - 7 + Ground.Rim(place, 55, 12))
        * (1 - Ground.Near(place, default, Hilltop, 40));

    static void Dais(MeshBuilder m)
    {
        m.Around(16, _ => m.Paint(stone.Shaded(0.8f), mottle: 0.1f)
            .Taper(new(0, 0, 1.98f), 0.04f, new(0.66f, 0.62f), new(0.62f, 0.58f)));
        m.Around(22, _ => m.Paint(stone.Shaded(0.72f), mottle: 0.12f)
            .Taper(new(0, 0, 2.66f), 0.03f, new(0.66f, 0.62f), new(0.62f, 0.58f)));
        // Lathe pairs are height and radius. Each tier starts at the height where the last one
        // ended, and only the final one follows Stand, so moving Stand means moving the lower
        // tiers too.
        m.Paint(stone.Shaded(0.86f), mottle: 0.06f).Lathe(16, (0, 1.5f), (0.1f, 1.5f), (0.12f, 1.47f));
        m.Paint(stone, mottle: 0.06f).Lathe(16, (0.12f, 1.1f), (0.21f, 1.1f), (0.23f, 1.07f));
        m.Paint(Palette.Brass).Lathe(16, (0.23f, 0.9f), (0.235f, 0.9f));
        m.Paint(stone.Shaded(0.62f)).Lathe(16, (0.23f, 0.85f), (Stand.Y, 0.85f));
    }

    /// <summary>
    /// The bowl has a fixed ring at 0.92, so BrazierHeight must stay above 0.96 for the rim to sit
    /// over it.
    /// </summary>
    static void Brazier(MeshBuilder m) => m
        .Paint(stone, mottle: 0.06f).Lathe(6, (0, 0.24f), (0.14f, 0.24f), (0.2f, 0.13f), (0.72f, 0.1f), (0.78f, 0.16f))
        .Paint(Palette.Iron).Lathe(8, (0.78f, 0.1f), (0.92f, 0.24f), (BrazierHeight - 0.04f, 0.25f))
        .Paint(Palette.Brass).Lathe(8, (BrazierHeight - 0.04f, 0.27f), (BrazierHeight, 0.27f));

    static SceneObject Fire() =>
        (Particles.Flames(Color.Hex(0xFF5A18)) with { Radius = 0.12f, Size = (0.3f, 0.5f), Speed = (0.1f, 0.4f) })
        .Emitter().At(new(0, BrazierHeight + 0.08f, 0))
        .With<PointLight>(light =>
        {
            light.Color = Palette.Flame;
            light.Intensity = 0.5f;
            light.Range = 5;
        });

    static void Banner(MeshBuilder m, Color field, Action<MeshBuilder> device)
    {
        m.Paint(stone).Lathe(6, (0, 0.22f), (0.2f, 0.16f));
        m.Paint(Palette.Timber).Rod(default, new(0, 3.3f, 0), 0.04f, sides: 6)
            .Rod(new(-0.55f, 3.05f, -0.06f), new(0.55f, 3.05f, -0.06f), 0.03f);
        m.Paint(Palette.Brass).Lathe(4, (3.3f, 0.02f), (3.38f, 0.06f), (3.58f, 0));
        m.At(new(0, 2.35f, -0.1f), 0, () =>
        {
            // The slabs thicken from 0.015 to 0.03, and the devices to 0.05, so that each layer
            // shows in front of the one before. The brass is 0.04 wider on each side and 0.05
            // longer at the tip, which leaves a border there but none along the top.
            m.Paint(Palette.Brass).Slab(0.015f, Pennant(half: 0.48f, tip: -1.08f));
            m.Paint(field).Slab(0.03f, Pennant(half: 0.44f, tip: -1.03f));
            device(m);
        });
    }

    /// <summary>
    /// The points run counter-clockwise with Y up, as in the slabs of the two devices. The tip must
    /// be below -0.7 to make a point.
    /// </summary>
    static Vector2[] Pennant(float half, float tip) =>
        [new(-half, -0.7f), new(0, tip), new(half, -0.7f), new(half, 0.7f), new(-half, 0.7f)];

    static void Sun(MeshBuilder m) => Spokes(m.Paint(Palette.Brass), 8, () => m
        .Slab(0.05f, new(0, 0), new(0.062f, 0.15f), new(-0.062f, 0.15f))
        .Slab(0.05f, new(-0.06f, 0.19f), new(0.06f, 0.19f), new(0, 0.35f)));

    static void Snowflake(MeshBuilder m) => Spokes(m.Paint(Palette.Snow), 6, () => m
        .Box(new(0, 0.17f, 0), new(0.04f, 0.34f, 0.05f))
        .Mirrored(() => m.Slab(0.05f, new(0, 0.16f), new(0.1f, 0.25f), new(0.08f, 0.28f), new(0, 0.21f))));

    /// <summary>
    /// Repeats one upright spoke about the Z axis, every 45 degrees for a count of 8. The callers
    /// set the paint beforehand, so it colours the whole device.
    /// </summary>
    static void Spokes(MeshBuilder m, int count, Action draw)
    {
        for (int i = 0; i < count; i++)
            m.At(default, new Vector3(0, 0, 360f * i / count), draw);
    }
}
