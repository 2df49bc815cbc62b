namespace Zuvan.Engine;

/// <summary>Sizes and places an element's active children, and says how much room they would like.</summary>
public abstract class Layout : UiComponent
{
    [Transient]
    readonly List<UiRect> members = [];

    public Insets Padding { get; set => SetShape(ref field, value); }

    /// <summary>The room inside the padding.</summary>
    protected Vector2 Room => Rect.Size - Padding.Size;

    public abstract float PreferredWidth();

    public abstract float PreferredHeight(float atWidth);

    protected internal abstract void Arrange();

    /// <summary>The children that take part, as they are now. The list is reused.</summary>
    protected List<UiRect> Members()
    {
        members.Clear();
        for (int i = 0; i < Owner.Children.Count; i++)
        {
            if (Owner.Children[i] is { Active: true, RectOrNone: { IgnoreLayout: false } rect })
                members.Add(rect);
        }

        return members;
    }

    /// <summary>Puts a child in a box that is measured down from the top left corner inside the padding.</summary>
    protected void Place(UiRect child, Vector2 position, Vector2 size) => child.Occupy(Padding.TopLeft + position, size);

    /// <summary>How much of the spare room goes before something that is aligned so.</summary>
    protected static float Lead(Align align, float spare) => align switch
    {
        Align.Center => spare / 2,
        Align.End => spare,
        _ => 0,
    };

    /// <summary>The width of a child that has this much room to itself.</summary>
    protected static float WidthIn(UiRect child, float room, Align align) =>
        child.FixedWidth is not null ? child.PreferredWidth()
        : child.Limit(align == Align.Stretch ? room : MathF.Min(child.PreferredWidth(), room), 0);

    /// <summary>The height of a child that has this much room to itself.</summary>
    protected static float HeightIn(UiRect child, float width, float room, Align align) =>
        align == Align.Stretch && child.FixedHeight is null ? child.Limit(room, 1) : child.PreferredHeight(width);

    protected float WidestMember()
    {
        float widest = 0;
        foreach (UiRect child in Members())
            widest = MathF.Max(widest, child.PreferredWidth());
        return widest;
    }
}
