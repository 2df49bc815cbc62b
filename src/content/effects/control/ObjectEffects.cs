/*
 * Registers the door, chest and handling effects as resources, which Named fetches by the same
 * folder and name, so AddResources has to run first. A state effect sets the integer parameter
 * Open on the world object, 1 for open and 0 for closed, plays a matching sound and then removes
 * itself. An animator meant to answer must therefore read Open as an integer.
 */
namespace Vorlesk.Content;

/// <summary>The coordinated effects that show an interactive object's states, and the player at work on one.</summary>
static class ObjectEffects
{
    public const string DoorClosed = "DoorClosed", DoorOpen = "DoorOpen", ChestClosed = "ChestClosed", ChestOpen = "ChestOpen";

    /// <summary>A number, because a switch would be set back when the effect ends.</summary>
    public const string OpenParameter = "Open";

    const string Folder = "Content/CoordinatedEffects/";
    const string Handling = "Handling";
    const float Seconds = 1.5f;

    static readonly SoundClip creak = Synth.Sound("Creak",
        new Tone(Wave.Noise, 1800, 0.05f, 0.15f),
        new Tone(Wave.Sine, 310, 0.55f, 0.1f) { SlideTo = 470, Vibrato = 2, VibratoHertz = 38, Attack = 0.1f });

    static readonly SoundClip thud = Synth.Sound("Thud",
        new Tone(Wave.Sine, 120, 0.18f, 0.35f) { SlideTo = 55 }, new Tone(Wave.Noise, 900, 0.08f, 0.15f));

    public static void AddResources()
    {
        Resources.Add(Folder + DoorClosed, () => State(DoorClosed, open: false));
        Resources.Add(Folder + DoorOpen, () => State(DoorOpen, open: true));
        Resources.Add(Folder + ChestClosed, () => State(ChestClosed, open: false));
        // An opening chest uses the same swing and adds brass stars, held back 0.3 seconds so that
        // the lid is already moving when they fly.
        Resources.Add(Folder + ChestOpen, () => State(ChestOpen, open: true).Set<CoordAnimation>(glitter =>
        {
            glitter.particle = Particles.Sparks(Palette.Brass).Emitter(EffectTextures.Star).AsTemplate();
            glitter.particleDelay = 0.3f;
            glitter.additionalSlotY = 0.6f;
        }));
        // This one has no object type, parameter or sound set: it is a pose for whoever is at
        // work, and moving away breaks it off.
        Resources.Add(Folder + Handling, () => new SceneObject(Handling).With<CoordAnimation>(work =>
        {
            work.animationName = "Pointing";
            work.interruptWhenMoving = true;
            work.destroyWhenFinished = true;
        }));
    }

    public static SceneObject? Named(string name) => Resources.Load<SceneObject>(Folder + name);

    static SceneObject State(string name, bool open) => new SceneObject(name).With<CoordAnimation>(swing =>
    {
        swing.objectType = CoordSubject.WorldObject;
        swing.duration = Seconds;
        swing.destroyWhenFinished = true;
        swing.animationType = ParameterKind.Int;
        swing.animationName = OpenParameter;
        swing.animationIntValue = open ? 1 : 0;
        swing.genderIds = [VoicedEffect.AnyGender];
        swing.genderClips = [new() { soundClip = [open ? creak : thud] }];
        // The creak starts with the swing, while the thud waits 0.5 of the 1.5 seconds, to fall
        // when the door or lid comes to.
        swing.soundDelay = open ? 0 : 0.5f;
    });
}
