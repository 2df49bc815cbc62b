namespace Zuvan;

/// <summary>One property of the player or of the target as a share of another, with a trail of what was just lost.</summary>
public sealed class UGUIStatBar : Component
{
    /// <summary>The value and the maximum of a target's bar while there is no target.</summary>
    const int Idle = 100;

    public string prop = "", propMax = "";
    public bool forTarget;
    public Label label = null!;

    /// <summary>The bar is the component's own image or slider, unless one is set.</summary>
    public Image barImage = null!, barImageDelay = null!;

    public Slider? sliderBarImage, sliderBarImageDelay;

    /// <summary>How much of the bar the trail crosses in a frame.</summary>
    public float delaySpeed = 0.01f;

    public int value = 1, valueMax = 1;

    public void UpdateProgressBar()
    {
        float fraction = valueMax == 0 ? 0 : (float)value / valueMax;
        (sliderBarImage ?? Get<Slider>())?.Value = fraction;
        (barImage ?? Get<Image>())?.FillAmount = fraction;
        label.Text = $"{value:N0} / {valueMax:N0}";
    }

    protected override void OnStart()
    {
        if (!forTarget)
        {
            this.FollowPlayer(prop, Read);
            this.FollowPlayer(propMax, Read);
            UpdateProgressBar();
            return;
        }

        this.Listen(ClientEvents.Property(prop), OnPropertyChanged);
        this.Listen(ClientEvents.Property(propMax), OnPropertyChanged);
        this.Listen(ClientEvents.PlayerTargetChanged, OnTargetChanged);
        this.Listen(ClientEvents.ObjectTargetChanged, OnObjectTargetChanged);
        if (ClientAPI.GetTargetObject() is { } target)
            Read(target);
    }

    protected override void OnUpdate()
    {
        if (barImage is not null && barImageDelay is not null)
            barImageDelay.FillAmount = Maths.MoveTowards(barImageDelay.FillAmount, barImage.FillAmount, delaySpeed);
        if (sliderBarImage is not null && sliderBarImageDelay is not null)
            sliderBarImageDelay.Value = Maths.MoveTowards(sliderBarImageDelay.Value, sliderBarImage.Value, delaySpeed);
    }

    void OnPropertyChanged(string[] args)
    {
        if (args is ["target", ..] && ClientAPI.GetTargetObject() is { } target)
            Read(target);
    }

    void OnTargetChanged()
    {
        if (ClientAPI.GetTargetObject() is { } target)
            Read(target);
        else
            ShowIdle();
    }

    void OnObjectTargetChanged()
    {
        if (WorldBuilder.Instance?.SelectedClaimObject is not { } building)
        {
            OnTargetChanged();
            return;
        }

        value = building.health;
        valueMax = building.maxHealth;
        UpdateProgressBar();
    }

    void ShowIdle()
    {
        value = valueMax = Idle;
        UpdateProgressBar();
    }

    void Read(ZuvanObjectNode node)
    {
        value = node.Properties.Int(prop, value);
        valueMax = node.Properties.Int(propMax, valueMax);
        UpdateProgressBar();
    }
}
