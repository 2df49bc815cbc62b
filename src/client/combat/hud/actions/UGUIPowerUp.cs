namespace Zuvan;

/// <summary>Fills while the player holds the key of a power-up ability.</summary>
public sealed class UGUIPowerUp : Component
{
    /// <summary>The bar is full this many milliseconds before the last step, when the charge releases itself.</summary>
    const long Lead = 100;

    public Image image = null!;

    /// <summary>Shown during a charge. Not this component's own object, which must stay active to hear of one.</summary>
    public SceneObject container = null!;

    float startTime, endTime;

    protected override void OnStart()
    {
        Empty();
        this.Listen(ClientEvents.StartPowerUp, args => Begin(long.Parse(args[1])));
        this.Listen(ClientEvents.CancelPowerUp, () =>
        {
            Empty();
            container.Active = false;
        });
    }

    protected override void OnUpdate()
    {
        if (image is { Enabled: true })
            image.FillAmount = endTime > startTime ? (Clock.Now - startTime) / (endTime - startTime) : 1;
    }

    void Begin(long lastStep)
    {
        startTime = Clock.Now;
        endTime = startTime + ZuvanTimeTool.ToSeconds(lastStep - Lead);
        image.Enabled = true;
        container.Active = true;
    }

    void Empty()
    {
        image.FillAmount = 0;
        image.Enabled = false;
    }
}
