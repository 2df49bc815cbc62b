namespace Vorlesk.StandIn;

/// <summary>Tells the client's loading display how many definitions of each kind to expect.</summary>
public sealed class DefinitionCounts : Feature
{
    readonly Dictionary<string, Func<int>> counts = [];

    internal void Add(string key, Func<int> count) => counts[key] = count;

    protected internal override void SetUp() => OnDefinitions(
        "GetCountData", _ => new Props(counts.Select(count => new KeyValuePair<string, object?>(count.Key, count.Value()))));
}
