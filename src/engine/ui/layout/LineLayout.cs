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
        spare = Deal(members, length, spare, axis);

        // Text can wrap when a row is too narrow, but nothing gets lower by being squeezed.
        if (spare < -Negligible && axis == 0)
            TrimWidest(members, length, -spare);
        return MathF.Max(spare, 0);
    }

    // What a child cannot take because of its limits goes round again to the others.
    static float Deal(List<UiRect> members, Span<float> length, float spare, int axis)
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

        float Weight(UiRect child, float now, float change) => child.Limit(now + change, axis) == now ? 0 : child.Grow;
    }

    /// <summary>
    /// Searches for the cap on widths that saves enough, so that a long text gives way and the button beside it does not.
    /// </summary>
    static void TrimWidest(List<UiRect> members, Span<float> widths, float excess)
    {
        const int Halvings = 24;
        float enough = 0, tooHigh = 0;
        foreach (float width in widths)
            tooHigh = MathF.Max(tooHigh, width);
        for (int step = 0; step < Halvings; step++)
        {
            float cap = (enough + tooHigh) / 2, saved = 0;
            for (int i = 0; i < members.Count; i++)
                saved += widths[i] - Capped(members[i], widths[i], cap);
            (enough, tooHigh) = saved >= excess ? (cap, tooHigh) : (enough, cap);
        }

        for (int i = 0; i < members.Count; i++)
            widths[i] = Capped(members[i], widths[i], enough);

        static float Capped(UiRect child, float width, float cap) =>
            child.FixedWidth is null ? child.Limit(MathF.Min(width, cap), 0) : width;
    }
}
