/*
 * Each method returns markup for one thing in a 48-unit square, joined back to front, so that a
 * later fragment covers an earlier one. Nothing here makes a sprite: callers put the strings into
 * icons and may turn, shrink or move them first, as Ring does with Gem. The parameters tint what
 * varies, and Shaded derives the darker and lighter details from them. Shade often retraces the
 * right half of an outline, so a change to the outline needs the same change there.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>Drawings of things, to be tinted and combined into icons. Weapons stand upright.</summary>
static class Things
{
    /// <summary>
    /// The tip is the y of the point and half is half the blade's width. By default the blade runs
    /// from (24, -3) to its shoulder at (27.6, 3), down to 34, back by 7.2 and up to tip + 6 = 3.
    /// The 6 must be the same in all three places, or the shoulders become uneven.
    /// </summary>
    public static string Sword(Color blade, float tip = -3, float half = 3.6f) => string.Concat(
        Shape($"M24 {tip}l{half} 6V34h{-2 * half}V{tip + 6}Z", blade), Shade($"M24 {tip}l{half} 6V34H24Z"),
        Shape("M22 37h4v9h-4Z", Hide), Shape("M15 33.5h18v4H15Z", Gold), Shape(Circle(24, 47, 2.8f), Gold));

    public static string Axe(Color head) => string.Concat(
        Shape("M22 2h4v47h-4Z", Wood), Shape("M28 9H20Q14 8 11 3Q4 14 11 25Q14 19 20 18H28Z", head),
            Shine("M11 4Q5 14 11 24L13 21Q9 14 13 7Z"));

    /// <summary>
    /// The two curves share their ends, which makes the points. Midway they pass y 6 and y 11, so
    /// the head is 5 thick where the gold collar covers its joint with the shaft.
    /// </summary>
    public static string Pick(Color head) =>
        Shape("M22 4h4v45h-4Z", Wood) + Shape("M5 15Q24 -3 43 15Q24 7 5 15Z", head) + Shape("M21 5h6v8h-6Z", Gold);

    /// <summary>
    /// The string goes first, so that the wood lies over anything it crosses.
    /// </summary>
    public static string Bow(Color wood) =>
        Line("M28 1V47", Paper, 1.2f) + Cord("M30 -1Q28 4 22 8Q12 15 16 24Q12 33 22 40Q28 44 30 49", wood, 2.8f) +
            Shape("M12.5 20h6v8h-6Z", Hide.Shaded(0.7f));

    /// <summary>
    /// The crystal ends at y 16, just where the shaft begins; the gold claw comes last to hide that
    /// seam.
    /// </summary>
    public static string Staff(Color crystal) => string.Concat(
        Shape("M22 16h4v34h-4Z", Wood), Shape("M24 -2l6 9l-6 9l-6 -9Z", crystal), Shine("M24 -1v16l-5 -8Z"),
            Shape("M16 8Q17 18 24 20Q31 18 32 8Q29 15 24 15Q19 15 16 8Z", Gold));

    /// <summary>
    /// The shaft starts at y 8, above the notch of the head at y 9, so no gap shows between them.
    /// The feathers keep 1 unit from the middle on either side, which leaves the shaft visible.
    /// </summary>
    public static string Arrow(Color feather) =>
        Cord("M24 8V45", Palette.Straw, 1.5f) + Shape("M24 0l4.5 11l-4.5 -2l-4.5 2Z", Steel) +
            Paired(Shape("M23 35l-4 4v8l4 -4Z", feather));

    /// <summary>
    /// The field is smaller than the steel beneath it, and what remains of the steel is the rim.
    /// The gold comes after the shade and so stays bright.
    /// </summary>
    public static string Shield(Color field) => string.Concat(
        Shape("M24 4Q32 9 41 8Q42 34 24 45Q6 34 7 8Q16 9 24 4Z", Steel),
        Tone("M24 9Q30 12 37 12Q36 32 24 40Q12 32 11 12Q18 12 24 9Z", field),
        Shade("M24 4Q32 9 41 8Q42 34 24 45Z"), Shape("M24 16l5 7l-5 7l-5 -7Z", Gold));

    /// <summary>
    /// The rim is 20 - 15 = 5 wide. The arc of the shade repeats the radius of 20 and must change
    /// with it.
    /// </summary>
    public static string RoundShield(Color field) => string.Concat(
        Shape(Circle(24, 24, 20), Wood), Shape(Circle(24, 24, 15), field), Shade("M24 4a20 20 0 0 1 0 40Z"),
        Shape(Circle(24, 24, 5.5f), Gold), Shine("M12 20Q14 13 21 11Q15 15 12 20Z"));

    /// <summary>
    /// The outline runs around the opening for the face, so whatever lies behind the helmet shows
    /// there. The gold strip hangs through it down to y 34.
    /// </summary>
    public static string Helmet(Color metal) => string.Concat(
        Shape("M9 38V23Q9 6 24 6Q39 6 39 23V38L29 43V29L34 27V23H14V27L19 29V43Z", metal),
        Shade("M24 6Q39 6 39 23V38L29 43V29L34 27V23H24Z"),
        Shape("M22 4h4v27l-2 3l-2 -3Z", Gold));

    /// <summary>
    /// Unlike the helmet's, this opening is painted, in a very dark shade of the cloth, so nothing
    /// behind it shows.
    /// </summary>
    public static string Hood(Color cloth) => string.Concat(
        Shape("M24 4Q38 10 38 30L43 40Q24 48 5 40L10 30Q10 10 24 4Z", cloth), Shade("M24 4Q38 10 38 30L43 40Q34 44 24 44Z"),
        Shape("M24 14Q33 20 31 31L24 37L17 31Q15 20 24 14Z", cloth.Shaded(0.25f)));

    public static string Hat(Color cloth) =>
        Shape("M3 37Q24 27 45 37Q24 47 3 37Z", cloth.Shaded(0.8f)) +
            Shape("M13 35L21 10Q25 2 37 8L29 12L35 35Q24 40 13 35Z", cloth) + Cord("M15 32Q24 36 33 32", Gold, 2.4f);

    /// <summary>
    /// The strap goes first so that the fur covers its upper end. The neckline passes the middle at
    /// y (8 + 2 * 14 + 8) / 4 = 11, which is where the shade begins; a new neckline needs a new
    /// start there.
    /// </summary>
    public static string Mantle(Color fur) => string.Concat(
        Cord("M13 22L34 43", Hide, 4), Shape("M30 37l6 -1l2 6l-6 2Z", Gold),
        Shape("M16 8Q24 14 32 8Q43 12 45 27L40 25L37 31L32 27L28 33L24 28L20 33L16 27L11 31L8 25L3 27Q5 12 16 8Z", fur),
        Shade("M24 11Q28 11 32 8Q43 12 45 27L40 25L37 31L32 27L28 33L24 28Z"),
        Line("M13 16l2 5M20 18l1 5M28 18l-1 5M35 16l-2 5", Wood));

    /// <summary>
    /// The sleeves are painted over a shirt drawn in one piece and reuse its points at the
    /// shoulder, cuff and armpit, so those must move together.
    /// </summary>
    public static string Shirt(Color cloth, Color sleeves) => string.Concat(
        Shape("M17 7Q24 14 31 7L40 11L45 23L37 26L35 21V42H13V21L11 26L3 23L8 11Z", cloth),
        Paired(Shape("M13 13L8 11L3 23L11 26L13 21Z", sleeves)),
        Shade("M24 11L31 7L40 11L45 23L37 26L35 21V42H24Z"),
        Shape("M13 31h22v4H13Z", Hide.Shaded(0.6f)), Shape("M21.5 30h5v6h-5Z", Gold));

    public static string Cuirass(Color metal) => string.Concat(
        Shape("M16 7Q24 14 32 7L37 11Q38 26 33 32L36 41Q24 46 12 41L15 32Q10 26 11 11Z", metal),
        Tone("M21 12.5Q24 13.5 27 12.5V43.5H21Z", Blue.Shaded(0.8f)), Shade("M24 11L32 7L37 11Q38 26 33 32L36 41Q30 44 24 44Z"),
        Paired(Shape("M15 7Q4 8 3 21L12 20Z", metal.Shaded(0.88f))), Cord("M16 32Q24 35 32 32", Gold, 1.8f));

    public static string Robe(Color cloth) =>
        Shape("M18 4L24 10L30 4L37 8L45 26L36 29L32 19L37 44H11L16 19L12 29L3 26L11 8Z", cloth) +
            Shade("M24 10L30 4L37 8L45 26L36 29L32 19L37 44H24Z") + Line("M19 6L24 14L29 6M24 14V42M13 41H35", Gold, 2);

    /// <summary>
    /// The darker lower plate goes first, so that the dome overlaps it.
    /// </summary>
    public static string Pauldron(Color metal) =>
        Shape("M10 30L14 42Q28 44 40 37L40 26Z", metal.Shaded(0.75f)) + Shape("M5 31Q5 8 27 8Q42 9 43 26Q24 37 5 31Z", metal) +
            Cord("M6 31Q24 36 42 26", Gold, 2) + Shine("M11 22Q14 12 25 12Q16 16 11 22Z");

    /// <summary>
    /// The fingers are notches in one outline, and the lines carry the gaps between them down into
    /// the hand. The cuff starts at y 32, 1 above the end of the hand, to hide the edge.
    /// </summary>
    public static string Glove(Color hide) => string.Concat(
        Shape("M16 33L7 22Q8 17 12 20L16 23V9Q18 5 21 9V6Q24 2 26 6V8Q29 4 31 9V12Q35 9 36 14V27L33 33Z", hide),
        Line("M21 9V19M26 8V19M31 12V20", hide.Shaded(0.5f), 1.3f),
        Shape("M15 32H34L37 44H12Z", hide.Shaded(0.75f)), Line("M16 36H33", Gold));

    public static string Trousers(Color cloth) =>
        Shape("M13 7H35L39 43H28L24 20L20 43H9Z", cloth) + Shade("M24 7H35L39 43H28L24 20Z") +
            Shape("M13 5h22v6H13Z", Hide.Shaded(0.6f)) + Shape("M21.5 4.5h5v7h-5Z", Gold);

    /// <summary>
    /// The boot is seen from the side, so its shade follows the back of the leg and not the right
    /// half.
    /// </summary>
    public static string Boot(Color hide) => string.Concat(
        Shape("M13 10H28V27Q33 32 40 33Q43 35 42 40H12Z", hide), Shade("M13 10h5v30h-6Z"),
        Shape("M10 5H31L30 14H11Z", hide.Shaded(1.2f)),
        Shape("M11 39H43v4H11Z", hide.Shaded(0.45f)), Line("M14 27H27", Gold, 2));

    /// <summary>
    /// The middle of the buckle is painted and not cut out: a window of 8 by 10 on a plate of 16 by
    /// 18 leaves 4 of gold on each side.
    /// </summary>
    public static string Belt(Color hide) =>
        Shape("M3 19Q24 24 45 19V29Q24 34 3 29Z", hide) + Shape("M16 17h16v18H16Z", Gold) +
            Shape("M20 21h8v10h-8Z", hide.Shaded(0.7f)) + Cord("M23 26H32", Gold, 1.2f);

    public static string Cloak(Color cloth) =>
        Shape("M17 6H31Q39 20 43 41Q33 45 24 41Q15 45 5 41Q9 20 17 6Z", cloth) +
            Shade("M24 12Q30 26 32 42L24 41L16 42Q18 26 24 12Z") + Cord("M16 8Q24 15 32 8", Gold, 1.8f);

    /// <summary>
    /// The turn of 0 degrees is there for the scale that comes with it, which halves the gem before
    /// it is moved up onto the band.
    /// </summary>
    public static string Ring(Color stone) => Cord(Circle(24, 30, 11), Gold, 3.6f) + Moved(0, -10, Turned(0, 0.5f, Gem(stone)));

    public static string Amulet(Color stone) =>
        Cord("M11 5Q9 20 24 26Q39 20 37 5", Gold, 1.4f) + Shape("M24 22l10 11l-10 12l-10 -12Z", Gold) +
            Shape("M24 27l5.5 6l-5.5 7l-5.5 -7Z", stone);

    /// <summary>
    /// The hook ends at y 22 and the stone starts at 20, so the stone covers the end of the wire.
    /// </summary>
    public static string Earring(Color stone) =>
        Cord("M17 12Q18 4 25 5Q32 8 24 17V22", Gold, 1.8f) + Shape("M24 20Q38 38 24 44Q10 38 24 20Z", stone) +
            Shine("M22 28Q17 36 21 39Z");

    /// <summary>
    /// The band needs two arcs, because a single arc cannot end where it began. Its lowest point is
    /// 23 + 11 = 34, which is where the stone is centred.
    /// </summary>
    public static string Bracelet(Color stone) =>
        Cord("M7 23a17 11 0 1 0 34 0a17 11 0 1 0 -34 0Z", Gold, 4.5f) + Shape(Circle(24, 34, 5), stone);

    /// <summary>
    /// Ring and the shop's coin packs draw this gem too, so a change shows there as well.
    /// </summary>
    public static string Gem(Color stone) => string.Concat(
        Shape("M14 9H34L43 20L24 42L5 20Z", stone), Shine("M14 10H24L16 20H6Z"), Shade("M32 20H43L24 42Z"),
            Line("M6 20H42M16 20L24 40L32 20L24 10Z", stone.Shaded(0.6f), 1));

    /// <summary>
    /// The liquid is inset from the glass, which leaves a rim, and its straight top at y 27 is the
    /// level of the filling.
    /// </summary>
    public static string Potion(Color liquid) => string.Concat(
        Shape("M20 9H28V18Q39 22 39 31Q38 44 24 44Q10 44 9 31Q9 22 20 18Z", Color.Hex(0xC4DCE6)),
        Tone("M12 27H36Q39 42 24 42Q9 42 12 27Z", liquid),
        Shade("M36 27Q39 42 24 42Q33 38 32 27Z"), Shape("M19 4h10v7H19Z", Wood), Shine("M14 30Q14 37 19 39Q16 35 17 30Z"));

    public static string Bag(Color cloth) => string.Concat(
        Shape("M19 15L14 5Q24 9 34 5L29 15Q43 24 41 37Q40 44 24 44Q8 44 7 37Q5 24 19 15Z", cloth),
            Shade("M29 15Q43 24 41 37Q40 44 24 44Q37 36 29 15Z"), Cord("M18 15H30M26 16L29 24", Gold, 1.8f));

    public static string Backpack(Color hide) => string.Concat(
        Cord("M18 10Q24 1 30 10", hide.Shaded(0.7f), 2), Shape("M10 16H38L41 40Q41 44 36 44H12Q7 44 7 40Z", hide.Shaded(0.82f)),
        Shape("M9 14Q9 9 15 9H33Q39 9 39 14V24Q24 32 9 24Z", hide),
            Paired(Cord("M17 11V33", hide.Shaded(0.55f), 1.6f), Shape("M14.5 26h5v5h-5Z", Gold)));

    public static string Scroll(Color seal) => string.Concat(
        Shape("M11 9H37V39H11Z", Paper), Line("M16 16H32M16 21H32M16 26H23", Wood),
            Cord("M9 8H39M9 40H39", Paper.Shaded(0.82f), 4), Shape(Circle(30, 31, 5), seal));

    public static string Book(Color cover) =>
        Shape("M11 36H38V43H13Q9 42 11 36Z", Paper) + Shape("M9 9Q9 5 13 5H39V37H13Q9 37 9 41Z", cover) + Shade("M9 6h6v31H9Z") +
            Shape("M27 12l6 8l-6 8l-6 -8Z", Gold);

    public static string Coin(Color metal) =>
        Shape(Circle(24, 24, 18), metal) + Line(Circle(24, 24, 13), metal.Shaded(0.7f)) +
            Tone("M24 15l6 9l-6 9l-6 -9Z", metal.Shaded(0.7f)) + Shine("M10 20Q13 10 23 9Q14 13 10 20Z");

    /// <summary>
    /// The veins come after the shade, so they keep their full colour on the dark side of the rock.
    /// </summary>
    public static string Ore(Color vein) => string.Concat(
        Shape("M5 33L11 16L25 8L39 15L44 32L33 41H14Z", Palette.Rock), Shade("M27 24L39 15L44 32L33 41H22Z"),
        Shape("M14 20l7 -4l3 6l-7 4Z", vein), Shape("M28 28l7 -3l2 7l-6 2Z", vein), Shape("M13 32l5 -1l1 5l-4 1Z", vein));

    /// <summary>
    /// Three faces come from one colour: the top is lightened, the right side darkened, and the
    /// front left as it is. They meet at (18, 26), which must stay the same in both overlays.
    /// </summary>
    public static string Ingot(Color metal) =>
        Shape("M4 31L9 21L30 12L40 16L44 26L18 39Z", metal) + Shine("M9 21L30 12L39 16L18 26Z") +
        Shade("M18 26L40 16L44 26L18 39Z");

    public static string Pelt(Color fur) =>
        Shape("M24 4L30 10L41 7L40 15L35 20V29L42 36L39 42L29 38L24 45L19 38L9 42L6 36L13 29V20L8 15L7 7L18 10Z", fur) +
            Shade("M24 9Q31 24 24 40Q17 24 24 9Z");

    public static string Fang() =>
        Shape("M10 10Q18 3 26 8Q27 28 40 43Q12 36 10 10Z", Paper) + Shade("M21 7L26 8Q27 28 40 43Q22 32 21 7Z") +
        Line("M12 15Q18 10 25 13", Wood);

    public static string Meat() =>
        Cord("M26 24L39 38", Paper, 3.5f) + Shape(Circle(41, 36, 3), Paper) + Shape(Circle(37, 41, 3), Paper) +
            Shape("M7 9Q18 1 28 11Q34 19 32 29Q18 35 9 26Q2 17 7 9Z", Color.Hex(0xB5573A)) +
            Shine("M10 12Q16 7 22 11Q14 11 10 17Z");

    public static string Herb(Color leaf) =>
        Paired(Shape("M24 36Q8 37 5 20Q21 20 24 36Z", leaf.Shaded(0.8f))) + Shape("M24 30Q11 16 24 3Q37 16 24 30Z", leaf) +
            Cord("M24 44V28", leaf.Shaded(0.7f), 1.6f) + Line("M24 27V12", leaf.Shaded(0.6f));

    public static string Logs() =>
        Shape("M9 25L32 8Q43 9 42 21L20 40Z", Wood) + Shape(Circle(15, 32, 9), Palette.Straw) + Line(Circle(15, 32, 4), Wood) +
        Line("M25 22L35 14", Wood.Shaded(0.6f));

    /// <summary>
    /// Circle gives path data, so three of them join into one path, and Paired makes six nail holes
    /// of it.
    /// </summary>
    public static string Horseshoe() =>
        Cord("M14 8Q5 24 13 35Q24 45 35 35Q43 24 34 8", Steel, 6) +
        Paired(Tone(Circle(11.5f, 18, 1.3f) + Circle(12, 29, 1.3f) + Circle(19, 38, 1.3f), Palette.Iron));

    public static string Heart(Color color) =>
        Shape("M24 41Q5 28 7 16Q10 7 18 9Q22 10 24 15Q26 10 30 9Q38 7 41 16Q43 28 24 41Z", color) +
        Shine("M11 18Q12 12 18 13Q14 15 13 21Z");

    public static string Flame(Color outer, Color inner) =>
        Shape("M25 4Q27 14 35 19L37 14Q45 38 24 44Q5 38 12 19L16 24Q15 12 25 4Z", outer) +
            Tone("M25 20Q34 30 30 37Q24 43 18 37Q15 29 25 20Z", inner);

    public static string Spark(Color color) => Shape("M24 4Q27 21 44 24Q27 27 24 44Q21 27 4 24Q21 21 24 4Z", color);

    /// <summary>
    /// Two toes are given and mirrored to four.
    /// </summary>
    public static string Paw(Color color) =>
        Shape("M24 22Q31 23 36 35Q35 42 24 39Q13 42 12 35Q17 23 24 22Z", color) +
            Paired(Shape(Circle(18.5f, 13, 4.5f), color), Shape(Circle(9.5f, 23, 4), color));

    public static string Skull() => string.Concat(
        Shape("M24 6Q39 6 39 22Q39 29 33 32V40H15V32Q9 29 9 22Q9 6 24 6Z", Paper),
        Paired(Tone(Circle(17.5f, 23, 4.2f), Palette.Iron)),
        Tone("M24 27l3 5h-6Z", Palette.Iron), Line("M21 36v3M27 36v3", Palette.Iron));
}
