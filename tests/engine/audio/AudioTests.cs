/*
 * Listens to the mixed output of sound sources and compares it with the level of a constant clip.
 * Playing connects the audio and starts a looping source; Listen steps one frame and mixes a
 * buffer; AssertHeard turns the last frame of that buffer into a share of Level for each ear.
 * Since each of these checks moves time on, their number and order matter to blends and to sounds
 * that end.
 */
namespace Zuvan.Engine.Tests;

public sealed class AudioTests : GameTest
{
    const float Level = 0.25f;

    /// <summary>
    /// Linear falls from 1 at 2 units to 0 at 22, so 7 gives 15/20 and 17 gives 5/20; nearer than 2
    /// it stays full. Inverse is the least distance over the distance, 2/8. The source is straight
    /// ahead, so both ears get the same.
    /// </summary>
    [Theory]
    [InlineData(Rolloff.Linear, 1, 1)]
    [InlineData(Rolloff.Linear, 7, 0.75f)]
    [InlineData(Rolloff.Linear, 17, 0.25f)]
    [InlineData(Rolloff.Linear, 30, 0)]
    [InlineData(Rolloff.Inverse, 8, 0.25f)]
    public void ASpatialSourceRollsOffWithDistance(Rolloff rolloff, float distance, float share)
    {
        Spawn<SoundListener>();
        SoundSource source = Playing(s =>
        {
            s.Spatial = true;
            s.Rolloff = rolloff;
            s.MinDistance = 2;
            s.MaxDistance = 22;
        });
        source.Owner.Position = new(0, 0, distance);

        AssertHeard(share, share);
    }

    [Fact]
    public void TheListenerEnabledLastHearsWithItsOwnEars()
    {
        Playing(source =>
        {
            source.Spatial = true;
            // The source is 5 units away, within the least distance, so the difference between the
            // ears comes from direction alone.
            source.MinDistance = 10;
        }).Owner.Position = new(5, 0, 0);
        // Without a listener a spatial source is silent.
        AssertHeard(0, 0);
        Spawn<SoundListener>();
        AssertHeard(0.2f, 1);
        SoundListener turned = Spawn<SoundListener>(listener => listener.Owner.Angles = new(0, 180, 0));
        AssertHeard(1, 0.2f);
        // Disabling the latest listener hands hearing back to the earlier one, which faces the
        // other way.
        turned.Enabled = false;
        AssertHeard(0.2f, 1);
    }

    [Fact]
    public void GroupLevelsMultiplyDownTheTreeAndASnapshotBlendsOnTop()
    {
        var mixer = new Mixer("masterVol");
        mixer.Master.AddGroup("Music", "musicVol");
        mixer.Master.AddGroup("SFX", "sfxVol");
        Playing(source =>
        {
            source.Group = mixer.FindGroup("SFX");
            source.Volume = 0.5f;
        });
        // A level of -20 dB is a factor of 0.1 and 6.0206 dB is 2. With the source's volume of 0.5
        // that makes 0.1. Silence on Music does not touch its sibling SFX.
        mixer.SetLevel("masterVol", -20);
        mixer.SetLevel("sfxVol", 6.0206f);
        mixer.SetLevel("musicVol", Mixer.Silence);
        Assert.False(mixer.SetLevel("unknown", 0));
        AssertHeard(0.1f, 0.1f);

        Host.FrameSeconds = 0.1f;
        // The blend is linear in gain, not in decibels: one of two frames leaves half of 0.1, the
        // next leaves nothing.
        mixer.Snapshot((mixer.Master, Mixer.Silence)).BlendIn(0.2f);
        AssertHeard(0.05f, 0.05f);
        AssertHeard(0, 0);
        // An empty snapshot blends back to the set levels: one frame of four gives a quarter of
        // 0.1.
        mixer.Snapshot().BlendIn(0.4f);
        AssertHeard(0.025f, 0.025f);
        // Snapshots leave the set level itself unchanged.
        Assert.Equal(-20, mixer.GetLevel("masterVol"));
    }

