/*
 * Answers requests for the list of leaderboards and for the standings in one of them. Each Ranking
 * carries a Figure function, which both sorts the people and supplies the value shown, so order
 * and numbers agree. Standings are computed anew for each request from the people online and
 * People.Absent.
 */
namespace Vorlesk.StandIn;

/// <summary>Three leaderboards. The figures of the make-believe players follow from their levels.</summary>
public sealed class Rankings : Feature
{
    static readonly Ranking[] all =
    [
        new(1, "Level", "The most experienced adventurers.", person => person.Stat(Stats.Level)),
        new(2, "Kills", "Creatures slain.", person => FeatsOf(person).Kills),
        new(3, "Arena wins", "Matches won in the Proving Ring.", person => FeatsOf(person).ArenaWins),
    ];

    protected internal override void SetUp()
    {
        OnExtension("zv.GET_RANKING_LIST", (player, _) => SendCategories(player));
        OnExtension("zv.GET_RANKING", SendRanking);
    }

    static Feats FeatsOf(WorldObject person)
    {
        int level = person.Stat(Stats.Level);
        // Real players have saved feats; for others the figures are computed from the level, so
        // they stay the same between requests. At level 12, kills are 3 * 144 - 17 = 415 and arena
        // wins 84 % 10 + 1 = 5.
        return (person as Player)?.Saved<Feats>() ?? new() { Kills = 3 * level * level - 17, ArenaWins = 7 * level % 10 + 1 };
    }

    static void SendCategories(Player player) => player.Send("zv.RANKING_LIST", new Props().SetList("num", all, (list, i, each) =>
    {
        list[$"id{i}"] = each.Id;
        list[$"name{i}"] = each.Name;
        list[$"desc{i}"] = each.Description;
    }));

    void SendRanking(Player player, Props request)
    {
        // An unknown id gets no answer at all.
        if (Array.Find(all, each => each.Id == request.Int("id")) is not { } ranking)
            return;
        // The sort is stable, so equals keep their earlier order, with People.Absent last among
        // them, and still get different positions.
        IEnumerable<WorldObject> ranked = People.Online.Append(People.Absent).OrderByDescending(ranking.Figure);
        player.Send("zv.RANKING_UPDATE", new Props { ["id"] = ranking.Id }.SetList("num", ranked, (list, i, person) =>
        {
            list[$"name{i}"] = person.Name;
            list[$"value{i}"] = ranking.Figure(person);
            list[$"pos{i}"] = i + 1;
        }));
    }

    sealed record Ranking(int Id, string Name, string Description, Func<WorldObject, int> Figure);
}
