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

    // In ems: the quads of glyphs are padded, so two texts may touch this much and both be read.
    const float HarmlessOverlap = 0.15f;

    readonly Painter painter = new(Atlas.Current);
    readonly UiMesh mesh = new(), canvasMesh = new();
    readonly List<(Component Thing, float Depth)> seen = [];
    readonly List<Rect> taken = [];

    public UiMesh Update(in CameraView view)
    {
        Collect(view);
        do
        {
            mesh.Clear();
            GiveWay(view);
            foreach (var (thing, depth) in seen)
            {
                if (thing is WorldText text)
                    Add(text, depth, view);
                else
                    Add((Canvas)thing, depth, view);
            }
        }
        while (painter.Atlas.MakeRoom());
        return mesh;
    }

    static float PixelsPerMetre(in CameraView view, float depth) =>
        view.Camera.PixelSize.Y / 2 * MathF.Abs(view.Projection.M22) / (view.Camera.OrthographicSize is null ? depth : 1);

    static bool IsHidden(Component thing, LayerMask? by, in CameraView view) =>
        by is { } layers && Physics.CastLine(view.Camera.Owner.Position, thing.Owner.Position, out _,
            new CastFilter(layers) { SkipsTriggers = true, SkipsSeenThrough = true });

    /// <summary>What a text names is just under it, and may be below the picture while the text is not.</summary>
    static bool NamesWhatIsSeen(WorldText text, in CameraView view)
    {
        const float Under = 0.5f;
        return view.Camera.WorldToScreen(text.Owner.Position + Vector3.Down * Under).Y > 0;
    }

    /// <summary>Shrunk towards the eye, a thing looks the same and is in front of everything.</summary>
    static Matrix4x4 ToFront(float depth, in CameraView view) => view.Camera.OrthographicSize is null
        ? Matrix4x4.CreateScale(MathF.Min(2 * view.Camera.Near / depth, 1), view.Camera.Owner.Position)
        : Matrix4x4.Identity;

    void Collect(in CameraView view)
    {
        seen.Clear();
        foreach (WorldText text in WorldText.Running)
        {
            if (text.IsShown)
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

    /// <summary>From near to far, each text takes its room unless something has it already, or the picture ends there.</summary>
    void GiveWay(in CameraView view)
    {
        taken.Clear();
        var picture = Rect.FromCorners(default, view.Camera.PixelSize);
        if (view.Camera == Camera.Main)
            Canvas.AddTaken(taken);
        var labels = new LabelRoom(view.Camera);
        for (int i = seen.Count - 1; i >= 0; i--)
        {
            if (seen[i] is not (WorldText { Fades: true } text, var depth) || RoomOf(text, depth, view) is not { } room)
                continue;
            Rect followersRoom = (text.Follower is { IsShown: true } follower ? RoomOf(follower, depth, view) : null) ?? room;
            bool hasRoom = labels.Over(text.Bearer, room, out Vector2 shift);
            if (text.GivesWay)
            {
                text.ShiftTo(shift);
                room = room.Moved(shift);
                followersRoom = followersRoom.Moved(shift);
            }

            hasRoom &= !IsTaken(room) && !IsTaken(followersRoom) && picture.Contains(room) && NamesWhatIsSeen(text, view);
            bool isCovered = (text.GivesWay && !hasRoom) || IsHidden(text, text.HiddenBy, view);
            text.Fade(isCovered);
            if (!isCovered && text.GivesWay)
                taken.AddRange(room, followersRoom);
        }

        if (view.Camera == Camera.Main)
            WorldText.NoteRooms(taken);
    }

    Rect? RoomOf(WorldText text, float depth, in CameraView view)
    {
        if (LayOut(text, PixelsPerMetre(view, depth), view) is not { } layout)
            return null;
        Vector2 origin = view.Camera.WorldToScreen(text.Owner.Position).XY + new Vector2(0, text.Lift * layout.Em);
        return Rect.FromCorners(origin + text.Ink.Min * layout.Stretch, origin + text.Ink.Max * layout.Stretch)
            .Grown(-HarmlessOverlap * layout.Em);
    }

    bool IsTaken(Rect room)
    {
        foreach (Rect other in taken)
        {
            if (other.Overlaps(room))
                return true;
        }

        return false;
    }

    void Add(WorldText text, float depth, in CameraView view)
    {
        WorldText? fading = (text.Leader ?? text) is { Fades: true, Text.Length: > 0 } leader ? leader : null;
        float opacity = (fading?.Shown ?? 1) * (view.Camera.Subject.Alive ? text.Presence : 1);
        if (opacity <= 0 || LayOut(text, PixelsPerMetre(view, depth), view) is not { } layout)
            return;
        mesh.Append(layout.Quads, fading?.HiddenBy is null ? layout.ToWorld : layout.ToWorld * ToFront(depth, view), opacity);
    }

    /// <summary>None for a text that is too small or out of view.</summary>
    PlacedText? LayOut(WorldText text, float pixelsPerMetre, in CameraView view)
    {
        Matrix4x4 toWorld = text.Owner.LocalToWorld;
        float pixelsPerUnit = pixelsPerMetre * toWorld.Y.AsVector3().Length();
        float zoom = MathF.Max(view.Camera.PixelSize.Y / DesignHeight, 1);
        float em = MathF.Max(text.FontSize * WorldText.MetresPerSize * pixelsPerUnit, text.SmallestOnScreen * zoom);
        em = MathF.Min(em, text.LargestOnScreen * zoom);
        var reach = new Vector3((text.SizeInEms.Length() + text.Lift) * em / pixelsPerMetre);
        if (!(em >= SmallestEm && pixelsPerUnit > 0) || !view.Frustum.Touches(Bounds.Around(toWorld.Translation, 2 * reach)))
            return null;

        bool snaps = text.FacesCamera && em <= LargestSnappedEm;
        float paintedEm = snaps ? MathF.Round(em) : Atlas.OnLadder(MathF.Min(em, LargestEm));
        Matrix4x4 fromPixels = text.FacesCamera ? Facing(view, toWorld.Translation, pixelsPerMetre)
            : Matrix4x4.CreateScale(1 / pixelsPerUnit) * toWorld;
        float stretch = snaps ? 1 : em / paintedEm;
        Vector2 lift = (text.Leader ?? text).Shift + new Vector2(0, text.Lift * em);
        var toPlace = Matrix4x4.CreateTranslation(Vector2.Round(lift).WithZ());
        return new(text.MeshFor(paintedEm, snaps, painter), Matrix4x4.CreateScale(stretch) * toPlace * fromPixels, em, stretch);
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

    void Add(Canvas canvas, float depth, in CameraView view)
    {
        Matrix4x4 toWorld = canvas.Owner.LocalToWorld;
        float side = MathF.Max(canvas.Rect.Width, canvas.Rect.Height);
        float pixels = side * PixelsPerMetre(view, depth) * toWorld.Y.AsVector3().Length();
        if (!(pixels >= SmallestCanvas) || IsHidden(canvas, canvas.HiddenBy, view))
            return;
        if (canvas.HiddenBy is not null)
            toWorld *= ToFront(depth, view);
        float density = Atlas.OnLadder(MathF.Min(pixels, LargestCanvas)) / side;
        canvasMesh.Clear();
        canvas.Paint(painter, canvasMesh, density);
        mesh.Append(canvasMesh, Matrix4x4.CreateScale(1 / density) * toWorld);
    }

    /// <param name="Stretch">Pixels of the screen to one of the quads'.</param>
    readonly record struct PlacedText(UiMesh Quads, Matrix4x4 ToWorld, float Em, float Stretch);
}
