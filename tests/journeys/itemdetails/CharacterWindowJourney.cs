using System.Runtime.CompilerServices;
using Dornwix;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public class CharacterWindowJourney : DetailsJourney
{
    static UGUICharacterPanel Panel => UGUICharacterPanel.Instance!;

    static ZuvanSettings Settings => ZuvanSettings.Required;

    [Fact]
    public void GearIsPutOnByButtonAndByDragAndDressesBothFigures()
    {
        EnterWithOpenBags((Helm, 1), (Cuirass, 1), (Staff, 1), (Arrows, 50), (Amulet, 1));
        Player.Press(Key.C);
        Assert.True(Settings.CharacterPanelCamera!.Enabled);
        // The starting point: a weapon in hand and a bare head, so the later checks on the head
        // show a real change.
        AssertBothWear("Main Hand", true);
        AssertBothWear("Head", false);
        Screenshot("opened");

        Choose(Helm, "Equip");
        Player.Drag(IconOf(Cuirass), "Chest slot");
        Player.Drag(IconOf(Arrows), "Ammo slot");
        AwaitAnswer();
        AssertBothWear("Head", true);
        Assert.Equal((Cuirass, Arrows), (InSlot("Chest"), InSlot("Ammo")));
        Player.Click(Slot("Chest").UguiActivatable!);
        Screenshot("dressed");

        StepSeconds(1);
        Player.Click(InPopup("Unequip"));
        StepSeconds(1);
        Player.Click(Slot("Ammo").UguiActivatable!);
        Player.Click(InPopup("Unequip"));
        AwaitAnswer();
        Assert.Null(InSlot("Ammo"));
        // Dropped on a chosen slot, 12, so that the check below can look for the helm in exactly
        // that place and not just somewhere in the bags.
        Player.Drag(Slot("Head").UguiActivatable!, UGUIInventory.Instance!.slots[12]);
        AwaitAnswer();
        AssertBothWear("Chest", false);
        AssertBothWear("Head", false);
        Assert.Equal((null, Helm), (InSlot("Head"), Items.bags[0].items[12].templateId));

        // Noted before the switch, as the first set must come back unchanged after the second was
        // used.
        int? firstWeapon = InSlot("Main Hand");
        Player.Click("Weapon set 2");
        AwaitAnswer();
        Player.Drag(IconOf(Staff), "Main Hand slot");
        AwaitAnswer();
        // One staff fills both hands, so going back to the first set has to clear it from the off
        // hand as well.
        Assert.Equal((Staff, Staff), (InSlot("Main Hand"), InSlot("Off Hand")));
        Screenshot("second set");
        Player.Click("Weapon set 1");
        AwaitAnswer();
        Assert.Equal(firstWeapon, InSlot("Main Hand"));
        Assert.NotEqual(Staff, InSlot("Off Hand"));
    }

    [Fact]
    public void EachClickSpendsAPointAndTheRowsFollowTheServer()
    {
        EnterWithOpenBags();
        // Awarding a whole level's worth of experience is what gives the hero points to spend;
        // they are counted after the answer.
        StandIn.World.Feature<Progression>().Award(Hero, Hero.Properties.Int("experience-max"));
        AwaitAnswer();
        int points = Skills.Instance!.CurrentTalentPoints, strength = Hero.Properties.Int("strength");
        Assert.Equal(points, Panel.basePanel.redDot!.dots);
        Player.Click("Character button");
        Screenshot("points");
        AnswerDelay = 0.4f;
        // The second click comes before the first is answered, 0.4 seconds later, and still has to
        // count: strength rises by two and the points fall by two.
        Player.DoubleClick("Add strength");
        Player.WaitUntil(() => Value("Strength") == $"{strength + 2}");
        Player.WaitUntil(() => Panel.basePanel.characterPoints.Text == $"{points - 2}");

        // Minimum and maximum attack are made equal, so the sheet must show a plain "40". When the
        // maximum becomes 55 it must turn into "40-55".
        Hero.Set(new Props { ["experience-max"] = 12_645, ["attack_value_min"] = 40, ["attack_value_max"] = 40 });
        Hero.Set("guildName", "Wardens");
        AwaitAnswer();
        Hero.Set("experience", 300);
        // 12,645 needed less 300 gained leaves 12,345, shown with a thousands separator.
        Player.WaitUntil(() => Value("EXP needed") == "12,345");
        Player.WaitFor("Wardens");
        Player.Click("Sheet > Attack");
        Assert.Equal("40", Value("Weapon"));
        Hero.Set("attack_value_max", 55);
        Player.WaitUntil(() => Value("Weapon") == "40-55");
        Screenshot("attack");
        Player.Click("Sheet > Defence");
        Screenshot("defence");
        Player.Press(Key.C);
        Player.Press(Key.C);
        Player.WaitFor($"{CharacterName} (Warrior)");
    }

    [Fact]
    public void EachAttributeHasItsButtonAndARightClickTakesGearOff()
    {
        EnterWithOpenBags();
        Player.Press(Key.C);
        foreach (string attribute in (string[])["vitality", "intelligence", "dexterity"])
        {
            int before = Hero.Stat(attribute);
            Player.Click($"Add {attribute}");
            // Waits for each point to arrive before the next button is clicked, so a rise is tied
            // to its own button.
            Player.WaitUntil(() => Hero.Stat(attribute) == before + 1);
        }

        Player.RightClick(Slot("Chest").UguiActivatable!);
        Player.WaitUntil(() => InSlot("Chest") is null);
    }

    [Fact]
    public void GearGivesWhatItsPopupSaysUntilItIsWornOut()
    {
        EnterWithOpenBags((Amulet, 1));
        Alter(Amulet, amulet => amulet.Gems = [Ruby, Ruby, Amethyst]);
        int vitality = Hero.Stat("vitality"), strength = Hero.Stat("strength");
        Player.Click(IconOf(Amulet));
        // The "<" after the 8 pins the end of the number, so that 80 or 85 would not pass.
        Assert.Contains("Vitality 8<", Popup.details.bonuses.Text);
        Assert.Equal(
            ["Vitality 1", "Vitality 1", "Vitality 2"], Popup.details.itemSockets.Select(socket => socket.stoneBonus.Text));
        Player.Click(InPopup("Equip"));
        AwaitAnswer();
        // The amulet's own 8 and the gems' 1 + 1 + 2 make the 12 that vitality gains; strength
        // must not move.
        Assert.Equal((vitality + 12, strength), (Hero.Stat("vitality"), Hero.Stat("strength")));

        // The sword and the shield make a set.
        List<string> chat = RecordEvents("CHAT_MSG_SYSTEM");
        // The sword is brought close to its limit, then Alert is repeated until it gives way,
        // which shows as the minimum attack falling to 3. Repair brings it back to 6.
        Hero.Saved<Belongings>().Worn["Main Hand"].Wear = 59;
        StepUntil(() =>
        {
            StandIn.World.Feature<Combat>().Alert(Hero);
            return Hero.Stat("attack_value_min") == 3;
        });
        // Three points of strength came from the set, so they go when the sword wears out and
        // return with the repair.
        Assert.Equal(strength - 3, Hero.Stat("strength"));
        AwaitAnswer();
        Assert.Contains(chat, line => line.Contains("Your Iron Sword is worn out"));
        NetworkAPI.Send("zv.REPAIR_ITEMS", ("repairAll", true));
        AwaitAnswer();
        Assert.Equal((6, strength), (Hero.Stat("attack_value_min"), Hero.Stat("strength")));
    }

    [Fact]
    public void SwitchingToNFTGearGreysTheStandInsAndBarsEquippingForAWhile()
    {
        EnterWithOpenBags((Helm, 1));
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        var forNoRace = Items.GetItemByTemplateID(Cuirass)!;
        var hood = Items.GetItemByTemplateID(Hood)!;
        // The worn NFT gear is written straight into the client. The hood must show after the
        // switch, while the chest slot must keep its former piece in spite of the cuirass.
        UGUIWeb3Inventory.Instance!.nftEquipped["Chest"] = forNoRace;
        UGUIWeb3Inventory.Instance.nftEquipped["Head"] = hood;
        Player.Press(Key.C);
        int? chest = InSlot("Chest");

        Player.DoubleClick("Switch gear");
        StepSeconds(3);
        Assert.False(Player.Find<Button>("Switch gear").Interactable);
        Screenshot("nft gear");
        // The button was double-clicked, yet just one request may have gone out.
        Assert.True(Assert.Single(Received.Extensions("web3manager.XMISSION_LIST")).Bool("useEquippedNft"));
        Assert.Equal((Hood, chest), (InSlot("Head"), InSlot("Chest")));
        // A linked icon marks a piece of ordinary gear standing in where no NFT is worn; the link
        // is gone again once "Gear" is clicked.
        Assert.NotNull(Slot("Main Hand").UguiActivatable!.Link);

        Player.Drag(IconOf(Helm), "Head slot");
        AwaitAnswer();
        Assert.Equal(["You cannot do that."], errors);
        // With the 3 seconds above, at least 11 have passed since the switch and the bar must
        // still hold. It then has 15 more to end.
        StepSeconds(8);
        Assert.True(Items.equipCooldown);
        StepUntil(() => !Items.equipCooldown, 15);

        Player.Click("Gear");
        Player.WaitUntil(() => Slot("Main Hand").UguiActivatable!.Link is null);
    }

    [Fact]
    public void ThePopupOfAWornItemGoesWhenItIsTakenOffInAnotherWay()
    {
        EnterWithOpenBags((Helm, 1));
        Player.Press(Key.C);
        Choose(Helm, "Equip");
        // The icon is kept from before the drag, because the popup was opened from this very one
        // and the slot is empty afterwards.
        UGUIZuvanActivatable worn = Player.Find<UGUICharacterEquipSlot>("Head slot").UguiActivatable!;
        Player.Click(worn);
        Assert.Contains("Unequip", Offered);
        Player.Drag(worn, UGUIInventory.Instance!.slots[12]);
        AwaitAnswer();
        Assert.False(Popup.is_show);
    }

    [Fact]
    public void OpeningAndClosingFiftyTimesLeavesNothingBehind()
    {
        EnterWithOpenBags();
        Player.Press(Key.I);
        (int Models, int Parts) Count() => (
            Scenes.FindAll<ZuvanMobAppearance>().Count,
            World.Player!.GameObject!.GetAllInChildren<Renderer>(includeInactive: true).Count);

        void OpenAndClose()
        {
            Player.Press(Key.C);
            Player.Press(Key.C);
            Step();
        }

        StepSeconds(5);
        // One round runs before the counts are taken, so whatever the first opening creates and
        // keeps belongs to the baseline. Growth over the next fifty rounds is then a leak.
        OpenAndClose();
        var once = (Count(), Handlers());
        for (int i = 0; i < 50; i++)
            OpenAndClose();
        Assert.Equal(once, (Count(), Handlers()));
        Assert.False(Settings.isWindowOpened() || Settings.CharacterPanelCamera!.Enabled);

        // Destroying the panel must lower the count. This also proves that the panel had handlers
        // among those counted, without which the equality above would say little.
        Panel.Owner.DestroyNow();
        Assert.True(Handlers() < once.Item2);
    }

    /// <summary>
    /// Adds up the handlers on the player's node over the battle point stats, as a measure of
    /// subscriptions left behind.
    /// </summary>
    static int Handlers() => BattleValues.computeBattlePointsStats.Sum(HandlersOf(World.Player!).Count);

    /// <summary>
    /// Reaches a getter that is not public without reflection. The runtime binds it by the name
    /// given here, so renaming the property breaks this at run time and not at compile time.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "get_PropertyChangeHandlers")]
    static extern HandlerTable<string, PropertyChangeEventHandler> HandlersOf(ZuvanObjectNode node);

    /// <summary>
    /// Inactive slots are searched too, and Single fails if two slots share a name.
    /// </summary>
    static UGUICharacterEquipSlot Slot(string name) => Panel.Owner.GetAllInChildren<UGUICharacterEquipSlot>(includeInactive: true)
        .Single(slot => slot.slotName == name);

    static int? InSlot(string name) => Slot(name).UguiActivatable?.Item?.templateId;

    /// <summary>
    /// Looks at the figure in the world and at the window's avatar, since gear could reach one and
    /// not the other. "Head" is looked up as "HeadDisplayID".
    /// </summary>
    static void AssertBothWear(string slot, bool worn) => Assert.All(
        [World.Player!.GameObject!, Settings.characterAvatar!],
        figure => Assert.Equal(worn, figure.Require<ZuvanMobAppearance>().activeEquipDisplays.ContainsKey($"{slot}DisplayID")));

    string Value(string row) => Player.TextOf($"Sheet > {row} > Value");
}
