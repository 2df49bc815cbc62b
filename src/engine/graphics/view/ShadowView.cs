namespace Zuvan.Engine;

/// <summary>The sun's view of the part of the world near a camera.</summary>
public readonly struct ShadowView
{
    /// <summary>How far towards the sun a thing may stand and still shade the view.</summary>
    const float CasterReach = 60;

    /// <summary>For each resolution, sharp enough that the longer distance of a higher quality costs no detail near by.</summary>
    static readonly int[] sizes = [1024, 2048, 4096, 6144];

    internal ShadowView(in CameraView view, Sun sun, QualitySettings quality)
    {
        Size = sizes[Math.Clamp((int)quality.ShadowResolution, 0, sizes.Length - 1)];
        Distance = quality.ShadowDistance;
        Soft = quality.Shadows != ShadowQuality.Hard;

        // A sphere around the view's cone keeps its size as the camera turns, and moving it by whole texels keeps edges still.
        float halfAngle = MathF.Atan(view.Camera.HalfExtent.Length());
        bool narrow = halfAngle < MathF.PI / 4;
        float radius = narrow ? Distance / (2 * MathF.Cos(halfAngle)) : Distance * MathF.Sin(halfAngle);
        float ahead = narrow ? radius : Distance * MathF.Cos(halfAngle);
        TexelSize = 2 * radius / Size;

        Quaternion toSunSpace = sun.Owner.Rotation.Inverted;
        Vector3 center = toSunSpace * (view.Position + view.Rotation * Vector3.Forward * ahead);
        center = Vector3.Round(center / TexelSize) * TexelSize - Vector3.Forward * (CasterReach / 2);
        ViewProjection = Matrix4x4.CreateFromQuaternion(toSunSpace) * Matrix4x4.CreateTranslation(-center) *
            Matrix4x4.CreateScale(1 / radius, 1 / radius, 1 / (radius + CasterReach / 2));
        Frustum = new(ViewProjection);
    }

    /// <summary>Texels along each side of the shadow map; 0 when there are no shadows.</summary>
    public int Size { get; }

    public float Distance { get; }
    public bool Soft { get; }

    /// <summary>In metres.</summary>
    public float TexelSize { get; }

    public Matrix4x4 ViewProjection { get; }
    public Frustum Frustum { get; }
    public bool Exists => Size > 0;
}
