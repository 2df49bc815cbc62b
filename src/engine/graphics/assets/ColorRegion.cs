namespace Zuvan.Engine;

/// <summary>
/// The parts of a character that are coloured apart. Each wears one named colour of <see cref="Shader.Character"/>.
/// </summary>
public enum ColorRegion : byte
{
    /// <summary>Outside every region: tinted by the main colour.</summary>
    None,
    Skin,
    Scar,
    Mouth,
    Hair,
    SecondHair,
    Stubble,
    BodyArt,
    Eyes,
    Primary,
    Secondary,
    Tertiary,
    LeatherPrimary,
    LeatherSecondary,
    LeatherTertiary,
    MetalPrimary,
    MetalSecondary,
    MetalDark,

    /// <summary>Left white by every material: what keeps its own colour, such as teeth and the whites of the eyes.</summary>
    Untinted,
}

public static class ColorRegions
{
    public const int Count = (int)ColorRegion.Untinted + 1;

    extension(ColorRegion region)
    {
        /// <summary>The name of the material colour that the region wears.</summary>
        public string Property => region switch
        {
            ColorRegion.None => Shader.MainColor,
            ColorRegion.SecondHair => "_Color2",
            ColorRegion.LeatherPrimary => "_Color_Leather_Primary",
            ColorRegion.LeatherSecondary => "_Color_Leather_Secondary",
            ColorRegion.LeatherTertiary => "_Color_Leather_Tertiary",
            ColorRegion.MetalPrimary => "_Color_Metal_Primary",
            ColorRegion.MetalSecondary => "_Color_Metal_Secondary",
            ColorRegion.MetalDark => "_Color_Metal_Dark",
            _ => $"_Color_{region}",
        };
    }
}
