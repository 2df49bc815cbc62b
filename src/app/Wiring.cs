using Vorlesk.Content;
using Vorlesk.StandIn;
using Zuvan;

namespace Vorlesk;

/// <summary>Puts the game together in whichever host is running: the window, or a headless one.</summary>
public static class Wiring
{
    public const string Title = "The Vorlesk Land";

    static readonly GameLocal<StandInServers?> standIn = new();

    /// <summary>The stand-in as a player gets it: on the game's clock, with its files in the data folder.</summary>
    public static StandInOptions StandInDefaults => new(Path.Combine(Folders.Data, "standin"), Game.Current.Platform.Time);

    /// <summary>Opens the login scene. Without a deployment, the game plays against stand-in servers.</summary>
    public static void Start(Deployment? deployment)
    {
        LoginScene.Prepare();
        Deployment.Current = deployment ?? DeploymentFor(StartStandInForPlay());
        GameContent.Register();
        Scenes.Load(LoginScene.Name);
    }

    /// <summary>The servers stop with the game. Their world moves at the end of each frame.</summary>
    public static StandInServers StartStandIn(StandInOptions options)
    {
        StandInServers servers = standIn.Value = new StandInServers(options);
        Game.Current.Schedule(FramePhase.Layout, servers.Update);
        return servers;
    }

    public static Deployment DeploymentFor(StandInServers servers) => new()
    {
        Servers = new()
        {
            Host = StandInServers.Host,
            AccountPort = (ushort)servers.Account.Port,
            MasterPort = (ushort)servers.Master.Port,
            DefinitionsPort = (ushort)servers.Definitions.Port,
            PublicKey = StandInServers.PublicKey,
        },
        Services = new() { GameServices = servers.Services.Address, TitleId = ServicesServer.TitleId },
    };

    static StandInServers StartStandInForPlay()
    {
        StandInServers servers = StartStandIn(StandInDefaults);
        servers.Master.OffersList = true;
        return servers;
    }
}
