using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>The way that its object has lately come. It starts at the object.</summary>
public sealed class Trail : Ribbon
{
    // Newest first.
    [Transient]
    readonly List<Vector3> points = [];

    [Transient]
    readonly List<float> ages = [];

    public Trail()
    {
        EndWidth = 0;
        EndColor = Color.White.WithAlpha(0);
    }

    /// <summary>Seconds that each piece of it lasts.</summary>
    public float Lifetime { get; set; } = 0.3f;

    /// <summary>While false, it grows no further and fades away. It then starts afresh.</summary>
    public bool Emitting
    {
        get;
        set
        {
            if (value && !field)
                Clear();
            field = value;
        }
    } = true;

    private protected override ReadOnlySpan<Vector3> Path => CollectionsMarshal.AsSpan(points);

    public void Clear()
    {
        points.Clear();
        ages.Clear();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    private protected override float ShareAt(int index) => Maths.Clamp01(ages[index] / Lifetime);

    private protected override void Advance(float seconds)
    {
        foreach (ref float age in CollectionsMarshal.AsSpan(ages))
            age += seconds;
        // The oldest point stays until its neighbour has faded too, so that the tail does not jump.
        while (ages.Count > 1 && ages[^2] >= Lifetime)
        {
            points.RemoveAt(points.Count - 1);
            ages.RemoveAt(ages.Count - 1);
        }

        if (Emitting && (points.Count == 0 || !points[0].Near(Owner.Position)))
        {
            points.Insert(0, Owner.Position);
            ages.Insert(0, 0);
        }
    }
}
