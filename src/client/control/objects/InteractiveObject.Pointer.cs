/*
 * Sends a click down the same path as the action key, StartInteraction, and then notes the press
 * as spent.
 */
namespace Zuvan;

// What clicks do.
public sealed partial class InteractiveObject
{
    protected override float Reach => 4;

    protected override bool IsAvailable => Active;

    public override void OnMouseDown()
    {
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI)
            UseByClick();
    }

    protected override void UseByClick()
    {
        StartInteraction();
        SpentPress.Note();
    }
}
