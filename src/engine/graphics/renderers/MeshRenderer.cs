/*
 * Submits a mesh at its object's transform if the draw list's sight test finds that it matters,
 * with presence passed on as the tint's alpha.
 */
namespace Zuvan.Engine;

/// <summary>Draws a mesh at its object. Renderers with the same mesh and material are drawn together, in one call.</summary>
public class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    public override Bounds Bounds => (Mesh?.Bounds ?? default).Transformed(Owner.LocalToWorld);

    internal override void Submit(DrawList list)
    {
        if (Mesh.OrNone is not { } mesh || list.Sight(Bounds, CastsShadows) is not { Matters: true } sighting)
            return;
        Color tint = Color.White.WithAlpha(PresenceIn(list));
        list.Add(mesh, Materials, Placement.At(Owner.LocalToWorld, tint), Completed(sighting, list));
    }

    private protected Sighting Completed(in Sighting sighting, DrawList list)
    {
        ref readonly Matrix4x4 m = ref Owner.LocalToWorld;
        // The sign of this triple product tells handedness: a scale of (-1, 1, 1) gives -1, so the
        // object is mirrored.
        Vector3 normal = Vector3.Cross(m.X.AsVector3(), m.Y.AsVector3());
        bool mirrored = Vector3.Dot(normal, m.Z.AsVector3()) < 0;
        // At presence 0 only Seen is cleared; the rest of the sighting stands, so its shadow can
        // remain.
        Sighting present = sighting with { Seen = sighting.Seen && PresenceIn(list) > 0, Whole = Whole };
        return mirrored ? present.With(DrawTraits.Mirrored) : present;
    }
}
