namespace Zuvan.Engine;

/// <summary>A state machine, which starts in its first state.</summary>
public sealed record GraphLayer(IReadOnlyList<GraphState> States)
{
    /// <summary>It moves only these bones and those below them; with none named, all.</summary>
    public IReadOnlyList<string> Mask { get; init; } = [];

    /// <summary>
    /// Tried in order, before the current state's own. One that leads to the current state restarts it only on a trigger;
    /// otherwise, while it holds, it keeps out those after it.
    /// </summary>
    public IReadOnlyList<GraphTransition> FromAnyState { get; init; } = [];
}

public sealed record GraphState(string Name)
{
    /// <summary>One clip, or several to blend between. With none, the layers beneath show.</summary>
    public IReadOnlyList<BlendPoint> Clips { get; init; } = [];

    public string? BlendParameter { get; init; }

    /// <summary>About how long the blend takes to follow a jump in its parameter.</summary>
    public float BlendSeconds { get; init; } = 0.1f;

    public float Speed { get; init; } = 1;

    /// <summary>A float that multiplies the speed.</summary>
    public string? SpeedParameter { get; init; }

    /// <summary>Of the any-state transitions after its own, only those on a trigger can cut it short.</summary>
    public bool PlaysOut { get; init; }

    /// <summary>Tried in order.</summary>
    public IReadOnlyList<GraphTransition> Transitions { get; init; } = [];

    /// <summary>Each animator makes its own.</summary>
    public IReadOnlyList<Func<StateBehaviour>> Behaviours { get; init; } = [];
}

/// <summary>The clip that plays alone when the blend parameter has this value.</summary>
public readonly record struct BlendPoint(float At, MotionClip Clip)
{
    public static implicit operator BlendPoint((float At, MotionClip Clip) point) => new(point.At, point.Clip);
}

/// <summary>Taken when all of its conditions hold.</summary>
public sealed record GraphTransition(string To, params IReadOnlyList<When> Conditions)
{
    public const float UsualFade = 0.15f;

    /// <summary>It waits until the state has played this far: 1 is once through.</summary>
    public float NotBefore { get; init; }

    public float FadeSeconds { get; init; } = UsualFade;
}
