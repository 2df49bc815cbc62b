namespace Zuvan;

/// <summary>
/// On a house, or on a wall or a roof of one: goes as a whole while it would hide the player, as the front of a doll's house
/// does. The pointer then passes it, and its shadow stays.
/// </summary>
public sealed class Cutaway : Staged<Cutaway>
{
    /// <summary>How near the camera gets to the eaves before they fill the picture.</summary>
    const float EyeRoom = 0.25f;

    /// <summary>In its own space. That of a roof reaches down to the floor, and so holds whoever is under it.</summary>
    public Bounds room;

    /// <summary>The roof itself, eaves included, in which the camera sees nothing else. A wall has none.</summary>
    public Bounds? roof;

    /// <summary>It runs along X, and is left standing where it is not between the camera and the player.</summary>
    public bool isWall;

    [Transient]
    float presence = 1;

    /// <summary>The piece in a builder's hand is seen wherever it is held.</summary>
    bool IsInHand => Get<BuildPiece>() is { IsTinted: true };

    Bounds RoomInWorld => room.Transformed(Owner.LocalToWorld);

    public bool Hides(Vector3 subject, Vector3 from)
    {
        Vector3 eye = Owner.PointToLocal(from);
        return !IsInHand && (room.Crosses(eye, Owner.PointToLocal(subject)) || roof?.Grown(EyeRoom).Contains(eye) == true);
    }

    /// <summary>Whether it goes along with a roof that does.</summary>
    public bool Follows(Cutaway roof, Vector3 subject, Vector3 from) =>
        !IsInHand && RoomInWorld.Overlaps(roof.RoomInWorld) && (!isWall || IsBetween(subject, from));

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
