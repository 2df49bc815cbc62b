namespace Vorlesk.Content;

/// <summary>The first scene. It creates the client and the managers, and shows the sign-in screen over the village.</summary>
public static class LoginScene
{
    public const string Name = "Login";

    /// <summary>
    /// Sets other threads to work on what the scene shows and is costly to make. All of it is made once for the process, so
    /// the scene waits for what is under way, and meets a failure when it asks for the thing itself.
    /// </summary>
    public static void Prepare()
    {
        Task.Run(Valley.Prepare);
        Task.Run(LoginBackdrop.PrepareTravellers);
        Task.Run(() => GameTitle.Crest.Prepare());
    }

    public static IEnumerable<SceneObject> Build()
    {
        SceneObject scripts = ScriptObject.Build();
        yield return new SceneObject("Client").With<ClientAPI>(client => Configure(client, scripts));
        yield return scripts;
        foreach (SceneObject scenery in LoginBackdrop.Build())
            yield return scenery;
        yield return Kit.ScreenCanvas("Canvas", [.. Windows(), Overlays.Definitions()]);
    }

    static IEnumerable<SceneObject> Windows()
    {
        SceneObject signIn = SignInScreen.Build();
        return [signIn, ServerWindows.List(cancelled: signIn.Require<LoginController>().AbandonLogin), ServerWindows.Queue()];
    }

    static void Configure(ClientAPI client, SceneObject scripts)
    {
        ServerSettings servers = Deployment.Current.Servers;
        client.masterServer = servers.Host;
        client.masterServerTcpPort = servers.AccountPort;
        client.masterServerRdpPort = servers.MasterPort;
        client.useTcp = servers.UseTcp;
        client.prefabServer = servers.DefinitionsHost;
        client.prefabServerPort = servers.DefinitionsPort;

        client.scriptObject = scripts;
        client.characterSceneName = CharacterScene.Name;
        client.playerTag = "Player";
        client.playerLayer = LayerMask.Of(Layers.Default, GameLayers.Scenery, GameLayers.Targetable);

        // Other players are back on their true course within a second or two, and a village fills in about one.
        client.movingSyncFrameMultiply = 1;
        client.mobLoadFrameSkip = 2;

        // Info would write a line every frame.
        client.logLevel = LogLevel.Warning;
    }
}
