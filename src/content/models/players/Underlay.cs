namespace Vorlesk.Content;

/// <summary>Worn on the back, and keeps what hangs there on top of itself.</summary>
sealed class Underlay : Component
{
    SceneObject? Slings => Owner.Parent?.FindInTree(HumanSockets.Slings);

    protected override void OnEnable() => Lift(new(0, 0, -0.075f), new(6.5f, 0, 0));

    protected override void OnDisable() => Lift(default, default);

    void Lift(Vector3 position, Vector3 angles)
    {
        if (Slings is { } slings)
            (slings.LocalPosition, slings.LocalAngles) = (position, angles);
    }
}
