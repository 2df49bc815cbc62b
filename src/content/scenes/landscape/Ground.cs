namespace Vorlesk.Content;

/// <summary>A square of land centred on the origin: its heights, its colours and what is sown on it. Places are (X, Z).</summary>
sealed class Ground
{
    const float CellSize = 2.5f;

    /// <summary>Warmer than rock, whose grey turns a hillside blue at dusk.</summary>
    static readonly Color bareEarth = Palette.Rock.LerpTo(Palette.Path, 0.85f);

    readonly int cells;
    readonly float[] heights;
    readonly TerrainData bare;
    readonly Random random = new(7);
    readonly List<Scatter> trees = [], foliage = [];

    public Ground(float size, Func<Vector2, float> height)
    {
        cells = (int)(size / CellSize);
        Half = cells * CellSize / 2;
        heights = Sample(height);
        bare = new(cells, cells, CellSize, heights);
    }

    public float Half { get; }

    /// <summary>Where the terrain's object goes.</summary>
    public Vector3 Corner => new(-Half, 0, -Half);

    /// <summary>1 within <paramref name="inner"/> of the centre, easing to 0 at <paramref name="outer"/>.</summary>
    public static float Near(Vector2 place, Vector2 center, float inner, float outer) =>
        Maths.Ease(Maths.InverseLerp(outer, inner, Vector2.Distance(place, center)));

    /// <summary>Ragged slopes that rise from <paramref name="foot"/> metres out and close a valley in.</summary>
    public static float Rim(Vector2 place, float foot, float height)
    {
        float rise = Maths.Ease((place.Length() + 6 * Noise.Rolling(place, 40, seed: 3) - foot) / 58);
        return rise * height * (1 + 0.45f * Noise.Rolling(place, 34, seed: 4) + 0.18f * Noise.Rolling(place, 11, seed: 5) +
            0.03f * Noise.At(place.WithZ()));
    }

    public Vector3 On(Vector2 place) => new(place.X, bare.HeightAt(place.X + Half, place.Y + Half), place.Y);

    /// <summary>0 on the flat, 1 on a cliff.</summary>
    public float Steepness(Vector2 place)
    {
        // Over the cells around it: a corner belongs to six triangles, and taking one would smear the colours.
        float Rise(Vector2 step) => (On(place + step).Y - On(place - step).Y) / (2 * CellSize);
        var slope = new Vector2(Rise(new(CellSize, 0)), Rise(new(0, CellSize)));
        return 1 - 1 / MathF.Sqrt(1 + slope.LengthSquared());
    }

    /// <summary>Grass, dry or lush in patches and drier with height, with earth on high slopes and rock above them.</summary>
    public Color Turf(Vector2 place)
    {
        float height = On(place).Y;
        float dryness = 0.3f * Noise.Rolling(place, 19, seed: 8) + height / 40;
        return Palette.Grass.LerpTo(Palette.DryGrass, dryness)
            .LerpTo(Palette.Pine, -0.8f * dryness)
            .LerpTo(bareEarth, 0.5f * Maths.InverseLerp(5, 20, height) * Maths.InverseLerp(0.16f, 0.32f, Steepness(place)))
            .LerpTo(Palette.Rock, Maths.InverseLerp(18, 21, height))
            .Shaded(1 + 0.05f * Noise.At(place.WithZ()));
    }

    /// <summary>Tries one place in each square of the given spacing, and keeps it with the chance given for it.</summary>
    public List<Planting> Sow(float spacing, float reach, Func<Vector2, float> chance, float smallest = 0.8f,
        float largest = 1.25f)
    {
        List<Planting> sown = [];
        for (float x = -reach; x < reach; x += spacing)
        {
            for (float z = -reach; z < reach; z += spacing)
            {
                Vector2 place = new Vector2(x, z) + new Vector2(Roll(0, 0.8f), Roll(0, 0.8f)) * spacing;
                if (place.Length() < reach && Roll(0, 1) < chance(place))
                    sown.Add(new(On(place) - Corner, Roll(0, 360),
                        Roll(smallest, largest))
                    { Tint = Color.White.Shaded(Roll(0.88f, 1)) });
            }
        }

        return sown;
    }

    public void AddTrees(List<Planting> sown, params MeshLevel[] levels) =>
        trees.Add(new(SceneryMaterials.Solid, levels, sown));

    public void AddFoliage(List<Planting> sown, Mesh mesh, float reach, Mesh? fullest = null) =>
        foliage.Add(new(SceneryMaterials.Solid, [new(mesh, reach)], sown) { Fullest = fullest });

    public TerrainData Finish(string name, Func<Vector2, Color> color) =>
        new(cells, cells, CellSize, heights)
        {
            Name = name,
            Colors = Sample(place => (Color32)color(place)),
            Shade = middle => 1 + 0.035f * Noise.At(middle),
            Trees = trees,
            Foliage = foliage,
        };

    T[] Sample<T>(Func<Vector2, T> at) => TerrainData.Sample(cells, cells, CellSize, (x, z) => at(new(x - Half, z - Half)));

    float Roll(float min, float max) => min + (max - min) * random.NextSingle();
}
