namespace Zuvan.Engine;

/// <summary>Children on top of one another. It is as large as the largest, so it also pads a single child.</summary>
public sealed class StackLayout : Layout
{
    public Align Align { get; set => SetShape(ref field, value); } = Align.Stretch;

    public override float PreferredWidth() => WidestMember() + Padding.Size.X;

    public override float PreferredHeight(float atWidth)
    {
        float room = atWidth - Padding.Size.X, tallest = 0;
        foreach (UiRect child in Members())
            tallest = MathF.Max(tallest, child.PreferredHeight(WidthIn(child, room, child.AlignSelf ?? Align)));
        return tallest + Padding.Size.Y;
    }

    protected internal override void Arrange()
    {
        foreach (UiRect child in Members())
        {
            Align align = child.AlignSelf ?? Align;
            float width = WidthIn(child, Room.X, align), height = HeightIn(child, width, Room.Y, align);
            Place(child, new(Lead(align, Room.X - width), Lead(align, Room.Y - height)), new(width, height));
        }
    }
}
