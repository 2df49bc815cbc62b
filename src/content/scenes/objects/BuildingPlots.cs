namespace Vorlesk.Content;

/// <summary>The posts at the corners of the valley's two plots, and the square, where no claim may be made.</summary>
static class BuildingPlots
{
    const float SquareRadius = 10;

    static readonly Vector2[] centres = [Valley.WestPlot, Valley.EastPlot];
    static readonly Vector2[] corners = [new(-0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f)];

    public static SceneObject OfValley() => new SceneObject("Building plots")
        .With(centres.SelectMany(_ => corners, Post))
        .With(WorldRegions.Volume("No building", Vector3.Zero, SquareRadius).With<NoBuildClaimRegion>());

    static SceneObject Post(Vector2 centre, Vector2 corner) =>
        Landscape.Drawn(PieceMeshes.CornerPost).At(Valley.On(centre + corner * Valley.PlotSize))
            .Add(new CornerPost { centre = centre, corner = corner }).Owner;
}
