namespace Zuvan;

/// <summary>The label of an item on the ground. Clicking it picks the item up.</summary>
public sealed class GroundItemDisplayUGUI : Component, IHoverHandler, IClickHandler
{
    public Label text = null!;
    public Image background = null!;
    public Color backgroundDefaultColor, backgroundSelectedColor;
    public GroundItemDisplay? groundItemDisplay;

    /// <summary>For so many seconds after it appears, and after Alt was held, the label cannot be hidden.</summary>
    public float displayTime = 5;

    /// <summary>The last known owner's name, with its line break.</summary>
    internal string ownerLine = "";

    float showTime;

    public void Show() => SetShown(true);

    public void Hide() => SetShown(false);

    public void OnPointerEnter(PointerEvent pointer) => background.Color = backgroundSelectedColor;

    public void OnPointerExit(PointerEvent pointer) => background.Color = backgroundDefaultColor;

    public void OnClick(PointerEvent pointer) => groundItemDisplay.OrNone?.Loot();

    protected override void OnStart()
    {
        background.Color = backgroundDefaultColor;
        showTime = Clock.Now;
        Show();
    }

    protected override void OnUpdate()
    {
        if (Input.Modifiers.HasFlag(Modifiers.Alt))
            showTime = Clock.Now;
        if (Clock.Now < showTime + displayTime && groundItemDisplay.Alive)
            Show();
    }

    void SetShown(bool shown)
    {
        background.Enabled = shown;
        text.Enabled = shown;
    }
}
