namespace Zuvan;

/// <summary>Colours that the game's rules name, beyond the engine's plain ones.</summary>
public static class TextColors
{
    public static Color Amber => new Color32(255, 235, 4);
}
