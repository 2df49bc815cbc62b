/*
 * Chooses and keeps the shader programs for the world's surfaces. FeaturesOf turns a draw, the
 * pass and the quality settings into a set of flags, and the indexer returns the program for that
 * set, compiling it on first use. SurfacePainter asks for both before each batch and tests the
 * same flags to decide which uniforms and state to set, so a change to the flags here changes its
 * work too.
 */
namespace Zuvan.Desktop;

/// <summary>The switches of surface.vert.glsl and surface.frag.glsl, which see each as a macro in capitals.</summary>
[Flags]
enum SurfaceFeatures
{
    None = 0,
    Instanced = 1 << 0,
    Skinned = 1 << 1,
    /// <summary>
    /// A skin of one bone sets neither this nor FourBones.
    /// </summary>
    TwoBones = 1 << 2,
    FourBones = 1 << 3,
    Lit = 1 << 4,
    Regions = 1 << 5,
    Water = 1 << 6,
    Textured = 1 << 7,
    Cutout = 1 << 8,
    Faded = 1 << 9,
    Blended = 1 << 10,
    Additive = 1 << 11,
    Shadowed = 1 << 12,
    Lamplit = 1 << 13,
    DepthOnly = 1 << 14,
    WideShadows = 1 << 15,
}

/// <summary>
/// One program for each mix of features, compiled when it is first needed, so that no draw pays for what it lacks.
/// </summary>
sealed class SurfaceShaders(Silk.NET.OpenGL.GL gl) : IDisposable
{
    public const uint BonesBinding = 1;
    public const int ShadowMapUnit = 1;

    readonly Dictionary<SurfaceFeatures, ShaderProgram> programs = [];

    /// <summary>
    /// If Compile throws, nothing is stored, and the next request tries again.
    /// </summary>
    public ShaderProgram this[SurfaceFeatures features] =>
        programs.TryGetValue(features, out ShaderProgram? program) ? program : programs[features] = Compile(features);

    public bool Has(SurfaceFeatures features) => programs.ContainsKey(features);

    public static SurfaceFeatures FeaturesOf(in Draw draw, bool depthOnly, QualitySettings quality)
    {
        Material material = draw.Material;
        // No shadow is sharp enough to show the bend of a joint.
        bool isStiff = depthOnly || (draw.Traits & DrawTraits.Stiff) != 0;
        SurfaceFeatures features = PlacingOf(draw, isStiff ? 1 : quality.SkinWeights);
        // Chosen before the return for depths, so a cutout keeps its texture in the shadow pass.
        if (material is { Blending: Blending.Cutout, Texture.Alive: true })
            features |= SurfaceFeatures.Cutout | SurfaceFeatures.Textured;
        if (depthOnly)
            return features | SurfaceFeatures.DepthOnly;

        features |= material.Blending switch
        {
            Blending.Alpha => SurfaceFeatures.Blended,
            Blending.Additive => SurfaceFeatures.Blended | SurfaceFeatures.Additive,
            _ => draw.IsSeeThrough ? SurfaceFeatures.Faded : SurfaceFeatures.None,
        };
        // Water leaves before the lighting flags, but keeps the blending ones chosen above.
        if (material.Shader.Shading == Shading.Water)
            return features | SurfaceFeatures.Water;
        if (material.Texture.Alive)
            features |= SurfaceFeatures.Textured;
        return material.Shader.Shading is Shading.Lit or Shading.Character ? features | LightingOf(draw, quality) : features;
    }

    public void Dispose()
    {
        foreach (ShaderProgram program in programs.Values)
            program.Dispose();
    }

    static SurfaceFeatures PlacingOf(in Draw draw, int skinWeights)
    {
        if (draw.FirstBone < 0)
            return draw.Mesh is null ? SurfaceFeatures.None : SurfaceFeatures.Instanced;
        // A setting of 0 or less lifts the cap. Four bones per vertex under a setting of 2 give
        // TwoBones, while three count as four. A draw with bones must have a mesh with a skin.
        int bones = Math.Min(draw.Mesh!.Skin!.BonesPerVertex, skinWeights > 0 ? skinWeights : BoneWeights.MostBones);
        return SurfaceFeatures.Skinned | bones switch { 1 => 0, 2 => SurfaceFeatures.TwoBones, _ => SurfaceFeatures.FourBones };
    }

    static SurfaceFeatures LightingOf(in Draw draw, QualitySettings quality) => SurfaceFeatures.Lit |
        (draw.Material.Shader.Shading == Shading.Character && draw.Mesh is not null ? SurfaceFeatures.Regions : 0) |
        ((draw.Traits & DrawTraits.Shadowed) != 0 ? ShadowingOf(quality) : 0) |
        ((draw.Traits & DrawTraits.Lamplit) != 0 ? SurfaceFeatures.Lamplit : 0);

    static SurfaceFeatures ShadowingOf(QualitySettings quality) => SurfaceFeatures.Shadowed |
        (quality is { Shadows: ShadowQuality.Soft, ShadowResolution: >= ShadowResolution.High }
            ? SurfaceFeatures.WideShadows
            : 0);

    ShaderProgram Compile(SurfaceFeatures features)
    {
        // Each flag becomes a macro of 1 or 0, even when it is off, so the shaders must test its
        // value: #ifdef would hold for all. The macro is the member's name, so renaming one means
        // changing the shaders too.
        IEnumerable<string> switches = Enum.GetValues<SurfaceFeatures>()
            .Select(feature => $"#define {feature.ToString().ToUpperInvariant()} {((features & feature) != 0 ? 1 : 0)}\n");
        string numbers = $"#define REGION_COUNT {ColorRegions.Count}\n";
        string head = string.Concat(switches) + numbers + ShaderProgram.Source("scene");
        var program = new ShaderProgram(
            gl, head + ShaderProgram.Source("surface.vert"), head + ShaderProgram.Source("surface.frag"));
        program.BindBlock("Scene", SceneUniforms.Binding);
        program.BindBlock("Skeleton", BonesBinding);
        // Uniforms go to the program in use, so this comes before Set. The unit stays with the
        // program and needs setting only once.
        program.Use();
        program.Set("shadowMap", ShadowMapUnit);
        return program;
    }
}
