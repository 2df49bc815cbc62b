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
    readonly List<(Material Material, Color Color)> initialColors = [];

    bool mouseOver;
    float timeClick;

    public void Highlight()
    {
        foreach (var (material, _) in initialColors)
            material.Color = highlightColour;
    }

    public void ResetHighlight()
    {
        foreach (var (material, color) in initialColors)
            material.Color = color;
    }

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

    void RememberColors()
    {
        if (!highlight)
            return;
        foreach (Renderer renderer in Get<Renderer>() is { } own ? [own] : Owner.GetAllInChildren<Renderer>())
        {
            if (renderer.OwnMaterial is { } material)
                initialColors.Add((material, material.Color));
        }
    }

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
