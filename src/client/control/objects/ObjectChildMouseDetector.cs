namespace Zuvan;

/// <summary>Passes what the pointer does on a child's collider up to the object that the child is a part of.</summary>
public sealed class ObjectChildMouseDetector : Component, IMouseHandler
{
    public void OnMouseOver() => PassUp(nameof(OnMouseOver));

    public void OnMouseExit() => PassUp(nameof(OnMouseExit));

    public void OnMouseDown() => PassUp(nameof(OnMouseDown));

    public void OnRightClick() => PassUp(nameof(OnRightClick));

    protected override void OnStart()
    {
        // A station handles the pointer itself.
        if (Get<CraftingStation>() is not null)
            Enabled = false;
    }

    void PassUp(string message)
    {
        if (Enabled)
            Owner.Parent?.SendUp(message);
    }
}
