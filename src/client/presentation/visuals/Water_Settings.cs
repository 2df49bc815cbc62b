namespace Zuvan;

/// <summary>On a water surface: keeps the top of the water volume just above it, within the reach of its waves.</summary>
public sealed class Water_Settings : Component
{
    public Material? waterVolume, waterMaterial;

    protected override void OnUpdate()
    {
        waterVolume ??= Resources.Load<Material>(Water_Volume.MaterialKey);
        waterMaterial ??= Get<MeshRenderer>()?.Material;
        if (waterVolume is null || waterMaterial is null)
            return;
        float top = Owner.Position.Y + waterMaterial.GetFloat(Shader.WaveHeight) / 3;
        waterVolume.SetVector(Shader.VolumeCenter, new(0, top - waterVolume.GetVector(Shader.VolumeSize).Y / 2, 0, 0));
    }
}
