namespace Vorlesk.Content;

/// <summary>
/// Keeps its camera off while the definitions arrive, and then fades the scenery in. They come one answer a frame, and frames
/// without scenery are quick; nor do they have to wait for its shaders to be compiled.
/// </summary>
sealed class SceneryCurtain : Component
{
    const float LongestWait = 1.5f, FadeSeconds = 0.4f;

    float opensAt;

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.LoadingPrefabShow, () => opensAt = Clock.Now + LongestWait);
        this.Listen(ClientEvents.LoadingPrefabUpdate, OpenIfComplete);
    }

    protected override void OnStart() => StartRoutine(Draw(Owner.Require<Camera>()));

    void OpenIfComplete(string[] progress)
    {
        // The cache may hold more than the server has announced.
        if (progress is [var loaded, var total] && int.Parse(loaded) >= int.Parse(total))
            opensAt = Clock.Now;
    }

    IEnumerator<Wait> Draw(Camera camera)
    {
        camera.Enabled = false;

        // The news that definitions are being fetched takes a frame to come.
        yield return Wait.Frame;
        yield return Wait.Until(() => Clock.Now >= opensAt);
        camera.Enabled = true;

        var veil = new Material(Shader.Unlit) { Color = Color.Black };
        ScreenPass pass = Owner.Add<ScreenPass>(added => added.Material = veil);

        // The scenery's first frame is a long one, which would swallow the fade.
        yield return Wait.Frame;
        while (veil.Color.A > 0)
        {
            yield return Wait.Frame;
            veil.Color = Color.Black.WithAlpha(MathF.Max(veil.Color.A - Clock.Delta / FadeSeconds, 0));
        }

        pass.Destroy();
    }
}
