namespace Vorlesk.Content;

/// <summary>The water under the pond's surface, as a camera inside it sees it.</summary>
static class WaterVolume
{
    const float Depth = 8;

    // The volume is centred under the world's origin, so it has to reach from there to the pond's far shore.
    static readonly Vector2 extent = 2 * (Vector2.Abs(Valley.Pond) + new Vector2(Valley.PondRadius));

    public static void AddResources() => Resources.Add(Water_Volume.MaterialKey, () =>
    {
        var water = new Material(Shader.Underwater) { Name = "Water volume" };
        water.SetVector(Shader.VolumeSize, new(extent.X, Depth, extent.Y, 0));
        return water;
    });
}
