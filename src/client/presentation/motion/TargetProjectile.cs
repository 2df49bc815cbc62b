namespace Zuvan;

/// <summary>Flies in a curve to a point that may move, and strikes there.</summary>
public sealed class TargetProjectile : Component
{
    const float LongestFlight = 5;

    public float speed = 25;

    /// <summary>A template that is shown at the launch.</summary>
    public SceneObject? flash;

    /// <summary>Trails and smoke that are left behind to fade by themselves.</summary>
    public SceneObject[] Detached = [];
    public SceneObject? target;
    public Vector3 targetOffset;

    /// <summary>The most degrees by which it strays from the straight line.</summary>
    public float sideAngle = 15, upAngle = 15;

    /// <summary>Switched on when it arrives.</summary>
    public Collider? jmafCollider;

    float randomUpAngle, randomSideAngle;

    /// <summary>Only the first call counts.</summary>
    public void UpdateTarget(SceneObject targetPosition) => target ??= targetPosition;

    protected override void OnStart()
    {
        if (flash?.Clone(Owner.Position, Quaternion.Looking(Owner.Forward)) is { } shown)
            shown.Destroy(shown.GetInChildren<ParticleEmitter>()?.Duration ?? 0);
        randomUpAngle = Dice.Range(0, upAngle);
        randomSideAngle = Dice.Range(-sideAngle, sideAngle);
        Owner.Destroy(LongestFlight);
    }

    protected override void OnUpdate()
    {
        if (target is null)
        {
            Log.Error("Target NULL projectile");
            ReleaseDetached();
        }
        else if (target.Alive)
        {
            FlyTo(target.Position + targetOffset);
        }
        else
        {
            End();
        }
    }

    // The same bend is given to each frame's fresh direction, so the curve closes in.
    void FlyTo(Vector3 aim)
    {
        Vector3 way = aim - Owner.Position;
        way = Quaternion.Around(Vector3.Cross(way, Vector3.Up), randomUpAngle) * way;
        way = Quaternion.Around(Vector3.Up, randomSideAngle) * way;
        float step = speed * Clock.Delta;
        if (way.Length() > step)
        {
            Owner.Position += way.Normalized * step;
            Owner.Rotation = Quaternion.Looking(way);
            return;
        }

        // At a low frame rate the last step is a long one, and the blow must land on the target.
        Owner.Position = aim;
        jmafCollider?.Enabled = true;
        End();
    }

    void End()
    {
        ReleaseDetached();
        Owner.Destroy();
    }

    void ReleaseDetached()
    {
        foreach (SceneObject part in Detached)
            part.OrNone?.SetParent(null);
    }
}
