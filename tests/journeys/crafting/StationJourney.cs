/*
 * Makes things at stations and in the field, and checks who may use a station, from where and with
 * which click. UseStation opens the panel, Rows reads the recipes it offers, and the requests
 * received tell how often a craft was really asked for. Several tests change AnswerDelay to press
 * the button before, during or after the server's news. The cauldron differs from the anvil: items
 * are laid into a grid, which decides the recipe.
 */
using static Vorlesk.StandIn.CraftedItems;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class StationJourney : CraftJourney
{
    static UGUICraftingPanel Panel => UGUICraftingPanel.Instance!;

    /// <summary>
    /// Leaves out inactive rows. Trim drops the space that would follow a name whose status is
    /// empty.
    /// </summary>
    static List<string> Rows =>
        [.. Panel.recipeSlots!.Where(row => row.Owner.Active).Select(row => $"{row.Name.Text} {row.Status.Text}".Trim())];

    [Fact]
    public void TheAnvilsBookFiltersCraftsAndClosesAtADistance()
    {
        PacketLoss = 0;
        Populate();
        EnterCarrying((IronOre, 10), (Pelt, 3));
        UseStation();
        // The numbers say how often the materials suffice: ten ores make five ingots at two each,
        // and a recipe may count 1 and still be barred by its station.
        Assert.Equal(
            [
                "Iron Sword (3)", "Iron Ingot (5)", "Leather Straps (3)", "Valley Blade (0) Low Resources",
                "Warden's Cuirass (0) Low Skill", "Leather Jerkin (1) Wrong Station",
            ],
            Rows);
        Click("Have materials and skill");
        // Switched twice, the filter is as before. Four rows remain because the first filter drops
        // the recipes marked Low Resources and Low Skill but keeps the one for another station.
        Player.DoubleClick("Needs no station");
        Assert.Equal(4, Rows.Count);
        Click("Needs no station");
        Assert.Equal(["Leather Straps (3)"], Rows);
        Click("Needs no station");
        Click("Have materials and skill");

        Click("Leather Jerkin (1)");
        Assert.False(Panel.craftButton.Interactable);
        Click("Iron Ingot (5)");
        Assert.Equal("5", Panel.inputCount!.Text);
        // Starting at 5, the steps give 4, 1, 5, 1 and 2.
        Array.ForEach(["Minus", "Fewest", "Most", "Fewest", "Plus"], step => Click($"Quantity > {step}"));
        Assert.Equal("2", Panel.inputCount.Text);
        // A change in the bags must not reset the chosen count, which is still 2 after the craft.
        Give(Herb, 1);
        ScreenshotAtBothSizes("book");
        // Two presses in a row, one called directly and one clicked, may send one request between
        // them. That request covers both ingots and takes four of the ten ores.
        Panel.DoCraft();
        Click("Craft");
        StepSeconds(0.6f);
        Screenshot("hammering");
        Player.WaitUntil(() => LevelIn(SkillIds.Smithing) == 2);
        Assert.Equal((2, 6, "2"), (Count(IronIngot), Count(IronOre), Panel.inputCount.Text));
        Props sent = Assert.Single(Received.Extensions(CraftRequest));
        Assert.Equal(("Anvil", "Hammering", -1L), (sent.String("stationType"), sent.String("coordEffect"), sent.Long("source")));

        // Whoever steps aside breaks the work off, and can begin it again at once.
        for (int craft = 2; craft <= 3; craft++)
        {
            Player.Click("Craft");
            StepSeconds(1.2f + AnswerDelay);
            Assert.Equal(craft, Received.Extensions(CraftRequest).Count);
            // The first step of 1.2 ends the work but leaves the book open for the next click; the
            // second, of 6, closes it as well.
            Hero.Place(Hero.Position + Vector3.Left * (craft == 2 ? 1.2f : 6));
            StepSeconds(0.2f + AnswerDelay);
        }

        // Leaves the broken-off work time to finish if it were still running. The six ores show
        // that neither attempt was paid for.
        StepSeconds(2.5f);
        Assert.Equal((true, 6), (NoWindowIsOpen, Count(IronOre)));

        // The only recipe that is known now can be made at any station.
        Hero.Set(KnownRecipes.Property, new List<object?> { "200" });
        UseStation();
        Assert.Equal(["Iron Ingot (3)"], Rows);
    }

    [Fact]
    public void WhoeverClicksOnUntilACraftIsAnsweredGetsOne()
    {
        EnterCarrying((IronOre, 10));
        UseStation();
        Click("Iron Ingot (5)");
        Player.Fill(Panel.inputCount!, "1");
        AnswerDelay = 4;
        // Presses about every 1.2 s although news takes 4 s, so several presses fall into the
        // wait. The loop ends only when an ingot arrives.
        while (Count(IronIngot) == 0)
        {
            Player.Click("Craft");
            StepSeconds(1.2f);
        }

        AwaitAnswer();
        // Lets any surplus craft run to its end before the ingots are counted.
        StepSeconds(8);
        Assert.Equal((1, 8), (Count(IronIngot), Count(IronOre)));
    }

    [Fact]
    public void ThePressThatLateNewsOvertakesCraftsNothingButTheNextOneDoes()
    {
        EnterCarrying((IronOre, 10));
        UseStation();
        Click("Iron Ingot (5)");
        Player.Fill(Panel.inputCount!, "1");

        // That it has begun comes only with the ingot.
        AnswerDelay = 4;
        Player.Click("Craft");
        Step();
        // Only the news already on its way stays late; what the server sends from here on comes at
        // once.
        AnswerDelay = 0;
        Player.WaitUntil(() => Count(IronIngot) == 1);
        // This press comes in the same moment as the ingot and must send nothing. After 0.6 s the
        // next one counts.
        Player.Click("Craft");
        Assert.Single(Received.Extensions(CraftRequest));
        StepSeconds(0.6f);
        Player.Click("Craft");
        Assert.Equal(2, Received.Extensions(CraftRequest).Count);
    }

    [Fact]
    public void TheSkillsWindowOpensTheBookInTheField()
    {
        PacketLoss = 0;
        const int atOnce = 299;
        RecipeTable recipes = StandIn.World.Feature<RecipeTable>();
        // The copy keeps the materials and the product of recipe 210, so Count(Poultice) covers
        // what either recipe makes.
        recipes.Add(recipes[210] with { Id = atOnce, Name = "Hasty Poultice", Seconds = 0 });
        EnterCarrying((Herb, 6), (IronOre, 2));

        // A skill without a definition comes first, and must not shift the others.
        Hero.Set(KnownRecipes.Property, new List<object?> { "240", "200", "210", $"{atOnce}" });
        Player.Press(Key.K);
        Click("Crafts");
        Assert.Equal("1/50", Player.TextOf(Scenes.Find<UGUISkillText>()!));
        Screenshot("crafts");
        Click("Craft here");
        // Opened away from a station, the book lists the ingot but marks its station as wrong.
        Assert.Equal(["Iron Ingot (1) Wrong Station"], Rows);
        Player.Choose(Panel.skillList!, "Herblore");
        Click("Marshleaf Poultice (3)");
        // An empty count is taken as one.
        Player.Fill(Panel.inputCount!, "");
        Player.Click(Panel.craftButton);
        Player.WaitUntil(() => Count(Poultice) == 1);

        // What is made at once can be made again at once, but a double-click makes one.
        Click("Hasty Poultice (2)");
        Player.Fill(Panel.inputCount!, "1");
        Vector2 craft = Player.PointAt(Panel.craftButton);
        // The double-click makes one poultice and the click 0.2 s later another. With the one made
        // before, that is three poultices from three requests.
        Player.DoubleClick(craft);
        StepSeconds(0.2f);
        Player.Click(craft);
        Player.WaitUntil(() => Count(Poultice) == 3);
        Assert.Equal(3, Received.Extensions("crafting.CRAFT_ITEM").Count);
    }

    [Fact]
    public void WhoeverClicksFromTooFarAwayIsToldSoOrWalksThere()
    {
        EnterCarrying((IronOre, 2));
        CraftingStation anvil = Scenes.Find<CraftingStation>()!;
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        // The anvil comes last because the hero then already stands 5.5 away from it for the walk
        // that follows the loop.
        foreach (Component thing in (Component[])[Scenes.Find<Mailbox>()!, anvil])
        {
            StandBy(thing, distance: 5.5f);
            Player.Click(Middle(thing));
            AwaitAnswer();
            Assert.Equal("You are too far away from the object to use it", Assert.Single(errors));
            Assert.True(NoWindowIsOpen);
            errors.Clear();
        }

        // With this option on, the same distant click walks to the anvil and opens the book
        // instead of raising the error.
        Player.Click("Click to move");
        Player.Click(Middle(anvil));
        Player.WaitUntil(() => Panel.showing);
        Assert.Empty(errors);
    }

    [Fact]
    public void ADragOfTheCameraUsesNothingThatItBeginsOn()
    {
        EnterCarrying();
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        foreach ((Component thing, Func<bool> isUsed) in ((Component, Func<bool>)[])
        [
            (Scenes.Find<CraftingStation>()!, () => Panel.showing),
            (Crafting.Required.GetResourceNode(Deposits.RichVein)!, () => WasSent("crafting.HARVEST_RESOURCE")),
            (InteractiveObjectsManager.Instance!.getInteractiveObject(WorldFixtures.ValleyWaystoneId)!,
                () => WasSent("zv.INTERACT_WITH_OBJECT")),
        ])
        {
            // From 5.5 a use by mistake would show as an error, from 2.2 as an opened panel or a
            // request.
            foreach (float distance in (float[])[5.5f, 2.2f])
            {
                StandBy(thing, distance);
                Player.Hover(Middle(thing));
                // Two ways to turn the camera: a long hold without moving, then a drag that ends
                // on the very point where it began.
                Player.Hold(Key.Mouse1, 0.6f);
                using (Player.Holding(Key.Mouse1))
                {
                    Player.Hover(Middle(thing) + new Vector2(20, 0));
                    Player.Hover(Middle(thing));
                }

                AwaitAnswer();
                Assert.Equal((false, 0), (isUsed(), errors.Count));
            }

            // A plain right-click from the nearer place proves that the thing could have been
            // used. It has to come last, since a request once received stays counted.
            Player.RightClick(Middle(thing));
            AwaitAnswer();
            Assert.True(isUsed());
        }

        bool WasSent(string request) => Received.Extensions(request).Count > 0;
    }

    [Theory]
    [InlineData(Key.Mouse0, "Anvil")]
    [InlineData(Key.Mouse1, "Anvil")]
    [InlineData(Key.Mouse1, "Waystone to Pine Hollow")]
    public void TheClickThatEndsTheAimingOfAnAreaUsesNothing(Key button, string name)
    {
        PlayAs(Wizard);
        EnterWithStartingKit();
        // The abilities arrive some time after entering, and Firestorm is looked up among them.
        StepUntil(() => Abilities.Required.PlayerAbilities.Count > 0);
        ZuvanNode thing = Scenes.FindAll<ZuvanNode>().First(found => found.Owner.Name == name);
        StandBy(thing);
        Abilities.Required.GetAbility(AbilityIds.Firestorm)!.Activate();
        Player.Hover(Middle(thing));
        Player.Press(button);
        AwaitAnswer();
        // The press has to end the aiming, yet neither open the panel nor reach the waystone.
        Assert.Equal((false, false), (Abilities.Required.isAbilityAoe, Panel.showing));
        Assert.Empty(Received.Extensions("zv.INTERACT_WITH_OBJECT"));
    }

    [Fact]
    public void TheCauldronsGridBorrowsItemsAndGivesThemBack()
    {
        EnterCarrying((Herb, 2), (Meat, 3), (Fang, 1));
        // UseStation takes the station it finds in the scene, so the new scene must be there
        // first.
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        UseStation();
        Drag(BagSlot(0), Slot(4));
        Assert.Equal("Marshleaf Poultice", Player.TextOf("Results > Name"));
        // A right-click lays an item into the first free slot: the meat goes to 0 and the fang to
        // 1. With the fang among them the items fit no recipe, until a right-click on its slot
        // takes it out again.
        RightClick(BagSlot(1));
        RightClick(BagSlot(2));
        Assert.False(Panel.craftButton.Interactable);
        RightClick(Slot(1));
        Drag(Slot(4), Slot(8));
        // The last update lists the nine slots in order, with -1 for an empty one.
        Assert.Equal([Meat, -1, -1, -1, -1, -1, -1, -1, Herb],
            Received.Extensions("crafting.GRID_UPDATED")[^1].Items<int>("componentIDs"));
        Assert.Equal(("Healing Draught", 2), (Player.TextOf("Results > Name"), GreyIcons().Count));
        ScreenshotAtBothSizes("grid");

        Click("Craft");
        Player.WaitUntil(() => Count(HealingDraught) == 2);
        AwaitAnswer();
        // The request names the whole stacks, 3 meat and 2 herbs. The two draughts use two of
        // each, so one piece of meat stays borrowed and grey.
        Assert.Equal([3, 2], Assert.Single(Received.Extensions(CraftRequest)).Items<int>("componentCounts"));
        Assert.Equal(Meat, Assert.Single(GreyIcons()).Item!.templateId);

        // Opening the bank closes the panel, which has to give the borrowed meat back.
        Click("Bank button");
        Assert.False(Panel.showing);
        Assert.Empty(GreyIcons());
        Click("Bank > Close");
        Click("Inventory > Close");
        Screenshot("cauldron");
    }

    static SceneObject Slot(int number) => Panel.craftingSlots[number].Owner;
}
