namespace Vorlesk.Testing;

/// <summary>
/// Something on screen: an object, a component, a point, or a query. A query is an element's name or a label's text, narrowed
/// by those around it and picked by position where several match: "Close", "Bank > Close", "Bags > Slot[3]".
/// </summary>
public readonly record struct Target(string? Query = null, SceneObject? Element = null, Vector2? Point = null)
{
    public static implicit operator Target(string query) => new(Query: query);

    public static implicit operator Target(SceneObject element) => new(Element: element);

    public static implicit operator Target(Component component) => new(Element: component.Owner);

    public static implicit operator Target(Vector2 point) => new(Point: point);

    public override string ToString() => Query is null ? Element?.ToString() ?? $"{Point}" : $"\"{Query}\"";
}
