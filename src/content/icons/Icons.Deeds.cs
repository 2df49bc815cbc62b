using static Vorlesk.Content.IconArt;
using static Vorlesk.Content.Things;

namespace Vorlesk.Content;

public static partial class Icons
{
    /// <summary>Abilities, effects and skills.</summary>
    static Sprite[] Deeds() =>
    [
        Tile("Attack", Steel, Turned(45, 0.85f, Sword(Steel)), Turned(-45, 0.85f, Sword(Steel))),
        Tile("Slash", Red, Tone("M5 24Q9 4 34 6Q15 10 5 24Z", Paper), Turned(45, 0.85f, Sword(Steel))),
        Tile("Cleave", ember, Tone("M6 12Q2 34 24 43Q8 30 6 12Z", Paper), Turned(25, 0.8f, Axe(Steel))),
        Tile("Throw", Green, Line("M8 30Q4 12 20 7M40 18Q44 36 28 41", Paper, 2), Turned(60, 0.7f, Axe(Steel))),
        Tile("Shot", Green, Turned(135, 0.8f, Bow(Wood)), Turned(45, 0.8f, Arrow(Red))),
        Tile("PowerShot", Gold, Moved(9, -9, Turned(0, 0.55f, Spark(Gold))), Turned(45, 0.95f, Arrow(Blue))),
        Tile("Firebolt", Red, Turned(-135, 0.95f, Flame(ember, Color.Hex(0xFFE28A)))),
        Tile("Frostbolt", Blue, Turned(-135, 0.95f, Flame(frost, Color.White))),
        Tile("Firestorm", ember, Cord("M7 35a17 6 0 1 0 34 0a17 6 0 1 0 -34 0Z", Red, 2),
        Moved(0, -3, Turned(0, 0.75f, Flame(ember, Color.Hex(0xFFE28A))))),
        Tile("Lightning", Violet, Shape("M29 4L11 27H22L18 44L37 19H26Z", Color.Hex(0xFFE28A))),
        Tile("Spikes", Wood, Paired(Shape("M5 41L10 20L19 41Z", Steel.Shaded(0.75f))), Shape("M16 42L24 6L32 42Z", Steel),
        Shade("M24 6L32 42H24Z")),
        Tile("Heal", Green, Shape("M19 8H29V19H40V29H29V40H19V29H8V19H19Z", Color.Hex(0xB6F0A0))),
        Tile("Regeneration", Green, Turned(0, 0.85f, Heart(Red)), Moved(11, -11, Turned(0, 0.42f, Spark(Paper)))),
        Tile("Guard", Blue, Turned(0, 0.85f, Shield(Blue))),
        Tile("Barrier", frost, Cord(Circle(24, 24, 16), frost, 2.5f), Turned(0, 0.55f, Spark(Paper))),
        Tile("Might", Gold, Shape("M24 5L39 20H30V26H18V20H9Z", Gold), Shape("M18 30H30V35H18ZM18 39H30V42H18Z", ember)),
        Tile("Haste", frost, Line("M5 18H13M4 25H12M6 32H12", Paper, 2), Moved(3, 0, Turned(15, 0.75f, Boot(Hide)))),
        Tile("Dodge", Steel, Cord("M9 36Q10 12 32 16", Paper, 4), Shape("M29 7L43 19L26 26Z", Paper)),
        Tile("Leap", Green, Cord("M8 40Q22 -8 36 28", Paper, 3.5f), Shape("M27 29L43 24L39 41Z", Paper)),
        Tile("Poison", Green, Turned(0, 0.9f, Skull())),
        Tile("Bleed", Red, Shape("M24 5Q40 26 35 35Q24 48 13 35Q8 26 24 5Z", Red), Shine("M18 25Q14 33 20 37Q18 31 18 25Z")),
        Tile("Trap", Wood, Cord("M7 28a17 9 0 1 0 34 0a17 9 0 1 0 -34 0Z", Steel, 2.5f),
        Paired(Shape("M8 25L12 10L16 21ZM16 21L21 7L24 19Z", Steel)), Shape(Circle(24, 29, 3.5f), Gold)),
        Tile("Pet", Wood, Turned(0, 0.9f, Paw(Paper))),
        Tile("Mount", Wood, Turned(0, 0.85f, Horseshoe())),
        Tile("Recall", Violet, Shape("M24 7L42 23H37V40H11V23H6Z", Paper), Shape("M20 28h8v12h-8Z", Wood)),
    ];
}
