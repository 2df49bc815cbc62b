/*
 * Travels to the Hollow and back and checks the title, the percentage and the scene reached; the
 * constructor stops the loading screens from being hurried, so there is time to see them.
 */
namespace Vorlesk.Journeys;

public sealed class LoadingJourney : GameJourney
{
    public LoadingJourney() => HurriesLoadingScreens = false;

    [Fact]
    public void EachChangeOfSceneHasItsOwnScreenWithABarThatStartsEmpty()
    {
        EnterWorld();
        Hero.Travel(WorldScene.Hollow);
        Player.WaitFor("The Hollow");
        Assert.True(Player.Sees("0%"));
        StepSeconds(1.2f);
        Screenshot("hollow");
        AwaitScene(WorldScenes.HollowName);

        Hero.Travel(WorldScene.Valley);
        Player.WaitFor("The Valley");
        Player.WaitFor("100%");
        Screenshot("valley");
        AwaitScene(WorldScenes.ValleyName);
        Assert.True(LoadingScreen.sceneReady);
    }
}
