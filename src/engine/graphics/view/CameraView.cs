namespace Zuvan.Engine;

/// <summary>A camera as it stands for one picture.</summary>
public readonly struct CameraView
{
    public CameraView(Camera camera)
    {
        Camera = camera;
        Position = camera.Owner.Position;
        Rotation = camera.Owner.Rotation;
        View = camera.View;
        // Cards store a picture bottom row first, and textures are top row first.
        Projection = IsFlipped ? camera.Projection * Matrix4x4.CreateScale(1, -1, 1) : camera.Projection;
        ViewProjection = View * Projection;
        Frustum = new(ViewProjection);
    }

    public Camera Camera { get; }
    public Vector3 Position { get; }
    public Quaternion Rotation { get; }
    public Matrix4x4 View { get; }
    public Matrix4x4 Projection { get; }
    public Matrix4x4 ViewProjection { get; }
    public Frustum Frustum { get; }

    /// <summary>Drawn upside down, into a texture.</summary>
    public bool IsFlipped => Camera.Target is not null;
}
