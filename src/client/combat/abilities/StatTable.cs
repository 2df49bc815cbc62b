namespace Zuvan;

/// <summary>One segment of a stat table: up to the threshold, so many stat points give one bonus point.</summary>
public readonly record struct StatThreshold(int Threshold, int NumPerPoint)
{
    public int PointsFor(int amount) => NumPerPoint == 0 ? 0 : amount / NumPerPoint;
}

/// <summary>How one of the player's stats turns into bonus points, with diminishing returns.</summary>
[Shared]
public sealed class StatTable
{
    /// <summary>The name of the player's property.</summary>
    public string Stat { get; private set; } = "";

    public List<StatThreshold> Thresholds { get; } = [];

    public int BonusPoints(int value)
    {
        int sum = 0, counted = 0;
        foreach (StatThreshold segment in Thresholds)
        {
            if (value <= segment.Threshold && value < counted)
                break;
            int end = Math.Min(value, segment.Threshold);
            sum += segment.PointsFor(end - counted);
            counted = end;
        }

        return Thresholds.Count > 0 && value > counted ? sum + Thresholds[^1].PointsFor(value - counted) : sum;
    }

    internal void Read(Props props, string logName)
    {
        ZuvanLogger.LogDebugMessage($"{logName} Start");
        Stat = props.String("stat");
        Thresholds.Clear();
        ZuvanLogger.LogDebugMessage($"{logName} {Stat} {props.Int("num")}");
        foreach (MessageRow row in props.Rows("num", "def#*"))
            Thresholds.Add(new(row.Int("T"), row.Int("P")));
        ZuvanLogger.LogDebugMessage($"{logName} End");
    }
}
