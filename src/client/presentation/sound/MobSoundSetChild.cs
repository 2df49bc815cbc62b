/*
 * Relays events to the MobSoundSet on the direct parent, as they are or translated from a name by
 * PlaySound. With no parent, or no sound set on it, the call is dropped.
 */
namespace Zuvan;

/// <summary>On a mob's model: passes its animation events up to the mob's voice.</summary>
public sealed class MobSoundSetChild : Component
{
    public void PlaySoundEvent(MobSoundEvent soundEvent) => Owner.Parent?.Get<MobSoundSet>()?.PlaySoundEvent(soundEvent);

    public void DidJump() => PlaySoundEvent(MobSoundEvent.Jump);

    public void PlaySound(string name)
    {
        // The match is exact: "jump" plays, while "Jump" becomes null and is ignored.
        MobSoundEvent? named = name switch
        {
            "jump" => MobSoundEvent.Jump,
            "response" => MobSoundEvent.Response,
            "death" => MobSoundEvent.Death,
            "aggro" => MobSoundEvent.Aggro,
            "attack" => MobSoundEvent.Attack,
            _ => null,
        };
        if (named is { } soundEvent)
            PlaySoundEvent(soundEvent);
    }
}
