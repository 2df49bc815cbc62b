/*
 * Sets up the templates for spells, shots and thrown weapons. Most of those that launch something
 * have two parts: Launching plays the caster's animation and leaves the object alone when it ends,
 * and a missile or a line of spikes, delayed by LaunchTime, goes on from there. Aim holds what
 * both kinds of missile share, and Homing adds a target to it. The visuals come from SpellVisuals
 * and BlowVisuals, and the table in the other half of the class gives each method its name.
 */
using static Zuvan.CoordinatedEffectTarget;

namespace Vorlesk.Content;

public static partial class CoordinatedEffects
{
    /// <summary>Seconds into a cast or a shot at which the hands let go.</summary>
    const float LaunchTime = 0.45f;
    const float MissileSpeed = 25;
    /// <summary>
    /// Shared by the rain and the blaze in Firestorm, so that the fire breaks out as the first
    /// drops land.
    /// </summary>
    const float FireFallTime = 0.5f;

    /// <summary>The server ends the shield sooner. This is for the case that its word never comes.</summary>
    const float LongestShield = 31;

    /// <summary>It lasts as long as the invocation's "length" says, or until it is cancelled.</summary>
    static SceneObject Cast(SceneObject effect) => effect
        .Animating("Casting", seconds: 1.5f, channel =>
        {
            // Replaces the short SwitchHeld that Animating sets, so the casting pose is held and
            // not just triggered.
            channel.animationLength = 1.5f;
            channel.particle = SpellVisuals.Circle();
            channel.loopSound = true;
            // The sound starts again just as the clip runs out, which leaves neither a gap nor an
            // overlap.
            channel.soundRepeatTime = CombatSounds.Gather.Length;
            channel.Sounding(CombatSounds.Gather);
        })
        .Showing(SpellVisuals.HandGlow(), MainHand, seconds: 1.5f)
        .Showing(SpellVisuals.HandGlow(), OffHand, seconds: 1.5f);

    /// <summary>
    /// Serves both Heal and Buff, which differ in visual and sound. It has one part, so the 2
    /// seconds alone decide when the object goes.
    /// </summary>
    static SceneObject Blessing(SceneObject effect, SceneObject visual, SoundClip sound) =>
        effect.Showing(visual, Root, seconds: 2, blessing =>
        {
            blessing.target = Target;
            blessing.Sounding(sound);
        });

    // A looping particle lives for its repeat time, so the bubble stays long after the effect that made it.
    static SceneObject Barrier(SceneObject effect) => effect.Animating("Cast", seconds: 1.5f, shield =>
    {
        // Animating is written for a caster who turns to the target. Here the target itself is the
        // subject, so the turning is switched off.
        shield.target = Target;
        shield.lookAtTarget = false;
        shield.particle = SpellVisuals.Bubble("Barrier");
        shield.loopParticle = true;
        shield.particleRepeatTime = LongestShield;
        shield.Sounding(CombatSounds.Barrier);
    });

    /// <summary>
    /// The missile is the part that removes the object, as Launching gives up that right.
    /// </summary>
    static SceneObject Firebolt(SceneObject effect) => effect.Launching("Cast").Homing(bolt =>
    {
        bolt.projectileObject = SpellVisuals.Fireball();
        bolt.hitObject = SpellVisuals.FireBurst();
        bolt.projectileSound = [CombatSounds.Flames];
        bolt.hitSound = [CombatSounds.Blast];
    });

    static SceneObject Spark(SceneObject effect) => effect.Launching("Cast").Homing(bolt =>
    {
        bolt.projectileObject = SpellVisuals.BallLightning();
        bolt.hitObject = SpellVisuals.Discharge();
        bolt.projectileSound = [CombatSounds.Crackle];
        bolt.hitSound = [CombatSounds.Zap];
    });

    /// <summary>
    /// Drawing comes first so that the weapons are in hand for the shot.
    /// </summary>
    static SceneObject Arrow(SceneObject effect) => effect.Drawing().Launching("Attack").Homing(arrow =>
    {
        // Overrides the main hand that Aim has set, which works because Homing runs this set-up
        // last.
        arrow.casterSlot = OffHand;
        arrow.projectileObject = BlowVisuals.Arrow();
        arrow.projectileSound = [CombatSounds.Rush];
        arrow.hitSound = [CombatSounds.Thunk];
    });

