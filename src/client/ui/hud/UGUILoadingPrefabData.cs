namespace Zuvan;

/// <summary>Covers the screen while the definitions and their icons are downloaded.</summary>
public sealed class UGUILoadingPrefabData : Component
{
    const float PatienceSeconds = 10;

    public SceneObject background = null!;
    public Slider progressBar = null!;

    /// <summary>Says that the server cannot be reached. It shows while nothing has arrived for a while.</summary>
    public SceneObject stalledNotice = null!;

    float lastProgress;

    protected override void OnStart()
    {
        background.Active = false;
        this.Listen(ClientEvents.LoadingPrefabShow, Show);
        this.Listen(ClientEvents.LoadingPrefabUpdate, ShowProgress);
        this.Listen(ClientEvents.LoadingPrefabHide, () => background.Active = false);
    }

    protected override void OnUpdate() => stalledNotice.Active = background.Active && Clock.Now - lastProgress > PatienceSeconds;

    void Show()
    {
        background.Active = true;
        lastProgress = Clock.Now;
    }

    void ShowProgress(string[] arguments)
    {
        float before = progressBar.Value;
        int loaded = int.Parse(arguments[0]), total = int.Parse(arguments[1]);
        progressBar.Max = total;
        progressBar.Value = loaded;
        if (progressBar.Value != before)
            lastProgress = Clock.Now;
    }
}
