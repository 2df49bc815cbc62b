/*
 * Describes the arenas as fixed rows, decides when each is open and writes a row into the list
 * sent to the player. ArenaQueues reads the rows for its checks, and Goal follows from the team
 * size: three kills for one, five for two.
 */
namespace Vorlesk.StandIn;

/// <summary>An arena that players can queue for. All of them are fought in the same ring, by two teams.</summary>
public sealed record ArenaRow(int Id, string Name, int TeamSize, int LowestLevel, string Description)
{
    public const int HighestLevel = 30, MatchSeconds = 180;

    const int Deathmatch = 1;

    /// <summary>
    /// The order matters: a request without an arena gets the first row.
    /// </summary>
    public static IReadOnlyList<ArenaRow> All { get; } =
    [
        new(150, "Proving Bout", TeamSize: 1, LowestLevel: 1,
            "One against one, at any hour. The first to three kills wins. The judges weigh every blow, so a newcomer can beat "
            + "a veteran."),
        new(151, "Brothers in Arms", TeamSize: 2, LowestLevel: 1,
            "Two against two, at any hour, to five kills. Bring someone from your group, or be given a partner."),
        new(152, "Midnight Melee", TeamSize: 1, LowestLevel: 10, "One against one by lamplight, for seasoned fighters only.")
        {
            Opens = new(19, 30),
            Closes = new(2, 0),
        },
    ];

    /// <summary>With both at midnight it is always open.</summary>
    public TimeOnly Opens { get; init; }

    public TimeOnly Closes { get; init; }

    /// <summary>The kills that win a match.</summary>
    public int Goal => 1 + 2 * TeamSize;

    /// <summary>
    /// IsBetween counts the opening minute in and the closing one out, and spans midnight: from
    /// 19:30 to 2:00, 23:00 is open and 2:00 is closed. Equal times would give an empty span, hence
    /// the separate test.
    /// </summary>
    public bool IsOpenAt(DateTime time) => Opens == Closes || TimeOnly.FromDateTime(time).IsBetween(Opens, Closes);

    /// <summary>
    /// Each key carries the row's index, so that several rows can share one message.
    /// </summary>
    internal void Describe(Props list, int i, bool queued)
    {
        list[$"arenaName{i}"] = Name;
        list[$"arenaTemp{i}"] = Id;
        list[$"arenaType{i}"] = Deathmatch;
        list[$"arenaLevel{i}"] = LowestLevel;
        list[$"arenaMaxLevel{i}"] = HighestLevel;
        list[$"arenaLenght{i}"] = MatchSeconds;
        list[$"arenaDesc{i}"] = Description;
        list[$"arenaQueued{i}"] = queued;
        list[$"arenaStartHour{i}"] = Opens.Hour;
        list[$"arenaStartMin{i}"] = Opens.Minute;
        list[$"arenaEndHour{i}"] = Closes.Hour;
        list[$"arenaEndMin{i}"] = Closes.Minute;
        list.SetList($"arenaNumTeams{i}", $"arenaTeamSize{i}_", [TeamSize, TeamSize]);
    }
}
