namespace Zuvan;

/// <summary>On a monster's model, below its object: shakes it when it is struck.</summary>
public sealed class ShakeMonster : Component
{
    public float shakeDuration = 0.5f;

    /// <summary>In metres.</summary>
    public float shakeMagnitude = 0.5f;

    Vector3 restingAt;

    public void TriggerShake() => StartRoutine(Shake());

    /// <summary>An animation event that holds the monster for so many seconds.</summary>
    public void NoMove(int i) => Owner.Parent?.Get<ZuvanMecanimMobController3D>()?.NoMove(i);

    protected override void OnCreate() => restingAt = Owner.LocalPosition;

    IEnumerator<Wait> Shake()
    {
        for (float passed = 0; passed < shakeDuration; passed += Clock.Delta)
        {
            Owner.LocalPosition = new(Dice.Range(-1f, 1f) * shakeMagnitude, Dice.Range(-1f, 1f) * shakeMagnitude, restingAt.Z);
            yield return Wait.Frame;
        }

        Owner.LocalPosition = restingAt;
    }
}
