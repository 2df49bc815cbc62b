namespace Vorlesk.Journeys;

/// <summary>For looking at figures.</summary>
static class Studio
{
    /// <summary>A camera that takes over from the scene's own.</summary>
    public static void Frame(Vector3 from, Vector3 towards, float fieldOfView = 35)
    {
        SceneObject lens = new SceneObject("Studio camera") { LocalPosition = from, LocalRotation = Quaternion.Looking(towards - from) };
        Camera.Main?.Enabled = false;
        lens.With<Camera>(camera => camera.FieldOfView = fieldOfView).Spawn();
    }

    /// <summary>The names of the meshes that a figure shows.</summary>
    public static string[] Visible(SceneObject figure) =>
        [.. figure.GetAllInChildren<MeshRenderer>().Select(renderer => renderer.Mesh?.Name).OfType<string>().Distinct().Order()];

    /// <summary>The colour of a region in the first visible mesh whose name begins so.</summary>
    public static Color32 Worn(SceneObject figure, string mesh, ColorRegion region) => figure.GetAllInChildren<SkinnedRenderer>()
        .First(renderer => renderer.Mesh!.Name.StartsWith(mesh)).Material!.GetColor(region.Property);
}
