/*
 * Keeps a table from template name to building method and registers each entry as a resource under
 * one folder. A building method gets an empty named object and adds effect components through the
 * helpers at the end: Animating for a figure's animation, Showing for a visual, Drawing for
 * weapons, Crying and Sounding for sound. The helpers fill in defaults first and then run the
 * caller's set-up, so the caller has the last word. When parts differ in length, the ones that end
 * early must have destroyWhenFinished off.
 */
using static Zuvan.CoordinatedEffectTarget;

namespace Vorlesk.Content;

/// <summary>
/// The templates that a server invokes by name. The first of a template's effects to finish takes the others with it, so
/// they share one duration, or only one of them removes the object.
/// </summary>
public static partial class CoordinatedEffects
{
    const string Folder = "Content/CoordinatedEffects/";
    /// <summary>
    /// Slot names go to the components as plain text, so spelling and spaces count.
    /// </summary>
    const string Root = "Root", Torso = "Torso", MainHand = "Main Hand", OffHand = "Off Hand";
    /// <summary>
    /// Also the greatest distance of a missile, through Aim, so a change here alters more than
    /// sound.
    /// </summary>
    const int Earshot = 40;

    /// <summary>Long enough for an animator to see the switch, and short enough for the next blow to set it again.</summary>
    const float SwitchHeld = 0.3f;

    /// <summary>
    /// The key is the last part of the resource path and also the name of the object. Nothing is
    /// built when the table is filled. A repeated key would silently replace the earlier entry,
    /// since the indexer raises no error.
    /// </summary>
    static readonly OrderedDictionary<string, Func<SceneObject, SceneObject>> templates = new()
    {
        ["Swing"] = Swing,
        ["Cleave"] = Cleave,
        ["Hit"] = Hit,
        ["Flash"] = Flash,
        ["Shake"] = Shake,
        ["Dodge"] = Dodge,
        ["Leap"] = Leap,
        ["Cast"] = Cast,
        ["Heal"] = effect => Blessing(effect, SpellVisuals.Healing(), CombatSounds.Heal),
        ["Buff"] = effect => Blessing(effect, SpellVisuals.Empowering(), CombatSounds.Buff),
        ["Barrier"] = Barrier,
        ["Firebolt"] = Firebolt,
        ["Spark"] = Spark,
        ["Arrow"] = Arrow,
        ["AimedBolt"] = AimedBolt,
        ["ThrowWeapon"] = ThrowWeapon,
        ["Spikes"] = Spikes,
        ["Firestorm"] = Firestorm,
        ["PlayWaveAnimation"] = Greeting,
        ["Draw"] = Draw,
        ["Sheathe"] = Sheathe,
        ["Turn"] = Turn,
    };

    /// <summary>
    /// In the order of the table above.
    /// </summary>
    public static IReadOnlyList<string> Names => templates.Keys;

    /// <summary>
    /// Each lambda keeps the name and method of its own turn of the loop, and builds only when the
    /// resource is asked for: "Swing" becomes "Content/CoordinatedEffects/Swing".
    /// </summary>
    public static void AddResources()
    {
        foreach (var (name, build) in templates)
            Resources.Add(Folder + name, () => build(new(name)));
    }

    /// <summary>
    /// The blow and the cry both last 1 second, so neither cuts the other short. The two weapon
    /// parts from Drawing do not count, as they never remove the object.
    /// </summary>
    static SceneObject Swing(SceneObject effect) => effect.Drawing()
        .Animating("Attack", seconds: 1, blow =>
        {
            blow.particle = BlowVisuals.Slash();
            blow.particleDelay = 0.22f;
        })
        .Crying(seconds: 1);

    /// <summary>
    /// Both durations must change together, as in Swing.
    /// </summary>
    static SceneObject Cleave(SceneObject effect) => effect.Drawing()
        .Animating("SpecialAttack", seconds: 1.3f, blow =>
        {
            blow.particle = BlowVisuals.Whirl();
            blow.particleDelay = 0.25f;
            blow.Sounding(CombatSounds.Whirl);
        })
        .Crying(seconds: 1.3f);

    /// <summary>
    /// Adds the flinch to everything that Flash does, and lasts the same 0.7 seconds so that the
    /// two end together.
    /// </summary>
    static SceneObject Hit(SceneObject effect) => Flash(effect)
        .Animating("Wound", seconds: 0.7f, flinch =>
        {
            flinch.target = Target;
            flinch.lookAtTarget = false;
        });

    /// <summary>A hit without the flinch, which would take the place of a pose that is being held.</summary>
    static SceneObject Flash(SceneObject effect) => effect
        .Showing(BlowVisuals.Impact(), Torso, seconds: 0.7f, flash =>
        {
            flash.target = Target;
            // Impact sets its wound 0.35 along +Z, so the way the visual is turned decides on
            // which side of the body it appears.
            flash.hitLookAt = true;
            flash.Sounding(CombatSounds.Blows);
        });

    /// <summary>
    /// The second part has no visual. It is there for its sound, and for the 0.8 seconds after
    /// which the object goes.
    /// </summary>
    static SceneObject Shake(SceneObject effect) => effect
        .With<ZuvanShakeCamera>(shake =>
        {
            shake.ShakePower = new(0.05f, 0.16f, 0);
            shake.range = 30;
        })
        .Showing(null, Root, seconds: 0.8f, rumble => rumble.Sounding(CombatSounds.Rumble));

