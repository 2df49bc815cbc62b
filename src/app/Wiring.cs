using Dornwix;
using Vorlesk.Content;
using Vorlesk.StandIn;
using Zuvan;

namespace Vorlesk;

/// <summary>Puts the game together in whichever host is running: the window, or a headless one.</summary>
public static class Wiring
{
    public const string Title = "The Vorlesk Land";

    static readonly GameLocal<StandInServers?> standIn = new();

    /// <summary>The stand-in as a player gets it: on the game's clock and ground, with its files in the data folder.</summary>
    public static StandInOptions StandInDefaults =>
        new(Path.Combine(Folders.Data, "standin"), Game.Current.Platform.Time) { Ground = new WalkableGround() };

    /// <summary>Sets other threads to work on what <see cref="Start"/> needs. Call it before opening the window.</summary>
    public static void Prepare(Deployment? deployment)
    {
        if (deployment is null)
            StandInServers.Rehearse();
    }

    /// <summary>Opens the login scene. Without a deployment, the game plays against stand-in servers.</summary>
    public static void Start(Deployment? deployment)
    {
        ChosenScreen.Restore();
        LoginScene.Prepare();
        Deployment.Current = deployment ?? DeploymentFor(StartStandInForPlay());
        GameContent.Register();
        Scenes.Load(LoginScene.Name);
    }

    /// <summary>The servers stop with the game, and their world moves at the end of each frame. Only they have a store.</summary>
    public static StandInServers StartStandIn(StandInOptions options)
    {
        StandInServers servers = standIn.Value = new StandInServers(options);
        Game.Current.Schedule(FramePhase.Layout, servers.Update);

        // At any other version, the sign-in screen asks for an update.
        servers.Services.TitleData["Version"] = new VersionSettings().Current;
        PlatformStore.Current = new MakeBelieveStore(servers);
        if (servers.Accounts.Loss is { } loss)
            Scenes.Loaded.Add(TellOnce);
        return servers;

        void TellOnce(string scene)
        {
            Scenes.Loaded.Remove(TellOnce);
            ZuvanClient.Required.SignInNotice = loss;
        }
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
        Web3 = new()
        {
            Api = PerNetwork.From(network => $"{servers.Chain.Address}/{Networks.NameOf(network)}"),
            Explorer = PerNetwork.From(network => $"{servers.Chain.Address}/{Networks.NameOf(network)}/transactions/"),
            Relay = servers.Relay.Address,
            ProjectId = RelayServer.ProjectId,
            MainContract = PerNetwork.From(Ledger.MainContractOn),
            NftContractMainnet = Ledger.NftContractOn(Networks.Main),
            NftContractDevnet = Ledger.NftContractOn(Networks.Development),
            TokenMainnet = Ledger.TokenOn(Networks.Main),
            TokenTestnet = Ledger.TokenOn(Networks.Development),
            OwnershipMessage = NftGear.OwnershipMessage,
            InfoLink = $"{servers.Chain.Address}/mainnet/about",
            ReferralCodes = Referrals.SampleCodes,
            MintCollections = MintRows.PlainCollections.ToDictionary(kind => (Web3Category)kind.Key, kind => kind.Value),
            MountCollections = NftCompanions.Collections,
        },
    };

    static StandInServers StartStandInForPlay()
    {
        StandInServers servers;
        try
        {
            servers = StartStandIn(StandInDefaults);
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            throw new StartupException(e.Message);
        }

        servers.Master.OffersList = true;
        Phone.Start(servers.Wallet);
        return servers;
    }
}
