namespace Zuvan;

public sealed partial class ZuvanClient
{
    /// <summary>A scene counts as loaded only once its <see cref="ZuvanStreamer"/> components have finished.</summary>
    public bool streamer;

    bool delayStart;

    /// <summary>The scene in which the client started.</summary>
    public string LoginScene { get; private set; } = "";

    public string CharacterScene { get; private set; } = "";

    /// <summary>The scene last asked for.</summary>
    public string LoadLevelName { get; private set; } = "";

    /// <summary>Loads scenes in the client's place, behind a loading screen.</summary>
    public Action<string>? LoadLevelAsync { get; set; }

    public void LoadCharacterScene() => LoadLevel(CharacterScene);

    public void LoadLevel(string level)
    {
        WorldManager.TargetId = ZuvanWorldManager.NoTarget;
        WorldManager.sceneInLoading = true;
        ZuvanLogger.LogInfoMessage($"ZuClient.LoadLevel =>{level} async ->{LoadLevelAsync}");
        LoadLevelName = level;
        if (LoadLevelAsync.Alive)
            LoadLevelAsync(level);
        else if (Scenes.LoadAsync(level) is null)
            ConnectionLost(); // Both watchdogs sleep during a load, and this one would never end.
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingSceneStart, level);
    }

    public void OnSceneLoaded(string scene)
    {
        ZuvanLogger.LogInfoMessage("Level was loaded");
        if (!scene.Equals(LoadLevelName, StringComparison.OrdinalIgnoreCase))
            return;
        if (streamer)
            StartRoutine(StreamedScene.AwaitLoaded(() => FinishLoading("streamer")));
        else
            FinishLoading(scene);
    }

    /// <summary>The scene's own word that it is ready.</summary>
    public void SceneReady() => WorldManager.sceneLoaded = true;

    /// <summary>
    /// Sees that the player's position, which came during a scene load, is applied even if the player comes later still.
    /// </summary>
    public void StartDelay()
    {
        if (!delayStart && WorldManager.sceneInLoading)
            StartRoutine(DelayPlayerMove());
    }

    /// <summary>Removes a freed object's node once it has had time to fade.</summary>
    public void StartDespawnDelay(long oid) => RunAfter(despawnDelay, () => WorldManager.RemoveObjectNode(oid));

    IEnumerator<Wait> DelayPlayerMove()
    {
        delayStart = true;
        while (WorldManager.HasDelayedPlayerMove)
        {
            yield return Wait.Frame;
            WorldManager.DelayPlayerMove();
        }

        delayStart = false;
    }

    void FinishLoading(string scene)
    {
        WorldManager.sceneLoaded = true;
        WorldManager.sceneInLoading = false;

        // At once, or the next frame would report the player's place in the old scene.
        WorldManager.DelayPlayerMove();
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingSceneEnd, scene);
        NetworkHelper.SendSceneLoadedMessage();
    }
}
