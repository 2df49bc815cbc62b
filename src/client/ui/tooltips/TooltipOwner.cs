namespace Zuvan;

/// <summary>A row or a cell that may show the tooltip under the pointer, and hides it when the pointer leaves.</summary>
public abstract class TooltipOwner : Component, IHoverHandler
{
    public bool MouseEntered
    {
        get;
        set
        {
            field = value;
            if (value)
                ShowTooltip();
            else
                HideTooltip();
        }
    }

    public static void HideTooltip() => UGUITooltip.Instance?.Hide();

    public void OnPointerEnter(PointerEvent pointer) => MouseEntered = true;

    public void OnPointerExit(PointerEvent pointer) => MouseEntered = false;

    protected virtual void ShowTooltip()
    {
    }
}
