namespace Zuvan;

/// <summary>On a four-legged model: draws in the legs uphill and lets out the others, so that all feet are on the ground.</summary>
public sealed class SureFeet : Component
{
    /// <summary>How far up and down a foot looks for the ground, in metres.</summary>
    const float Sight = 0.75f;

    /// <summary>How far a leg draws in or stretches, in metres.</summary>
    const float Reach = 0.27f;
    const float Rate = 15;

    /// <summary>The topmost bone of each leg, which clips may turn but not move.</summary>
    public List<SceneObject> legs = [];
    public LayerMask groundMask;

    [Transient]
    Vector3[]? hips;

    // After the model has leaned with the ground.
    protected override void OnLateUpdate()
    {
        hips ??= [.. legs.Select(leg => leg.LocalPosition)];
        bool leaping = Owner.Parent?.Get<ZuvanMount>()?.jumping == true;
        float share = Maths.Clamp01(Clock.Delta * Rate);

        // An upright capsule stands off a slope, by more the steeper it is.
        float drop = leaping || Owner.Parent is not { } bearer ? 0 : Math.Clamp(GroundAbove(bearer.Position), -Reach, 0);
        Owner.LocalPosition = Owner.LocalPosition.LerpTo(Vector3.Up * drop, share);
        for (int i = 0; i < hips.Length; i++)
        {
            Vector3 foot = Owner.Position + Owner.Rotation * (hips[i] with { Y = 0 });
            float shift = leaping ? 0 : Math.Clamp(GroundAbove(foot), -Reach, Reach);
            legs[i].LocalPosition = legs[i].LocalPosition.LerpTo(hips[i] + Vector3.Up * shift, share);
        }
    }

    /// <summary>Below zero where the ground is lower; zero where there is none near, as in a jump.</summary>
    float GroundAbove(Vector3 point)
    {
        var down = new Ray(point + Vector3.Up * Sight, Vector3.Down);
        return Physics.CastRay(down, out CastHit hit, 2 * Sight, groundMask) ? Sight - hit.Distance : 0;
    }
}
