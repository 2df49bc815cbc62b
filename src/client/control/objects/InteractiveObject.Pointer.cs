namespace Zuvan;

// The cursor, the highlight and clicks.
public sealed partial class InteractiveObject : IMouseHandler
{
    const float Reach = 4;

    /// <summary>The secondary button held for longer is turning the camera.</summary>
    const float LongestClick = 0.5f;

    public Texture? cursorIcon;
    public bool highlight = true;
    public Color highlightColour = new(0, 1, 1, 1);

    [Transient]
    HoverTint? tint;

    bool mouseOver;
    float timeClick;

    public void Highlight() => tint?.Show(highlightColour);

    public void ResetHighlight() => tint?.Reset();

    public void OnMouseOver()
    {
        mouseOver = true;
        if (Active)
            ShowHover(!ZuvanCursor.PointerIsOverUI);
    }

    public void OnMouseExit()
    {
        mouseOver = false;
        ShowHover(false);
    }

    public void OnMouseDown()
    {
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI)
            StartInteraction();
    }

    protected override void OnUpdate()
    {
        if (!mouseOver)
            return;
        bool pointedAt = !ZuvanCursor.PointerIsOverUI;
        ShowHover(pointedAt);
        if (pointedAt && Input.WasPressed(Key.Mouse1))
            timeClick = Clock.Now + LongestClick;
        if (pointedAt && Input.WasReleased(Key.Mouse1) && timeClick > Clock.Now)
            StartInteraction();
    }

    protected override void OnDisable() => OnMouseExit();

    void RememberColors() => tint = highlight ? new(Owner) : null;

    void ShowHover(bool shown)
    {
        if (shown && node is not null)
        {
            Highlight();
            ZuvanCursor.Instance?.SetMouseOverObject(node, cursorIcon, Reach);
        }
        else
        {
            ResetHighlight();
            ZuvanCursor.Instance?.ClearMouseOverObject(node);
        }
    }
}
