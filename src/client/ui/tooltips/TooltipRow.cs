namespace Zuvan;

/// <summary>A row of a tooltip with room for two attributes.</summary>
public abstract class TooltipRow : Component
{
    public Label leftText = null!, rightText = null!;

    /// <summary>False when the half has nowhere to show it.</summary>
    public abstract bool Fill(AttributeInfo attribute, bool isLeft);

    protected static void Write(Label? label, string text, Color colour)
    {
        label?.Text = text;
        label?.Color = colour;
    }

    protected static void ShowIcon(Image? icon, Sprite? picture)
    {
        icon?.Enabled = true;
        icon?.Sprite = picture ?? icon.Sprite;
    }

    protected static bool IsPresent(Label? label, string what, bool isLeft)
    {
        if (label is null)
            ZuvanLogger.LogWarning($"Tooltip {what} is null isLeft:{isLeft}");
        return label is not null;
    }
}
