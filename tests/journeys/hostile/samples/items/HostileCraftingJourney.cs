/*
 * Supplies crafting messages by hand, beside one recorded resource message. Lists are flattened
 * into numbered keys, and each count must agree with the keys that follow it.
 */
namespace Vorlesk.Journeys;

[Recorded("resource_state")]
public sealed class HostileCraftingJourney : HostileMessagesJourney
{
    [Sample("CraftingGridMsg")]
    static Props Grid() => new()
    {
        ["recipeID"] = 1,
        ["recipeName"] = "Iron Sword",
        ["recipeItem"] = -1,
        ["numResults"] = 1,
        ["resultItem0"] = ItemIds.IronSword,
        ["resultItemCount0"] = 1,
    };

    /// <summary>
    /// Three reports share one message name and are told apart by PluginMessageType, each with its
    /// own further keys.
    /// </summary>
    [Sample("CraftingMsg")]
    static Props[] Reports() =>
    [
        new() { ["PluginMessageType"] = "CraftingStarted", ["creationTime"] = 2 },
        new() { ["PluginMessageType"] = "CraftingFailed", ["ErrorMsg"] = "It broke." },
        new() { ["PluginMessageType"] = "CraftingCompleted", ["num"] = 1, ["item0Id"] = ItemIds.IronSword, ["failed"] = false },
    ];

    /// <summary>
    /// Item keys give recipe, row and column. One row of two columns therefore needs item0_0_0 and
    /// item0_0_1.
    /// </summary>
    [Sample("BlueprintMsg")]
    static Props Blueprints() => new()
    {
        ["numBlueprints"] = 1,
        ["recipeID0"] = 1,
        ["recipeItemID0"] = -1,
        ["station0"] = "Anvil",
        ["numRows0"] = 1,
        ["numColumns0_0"] = 2,
        ["item0_0_0"] = ItemIds.IronOre,
        ["item0_0_1"] = -1,
    };

    [Sample("resource_drops")]
    static Props Drops() => new() { ["resourceNode"] = -5, ["numDrops"] = 1, ["drop0"] = ItemIds.Pelt, ["dropCount0"] = 2 };
}
