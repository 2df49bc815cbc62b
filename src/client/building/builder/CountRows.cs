namespace Zuvan;

static class CountRows
{
    /// <summary>Reads a counted list of ids, each with a number. An id that comes twice is an error.</summary>
    public static OrderedDictionary<int, int> Counts(this Props props, string countKey, string idPrefix, string valuePrefix) =>
        new(props.Rows(countKey, "*#").Select(row => KeyValuePair.Create(row.Int(idPrefix), row.Int(valuePrefix))));
}
