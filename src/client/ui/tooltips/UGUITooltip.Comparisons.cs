/*
 * Passes a describer's calls on to the two comparison panes: additionalTooltip and, for the
 * methods ending in 2, additionalTooltip2. Texts, colours and icons take effect at once, while the
 * Add methods queue attributes that become rows when the pane is rebuilt. Setting a title, type or
 * weight also shows its line, so a call that hides one must come after the call that sets it.
 */
namespace Zuvan;

// How a describer fills the two comparisons.
public sealed partial class UGUITooltip
{
    /// <summary>
    /// Resets the colour to the default as well, so a quality or title colour has to be set
    /// afterwards.
    /// </summary>
    public void SetAdditionalTitle(string text) => Reveal(additionalTooltip.title, text, defaultTitleColor);

    public void SetAdditionalType(string text) => Reveal(additionalTooltip.type, text);

    public void SetAdditionalWeight(string text) => Reveal(additionalTooltip.weight, text);

    public void HideAdditionalTitle(bool hide) => additionalTooltip.title.Owner.Active = !hide;

    public void HideAdditionalType(bool hide) => additionalTooltip.type.Owner.Active = !hide;

    public void HideAdditionalWeight(bool hide) => additionalTooltip.weight.Owner.Active = !hide;

    public void SetAdditionalTitleColour(Color colour) => additionalTooltip.title.Color = colour;

    public void SetAdditionalTypeColour(Color colour) => additionalTooltip.type.Color = colour;

    public void SetAdditionalDescription(string? text) => additionalTooltip.description.ShowText(text);

    /// <summary>
    /// A missing sprite hides the icon panel and leaves the old sprite in it.
    /// </summary>
    public void SetAdditionalIcon(Sprite? image) => additionalTooltip.SetIcon(image);

    public void EnableAdditionalIcon(bool on) => additionalTooltip.EnableIcon(on);

    /// <summary>
    /// Colours both the icon's frame and the title; white if there are no settings.
    /// </summary>
    public void SetAdditionalQuality(int quality) => additionalTooltip.SetQuality(quality);

    /// <summary>
    /// With singleColumn the attribute starts a new row and leaves the right half empty; otherwise
    /// it may join the attribute before it.
    /// </summary>
    public void AddAdditionalAttribute(string text, string value, bool singleColumn, Color? colour = null) =>
        additionalTooltip.Add(AttributeKind.Plain, text, value, singleColumn, colour: colour);

    public void AddAdditionalAttributeTitle(string text, Color? colour = null) =>
        additionalTooltip.Add(AttributeKind.Title, text, colour: colour);

    /// <summary>
    /// Ends the pairing too: the next attribute starts on the left of a new row.
    /// </summary>
    public void AddAdditionalAttributeSeperator() => additionalTooltip.Add(AttributeKind.Separator);

    public void AddAdditionalAttributeSocket(string text, Sprite? socketIcon, bool singleColumn) =>
        additionalTooltip.Add(AttributeKind.Socket, text, "", singleColumn, socketIcon);

    public void AddAdditionalAttributeResource(string text, string value, Sprite? socketIcon, bool singleColumn) =>
        additionalTooltip.Add(AttributeKind.Resource, text, value, singleColumn, socketIcon);

    public void CleanupAdditional() => additionalTooltip.Cleanup();

    public void SetAdditionalTitle2(string text) => Reveal(additionalTooltip2.title, text, defaultTitleColor);

    public void SetAdditionalType2(string text) => Reveal(additionalTooltip2.type, text);

    public void SetAdditionalWeight2(string text) => Reveal(additionalTooltip2.weight, text);

    public void HideAdditionalTitle2(bool hide) => additionalTooltip2.title.Owner.Active = !hide;

    public void HideAdditionalType2(bool hide) => additionalTooltip2.type.Owner.Active = !hide;

    public void HideAdditionalWeight2(bool hide) => additionalTooltip2.weight.Owner.Active = !hide;

    /// <summary>
    /// Lasts until the next SetAdditionalTitle2 or SetAdditionalQuality2, which both colour the
    /// title again.
    /// </summary>
    public void SetAdditionalTitleColour2(Color colour) => additionalTooltip2.title.Color = colour;

    public void SetAdditionalTypeColour2(Color colour) => additionalTooltip2.type.Color = colour;

    public void SetAdditionalDescription2(string? text) => additionalTooltip2.description.ShowText(text);

    public void SetAdditionalIcon2(Sprite? image) => additionalTooltip2.SetIcon(image);

    /// <summary>
    /// Showing the panel doesn't choose a sprite, so it comes back with the last one set.
    /// </summary>
    public void EnableAdditionalIcon2(bool on) => additionalTooltip2.EnableIcon(on);

    public void SetAdditionalQuality2(int quality) => additionalTooltip2.SetQuality(quality);

    public void AddAdditionalAttribute2(string text, string value, bool singleColumn, Color? colour = null) =>
        additionalTooltip2.Add(AttributeKind.Plain, text, value, singleColumn, colour: colour);

    public void AddAdditionalAttributeTitle2(string text, Color? colour = null) =>
        additionalTooltip2.Add(AttributeKind.Title, text, colour: colour);

    public void AddAdditionalAttributeSeperator2() => additionalTooltip2.Add(AttributeKind.Separator);

    public void AddAdditionalAttributeSocket2(string text, Sprite? socketIcon, bool singleColumn) =>
        additionalTooltip2.Add(AttributeKind.Socket, text, "", singleColumn, socketIcon);

    public void AddAdditionalAttributeResource2(string text, string value, Sprite? socketIcon, bool singleColumn) =>
        additionalTooltip2.Add(AttributeKind.Resource, text, value, singleColumn, socketIcon);

    /// <summary>
    /// Destroys the built rows at once; attributes still queued remain for the next rebuild.
    /// </summary>
    public void CleanupAdditional2() => additionalTooltip2.Cleanup();

    static void Reveal(Label line, string text, Color? colour = null)
    {
        line.Text = text;
        // Without a colour the line keeps the one it has, even if that was set for the thing
        // described before.
        line.Color = colour ?? line.Color;
        line.Owner.Active = true;
    }
}
