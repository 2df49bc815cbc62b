/*
 * Mutes the music on the first screen, checks that a restart keeps it muted, and that the music
 * after signing in plays until it is muted too.
 */
namespace Vorlesk.Journeys;

public sealed class SoundSwitchJourney : GameJourney
{
    static SoundSource Music => Scenes.Find<AmbientSound>()!.audioSource!;

    [Fact]
    public void EachScreenBeforeTheWorldMutesItsOwnMusicAndRemembersIt()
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
