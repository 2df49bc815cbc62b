using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>Which parts of a picture a thing appears in.</summary>
readonly record struct Sighting(bool Seen, bool Casts, DrawTraits Traits, float Distance)
{
    public bool Matters => Seen || Casts;

    public SceneObject? Whole { get; init; }

    public Sighting With(DrawTraits traits) => this with { Traits = Traits | traits };
}

/// <summary>All that one camera shows, culled and put in order. It needs no graphics card, and makes no garbage.</summary>
public sealed class DrawList
{
    public const int MostLights = 8;

    /// <summary>Cards want each skin's bones to start at a multiple of 256 bytes.</summary>
    const int BoneRowAlignment = 16;

    readonly List<Vector4> boneRows = [];
    readonly List<PointLight> lights = [];
    CameraView view;
    ShadowView shadows;
    Vector3 shadowStretch;

    /// <summary>The renderer that is being submitted belongs to the camera's wearer.</summary>
    bool isOfWearer;

    public ref readonly CameraView View => ref view;

    public ref readonly ShadowView Shadows => ref shadows;

    /// <summary>By material and mesh, then from front to back.</summary>
    public DrawSequence Solid { get; } = new();

    /// <summary>From back to front.</summary>
    public DrawSequence SeeThrough { get; } = new();

    public DrawSequence Casters { get; } = new();

    public TriangleStream Stream { get; } = new();

    /// <summary>Three rows for each bone, laid out as those of a <see cref="Placement"/>.</summary>
    public ReadOnlySpan<Vector4> BoneRows => CollectionsMarshal.AsSpan(boneRows);

    /// <summary>The point lights that shine, nearest first.</summary>
    public ReadOnlySpan<PointLight> Lights => CollectionsMarshal.AsSpan(lights);

    internal bool HasSubject { get; private set; }

    internal float LodBias { get; private set; }

    public void Collect(Camera camera)
    {
        Clear();
        QualitySettings quality = Quality.Current;
        view = new(camera);
        LodBias = MathF.Max(quality.LodBias, 0.01f);
        HasSubject = camera.Subject.Alive;
        ChooseShadows(quality);
        ChooseLights(Math.Clamp(quality.PointLights, 0, MostLights));

        foreach (Renderer renderer in Renderer.Running)
        {
            if (!camera.VisibleLayers.Contains(renderer.Owner.Layer))
                continue;
            isOfWearer = camera.Wearer is { } wearer && renderer.Owner.IsWithin(wearer);
            renderer.Submit(this);
        }

        Solid.Sort();
        SeeThrough.Sort();
        Casters.Sort();
    }

    internal float DistanceTo(in Bounds box) => Vector3.Distance(view.Position, box.ClosestPoint(view.Position));

    internal Sighting Sight(in Bounds box, bool castsShadows)
    {
        bool seen = !isOfWearer && view.Frustum.Touches(box), casts = castsShadows && ShadesTheView(box);
        if (!seen)
            return new(false, casts, DrawTraits.None, 0);

        DrawTraits traits = DistanceTo(box) < shadows.Distance ? DrawTraits.Shadowed : DrawTraits.None;
        foreach (PointLight light in lights)
        {
            Vector3 place = light.Owner.Position;
            if (Vector3.DistanceSquared(place, box.ClosestPoint(place)) < light.Range * light.Range)
                traits |= DrawTraits.Lamplit;
        }

        return new(true, casts, traits, Vector3.Distance(view.Position, box.Center));
    }

    /// <summary>Adds each section that has a material.</summary>
    internal void Add(
        Mesh mesh, ReadOnlySpan<Material?> materials, in Placement placement, in Sighting sighting, int firstBone = -1)
    {
        MeshSection[] sections = mesh.Sections;
        for (int slot = 0; slot < Math.Min(sections.Length, materials.Length); slot++)
        {
            if (materials[slot].OrNone is not { } material)
                continue;

            // A cut-out shadow needs the texture's points, which merged vertices lose.
            MeshSection? coarse = material.Blending == Blending.Cutout ? null : mesh.Silhouette?.Sections[slot];
            Add(new Draw(mesh, sections[slot], material, placement, sighting.Traits, firstBone), sighting, coarse);
        }
    }

    /// <summary>Adds what was last written to the stream.</summary>
    internal void AddStreamed(Material material, in Sighting sighting) =>
        Add(new Draw(null, Stream.EndSection(), material, Placement.Identity, sighting.Traits), sighting);

