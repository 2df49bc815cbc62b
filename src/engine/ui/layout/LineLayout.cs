using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>What rows and columns share: children in one line, with the spare room dealt out to those that grow.</summary>
public abstract class LineLayout : Layout
{
    const float Negligible = 0.01f;

    [Transient]
    readonly List<float> lengths = [];

    public float Gap { get; set => SetShape(ref field, value); }

    /// <summary>Where the children gather along the line, when none of them grows.</summary>
    public Align Justify { get; set => SetShape(ref field, value); }

    /// <summary>Where the children sit across the line.</summary>
    public Align Align { get; set => SetShape(ref field, value); } = Align.Stretch;

    private protected float Gaps(int count) => Gap * Math.Max(count - 1, 0);

    private protected Span<float> Lengths(int count)
    {
        CollectionsMarshal.SetCount(lengths, count);
        return CollectionsMarshal.AsSpan(lengths);
    }

    /// <summary>Turns preferred lengths into real ones, and gives the room that is still spare.</summary>
    private protected float Distribute(List<UiRect> members, Span<float> length, float room, int axis)
    {
        float spare = room - Gaps(members.Count);
        foreach (float each in length)
            spare -= each;
        spare = Deal(members, length, spare, axis, static (child, _) => child.Grow);

        // Text can wrap when a row is too narrow, but nothing gets lower by being squeezed.
        if (spare < 0 && axis == 0)
            spare = Deal(members, length, spare, axis, static (child, width) => child.FixedWidth is null ? width * width : 0);
        return MathF.Max(spare, 0);
    }

    // What a child cannot take because of its limits goes round again to the others.
    static float Deal(List<UiRect> members, Span<float> length, float spare, int axis, Func<UiRect, float, float> weigh)
    {
        for (int round = 0; round < members.Count && MathF.Abs(spare) > Negligible; round++)
        {
            float total = 0, toDeal = spare;
            for (int i = 0; i < members.Count; i++)
                total += Weight(members[i], length[i], toDeal);
            if (total <= 0)
                break;
            for (int i = 0; i < members.Count; i++)
            {
                float before = length[i];
                if (Weight(members[i], before, toDeal) is var weight and > 0)
                    length[i] = members[i].Limit(before + toDeal * weight / total, axis);
                spare -= length[i] - before;
            }
        }

        return spare;

        float Weight(UiRect child, float now, float change) => child.Limit(now + change, axis) == now ? 0 : weigh(child, now);
    }
}
