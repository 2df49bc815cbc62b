namespace Zuvan;

/// <summary>A link for the server's navigation, from its object to another point. It does nothing in play.</summary>
public sealed class OffMeshConnector : Component
{
    /// <summary>The height of the link's arc, for each metre of its length.</summary>
    const float Bow = 0.25f;

    public Vector3 EndPosition;
    public float Radius = 0.6f;
    public bool Bidirectional = true;
    public short Area;
    public int Flags;
    public long Id;

    public Vector3 StartPosition => Owner.Position;

    /// <summary>The point of the arc that is this share of the way along.</summary>
    public Vector3 EvalArc(float u)
    {
        Vector3 way = EndPosition - StartPosition;
        float fromMiddle = 2 * u - 1;
        return StartPosition + way * u + Vector3.Up * (way.Length() * Bow * (1 - fromMiddle * fromMiddle));
    }
}
