using System.Diagnostics;
using Vorlesk.Content;
using Vorlesk.Journeys;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>The whole game without a window, its stand-in servers, and a character who may open every window.</summary>
sealed class Session : IDisposable
{
    const string AccountName = "bench", Password = "many-small-feet", Email = "bench@example.org";
    const int AnswerFrames = 4;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    public Session(string dataFolder)
    {
        Host = ErrorWatch.Headless(dataFolder);
        Servers = new(Wiring.StandInDefaults);
        Servers.Accounts.Register(AccountName, Password, Email);
        Servers.Services.Users.Add(AccountName, Email, Password);
        Account account = Servers.Accounts.Find(AccountName)!;
        account.Role = StaffRole.Administrator;
        Character = World.CreateCharacter(account, new() { ["characterName"] = "Maren" });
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

    /// <summary>Waits until all that was sent has been answered, however busy the machine is.</summary>
    public void Settle() => new Traffic(Servers).Settle();

    /// <summary>Time enough for a request to be answered, and for the windows to redraw.</summary>
    public void AwaitAnswer()
    {
        for (int frame = 0; frame < AnswerFrames; frame++)
        {
            Settle();
            Host.Step();
            Servers.Update();
        }
    }

    /// <inheritdoc cref="WindowTour.Run"/>
    public int WithEachWindow(Action<SceneObject, Action> visit) => new WindowTour(World, AwaitAnswer).Run(visit);

    public void Dispose()
    {
        Servers.Dispose();
        Host.Dispose();
    }
}
