namespace Zuvan.Tests;

/// <summary>An inventory whose definitions the test puts straight into the cache.</summary>
public abstract class InventoryTest : ClientTest
{
    protected InventoryTest()
    {
        Cache = Spawn<ZuvanPrefabManager>();
        Items = Spawn<Inventory>();
        Step();
    }

    protected ZuvanPrefabManager Cache { get; }

    protected Inventory Items { get; }

    /// <summary>The last answer of a kind, with nothing more in it.</summary>
    protected static Props Complete => new() { ["num"] = 0, ["all"] = true };

    /// <summary>The keys, each under the prefix.</summary>
    protected static Props Prefixed(string prefix, Props keys) =>
        new(keys.Select(key => KeyValuePair.Create(prefix + key.Key, key.Value)));
}
