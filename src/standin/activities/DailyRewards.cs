namespace Vorlesk.StandIn;

/// <summary>A character's day of play, as it is saved.</summary>
public sealed class PlayDay
{
    public DateOnly Date { get; set; }
    public int Minutes { get; set; }

    /// <summary>The positions of the rewards that have been claimed.</summary>
    public HashSet<int> Claimed { get; init; } = [];

    public bool ClaimedAll { get; set; }
}

/// <summary>Rewards for the minutes played on one day.</summary>
public sealed class DailyRewards : RewardFeature
{
    /// <summary>Asks for every reward that is ready, in place of a position.</summary>
    const int All = -1;

    static readonly (int Template, int Count)[] rewards =
    [
        (ItemIds.HealingDraught, 5), (WheelOfFate.Ticket, 3), (ItemIds.Elixir, 2), (ItemIds.Ruby, 2), (WheelOfFate.Ticket, 10),
    ];

    static IReadOnlyList<int> Thresholds { get; } = [15, 30, 45, 60, 120];

    /// <summary>Adds to the time that the player has been in the game today.</summary>
    public void Count(Player player, int minutes)
    {
        PlayDay day = Today(player);
        day.Minutes += minutes;

        // The flag greys the button for claiming all, which a new reward needs again.
        day.ClaimedAll &= Ready(day).Count == 0;
        player.Set(Describe(day));
    }

    protected internal override void SetUp()
    {
        OnExtension("zv.DAILY_ACTIVITY_REWARD", Claim);
        World.Every(seconds: 60, () => World.Players.ForEach(player => Count(player, minutes: 1)));
    }

    protected internal override void OnJoining(Player player) => player.Properties.SetAll(Describe(Today(player)));

    static List<int> Ready(PlayDay day) =>
        [.. Enumerable.Range(0, rewards.Length).Where(i => day.Minutes >= Thresholds[i] && !day.Claimed.Contains(i))];

    static Props Describe(PlayDay day)
    {
        var properties = new Props { ["playtimeToday"] = day.Minutes, ["dailyActivityClaimAll"] = day.ClaimedAll };
        foreach ((int i, int minutes) in Thresholds.Index())
        {
            properties[$"dailyActivityClaim{minutes}"] = day.Claimed.Contains(i);
            (properties[$"dailyActivity{minutes}Reward"], properties[$"dailyActivity{minutes}Count"]) = rewards[i];
        }

        return properties;
    }

    PlayDay Today(Player player)
    {
        PlayDay day = player.Saved<PlayDay>();
        var today = DateOnly.FromDateTime(World.WallClock.UtcDateTime);
        if (day.Date < today)
        {
            day.Date = today;
            day.Minutes = 0;
            day.Claimed.Clear();
            day.ClaimedAll = false;
        }

        return day;
    }

    void Claim(Player player, Props request)
    {
        PlayDay day = Today(player);
        int index = request.Int("index");
        List<int> claimed = Ready(day).FindAll(ready => ready == index || index == All);
        if (claimed.Count == 0)
        {
            player.Refuse("There is no such reward to claim.");
        }
        else if (Award(player, claimed.ConvertAll(position => rewards[position])))
        {
            day.Claimed.UnionWith(claimed);
            day.ClaimedAll = index == All;
        }

        player.Set(Describe(day));
    }
}
