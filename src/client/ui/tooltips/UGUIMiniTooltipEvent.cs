/*
 * Shows the shared hint when the pointer enters and hides it on exit; with an empty dectName,
 * entering hides it too.
 */
namespace Zuvan;

/// <summary>Shows its text in the mini tooltip while the pointer rests on its element.</summary>
public sealed class UGUIMiniTooltipEvent : Component, IHoverHandler
{
    public string dectName = "";

    public bool MouseEntered
    {
        set
        {
            if (value && !string.IsNullOrEmpty(dectName))
                ShowMiniTooltip();
            else
                HideMiniTooltip();
        }
    }

    public static void HideMiniTooltip() => UGUIMiniTooltip.Instance?.Hide();

    public void ShowMiniTooltip()
    {
        // The text goes first, because Show measures the hint to keep it on the screen.
        UGUIMiniTooltip.Instance?.SetDescription(dectName);
        UGUIMiniTooltip.Instance?.Show(Owner);
    }

    public void OnPointerEnter(PointerEvent pointer) => MouseEntered = true;

    public void OnPointerExit(PointerEvent pointer) => HideMiniTooltip();
}
