/*
 * Writes a socket's text and icon into one half of a row; without a text label it returns false
 * before either is touched.
 */
namespace Zuvan;

public sealed class UGUITooltipSocketRow : TooltipRow
{
    public Image leftIcon = null!, rightIcon = null!;

    public override bool Fill(AttributeInfo attribute, bool isLeft)
    {
        var (text, icon) = isLeft ? (leftText, leftIcon) : (rightText, rightIcon);
        if (!IsPresent(text, "Socket row text", isLeft))
            return false;
        Write(text, attribute.Text, attribute.TextColour);
        ShowIcon(icon, attribute.SocketIcon);
        return true;
    }
}
