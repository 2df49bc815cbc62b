/*
 * Answers two definition requests with lists of names, each numbered by its place in its array
 * plus one.
 */
namespace Vorlesk.StandIn;

/// <summary>The names of the item qualities, and of the weapons' extra keys.</summary>
public sealed class GameOptions : Feature
{
    /// <summary>
    /// The order fixes the numbers sent: Poor is 1 and Legendary 6, as in the constants of
    /// ItemRows.
    /// </summary>
    static readonly string[] qualities = ["Poor", "Common", "Uncommon", "Rare", "Epic", "Legendary"];

    protected internal override void SetUp()
    {
        OnDefinitions("GameSettings", _ => new Props().SetList("num", qualities, (answer, i, name) =>
        {
            answer[$"i{i}"] = i + 1;
            answer[$"c{i}"] = name;
        }));
        OnDefinitions("ActionSettings", _ => new Props().SetList("aNum", WeaponProfileTable.Keys, (answer, i, name) =>
        {
            answer[$"k{i}"] = i + 1;
            answer[$"a{i}"] = name;
        }));
    }
}
