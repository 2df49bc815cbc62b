namespace Vorlesk.Content;

/// <summary>The level, cleared places outside the village, and the signposts that lead to them.</summary>
public static partial class Valley
{
    public const float MarketGreenRadius = 10;

    /// <summary>The side of a building plot. The ground is level and clear for two metres more all round.</summary>
    public const float PlotSize = 16;

    /// <summary>How far the ground is level and clear round the ore veins, the marshleaf and the fallen star.</summary>
    public const float ClearingRadius = 5;

    public const string MarketGreenName = "Market Green", PlotsName = "Settlers' Field", OreVeinsName = "Old Diggings";
    public const string MarshleafName = "Marshleaf Bank", FallenStarName = "Starfall";
    public const string MeadowName = "Wolf Meadow", GateName = "The Old Gate";

    public static readonly Vector2 MarketGreen = new(11, -44);
    public static readonly Vector2 WestPlot = new(-8, -68), EastPlot = new(22, -68);
    public static readonly Vector2 OreVeins = new(-21, -32);
    public static readonly Vector2 Marshleaf = new(-33, 6);
    public static readonly Vector2 FallenStar = new(86, -10);

    const float PlotReach = PlotSize / 2 + 2;

    /// <summary>The height of the ledges that the ore veins and the fallen star lie on. The other places are at 0.</summary>
    const float LedgeHeight = 1.5f;

    /// <summary>Metres beyond the edge of the nearer plot's level ground; 0 on it.</summary>
    static float PlotClearance(Vector2 place)
    {
        Vector2 offset = Vector2.Min(Vector2.Abs(place - WestPlot), Vector2.Abs(place - EastPlot));
        return Vector2.Max(offset - new Vector2(PlotReach), Vector2.Zero).Length();
    }

    /// <summary>Metres beyond the edge of the nearest of these places.</summary>
    static float PlaceClearance(Vector2 place)
    {
        float From(Vector2 centre) => Vector2.Distance(place, centre);
        float clearings = MathF.Min(From(OreVeins), MathF.Min(From(Marshleaf), From(FallenStar))) - ClearingRadius;
        return MathF.Min(clearings, MathF.Min(From(MarketGreen) - MarketGreenRadius, PlotClearance(place)));
    }

    static float Levelled(Vector2 place, float height)
    {
        // The terrain runs straight between its samples, so those just outside a place must be level too.
        const float Margin = 3.6f;
        float ledges = Ground.Near(place, OreVeins, ClearingRadius + 1, 19)
            + Ground.Near(place, FallenStar, ClearingRadius + 2, 18);
        return float.Lerp(height, LedgeHeight, ledges)
            * (1 - Ground.Near(place, MarketGreen, MarketGreenRadius + Margin, 28))
            * Maths.Ease(Maths.InverseLerp(Margin, 15, PlotClearance(place)));
    }

    static Color Worked(Color turf, Vector2 place) => turf
        .LerpTo(Palette.Path, 0.75f * Ground.Near(place, MarketGreen, 2, 7))
        .LerpTo(Palette.DryGrass, 0.2f * Maths.InverseLerp(1, 0, PlotClearance(place)))
        .LerpTo(Palette.Rock.LerpTo(Palette.Path, 0.5f), 0.85f * Ground.Near(place, OreVeins, 3, 7))
        .LerpTo(Palette.Pine, 0.45f * Ground.Near(place, Marshleaf, 2, 7))
        .LerpTo(Palette.Timber.Shaded(0.6f), 0.8f * Ground.Near(place, FallenStar, 0.5f, 5));

    static void AddSignposts(Landscape land)
    {
        land.AddSignpost(new(3.4f, -29.5f), 20, MarketGreenName, $"{PlotsName} beyond");
        land.AddSignpost(new(-4.6f, -32.8f), 50, OreVeinsName, "Ore veins");
        land.AddSignpost(new(-2, -55.8f), 15, PlotsName, "Building plots");
        land.AddSignpost(new(-25, 3.2f), 80, MarshleafName, "Herbs");
        land.AddSignpost(new(5.6f, 31), 20, GateName, "Pine Hollow beyond");
        land.AddSignpost(new(25.5f, -6.4f), 275, MeadowName, "Boars and wolves");
        land.AddSignpost(new(40, -0.6f), 250, FallenStarName, "Past the meadow");
        land.AddSignpost(new(78.5f, -4.8f), 265, FallenStarName, "The fallen star");
    }

    /// <summary>All of it stands round the edge, which leaves the green to the traders.</summary>
    static void AddMarket(Landscape land)
    {
        const int Poles = 8;
        Vector2 Edge(float bearing, float beyond = 0)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bearing));
            return MarketGreen + new Vector2(sin, cos) * (MarketGreenRadius + beyond);
        }

        Vector2[] poles = [.. Enumerable.Range(0, Poles).Select(i => Edge(360 * (i + 0.5f) / Poles, 0.3f))];
        Mesh pole = MeshBuilder.Build("Flagpole", MarketFurniture.Pole);
        Array.ForEach(poles, place => land.Place(pole, place, solid: new(0.2f, 4, 0.2f)));
        Mesh bunting = MeshBuilder.Build("Bunting", m => MarketFurniture.Bunting(m, [.. poles.Select(land.Ground.On)]));
        land.Add(() => Landscape.Drawn(bunting));

        land.Place(MeshBuilder.Build("Auction tent", MarketFurniture.Tent), Edge(90, 1.8f), 270, new(4, 3, 3.2f));
        land.Place(MeshBuilder.Build("Cart", Furniture.Cart), Edge(42, 2.4f), 130, new(1.8f, 1.3f, 2.3f));
        Mesh bench = MeshBuilder.Build("Bench", MarketFurniture.Bench);
        foreach (float bearing in (float[])[0, 135, 180])
            land.Place(bench, Edge(bearing, 0.6f), bearing + 180, new(2, 0.5f, 0.6f));
        Mesh barrel = MeshBuilder.Build("Barrel", Furniture.Barrel);
        foreach (float bearing in (float[])[56, 60, 119, 327])
            land.Place(barrel, Edge(bearing, 1), solid: new(0.7f, 1, 0.7f));
        Mesh crate = MeshBuilder.Build("Crate", Furniture.Crate);
        foreach (float bearing in (float[])[73, 106, 124, 322])
            land.Place(crate, Edge(bearing, 1.1f), bearing * 7, new(0.85f));
        foreach (float bearing in (float[])[12, 167, 302])
            land.AddLamp(Edge(bearing, 0.8f), bearing + 180);
    }
}
