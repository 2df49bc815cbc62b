/*
 * Stands in for a real mob controller in client tests by writing down calls instead of acting on
 * them. Calls arrive on the object, and a test then reads them back in order from one list; both
 * move methods return the zero vector, so the object stays put.
 */
namespace Zuvan.Tests;

/// <summary>A mob controller that moves nothing, and notes what the world manager tells its object.</summary>
public sealed class PuppetController : ZuvanMobController
{
    public List<string> Told { get; } = [];

    /// <summary>
    /// StartTarget, StopTarget and despawn override nothing, so renaming one brings no compiler
    /// error from the base class, yet it changes the recorded text, because nameof follows the
    /// method.
    /// </summary>
    public void StartTarget() => Told.Add(nameof(StartTarget));
    public void StopTarget() => Told.Add(nameof(StopTarget));
    public void despawn() => Told.Add(nameof(despawn));

    public override Vector3 MoveMob() => default;
    public override Vector3 MovePlayer() => default;
    public override void LockMove(long oid, float duration, bool toggleState) => Told.Add(nameof(LockMove));
    public override void PlayAnimation(string animationName, float length, string modSpeedParam, float modSpeed) =>
        Told.Add(animationName);

    public override void PlayAnimation(
        string animationName, float length, string modSpeedParam, float modSpeed, bool isToggle, bool toggleState) =>
        Told.Add(animationName);

    public override void PlayAnimationFloat(string animationName, float value, float length, float valueAfter) =>
        Told.Add(animationName);
    public override void PlayAnimationTrigger(string animationName, string modSpeedParam, float modSpeed) =>
        Told.Add(animationName);
    public override void PlayAnimationInt(string animationName, int value, float length, int valueAfter) =>
        Told.Add(animationName);
    public override void PlayMeleeAttackAnimation(string attackType, string result) => Told.Add(attackType);
    public override void PlayMeleeRecoilAnimation(string result) => Told.Add(result);
    /// <summary>
    /// Water regions go to the inherited waterRegions and leave no entry in Told.
    /// </summary>
    public override void WaterRegionEntered(int id) => waterRegions.Add(id);
    public override void WaterRegionLeft(int id) => waterRegions.Remove(id);
}
