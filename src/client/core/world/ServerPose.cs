namespace Zuvan;

static class ServerPose
{
    /// <summary>
    /// An object never recovers from a pose that is not a number, and the player's would go back to the server to be saved.
    /// </summary>
    public static void RequireUsable(
        long oid, Vector3 location = default, Vector3 direction = default, Quaternion orientation = default)
    {
        if (!float.IsFinite(location.LengthSquared() + direction.LengthSquared() + orientation.LengthSquared()))
            throw new FormatException($"The pose of {oid} is out of range: {location} {direction} {orientation}.");
    }
}
