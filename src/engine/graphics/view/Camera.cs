namespace Zuvan.Engine;

/// <summary>Looks along its object's +Z. The main camera draws the screen, and each one with a target draws that.</summary>
public sealed class Camera : Staged<Camera>
{
    /// <summary>Where a point behind the camera lands: far off any screen.</summary>
    const float OffScreen = -100_000;

    static readonly GameLocal<Signal<Camera>> aboutToDraw = new(() => new());

    /// <summary>The last moment to change the scene for one camera's picture.</summary>
    public static Signal<Camera> AboutToDraw => aboutToDraw.Value;

    /// <summary>From the bottom of the picture to its top, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Half the height of the picture in metres, for a view without perspective such as a map.</summary>
    public float? OrthographicSize { get; set; }

    public float Near { get; set; } = 0.2f;
    public float Far { get; set; } = 1000;
    public LayerMask VisibleLayers { get; set; } = LayerMask.All;

    /// <summary>The figure that it looks out of. Of that, and of all that it carries, only the shadow is drawn.</summary>
    public SceneObject? Wearer { get; set; }

    /// <summary>The figure that it follows. Only for such a camera does a <see cref="Renderer.Presence"/> count.</summary>
    public SceneObject? Subject { get; set; }

    /// <summary>A plain colour in place of the sky. In a target it may be clear.</summary>
    public Color? Background { get; set; }

    /// <summary>False for a map or a portrait, which is drawn without fog and shadows.</summary>
    public bool ShowsAtmosphere { get; set; } = true;

    /// <summary>Lights what it sees from over its shoulder, whatever the sun and the time of day.</summary>
    public bool HasStudioLight { get; set; }

    public CameraTexture? Target { get; set; }

    /// <summary>Seconds between two drawings of the target; 0 for every frame.</summary>
    public float RedrawInterval { get; set; }

    /// <summary>Has the target drawn once more, without waiting for the interval to pass.</summary>
    public bool IsRedrawDue { get; set; }

    /// <summary>The highest becomes the main camera; among equals, the last that was enabled.</summary>
    public int Priority { get; set; }

    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (Camera camera in Running)
            {
                if (camera.Target is null && (main is null || camera.Priority >= main.Priority))
                    main = camera;
            }

            return main;
        }
    }

    public Vector2 PixelSize => Target?.Size ?? Vector2.Max(Screen.Size, Vector2.One);

    public float Aspect => PixelSize.X / PixelSize.Y;

    /// <summary>From the world to the camera's space. The object's scale plays no part.</summary>
    public Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Owner.Position) * Matrix4x4.CreateFromQuaternion(Owner.Rotation.Inverted);

    /// <summary>From the camera's space to a cube of -1..1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            Vector2 scale = Vector2.One / HalfExtent;
            float depth = Far - Near;
            return OrthographicSize is null
                ? new(scale.X, 0, 0, 0, 0, scale.Y, 0, 0, 0, 0, (Far + Near) / depth, 1, 0, 0, -2 * Far * Near / depth, 0)
                : new(scale.X, 0, 0, 0, 0, scale.Y, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(Far + Near) / depth, 1);
        }
    }

    /// <summary>Half the picture's size: in metres without perspective, else at a depth of one metre.</summary>
    internal Vector2 HalfExtent => new Vector2(Aspect, 1) * (OrthographicSize ?? MathF.Tan(FieldOfView / 2 * Maths.DegToRad));

    /// <summary>
    /// Pixels from the bottom left, and in Z the metres ahead of the camera. A point behind it lands off screen.
    /// </summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        Vector3 local = Owner.Rotation.Inverted * (point - Owner.Position);
        if (!(local.Z > 0))
            return new(OffScreen, OffScreen, local.Z);
        Vector2 centred = local.XY / HalfExtent / (OrthographicSize is null ? local.Z : 1);
        return new((centred + Vector2.One) / 2 * PixelSize, local.Z);
    }

    /// <summary>
    /// The upright box around what shows of a standing thing, in pixels. Empty when it is behind the camera. Above and below it may
    /// reach a little out of the picture.
    /// </summary>
    public Rect ScreenBounds(Bounds box)
    {
        Quaternion toLocal = Owner.Rotation.Inverted;
        Vector3 half = box.HalfSize, middle = toLocal * (box.Center - Owner.Position), up = toLocal * (Vector3.Up * half.Y);
        Vector3 east = toLocal * (Vector3.Right * half.X), north = toLocal * (Vector3.Forward * half.Z);
        Vector2 breadth = Vector2.Abs(east.XY) + Vector2.Abs(north.XY);

        // What is above or below the picture may be right at the camera, and so seem vast. So the thing's axis is cut off at the
        // near plane, at the picture's upper edge and at its lower one.
        Vector3 top = middle + up, foot = middle - up;
        CutOff(ref top, ref foot, top.Z - Near, foot.Z - Near);
        CutOff(ref top, ref foot, RoomOver(top), RoomOver(foot));
        CutOff(ref top, ref foot, RoomOver(top with { Y = -top.Y }), RoomOver(foot with { Y = -foot.Y }));
        if (MathF.Max(top.Z, foot.Z) <= Near)
            return default;

        Vector2 atTop = PixelsPerMetre(top.Z), atFoot = PixelsPerMetre(foot.Z);
        return Rect.FromCorners(
            PixelSize / 2 + Vector2.Min((top.XY - breadth) * atTop, (foot.XY - breadth) * atFoot),
            PixelSize / 2 + Vector2.Max((top.XY + breadth) * atTop, (foot.XY + breadth) * atFoot));

        float RoomOver(Vector3 point) => PixelSize.Y / 2 / PixelsPerMetre(point.Z).Y + breadth.Y - point.Y;

        static void CutOff(ref Vector3 a, ref Vector3 b, float insideA, float insideB)
        {
            if (insideA * insideB >= 0)
                return;
            Vector3 edge = Vector3.Lerp(a, b, insideA / (insideA - insideB));
            if (insideA < 0)
                a = edge;
            else
                b = edge;
        }
    }

    /// <summary>As <see cref="WorldToScreen"/>, with the picture running from 0 to 1.</summary>
    public Vector3 WorldToViewport(Vector3 point) => WorldToScreen(point) / new Vector3(PixelSize, 1);

    /// <summary>The point that shows at a pixel and lies so many metres ahead of the camera.</summary>
    public Vector3 ScreenToWorld(Vector2 pixel, float depth)
    {
        Vector2 across = (pixel / PixelSize * 2 - Vector2.One) * HalfExtent * (OrthographicSize is null ? depth : 1);
        return Owner.Position + Owner.Rotation * new Vector3(across, depth);
    }

    /// <summary>The ray through a pixel, from the near plane on.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        // Worked out in the camera's space: far from the origin, two close points would give a coarse direction.
        Vector2 slope = OrthographicSize is null ? (pixel / PixelSize * 2 - Vector2.One) * HalfExtent : default;
        return new(ScreenToWorld(pixel, Near), Owner.Rotation * new Vector3(slope, 1));
    }

    /// <summary>Finds what shows at a pixel. What has made way is passed over.</summary>
    public bool Pick(Vector2 pixel, out CastHit hit, LayerMask layers, float length = Physics.Unlimited) =>
        Physics.CastRay(ScreenRay(pixel), out hit, length, new CastFilter(layers) { SkipsSeenThrough = true });

    public bool Sees(Bounds box) => new Frustum(View * Projection).Touches(box);

    Vector2 PixelsPerMetre(float depth) =>
        PixelSize / 2 / HalfExtent / (OrthographicSize is null ? depth : 1);
}
