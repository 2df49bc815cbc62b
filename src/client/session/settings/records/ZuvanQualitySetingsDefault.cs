/*
 * Holds the preset of one quality level, which ApplyTo copies into the engine's settings. The copy
 * is unconditional and checks no ranges, and only the name is left out of it.
 */
namespace Zuvan;

/// <summary>What the graphics page sets when the player picks a quality level.</summary>
public sealed class ZuvanQualitySetingsDefault
{
    public string? name;
    public int pixelLightCount = 3;

    /// <summary>The engine's own limit: how many times textures are halved.</summary>
    public int masterTextureLimit;
    public Anisotropy anisotropicFiltering = Anisotropy.Forced;
    public bool softParticles;
    public bool realtimeReflectionProbes;
    public bool billboardsFaceCameraPosition;
    public ShadowQuality shadows;
    public ShadowResolution shadowResolution;
    /// <summary>
    /// Goes to the engine as it is, whereas the field of the same name in ZuvanVideoSettings is an
    /// index into a table.
    /// </summary>
    public float shadowDistance;
    public int shadowCascades;
    public int blendWeights;
    public int verticalSync = 1;
    public float lodBias = 2;
    public int particleRaycastBudget = 4096;

    /// <summary>
    /// Fields that a preset leaves alone are written too: an unset shadowDistance becomes 0 in the
    /// engine instead of keeping the value it had there.
    /// </summary>
    public void ApplyTo(QualitySettings quality)
    {
        quality.PointLights = pixelLightCount;
        quality.TextureLimit = masterTextureLimit;
        quality.Anisotropy = anisotropicFiltering;
        quality.SoftParticles = softParticles;
        quality.ReflectionProbes = realtimeReflectionProbes;
        quality.BillboardsFaceCamera = billboardsFaceCameraPosition;
        quality.Shadows = shadows;
        quality.ShadowResolution = shadowResolution;
        quality.ShadowDistance = shadowDistance;
        quality.ShadowCascades = shadowCascades;
        quality.SkinWeights = blendWeights;
        quality.VerticalSync = verticalSync;
        quality.LodBias = lodBias;
        quality.ParticleRaycastBudget = particleRaycastBudget;
    }
}
