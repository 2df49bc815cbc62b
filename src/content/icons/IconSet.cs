namespace Vorlesk.Content;

/// <summary>A feature's own icons. <see cref="Icons"/> finds each class that derives from this, so nothing lists them.</summary>
abstract class IconSet
{
    public static IEnumerable<Sprite> DrawAll() => typeof(IconSet).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(IconSet)))
        .SelectMany(type => ((IconSet)Activator.CreateInstance(type)!).Draw());

    protected abstract Sprite[] Draw();
}
