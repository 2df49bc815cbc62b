/*
 * Smooths a handful of waypoints into one centre line when the road is made, then answers
 * everything from that line. Clearance measures on the flat plan and needs no heights, so the
 * terrain can ask it for distances while it is still being shaped. Draw comes later, since it
 * reads the finished ground to lay the ribbon on it.
 */
namespace Vorlesk.Content;

/// <summary>A dirt road that winds smoothly past its waypoints.</summary>
sealed class Road
{
    readonly Vector2[] line;
    readonly Rect extent;
    readonly float halfWidth;

    public Road(float width, params Vector2[] waypoints)
    {
        halfWidth = width / 2;
        line = Rounded(Rounded(Rounded(waypoints)));
        extent = Rect.FromCorners(line.Aggregate(Vector2.Min), line.Aggregate(Vector2.Max)).Grown(width + 10);
    }

    /// <summary>Metres from the road's edge, negative on it; only meant for the first ten.</summary>
    public float Clearance(Vector2 place)
    {
        if (!extent.Contains(place))
            return float.MaxValue;
        float nearest = float.MaxValue;
        for (int i = 1; i < line.Length; i++)
        {
            // Each stretch gives its nearest point by projection, clamped so that it stays between
            // the two ends. A place 3 m from the middle of a 4.4 m road gets 3 - 2.2 = 0.8.
            Vector2 stretch = line[i] - line[i - 1], offset = place - line[i - 1];
            nearest = MathF.Min(nearest,
                (offset - stretch * Maths.Clamp01(Vector2.Dot(offset, stretch) / stretch.LengthSquared())).Length());
        }

        return nearest - halfWidth;
    }

    /// <summary>A ribbon just above the ground: worn in the middle, darker at its ragged edges.</summary>
    public void Draw(MeshBuilder m, Ground ground, float lift)
    {
        Color earth = Palette.Path.LerpTo(Palette.Rock, 0.15f);
        Vector3[] behind = Across(0);
        for (int i = 1; i < line.Length; i++)
        {
            Vector3[] ahead = Across(i);
            for (int lane = 0; lane < 4; lane++)
                m.Paint(earth.Shaded(lane is 0 or 3 ? 0.95f : 1.02f), 0.03f)
                    .Face(behind[lane], ahead[lane], ahead[lane + 1], behind[lane + 1]);
            behind = ahead;
        }

        Vector3[] Across(int i)
        {
            Vector2 along = (line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)]).Normalized;
            // Full width holds up to the last point, where the road narrows to 0.4 of it.
            Vector2 right = new Vector2(along.Y, -along.X) * halfWidth * (i == line.Length - 1 ? 0.4f : 1);
            return [.. ((float[])[-1, -0.6f, 0, 0.6f, 1]).Select(side =>
                ground.On(line[i] + right * side * (1 + 0.14f * Noise.At(line[i].WithZ(side)))) + Vector3.Up * lift)];
        }
    }

    /// <summary>
    /// Cuts corners but keeps both ends. Each pass doubles the count, so three turn 7 waypoints
    /// into 56 points.
    /// </summary>
    static Vector2[] Rounded(Vector2[] points) =>
    [
        points[0],
        .. points.Zip(points.Skip(1))
            .SelectMany(pair => (Vector2[])[pair.First.LerpTo(pair.Second, 0.25f), pair.First.LerpTo(pair.Second, 0.75f)]),
        points[^1],
    ];
}
