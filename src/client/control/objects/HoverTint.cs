namespace Zuvan;

/// <summary>Colours an object while the pointer rests on it: its own renderer, or else all of those below it.</summary>
public sealed class HoverTint(SceneObject thing, Func<Material, bool>? takesColor = null)
{
    readonly List<(Material Material, Color Color)> initialColors =
    [
        .. (thing.Get<Renderer>() is { } own ? [own] : thing.GetAllInChildren<Renderer>(includeInactive: true))
            .Select(renderer => renderer.OwnMaterial).OfType<Material>()
            .Where(material => takesColor?.Invoke(material) ?? true).Select(material => (material, material.Color)),
    ];

    public void Show(Color color) => initialColors.ForEach(initial => initial.Material.Color = color);

    public void Reset() => initialColors.ForEach(initial => initial.Material.Color = initial.Color);
}
