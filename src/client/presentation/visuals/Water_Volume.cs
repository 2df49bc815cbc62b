namespace Zuvan;

/// <summary>Draws the water volume's material over the picture, which veils it while the camera is under water.</summary>
public sealed class Water_Volume : Component
{
    public const string MaterialKey = "Water_Volume";

    public Material? material;

    protected override void OnCreate() =>
        Owner.GetOrAdd<ScreenPass>().Material = material ??= Resources.Load<Material>(MaterialKey);
}
