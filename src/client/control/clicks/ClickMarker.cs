namespace Zuvan;

/// <summary>The brief effect that shows where a click sends the player. There is one at a time.</summary>
public sealed class ClickMarker
{
    public SceneObject? markerIndicator;
    public float markerLife = 1;
    public float markerYOffset = 0.2f;

    float markerExpiration;

    public SceneObject? CurrentMarker
    {
        get => field.OrNone;
        private set;
    }

    public void Show(Vector3 point)
    {
        CurrentMarker?.DestroyNow();
        CurrentMarker = markerIndicator?.Clone(point + Vector3.Up * markerYOffset, Quaternion.Identity);
        markerExpiration = Clock.Now + markerLife;
    }

    public void Expire()
    {
        if (Clock.Now > markerExpiration)
            CurrentMarker?.DestroyNow();
    }
}
