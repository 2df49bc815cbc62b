namespace Zuvan.Engine;

/// <summary>Draws a mesh at its object. Renderers with the same mesh and material are drawn together, in one call.</summary>
public class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>
    /// How much of it there is for a camera with a <see cref="Camera.Subject"/>, from 0 to 1. Its shadow stays whole, and so does
    /// a skin.
    /// </summary>
    [field: Transient]
    public float Presence { get; set; } = 1;

    public override Bounds Bounds => (Mesh?.Bounds ?? default).Transformed(Owner.LocalToWorld);

    internal override void Submit(DrawList list)
    {
        if (Mesh.OrNone is not { } mesh || list.Sight(Bounds, CastsShadows) is not { Matters: true } sighting)
            return;
        float presence = list.Subject is null ? 1 : Presence;
        list.Add(mesh, Materials, Placement.At(Owner.LocalToWorld, Color.White.WithAlpha(presence)),
            WithHandedness(sighting with { Seen = sighting.Seen && presence > 0 }));
    }

    private protected Sighting WithHandedness(in Sighting sighting)
    {
        ref readonly Matrix4x4 m = ref Owner.LocalToWorld;
        Vector3 normal = Vector3.Cross(m.X.AsVector3(), m.Y.AsVector3());
        bool mirrored = Vector3.Dot(normal, m.Z.AsVector3()) < 0;
        return mirrored ? sighting.With(DrawTraits.Mirrored) : sighting;
    }
}
