namespace Zuvan;

/// <summary>
/// On a house, or on a wall or a roof of one: goes as a whole while it would hide the player, as the front of a doll's house
/// does. The pointer then passes it, and its shadow stays.
/// </summary>
public sealed class Cutaway : Staged<Cutaway>
{
    /// <summary>From the chest, and hidden first by a house's corner. A player gets nearer than that to a single wall.</summary>
    const float Shoulder = 0.35f;

    /// <summary>In its own space. That of a roof reaches down to the floor, and so holds whoever is under it.</summary>
    public Bounds room;

    /// <summary>It runs along X. Round a player who is indoors, it stays unless it is between them and the camera.</summary>
    public bool isWall;

    [Transient]
    float presence = 1;

    /// <summary>The piece in a builder's hand is seen wherever it is held.</summary>
    bool IsInHand => Get<BuildPiece>() is { IsTinted: true };

    Bounds RoomInWorld => room.Transformed(Owner.LocalToWorld);

    /// <summary>Whether it is between the camera and the player, or right at the camera.</summary>
    internal bool Hides(in SightLine sight)
    {
        Vector3 eye = Owner.PointToLocal(sight.Eye.Position), chest = Owner.PointToLocal(sight.To);
        return !IsInHand && (room.Grown(isWall ? 0 : Shoulder).Crosses(eye, chest)
            || room.Grown(sight.Elbowroom * Vector3.Distance(eye, chest)).Contains(eye));
    }

    internal bool Holds(Vector3 subject) => room.Contains(Owner.PointToLocal(subject));

    /// <summary>Whether it goes along with a roof that does.</summary>
    internal bool Follows(Cutaway roof, in SightLine sight, bool isIndoors) =>
        !IsInHand && RoomInWorld.Overlaps(roof.RoomInWorld)
        && (!isWall || !isIndoors || IsBetween(sight.To, sight.Eye.Position));

    public void Fade(bool goes)
    {
        float left = SightLine.Fade(presence, goes);
        if (left == presence)
            return;
        presence = left;
        foreach (MeshRenderer part in Owner.GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            part.Presence = presence;
            part.Whole = Owner;
        }

        foreach (Collider part in Owner.GetAllInChildren<Collider>(includeInactive: true))
            part.IsSeenThrough = goes;
    }

    bool IsBetween(Vector3 a, Vector3 b) => Owner.PointToLocal(a).Z > 0 != Owner.PointToLocal(b).Z > 0;
}
