/*
 * Builds the meshes for the sky's gradient, a disc and the stars, once each, as static properties.
 * Dome and Disc hand Rings a list of ring sizes and a function that places and colours a vertex,
 * and Rings joins neighbouring rings with triangles. Stars are loose triangles from ScatterStars,
 * whose fixed seed repeats the same sky.
 */
namespace Zuvan.Desktop;

/// <summary>The sky's meshes, around an eye at the origin.</summary>
static class SkyShapes
{
    const int Spokes = 48;
    const int StarCount = 500;

    /// <summary>Its rings, in degrees of height, are closest where the gradient is steepest.</summary>
    public static Mesh Dome { get; } = Rings(
        [-90, -20, 0, 2, 5, 9, 14, 20, 26, 32, 39, 47, 56, 66, 78, 90],
        (height, turn) => (Quaternion.Euler(-height, turn, 0) * Vector3.Forward, Color.White));

    /// <summary>Of radius 1 at Z = -1, with a crisp edge and a faint halo.</summary>
    public static Mesh Disc { get; } = Rings(
        [0, 0.94f, 1.04f, 1.6f, 2.6f, 4.5f],
        (radius, turn) => (
            Quaternion.Euler(0, 0, turn) * new Vector3(radius, 0, -1),
            Color.White.WithAlpha(radius switch { < 1 => 1, > 4 => 0, _ => 0.42f / (radius * radius) })));

    public static Mesh Stars { get; } = ScatterStars();

    static Mesh Rings(float[] rings, Func<float, float, (Vector3 Position, Color Color)> vertexAt)
    {
        var vertices = rings.SelectMany(ring => Enumerable.Range(0, Spokes)
            .Select(i => vertexAt(ring, 360f * i / Spokes))).ToList();
        // The last ring starts no quads, as none comes after it: the dome's 16 rings give 768
        // vertices and 720 quads.
        return new()
        {
            Positions = [.. vertices.Select(vertex => vertex.Position)],
            Colors = [.. vertices.Select(vertex => (Color32)vertex.Color)],
            Indices = [.. Enumerable.Range(0, vertices.Count - Spokes).SelectMany(QuadAt)],
        };

        static int[] QuadAt(int i)
        {
            // Wraps within the ring: 47 is followed by 0, and 95 by 48.
            int next = i - i % Spokes + (i + 1) % Spokes;
            return [i, next, next + Spokes, i, next + Spokes, i + Spokes];
        }
    }

    static Mesh ScatterStars()
    {
        var random = new Random(StarCount);
        List<Vector3> positions = [];
        List<Color32> colors = [];
        for (int star = 0; star < StarCount; star++)
        {
            // Height is the sine of the elevation, which spreads stars evenly over the upper half
            // sphere. The cube favours dim ones: 0.5 becomes 0.125.
            float height = random.NextSingle(), brightness = MathF.Pow(random.NextSingle(), 3);
            var facing = Quaternion.Euler(-MathF.Asin(height) * Maths.RadToDeg, random.NextSingle() * 360, 0);
            // Stars below a height of 0.25 fade towards the horizon.
            Color color = new(0.9f, 0.94f, 1, Maths.Clamp01(height * 4) * float.Lerp(0.3f, 1, brightness));
            var tip = new Vector3(float.Lerp(0.0018f, 0.003f, brightness), 0, 1);
            for (int corner = 0; corner < 3; corner++)
            {
                positions.Add(facing * Quaternion.Euler(0, 0, 120 * corner) * tip);
                colors.Add(color);
            }
        }

        return new() { Positions = [.. positions], Colors = [.. colors], Indices = [.. Enumerable.Range(0, positions.Count)] };
    }
}
