/*
 * Builds two decals of equal size, one for a place in range and one for a place out of range, and
 * hands both to an AoeAbilityObject. The pictures are white SVG drawings that share a rim; each
 * decal's material gives its picture a colour.
 */
namespace Vorlesk.Content;

/// <summary>The circle on the ground that shows where an area ability will fall.</summary>
static class AreaMarker
{
    /// <summary>Twice the radius of the area abilities.</summary>
    const float Diameter = 8;
    const int Pixels = 512;

    /// <summary>
    /// Radius 61 and half the stroke reach 62.25 of the 64 units, so the edge is not cut off. On
    /// the ground that is 4 * 62.25 / 64, or about 3.9.
    /// </summary>
    const string Rim = """
        <circle cx="64" cy="64" r="61" fill="#FFF" fill-opacity="0.22" stroke="#FFF" stroke-width="2.5"/>
        """;

    const string Sights = """
        <circle cx="64" cy="64" r="52" fill="none" stroke="#FFF" stroke-width="1.2" stroke-dasharray="7 6.6"/>
        <path d="M64 55 L73 64 L64 73 L55 64 Z M64 34 L58 22 H70 Z M64 94 L58 106 H70 Z M34 64 L22 58 V70 Z M94 64 L106 58 V70 Z"
              fill="#FFF"/>
        """;

    const string Cross = """
        <path d="M44 44 L84 84 M84 44 L44 84" stroke="#FFF" stroke-width="7" stroke-linecap="round"/>
        """;

    /// <summary>
    /// Drawn at the first Build and shared by later ones.
    /// </summary>
    static readonly Lazy<Texture> inRange = new(() => Draw(Rim + Sights)), outOfRange = new(() => Draw(Rim + Cross));

    public static SceneObject Build()
    {
        SceneObject positive = Circle("posivive", inRange.Value, Palette.Flame);
        SceneObject negative = Circle("nagative", outOfRange.Value, Theme.Bad);
        // Starts hidden, or both pictures would lie on top of each other.
        negative.Active = false;
        return new SceneObject("Area marker").With(positive, negative)
            .With<AoeAbilityObject>(marker =>
            {
                marker.posivive = positive;
                marker.nagative = negative;
            });
    }

    static Texture Draw(string elements) => Sprite.FromSvg(128, 128, elements).ToTexture(Pixels, Pixels);

    static SceneObject Circle(string name, Texture picture, Color color) => new SceneObject(name).With<Decal>(decal =>
    {
        decal.Size = new(Diameter);
        decal.Material = new(Shader.Blended) { Name = name, Texture = picture, Color = color };
    });
}
