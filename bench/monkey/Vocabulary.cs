/*
 * Supplies the keys and texts with which the random player acts. It keeps no state: each method
 * draws from the Random that it is handed, so the caller's seed decides the outcome. Entry and
 * ChatLine build on Words, which mixes known names, new names and odd texts.
 */
namespace Vorlesk.Bench;

/// <summary>What the random player presses and types: mostly what means something to the game, and some nonsense.</summary>
static class Vocabulary
{
    static readonly Key[] anyKeys = [.. Enum.GetValues<Key>().Where(key => key != Key.None && !key.IsMouseButton)];

    /// <summary>
    /// A chord that is listed twice, such as I, has twice the chance of the others.
    /// </summary>
    static readonly Key[][] chords =
    [
        [Key.C], [Key.I], [Key.I], [Key.B], [Key.U], [Key.K], [Key.L], [Key.N], [Key.H], [Key.M], [Key.F2], [Key.F5], [Key.F6],
        [Key.Tab], [Key.V], [Key.X], [Key.Q], [Key.Z], [Key.Return], [Key.Escape], [Key.LeftShift],
        [Key.Digit1], [Key.Digit2], [Key.Digit3], [Key.Digit4], [Key.Digit5], [Key.Digit6],
        [Key.LeftAlt, Key.G], [Key.LeftAlt, Key.M], [Key.LeftControl, Key.G], [Key.LeftControl, Key.Digit3],
        [Key.LeftShift, Key.Return],
    ];

    static readonly Key[] heldKeys = [Key.W, Key.A, Key.S, Key.D, Key.E, Key.E, Key.Space, Key.Space, Key.Digit2, Key.Digit3];

    static readonly string[] names = ["Brannoch", "Ilsevet", "Morwick", "Tashka", "Osric", "Aldric", "Nobody"];
    static readonly string[] amounts = ["1", "1", "2", "3", "5", "10", "50", "999"];
    /// <summary>
    /// The long ones lie about the limits of whole numbers: 2147483647 is the largest int, the next
    /// is one too many, and the last is too large even for 64 bits.
    /// </summary>
    static readonly string[] oddAmounts = ["", "0", "-1", "1.5", "1e9", "2147483647", "2147483648", "99999999999999999999"];

    static readonly string[] oddTexts =
    [
        " ", "<b>bold", "<color=#f00>", "</link>", "{0} {", "a|b;c,d", "%s \\n \"'", "Þórr 漢字 😀", "مرحبا", "ape@example.org",
        new('W', 300),
    ];

    static readonly string[] commands =
    [
        "/lfg", "/lfguild", "/lffriend", "/lftrade", "/lftrade", "/arena", "/leave", "/gcreate", "/ginvite", "/gquit",
        "/gdisband", "/whisper", "/s", "/p", "/g", "/2", "/who", "/wave", "/duel", "/trade", "/loc", "/admin", "/spawner",
        "/debug", "/captcha", "/nonsense",
    ];

    public static Key[] Chord(Random random) => random.OneIn(8) ? [random.Pick(anyKeys)] : random.Pick(chords);

    public static Key HeldKey(Random random) => random.Pick(heldKeys);

    public static string Entry(Random random, InputField field)
    {
        // A field that already holds a whole number is taken for an amount, even if it would
        // accept letters. One in six of the others gets a number anyway.
        if (field.DigitsOnly || int.TryParse(field.Text, out _) || random.OneIn(6))
            return random.Pick(random.OneIn(4) ? oddAmounts : amounts);
        return Words(random);
    }

    /// <summary>
    /// Both 2 and 3 fall to the last case, so half of the lines are a bare command.
    /// </summary>
    public static string ChatLine(Random random) => random.Next(4) switch
    {
        0 => Words(random),
        1 => $"{random.Pick(commands)} {Words(random)}",
        _ => random.Pick(commands),
    };

    public static string NewName(Random random) => $"Ape{random.GetString("aeioulmnrst", 5)}";

    static string Words(Random random) => random.Next(4) switch
    {
        0 => random.Pick(oddTexts),
        1 => NewName(random),
        _ => random.Pick(names),
    };
}
