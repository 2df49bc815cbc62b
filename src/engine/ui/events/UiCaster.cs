namespace Zuvan.Engine;

/// <summary>Finds the elements at a point of the screen: those of the screen canvases, then those in the world.</summary>
static class UiCaster
{
    static readonly GameLocal<List<Crossing>> crossings = new(() => []);

    /// <summary>Gives the topmost element; or, given a list, puts all of them in it.</summary>
    public static SceneObject? Cast(Vector2 screenPoint, List<SceneObject>? all)
    {
        ReadOnlySpan<Canvas> canvases = Canvas.Roots;
        for (int i = canvases.Length - 1; i >= 0; i--)
        {
            if (!canvases[i].InWorld && CastOn(canvases[i], screenPoint, all) is { } hit)
                return hit;
        }

        foreach (Crossing crossing in WorldCanvasesAt(screenPoint))
        {
            if (CastOn(crossing.Canvas, crossing.Point, all) is { } hit)
                return hit;
        }

        return null;
    }

    static SceneObject? CastOn(Canvas canvas, Vector2 point, List<SceneObject>? all)
    {
        ReadOnlySpan<CanvasItem> items = canvas.Hittable;
        for (int i = items.Length - 1; i >= 0; i--)
        {
            if (!items[i].IsHitAt(point))
                continue;
            SceneObject element = items[i].Visual.Owner;
            if (all is null)
                return element;
            if (!all.Contains(element))
                all.Add(element);
        }

        return null;
    }

    /// <summary>Where the main camera's ray crosses the plane of each, nearest first.</summary>
    static List<Crossing> WorldCanvasesAt(Vector2 screenPoint)
    {
        List<Crossing> found = crossings.Value;
        found.Clear();
        if (Camera.Main is not { } camera)
            return found;
        Ray ray = camera.ScreenRay(screenPoint);
        foreach (Canvas canvas in Canvas.Roots)
        {
            if (!canvas.InWorld || !camera.VisibleLayers.Contains(canvas.Owner.Layer) || canvas.Hittable.IsEmpty)
                continue;
            Vector3 normal = canvas.Owner.Forward;
            float distance = Vector3.Dot(canvas.Owner.Position - ray.Origin, normal) / Vector3.Dot(ray.Direction, normal);
            if (distance > 0 && distance < camera.Far)
                found.Add(new(canvas, canvas.Owner.PointToLocal(ray.At(distance)).XY, distance));
        }

        found.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return found;
    }

    readonly record struct Crossing(Canvas Canvas, Vector2 Point, float Distance);
}
