using System.Text.RegularExpressions;

namespace Vorlesk.Journeys;

/// <summary>The ways to make a bad message of a good one.</summary>
static partial class Spoiling
{
    public static IEnumerable<object?> ExtremesOfEveryType =>
        ((object?[])[0, 0L, 0f, false, "", Vector3.Zero, OID.fromLong(1)]).SelectMany(Extremes);

    [GeneratedRegex(@"\d+")]
    private static partial Regex Index { get; }

    public static IEnumerable<object?> Extremes(object? usual) => usual switch
    {
        bool flag => [!flag],
        int => [int.MaxValue, -2],
        long => [long.MaxValue],
        float => [float.MaxValue, float.NaN],
        string => ["", "9999999999;-1|{0}<"],
        Vector3 => [new Vector3(float.NaN)],
        OID => [OID.fromLong(long.MaxValue), null],
        _ => [],
    };

    /// <param name="good">Each of its keys is spoilt in turn, also those of the maps in it.</param>
    /// <param name="askedKeys">Those that it lacks are optional and of no known type, so they are tried with every type.</param>
    public static IEnumerable<(string What, Props Message)> Of(Props good, IEnumerable<string> askedKeys)
    {
        yield return ("no keys", []);

        // The later entries of a list are read by the same code as its first.
        IEnumerable<string> keys = good.Keys.Union(askedKeys).Where(key => !Delivery.IsEnvelope(key))
            .DistinctBy(key => (Index.Replace(key, "#"), good.GetValueOrDefault(key)?.GetType()));
        foreach (string key in keys)
        {
            object? usual = good.GetValueOrDefault(key);
            if (good.ContainsKey(key))
                yield return ($"no {key}", new(good.Where(entry => entry.Key != key)));
            foreach (object? bad in (usual is null ? ExtremesOfEveryType : Extremes(usual)).Append(new byte[1]))
                yield return ($"{key} = {bad}", new(good) { [key] = bad });

            // A search ends at the first entry that will do, so only a list without entries shows how far it would go.
            if (usual is int && WithoutEntries(good, key) is var bare && bare.Count < good.Count)
                yield return ($"{key} = {int.MaxValue} and no entries", new(bare) { [key] = int.MaxValue });

            if (usual is Props inner)
            {
                foreach ((string what, Props spoilt) in Of(inner, []))
                    yield return ($"{what} in {key}", new(good) { [key] = spoilt });
            }
        }
    }

    /// <summary>Leaves out the keys that have more indices than the count's own.</summary>
    static Props WithoutEntries(Props good, string countKey) =>
        new(good.Where(entry => Index.Count(entry.Key) <= Index.Count(countKey)));
}
