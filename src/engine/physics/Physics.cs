namespace Zuvan.Engine;

/// <summary>
/// Casts and overlaps against the enabled colliders, triggers included, as they stand at this moment. A cast passes over a
/// collider that it starts inside. With no filter, a query sees <see cref="LayerMask.Castable"/>. None of them allocates.
/// </summary>
public static class Physics
{
    public const float Unlimited = float.PositiveInfinity;

    public static bool CastRay(Ray ray, out CastHit hit, float length = Unlimited, CastFilter? filter = null) =>
        CastSphere(ray, 0, out hit, length, filter);

    /// <summary>Whether anything lies between two points.</summary>
    public static bool CastLine(Vector3 from, Vector3 to, out CastHit hit, CastFilter? filter = null) =>
        CastRay(new Ray(from, to - from), out hit, Vector3.Distance(from, to), filter);

    public static bool CastSphere(Ray path, float radius, out CastHit hit, float length = Unlimited, CastFilter? filter = null) =>
        PhysicsWorld.Current.Cast(path, radius, length, filter ?? LayerMask.Castable, out hit);

    /// <summary>Replaces the list's contents with the colliders that reach into a sphere, and gives it back.</summary>
    public static List<Collider> InSphere(Vector3 center, float radius, List<Collider> found, CastFilter? filter = null) =>
        Overlapping(new(null!, Capsule.Sphere(center, radius)), found, filter);

    /// <summary>Replaces the list's contents with the colliders that reach into a turned box, and gives it back.</summary>
    public static List<Collider> InBox(
        Vector3 center, Vector3 size, Quaternion rotation, List<Collider> found, CastFilter? filter = null) =>
        Overlapping(new(null!, new OrientedBox(center, Vector3.Abs(size) / 2, rotation)), found, filter);

    static List<Collider> Overlapping(in Solid volume, List<Collider> found, CastFilter? filter)
    {
        PhysicsWorld world = PhysicsWorld.Current;
        CastFilter wanted = filter ?? LayerMask.Castable;
        found.Clear();
        foreach (Collider collider in world.Near(volume.Bounds, wanted.Mask))
        {
            if (wanted.Accepts(collider) && world.Overlap(collider, volume))
                found.Add(collider);
        }

        return found;
    }
}
