namespace Zuvan;

/// <summary>
/// Shakes the player's camera when the effect's character is near it: one jolt, or after a delay a tremor. It never removes
/// its object: another effect of the template must.
/// </summary>
public sealed class ZuvanShakeCamera : DelayedEffect
{
    public Vector3 ShakePower = Vector3.Up;

    /// <summary>Seconds of the tremor.</summary>
    public float activationDuration = 0.5f;
    public float range = 50;

    [Transient]
    ZuvanObjectNode? node;

    public override void CancelCoordEffect()
    {
    }

    protected override void Begin(Props props)
    {
        node = Character;
        RunWhenDue();
    }

    protected override void Run()
    {
        if (node?.GameObject is { } body && Camera.Main is { } camera &&
            Vector3.Distance(body.Position, camera.Owner.Position) <= range)
            ClientAPI.GetInputController()?.Owner.Send("Shake", ShakePower);
    }

    protected override void OnUpdate()
    {
        if (activationTime != 0 && Clock.Now > activationTime && Clock.Now < activationTime + activationDuration)
            Run();
    }
}
