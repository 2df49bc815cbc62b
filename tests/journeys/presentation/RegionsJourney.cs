/*
 * Walks the player into triggers of the valley and the Hollow and checks what they set off: a
 * place name with music, fights between players, a portal, a fire and the mixed sound of a walk.
 * EnterAt has to come first, because it loads the scene and spawns the guide that HeadFor and
 * WalkTo steer. The recorders start after it, so they hold only what happens from then on.
 */
namespace Vorlesk.Journeys;

public sealed class RegionsJourney : WalkingJourney
{
    [Fact]
    public void TheVillageAnnouncesItselfAndItsMusicSwellsAndFadesWhenThePlayerLeaves()
    {
        EnterAt(-2, -33);
        AwaitAnswer();
        List<string> announced = RecordEvents("REGION_MESSAGE");
        SoundSource music = Scenes.Find<MusicAreaTrigger>()!.Require<SoundSource>();
        Hero.Set("deadstate", false);
        Assert.False(music.IsPlaying);

        WalkTo(0, -20);
        StepSeconds(3);
        Assert.Equal(["Thornwick"], announced);
        Assert.True(music.IsPlaying);
        Assert.Equal(0.55f, music.Volume, 0.01f);

        WalkTo(-2, -33);
        StepSeconds(3);
        // The fade ends at a quiet 0.1 and not at silence, and three seconds have to be enough for
        // it.
        Assert.Equal(0.1f, music.Volume, 0.01f);
    }

    [Fact]
    public void TheHilltopSwitchesFightsBetweenPlayersOnAndOffAlsoForWhoeverMountsThere()
    {
        EnterAt(-44, -28);
        WalkTo(-44, -36);
        // Mounted inside the area, so the walk back leaves it on a mount. The exact list also
        // fails if mounting itself sends a further message.
        Mounts.Mount(Hero);
        AwaitAnswer();
        WalkTo(-44, -28);

        Assert.Equal([true, false], Received.Extensions("faction.UPDATE_PVP_STATE").Select(props => props.Bool("pvpState")));
    }

    [Fact]
    public void OnlyThePlayerSetsThePortalOffAndLightsTheFireBeyondIt()
    {
        EnterAt(34, 76);
        List<string> covered = RecordEvents("LOADING_SCENE_START");
        Creature wolf = Creature.Wolf(new(34, 0, 80));
        Show(wolf);
        wolf.Walk(4, new Vector3(34, 0, 88));
        StepSeconds(3);
        Screenshot("portal");
        Assert.Empty(covered);

        // HeadFor returns at once and leaves the waiting to AwaitScene; WalkTo would wait for an
        // arrival that the change of scene can prevent.
        HeadFor(34, 90);
        AwaitScene(WorldScenes.HollowName);
        Assert.NotEmpty(covered);
        Assert.Single(Received.Extensions("zv.CHANGE_INSTANCE"));

        SceneObject flames = Assert.Single(Scenes.Find<ObjectCollisionTrigger>()!.objects);
        Assert.False(flames.Active);
        WalkTo(-1, -2);
        StepSeconds(1);
        Assert.True(flames.Active);
        Screenshot("campfire");
        WalkTo(-15, 0);
        Assert.False(flames.Active);
    }

    [Fact]
    public void AWalkThroughTheVillageIsNeitherSilentNorClipped()
    {
        SoundOutput output = Audio.Connect();
        Populate();
        EnterAt(0, -24);
        Synthesise([FigureSounds.Boot, .. Scenes.FindAll<SoundSource>().Select(source => source.Clip).OfType<SoundClip>()]);

        List<Vector2> recording = [];
        // Holds the samples of one frame, so one mix per frame keeps the recording in step with
        // the stepped clock. It is reused, which works because AddRange copies the values.
        var frame = new Vector2[(int)(SoundClip.SampleRate * Host.FrameSeconds)];
        Host.AfterFrame += () =>
        {
            output.Mix(frame);
            recording.AddRange(frame);
        };
        WalkTo(3, -3);
        WalkTo(0, 24);

        // The last chunk may be shorter than a second and is left out. Loudness is the root mean
        // square over both channels: 0.1 on each gives (0.01 + 0.01) / 2 = 0.01, and so 0.1.
        Assert.All(recording.Chunk(SoundClip.SampleRate).SkipLast(1), second =>
        {
            Assert.InRange(MathF.Sqrt(second.Average(sample => sample.LengthSquared() / 2)), 0.005f, 0.3f);
            Assert.InRange(second.Max(sample => MathF.Max(MathF.Abs(sample.X), MathF.Abs(sample.Y))), 0, 0.8f);
        });
    }

    // The stepped clock would outrun the threads that make the samples.
    static void Synthesise(SoundClip[] clips) => Task.WaitAll([.. clips.Select(clip => clip.Prepare())]);
}
