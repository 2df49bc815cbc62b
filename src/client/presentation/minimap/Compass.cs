namespace Zuvan;

/// <summary>Turns its element to point north, where up on the screen is the way that the camera looks.</summary>
public sealed class Compass : Component
{
    float shownHeading;

    protected override void OnLateUpdate()
    {
        if (Camera.Main?.Owner.Angles.Y is { } heading && heading != shownHeading)
            Owner.LocalAngles = new(0, 0, shownHeading = heading);
    }
}
