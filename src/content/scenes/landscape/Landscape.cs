namespace Vorlesk.Content;

/// <summary>
/// Everything still in one world. It is planned once for the process, because its meshes are costly and never change, and
/// gives fresh scene objects for each load.
/// </summary>
sealed class Landscape(string name, Ground ground)
{
    /// <summary>Carried by each object that has a light to switch on at night: its first child, which starts inactive.</summary>
    public const string LampTag = "Lamp";

    public const string SkyName = "Sky";

    static readonly Mesh lampPost = MeshBuilder.Build("Lamp post", Furniture.LampPost);
    static readonly Mesh lampFlame = MeshBuilder.Build("Lamp flame", m => m.Lathe(4, (-0.17f, 0.095f), (0.17f, 0.135f)));
    static readonly Mesh signboard = MeshBuilder.Build("Signpost", Furniture.Signboard);

    readonly List<Func<SceneObject>> pieces = [];

    public Ground Ground { get; } = ground;

    /// <summary>None until it is finished.</summary>
    public TerrainData? Terrain { get; private set; }

    public SceneObject Build() => new SceneObject(name).With(pieces.Select(build => build()));

    public void Add(Func<SceneObject> piece) => pieces.Add(piece);

    /// <summary>A prop that stands on the ground and, when given a size, blocks the way.</summary>
    public void Place(Mesh mesh, Vector2 place, float yaw = 0, Vector3? solid = null, float scale = 1) => Add(() =>
    {
        SceneObject prop = Prop(mesh).At(Ground.On(place), yaw);
        prop.LocalScale = new(scale);
        return solid is { } size ? Blocking(prop, size) : prop;
    });

    public void AddHouse(House house, Vector2 place, float yaw)
    {
        MeshBuilder walls = new(), panes = new();
        house.Draw(walls, panes);
        Mesh body = walls.ToMesh("House"), windows = panes.ToMesh("Windows");
        Add(() =>
        {
            // The eaves stop nobody, but the pointer and the eye.
            SceneObject built = Blocking(Drawn(body), new(house.Width + 0.4f, house.Ridge, house.Depth + 0.4f))
                .With<BoxCollider>(eaves =>
                {
                    eaves.Center = Vector3.Up * house.Eaves;
                    eaves.Size = new(house.Width + 2 * House.Overhang, 1, house.Depth + 2 * House.Overhang);
                });
            built.Layer = GameLayers.Scenery;
            built.Add<Cutaway>(part => part.room = new(
                new(-house.Width / 2, 0, -house.Depth / 2), new(house.Width / 2, house.Ridge, house.Depth / 2)));
            return built.At(Ground.On(place), yaw).With(
                Drawn(windows, SceneryMaterials.Glass, castsShadows: false),
                Lamp(Drawn(windows, SceneryMaterials.Glow, castsShadows: false), swell: 1.002f));
        });
    }

    public void AddLamp(Vector2 place, float yaw) => Add(() =>
        Blocking(Prop(lampPost), new(0.3f, 3, 0.3f)).At(Ground.On(place), yaw)
            .With(Lamp(Flame(reach: 11).At(Furniture.LampFlame).With<Lamplight>())));

    /// <summary>A place's name and a smaller line under it, on both sides of a board.</summary>
    public void AddSignpost(Vector2 place, float yaw, string title, string note) => Add(() =>
        Blocking(Prop(signboard), new(2.5f, 2.3f, 0.2f)).At(Ground.On(place), yaw)
            .With(Lettering(title, note, side: 1), Lettering(title, note, side: -1)));

    public void AddFence(params Vector2[] corners)
    {
        const float Panel = 2.2f;
        List<Vector3> posts = [Ground.On(corners[0])];
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            int panels = Maths.CeilToInt(Vector2.Distance(from, to) / Panel);
            posts.AddRange(Enumerable.Range(1, panels).Select(i => Ground.On(from.LerpTo(to, (float)i / panels))));
            Add(() => Wall("Fence rail", Ground.On(from), Ground.On(to), new(0.2f, 2.2f), GameLayers.Props)
                .Set<BoxCollider>(rail => rail.IsSeenThrough = true));
        }

