/*
 * Fills the client's crafting state with a gathered resource, a recipe and a practised skill,
 * which must be gone when the second character enters.
 */
namespace Vorlesk.Journeys;

public sealed class CraftingTwoCharactersJourney : TwoCharactersJourney
{
    static Crafting Craft => Crafting.Required;

    protected override void PlayFirst()
    {
        Push("resource_drops", new() { ["resourceNode"] = -5, ["numDrops"] = 1, ["drop0"] = ItemIds.Pelt, ["dropCount0"] = 2 });
        Leaves(() => Craft.ResourceLoot.Count > 0 || Craft.CurrentResourceNode == -5);

        Push("BlueprintMsg", new()
        {
            ["numBlueprints"] = 1,
            ["recipeID0"] = 1,
            ["recipeItemID0"] = -1,
            ["station0"] = "Kiln",
            ["numRows0"] = 1,
            ["numColumns0_0"] = 3,
            ["item0_0_0"] = ItemIds.Pelt,
            ["item0_0_1"] = -1,
            ["item0_0_2"] = ItemIds.Fang,
        });
        // The row has three columns, but the -1 in the middle yields no slot, so Pelt and Fang end
        // up as the only two.
        Leaves(() => Craft.blueprints is [{ slots: [[{ item.templateId: ItemIds.Pelt }, { item.templateId: ItemIds.Fang }]] }]);
        LeavesWord("Kiln");

        StandIn.World.Feature<Training>().Practise(Hero, SkillIds.Smithing, 60);
        Leaves(() => Skills.Instance!.GetPlayerSkillLevel(SkillIds.Smithing) > 1);
    }
}
