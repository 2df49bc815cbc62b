/*
 * Plays the chosen sound from the character's MobSoundSet when the effect is due, then finishes,
 * even if there is no character or sound set.
 */
namespace Zuvan;

/// <summary>Has a character make one of its own sounds.</summary>
public sealed class CoordMobSoundEffect : DelayedEffect
{
    public MobSoundEvent soundEvent;

    public override void CancelCoordEffect() => Owner.Destroy();

    protected override void Begin(Props props)
    {
        LogExecuting("CoordAnimationEffect");
        ReadCastingMod(props);
        RunWhenDue();
    }

    protected override void Run()
    {
        Character?.GameObject?.Get<MobSoundSet>()?.PlaySoundEvent(soundEvent);
        Finish();
    }
}
