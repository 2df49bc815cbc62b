namespace Zuvan;

// Where the pointer finds the fallen.
public abstract partial class MobController3D
{
    /// <summary>So thin, the capsule that goes on standing there keeps no click from what is behind it.</summary>
    const float FallenRadius = 0.02f;

    /// <summary>What a creature's body can have to offer. Without any of it, clicks pass through.</summary>
    static readonly string[] remains = ["lootable", "skinnableLevel", "itemavailable"];

    /// <summary>The shape of the figure as it lies dead.</summary>
    public Collider? fallenShape;

    [Transient]
    float? standingRadius;

    bool IsOfUse => !Node!.PropertyExists("mobType")
        || Array.Exists(remains, property => Node.Properties.GetValueOrDefault(property) is not null);

    void LieDownOrGetUp()
    {
        fallenShape.OrNone?.Enabled = LiesDead && !isPlayer && IsOfUse;
        if (OwnMover is not { } body)
            return;
        standingRadius ??= body.Radius;
        body.Radius = LiesDead ? FallenRadius : standingRadius.Value;
    }
}
