namespace Vorlesk.StandIn;

/// <summary>
/// What a person's stats are worth at their level. Up to what good gear gives, each point counts in full; beyond that, for less
/// and less, so that better gear always helps and a foe of the same level remains one.
/// </summary>
static class Moderation
{
    /// <summary>The highest chance, in percent, of a critical blow, and of a piercing one.</summary>
    public const int MostLuck = 25;

    public static float Attack(float value, int level) => Moderate(value, 20 + 4 * level);

    public static float Defence(float value, int level) => Moderate(value, 25 + 5 * level);

    public static int Health(int value, int level) => (int)Moderate(value, 110 + 30 * level);

    /// <summary>All that goes beyond the ordinary adds less than a quarter to it.</summary>
    static float Moderate(float value, float ordinary)
    {
        float room = ordinary / 4, excess = Math.Max(value - ordinary, 0);
        return value - excess + excess * room / (excess + room);
    }
}