    [Fact]
    public void OneShotsOverlapAndEndWhileTheLoopGoesOnUntilItsSourceIsGone()
    {
        SoundSource source = Playing();
        source.PlayOnce(Steady(0.025f));
        source.PlayOnce(Steady(0.025f), 0.5f);
        // The loop counts 1 and the one-shots add 1 and 0.5. By the end of the next buffer both
        // one-shots are over.
        AssertHeard(2.5f, 2.5f);
        AssertHeard(1, 1);
        source.Owner.DestroyNow();
        AssertHeard(0, 0);
    }

    [Fact]
    public void ALoudMixStaysInRangeAndAStopDoesNotClick()
    {
        SoundSource source = Playing();
        for (int i = 0; i < 20; i++)
            source.PlayOnce(Steady(1));
        // The sum would be 21 times 0.25, or 5.25, so the mixer has to hold it below 1.
        Assert.InRange(Listen()[^1].X, 0.9f, 1);

        source.Play();
        source.Stop();
        // The first frame after the stop is still loud, because the sound is faded out and not
        // cut. The next buffer ends in silence, so Stop also ends the one-shots, which would last
        // a second.
        Assert.InRange(Listen()[0].X, 0.9f, 1);
        AssertHeard(0, 0);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0.5f)]
    public void WithoutADeviceAClipEndsOnTimeAndIsNeverMade(float pitch, float seconds)
    {
        // The delegate fails the test if anything asks for samples, so the end must follow from
        // length and pitch: 1 second at pitch 2 lasts 0.5.
        var clip = new SoundClip("Unheard", 1, _ => Assert.Fail("Nobody needs the samples."));
        SoundSource source = Spawn<SoundSource>(s =>
        {
            s.Clip = clip;
            s.Pitch = pitch;
            s.PlaysWhenEnabled = true;
        });
        StepSeconds(seconds - 0.1f);
        Assert.True(source.IsPlaying);
        StepSeconds(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void MixingDoesNotWaitForSamplesAndThenPlaysThemFromTheFirst()
    {
        using var mayFinish = new ManualResetEventSlim();
        var clip = new SoundClip("Slow", 1, samples =>
        {
            // Holds the clip unfinished until Set is called below. If mixing waited for the
            // samples, the test would hang here.
            mayFinish.Wait();
            samples[0] = Level;
        });
        Playing(source => source.Clip = clip);
        Assert.Equal(Vector2.Zero, Listen()[0]);

        mayFinish.Set();
        Prepared(clip);
        // The first sample is heard although a silent buffer has gone by: playback did not advance
        // while the samples were missing.
        Assert.Equal(new Vector2(Level), Listen()[0]);
    }

    /// <summary>
    /// Waits for the samples, so that a check does not depend on when the preparation finishes.
    /// </summary>
    static SoundClip Prepared(SoundClip clip)
    {
        clip.Prepare().Wait();
        return clip;
    }

    static SoundClip Steady(float seconds) => Prepared(new SoundClip("Steady", seconds, samples => Array.Fill(samples, Level)));

    static SoundSource Playing(Action<SoundSource>? setUp = null)
    {
        Audio.Connect();
        SoundSource source = Spawn<SoundSource>(s =>
        {
            s.Clip = Steady(0.01f);
            s.Loops = true;
        });
        // Runs after the source has been spawned but before Play, so changes to clip, group or
        // volume hold from the first sample.
        setUp?.Invoke(source);
        source.Play();
        return source;
    }

    Vector2[] Listen()
    {
        // The step comes first, so that changes made by the test have been taken up before the
        // buffer is mixed.
        Step();
        var frames = new Vector2[1024];
        Audio.Connect().Mix(frames);
        return frames;
    }

    void AssertHeard(float left, float right)
    {
        // Takes the last frame of the buffer, where gain changes have had time to settle.
        Vector2 share = Listen()[^1] / Level;
        Assert.Equal(left, share.X, 1e-3f);
        Assert.Equal(right, share.Y, 1e-3f);
    }
}
