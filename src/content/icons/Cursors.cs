/*
 * Draws the pointer's pictures on IconArt's 48 unit square and turns them into textures of 36
 * pixels. Most go through Pointing, which puts a small arrow tip in the corner and the thing
 * itself below and to the right. The stroke strings are static fields that the texture properties
 * read while the class is set up, so they must stay declared above them.
 */
using static Vorlesk.Content.IconArt;
using static Vorlesk.Content.Things;

namespace Vorlesk.Content;

/// <summary>The pointer's pictures. Each points with its top left corner.</summary>
public static class Cursors
{
    /// <summary>
    /// One drawing unit becomes 0.75 pixel, so the arrow's point at 2 2 lands at 1.5 1.5.
    /// </summary>
    const int Pixels = 36;

    static readonly string arrow = Shape("M2 2L31 19L19 22L13 34Z", Gold) + Shine("M4 4.5L26 18L17 20Z");
    static readonly string tip = Shape("M2 2L20 11L12.5 13.5L9 21Z", Gold);

    static readonly string bubble = Shape("M10 8H38Q44 8 44 14V28Q44 34 38 34H24L13 44V34H10Q4 34 4 28V14Q4 8 10 8Z", Paper) +
        Tone(Circle(14, 21, 3) + Circle(24, 21, 3) + Circle(34, 21, 3), Palette.Iron);

    static readonly string cog = Cord("M24 7V41M7 24H41M12 12L36 36M36 12L12 36", Steel, 6) +
        Shape(Circle(24, 24, 13), Steel) + Shape(Circle(24, 24, 5), Palette.Iron);

    public static Texture Default { get; } = Cursor("Default", arrow);

    /// <summary>
    /// The turn by -45 swings what stands at the top towards the top left corner: 24 0 ends near
    /// 4.2 4.2.
    /// </summary>
    public static Texture Attack { get; } = Cursor("Attack", Moved(-2, -2, Turned(-45, 1.05f, Sword(Steel))));

    public static Texture Loot { get; } = Pointing("Loot", Bag(Hide));

    public static Texture Speak { get; } = Pointing("Speak", bubble);

    public static Texture Skin { get; } = Pointing("Skin", Pelt(Wood));

    public static Texture Socket { get; } = Pointing("Socket", Gem(Blue));

    /// <summary>For what is worked by hand: a door, a lid.</summary>
    public static Texture Use { get; } = Pointing("Use", cog);

    /// <summary>For what has been built on a claim.</summary>
    public static Texture Build { get; } = Pointing(
        "Build", Turned(35, 1, Shape("M21 14h6v32h-6Z", Wood), Shape("M10 4H38V18H10Z", Steel), Shade("M10 13H38V18H10Z")));

    public static Texture Forge { get; } = Pointing("Forge", Ingot(Steel));

    public static Texture Brew { get; } = Pointing("Brew", Potion(Green));

    public static Sprite NameMark { get; } = Icon("Name mark", Spark(Gold));

    /// <summary>
    /// Scaling about the middle and then moving by 6 sends 0 to 11.76 and 48 to 48.24, which leaves
    /// the corner to the tip. The tip is drawn last so that the thing can't cover it.
    /// </summary>
    static Texture Pointing(string name, string thing) => Cursor(name, Moved(6, 6, Turned(0, 0.76f, thing)), tip);

    static Texture Cursor(string name, params string[] strokes) => Icon(name, strokes).ToTexture(Pixels, Pixels);
}
