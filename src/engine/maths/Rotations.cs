namespace Zuvan.Engine;

/// <summary>
/// Rotations in degrees. Positive yaw turns +Z towards +X, positive pitch looks down, and Euler angles apply in the
/// order Z, X, Y. In <c>a * b</c>, <c>b</c> applies first.
/// </summary>
public static class Rotations
{
    const float SameAboveDot = 0.999999f;

    extension(Quaternion q)
    {
        public static Quaternion Euler(float pitch, float yaw, float roll) =>
            Quaternion.CreateFromYawPitchRoll(yaw * Maths.DegToRad, pitch * Maths.DegToRad, roll * Maths.DegToRad);

        public static Quaternion Euler(Vector3 angles) => Quaternion.Euler(angles.X, angles.Y, angles.Z);

        public static Quaternion Around(Vector3 axis, float degrees) => axis.IsNearZero
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Maths.DegToRad);

        public static Quaternion Looking(Vector3 forward) => Quaternion.Looking(forward, Vector3.UnitY);

        /// <summary>Turns +Z to <paramref name="forward"/>; looking along zero is the identity.</summary>
        public static Quaternion Looking(Vector3 forward, Vector3 up)
        {
            Vector3 z = forward.Normalized;
            if (z.IsNearZero)
                return Quaternion.Identity;
            Vector3 x = Vector3.Cross(up, z).Normalized;
            if (x.IsNearZero)
                return Quaternion.Between(Vector3.UnitZ, z);
            Vector3 y = Vector3.Cross(z, x);
            return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        }

        /// <summary>The shortest turn from one direction to another.</summary>
        public static Quaternion Between(Vector3 from, Vector3 to)
        {
            Vector3 a = from.Normalized, b = to.Normalized;
            float dot = Vector3.Dot(a, b);
            if (dot > -SameAboveDot)
                return new Quaternion(Vector3.Cross(a, b), 1 + dot).Normalized;
            return Quaternion.Around(MathF.Abs(a.Y) < 0.9f ? Vector3.UnitY.OnPlane(a) : Vector3.UnitX.OnPlane(a), 180);
        }

        public static Vector3 operator *(Quaternion rotation, Vector3 vector) => Vector3.Transform(vector, rotation);

        /// <summary>The unit rotation; the identity when it has no length or is not a number.</summary>
        public Quaternion Normalized =>
            q.LengthSquared() is > 1e-12f and < float.PositiveInfinity ? Quaternion.Normalize(q) : Quaternion.Identity;

        public Quaternion Inverted => Quaternion.Conjugate(q);

        /// <summary>Pitch, yaw and roll as X, Y and Z, each in 0..360.</summary>
        public Vector3 Angles
        {
            get
            {
                Quaternion n = q.Normalized;
                double x = n.X, y = n.Y, z = n.Z, w = n.W;
                double sinPitch = 2 * (w * x - y * z);

                // Straight up or down, yaw and roll turn about the same axis: all of it goes to the yaw.
                if (Math.Abs(sinPitch) > 0.9999995)
                    return new(sinPitch > 0 ? 90 : 270, Degrees(2 * Math.Atan2(y, w)), 0);
                return new(
                    Degrees(Math.Asin(sinPitch)),
                    Degrees(Math.Atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y))),
                    Degrees(Math.Atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z))));
            }
        }

        /// <summary>The game's equality; <c>==</c> is exact.</summary>
        public bool Near(Quaternion other) => Quaternion.Dot(q, other) > SameAboveDot;

        /// <summary>Degrees, 0..180.</summary>
        public float AngleTo(Quaternion other) =>
            MathF.Abs(Quaternion.Dot(q, other)) is var dot and <= SameAboveDot ? 2 * MathF.Acos(dot) * Maths.RadToDeg : 0;

        /// <summary>Blends at an even rate, with <paramref name="t"/> clamped to 0..1.</summary>
        public Quaternion SlerpTo(Quaternion to, float t) => Quaternion.Slerp(q, to, Maths.Clamp01(t)).Normalized;
    }

    // Rounding noise just below zero must read as 0, not as 359.9999.
    static float Degrees(double radians) => Math.Abs(radians) < 1e-6 ? 0 : Maths.Wrap((float)(radians * 180 / Math.PI), 360);
}
