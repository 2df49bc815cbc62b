using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>
/// A visual as its root canvas shows it. The canvas's space is screen pixels for a screen canvas, and the canvas object's own
/// space for one in the world; <paramref name="Clip"/> is in that space, and <paramref name="Alpha"/> comes from the groups.
/// </summary>
public readonly record struct CanvasItem(Visual Visual, Matrix4x4 ToCanvas, float Alpha, Rect Clip)
{
    public static Rect Unclipped => new(-1e6f, -1e6f, 2e6f, 2e6f);

    /// <summary>The upright box around the element, in the canvas's space, before clipping.</summary>
    public Rect Bounds { get; } = UiRect.Enclose(Visual.Rect.Bounds, ToCanvas);

    internal bool IsHitAt(Vector2 point)
    {
        if (!Bounds.Contains(point) || !Clip.Contains(point) || !Matrix4x4.Invert(ToCanvas, out Matrix4x4 toLocal))
            return false;
        var local = Vector2.Transform(point, toLocal);
        return Visual.Rect.Bounds.Contains(local) && Visual.IsHitAt(local);
    }
}

public sealed partial class Canvas
{
    [Transient]
    readonly List<CanvasItem> drawn = [], hittable = [];

    [Transient]
    readonly List<Rect> taken = [];

    [Transient]
    readonly List<(Canvas Canvas, Inherited From)> lifted = [];

    [Transient]
    int collectedAt = -1;

    /// <summary>What a root canvas draws, from back to front, without what is hidden or wholly clipped.</summary>
    public ReadOnlySpan<CanvasItem> Items => Current(drawn);

    /// <summary>What the pointer can hit, from back to front.</summary>
    public ReadOnlySpan<CanvasItem> Hittable => Current(hittable);

    /// <summary>
    /// Adds where the screen shows text, a panel with a canvas of its own, or something solid to the pointer. Names and numbers of
    /// the world keep clear of that.
    /// </summary>
    /// <param name="except">The root canvas that asks.</param>
    public static void AddTaken(List<Rect> places, Canvas? except = null)
    {
        foreach (Canvas canvas in Roots)
        {
            if (!canvas.InWorld && canvas != except)
                places.AddRange(canvas.Current(canvas.taken));
        }
    }

    ReadOnlySpan<T> Current<T>(List<T> items)
    {
        if (collectedAt != Revision)
            Collect();
        return CollectionsMarshal.AsSpan(items);
    }

    void Collect()
    {
        collectedAt = Revision;
        drawn.Clear();
        hittable.Clear();
        taken.Clear();
        Visit(Owner, new(InWorld ? Matrix4x4.Identity : Owner.LocalToWorld, 1, true, false, CanvasItem.Unclipped));
        while (lifted.Count > 0)
        {
            int lowest = 0;
            for (int i = 1; i < lifted.Count; i++)
                lowest = lifted[i].Canvas.Order < lifted[lowest].Canvas.Order ? i : lowest;
            var (canvas, inherited) = lifted[lowest];
            lifted.RemoveAt(lowest);
            Visit(canvas.Owner, inherited with { Clip = CanvasItem.Unclipped });
        }
    }

    void Visit(SceneObject element, Inherited state)
    {
        if (element.RectOrNone is { } rect)
        {
            if (rect.Group is { } group)
                state = state.Under(group);
            if (rect.OwnCanvas is { } canvas)
                state = state with { FollowsWorld = canvas.FollowsWorld };
            CollectVisuals(rect, ref state);
        }

        for (int i = 0; i < element.Children.Count; i++)
        {
            SceneObject child = element.Children[i];
            if (!child.Active || child.RectOrNone is { IsAbsent: true })
                continue;
            Inherited inner = state with { ToCanvas = InWorld ? LocalMatrix(child) * state.ToCanvas : child.LocalToWorld };
            if (child.RectOrNone?.OwnCanvas is { Order: not null } nested)
                lifted.Add((nested, inner));
            else
                Visit(child, inner);
        }
    }

    void CollectVisuals(UiRect rect, ref Inherited state)
    {
        if (rect.Get<Clip>() is { Enabled: true })
            state = state with { Clip = state.Clip.Intersection(UiRect.Enclose(rect.Bounds, state.ToCanvas)) };
        foreach (Component component in rect.Owner.Components)
        {
            if (component is not Visual { IsRunning: true } visual)
                continue;
            // The margin keeps text whose box has no size of its own.
            if (state.Clip.IsEmpty || !state.Clip.Overlaps(UiRect.Enclose(visual.DrawnBounds.Grown(1), state.ToCanvas)))
                continue;
            var item = new CanvasItem(visual, state.ToCanvas, state.Alpha, state.Clip);
            if (state.Alpha > 0 && visual is not HitArea)
                drawn.Add(item);
            if (state.Alpha > 0 && !state.FollowsWorld)
                NoteTaken(visual, state);
            if (state.BlocksPointer && visual.CatchesPointer)
                hittable.Add(item);
        }
    }

    void NoteTaken(Visual visual, in Inherited state)
    {
        Rect? solid = visual switch
        {
            Label { Color.A: > 0, Text.Length: > 0 } label => label.TextBounds,
            Image { Color.A: > 0, CatchesPointer: true } image when state.BlocksPointer => image.Rect.Bounds,
            Image { Color.A: > 0, Rect: { OwnCanvas: not null } panel } => panel.Bounds,
            _ => null,
        };
        if (solid is not { } bounds)
            return;

        // What lies on a panel takes no more than the panel does.
        Rect place = UiRect.Enclose(bounds, state.ToCanvas).Intersection(state.Clip);
        if (!place.IsEmpty && !(taken.Count > 0 && taken[^1].Contains(place)))
            taken.Add(place);
    }

    static Matrix4x4 LocalMatrix(SceneObject element) => Matrix4x4.CreateScale(element.LocalScale) *
        Matrix4x4.CreateFromQuaternion(element.LocalRotation) * Matrix4x4.CreateTranslation(element.LocalPosition);

    readonly record struct Inherited(Matrix4x4 ToCanvas, float Alpha, bool BlocksPointer, bool FollowsWorld, Rect Clip)
    {
        public Inherited Under(CanvasGroup group) => this with
        {
            Alpha = group.Alpha * (group.IgnoreParents ? 1 : Alpha),
            BlocksPointer = group.BlocksPointer && (group.IgnoreParents || BlocksPointer),
        };
    }
}
