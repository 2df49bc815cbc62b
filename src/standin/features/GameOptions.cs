/*
 * Answers two requests for definitions from fixed data: the quality names, each numbered by its
 * index plus one, and action settings with a count of 0.
 */
namespace Vorlesk.StandIn;

/// <summary>The names of the item qualities.</summary>
public sealed class GameOptions : Feature
{
    static readonly string[] qualities = ["Poor", "Common", "Uncommon", "Rare", "Epic", "Legendary"];

    protected internal override void SetUp()
    {
        OnDefinitions("GameSettings", _ => new Props().SetList("num", qualities, (answer, i, name) =>
            (answer[$"i{i}"], answer[$"c{i}"]) = (i + 1, name)));
        OnDefinitions("ActionSettings", _ => new Props { ["aNum"] = 0 });
    }
}
