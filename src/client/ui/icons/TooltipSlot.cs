/*
 * Routes pointer enter and exit through the MouseEntered setter, which shows or hides the tooltip.
 */
namespace Zuvan;

/// <summary>A slot that shows its icon's tooltip under the pointer.</summary>
public abstract class TooltipSlot : UGUIDraggableSlot
{
    public bool mouseEntered;

    public bool MouseEntered
    {
        get => mouseEntered;
        set
        {
            mouseEntered = value;
            // Entering an empty slot takes the hiding branch, which also stops a running CheckOver
            // routine.
            if (value && UguiActivatable is not null)
                ShowIconTooltip();
            else
                HideTooltip();
        }
    }

    public override void OnPointerEnter(PointerEvent pointer) => MouseEntered = true;

    public override void OnPointerExit(PointerEvent pointer) => MouseEntered = false;
}
