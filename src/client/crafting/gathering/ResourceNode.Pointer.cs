namespace Zuvan;

// What clicks do.
public sealed partial class ResourceNode
{
    public string highlightParam = Shader.MainColor;

    protected override float Reach => maxDistanceInteraction;

    protected override bool IsAvailable => active;

    public override void OnMouseDown()
    {
        // A click that walks harvests on getting there.
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI && !ClickWalking.IsOn)
            HarvestResource();
    }

    protected override void UseByClick() => HarvestResource();
}
