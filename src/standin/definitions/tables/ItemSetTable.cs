/*
 * Defines item sets, with what their wearers gain, and describes them for the client. StatsFrom
 * works on the server's side: it counts the different parts worn and yields the stats of the
 * bonuses reached. Describe flattens the same bonuses into numbered keys, handing each one to
 * WriteBonus.
 */
namespace Vorlesk.StandIn;

/// <summary>Each of the items also names the set in its own row.</summary>
public sealed record ItemSetRow(int Id, string Name, int[] Items, params SetBonus[] Bonuses) : Definition(Id)
{
    /// <summary>What the set adds for those of its parts that are worn.</summary>
    public IEnumerable<(string Name, int Value)> StatsFrom(IEnumerable<Item> worn)
    {
        // Intersect drops duplicates, so two worn copies of template 1 are one part and do not
        // reach a bonus for two.
        int parts = worn.Select(item => item.Template).Intersect(Items).Count();
        // Bonuses add up: with steps at 2 and 4, four parts yield both, so one stat name can come
        // twice.
        return Bonuses.Where(bonus => bonus.Parts <= parts)
            .SelectMany(bonus => bonus.Stats.Select(stat => (stat.Name, stat.Value)));
    }
}

public sealed record SetBonus(int Parts, params (string Name, int Value, int Percent)[] Stats)
{
    public int[] Effects { get; init; } = [];
    public int[] Abilities { get; init; } = [];
}

public sealed class ItemSetTable() : DefinitionTable<ItemSetRow>("ItemSet",
[
    new(1, "Warden's Arms", [1, 2], new SetBonus(2, ("strength", 3, 0))),
])
{
    protected override Props Describe(ItemSetRow set) =>
        new Props { ["name"] = set.Name, ["items"] = Joined(set.Items) }.SetList("lnum", set.Bonuses, WriteBonus);

    static void WriteBonus(Props props, int level, SetBonus bonus)
    {
        // Nested keys start with the level: stat 1 of level 0 has its name under "l0s1n".
        string at = $"l{level}";
        props[$"{at}numParts"] = bonus.Parts;
        props.SetList($"{at}snum", bonus.Stats, (_, i, stat) =>
        {
            props[$"{at}s{i}n"] = stat.Name;
            props[$"{at}s{i}v"] = stat.Value;
            props[$"{at}s{i}p"] = Thousandths(stat.Percent);
        });
        props.SetList($"{at}efnum", bonus.Effects, (_, i, effect) => props[$"{at}ef{i}v"] = effect);
        props.SetList($"{at}abnum", bonus.Abilities, (_, i, ability) => props[$"{at}ab{i}v"] = ability);
    }
}
