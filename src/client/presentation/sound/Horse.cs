/*
 * Gives each sound event a method of its own, which plays one clip on the shared source. Running
 * and the two steps go through Stamp, which starts the particles as well. A missing source or
 * emitter makes its part of the call do nothing.
 */
namespace Zuvan;

/// <summary>The sounds and dust that a horse's clips call for.</summary>
public sealed class Horse : Component
{
    public SoundSource? audioSource;
    public SoundClip? horse_damage, horse_dead, horse_run, horse_stop, horse_walk;
    public SoundClip? wait1, wait2, spawn_sound, step1, step2;
    public ParticleEmitter? particle1;

    public void PlaySoundhorse_special() => Play(spawn_sound);

    public void PlaySoundhorse_damage() => Play(horse_damage);

    public void PlaySoundhorse_dead() => Play(horse_dead);

    public void PlaySoundhorse_run() => Stamp(horse_run);

    public void PlaySoundhorse_stop() => Play(horse_stop);

    public void PlaySoundhorse_walk() => Play(horse_walk);

    public void PlaySoundhorsesnort() => Play(wait1);

    public void PlaySoundhorsesqueal() => Play(wait2);

    public void PlaySoundStep1() => Stamp(step1);

    public void PlaySoundStep2() => Stamp(step2);

    public void PlayParticle1() => particle1?.Play();

    /// <summary>
    /// The special sound is spawn_sound, so it is heard at the start as well as on its event.
    /// </summary>
    protected override void OnStart() => PlaySoundhorse_special();

    void Play(SoundClip? clip) => audioSource?.PlayOnce(clip);

    /// <summary>
    /// The dust does not hang on the sound: with no audioSource the particles still start.
    /// </summary>
    void Stamp(SoundClip? clip)
    {
        Play(clip);
        PlayParticle1();
    }
}
