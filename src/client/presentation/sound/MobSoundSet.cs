/*
 * Turns mob events into sounds: ClipsOf finds the pair of clip lists for an event, PlaySoundEvent
 * chooses one by the node's gender and plays a random clip from it. Calls come from outside or
 * from the watch on the node's deadstate, which ObjectNodeReady sets up.
 */
namespace Zuvan;

public enum MobSoundEvent
{
    Response = 0,
    Death = 1,
    Aggro = 2,
    Attack = 3,
    Jump = 4,
}

/// <summary>A mob's voice, on its object or a child of it. A female uses the usual clips where she has none of her own.</summary>
public sealed class MobSoundSet : Component
{
    public SoundClip[] responseSound = [], responseSoundFemale = [];
    public SoundClip[] deathSound = [], deathSoundFemale = [];
    public SoundClip[] aggroSound = [], aggroSoundFemale = [];
    public SoundClip[] attackSound = [], attackSoundFemale = [];
    public SoundClip[] jumpSound = [], jumpSoundFemale = [];
    public string mixerGroupName = "SFX";
    public int maxDistance = 100;

    ZuvanObjectNode? Node => Nearby<ZuvanNode>()?.Node;

    /// <summary>
    /// Call it once the node is there, since Node is looked up at this moment.
    /// </summary>
    public void ObjectNodeReady() => this.Watch(Node, "deadstate", HandleDeadState);

    public void DidJump() => PlaySoundEvent(MobSoundEvent.Jump);

    public void PlaySoundEvent(MobSoundEvent soundEvent)
    {
        var (usual, female) = ClipsOf(soundEvent);
        bool isFemale = Node?.Properties.GetValueOrDefault("gender") is "Female";
        // With two usual clips and no female ones, a female draws from the two. If the chosen list
        // is empty nothing plays, so Dice.Pick is not handed an empty one.
        if ((isFemale && female.Length > 0 ? female : usual) is not { Length: > 0 } clips)
            return;
        SceneObject anchor = Nearby<ZuvanMobAppearance>()?.GetSocketTransform("Root") ?? Owner;
        // The sound is made a child of the anchor so that it moves with the mob while it plays.
        PassingSound.Play(Dice.Pick(clips), anchor.Position, mixerGroupName, maxDistance).Owner.SetParent(anchor);
    }

    (SoundClip[] Usual, SoundClip[] Female) ClipsOf(MobSoundEvent soundEvent) => soundEvent switch
    {
        MobSoundEvent.Response => (responseSound, responseSoundFemale),
        MobSoundEvent.Death => (deathSound, deathSoundFemale),
        MobSoundEvent.Aggro => (aggroSound, aggroSoundFemale),
        MobSoundEvent.Attack => (attackSound, attackSoundFemale),
        MobSoundEvent.Jump => (jumpSound, jumpSoundFemale),
        _ => ([], []),
    };

    void HandleDeadState()
    {
        // Only a true value counts, so a deadstate that turns false is silent.
        if (Node?.CheckBooleanProperty("deadstate") == true)
            PlaySoundEvent(MobSoundEvent.Death);
    }

    /// <summary>
    /// Looks on its own object first and then on the direct parent, but no higher.
    /// </summary>
    T? Nearby<T>()
        where T : Component => Get<T>() ?? Owner.Parent?.Get<T>();
}
