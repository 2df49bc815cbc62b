namespace Zuvan.Engine;

/// <summary>The engine's conventions on .NET's vectors: left-handed, +X right, +Y up, +Z forward.</summary>
public static class Vectors
{
    const float SameBelowSquared = 1e-10f;
    const float ShortestDirection = 1e-5f;

    extension(Vector3 v)
    {
        public static Vector3 Right => Vector3.UnitX;
        public static Vector3 Left => -Vector3.UnitX;
        public static Vector3 Up => Vector3.UnitY;
        public static Vector3 Down => -Vector3.UnitY;
        public static Vector3 Forward => Vector3.UnitZ;
        public static Vector3 Back => -Vector3.UnitZ;

        /// <summary>The unit vector, or zero when there is no direction to speak of.</summary>
        public Vector3 Normalized => v.Length() is var length and > ShortestDirection ? v / length : Vector3.Zero;

        /// <summary>The same vector on the ground plane.</summary>
        public Vector3 Flat => v with { Y = 0 };

        public Vector2 XY => new(v.X, v.Y);

        public bool IsNearZero => v.LengthSquared() < SameBelowSquared;

        public bool AllFinite => float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z);

        /// <summary>The game's equality; <c>==</c> is exact.</summary>
        public bool Near(Vector3 other) => (v - other).IsNearZero;

        /// <summary>
        /// Blends with <paramref name="t"/> clamped to 0..1, unlike <see cref="Vector3.Lerp(Vector3, Vector3, float)"/>.
        /// </summary>
        public Vector3 LerpTo(Vector3 to, float t) => Vector3.Lerp(v, to, Maths.Clamp01(t));

        public Vector3 MovedTowards(Vector3 to, float maxStep)
        {
            float distance = Vector3.Distance(v, to);
            return distance <= maxStep || distance == 0 ? to : v + (to - v) * (maxStep / distance);
        }

        public Vector3 Limited(float maxLength) => v.LengthSquared() > maxLength * maxLength ? v.Normalized * maxLength : v;

        /// <summary>What remains after taking out the component along <paramref name="normal"/>.</summary>
        public Vector3 OnPlane(Vector3 normal) =>
            normal.IsNearZero ? v : v - normal * (Vector3.Dot(v, normal) / normal.LengthSquared());

        /// <summary>Degrees, 0..180; 0 when either has no direction.</summary>
        public float AngleTo(Vector3 other) =>
            MathF.Atan2(Vector3.Cross(v, other).Length(), Vector3.Dot(v, other)) * Maths.RadToDeg;
    }

    extension(Vector2 v)
    {
        public Vector2 Normalized => v.Length() is var length and > ShortestDirection ? v / length : Vector2.Zero;

        public bool IsNearZero => v.LengthSquared() < SameBelowSquared;

        public bool Near(Vector2 other) => (v - other).IsNearZero;

        public Vector2 LerpTo(Vector2 to, float t) => Vector2.Lerp(v, to, Maths.Clamp01(t));

        public Vector3 WithZ(float z = 0) => new(v, z);
    }
}
