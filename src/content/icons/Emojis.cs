/*
 * Draws the chat's emoji as sprites from IconArt's strokes on a square of 48 units. The position
 * in All is what ties a picture to its code, so an entry may be moved or added only together with
 * ChatText.EmojiCodes. Faces and signs share one round ground from Face, and the fish is a plain
 * icon.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

public static class Emojis
{
    /// <summary>
    /// These colours and the eyes must stay above All, and the colours above the eyes, because
    /// static fields are set in the order they are written.
    /// </summary>
    static readonly Color skin = Color.Hex(0xFFD04A), dark = Color.Hex(0x4A2C14), water = Color.Hex(0x62C0F5);
    /// <summary>
    /// Paired mirrors x to 48 - x, so the eye at 17 gets its twin at 31.
    /// </summary>
    static readonly string eyes = Paired(Tone(Circle(17, 20, 2.8f), dark));

    /// <summary>In the order of <see cref="ChatText.EmojiCodes"/>.</summary>
    public static IReadOnlyList<Sprite> All { get; } =
    [
        Face("Smile", skin, eyes, Stroke("M14 29Q24 39 34 29")),
        Face("Laugh", skin, Paired(Stroke("M12 20Q16.5 14 21 20")), Tone("M12 26H36Q35 39 24 39Q13 39 12 26Z", dark),
            Tone("M14 27H34L33 30H15Z", Color.White)),
        Face("Wink", skin, Tone(Circle(17, 20, 2.8f), dark), Stroke("M27 21Q31 17 35 21"), Stroke("M15 30Q26 38 34 28")),
        Face("Love", skin, Paired(Tone("M16 26C4 18 12 10 16 16C20 10 28 18 16 26Z", Red)), Stroke("M16 31Q24 39 32 31")),
        Face("Surprise", skin, eyes, Paired(Stroke("M12 14Q16 10 20 12")), Tone(Circle(24, 33, 5.5f), dark)),
        Face("Sad", skin, eyes, Stroke("M16 35Q24 27 32 35"), Shape("M34 24Q41 34 34 34Q28 34 34 24Z", water)),
        Face("Angry", Color.Hex(0xF2683C), Paired(Tone(Circle(17, 23, 2.6f), dark), Stroke("M11 15L21 20")),
            Stroke("M16 36Q24 29 32 36")),
        Face("Cool", skin, Paired(Tone("M7 16H24V19H22Q21 27 15 27Q9 27 7 16Z", Palette.Iron)), Stroke("M17 33Q26 38 33 31")),
        Face("Sleepy", skin, Paired(Stroke("M12 23Q16 27 20 23")), Tone(Circle(24, 34, 3.2f), dark),
            Cord("M33 5H43L33 15H43", water, 2.4f)),
        Sign("Alert", Red, Tone("M20 10H28L26.5 28H21.5Z", Color.White)),
        Sign("Question", Blue, Line("M17.5 17C17.5 8 30.5 8 30.5 17C30.5 22 24 22 24 27", Color.White, 4.6f)),
        Icon("Fish", Shape("M33 24L45 13V35Z", Blue), Shape("M16 14Q22 5 29 16Z", Blue),
            Shape("M3 24Q18 3 37 24Q18 45 3 24Z", water), Shine("M6 26Q19 31 34 25Q18 42 6 26Z"),
            Tone(Circle(12, 22, 2), dark), Line("M18 18Q21 24 18 30", Blue)),
    ];

    static string Stroke(string path) => Line(path, dark, 2.6f);

    /// <summary>
    /// The crescent in a darker tone shades the chin, from y 39 to 44 at the middle. The features
    /// come last, so mouths and tears lie over it.
    /// </summary>
    static Sprite Face(string name, Color color, params string[] features) => Icon(name,
        [Shape(Circle(24, 24, 21), color), Tone("M6 32Q24 46 42 32Q37 44 24 44Q11 44 6 32Z", color.Shaded(0.88f)), .. features]);

    /// <summary>
    /// Uses Face for the coloured disc and adds the dot below the stem, so the stem's path has to
    /// end above y 31.8.
    /// </summary>
    static Sprite Sign(string name, Color color, string stem) => Face(name, color, stem, Tone(Circle(24, 35, 3.2f), Color.White));
}
