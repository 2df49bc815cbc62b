/*
 * Checks what the client makes of its settings at start-up, that a repeated start-up adds nothing,
 * and a few static queries used by scripts and the UI. The lambda given to the base class prepares
 * the ClientAPI object, and the settings it makes are what the first test looks for in the running
 * client.
 */
namespace Zuvan.Tests;

public sealed class StartUpTests() : ClientTest(api =>
{
    /// <summary>
    /// The spaces around the address must be gone by the time it reaches MasterServer.
    /// </summary>
    Preferences.SetText("ip_test_server", " test.invalid ");
    api.scriptObject!.With(new SceneObject("Managers").With<Manager>());
    api.staticTimeBetweenUpdates = 9;
})
{
    [Fact]
    public void TheFirstStartUpMakesTheClientFromItsSettingsAndALaterOneRemovesItself()
    {
        ZuvanClient first = Client;
        Assert.Equal(("test.invalid", "Login"), (first.MasterServer, first.LoginScene));
        Assert.Equal(9, World.Reports.StaticTimeBetweenUpdates);
        Assert.Contains("No key file found. Data will not be encrypted.", Logged.All);

        // Loading the scene again brings a second ClientAPI. It has to vanish and must not notify
        // the managers again, so the sum stays 1.
        Scenes.Load("Login");
        Assert.Same(first, Client);
        Assert.Single(Scenes.FindAll<ClientAPI>());
        Assert.Equal(1, Scenes.FindAll<Manager>().Sum(manager => manager.TimesReady));
    }

    [Fact]
    public void TheFacadeAnswersOutsideTheWorldAndKnowsAnAdministrator()
    {
        Assert.Equal((0, -1), (ClientAPI.GetPlayerOid(), ClientAPI.GetTargetOid()));
        Assert.Null(ClientAPI.GetObjectProperty(1, "level"));
        Assert.False(ClientAPI.IsPlayerAdmin());
        EnterWorld();
        Player.SetProperty("adminLevel", 4);
        Assert.False(ClientAPI.IsPlayerAdmin());
        Player.SetProperty("adminLevel", 5);
        Assert.True(ClientAPI.IsPlayerAdmin());
    }

    // The frame covers x from 10 to 109 and y from 20 to 69: the near edges belong to it, the far
    // ones do not.
    [Theory]
    [InlineData(10, 20, true)]
    [InlineData(109, 69, true)]
    [InlineData(110, 20, false)]
    [InlineData(10, 70, false)]
    public void AFrameIsMeasuredFromTheTopOfTheScreenAndKeepsItsFirstPlace(int x, int yFromTop, bool over)
    {
        ZuvanUiSystem.AddFrame("Editor", new(10, 20, 100, 50));
        // The second rectangle under the same name is ignored. Otherwise the points at x = 110 and
        // y = 70 would lie inside.
        ZuvanUiSystem.AddFrame("Editor", new(0, 0, 999, 999));
        // The pointer is measured from the bottom of the screen, so the distance from the top is
        // converted.
        Host.Input.MovePointer(new(x, Screen.Height - yFromTop));
        Step();
        Assert.Equal(over, ZuvanUiSystem.IsMouseOverFrame());
    }

    sealed class Manager : Component
    {
        public int TimesReady { get; private set; }

        /// <summary>
        /// Start-up calls this from outside the class, so its name and signature must stay.
        /// </summary>
        public void ClientReady() => TimesReady++;
    }
}
