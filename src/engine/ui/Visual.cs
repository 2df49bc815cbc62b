namespace Zuvan.Engine;

/// <summary>Something that a canvas draws in an element's rectangle, and that the pointer can hit.</summary>
public abstract partial class Visual : UiComponent
{
    public Color Color { get; set => SetLook(ref field, value); } = Color.White;

    /// <summary>Multiplies the colour. A control shows its state with this, and leaves the colour to the game.</summary>
    public Color Tint { get; set => SetLook(ref field, value); } = Color.White;

    public bool CatchesPointer { get; set => SetLook(ref field, value); } = true;

    /// <summary>Goes up with every change of look, so that what was built from the visual can be kept until then.</summary>
    [field: Transient]
    public int Revision { get; private set; }

    /// <summary>The area that drawing may touch, in the object's own space.</summary>
    public virtual Rect DrawnBounds => Rect.Bounds;

    public virtual float PreferredWidth() => 0;

    public virtual float PreferredHeight(float atWidth) => 0;

    /// <summary>Whether a point that is inside the rectangle, given in the object's own space, counts as a hit.</summary>
    public virtual bool IsHitAt(Vector2 point) => true;

    protected override void Repaint()
    {
        Revision++;
        base.Repaint();
    }
}
