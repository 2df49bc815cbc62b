namespace Zuvan;

/// <summary>Tells a click on a marker which spawn it stands for.</summary>
public sealed class SpawnMarker : Component
{
    public int MarkerID { get; set; }

    public bool editingPosition { get; private set; }

    public void StartEditingPosition() => editingPosition = true;

    public void StopEditingPosition() => editingPosition = false;
}