    /// <summary>Gives the place of the first.</summary>
    internal int AddBones(ReadOnlySpan<Matrix4x4> bones)
    {
        int first = (boneRows.Count + BoneRowAlignment - 1) / BoneRowAlignment * BoneRowAlignment;
        CollectionsMarshal.SetCount(boneRows, first);
        foreach (ref readonly Matrix4x4 bone in bones)
        {
            var rows = Matrix4x4.Transpose(bone);
            boneRows.AddRange(rows.X, rows.Y, rows.Z);
        }

        return first;
    }

    void Add(in Draw draw, in Sighting sighting, MeshSection? shadowSection = null)
    {
        Material material = draw.Material;
        float alpha = material.Color.A;
        if (draw.Section.IndexCount == 0 || !(alpha > 0))
            return;

        if (sighting.Casts && material.Blending < Blending.Alpha && alpha > 0.5f)
        {
            Draw caster = draw with { Traits = DrawTraits.None, Section = shadowSection ?? draw.Section };
            Casters.Add(caster, SolidKey(caster, 0));
        }

        if (sighting.Seen && draw.IsSeeThrough)
            AddSeeThrough(draw, sighting);
        else if (sighting.Seen)
            Solid.Add(draw, SolidKey(draw, sighting.Distance));
    }

    void AddSeeThrough(in Draw draw, in Sighting sighting)
    {
        // The parts of a whole go together, by its origin: for a figure its feet, and so mostly before what glows on it.
        if (sighting.Whole.OrNone is { } whole && draw.Material.Blending < Blending.Alpha)
            SeeThrough.Add(draw with { Whole = whole }, SeeThroughKey(draw, Vector3.Distance(view.Position, whole.Position)));
        else
            SeeThrough.Add(draw, SeeThroughKey(draw, sighting.Distance));
    }

    // From the top: traits, material, mesh and section, distance. Two hashes that collide cost only a broken batch.
    static ulong SolidKey(in Draw draw, float distance)
    {
        ulong material = (uint)RuntimeHelpers.GetHashCode(draw.Material) & 0xFFFFF;
        ulong mesh = (uint)(RuntimeHelpers.GetHashCode(draw.Mesh) + draw.Section.FirstIndex) & 0xFFFFF;
        return (ulong)draw.Traits << 56 | material << 36 | mesh << 16 | BitConverter.SingleToUInt32Bits(distance) >> 16;
    }

    // What fades may be a floor with decals on it, and so goes first. They and water are wide and flat, so their centres say
    // little: they go under everything else.
    ulong SeeThroughKey(in Draw draw, float distance)
    {
        ulong layer = !draw.Material.IsSeeThrough ? 0u
            : (draw.Traits & DrawTraits.Overlaid) != 0 ? 1u
            : draw.Material.Shader.Shading == Shading.Water ? 2u
            : 3u;
        return layer << 62 | (ulong)~BitConverter.SingleToUInt32Bits(distance) << 24 | (uint)SeeThrough.Count;
    }

    bool ShadesTheView(in Bounds box)
    {
        if (!shadows.Exists || !shadows.Frustum.Touches(box))
            return false;
        // The margin allows for ground that falls away below the thing.
        const float FallMargin = 3;
        Vector3 cast = shadowStretch * (box.Size.Y + FallMargin);
        Bounds shade = box.Including(new Bounds(box.Min + cast, box.Max + cast));
        return DistanceTo(shade) < shadows.Distance && view.Frustum.Touches(shade);
    }

    void ChooseShadows(QualitySettings quality)
    {
        shadows = default;
        if (Sun.Current is not { ShadowStrength: > 0 } sun || !view.Camera.ShowsAtmosphere)
            return;
        if (quality.Shadows == ShadowQuality.Off || !(quality.ShadowDistance > 0))
            return;
        shadows = new(view, sun, quality);
        shadowStretch = sun.Owner.Forward / MathF.Max(-sun.Owner.Forward.Y, 0.1f);
    }

    void ChooseLights(int count)
    {
        foreach (PointLight light in PointLight.Running)
        {
            if (!(light.Intensity > 0 && light.Range > 0) || !view.Camera.VisibleLayers.Contains(light.Owner.Layer))
                continue;
            if (!view.Frustum.Touches(Bounds.Around(light.Owner.Position, new(2 * light.Range))))
                continue;
            int place = 0;
            while (place < lights.Count && Remoteness(lights[place]) <= Remoteness(light))
                place++;
            lights.Insert(place, light);
            if (lights.Count > count)
                lights.RemoveAt(count);
        }
    }

    float Remoteness(PointLight light) => Vector3.DistanceSquared(light.Owner.Position, view.Position);

    void Clear()
    {
        Solid.Clear();
        SeeThrough.Clear();
        Casters.Clear();
        Stream.Clear();
        boneRows.Clear();
        lights.Clear();
    }
}
