namespace Zuvan.Engine;

/// <summary>A piece of animation. It never changes once made, so any number of games can share it. Times are seconds.</summary>
public sealed class MotionClip : Asset
{
    const float Shortest = 1e-3f;

    public required float Length { get; init => field = value > Shortest ? value : Shortest; }

    /// <summary>A clip that does not loop holds its last pose.</summary>
    public bool Loops { get; init; }

    /// <summary>The keys are changes to each bone's rest pose, so the clip fits skeletons of any build.</summary>
    public bool FromRest { get; init; }

    public BoneTrack[] Bones { get; init; } = [];

    public ValueTrack[] Values { get; init; } = [];

    public ClipEvent[] Events { get; init => field = [.. value.OrderBy(cue => cue.Time)]; } = [];
}

/// <summary>
/// The local pose of the first object of that name under the animated one; an empty name is that object itself.
/// </summary>
public sealed record BoneTrack(
    string Bone, Keys<Vector3>? Position = null, Keys<Quaternion>? Rotation = null, Keys<Vector3>? Scale = null);

/// <summary>A number on the object of that name, found as a bone is.</summary>
public sealed record ValueTrack(string Target, AnimatedValue Value, Curve Curve);

/// <summary>A message to the animated object, sent each time the clip passes that moment.</summary>
public sealed record ClipEvent(float Time, string Method, object? Argument = null);
