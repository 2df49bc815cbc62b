/*
 * Keeps one member's state as the server's messages describe it. From builds a new object from a
 * full row of a group update, while Merge folds a later, partial update into an existing one. Both
 * read the counted stat rows through StatsIn, then let TakeExtras pick up level, effects and
 * portrait, which come under keys of their own.
 */
namespace Zuvan;

/// <summary>Another member of the player's group.</summary>
public sealed class GroupMember
{
    public OID? oid;

    /// <summary>0 while offline.</summary>
    public int status;

    public string name = "";

    /// <summary>Stats under the server's names. A name with "_t" after it holds the game time at which the value came.</summary>
    public Props properties = [];

    public static GroupMember From(Props map)
    {
        var member = new GroupMember { oid = map.Oid("memberOid"), status = map.Int("status"), name = map.String("name") };
        foreach (var (stat, value) in StatsIn(map).Where(entry => entry.Stat != "effects"))
            member.properties[stat] = value;
        member.TakeExtras(map);
        return member;
    }

    public void Merge(Props changes)
    {
        // The rows are read in full before anything is assigned, so rows that can't be read leave
        // the member as it was. A missing status keeps the present one.
        List<(string, object?)> stats = StatsIn(changes);
        status = changes.Int("status", status);
        foreach (var (stat, value) in stats)
            SetWithTime(stat, value);
        TakeExtras(changes);
    }

    static List<(string Stat, object? Value)> StatsIn(Props map) =>
        map.Rows("statCount", "stat#*").ConvertAll(row => (row.String(""), row["Value"]));

    void TakeExtras(Props map)
    {
        if (map.TryGetValue("level", out object? level))
            properties["level"] = level;
        if (map.TryGetValue("effects", out object? effects))
            SetWithTime("effects", effects);
        if (map.TryGetValue("portrait", out object? portrait))
            properties["portrait"] = portrait;
    }

    void SetWithTime(string key, object? value)
    {
        properties[key] = value;
        properties[$"{key}_t"] = Clock.Now;
    }
}
