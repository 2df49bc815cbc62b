/*
 * Checks what the hero wears, what the figure shows for it, and the timed work of socketing,
 * resetting and enchanting. Worn reads the client's equipped items while Shown reads the figure's
 * display properties, so a test can catch the two disagreeing. Traits of the character are set
 * through TheCharacter before the world is entered. For timed work, Reports starts collecting
 * messages before the first request, AwaitJob lets the work run out, and Stages gives the order in
 * which the messages came.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class GearJourney : ItemJourney
{
    [Fact]
    public void EveryItemHasAnIconASlotGroupAndADisplayThatTheClientKnows()
    {
        EnterWithStartingKit();
        Assert.All(StandIn.World.Feature<ItemTable>().Rows, row =>
        {
            // An empty slot or display means that the row has none, so only filled ones are looked
            // up.
            Assert.True(row.Slot == "" || Items.itemGroupSlots.ContainsKey(row.Slot));
            if (row.Display != "")
                Assert.NotNull(Inventory.LoadEquipmentDisplay($"Resources/Equipment/{row.Display}.prefab"));
            // Icons arrive some time after the definitions, hence the wait; the item is looked up
            // again at each step.
            StepUntil(() => Items.GetItemByTemplateID(row.Id)!.Icon != ZuvanSettings.Required.defaultItemIcon);
        });
    }

    [Theory]
    [InlineData(Warrior, "Sword", 0)]
    [InlineData(Assassin, "Dagger", 0)]
    [InlineData(Wizard, "Staff", 0)]
    [InlineData(Shaman, "Staff", 0)]
    [InlineData(Hunter, "Bow", 100)]
    public void EachClassStartsWithItsOwnWeapon(int aspect, string weapon, int arrows)
    {
        TheCharacter().Properties["aspect"] = aspect;
        EnterWithStartingKit();
        // Only the hunter carries ammunition. For the other classes equippedAmmo may be null,
        // which counts as 0 arrows.
        Assert.Equal((weapon, arrows), (Worn("Main Hand")?.subType, Items.equippedAmmo?.count ?? 0));
        Assert.Equal(weapon, Shown("Main Hand"));
    }

    [Fact]
    public void FirstArmourIsWornUnderTheChosenClothesUntilItIsPutOnAnew()
    {
        TheCharacter().Properties["TorsoModel"] = "Char_Torso_Male_Plate";
        EnterWithStartingKit();
        // The jerkin counts towards defence although the figure has no chest display for it, so
        // the chosen torso stays in view.
        Assert.Equal((12, Jerkin, ""), (Hero.Stat(Stats.Defence), Worn("Chest")!.templateId, Shown("Chest")));
        // Using a worn item takes it off into the bags, which is why the next line can find it
        // with Carried. Putting it on again is what gives it a display.
        Use(Worn("Chest")!);
        Use(Carried(Jerkin));
        Assert.Equal((12, "LeatherChest", ""), (Hero.Stat(Stats.Defence), Shown("Chest"), Shown("Legs")));
    }

    [Fact]
    public void TheReadyMadeHeroShowsThePlateThatHeWearsAndNoOther()
    {
        // The query runs afresh on each call, so it follows the figure as pieces come off and go
        // on; the array taken from it below is the fixed state to compare with.
        static IEnumerable<string> Plate() =>
            Studio.Visible(World.Player!.GameObject!).Where(mesh => mesh.Contains("Plate"));

        Launch();
        Player.Fill("Username or email", DemoAccount.Name);
        Player.Fill("Password", DemoAccount.Password);
        Player.Press(Key.Return);
        AwaitScene(CharacterScene.Name);
        // Read before entering the world, while the selection scene still has its preview figure.
        string[] chosen = [.. Studio.Visible(CharacterSelectionCreationManager.Instance!.preview.Character!)];
        Player.Click("Enter world");
        AwaitScene(WorldScenes.ValleyName);
        // The equipment list and the meshes need not arrive in the same step, so both are awaited.
        StepUntil(() => Items.equippedItems.Count > 0 && Plate().Any());
        string[] plate = [.. Plate()];
        Assert.Equal((12, 6), (Hero.Stat(Stats.Defence), plate.Length));
        // Compares names and order, so the preview must show the same six meshes as the figure in
        // the world.
        Assert.Equal(plate, chosen.Where(mesh => mesh.Contains("Plate")));

        foreach (string slot in (string[])["Chest", "Legs", "Feet"])
            Use(Worn(slot)!);
        Assert.Empty(Plate());
        Screenshot("undressed");
        foreach (int piece in (int[])[MilitiaPlate, MilitiaGreaves, MilitiaSabatons])
            Use(Carried(piece));
        Assert.Equal(plate, Plate());
        Screenshot("dressed");
    }

    [Fact]
    public void EquippingChangesTheFigureAndATwoHanderClearsBothHands()
    {
        TheCharacter().Properties["aspect"] = Warrior;
        EnterCarrying((Staff, 1), (Helm, 1), (Longbow, 1));
        // Both requests name a slot that the item is not accepted in for this warrior, and the bag
        // must come through unchanged.
        Items.EquipItemInSlot(Carried(Helm), "Feet");
        Items.EquipItemInSlot(Carried(Longbow), "Main Hand");
        AwaitAnswer();
        Assert.Equal("0:18x1 1:30x1 2:17x1", Contents(Items.bags[0]));

        Items.EquipItemInSlot(Carried(Helm), "Head");
        // The staff needs both hands, so sword and shield must go to the bag. They take slot 0,
        // which the staff leaves, and slot 1, which the helm has just left.
        Use(Carried(Staff));
        Assert.Equal("0:1x1 1:2x1 2:17x1", Contents(Items.bags[0]));
        Assert.Equal(("Helm", "Staff", ""), (Shown("Head"), Shown("Main Hand"), Shown("Off Hand")));
        Assert.Equal(["Staff"], World.Player!.Properties.Items<string>("weaponType"));

        // The shield cannot be held beside the staff, so the staff returns to slot 1, where the
        // shield was, and the main hand stays empty.
        Use(Carried(OakShield));
        Items.PlaceItemInBag(0, 9, Worn("Head")!, 1);
        AwaitAnswer();
        Assert.Equal("0:1x1 1:18x1 2:17x1 9:30x1", Contents(Items.bags[0]));
        Assert.Equal(("", "", "Shield"), (Shown("Head"), Shown("Main Hand"), Shown("Off Hand")));
    }

    [Fact]
    public void TheSwitchKeyGoesRoundTheWeaponSetsAndTheFigureFollows()
    {
        TheCharacter().Properties["aspect"] = Warrior;
        TheCharacter().Model = "Assets/Resources/Characters/Human_Male_Warrior.prefab";
        EnterWithStartingKit();
        ZuvanMobAppearance figure = World.Player!.GameObject!.Require<ZuvanMobAppearance>();
        foreach (var expected in new[] { ("Set_2", "Bow", ""), ("Set_1", "Sword", "Shield") })
        {
            // Keeps this round's first press clear of the previous round's switch, which would
            // otherwise swallow it.
            StepSeconds(0.5f);
            Player.Press(ZuvanSettings.Required.GetKeySettings().switchWeapon.key);
            Step(4);
            // This press comes only 4 steps after the first and must be ignored. If it counted,
            // the hero would be back at the set he started the round with.
            Player.Press(ZuvanSettings.Required.GetKeySettings().switchWeapon.key);
            AwaitAnswer();
            Assert.Equal(expected, (Items.setSelected, Shown("Main Hand"), Shown("Off Hand")));
            Assert.Contains(expected.Item2, figure.GetWeaponName());
            Screenshot($"weapon-{expected.Item1}");
        }
    }

    [Fact]
    public void APotionHealsAndAScrollIsUsedUpOnlyWhenItTakes()
    {
        EnterCarrying((Helm, 1), (HealingDraught, 2), (AddBonus, 7), (ChangeBonus, 1));
        Hero.Set("health", 1);
        Use(Carried(HealingDraught));
        Assert.Equal(1, Items.GetCountOfItem(HealingDraught));
        Assert.True(World.Player!.Properties.Int("health") > 40);
        Hero.Set("health", Hero.Stat(Stats.HealthMax));
        // At full health the draught is refused and kept, which is why one is still in slot 1 at
        // the end.
        Use(Carried(HealingDraught));
        Player.WaitFor("You are not short of health");

        // The first ChangeBonus finds no bonus to change and is kept. Of the six AddBonus scrolls
        // five take and the sixth is refused, so 7 - 5 = 2 remain. The last ChangeBonus then has
        // something to work on and is used up.
        foreach (int scroll in (int[])[ChangeBonus, .. Enumerable.Repeat(AddBonus, 6), ChangeBonus])
        {
            // Dropping a scroll on slot 0, where the helm lies, applies it. Even with swap set, a
            // refused scroll must not change places with the helm.
            Items.PlaceItemInBag(0, 0, Carried(scroll), Carried(scroll).count, swap: true);
            AwaitAnswer();
        }

        Assert.Equal(("0:30x1 1:3x1 2:8x2", 5), (Contents(Items.bags[0]), Carried(Helm).dynamicStats.Count));
    }

    [Fact]
    public void SocketingAndResettingCostThePriceThatWasQuoted()
    {
        EnterCarrying((IronSword, 1), (Ruby, 2));
        List<Props> socketing = Reports("SocketingMsg"), resetting = Reports("SocketResetMsg");
        long money = Money;
        Items.SocketingCost(Carried(Ruby), Carried(IronSword));
        Items.EmbedInTheSlot(Carried(Ruby), Carried(IronSword));
        // Sent while the gem is still being set, so it is turned down as busy and leaves no entry
        // in the reset reports.
        Items.ResetSloctsSlot(Carried(IronSword));
        Player.WaitFor("You are busy");
        AwaitJob();
        Assert.Equal((Ruby, 3), (Carried(IronSword).socketSlots["Crystal"][0], Carried(IronSword).stats["strength"]));

        // The socket is already filled, so this order ends in SocketingFailed and costs neither
        // gem nor money.
        Items.EmbedInTheSlot(Carried(Ruby), Carried(IronSword));
        Items.ResetSocketsCost(Carried(IronSword));
        Items.ResetSloctsSlot(Carried(IronSword));
        AwaitJob();
        Assert.Equal(["SocketingUpdate", "SocketingStarted", "SocketingCompleted", "SocketingFailed"], Stages(socketing));
        Assert.Equal(["SocketResetUpdate", "SocketResetStarted", "SocketResetCompleted"], Stages(resetting));
        // An empty socket holds -1, and the gem taken out is back in the bags beside the unused
        // one.
        Assert.Equal((-1, 2), (Carried(IronSword).socketSlots["Crystal"][0], Items.GetCountOfItem(Ruby)));
        Assert.Equal(money - socketing[0].Long("creationCost") - resetting[0].Long("creationCost"), Money);
    }

    [Fact]
    public void AGemStaysInItsSocketWhenTheWorkIsInterruptedOrTheBagsAreFull()
    {
        // The sword, the ruby and 22 belts fill the 24 slots; setting the ruby then frees exactly
        // one.
        EnterCarrying([(IronSword, 1), (Ruby, 1), .. Enumerable.Repeat((Belt, 1), 22)]);
        List<Props> resetting = Reports("SocketResetMsg");
        Items.EmbedInTheSlot(Carried(Ruby), Carried(IronSword));
        AwaitJob();
        long money = Money;
        // Moving away interrupts the first reset. During the second, a belt takes the one free
        // slot, so the gem has nowhere to go and the reset fails.
        foreach (Action meanwhile in new Action[]
        {
            () => Hero.Place(Hero.Position + new Vector3(3, 0, 0)),
            () => StandIn.World.Feature<Bags>().Give(Hero, Belt),
        })
        {
            Items.ResetSloctsSlot(Carried(IronSword));
            // The work must have started before it is disturbed, or no Started stage would come
            // ahead of the interruption.
            AwaitAnswer();
            meanwhile();
            AwaitJob();
        }

        Assert.Equal(
            ["SocketResetStarted", "SocketResetInterrupted", "SocketResetStarted", "SocketResetFailed"], Stages(resetting));
        Assert.Equal((Ruby, money), (Carried(IronSword).socketSlots["Crystal"][0], Money));
    }

    [Fact]
    public void EnchantingFailsOnlyOnceTheItemCanBeNoBetter()
    {
        EnterCarrying((IronSword, 1));
        StandIn.World.Feature<Purse>().Earn(Hero, 40_00_00);
        List<Props> reports = Reports("EnchantingMsg");
        AwaitAnswer();
        long money = Money;
        Items.EnchantCost(Carried(IronSword));
        Items.EnchantItem(Carried(IronSword));
        AwaitAnswer();
        Hero.Place(Hero.Position + new Vector3(3, 0, 0));
        AwaitJob();
        // Interrupted work is not charged.
        Assert.Equal(money, Money);

        // Nine rounds raise the sword to +9; the tenth finds no further level and fails, which the
        // nine pairs of stages below reflect.
        for (int times = 0; times < 10; times++)
        {
            Items.EnchantItem(Carried(IronSword));
            AwaitJob();
        }

        IEnumerable<string> work = Enumerable.Repeat<string[]>(["Started", "Completed"], 9).SelectMany(stages => stages);
        Assert.Equal(
            ["Update", "Started", "Interrupted", .. work, "Failed"],
            Stages(reports).Select(stage => stage["Enchanting".Length..]));
        Assert.Equal((1, "dmg-base"), (reports[0].Int("nextLevel"), reports[0].String("stat0name")));
        Assert.Equal(("Iron Sword+9", 9), (Carried(IronSword).name, Carried(IronSword).enchantLeval));
    }

    /// <summary>The name of the display that the player's figure has in a slot.</summary>
    static string Shown(string slot) => Path.GetFileNameWithoutExtension(World.Player!.Properties.String($"{slot}DisplayID"));

    /// <summary>
    /// The returned list goes on filling as messages arrive, so call this before sending the
    /// request to be observed.
    /// </summary>
    static List<Props> Reports(string subtype)
    {
        List<Props> reports = [];
        Listener().ListenToServer(subtype, reports.Add);
        return reports;
    }

    static IEnumerable<string> Stages(List<Props> reports) => reports.Select(report => report.String("PluginMessageType"));

    /// <summary>
    /// The first wait lets the work begin, the steps outlast its duration by half a second, and the
    /// last wait brings in the result.
    /// </summary>
    void AwaitJob()
    {
        AwaitAnswer();
        StepSeconds(StandIn.World.Feature<GearWork>().Seconds + 0.5f);
        AwaitAnswer();
    }
}
