namespace Zuvan.Engine;

public sealed partial class Canvas
{
    /// <summary>Adds the quads of all that the canvas shows to a mesh.</summary>
    /// <param name="density">For a world canvas: the pixels to paint for each of its units.</param>
    internal void Paint(Painter painter, UiMesh target, float density = 1)
    {
        Rect visible = InWorld ? CanvasItem.Unclipped : new(0, 0, Screen.Width, Screen.Height);
        foreach (ref readonly CanvasItem item in Items)
        {
            Matrix4x4 m = item.ToCanvas;
            Matrix3x2 toPixels = new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42) * density;
            Rect clip = Engine.Rect.FromCorners(Vector2.Round(item.Clip.Min * density), Vector2.Round(item.Clip.Max * density));
            Color tint = item.Visual.Tint * Color.White.WithAlpha(item.Alpha);
            target.Append(item.Visual.MeshFor(new(toPixels, clip.Intersection(visible), tint, OnPixelGrid: !InWorld), painter));
        }
    }
}