    /// <summary>
    /// The roll covers about 9 * 0.5 = 4.5 units. The dust lasts for the same half second, while
    /// the animation keeps the object for 1.2.
    /// </summary>
    static SceneObject Dodge(SceneObject effect) => effect
        .With<CoordLockMove>(roll =>
        {
            roll.dodgeCharacter = true;
            roll.moveSpeed = 9;
            roll.lockMove = 0.5f;
            roll.duringTime = 0.5f;
        })
        .Animating("Dodge", seconds: 1.2f, roll =>
        {
            roll.particle = BlowVisuals.Dust(seconds: 0.5f);
            roll.lookAtTarget = false;
            roll.Sounding(CombatSounds.Rush);
        });

    /// <summary>
    /// Covers about 12 * 0.55 = 6.6 units. No animation is played here; the movement and the two
    /// visuals make up the whole leap.
    /// </summary>
    static SceneObject Leap(SceneObject effect) => effect
        .With<CoordLockMove>(leap =>
        {
            leap.jumpCharacter = leap.moveCharacter = true;
            leap.moveSpeed = 12;
            leap.lockMove = 0.55f;
            leap.duringTime = 0.55f;
        })
        .Showing(BlowVisuals.TakeOff(), Root, seconds: 1.2f, dust => dust.parentSlot = false)
        .Showing(BlowVisuals.Slipstream(), Torso, seconds: 0.7f, rush =>
        {
            // This part ends at 0.7 seconds and would otherwise take the dust away with it, half a
            // second early.
            rush.destroyWhenFinished = false;
            rush.Sounding(CombatSounds.Rush);
        });

    static SceneObject Greeting(SceneObject effect) =>
        effect.Animating("Waving", seconds: 2, wave =>
        {
            // Held for most of the 2 seconds in place of the usual 0.3, so that the wave is not
            // broken off.
            wave.animationLength = 1.8f;
            wave.lookAtTarget = false;
        });

    /// <summary>No blow follows that would remove the effect.</summary>
    static SceneObject Draw(SceneObject effect) => effect.Drawing().With<CoordGetWeapon>(end => end.duration = 1);

    /// <summary>
    /// A single part, so it may remove the object itself once its second is over.
    /// </summary>
    static SceneObject Sheathe(SceneObject effect) => effect.With<CoordGetWeapon>(rest =>
    {
        rest.moveAllWeaponSlotToRest = true;
        rest.duration = 1;
    });

    /// <summary>The caster turns to the target, and does nothing else.</summary>
    static SceneObject Turn(SceneObject effect) => effect.With<CoordGetWeapon>(turn =>
    {
        // A weapon effect used for its turning alone: no slot is named, so no weapon is moved.
        turn.lookAtTarget = turn.noTrail = true;
        turn.duration = 0.1f;
    });

    extension(SceneObject effect)
    {
        /// <summary>The caster turns to the target, and its animator's switch is flicked.</summary>
        SceneObject Animating(string parameter, float seconds, Action<CoordAnimation>? setUp = null) =>
            effect.With<CoordAnimation>(animation =>
            {
                animation.animationName = parameter;
                // A trigger-like default. Poses that must last, as in Cast and Greeting, set a
                // longer one.
                animation.animationLength = SwitchHeld;
                animation.duration = seconds;
                animation.slot = Root;
                animation.lookAtTarget = animation.useCastingModToActivationDelayMod = true;
                // Must stay last, or the defaults above would undo what the caller has set.
                setUp?.Invoke(animation);
            });

        // The visual may be null, for a part that only carries a sound. The caller's set-up runs
        // after the defaults here too.
        SceneObject Showing(SceneObject? visual, string slot, float seconds, Action<CoordParticleEffect>? setUp = null) =>
            effect.With<CoordParticleEffect>(shown =>
            {
                shown.particleObject = visual;
                shown.slot = slot;
                shown.duration = seconds;
                setUp?.Invoke(shown);
            });

        /// <summary>The caster takes up whatever it carries for either hand.</summary>
        SceneObject Drawing()
        {
            // One component per hand, since the field holds a single slot name.
            foreach (string hand in (string[])[MainHand, OffHand])
                effect.Add<CoordGetWeapon>(draw =>
                {
                    draw.slotMoveFromRestToMain = hand;
                    // Otherwise the drawing, which is over first, would remove the object before
                    // the blow.
                    draw.destroyWhenFinished = false;
                });
            return effect;
        }

        // The seconds should be those of the animation beside it, as this part can remove the
        // object too.
        SceneObject Crying(float seconds) =>
            effect.With<CoordMobSoundEffect>(cry =>
            {
                cry.soundEvent = MobSoundEvent.Attack;
                cry.duration = seconds;
            });
    }

    /// <summary>
    /// Registers one set of clips for any gender. It assigns and does not append, so a second call
    /// on the same effect replaces the first one's clips.
    /// </summary>
    static void Sounding(this VoicedEffect effect, params IEnumerable<SoundClip> clips)
    {
        effect.genderIds = [VoicedEffect.AnyGender];
        effect.genderClips = [new() { soundClip = [.. clips] }];
        effect.maxDistance = Earshot;
    }
}
