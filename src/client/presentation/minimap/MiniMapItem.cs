namespace Zuvan;

/// <summary>Marks its object on the maps, for as long as the object lives.</summary>
public sealed class MiniMapItem : Staged<MiniMapItem>
{
    public Sprite? Icon { get; set; }

    /// <summary>At 0 it is not drawn.</summary>
    public float Size { get; set; } = 30;

    public Color Color { get; set; } = Color.White;

    /// <summary>Shown while the pointer is over the mark.</summary>
    public string InfoText { get; set; } = "";

    /// <summary>Out of the small map's reach, it stays at the edge. It is on the full map too.</summary>
    public bool KeepsAtEdge { get; private set; }

    public bool KeepsOnFullMap { get; private set; }

    public void SetLook(Sprite? icon, float size, Color color)
    {
        Icon = icon;
        Size = size;
        Color = color;
    }

    public void SetOffScreen(bool keepAtEdge, bool keepOnFullMap)
    {
        KeepsAtEdge = keepAtEdge;
        KeepsOnFullMap = keepOnFullMap;
    }

    public void Show() => Enabled = true;

    public void Hide() => Enabled = false;
}
