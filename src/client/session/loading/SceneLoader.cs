/*
 * Runs a load from the request to the finished scene. LoadLevel opens the screen,
 * StartAsyncOperation fades it in and asks for the scene, and OnUpdate moves the bar until
 * OnFinish hands over at once or waits for a key or button. LoadNextScene then releases the scene,
 * and SceneCheck, StreamerCheck and LoadNextSceneIE wait for it, announce the end and take the
 * screen down. A long teleport enters through OnEvent and joins the same path at StreamerCheck.
 * BeginScreen must come before each new screen, because it stops the routines of the last one and
 * resets their progress.
 */
namespace Zuvan;

/// <summary>Makes every scene change for the client, behind a loading screen, which also covers a long teleport.</summary>
public sealed partial class SceneLoader : Component
{
    /// <summary>
    /// The bar closes only a share of the gap each frame and would creep towards 1 for long, so
    /// above 0.99 it counts as full.
    /// </summary>
    const float BarIsFull = 0.99f;

    /// <summary>For a scene whose entry has none.</summary>
    public SceneSkipType SkipType = SceneSkipType.Button;
    public float SceneSmoothLoad = 3;
    public bool useTimeScale;
    public float minTeleportDistanceToShow = 15;

    /// <summary>How long the new scene is given to arrive before the loader looks for it.</summary>
    public float ArrivalSeconds = 2;

    public float TeleportSeconds = 1;
    public float PollSeconds = 0.3f;

    /// <summary>How long the screen then stays, while the scene fills with what the server sends.</summary>
    public float SettleSeconds = 2;

    SceneLoaderManager Manager = new();
    SceneLoaderInfo CurrentLoadLevel = new();
    /// <summary>
    /// Null while the screen still fades in and during a teleport, so OnUpdate then leaves the bar
    /// alone.
    /// </summary>
    SceneLoad? async;
    bool isOperationStarted;
    bool FinishLoad;
    bool canSkipWithKey;
    bool isHandingOver;
    /// <summary>
    /// True from LoadLevel until the final fade starts; a teleport opens no screen of its own
    /// meanwhile.
    /// </summary>
    bool load_leval;
    bool loadedMainScene;
    string sceneNameInLoading = "";

    /// <summary>The progress that the bar shows.</summary>
    float lerpValue;

    Routine? delayedLoad;

    /// <summary>From a request until its screen has gone.</summary>
    public bool IsShowing => RootUI.Active;

    /// <summary>
    /// The scene's entry decides first, then the loader, then AnyKey. The entry made for an
    /// unlisted scene says InstantComplete, so the loader's own choice does not reach it.
    /// </summary>
    SceneSkipType GetSkipType =>
        CurrentLoadLevel.SkipType != SceneSkipType.None ? CurrentLoadLevel.SkipType
        : SkipType != SceneSkipType.None ? SkipType
        : SceneSkipType.AnyKey;

    float FrameTime => useTimeScale ? Clock.Delta : Clock.UnscaledDelta;

    public void LoadLevel(string level)
    {
        if (!Scenes.Exists(level))
        {
            // The client's watchdogs sleep during a load, and this one would never end.
            Log.Error($"There is no scene named \"{level}\".");
            ZuvanClient.Instance?.ConnectionLost();
            return;
        }

        // A request during a load waits in delayedLoad, where a later one replaces it. One for the
        // scene already on its way only drops the waiting request.
        if (async is { IsDone: false })
        {
            // The client waits for the scene that it asked for last.
            delayedLoad?.Stop();
            delayedLoad = IsAwaited(level) ? null : StartRoutine(LoadSceneDelay(level));
            return;
        }

        // Comes first, since it would stop the routines started below.
        BeginScreen();
        sceneNameInLoading = level;
        load_leval = true;
        loadedMainScene = false;
        CurrentLoadLevel = Manager.GetSceneInfo(level);
        SetupUI(CurrentLoadLevel);
        StartRoutine(StartAsyncOperation(level));
        if (CurrentLoadLevel.LoadingType == LoadingType.Fake)
            StartRoutine(StartFakeLoading());
    }

    /// <summary>Lets the new scene in, and takes the screen down once it is there.</summary>
    public void LoadNextScene()
    {
        // The key can ask again in later frames, but only the first call may start SceneCheck.
        if (isHandingOver)
            return;
        isHandingOver = true;
        FadeAudio(fadeIn: false);
        StartRoutine(SceneCheck());
    }

    public void OnEvent(ZuvanEventData e)
    {
        ZuvanLogger.LogDebugMessage($"Scene Loader {e.eventType} {load_leval}");
        if (e.eventType != ClientEvents.PlayerTeleported || load_leval
            || !LoadingScreen.IsFartherThan(minTeleportDistanceToShow, e.eventArgs))
            return;
        BeginScreen();
        isOperationStarted = true;
        SetupTeleportUI();
        StartRoutine(SceneCheckTeleport());
    }

    protected override void OnCreate()
    {
        Owner.KeepAcrossScenes();
        Manager = SceneLoaderUtils.GetSceneLoaderManager() ?? Manager;
        Scenes.Loaded.Add(OnSceneLoaded);
        PrepareScreen();
        Owner.MakeLastSibling();
    }

    protected override void OnStart()
    {
        ZuvanClient.Instance?.LoadLevelAsync = LoadLevel;
        this.Listen(ClientEvents.PlayerTeleported);
        ProgressText.Text = "0";
    }

