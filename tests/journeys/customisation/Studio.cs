namespace Vorlesk.Journeys;

/// <summary>For looking at figures.</summary>
static class Studio
{
    /// <summary>A lit, empty floor in a game that has nothing but the figures' templates.</summary>
    public static void Open()
    {
        GameLayers.Define();
        PlayerTemplates.AddResources();
        EquipmentDisplays.AddResources();
        SceneObject.Create("Sky").Add<Atmosphere>();
        new SceneObject("Sun") { LocalAngles = new(35, 32, 0) }.With<Sun>().Spawn();
        Mesh floor = MeshBuilder.Build("Floor", m =>
            m.Paint(Palette.Rock).Box(new(0, -0.5f, 0), new(30, 1, 12)).Box(new(0, 3, 6), new(30, 6, 1)));
        SceneObject.Create("Floor").Add<MeshRenderer>(drawn =>
        {
            drawn.Mesh = floor;
            drawn.Material = new(Shader.Lit);
        });
    }

    /// <summary>A camera that takes over from the scene's own.</summary>
    public static void Frame(Vector3 from, Vector3 towards, float fieldOfView = 35)
    {
        SceneObject lens =
            new SceneObject("Studio camera") { LocalPosition = from, LocalRotation = Quaternion.Looking(towards - from) };
        Camera.Main?.Enabled = false;
        lens.With<Camera>(camera => camera.FieldOfView = fieldOfView).Spawn();
    }

    /// <summary>The names of the meshes that a figure shows.</summary>
    public static string[] Visible(SceneObject figure) =>
        [.. figure.GetAllInChildren<MeshRenderer>().Select(renderer => renderer.Mesh?.Name).OfType<string>().Distinct().Order()];

    /// <summary>The meshes of a figure's body, with the colours and the glow in which they are seen.</summary>
    public static string[] Painted(SceneObject figure) =>
    [
        .. figure.GetAllInChildren<SkinnedRenderer>()
            .Where(renderer => renderer is { Enabled: true, Mesh: not null, Material: not null })
            .Select(renderer => $"{renderer.Mesh!.Name} {renderer.Material!.Emission.ToHex()} "
                + string.Join(' ', renderer.Mesh.Regions.Distinct()
                    .Select(region => $"{region}:{renderer.Material.GetColor(region.Property).ToHex()}")))
            .Distinct().Order(),
    ];

    /// <summary>The colour of a region in the first visible mesh whose name begins so.</summary>
    public static Color32 Worn(SceneObject figure, string mesh, ColorRegion region) => figure.GetAllInChildren<SkinnedRenderer>()
        .First(renderer => renderer.Mesh!.Name.StartsWith(mesh)).Material!.GetColor(region.Property);
}
