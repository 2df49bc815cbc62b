/*
 * Lays out the village around the origin from fixed positions and turns. AddVillage sets the
 * houses, lamps and fences itself and calls AddSquare for the paved centre with its well and
 * stalls, and AddClutter for the loose things and single trees. The house centres lie within 26 m
 * of the origin, where Height leaves the ground level and Wild keeps woods and rocks out, so a
 * house moved further needs both checked.
 */
namespace Vorlesk.Content;

public static partial class Valley
{
    /// <summary>
    /// BuildingPlots has its own radius of 10 for the area closed to claims, so the two must change
    /// together. Grass also starts just beyond this one.
    /// </summary>
    const float SquareRadius = 10;

    static void AddVillage(Landscape land)
    {
        Color slate = Palette.Rock.LerpTo(Palette.Water, 0.35f).Shaded(0.8f);
        land.AddHouse(new(10, 7, Palette.Roof, Storeys: 2), new(-12.5f, 14.5f), 145);
        land.AddHouse(new(7, 5.5f, slate), new(11.5f, 13.5f), 218);
        land.AddHouse(new(8, 5.5f, Palette.Straw.Shaded(0.9f)), new(-15.5f, -9), 60);
        land.AddHouse(new(7, 5.5f, Palette.Roof, Storeys: 2), new(14.5f, -11.5f), 308);
        land.AddHouse(new(6, 5, Palette.Roof), new(-8.5f, -22.5f), 90);
        land.AddHouse(new(6.5f, 5, Palette.Straw.Shaded(0.9f)), new(22.5f, 7), 185);
        land.AddHouse(new(6, 5, Palette.Roof), new(8.5f, 24.5f), 270);

        AddSquare(land);
        AddClutter(land);
        foreach ((Vector2 place, float yaw) in ((Vector2, float)[])
            [(new(3.2f, 10.2f), 250), (new(-7.6f, -7.2f), 45), (new(10.4f, -2.8f), 340), (new(-10.4f, -1.2f), 30),
                (new(-3.2f, 26), 90), (new(4.8f, -24.5f), 270)])
            land.AddLamp(place, yaw);

        // Each fence is an open chain of corners. The first two border the haystacks that
        // AddClutter sets down.
        land.AddFence(new(7, -19), new(6.5f, -27), new(17, -23.5f), new(21, -17));
        land.AddFence(new(27, -7.5f), new(33, -9.5f), new(36, -17));
        land.AddFence(new(-5, 22), new(-5, 28), new(-15, 25.5f));
    }

    static void AddSquare(Landscape land)
    {
        Color paving = Palette.Rock.LerpTo(Palette.Plaster, 0.35f), earth = Palette.Path.LerpTo(Palette.Rock, 0.35f);
        Mesh square = MeshBuilder.Build("Square", m => m.Around(20, _ =>
        {
            // Five rings of 2 m, the inner two paved. A radius that is not a multiple of 2 would
            // overshoot, as the last ring is drawn whole.
            for (float near = 0; near < SquareRadius; near += 2)
            {
                // One side of a 20-sided ring, which Around repeats, so the three counts of 20
                // must agree. At 0.05 it covers the road ends, which start 7 m from the centre and
                // lie lower.
                Vector3[] inner = MeshBuilder.Outline(new Ring(0.05f, near), 20),
                    outer = MeshBuilder.Outline(new Ring(0.05f, near + 2), 20);
                m.Paint(near < 4 ? paving : earth, near < 4 ? 0.08f : 0.045f).Face(outer[0], outer[1], inner[1], inner[0]);
            }
        }));
        land.Add(() => Landscape.Drawn(square, castsShadows: false));
        land.Place(MeshBuilder.Build("Well", Furniture.Well), default, 20, new(2, 1.6f, 2));

        // Every stall needs its own mesh because its colours are painted into it.
        foreach ((Vector2 place, float yaw, Color awning, Color wares) in ((Vector2, float, Color, Color)[])
            [(new(8.2f, 5), 240, Palette.Roof.Shaded(1.2f), Palette.Roof.Shaded(1.3f)),
                (new(-8.2f, 5.6f), 125, Palette.Water, Palette.Brass)])
            land.Place(MeshBuilder.Build("Stall", m => Furniture.Stall(m, awning, wares)), place, yaw, new(2.9f, 2, 1.8f));
    }

    static void AddClutter(Landscape land)
    {
        Mesh barrel = MeshBuilder.Build("Barrel", Furniture.Barrel), crate = MeshBuilder.Build("Crate", Furniture.Crate);
        Mesh haystack = MeshBuilder.Build("Haystack", Furniture.Haystack);
        foreach (Vector2 place in (Vector2[])[new(-6.2f, 12.6f), new(-5.6f, 13.3f), new(10.2f, 3), new(10.1f, -11.2f),
            new(-13.6f, -4.4f)])
            land.Place(barrel, place, solid: new(0.7f, 1, 0.7f));
        // The turn comes from the position, so neighbours differ yet stay the same on each run: X
        // of -10.2 and -10.9 gives turns 28 degrees apart.
        foreach (Vector2 place in (Vector2[])[new(7.6f, 7.6f), new(-10.2f, 4), new(-10.9f, 4.7f), new(-11, -11.2f)])
            land.Place(crate, place, place.X * 40, new(0.85f));
        foreach (Vector2 place in (Vector2[])[new(10.5f, -22.5f), new(14.5f, -20.6f), new(31, -14)])
            land.Place(haystack, place, solid: new(2.1f));
        land.Place(MeshBuilder.Build("Cart", Furniture.Cart), new(5.6f, -13.5f), 200, new(1.8f, 1.3f, 2.3f));
        foreach (Vector2 place in (Vector2[])[new(-21, -2), new(19.5f, 15), new(-15, -18.5f), new(21, -7), new(-21, 19)])
            land.Place(place.X < 0 ? Plants.Birch : Plants.GoldenBirch, place, place.Y * 30, new(0.35f, 3, 0.35f), 1.15f);
    }
}
