using System.Collections;
using System.Reflection;

namespace Zuvan;

/// <summary>Lets several copies of the game share one settings file: each adds what its own player has changed.</summary>
static class SettingsMerge
{
    /// <summary>The stored settings, changed by what is new in ours.</summary>
    public static ZuvanAllSettings Carry(ZuvanAllSettings before, ZuvanAllSettings ours, ZuvanAllSettings stored)
    {
        foreach (FieldInfo section in typeof(ZuvanAllSettings).GetFields())
            section.SetValue(stored, Merge(section.GetValue(before), section.GetValue(ours), section.GetValue(stored)));
        return stored;
    }

    static object? Merge(object? before, object? ours, object? stored)
    {
        // A name of one login and the password of another would be of no use.
        if (before is null || ours is null || stored is null || ours is ZuCred)
            return Same(before, ours) ? stored : ours;
        if (ours is IDictionary entries)
        {
            MergeEntries((IDictionary)before, entries, (IDictionary)stored);
            return stored;
        }

        foreach (FieldInfo member in ours.GetType().GetFields())
        {
            if (!Same(member.GetValue(before), member.GetValue(ours)))
                member.SetValue(stored, member.GetValue(ours));
        }

        return stored;
    }

    static void MergeEntries(IDictionary before, IDictionary ours, IDictionary stored)
    {
        foreach (object key in before.Keys)
        {
            if (!ours.Contains(key))
                stored.Remove(key);
        }

        foreach (object key in ours.Keys)
        {
            if (!Same(before[key], ours[key]))
                stored[key] = ours[key];
        }
    }

    static bool Same(object? one, object? other) => (one, other) switch
    {
        (null, _) or (_, null) => one == other,
        (IConvertible, _) => one.Equals(other),
        (IList some, IList others) => some.Count == others.Count && Enumerable.Range(0, some.Count).All(i => Same(some[i], others[i])),
        _ => one.GetType().GetFields().All(member => Same(member.GetValue(one), member.GetValue(other))),
    };
}
