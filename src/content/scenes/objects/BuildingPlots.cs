namespace Vorlesk.Content;

/// <summary>The posts at the corners of the valley's two plots, and the square, where no claim may be made.</summary>
static class BuildingPlots
{
    const float Half = Valley.PlotSize / 2, SquareRadius = 10;

    static readonly Vector2[] centres = [Valley.WestPlot, Valley.EastPlot];
    static readonly Vector2[] corners = [new(-Half, -Half), new(-Half, Half), new(Half, -Half), new(Half, Half)];

    public static SceneObject OfValley() => new SceneObject("Building plots")
        .With(centres.SelectMany(_ => corners,
            (centre, corner) => Landscape.Drawn(PieceMeshes.CornerPost).At(Valley.On(centre + corner))))
        .With(WorldRegions.Volume("No building", Vector3.Zero, SquareRadius).With<NoBuildClaimRegion>());
}
