namespace Zuvan;

/// <summary>A part of the scene that the server knows of. Under the pointer it lights up and changes the cursor.</summary>
public abstract class PointableObject : Component, IMouseHandler
{
    public Texture? cursorIcon;
    public bool highlight = true;
    public Color highlightColour = new(0, 1, 1, 1);

    protected ZuvanNode? node;

    [Transient]
    HoverTint? tint;

    bool mouseOver;

    /// <summary>From how far it can be used, in metres.</summary>
    protected abstract float Reach { get; }

    /// <summary>The server has not switched it off.</summary>
    protected abstract bool IsAvailable { get; }

    public void Highlight() => tint?.Show(highlightColour);

    public void ResetHighlight() => tint?.Reset();

    public void OnMouseOver()
    {
        mouseOver = true;
        if (IsAvailable)
            ShowHover(!ZuvanCursor.PointerIsOverUI);
    }

    public void OnMouseExit()
    {
        if (mouseOver)
            ShowHover(false);
        mouseOver = false;
    }

    public abstract void OnMouseDown();

    public void OnRightClick()
    {
        if (!ZuvanCursor.PointerIsOverUI && !ClickWalking.IsPressTaken)
            UseByClick();
    }

    protected abstract void UseByClick();

    protected override void OnDisable() => OnMouseExit();

    /// <summary>Gives it a node for the cursor to read, and has the colliders below it pass the pointer on.</summary>
    protected void PreparePointing(Func<Material, bool>? takesColor = null)
    {
        node = Owner.GetOrAdd<ZuvanNode>();
        node.AddLocalProperty("targetable", false);
        node.AddLocalProperty("active", IsAvailable);
        tint = highlight ? new(Owner, takesColor) : null;
        foreach (Collider collider in Owner.GetAllInChildren<Collider>().Where(collider => collider.Owner != Owner))
            collider.Owner.GetOrAdd<ObjectChildMouseDetector>();
    }

    protected void ShowHover(bool shown)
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
