namespace Zuvan;

/// <summary>One entry of a tooltip's list, waiting to be made into a row or half of one.</summary>
public sealed record AttributeInfo(AttributeKind Kind, string Text = "", string Value = "")
{
    public Color TextColour { get; init; } = UGUITooltip.Instance?.defaultTextColour ?? Color.Black;

    /// <summary>Nothing is paired with it.</summary>
    public bool SingleColumnRow { get; init; }

    public Sprite? SocketIcon { get; init; }
}

public enum AttributeKind
{
    Plain,
    Separator,
    Title,
    Socket,
    Resource,
}
