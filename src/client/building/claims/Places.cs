namespace Zuvan;

/// <summary>Reads the places and sizes of claims, which must be numbers that a scene can work with.</summary>
static class Places
{
    public static Vector3 Place(this Props props, string key) => Checked(props.Vector(key), key);

    /// <summary>From three keys that end in X, Y and Z.</summary>
    public static Vector3 Axes(this Props props, string prefix) =>
        Checked(new(props.Float($"{prefix}X"), props.Float($"{prefix}Y"), props.Float($"{prefix}Z")), prefix);

    public static Vector3 Checked(Vector3 place, string key) =>
        float.IsFinite(place.LengthSquared()) ? place : throw new PropertyException(key, "is out of range");
}
