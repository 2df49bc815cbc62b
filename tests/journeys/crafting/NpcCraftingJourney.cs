/*
 * Orders goods from crafting villagers and checks the price, the materials and the reasons for a
 * refusal. A test talks its way to the window, picks a category and a recipe, sets the count and
 * agrees to the question; Order reads back what the window then asks for.
 */
using Dornwix;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class NpcCraftingJourney : CraftJourney
{
    static UGUICustomCrafting Window => UGUICustomCrafting.Instance!;

    /// <summary>
    /// Reads as "held / needed for cost". The trim removes the object replacement character,
    /// U+FFFC, from the end of the plain text.
    /// </summary>
    static string Order => $"{Window.itemRequirementCount[0].Text} for {Window.craftingCost.PlainText}".TrimEnd(' ', '\uFFFC');

    [Fact]
    public void TheHerbalistBrewsWhatWasAskedAboutAndRefusesForNothing()
    {
        Populate();
        EnterCarrying((Herb, 9), (Fang, 1));
        long before = Money;
        TalkTo("Nessa", "Medic", "Crafting Medic");
        Assert.False(Player.Sees("Healing Draught"));
        Click("Draughts");
        Assert.False(Player.Find<Button>("Craft").Interactable);
        Click("Healing Draught");
        Click("Plus");
        Click("Plus");
        // Two clicks on Plus make three draughts: 3 x 2 herbs and 3 x 8 coins.
        Assert.Equal("9 / 6 for 24", Order);
        ScreenshotAtBothSizes("herbalist");

        Click("Craft");
        // Lowers the count behind the open question. The three that were asked about are still
        // made, and the window then shows the terms for two.
        Window.DecrementCount();
        Agree("You are gonna craft 3x Healing Draught, are you sure ?");
        Assert.Equal((3, before - 24, "3 / 4 for 16"), (Count(HealingDraught), Money, Order));

        Player.Fill(Window.divideCount, "9999999999");
        IsRefused("You do not have the required materials");
        // The count ends up as 999999999, which needs twice as many herbs and costs eight times as
        // much, more than 32 bits hold.
        Assert.Equal("3 / 1999999998 for 7999999992", Order);

        Player.Fill(Window.divideCount, "");
        Purse purse = StandIn.World.Feature<Purse>();
        purse.Spend(Hero, Money - 4);
        IsRefused("You do not have enough money");

        purse.Earn(Hero, 100);
        Give(HealingDraught, 17);
        // Fills the remaining free slots, so that a new draught finds no room.
        Give(RustySword, Items.bags.Values.Sum(bag => bag.numSlots - bag.items.Count));
        IsRefused("Your Inventory is full");
    }

    [Fact]
    public void TheCategoriesNameEveryRecipeThatVillagersMake()
    {
        Populate();
        EnterCarrying();
        Assert.Equal(
            Recipes.All.Where(recipe => recipe.Station is Recipes.AtTheSmiths or Recipes.AtTheMedics)
                .Select(recipe => recipe.Name),
            Window.categories.SelectMany(category => category.items));
        TalkTo("Torvald", "Blacksmith", "Crafting Blacksmith");
        Player.DoubleClick("Safeguards");
        Click("Magic Stone");
        Click("Need 1");
        Assert.Equal("Star Shard", UGUIInventory.Instance!.itemOption.TooltipItem!.name);
        Screenshot("scrolls");
    }

    /// <summary>
    /// The state is noted after the click on Craft and compared after the error, so a refusal may
    /// take neither goods nor money.
    /// </summary>
    void IsRefused(string error)
    {
        Click("Craft");
        (string, long) before = (InBags, Money);
        Agree("are you sure ?");
        Player.WaitFor(error);
        Assert.Equal(before, (InBags, Money));
    }
}
