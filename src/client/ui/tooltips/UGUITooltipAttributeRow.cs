/*
 * Writes an attribute's text and value into one half of a row.
 */
namespace Zuvan;

public sealed class UGUITooltipAttributeRow : TooltipRow
{
    public Label leftTextValue = null!, rightTextValue = null!;

    public override bool Fill(AttributeInfo attribute, bool isLeft)
    {
        var (text, value) = isLeft ? (leftText, leftTextValue) : (rightText, rightTextValue);
        // Without a value label the value leads the text, so "5" and " Armour" give "5 Armour".
        Write(text, value is null ? attribute.Value + attribute.Text : attribute.Text, attribute.TextColour);
        Write(value, attribute.Value, attribute.TextColour);
        return true;
    }
}
