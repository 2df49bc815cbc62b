/*
 * Measures each child's height at the width WidthOf gives it, both when asked for a preferred
 * height and when arranging, since height can depend on width.
 */
namespace Zuvan.Engine;

/// <summary>Children from top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    public override float PreferredWidth() => WidestMember() + Padding.Size.X;

    public override float PreferredHeight(float atWidth)
    {
        List<UiRect> members = Members();
        float sum = 0;
        foreach (UiRect child in members)
            sum += child.PreferredHeight(WidthOf(child, atWidth - Padding.Size.X));
        return sum + Gaps(members.Count) + Padding.Size.Y;
    }

    protected internal override void Arrange()
    {
        List<UiRect> members = Members();
        Span<float> heights = Lengths(members.Count);
        for (int i = 0; i < members.Count; i++)
            heights[i] = members[i].PreferredHeight(WidthOf(members[i], Room.X));
        // Distribute rewrites heights in place, so it must run before the first Place. With Room.Y
        // 100, heights 20 and 30, Gap 10 and no child growing, 40 is spare and Center starts at y
        // 20.
        float y = Lead(Justify, Distribute(members, heights, Room.Y, axis: 1));
        for (int i = 0; i < members.Count; i++)
        {
            float width = WidthOf(members[i], Room.X);
            Place(members[i], new(Lead(members[i].AlignSelf ?? Align, Room.X - width), y), new(width, heights[i]));
            y += heights[i] + Gap;
        }
    }

    float WidthOf(UiRect child, float room) => WidthIn(child, room, child.AlignSelf ?? Align);
}
