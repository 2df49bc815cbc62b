namespace Zuvan;

/// <summary>Glides the character scene's camera between a view of the whole figure and one of its face.</summary>
public sealed class PreviewCamera : Component
{
    const float ZoomSeconds = 0.45f;

    public SceneObject characterCamera = null!;

    // The camera's two places, within its parent.
    public Vector3 cameraInLoc = new(0.193684f, 2.4f, 4.743689f);
    public Vector3 cameraOutLoc = new(0.4418643f, 1.21f, 6.72f);

    public bool zoomingIn, zoomingOut;

    /// <summary>From 0 at the far place to 1 at the near one.</summary>
    float zoom;

    public void ZoomCameraIn()
    {
        zoomingIn = true;
        zoomingOut = false;
    }

    public void ZoomCameraOut()
    {
        zoomingIn = false;
        zoomingOut = true;
    }

    protected override void OnStart() => characterCamera.Active = true;

    protected override void OnUpdate()
    {
        zoom = Maths.MoveTowards(zoom, zoomingIn ? 1 : 0, Clock.Delta / ZoomSeconds);
        characterCamera.LocalPosition = Vector3.Lerp(cameraOutLoc, cameraInLoc, Maths.Ease(zoom));
    }
}
