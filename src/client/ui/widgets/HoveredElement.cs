namespace Zuvan;

/// <summary>An element that knows whether the pointer is over it, and puts the tooltip away when the pointer leaves.</summary>
public abstract class HoveredElement : Component, IHoverHandler
{
    public bool mouseEntered;

    public bool MouseEntered
    {
        get => mouseEntered;
        set
        {
            mouseEntered = value;
            if (value)
                ShowTooltip();
            else
                HideTooltip();
        }
    }

    public virtual void ShowTooltip()
    {
    }

    public virtual void HideTooltip() => UGUITooltip.Instance?.Hide();

    public virtual void OnPointerEnter(PointerEvent pointer) => MouseEntered = true;

    public virtual void OnPointerExit(PointerEvent pointer) => MouseEntered = false;
}
