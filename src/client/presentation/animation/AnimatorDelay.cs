namespace Zuvan;

/// <summary>Holds its object's animator back for a moment after the object is made.</summary>
public sealed class AnimatorDelay : Component
{
    const float Seconds = 0.2f;

    protected override void OnStart()
    {
        if (Get<Animator>() is not { Graph: { } graph } animator)
            return;
        animator.Graph = null;
        RunAfter(Seconds, () => animator.Graph = graph);
    }
}
