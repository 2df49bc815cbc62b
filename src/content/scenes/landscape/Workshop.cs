/*
 * Plans a small fenced yard once and builds each scene object from that plan. The middle is kept
 * bare for trying things out, with the furniture near the fence and the trees in a ring outside.
 */
namespace Vorlesk.Content;

/// <summary>A level, fenced yard behind a joiner's shed, in which spawns can be tried out.</summary>
public static class Workshop
{
    /// <summary>
    /// Yard is half the side of the square, so its corners are 15.6 m from the centre.
    /// </summary>
    const float Yard = 11, WalkableRadius = 28;

    static readonly Lazy<Landscape> plan = new(Plan);

    public static SceneObject Build() => plan.Value.Build();

    static Landscape Plan()
    {
        var land = new Landscape("Workshop", new Ground(120, place => Ground.Rim(place, 24, 16)));
        Ground ground = land.Ground;
        // The first corner is repeated at the end to close the fence.
        land.AddFence(new(-Yard, -Yard), new(-Yard, Yard), new(Yard, Yard), new(Yard, -Yard), new(-Yard, -Yard));
        land.AddHouse(new(9, 5.5f, Palette.Roof), new(0, Yard + 4), 180);
        land.AddSignpost(new(6, 9.5f), 190, "The Workshop", "Try your spawns here");
        land.AddLamp(new(-6, 9.5f), 180);
        land.AddLamp(new(9.5f, -2), 270);
        Mesh crate = MeshBuilder.Build("Crate", Furniture.Crate), barrel = MeshBuilder.Build("Barrel", Furniture.Barrel);
        land.Place(crate, new(-9.3f, 9.2f), 15, solid: Vector3.One);
        land.Place(crate, new(-9.4f, 7.7f), 70, solid: Vector3.One);
        land.Place(barrel, new(-8, 9.7f), solid: new(0.7f, 1, 0.7f));
        land.Place(MeshBuilder.Build("Haystack", Furniture.Haystack), new(8.6f, 6), solid: new(2, 2, 2));

        // Trees begin about 20.5 m out, which clears the fence corners and the shed, and go on
        // past the walkable radius to 42 m.
        static float Outside(Vector2 place) => Ground.Near(place, default, Yard + 9, Yard + 10) < 0.5f ? 0.5f : 0;
        static float Grassy(Vector2 place) => place.Length() > Yard - 3 ? 0.45f : 0;
        land.AddTrees(ground.Sow(5, WalkableRadius + 14, Outside, 0.9f, 1.5f), 0.35f, new(Plants.Pine, 85), new(Plants.FarPine));
        ground.AddFoliage(ground.Sow(1.4f, WalkableRadius, Grassy), Plants.Tuft, reach: 42, Plants.Sward);
        // Worn earth is strongest within 6 m and gone at 11, so the grass, which starts at 8,
        // comes up through its fading edge.
        return land.Finish(
            place => ground.Turf(place).LerpTo(Palette.Path, 0.8f * Ground.Near(place, default, Yard - 5, Yard)), WalkableRadius);
    }
}
