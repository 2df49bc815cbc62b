namespace Zuvan.Engine;

/// <summary>The world's texts and canvases as one camera sees them: one mesh in world space, from far to near.</summary>
public sealed class WorldDrawList
{
    const float DesignHeight = 720;

    // Pixels to the em. Up to the middle one, text that faces the camera is put on the screen's own pixels to stay sharp.
    const float SmallestEm = 3;
    const float LargestSnappedEm = 32;
    const float LargestEm = 96;

    // Pixels along a canvas's longer side.
    const float SmallestCanvas = 4;
    const float LargestCanvas = 1024;

    readonly Painter painter = new(Atlas.Current);
    readonly UiMesh mesh = new(), canvasMesh = new();
    readonly List<(Component Thing, float Depth)> seen = [];

    public UiMesh Update(in CameraView view)
    {
        Collect(view);
        do
        {
            mesh.Clear();
            foreach (var (thing, depth) in seen)
            {
                if (thing is WorldText text)
                    Add(text, PixelsPerMetre(view, depth), view);
                else
                    Add((Canvas)thing, PixelsPerMetre(view, depth));
            }
        }
        while (painter.Atlas.MakeRoom());
        return mesh;
    }

    static float PixelsPerMetre(in CameraView view, float depth) =>
        view.Camera.PixelSize.Y / 2 * MathF.Abs(view.Projection.M22) / (view.Camera.OrthographicSize is null ? depth : 1);

    void Collect(in CameraView view)
    {
        seen.Clear();
        foreach (WorldText text in WorldText.Running)
        {
            if (text.Text.Length > 0 && text.Color.A > 0)
                Consider(text, view);
        }

        foreach (Canvas canvas in Canvas.Roots)
        {
            if (canvas.InWorld)
                Consider(canvas, view);
        }

        seen.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
    }

    void Consider(Component thing, in CameraView view)
    {
        float depth = Vector3.Transform(thing.Owner.Position, view.View).Z;
        if (depth > view.Camera.Near && depth < view.Camera.Far && view.Camera.VisibleLayers.Contains(thing.Owner.Layer))
            seen.Add((thing, depth));
    }

    void Add(WorldText text, float pixelsPerMetre, in CameraView view)
    {
        Matrix4x4 toWorld = text.Owner.LocalToWorld;
        float pixelsPerUnit = pixelsPerMetre * toWorld.Y.AsVector3().Length();
        float smallest = text.SmallestOnScreen * view.Camera.PixelSize.Y / DesignHeight;
        float em = MathF.Max(text.FontSize * WorldText.MetresPerSize * pixelsPerUnit, smallest);
        var reach = new Vector3((text.SizeInEms.Length() + text.Lift) * em / pixelsPerMetre);
        if (!(em >= SmallestEm && pixelsPerUnit > 0) || !view.Frustum.Touches(Bounds.Around(toWorld.Translation, 2 * reach)))
            return;

        bool snaps = text.FacesCamera && em <= LargestSnappedEm;
        float paintedEm = snaps ? MathF.Round(em) : Atlas.OnLadder(MathF.Min(em, LargestEm));
        Matrix4x4 fromPixels = text.FacesCamera ? Facing(view, toWorld.Translation, pixelsPerMetre)
            : Matrix4x4.CreateScale(1 / pixelsPerUnit) * toWorld;
        float stretch = snaps ? 1 : em / paintedEm;
        var lift = Matrix4x4.CreateTranslation(0, MathF.Round(text.Lift * em), 0);
        mesh.Append(text.MeshFor(paintedEm, snaps, painter), Matrix4x4.CreateScale(stretch) * lift * fromPixels);
    }

    /// <summary>
    /// From pixels to a plane through the point that lies square to the camera, starting on a whole pixel of its picture.
    /// </summary>
    static Matrix4x4 Facing(in CameraView view, Vector3 point, float pixelsPerMetre)
    {
        Vector2 pixel = view.Camera.WorldToScreen(point).XY;
        return Matrix4x4.CreateTranslation((Vector2.Round(pixel) - pixel).WithZ()) * Matrix4x4.CreateScale(1 / pixelsPerMetre) *
            Matrix4x4.CreateFromQuaternion(view.Rotation) * Matrix4x4.CreateTranslation(point);
    }

    void Add(Canvas canvas, float pixelsPerMetre)
    {
        Matrix4x4 toWorld = canvas.Owner.LocalToWorld;
        float side = MathF.Max(canvas.Rect.Width, canvas.Rect.Height);
        float pixels = side * pixelsPerMetre * toWorld.Y.AsVector3().Length();
        if (!(pixels >= SmallestCanvas))
            return;
        float density = Atlas.OnLadder(MathF.Min(pixels, LargestCanvas)) / side;
        canvasMesh.Clear();
        canvas.Paint(painter, canvasMesh, density);
        mesh.Append(canvasMesh, Matrix4x4.CreateScale(1 / density) * toWorld);
    }
}
