namespace Zuvan.Engine;

/// <summary>Grades the main camera's finished picture while it is enabled.</summary>
public sealed class PostProcessing : Staged<PostProcessing>
{
    public static PostProcessing? Current => Latest;

    /// <summary>Multiplies the picture; channels may go up to 2.</summary>
    public Color Tint { get; set; } = new(1.08f, 1.06f, 1.01f);

    /// <summary>How much darker the corners are, in 0..1.</summary>
    public float Vignette { get; set; } = 0.15f;
}

/// <summary>Lays a material's main colour over the whole of the main camera's picture while it is enabled.</summary>
public sealed class ScreenPass : Staged<ScreenPass>
{
    public Material? Material { get; set; }

    /// <summary>The colour laid over the picture of a camera at that place; clear for none.</summary>
    public Color VeilAt(Vector3 eye)
    {
        if (Material.OrNone is not { } material)
            return Color.Clear;
        if (material.Shader.Shading != Shading.Underwater)
            return material.Color;
        Vector3 center = material.GetVector(Shader.VolumeCenter).AsVector3();
        Vector3 size = material.GetVector(Shader.VolumeSize).AsVector3();
        return Bounds.Around(center, size).Contains(eye) ? material.Color : Color.Clear;
    }
}
