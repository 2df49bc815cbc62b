/*
 * A ray whose direction is normalised on construction, so that At measures true distance; with a
 * zero direction it stays at Origin.
 */
namespace Zuvan.Engine;

public readonly struct Ray(Vector3 origin, Vector3 direction)
{
    public Vector3 Origin { get; } = origin;

    /// <summary>Of unit length, or zero.</summary>
    public Vector3 Direction { get; } = direction.Normalized;

    public Vector3 At(float distance) => Origin + Direction * distance;
}
