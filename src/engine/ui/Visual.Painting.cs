namespace Zuvan.Engine;

public abstract partial class Visual
{
    [Transient]
    UiMesh? mesh;

    [Transient]
    (PaintContext Context, Rect Bounds, int Revision, int AtlasGeneration) painted;

    /// <summary>The visual's quads, which are painted again only when something that they depend on has changed.</summary>
    internal UiMesh MeshFor(in PaintContext context, Painter painter)
    {
        var wanted = (context, Rect.Bounds, Revision, painter.Atlas.Generation);
        if (mesh is null || painted != wanted)
        {
            painted = wanted;
            painter.Begin(mesh ??= new(), context);
            mesh.Clear();
            Paint(painter);
        }

        return mesh;
    }

    private protected virtual void Paint(Painter painter)
    {
    }
}
