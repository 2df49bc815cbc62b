using System.Diagnostics;
using Vorlesk.Content;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>The whole game without a window, its stand-in servers, and a character to play.</summary>
sealed class Session : IDisposable
{
    const string AccountName = "bench", Password = "many-small-feet", Email = "bench@example.org";

    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    public Session(string dataFolder)
    {
        Host = ErrorWatch.Headless(dataFolder);
        Servers = new(Wiring.StandInDefaults);
        Servers.Accounts.Register(AccountName, Password, Email);
        Servers.Services.Users.Add(AccountName, Email, Password);
        Character = World.CreateCharacter(Servers.Accounts.Find(AccountName)!, new() { ["characterName"] = "Maren" });
        Wiring.Start(Wiring.DeploymentFor(Servers));
        Host.Step();
    }

    public HeadlessHost Host { get; }

    public StandInServers Servers { get; }

    public Character Character { get; }

    public SampleWorld World => Servers.World;

    public Player Hero => World.Players.Single();

    public void SignIn()
    {
        GameServices.LoginWithPlayFab(AccountName, Password, _ => { }, error => Log.Error(error.Report));
        ZuvanClient.Required.Login(AccountName, Password);
        AwaitScene(CharacterScene.Name);
    }

    public void EnterWorld()
    {
        ZuvanClient.Required.EnterGameWorld(OID.fromLong(Character.Id));
        AwaitScene(Character.Scene);
        Await(() => ClientAPI.GetPlayerObject() is not null && World.Players is [{ InScene: true }]);
    }

    public void AwaitScene(string name) => Await(() =>
        Scenes.ActiveName == name && !ClientAPI.WorldManager.sceneInLoading && SceneLoaderUtils.GetLoader?.IsShowing != true);

    /// <summary>Gives the sockets real time between frames, so that the game's clock does not run away from them.</summary>
    public void Await(Func<bool> isDone)
    {
        for (var waited = Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            if (waited.Elapsed > patience)
                throw new TimeoutException($"The game is stuck in the scene {Scenes.ActiveName}.");
            Host.Step();
            Servers.Update();
        }
    }

    public void Play(float seconds)
    {
        float end = Clock.Now + seconds;
        Await(() => Clock.Now >= end);
    }

    /// <summary>Hands over each hidden window of the scene in turn, and closes whatever was opened after each.</summary>
    public void WithEachWindow(Action<ZuvanWindow> open)
    {
        // The pet bar cannot show without a pet, and a countdown would log the hero out.
        List<ZuvanWindow> windows = Scenes.FindAll<ZuvanWindow>()
            .FindAll(window => !window.showing && window is not (UGUIPetCommand or LogoutCountdown));
        foreach (ZuvanWindow window in windows)
        {
            open(window);
            windows.FindAll(opened => opened.showing).ForEach(opened => opened.Hide());
            Play(seconds: 0.1f);
        }
    }

    public void Dispose()
    {
        Servers.Dispose();
        Host.Dispose();
    }
}
