namespace Zuvan;

/// <summary>Lets a click on a part of an item on the ground pick the item up.</summary>
public sealed class GroundItemDisplayChild : Component, IMouseHandler
{
    public GroundItemDisplay? parent;

    public void OnMouseDown()
    {
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI)
            parent.OrNone?.Loot();
    }
}
