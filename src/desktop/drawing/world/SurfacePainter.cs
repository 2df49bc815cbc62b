using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Shader = Zuvan.Engine.Shader;

namespace Zuvan.Desktop;

/// <summary>
/// Turns sequences of draws into calls, one for each batch, changing only the state that differs from the last.
/// </summary>
sealed class SurfacePainter(GL gl, GpuTextures textures, GpuCopies<Mesh, GpuMesh> meshes) : IDisposable
{
    const int BoneRowBytes = 16;

    /// <summary>The size of the shader's block of 256 bones. A bound range may not be smaller.</summary>
    const int SkeletonBytes = 256 * 3 * BoneRowBytes;

    readonly SurfaceShaders shaders = new(gl);
    readonly GpuStream stream = new(gl);
    readonly GpuBuffer boneBuffer = new(gl, BufferTargetARB.UniformBuffer);
    readonly GpuBuffer placementBuffer = new(gl, BufferTargetARB.ArrayBuffer);
    readonly List<Placement> placements = [];
    ShaderProgram? program;
    Material? material;
    bool flipped;

    /// <summary>Sends what all sequences of the picture share.</summary>
    public void Begin(DrawList list)
    {
        stream.Fill(list.Stream);
        boneBuffer.Fill(list.BoneRows, spareBytes: SkeletonBytes);
        flipped = list.View.IsFlipped;
    }

