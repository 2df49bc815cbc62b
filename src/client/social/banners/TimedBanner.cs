namespace Zuvan;

/// <summary>A banner that shows one text for a while, through the canvas group of its object.</summary>
public abstract class TimedBanner : Component
{
    public Label textField = null!;
    public float displayTime = 3;

    float stopDisplay;

    public bool Showing { get; private set; }

    public void Hide() => SetShowing(false);

    protected void Display(string text)
    {
        textField.Text = text;
        stopDisplay = Clock.Now + displayTime;
        SetShowing(true);
    }

    protected override void OnCreate() => Hide();

    protected override void OnUpdate()
    {
        if (Showing && Clock.Now > stopDisplay)
            Hide();
    }

    void SetShowing(bool shown)
    {
        Showing = shown;
        Owner.GetOrAdd<CanvasGroup>().Alpha = shown ? 1 : 0;
    }
}
