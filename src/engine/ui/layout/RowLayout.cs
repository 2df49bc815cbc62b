/*
 * Settles widths first and heights second, because a child's height can depend on the width it
 * ends up with. PreferredHeight and Arrange both go through Widths, so a height asked for at some
 * width matches what is later placed at that width.
 */
namespace Zuvan.Engine;

/// <summary>Children from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    /// <summary>Every child gets the same width, whatever it holds.</summary>
    public bool EqualWidths { get; set => SetShape(ref field, value); }

    public override float PreferredWidth()
    {
        List<UiRect> members = Members();
        float sum = 0, widest = 0;
        foreach (UiRect child in members)
        {
            sum = sum + child.PreferredWidth();
            widest = MathF.Max(widest, child.PreferredWidth());
        }

        // Widths 30 and 50 with Gap 10 ask for 90, or for 110 with EqualWidths, as each cell must
        // then hold the widest.
        return (EqualWidths ? widest * members.Count : sum) + Gaps(members.Count) + Padding.Size.X;
    }

    public override float PreferredHeight(float atWidth)
    {
        List<UiRect> members = Members();
        Span<float> widths = Widths(members, atWidth - Padding.Size.X, out _);
        float tallest = 0;
        for (int i = 0; i < members.Count; i++)
            tallest = MathF.Max(tallest, members[i].PreferredHeight(widths[i]));
        return tallest + Padding.Size.Y;
    }

    protected internal override void Arrange()
    {
        List<UiRect> members = Members();
        Span<float> widths = Widths(members, Room.X, out float spare);
        float x = Lead(Justify, spare);
        for (int i = 0; i < members.Count; i++)
        {
            Align align = members[i].AlignSelf ?? Align;
            float height = HeightIn(members[i], widths[i], Room.Y, align);
            Place(members[i], new(x, Lead(align, Room.Y - height)), new(widths[i], height));
            x += widths[i] + Gap;
        }
    }

    Span<float> Widths(List<UiRect> members, float room, out float spare)
    {
        Span<float> widths = Lengths(members.Count);
        // Equal shares use up the room between the gaps, so Distribute finds next to nothing to
        // deal or trim and Justify has no visible effect. Without children the division is never
        // reached.
        for (int i = 0; i < members.Count; i++)
            widths[i] = EqualWidths ? (room - Gaps(members.Count)) / members.Count : members[i].PreferredWidth();
        spare = Distribute(members, widths, room, axis: 0);
        return widths;
    }
}