    public void Paint(DrawSequence draws, Range range, bool depthOnly = false)
    {
        var (start, length) = range.GetOffsetAndLength(draws.Count);
        SendPlacements(draws);
        QualitySettings quality = Quality.Current;
        SceneObject? whole = null;
        for (int first = start, count; first < start + length; first += count)
        {
            ref readonly Draw draw = ref draws[first];
            count = draws.BatchLengthAt(first);
            if (draw.Whole is not null && draw.Whole != whole)
                CallForDepths(draws, first, quality);
            whole = draw.Whole;
            SurfaceFeatures features = Prepare(draw, depthOnly, quality);
            if ((features & SurfaceFeatures.Faded) != 0 && whole is null)
                CallForDepth(draw, first, count);
            Call(draw, first, count);
        }

        program = null;
        material = null;
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.PolygonOffsetFill);
        gl.DepthMask(true);
    }

    /// <summary>
    /// Draws one speck that needs a new shader, if any is left. Most drivers finish a shader only as it is first drawn with, which
    /// takes up to 70 ms.
    /// </summary>
    public void Rehearse()
    {
        DrawSequence specks = Specks.All;
        for (int i = 0; i < specks.Count; i++)
        {
            if (shaders.Has(SurfaceShaders.FeaturesOf(specks[i], depthOnly: false, Quality.Current)))
                continue;
            Paint(specks, i..(i + 1));
            return;
        }
    }

    public void Dispose()
    {
        shaders.Dispose();
        stream.Dispose();
        boneBuffer.Dispose();
        placementBuffer.Dispose();
    }

    void SendPlacements(DrawSequence draws)
    {
        placements.Clear();
        for (int i = 0; i < draws.Count; i++)
            placements.Add(draws[i].Placement);
        placementBuffer.Fill<Placement>(CollectionsMarshal.AsSpan(placements));
    }

    SurfaceFeatures Prepare(in Draw draw, bool depthOnly, QualitySettings quality)
    {
        SurfaceFeatures features = SurfaceShaders.FeaturesOf(draw, depthOnly, quality);
        Use(shaders[features], draw.Material, features);
        SetRasterising(draw, features, depthOnly);
        return features;
    }

    void Use(ShaderProgram next, Material nextMaterial, SurfaceFeatures features)
    {
        if (next == program && nextMaterial == material)
            return;
        if (next != program)
            next.Use();
        program = next;
        material = nextMaterial;

        if ((features & SurfaceFeatures.Textured) != 0)
        {
            textures.Bind(material.Texture);
            program.Set(
                "uvScaleAndOffset", new Vector4(material.TextureScale, material.TextureOffset.X, material.TextureOffset.Y));
        }

        if ((features & SurfaceFeatures.DepthOnly) != 0)
            return;
        Color main = material.GlobalTint is { } global ? material.Color * GlobalColors.Get(global).WithAlpha(1) : material.Color;
        program.Set("mainColor", main.Vector);
        program.Set("emissionAndFog", material.Emission.Vector with { W = material.Fogged ? 1 : 0 });
        if ((features & SurfaceFeatures.Regions) != 0)
            SetRegionColors(program, material, main);
        if ((features & SurfaceFeatures.Water) != 0)
            program.Set("waveHeight", material.GetVector(Shader.WaveHeight));
        SetBlending(material, features);
    }

    static void SetRegionColors(ShaderProgram program, Material material, Color main)
    {
        Span<Vector4> colors = stackalloc Vector4[ColorRegions.Count];
        material.Values[..colors.Length].CopyTo(colors);
        colors[(int)ColorRegion.None] = main.Vector;
        program.Set("regionColors", colors);
    }

    void SetBlending(Material surface, SurfaceFeatures features)
    {
        Switch(EnableCap.Blend, (features & (SurfaceFeatures.Blended | SurfaceFeatures.Faded)) != 0);
        gl.DepthMask(surface.Blending < Blending.Alpha);
        bool adds = surface.Blending == Blending.Additive;
        BlendingFactor behind = adds ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha;
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, behind, adds ? BlendingFactor.Zero : BlendingFactor.One, behind);
    }

    void SetRasterising(in Draw draw, SurfaceFeatures features, bool depthOnly)
    {
        Switch(EnableCap.CullFace, draw.Mesh is not null && !draw.Material.TwoSided);
        bool reversed = (draw.Traits & DrawTraits.Mirrored) != 0 != (flipped && !depthOnly);
        gl.FrontFace(reversed ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);

        // Casters are pushed away from the sun, and overlays pulled towards the eye. A fading thing may share a surface with
        // another, as a wall in a builder's hand does, and is pulled evenly, or its own hidden parts would come to the front.
        (float slope, float steps) = depthOnly ? (1.5f, 4f)
            : (draw.Traits & DrawTraits.Overlaid) != 0 ? (-1.5f, -4)
            : (features & SurfaceFeatures.Faded) != 0 && draw.Material.IsSeeThrough ? (0, -16)
            : (0, 0);
        Switch(EnableCap.PolygonOffsetFill, steps != 0);
        gl.PolygonOffset(slope, steps);
    }

    /// <summary>With its depths laid down first, a fading thing shows only its nearest surface and not its insides.</summary>
    void CallForDepth(in Draw draw, int first, int count)
    {
        gl.ColorMask(false, false, false, false);
        Call(draw, first, count);
        gl.ColorMask(true, true, true, true);
    }

    /// <summary>The same for all parts of a whole, of which this is the first.</summary>
    void CallForDepths(DrawSequence draws, int first, QualitySettings quality)
    {
        SceneObject? whole = draws[first].Whole;
        for (int part = first; part < draws.Count && draws[part].Whole == whole; part++)
        {
            Prepare(draws[part], depthOnly: false, quality);
            CallForDepth(draws[part], part, count: 1);
        }
    }

    unsafe void Call(in Draw draw, int first, int count)
    {
        if (draw.Mesh is null)
            stream.Bind();
        else
            meshes[draw.Mesh].Bind();

        if (draw.FirstBone >= 0)
            PointAtBones(draw.FirstBone);
        else if (draw.Mesh is not null)
            PointAtPlacements(first);

        var (firstIndex, indexCount) = draw.Section;
        gl.DrawElementsInstanced(
            PrimitiveType.Triangles, (uint)indexCount, DrawElementsType.UnsignedInt, (void*)(firstIndex * sizeof(int)),
                (uint)count);
    }

    void PointAtBones(int firstRow) => gl.BindBufferRange(
        BufferTargetARB.UniformBuffer, SurfaceShaders.BonesBinding, boneBuffer.Handle, firstRow * BoneRowBytes, SkeletonBytes);

    // OpenGL 3.3 cannot start a call at a later instance, so the inputs move instead.
    void PointAtPlacements(int first)
    {
        placementBuffer.Bind();
        var layout = new VertexLayout(gl, Unsafe.SizeOf<Placement>(), first * Unsafe.SizeOf<Placement>());
        layout.Floats(VertexInput.PlacementX, 4);
        layout.Floats(VertexInput.PlacementY, 4);
        layout.Floats(VertexInput.PlacementZ, 4);
        layout.Color(VertexInput.Tint);
    }

    void Switch(EnableCap capability, bool on)
    {
        if (on)
            gl.Enable(capability);
        else
            gl.Disable(capability);
    }
}
