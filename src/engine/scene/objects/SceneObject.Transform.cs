namespace Zuvan.Engine;

public sealed partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 localToWorld;
    Quaternion worldRotation;

    // When an object's pose is stale, so is that of all its descendants.
    bool poseIsStale = true;

    // A chain of the children whose poses have been read since this one last moved. A move need not visit the others.
    SceneObject? firstReadChild, nextReadSibling;
    bool isChained;

    /// <summary>The few components that care about a move, so that a figure's every step need not visit the rest.</summary>
    Component[] moveListeners = [];

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            SetPosePart(ref localPosition, value);
            RectOrNone?.FollowOwner();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set => SetPosePart(ref localRotation, value.Normalized);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set => SetPosePart(ref localScale, value);
    }

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public Vector3 LocalAngles
    {
        get => localRotation.Angles;
        set => LocalRotation = Quaternion.Euler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.PointToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            RefreshPose();
            return worldRotation;
        }
        set => LocalRotation = Parent is null ? value : Parent.Rotation.Inverted * value;
    }

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public Vector3 Angles
    {
        get => Rotation.Angles;
        set => Rotation = Quaternion.Euler(value);
    }

    /// <summary>The product of the local scales up the tree; exact unless a rotated child sits under an uneven scale.</summary>
    public Vector3 Scale => Parent is null ? localScale : localScale * Parent.Scale;

    public Vector3 Forward
    {
        get => Rotation * Vector3.UnitZ;
        set => Rotation = Quaternion.Looking(value);
    }

    public Vector3 Right => Rotation * Vector3.UnitX;

    public Vector3 Up => Rotation * Vector3.UnitY;

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            RefreshPose();
            return ref localToWorld;
        }
    }

    /// <summary>The identity when a scale of zero leaves no way back.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out Matrix4x4 inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 PointToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Sets the local position and yaw and gives the object back, for authoring in one expression.</summary>
    public SceneObject At(Vector3 position, float yaw = 0)
    {
        LocalPosition = position;
        LocalRotation = Quaternion.Euler(0, yaw, 0);
        return this;
    }

    public void LookAt(Vector3 point)
    {
        if (!point.Near(Position))
            Forward = point - Position;
    }

    /// <summary>Turns about the object's own axes.</summary>
    public void Turn(float pitch, float yaw, float roll) => LocalRotation *= Quaternion.Euler(pitch, yaw, roll);

    /// <summary>Swings position and rotation about a world axis through a point.</summary>
    public void Orbit(Vector3 center, Vector3 axis, float degrees)
    {
        var turn = Quaternion.Around(axis, degrees);
        Position = center + turn * (Position - center);
        Rotation = turn * Rotation;
    }

    internal void CopyPoseFrom(SceneObject source)
    {
        localPosition = source.localPosition;
        localRotation = source.localRotation;
        localScale = source.localScale;
    }

    void SetPosePart<T>(ref T part, T value)
        where T : struct, IEquatable<T>
    {
        if (part.Equals(value))
            return;
        RequireMainThread();
        part = value;
        InvalidatePose();
        RectOrNone?.Repaint();
    }

    /// <summary>Works out the local pose that keeps the world pose under another parent.</summary>
    void RebaseLocalPose(SceneObject? parent)
    {
        Vector3 position = Position, scale = Scale;
        Quaternion rotation = Rotation;
        Vector3 rebasedScale = scale / (parent?.Scale ?? Vector3.One);
        localPosition = parent?.PointToLocal(position) ?? position;
        localRotation = parent is null ? rotation : (parent.Rotation.Inverted * rotation).Normalized;
        localScale = rebasedScale.AllFinite ? rebasedScale : localScale;
    }

    void InvalidatePose()
    {
        if (poseIsStale)
            return;
        poseIsStale = true;
        InvalidateChildren();
        foreach (Component listener in moveListeners)
            listener.RunIfRunning(Callback.Moved);
    }

    void InvalidateChildren()
    {
        SceneObject? next = firstReadChild;
        firstReadChild = null;
        while (next is { } child)
        {
            next = child.nextReadSibling;
            child.nextReadSibling = null;
            child.isChained = false;
            child.InvalidatePose();
        }
    }

    void LeaveParentsChain()
    {
        if (!isChained)
            return;
        ref SceneObject? link = ref Parent!.firstReadChild;
        while (link is not null && link != this)
            link = ref link.nextReadSibling;
        if (link is null)
            return;
        link = nextReadSibling;
        nextReadSibling = null;
        isChained = false;
    }

    void RefreshPose()
    {
        if (!poseIsStale)
            return;
        var local = Matrix4x4.CreateFromQuaternion(localRotation);
        local.X *= localScale.X;
        local.Y *= localScale.Y;
        local.Z *= localScale.Z;
        local.Translation = localPosition;
        localToWorld = Parent is null ? local : local * Parent.LocalToWorld;
        worldRotation = Parent is null ? localRotation : Parent.worldRotation * localRotation;
        poseIsStale = false;
        if (Parent is null || isChained)
            return;
        isChained = true;
        nextReadSibling = Parent.firstReadChild;
        Parent.firstReadChild = this;
    }
}
