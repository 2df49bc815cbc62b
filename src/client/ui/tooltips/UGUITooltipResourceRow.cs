/*
 * Writes an attribute's text, value and icon into one half of a row, and returns false with
 * nothing written when the text has no label.
 */
namespace Zuvan;

public sealed class UGUITooltipResourceRow : TooltipRow
{
    public Label leftTextValue = null!, rightTextValue = null!;
    public Image leftIcon = null!, rightIcon = null!;

    public override bool Fill(AttributeInfo attribute, bool isLeft)
    {
        var (text, value, icon) = isLeft ? (leftText, leftTextValue, leftIcon) : (rightText, rightTextValue, rightIcon);
        if (!IsPresent(text, "Resource row text", isLeft))
            return false;
        Write(text, attribute.Text, attribute.TextColour);
        // A missing value label costs only the value; the icon still follows.
        if (IsPresent(value, "Resource row value text", isLeft))
            Write(value, attribute.Value, attribute.TextColour);
        ShowIcon(icon, attribute.SocketIcon);
        return true;
    }
}