        Mesh fence = MeshBuilder.Build("Fence", m => Furniture.Fence(m, posts));
        Add(() => Drawn(fence));
    }

    /// <summary>A gate's two posts block the way; its opening does not.</summary>
    public void AddGate(Vector2 place, float yaw) => Add(() => Prop(Stones.Gate).At(Ground.On(place), yaw).With(
        Blocking(new SceneObject("Left post") { Layer = GameLayers.Props }.At(new(-1.95f, 0, 0)), new(1.1f, 4, 1.2f)),
        Blocking(new SceneObject("Right post") { Layer = GameLayers.Props }.At(new(1.95f, 0, 0)), new(1.1f, 4, 1.2f))));

    /// <summary>Plants that the terrain draws, each with a trunk to bump into.</summary>
    public void AddTrees(List<Planting> sown, float trunkRadius, params MeshLevel[] levels)
    {
        Ground.AddTrees(sown, levels);
        Add(() =>
        {
            var trunks = new SceneObject($"{levels[0].Mesh.Name} trunks") { Layer = GameLayers.Props }.At(Ground.Corner);
            foreach (Planting tree in sown)
                trunks.Add<CapsuleCollider>(trunk =>
                {
                    trunk.Center = tree.Position + Vector3.Up;
                    trunk.Radius = trunkRadius;
                    trunk.Height = 4;
                    trunk.IsSeenThrough = true;
                });
            return trunks;
        });
    }

    /// <summary>Rocks, each solid to its size.</summary>
    public void AddBoulders(List<Planting> sown)
    {
        foreach (Planting rock in sown)
            Place(Stones.Boulder, new(rock.Position.X - Ground.Half, rock.Position.Z - Ground.Half), rock.Yaw, new(1.6f, 1, 1.3f),
                rock.Scale);
    }

    /// <summary>
    /// The terrain with all that was sown, the walls that keep players in, the peaks beyond them, the sky and the sun.
    /// </summary>
    public Landscape Finish(Func<Vector2, Color> color, float walkableRadius)
    {
        const int Walls = 16;
        const float CragReach = 90;
        Vector3 WallCorner(int i) => Quaternion.Euler(0, 360f * i / Walls, 0) * new Vector3(0, 0, walkableRadius);
        List<Planting> crags = [.. Enumerable.Range(0, Walls).SelectMany(i => Crags(WallCorner(i), WallCorner(i + 1)))];
        Ground.AddTrees(crags, new MeshLevel(Stones.Boulder, CragReach));
        TerrainData data = Terrain = Ground.Finish(name, color);
        Mesh peaks = Stones.Peaks(Ground.Half + 75);

        Add(() => new SceneObject("Terrain").At(Ground.Corner).With<Terrain>(terrain => terrain.Data = data)
            .With<TerrainCollider>().With<TreesStepAside>());
        Add(() => new SceneObject("Boundary").With(
            Enumerable.Range(0, Walls)
                .Select(i => Wall("Wall", WallCorner(i), WallCorner(i + 1), new(2, 200), GameLayers.Boundary))));
        Add(() => Drawn(peaks, castsShadows: false));
        Add(() => new SceneObject(SkyName).With<Atmosphere>(air => (air.FogStart, air.FogEnd) = (45, 430))
            .With<PostProcessing>().With<ZuvanPostProcessing>());
        Add(() => new SceneObject("Sun") { LocalAngles = new(35, 40, 0) }.With<Sun>());
        return this;
    }

    public static SceneObject Drawn(Mesh mesh, Material? material = null, bool castsShadows = true) => new SceneObject(mesh.Name)
        .With<MeshRenderer>(drawn =>
        {
            drawn.Mesh = mesh;
            drawn.Material = material ?? SceneryMaterials.Solid;
            drawn.CastsShadows = castsShadows;
        });

    /// <summary>What burns in a <see cref="Furniture.Lantern"/>.</summary>
    public static SceneObject Flame(float reach) => Drawn(lampFlame, SceneryMaterials.LampFlame, castsShadows: false)
        .With<PointLight>(light =>
        {
            light.Color = Palette.Flame;
            light.Range = reach;
        });

    /// <summary>What the camera passes, and sees the player through.</summary>
    public static SceneObject Prop(Mesh mesh)
    {
        SceneObject prop = Drawn(mesh).With<StepsAside>(part => part.shape = mesh);
        prop.Layer = GameLayers.Props;
        return prop;
    }

    static SceneObject Lettering(string title, string note, int side) => new SceneObject("Lettering")
        .At(Furniture.SignboardMiddle + new Vector3(0, 0, 0.07f * side), yaw: side > 0 ? 180 : 0)
        .With<WorldText>(text =>
        {
            text.Text = $"{title}\n<size=65%>{note}</size>";
            text.FacesCamera = false;
            text.FontSize = 2.9f;
            text.Color = Palette.Plaster;
            text.OutlineWidth = 0;
        });

    /// <param name="swell">Lifts a glowing copy clear of the unlit surface that it covers.</param>
    static SceneObject Lamp(SceneObject light, float swell = 1)
    {
        light.Active = false;
        light.LocalScale = new(swell, 1, swell);
        return new SceneObject("Lamp") { Tag = LampTag }.With(light);
    }

    static SceneObject Blocking(SceneObject thing, Vector3 size) => thing.With<BoxCollider>(box =>
    {
        box.Center = new(0, size.Y / 2 - 0.25f, 0);
        box.Size = size + new Vector3(0, 0.5f, 0);
    });

    static SceneObject Wall(string wallName, Vector3 from, Vector3 to, Vector2 section, int layer) =>
        new SceneObject(wallName)
        {
            Layer = layer,
            LocalPosition = (from + to) / 2,
            LocalRotation = Quaternion.Looking(to - from)
        }
            .With<BoxCollider>(box => box.Size = section.WithZ(Vector3.Distance(from, to) + section.X));

    /// <summary>Rocks shoulder to shoulder just behind a wall's face, so that it is they that seem to bar the way.</summary>
    IEnumerable<Planting> Crags(Vector3 from, Vector3 to)
    {
        const float Spacing = 3, Behind = 2.7f;
        int count = Maths.CeilToInt(Vector3.Distance(from, to) / Spacing);
        for (int i = 0; i < count; i++)
        {
            Vector3 spot = Vector3.Lerp(from, to, (float)i / count);
            spot += spot.Normalized * Behind;
            yield return new(Ground.On(new(spot.X, spot.Z)) - Ground.Corner, 180 * Noise.At(spot), 2.6f + 0.5f * Noise.At(-spot));
        }
    }
}
