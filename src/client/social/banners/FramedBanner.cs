namespace Zuvan;

/// <summary>A banner whose frame is sized to its text.</summary>
public abstract class FramedBanner : TimedBanner
{
    static readonly Vector2 Margin = new(100, 60);

    public UiRect frameTransform = null!;

    protected void DisplayFramed(string text)
    {
        Display(text);
        float width = textField.Rect.PreferredWidth();
        frameTransform.Size = new Vector2(width, textField.Rect.PreferredHeight(width)) + Margin;
    }
}
