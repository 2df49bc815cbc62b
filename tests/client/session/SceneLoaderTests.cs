/*
 * Checks how scenes are loaded behind the loading screen: waiting for the player, requests that
 * cross each other, and cover for teleports and portals. The constructor registers three empty
 * scenes and the list of scene settings before it spawns the loader, which looks that list up as a
 * resource. The order in which scenes really arrive is collected from the load event, and most
 * tests compare against it.
 */
namespace Zuvan.Tests;

public sealed class SceneLoaderTests : ClientTest
{
    readonly SceneLoaderManager list = new() { TipList = ["One", "Two"] };
    readonly List<string> arrivals = [];
    readonly SceneLoader loader;

    public SceneLoaderTests()
    {
        foreach (string scene in (string[])["A", "B", "C"])
            Scenes.Register(scene, () => []);
        Scenes.Loaded.Add(arrivals.Add);
        Resources.Add(SceneLoaderManager.ResourceKey, () => list);
        loader = SpawnFurnished<SceneLoader>();
        Step();
    }

    [Theory]
    [InlineData(SceneSkipType.Button, LoadingType.Async)]
    [InlineData(SceneSkipType.None, LoadingType.Fake)]
    public void ASceneWaitsForThePlayerAfreshAtEachLoad(SceneSkipType skip, LoadingType type)
    {
        loader.SkipType = skip;
        // The entry sets no way to skip, so the loader's own setting decides. With None there as
        // well, the loader still waits, but for any key.
        list.List.Add(new() { SceneName = "A", SkipType = SceneSkipType.None, LoadingType = type });
        SceneObject prompt = skip == SceneSkipType.Button ? loader.ContinueUI! : loader.SkipKeyText!;
        var player = new PlayerDriver(() => Host);
        for (int load = 0; load < 2; load++)
        {
            loader.LoadLevel("A");
            StepSeconds(1);
            // Pressed before the scene is ready, so it must not count as the player's consent; the
            // prompt comes up only later and the scene has still not been entered.
            player.Press(Key.A);
            Assert.False(prompt.Active);
            StepSeconds(5);
            Assert.Equal((true, "100", "Two", load),
                (prompt.Active, loader.ProgressText!.Text, loader.TipText!.Text, arrivals.Count));

            if (skip == SceneSkipType.Button)
                loader.LoadNextScene();
            else
                player.Press(Key.A);
            StepUntil(() => !loader.IsShowing);
            Assert.Equal(load + 1, arrivals.Count);
            // In the second round tips are drawn at random, so the list is cut to one entry to
            // keep the expected tip certain.
            loader.RandomTips = true;
            list.TipList.CopyFrom(["Two"]);
        }
    }

    [Fact]
    public void ARequestDuringALoadWaitsAndTheLatestWins()
    {
        loader.LoadLevel("A");
        StepSeconds(0.5f);
        loader.LoadLevel("B");
        // Replaces the waiting request for B, which never loads. The name is given in lower case
        // and still finds scene C.
        loader.LoadLevel("c");
        StepUntil(() => !loader.IsShowing);
        Assert.Equal(["A", "C"], arrivals);
    }

    [Fact]
    public void ALoadThatIsOvertakenStartsAgain()
    {
        SceneObject.Create("Portal").Add<TriggerLoad>(portal => portal.SceneName = "A").TriggerEntered(Spawn<BoxCollider>());
        StepSeconds(0.5f);
        // Changes the scene directly while A is still loading. B arrives first, and the loader
        // then begins A again instead of losing it.
        Spawn<ChangeCharacterScene>().ChangeScene("B");
        StepUntil(() => !loader.IsShowing);
        Assert.Equal(["B", "A"], arrivals);
    }

    /// <summary>
    /// The distance comes as text and has to be above 15, so exactly 15 is not covered. Text that
    /// is no number counts as a short way.
    /// </summary>
    [Theory]
    [InlineData("15", false)]
    [InlineData("15.01", true)]
    [InlineData("far", false)]
    public void ALongTeleportIsCoveredForAFewSeconds(string distance, bool isCovered)
    {
        Spawn<LoadingScreen>(screen =>
        {
            screen.texture = Texture.White;
            screen.loadingScreenExtraDuration = 10;
        });
        List<string> ends = Heard("LOADING_SCENE_END");
        Step();
        ZuvanEventSystem.DispatchEvent("PLAYER_TELEPORTED", distance, "0,0,0");
        // The cover is still up after 2.9 seconds and gone at 3.9, despite the extra duration of
        // 10 set above.
        StepSeconds(2.9f);
        Assert.Equal((isCovered, isCovered, isCovered), (loader.IsShowing, !LoadingScreen.sceneReady, Overlay.Items.Count > 0));
        StepSeconds(1);
        Assert.Equal((false, true, isCovered ? 1 : 0), (loader.IsShowing, LoadingScreen.sceneReady, ends.Count));
    }

    [Fact]
    public void APortalThatTheServerRefusesHoldsThePlayerForAFewSeconds()
    {
        Spawn<LoadingScreen>();
        Step();
        // No end event follows, as when the server turns the player away. The player is still held
        // after four seconds and free again by six.
        ZuvanEventSystem.DispatchEvent("LOADING_SCENE_START", []);
        StepSeconds(4);
        Assert.False(LoadingScreen.sceneReady);
        StepSeconds(2);
        Assert.True(LoadingScreen.sceneReady);
    }
}
