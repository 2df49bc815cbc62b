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
        list.Add(mesh, Materials, Placement.At(Owner.LocalToWorld, Color.White), WithHandedness(sighting));
    }

    private protected Sighting WithHandedness(in Sighting sighting)
    {
        ref readonly Matrix4x4 m = ref Owner.LocalToWorld;
        Vector3 normal = Vector3.Cross(m.X.AsVector3(), m.Y.AsVector3());
        bool mirrored = Vector3.Dot(normal, m.Z.AsVector3()) < 0;
        return mirrored ? sighting.With(DrawTraits.Mirrored) : sighting;
    }
}
