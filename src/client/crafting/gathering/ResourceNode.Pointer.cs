namespace Zuvan;

// What clicks do.
public sealed partial class ResourceNode
{
    public string highlightParam = Shader.MainColor;

    protected override float Reach => maxDistanceInteraction;

    protected override bool IsAvailable => active;

    /// <summary>Then a click sends the player to the node, who harvests on getting there.</summary>
    static bool ClicksWalk => AbilityCommand.ClickToMove is not null || Zuvan3rdPersonInput.Instance is { clickToMove: true };

    public override void OnMouseDown()
    {
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI && !ClicksWalk)
            HarvestResource();
    }

    protected override void OnUpdate()
    {
        if (mouseOver && Input.WasPressed(Key.Mouse1) && !ZuvanCursor.PointerIsOverUI && !ClickWalking.IsPressTaken)
            HarvestResource();
    }
}
