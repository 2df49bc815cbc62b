namespace Zuvan;

// The cursor, the highlight and clicks.
public sealed partial class ResourceNode : IMouseHandler
{
    public Texture? cursorIcon;
    public bool highlight = true;
    public string highlightParam = Shader.MainColor;
    public Color highlightColour = new(0, 1, 1, 1);

    [Transient]
    HoverTint? tint;

    bool mouseOver;

    /// <summary>Then a click sends the player to the node, who harvests on getting there.</summary>
    static bool ClicksWalk => AbilityCommand.ClickToMove is not null || Zuvan3rdPersonInput.Instance is { clickToMove: true };

    public void Highlight() => tint?.Show(highlightColour);

    public void ResetHighlight() => tint?.Reset();

    public void OnMouseOver()
    {
        mouseOver = true;
        if (active)
            ShowHover(!ZuvanCursor.PointerIsOverUI);
    }

    public void OnMouseExit()
    {
        if (mouseOver)
            ShowHover(false);
        mouseOver = false;
    }

    public void OnMouseDown()
    {
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI && !ClicksWalk)
            HarvestResource();
    }

    protected override void OnUpdate()
    {
        if (mouseOver && Input.WasPressed(Key.Mouse1) && !ZuvanCursor.PointerIsOverUI)
            HarvestResource();
    }

    protected override void OnDisable() => OnMouseExit();

    void PreparePointing()
    {
        if (highlight)
            tint = new(Owner, material => material.Has(highlightParam));
        foreach (Collider collider in Owner.GetAllInChildren<Collider>().Where(collider => collider.Owner != Owner))
            collider.Owner.GetOrAdd<ObjectChildMouseDetector>();
    }

    void ShowHover(bool shown)
    {
        if (shown && node is not null)
        {
            Highlight();
            ZuvanCursor.Instance?.SetMouseOverObject(node, cursorIcon, maxDistanceInteraction);
        }
        else
        {
            ResetHighlight();
            ZuvanCursor.Instance?.ClearMouseOverObject(node);
        }
    }
}
