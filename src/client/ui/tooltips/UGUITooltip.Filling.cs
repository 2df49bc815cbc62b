/*
 * Passes a describer's calls on to the main pane. Texts, colours and the icon change at once,
 * while attributes are queued and become rows, in the order they were added, when the pane is
 * rebuilt.
 */
namespace Zuvan;

// How a describer fills the main pane.
public sealed partial class UGUITooltip
{
    public void SetTitle(string text)
    {
        main.title.Text = text;
        // Wipes out the colour of an earlier quality, so SetQuality and SetTitleColour belong
        // after SetTitle.
        SetTitleColour(defaultTitleColor);
    }

    /// <summary>
    /// Changes the text only: unlike in the comparisons, a hidden type line stays hidden until
    /// HideType(false).
    /// </summary>
    public void SetType(string text) => main.type.Text = text;

    public void SetWeight(string text) => main.weight.Text = text;

    public void SetQualityColor(Color colour) => main.SetQualityColor(colour);

    public void HideType(bool hide) => main.type.Owner.Active = !hide;

    public void HideWeight(bool hide) => main.weight.Owner.Active = !hide;

    public void SetTitleColour(Color colour) => main.title.Color = colour;

    public void SetTypeColour(Color colour) => main.type.Color = colour;

    public void SetDescription(string? text) => main.description.ShowText(text);

    public void SetIcon(Sprite? image) => main.SetIcon(image);

    public void EnableIcon(bool on) => main.EnableIcon(on);

    public void SetQuality(int quality) => main.SetQuality(quality);

    public void AddAttribute(string text, string value, bool singleColumn, Color? colour = null) =>
        main.Add(AttributeKind.Plain, text, value, singleColumn, colour: colour);

    public void AddAttributeTitle(string text, Color? colour = null) => main.Add(AttributeKind.Title, text, colour: colour);

    public void AddAttributeSeperator() => main.Add(AttributeKind.Separator);

    public void AddAttributeSocket(string text, Sprite? socketIcon, bool singleColumn) =>
        main.Add(AttributeKind.Socket, text, "", singleColumn, socketIcon);

    public void AddAttributeResource(string text, string value, Sprite? socketIcon, bool singleColumn) =>
        main.Add(AttributeKind.Resource, text, value, singleColumn, socketIcon);

    /// <summary>
    /// Removes the rows, but not the texts, the icon or the queued attributes.
    /// </summary>
    public void Cleanup() => main.Cleanup();
}
