namespace Vorlesk.Journeys;

public sealed class SoundSwitchJourney : GameJourney
{
    static SoundSource Music => Scenes.Find<AmbientSound>()!.audioSource!;

    [Fact]
    public void Each_screen_before_the_world_mutes_its_own_music_and_remembers_it()
    {
        Launch();
        Player.Click("Sound");
        Assert.Equal(0, Music.Volume);

        Restart();
        Launch();
        Assert.Equal(0, Music.Volume);

        SignIn();
        Assert.True(Music is { IsPlaying: true, Volume: > 0 });
        Player.Click("Sound");
        Assert.Equal(0, Music.Volume);
    }
}
