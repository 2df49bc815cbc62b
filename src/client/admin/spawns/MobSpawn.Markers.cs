namespace Zuvan;

// Where a spawn is, and what shows that in the world. A marker that has been destroyed is passed over.
public sealed partial class MobSpawn
{
    const float RoamShapeHeight = 5;

    public SceneObject? marker, markerRoam, markerAggro;
    public Vector3 position;
    public Quaternion orientation;

    Vector3 serverPosition;
    Quaternion serverOrientation;

    public void CreateMarkerObject(SceneObject template)
    {
        marker = template.Clone(position, orientation);
        marker.Require<SpawnMarker>().MarkerID = ID;
    }

    public void CreateRoamObject(SceneObject template) =>
        markerRoam = Attach(template, new(2 * roamRadius, RoamShapeHeight, 2 * roamRadius));

    public void CreateAggroObject(SceneObject template) => markerAggro = Attach(template, new(2 * aggroRadius));

    public void DeleteMarker() => marker.OrNone?.DestroyNow();

    public void HideMarker() => marker.OrNone?.Active = false;

    public void ShowMarker() => marker.OrNone?.Active = true;

    public void HideRoam() => markerRoam.OrNone?.Active = false;

    public void ShowRoam() => markerRoam.OrNone?.Active = true;

    public void HideAggro() => markerAggro.OrNone?.Active = false;

    public void ShowAggro() => markerAggro.OrNone?.Active = true;

    public void MoveTo(Vector3 place, Quaternion facing)
    {
        position = place;
        orientation = facing;
        marker.OrNone?.Position = place;
        marker.OrNone?.Rotation = facing;
    }

    /// <summary>Notes that the server has the spawn where it is now.</summary>
    public void KeepPlace()
    {
        serverPosition = position;
        serverOrientation = orientation;
    }

    /// <summary>Undoes a move that was not saved.</summary>
    public void RestorePlace() => MoveTo(serverPosition, serverOrientation);

    /// <summary>Takes over the place and the markers of another record of the same spawn.</summary>
    public void StandInFor(MobSpawn other)
    {
        marker = other.marker;
        markerRoam = other.markerRoam;
        markerAggro = other.markerAggro;
        aggroRadius = other.aggroRadius;
        serverPosition = other.serverPosition;
        serverOrientation = other.serverOrientation;
        RestorePlace();
    }

    SceneObject Attach(SceneObject template, Vector3 scale)
    {
        SceneObject shape = template.Clone(position, orientation);
        shape.LocalScale = scale;
        shape.SetParent(marker);
        return shape;
    }
}
