namespace Vorlesk.Content;

/// <summary>
/// The game's mixer: a group for each volume slider, and what the window sounds like with and without the focus.
/// </summary>
public sealed class GameMixer
{
    static readonly GameLocal<GameMixer> current = new(() => new GameMixer());

    GameMixer()
    {
        Music = Mixer.Master.AddGroup("Music", "musicVol");
        Effects = Mixer.Master.AddGroup("SFX", "sfxVol");
        Interface = Mixer.Master.AddGroup("UI", "uiVol");
        Ambient = Mixer.Master.AddGroup("Ambient", "AmbientVol");
        Footsteps = Mixer.Master.AddGroup("Footsteps", "FootstepsVol");
        Focused = Mixer.Snapshot();
        Unfocused = Mixer.Snapshot((Mixer.Master, Mixer.Silence));
    }

    public static GameMixer Current => current.Value;

    public Mixer Mixer { get; } = new("masterVol") { Name = "Master" };

    public MixerGroup Music { get; }

    public MixerGroup Effects { get; }

    public MixerGroup Interface { get; }

    public MixerGroup Ambient { get; }

    public MixerGroup Footsteps { get; }

    public MixerSnapshot Focused { get; }

    public MixerSnapshot Unfocused { get; }
}