    // "Attack" draws a bow, and casts with a staff.
    static SceneObject AimedBolt(SceneObject effect) => effect.Drawing().Launching("Attack")
        .With<CoordProjectile3DEffect>(lance =>
        {
            // Called directly, since this missile does not go through Homing and gets no target
            // slot. It must stay first, or it would overwrite settings made below it.
            Aim(lance);
            lance.projectileObject = SpellVisuals.Lance();
            lance.hitObject = SpellVisuals.Shatter();
            lance.projectileSound = [FigureSounds.Bolt];
            lance.hitSound = [CombatSounds.Shatter];
        });

    static SceneObject ThrowWeapon(SceneObject effect) => effect.Drawing()
        .Launching("Backhand", hurl =>
        {
            // The sound waits for the moment at which the weapon leaves the hand.
            hurl.soundDelay = LaunchTime;
            hurl.Sounding(CombatSounds.Spin);
        })
        .Homing(weapon =>
        {
            // The weapon itself is the missile, hence no projectileObject.
            weapon.projectileWeaponObject = weapon.ObjectReturnToCaster = weapon.rotateObject = true;
            weapon.rotateSpeed = 1300;
            weapon.hideWeapon = true;
            weapon.hideTime = 0.3f;
            weapon.hitSound = [FigureSounds.Pick];
        });

    static SceneObject Spikes(SceneObject effect) => effect.Launching("SpecialAttack").With<CoordSpawnEffect>(line =>
    {
        line.activationDelay = LaunchTime;
        line.useCastingModToActivationDelayMod = true;
        line.spawnJump = 0.9f;
        line.TimeSpawn = 0.03f;
        // As long as the clip that raises and sinks the stones. A shorter life would cut them off
        // in sight.
        line.spawnLifeTime = SpellVisuals.SpikeSeconds;
        line.targetSlot = Root;
        line.hitSlot = Root;
        line.spawnObject = SpellVisuals.Spikes(size: 0.8f);
        // The field takes the emitter and not its object, so Rubble and Quake must have a
        // ParticleEmitter on their topmost object.
        line.spawnParticle = SpellVisuals.Rubble().Get<ParticleEmitter>();
        line.hitObject = [SpellVisuals.Spikes(size: 1.7f)];
        line.hitParticle = SpellVisuals.Quake().Get<ParticleEmitter>();
        line.spawnSound = CombatSounds.Crack;
        line.hitSound = CombatSounds.Rumble;
    });

    static SceneObject Firestorm(SceneObject effect)
    {
        // One duration for the cast, the rain and the blaze, because the first part to finish
        // removes the rest.
        const float Seconds = 2.5f;
        return effect.Animating("Cast", Seconds, cast => cast.lookAtTarget = false)
            .With<CoordAnimation>(rain => AtPlace(rain, SpellVisuals.FireRain(FireFallTime), CombatSounds.Flames, delay: 0))
            .With<CoordAnimation>(blaze => AtPlace(blaze, SpellVisuals.Blaze(), CombatSounds.Blast, FireFallTime));

        static void AtPlace(CoordAnimation part, SceneObject visual, SoundClip sound, float delay)
        {
            // Ties the part to the chosen place, where the other templates follow a figure.
            part.objectType = CoordSubject.Location;
            part.particle = visual;
            part.activationDelay = delay;
            part.duration = Seconds;
            part.Sounding(sound);
        }
    }

    /// <summary>
    /// Takes the base type, so that homing and free-flying missiles can both use it. It writes
    /// plain defaults and has to run before a template's own settings.
    /// </summary>
    static void Aim(ProjectileEffect missile)
    {
        missile.activationDelay = LaunchTime;
        // Animating sets the same flag, so the launch and the animation answer alike to a change
        // in casting speed.
        missile.useCastingModToActivationDelayMod = true;
        missile.speed = MissileSpeed;
        missile.duration = 1.2f;
        missile.casterSlot = MainHand;
        missile.hitSlot = Torso;
        missile.maxDistance = missile.hitMaxDistance = Earshot;
    }

    extension(SceneObject effect)
    {
        /// <summary>The caster's part. It leaves the object to what is launched, however long that is under way.</summary>
        SceneObject Launching(string parameter, Action<CoordAnimation>? setUp = null) =>
            effect.Animating(parameter, seconds: 1.5f, animation =>
            {
                animation.destroyWhenFinished = false;
                setUp?.Invoke(animation);
            });

        // The order is Aim, then the target, then the caller's set-up, which can therefore
        // override either.
        SceneObject Homing(Action<CoordProjectileEffect> setUp) => effect.With<CoordProjectileEffect>(missile =>
        {
            Aim(missile);
            missile.targetSlot = Torso;
            missile.forceToHitSlot = true;
            setUp(missile);
        });
    }
}
