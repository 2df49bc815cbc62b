/*
 * Holds the live volumes and the current music source, and moves the volumes to and from the
 * preferences. LoadSoundSettings fills in missing preferences and then reads them. After that,
 * changes stay in memory until SaveSoundSettings stores them or ResetSoundSettings drops them.
 */
namespace Zuvan;

/// <summary>The volumes of music and effects, and the one music source that plays. Both are 0 until they are loaded.</summary>
public static class SoundSystem
{
    const string MusicKey = "music_volume";
    const string EffectsKey = "sound_volume";
    const float DefaultVolume = 0.5f;

    static readonly GameLocal<float> musicVolume = new(), soundEffectVolume = new();
    static readonly GameLocal<SoundSource?> music = new();

    public static float MusicVolume
    {
        get => musicVolume.Value;
        set
        {
            // Setting the same value again ends here, so listeners hear only of real changes.
            if (value == musicVolume.Value)
                return;
            musicVolume.Value = value;
            music.Value.OrNone?.Volume = value;
            ZuvanEventSystem.DispatchEvent(ClientEvents.MusicVolumeAdjusted, "", "");
        }
    }

    /// <summary>
    /// Handed out by reference, so a write goes straight to the stored value and raises no event.
    /// PlaySound reads it as each sound starts.
    /// </summary>
    public static ref float SoundEffectVolume => ref soundEffectVolume.Value;

    public static void LoadSoundSettings()
    {
        foreach (string key in (string[])[MusicKey, EffectsKey])
        {
            // Only a missing key gets the default, so a stored 0 stays 0.
            if (!Preferences.Has(key))
                Preferences.SetFloat(key, DefaultVolume);
        }

        ResetSoundSettings();
    }

    public static void SaveSoundSettings()
    {
        Preferences.SetFloat(MusicKey, MusicVolume);
        Preferences.SetFloat(EffectsKey, SoundEffectVolume);
        Preferences.Flush();
    }

    /// <summary>Goes back to what is stored.</summary>
    public static void ResetSoundSettings()
    {
        musicVolume.Value = Preferences.GetFloat(MusicKey, 0);
        SoundEffectVolume = Preferences.GetFloat(EffectsKey, 0);
    }

    /// <summary>Stops the music that is playing, and starts this, if any.</summary>
    public static void PlayMusic(SoundSource? musicSource)
    {
        music.Value.OrNone?.Stop();
        // A null source is kept too, which is how a caller just stops the music.
        music.Value = musicSource;
        // Lets go of a source that was destroyed, so that this static does not hold on to it.
        Scenes.SweepAfterLoads(static () => music.Value = music.Value.OrNone);
        PlayAt(MusicVolume, musicSource);
    }

    public static void PlaySound(SoundSource? soundSource) => PlayAt(SoundEffectVolume, soundSource);

    static void PlayAt(float volume, SoundSource? source)
    {
        // The volume comes first, so that the sound does not begin at the source's old one.
        source?.Volume = volume;
        source?.Play();
    }
}
