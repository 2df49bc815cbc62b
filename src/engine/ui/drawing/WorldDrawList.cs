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
        var reach = new Vector3(text.SizeInEms.Length() * em / pixelsPerMetre);
        if (!(em >= SmallestEm && pixelsPerUnit > 0) || !view.Frustum.Touches(new Bounds(toWorld.Translation, 2 * reach)))
            return;

        if (em <= LargestSnappedEm && text.Owner.Rotation.Near(view.Rotation))
        {
            Vector2 pixel = view.Camera.WorldToScreen(toWorld.Translation).XY;
            Matrix4x4 facing = Matrix4x4.CreateTranslation((Vector2.Round(pixel) - pixel).WithZ()) *
                Matrix4x4.CreateScale(1 / pixelsPerMetre) * Matrix4x4.CreateFromQuaternion(view.Rotation);
            facing.Translation += toWorld.Translation;
            mesh.Append(text.MeshFor(MathF.Round(em * 2) / 2, onPixelGrid: true, painter), facing);
        }
        else
        {
            float paintedEm = Atlas.OnLadder(MathF.Min(em, LargestEm));
            mesh.Append(text.MeshFor(paintedEm, onPixelGrid: false, painter), Matrix4x4.CreateScale(em / paintedEm / pixelsPerUnit) * toWorld);
        }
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
