/*
 * Checks music, death cries, spoken lines, area tracks and the mute switch by looking at which
 * sound sources are playing and with which clip. Two silent clips stand for all sounds, so a test
 * tells them apart by identity or name. Volumes and mutes are also read back from the preferences,
 * where they have to outlast the component that set them.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class WorldSoundTests : MobTest
{
    static readonly SoundClip one = Silence("One"), two = Silence("Two");

    /// <summary>
    /// Gathers the clips of the sources playing right now, so a source that was stopped or replaced
    /// drops out of the list.
    /// </summary>
    static List<SoundClip?> Sounding =>
        [.. Scenes.FindAll<SoundSource>().Where(source => source.IsPlaying).Select(source => source.Clip)];

    [Fact]
    public void TheVolumesStartAtAHalfAndOnlyAChangeIsAnnounced()
    {
        List<string> heard = Heard("MUSIC_VOLUME_ADJUSTED");
        SoundSystem.LoadSoundSettings();
        SoundSource last = Spawn<SoundSource>(source => source.Clip = two);
        SoundSystem.PlayMusic(Spawn<SoundSource>(source => source.Clip = one));
        SoundSystem.PlayMusic(last);
        // Setting the volume it already has announces nothing; only the step to 0.2 does, hence a
        // single entry in the list. The effects volume keeps its starting half.
        SoundSystem.MusicVolume = 0.5f;
        SoundSystem.MusicVolume = 0.2f;
        Step();

        Assert.Equal(["|"], heard);
        Assert.Equal([two], Sounding);
        Assert.Equal((0.2f, 0.5f), (last.Volume, Preferences.GetFloat("sound_volume", 0)));
    }

    [Theory]
    [InlineData("Female", true, "Two")]
    [InlineData("Female", false, "One")]
    [InlineData("Male", true, "One")]
    public void ADeathCryGoesByGenderWhereThereIsAChoice(string gender, bool hasFemale, string expected)
    {
        MobSoundSet voice = Body.Require<MobSoundSet>();
        voice.deathSound = [one];
        voice.deathSoundFemale = hasFemale ? [two] : [];
        // Gender and death arrive in one message, so the cry must be picked by the new gender.
        // With no female clips the ordinary list is used.
        Receive(Properties(PlayerOid, new() { ["gender"] = gender, ["deadstate"] = true }));
        Assert.Equal(expected, Assert.Single(Sounding)!.Name);

        // The cry plays on an object of its own, which has to be gone shortly after the clip ends.
        StepSeconds(one.Length + 0.1f);
        Assert.Null(Body.FindInTree("Audio"));
    }

    [Fact]
    public void ALineCutsOnlyThatOfTheSameSpeaker()
    {
        var lines = Spawn<ZuvanNpcAudioManager>(manager => manager.audio = [new("one", one), new("two", two)]);
        lines.PlayAudio("one", Body, oid: 1);
        lines.PlayAudio("one", Body, oid: 2);
        // Speaker 1 changes from the first clip to the second, while speaker 2 goes on with the
        // first. The unknown name that follows starts nothing and leaves a warning.
        lines.PlayAudio("two", Body, oid: 1);
        lines.PlayAudio("three", Body, oid: 3);

        Assert.Equal([one, two], Sounding);
        Assert.Contains(Logged.Warnings, warning => warning.Contains("Audi Clip Not Found three"));
    }

    [Theory]
    [InlineData(TrackPlayMode.LoopAll, "One Two One Two")]
    [InlineData(TrackPlayMode.PlayAll, "One Two Two One")]
    [InlineData(TrackPlayMode.PlayOne, "One One One Two")]
    public void AnAreaPicksItsTracksByItsModeThroughALongVisitAndAReturn(TrackPlayMode mode, string expected)
    {
        var area = Spawn<MusicAreaTrigger>(music =>
        {
            music.clips = [one, two];
            music.playMode = mode;
            music.secondsBetweenTracks = 2;
        });
        List<string> played = [];
        area.TriggerEntered(Legs.Controller!);
        for (int track = 0; track < 3; track++)
        {
            // Samples one second into the visit and then one clip length apart, so each sample
            // falls in the next track's turn. LoopAll gives One, Two, One; PlayAll stays on Two
            // once the list is through; PlayOne keeps One.
            StepSeconds(track == 0 ? 1 : one.Length);
            played.Add(area.Require<SoundSource>().Clip!.Name);
        }

        area.TriggerExited(Legs.Controller!);
        // Coming back adds the fourth name: LoopAll and PlayOne move on to Two, while PlayAll
        // begins again with One.
        area.TriggerEntered(Legs.Controller!);
        Assert.Equal(expected, string.Join(' ', [.. played, area.Require<SoundSource>().Clip!.Name]));
    }

    [Fact]
    public void EachScreenRemembersItsOwnMute()
    {
        AmbientSound Screen(bool login) =>
            SpawnFurnished<AmbientSound>(sound =>
            {
                sound.isLogin = login;
                sound.audioSource = Spawn<SoundSource>();
            });

        Screen(login: true).Toggle();
        // Both screens are new, so they can know of the earlier toggle only through the
        // preferences. The sign-in screen comes up silent, the character screen at full volume.
        AmbientSound signIn = Screen(login: true), characters = Screen(login: false);
        Step();
        Assert.Equal((0, 1), (signIn.audioSource!.Volume, characters.audioSource!.Volume));
        Assert.Equal(1, Preferences.GetInt("mute_login", 0));
    }

    static SoundClip Silence(string name) => Synth.Sound(name, new Tone(Wave.Sine, 440, 4, Volume: 0));
}
