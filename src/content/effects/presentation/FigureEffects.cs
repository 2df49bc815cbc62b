/*
 * Fits a figure with its level-up, fading and hit parts, and builds the level-up and loot
 * templates. AddTo looks up the figure's AnimatorEventsManager, its speaker and any ShakeMonster
 * at the moment it is called, so these must be in place before it. Whether a ShakeMonster is found
 * decides if the hit reaction gets a collider.
 */
namespace Vorlesk.Content;

/// <summary>What can happen to any figure: it fades, is struck, gains a level, or leaves something to loot.</summary>
static class FigureEffects
{
    static readonly Color gold = Color.Hex(0xFFB030);

    static readonly SoundClip thud = Synth.Sound("Thud",
        new Tone(Wave.Sine, 150, 0.14f) { SlideTo = 55 }, new Tone(Wave.Noise, 1400, 0.07f) { SlideTo = 400 });

    /// <summary>
    /// The notes start at 0, 0.11, 0.22 and 0.33 seconds and last 0.5 each, so they run together
    /// into a chord that ends at 0.83, before its echo.
    /// </summary>
    static readonly SoundClip fanfare = Synth.Echoing("Level up", echo: 0.3f,
        [.. ((float[])[392, 494, 587, 784]).Select((pitch, i) => new Tone(Wave.Triangle, pitch, 0.5f) { Start = 0.11f * i })]);

    public static void AddTo(SceneObject figure, Breed breed) => figure
        .With<ZuvanLevelUp>()
        .With<ZuvanMobStealth>(fade =>
        {
            fade.spawnTime = 0.5f;
            fade.spawnTickNum = 15;
        })
        .With(HitReaction(figure, breed));

    public static SceneObject LevelUp()
    {
        // A base for the two layers of motes below; with copies it, so their changes do not touch
        // each other. The last mote is gone by 0.9 + 1 = 1.9 seconds.
        ParticleSettings rising = Particles.Motes(gold) with { Loops = false, Duration = 0.9f, Lifetime = (0.7f, 1) };
        SceneObject effect = new SceneObject("Level up").With(
            (Particles.Shockwave(gold) with { Lifetime = 0.9f, Size = 5.5f }).Emitter(EffectTextures.Ring).At(Vector3.Up * 0.1f),
            (Particles.Flash(gold) with { Lifetime = 0.7f, Size = 3.5f }).Emitter().At(Vector3.Up),
            (rising with { Rate = 70, Radius = 0.75f, Speed = (2, 3.6f) }).Emitter(EffectTextures.Star),
            (rising with { Rate = 50, Speed = (3, 5), Facing = ParticleFacing.Flight }).Emitter());
        SoundSource sound = effect.AddSpeaker(GameMixer.Current.Effects, reach: 30);
        sound.Clip = fanfare;
        // The sound belongs to the template, so each copy plays it on appearing and no caller has
        // to start it.
        sound.PlaysWhenEnabled = true;
        return effect.AsTemplate();
    }

    /// <summary>A ring would be taken for the target's.</summary>
    public static SceneObject Loot() => new SceneObject("Loot sparkle").With(
        (Particles.Motes(gold) with { Rate = 14, Speed = (0.4f, 0.9f), Size = (0.3f, 0.5f) }).Emitter(EffectTextures.Star)
        .At(Vector3.Up * 0.2f)).AsTemplate();

    /// <summary>Only a monster, which is what shakes, feels the blows that land on it.</summary>
    static SceneObject HitReaction(SceneObject figure, Breed breed)
    {
        // Six tenths of the way up the body: 1.2 for a breed 2 high.
        SceneObject sparks = (Particles.Sparks(Color.Hex(0xFF7A30)) with { Burst = 12 }).Emitter().Named("Hit reaction")
            .At(Vector3.Up * breed.Height * 0.6f);
        JmafManager reaction = sparks.Add<JmafManager>();
        reaction.particle = sparks.Require<ParticleEmitter>();
        reaction.shakeMonster = figure.GetInChildren<ShakeMonster>(includeInactive: true);
        reaction.audioSource = figure.Require<AnimatorEventsManager>().audioSource!;
        reaction.hit = thud;
        // Otherwise the sparks would fly once as the figure appears, with no blow struck.
        reaction.particle.PlaysOnEnable = false;
        // A figure without a ShakeMonster keeps the sparks and the reaction, but no collider
        // through which a blow could reach them.
        if (reaction.shakeMonster is null)
            return sparks;
        sparks.Layer = Layers.IgnoreRaycast;
        return sparks.With<SphereCollider>(body =>
        {
            body.Radius = breed.Radius;
            body.IsTrigger = true;
            body.IsPassive = true;
        });
    }
}
