/*
 * Checks how terrain answers height queries and what it hands to the renderer. Apart from the
 * height test, each test spawns a terrain, sets quality or presence, then reads the lists of a
 * freshly collected frame: solid draws, see-through draws and shadow casters. Draws are counted by
 * comparing their material or mesh, so a test that must tell plants apart gives them separate
 * objects. Settings are changed between collections, and the next collection must already reflect
 * them.
 */
namespace Zuvan.Engine.Tests;

public sealed class TerrainTests : GraphicsTest
{
    [Theory]
    [InlineData(1.5f, 0.5f, 2)]
    [InlineData(0.5f, 1.5f, 3)]
    [InlineData(2, 2, 2)]
    [InlineData(-9, 40, 5)]
    public void HeightsLieOnTheCellsTwoTriangles(float x, float z, float height)
    {
        // The four heights run along x first, and the cell is split from corner (0,0) to (1,1). At
        // (1.5, 0.5), three quarters along x and one quarter along z, the triangle 0, 3, 2 gives
        // 0.75 * 3 - 0.25 * 1 = 2, where a bilinear blend would give 2.375.
        Terrain terrain = SceneObject.Create("Ground").At(new(100, 10, 0)).Add<Terrain>(t => t.Data = new(1, 1, 2, [0, 3, 5, 2]));
        Assert.Equal(10 + height, terrain.HeightAt(new(100 + x, 0, z)), 1e-4f);
        // Outside the grid HeightAt still answers with the nearest edge, 5 for (-9, 40), but At
        // finds no terrain there. The far corner (2, 2) still belongs to it, and the height of 500
        // plays no part.
        Assert.Equal(x >= 0 ? terrain : null, Terrain.At(new(100 + x, 500, z)));
    }

    [Theory]
    [InlineData(50)]
    [InlineData(0.01f)]
    public void EveryLevelOfDetailCoversAnUnevenGridWithFacesThatLookUp(float bias)
    {
        Quality.Current.LodBias = bias;
        var data = new TerrainData(37, 21, 1, TerrainData.Sample(37, 21, 1, (x, z) => MathF.Sin(x / 3) * MathF.Cos(z / 4)));
        SceneObject.Create("Ground").At(new(-18, -5, 40)).Add<Terrain>().Data = data;

        List<Mesh> tiles = [.. All(Collect().Solid).Select(draw => draw.Mesh!)];
        // Half the Y of the cross product is a triangle's signed area seen from above. Holes lower
        // the sum, overlaps raise it and faces turned down subtract, so it must equal the grid's
        // 777.
        float area = tiles.Sum(tile => tile.Indices.Chunk(3).Sum(corners =>
            Vector3.Cross(
                tile.Positions[corners[1]] - tile.Positions[corners[0]],
                    tile.Positions[corners[2]] - tile.Positions[corners[0]]).Y / 2));

        Assert.Equal(37 * 21, area, 0.01f);
        // Full detail needs two triangles per cell, 1554 in all. The high bias must reach that and
        // the low one must stay below it.
        Assert.Equal(bias > 1, tiles.Sum(tile => tile.TriangleCount) >= 2 * 37 * 21);
    }

    [Fact]
    public void PlantsObeyTheirSwitchesAndTheirReach()
    {
        Quality.Current.LodBias = 1;
        Material bark = Paint.Duplicate();
        // With the terrain at z 10 the plants stand at 10 to 19, so a reach of 13.5 takes in the
        // four trees at 10, 11, 12 and 13.
        Planting[] row = [.. Enumerable.Range(0, 10).Select(i => new Planting(new(0, 0, i)))];
        Terrain terrain = SceneObject.Create("Ground").At(new(0, 0, 10)).Add<Terrain>();
        terrain.Data = new(1, 1, 10, new float[4])
        {
            Trees = [new(bark, [new(Mesh.Quad, 13.5f)], row)],
            Foliage = [new(Paint, [new(Mesh.Quad)], row)],
        };
        (int, int) Drawn() =>
            (All(Collect().Solid).Count(draw => draw.Material == bark),
                All(Collect().Solid).Count(draw => draw.Material == Paint));

        Assert.Equal((4, 10), Drawn());
        terrain.FoliageDensity = 0.3f;
        Assert.Equal((4, 3), Drawn());
        terrain.DrawsTreesAndFoliage = false;
        Assert.Equal((0, 0), Drawn());
    }

    [Fact]
    public void ATreeCanMakeWayForTheCameraOfASubjectAndStillCastsItsShadow()
    {
        Spawn<Sun>().Owner.Angles = new(20, 0, 0);
        Planting[] pair = [new(new(0, 0, 0)), new(new(0, 0, 5))];
        Terrain terrain = SceneObject.Create("Ground").At(new(0, 0, 10)).Add<Terrain>();
        terrain.Data = new(1, 1, 10, new float[4]) { Trees = [new(Paint, [new(Mesh.Quad)], pair)] };
        (int, int, int) Drawn() =>
            (All(Collect().Solid).Count(draw => draw.Material == Paint), Collect().SeeThrough.Count, Collect().Casters.Count);

        // Presence has no effect until the eye has a subject, so both trees stay solid here.
        terrain.SetPresence(pair[0], 0.5f);
        Assert.Equal((2, 0, 2), Drawn());
        Eye.Subject = SceneObject.Create("Figure");
        Assert.Equal((1, 1, 2), Drawn());
        terrain.SetPresence(pair[0], 0);
        Assert.Equal((1, 0, 2), Drawn());
        terrain.SetPresence(pair[0], 1);
        Assert.Equal((2, 0, 2), Drawn());
    }

    [Fact]
    public void GrassFadesOutBeforeItFillsThePicture()
    {
        Planting[] row = [new(new(0, 0, 0.4f)), new(new(0, 0, 1)), new(new(0, 0, 2))];
        SceneObject.Create("Ground").Add<Terrain>().Data =
            new(1, 1, 10, new float[4]) { Foliage = [new(Paint, [new(Mesh.Quad)], row)] };

        // Of three plants one is solid and one see-through, so the third must be in neither list.
        Assert.Equal((1, 1), (All(Collect().Solid).Count(draw => draw.Material == Paint), Collect().SeeThrough.Count));
    }

    [Theory]
    [InlineData(0.7f, 0)]
    [InlineData(1, 6)]
    [InlineData(2, 10)]
    public void NearPlantsAreFullerAtHighQuality(float bias, int expected)
    {
        Quality.Current.LodBias = bias;
        // The same geometry in a separate object, so that the count below can tell it from the
        // plain quad.
        var full = new Mesh { Positions = Mesh.Quad.Positions, Indices = Mesh.Quad.Indices };
        Planting[] row = [.. Enumerable.Range(0, 10).Select(i => new Planting(new(0, 0, i)))];
        SceneObject.Create("Ground").At(new(0, 0, 10)).Add<Terrain>().Data = new(1, 1, 10, new float[4])
        {
            Foliage = [new(Paint, [new(Mesh.Quad, 30.5f)], row) { Fullest = full }],
        };

        Assert.Equal(expected, All(Collect().Solid).Count(draw => draw.Mesh == full));
    }
}