    protected override void OnUpdate()
    {
        Screen.IsCovered = IsShowing && RootAlpha.Alpha >= 1;
        if (!isOperationStarted)
            return;
        LoadingRotator();
        if (async is null)
            return;
        UpdateUI(async);
        if (canSkipWithKey && Input.AnyPressed)
            LoadNextScene();
    }

    // Scenes are known by their names in any letter case.
    bool IsAwaited(string scene) => scene.Equals(sceneNameInLoading, StringComparison.OrdinalIgnoreCase);

    void OnSceneLoaded(string scene) => loadedMainScene |= IsAwaited(scene);

    /// <summary>Forgets all of the last screen, which may still be showing.</summary>
    void BeginScreen()
    {
        // An older StreamerCheck left running would announce the end and take the new screen down.
        StopRoutines();
        async = null;
        lerpValue = 0;
        isOperationStarted = FinishLoad = canSkipWithKey = isHandingOver = false;
        ResetScreen();
    }

    IEnumerator<Wait> LoadSceneDelay(string name)
    {
        while (load_leval && !loadedMainScene)
            yield return Wait.Seconds(1);
        // Lets LoadLevel take the request instead of putting it off again.
        async = null;
        LoadLevel(name);
    }

    /// <summary>
    /// Asks for the scene only once the screen is at full alpha, so the change does not show
    /// through it.
    /// </summary>
    IEnumerator<Wait> StartAsyncOperation(string level)
    {
        while (!MoveAlpha(RootAlpha, 1, FadeInSpeed))
            yield return Wait.Frame;
        async = SceneLoaderUtils.LoadLevelAsync(level);
        // Only InstantComplete with a real bar lets the scene in by itself; otherwise it waits for
        // SceneCheck.
        async?.HeldBack = GetSkipType != SceneSkipType.InstantComplete || CurrentLoadLevel.LoadingType == LoadingType.Fake;
        isOperationStarted = true;
    }

    IEnumerator<Wait> StartFakeLoading()
    {
        while (lerpValue < 1)
        {
            lerpValue = MathF.Min(lerpValue + Clock.Delta / CurrentLoadLevel.FakeLoadingTime, 1);
            yield return Wait.EndOfFrame;
        }
    }

    void UpdateUI(SceneLoad load)
    {
        bool isFull = lerpValue >= 1;
        if (CurrentLoadLevel.LoadingType == LoadingType.Async)
        {
            // A load that is held back stalls short of the end.
            float target = GetSkipType == SceneSkipType.InstantComplete ? load.Progress : load.Progress + (1 - SceneLoad.Ready);
            // At a speed of 3 and frames of 0.02 s the bar closes 6 percent of the gap each frame.
            // The clamp keeps a frame longer than a third of a second from overshooting.
            float share = Maths.Clamp01(FrameTime * SceneSmoothLoad);
            lerpValue = MathF.Min(float.Lerp(lerpValue, target, share), 1);
            isFull = load.IsDone || lerpValue > BarIsFull;
        }

        // isFull stays true from frame to frame, so FinishLoad lets OnFinish run once a screen.
        if (isFull && !FinishLoad)
            OnFinish();
        ShowProgress(lerpValue);
    }

    void OnFinish()
    {
        FinishLoad = true;
        FlashImage?.Active = true;
        if (GetSkipType is SceneSkipType.Instant or SceneSkipType.InstantComplete)
        {
            LoadNextScene();
            return;
        }

        // Keys count only from here on, so one pressed while the bar fills skips nothing.
        canSkipWithKey = GetSkipType == SceneSkipType.AnyKey;
        (canSkipWithKey ? SkipKeyText : ContinueUI)?.Active = true;
        AnnounceFinish();
    }

    IEnumerator<Wait> SceneCheck()
    {
        ZuvanLogger.LogDebugMessage("Loading screen  streamer SceneCheck");
        async?.HeldBack = false;
        yield return Wait.Seconds(ArrivalSeconds);
        StartRoutine(StreamerCheck());
    }

    IEnumerator<Wait> SceneCheckTeleport()
    {
        ZuvanLogger.LogDebugMessage("Loading screen stremer SceneCheckTeleport");
        yield return Wait.Seconds(TeleportSeconds);
        StartRoutine(StreamerCheck());
    }

    IEnumerator<Wait> StreamerCheck()
    {
        ZuvanLogger.LogDebugMessage("Loading screen StreamerCheck  ");
        while (sceneNameInLoading != "" && !loadedMainScene)
        {
            // Somebody else's load has overtaken this one.
            if (async is { IsDone: true } && !IsAwaited(Scenes.ActiveName))
                async = SceneLoaderUtils.LoadLevelAsync(sceneNameInLoading);
            yield return Wait.Seconds(PollSeconds);
        }

        yield return Wait.Seconds(SettleSeconds);
        // LoadingScreen becomes ready on this event, so it follows the settling time.
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingSceneEnd);
        CurrentBackground = 0;
        AnnounceFinish();
        StartRoutine(LoadNextSceneIE());
    }

    IEnumerator<Wait> LoadNextSceneIE()
    {
        // Cleared before the fade, so that a teleport during it can open a screen, which ends this
        // routine.
        load_leval = false;
        loadedMainScene = false;
        sceneNameInLoading = "";
        // At equal speeds the two fades would cancel out, and the loop below would not arrive.
        fadeImageClearing?.Stop();
        FadeImageCanvas.Alpha = 0;
        while (!MoveAlpha(FadeImageCanvas, 1, FadeInSpeed))
            yield return Wait.Frame;
        async = null;
        RootUI.Active = isOperationStarted = false;
        backgroundCycle?.Stop();
        tipCycle?.Stop();
    }
}
