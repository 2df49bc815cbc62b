using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public class ItemPopupJourney : DetailsJourney
{
    const string Yes = "Yes", Cancel = "Cancel";

    [Fact]
    public void ThePopupKeepsOffTheWalletWhichLiesUnderTheOptions()
    {
        EnterWithOpenBags((RuneSword, 1));
        Player.Click(IconOf(RuneSword));
        SceneObject wallet = UGUIWalletConnect.Instance!.Owner;
        wallet.Rect.LayOutNow();
        // Puts the wallet's centre on the popup's, the worst overlap there can be, before it is
        // shown.
        wallet.Position += (Popup.Owner.Rect.ScreenBounds.Center - wallet.Rect.ScreenBounds.Center).WithZ();
        UGUIWalletConnect.Instance.Show();
        Step(2);
        // Shrunk by one unit, so that edges which merely touch do not count as overlap.
        Assert.False(wallet.Rect.ScreenBounds.Grown(-1).Overlaps(Popup.Owner.Rect.ScreenBounds));

        Player.Click("Options button");
        // Whatever lies on top at the wallet's centre must belong to something else, here the
        // options.
        Assert.False(UiEvents.TopAt(wallet.Rect.ScreenBounds.Center)!.IsWithin(wallet));
    }

    [Fact]
    public void AWeaponShowsItsNameLevelAttackBonusesAndSockets()
    {
        EnterWithOpenBags((Longbow, 1), (Amulet, 1), (AddBonus, 3), (ChangeBonus, 3), (RuneSword, 1));
        Alter(RuneSword, sword =>
        {
            sword.Bonuses = new() { ["vitality"] = 7, ["critical_hit_percentage"] = 4, ["average_damage_percentage"] = 40 };
            sword.Gems = [Ruby, Emerald];
        });
        Alter(Amulet, amulet => amulet.Gems = [Amethyst]);

        Player.Click(IconOf(Longbow));
        Player.WaitFor("From Level: 5");

        Player.Click(IconOf(RuneSword));
        Screenshot("weapon");
        Assert.Equal("Runeblade", Popup.details.itemName.Text);
        Assert.StartsWith("<color=#2EB2A2>Attack Value 14-20</color><br>", Popup.details.bonuses.Text);
        // Average damage is listed first although it was the last bonus added, so the order does
        // not follow that of the dictionary.
        Assert.StartsWith("<color=#26F6DE>Average Damage 40%</color> <sprite=20><br>", Popup.details.dynamicBonuses.Text);
        Assert.Equal(["Ruby", "Emerald"], StoneNames());
        Assert.Equal((false, true), (IconOf(Longbow).isSelected, IconOf(RuneSword).isSelected));

        Player.Click(IconOf(Amulet));
        Screenshot("necklace");
        // One gem in three sockets: the free ones must be shown as "Empty" and not left out.
        Assert.Equal(["Amethyst", "Empty", "Empty"], StoneNames());

        Player.Press(Key.I);
        Assert.False(Popup.is_show);
    }

    [Fact]
    public void AddingABonusLeavesThePopupUnderThePointer()
    {
        EnterWithOpenBags((Dagger, 1), (AddBonus, 5));
        Player.Click(IconOf(Dagger));

        // Under this window, the popup has room for what it shows now, but not for two more bonuses.
        UGUIRepairWindow repairs = Scenes.Find<UGUIRepairWindow>()!;
        repairs.Show();
        Rect popup = Popup.Owner.Rect.ScreenBounds;
        repairs.Owner.Rect.LayOutNow();
        // Lines the repair window up with the popup's left edge and leaves the popup's present
        // height plus 4 beneath it, so the popup fits now but has hardly any room to grow.
        repairs.Owner.Position += (new Vector2(popup.Min.X, popup.Height + 4) - repairs.Owner.Rect.ScreenBounds.Min).WithZ();
        StepSeconds(1);
        Assert.True(Popup.Owner.Rect.ScreenBounds.Max.Y <= repairs.Owner.Rect.ScreenBounds.Min.Y);
        // Measured once and clicked three times. Each new bonus makes the popup taller, and the
        // button must stay under this point all the same.
        Vector2 button = Player.PointAt(InPopup("Add bonus"));
        for (int bonus = 1; bonus <= 3; bonus++)
        {
            Player.Click(button);
            AwaitAnswer();
            StepSeconds(0.6f);
            Assert.Equal(bonus, Carried(Dagger).dynamicStats.Count);
        }

        // A plain knife takes no more than a third of what legendary gear does.
        Assert.All(Carried(Dagger).dynamicStats.Values, value => Assert.InRange(value, 1, 4));
    }

    [Fact]
    public void TheButtonsFitTheItemItsPlaceAndTheOpenWindows()
    {
        // The stacks are part of the test: two pelts and twenty arrows offer "Split", while the
        // single items do not.
        EnterWithOpenBags((Axe, 1), (Dagger, 1), (HealingDraught, 1), (Pelt, 2), (BoundAddBonus, 1), (Arrows, 20));
        (int Template, bool BankOpen, string Buttons)[] cases =
        [
            (Axe, false, "Drop, Equip"),
            (Dagger, false, "Add bonus, Drop, Equip"),
            (HealingDraught, false, "Drop, Use"),
            (Pelt, false, "Split, Drop"),
            (Arrows, false, "Split, Drop, Equip"),
            (BoundAddBonus, true, "Drop"),
            (Pelt, true, "Split, Move, Drop"),
        ];
        foreach ((int template, bool bankOpen, string buttons) in cases)
        {
            if (bankOpen)
                StandIn.World.Feature<Bank>().Open(Hero);
            AwaitAnswer();
            Player.Click(IconOf(template));
            // "Link in chat" is cut out, so the expected lists hold whether or not it is offered.
            Assert.Equal($"Lock item, Close, {buttons}", Offered.Replace("Link in chat, ", ""));
        }

        // The popup still shows the pelts from the last case, so this moves them to the bank;
        // reordering the cases would move something else.
        Player.Click(InPopup("Move"));
        AwaitAnswer();
        // Icons are told apart by the slot they come from, so this finds the pelts in the bank and
        // not an icon in the bags.
        Player.Click(Scenes.FindAll<UGUIZuvanActivatable>()
            .Single(icon => icon is { Source: UGUIBankSlot, Item.templateId: Pelt }));
        Screenshot("bank");
        Assert.Equal("Close, Move", Offered);
        Player.Click(InPopup("Move"));
        AwaitAnswer();
        Assert.Equal(2, Carried(Pelt).count);

        (ItemOptionType, string)[] elsewhere =
        [
            (ItemOptionType.Character, "Close, Unequip"), (ItemOptionType.Preview, "Close"), (ItemOptionType.Merchant, "Close"),
            (ItemOptionType.Blacksmith, ""),
        ];
        // The same dagger is shown as if from other places. The buttons must follow the place
        // given, down to none at the blacksmith's.
        foreach ((ItemOptionType type, string buttons) in elsewhere)
        {
            Popup.ShowItemOption(Carried(Dagger), IconOf(Dagger), type);
            Assert.Equal(buttons, Offered);
        }

        // An icon that is linked to something else may not be dropped, equipped or given a bonus.
        IconOf(Dagger).SetLink(IconOf(Axe));
        Popup.ShowItemOption(Carried(Dagger), IconOf(Dagger), ItemOptionType.Inventory);
        Assert.Equal("Lock item, Close", Offered);
    }

    [Fact]
    public void APotionIsUsedAndAStackIsSplit()
    {
        EnterWithOpenBags((HealingDraught, 8));
        // Health is lowered first, so the potion has something to restore.
        Hero.Set(Stats.Health, 1);
        Choose(HealingDraught, "Use");
        Assert.Equal(("0:" + HealingDraught + "x7", false), (Contents(Items.bags[0]), Popup.is_show));

        Choose(HealingDraught, "Most");
        Player.WaitUntil(() => !Player.Find<Button>("Split").Interactable);
        // The herb arrives between typing 2 and clicking "Plus". If that update reset the field,
        // "Plus" would not make 3, and the stack of 7 would not part into 4 and 3. The herb takes
        // slot 1, so the new stack goes to slot 2.
        Player.Fill(Popup.quantity.divideCount, "2");
        StandIn.World.Feature<Bags>().Give(Hero, Herb);
        AwaitAnswer();
        Player.Click(InPopup("Plus"));
        Screenshot("split");
        Player.Click(InPopup("Split"));
        AwaitAnswer();
        Assert.Equal($"0:{HealingDraught}x4 1:{Herb}x1 2:{HealingDraught}x3", Contents(Items.bags[0]));
    }

    [Fact]
    public void AnItemOfASingleBagIsUsedWhileTheInventoryIsClosed()
    {
        // The bags are left closed here, unlike in EnterWithOpenBags, so the popup has to work
        // from the single bag's own icon.
        PlayAs(Warrior);
        EnterCarrying((HealingDraught, 8));
        Hero.Set(Stats.Health, 1);
        Player.Press(Key.F5);
        Player.Click(Scenes.Find<UGUIBag>()!.Owner.GetInChildren<UGUIZuvanActivatable>()!);
        StepSeconds(0.5f);
        Player.Click(InPopup("Use"));
        AwaitAnswer();
        Assert.Equal(7, Carried(HealingDraught).count);
    }

    [Fact]
    public void ScrollsAreAppliedOneAtATimeAndNotToALockedItem()
    {
        EnterWithOpenBags((Dagger, 1), (BoundAddBonus, 5), (ChangeBonus, 2));
        Player.Click(IconOf(Dagger));
        AnswerDelay = 0.4f;
        // The second click comes before the first is answered and must be ignored. The one request
        // names the whole stack of 5 as its count.
        Player.DoubleClick(InPopup("Add bonus"));
        AwaitAnswer();
        Assert.Equal(5, Assert.Single(Received.Extensions("inventory.MOVE_ITEM")).Int("count"));

        // A change would roll away what has yet to be added. Once that shows, it may.
        Player.Click(InPopup("Add bonus"));
        // Called directly while the second bonus is still on its way. It must do nothing, so both
        // change scrolls are left and two bonuses show.
        Popup.scrolls.ChangeBonus();
        AwaitAnswer();
        Assert.Equal(2, Popup.details.dynamicBonuses.Text.Split("<br>").Length);
        Assert.Equal(2, Carried(ChangeBonus).count);
        Player.Click(InPopup("Change bonus"));
        AwaitAnswer();
        Assert.Equal(1, Carried(ChangeBonus).count);

        Player.Click(InPopup("Lock item"));
        Screenshot("locked");
        Assert.DoesNotContain("bonus", Offered);
        // The lock is stored in the client's preferences as 1 under the item's id.
        Assert.Equal(1, Preferences.GetInt($"{Carried(Dagger).itemId!.ToLong()}"));
        Player.Click(InPopup("Lock item"));
        Assert.Contains("Add bonus, Change bonus", Offered);
    }

    [Theory]
    [InlineData("Add bonus")]
    [InlineData("Change bonus")]
    public void WhoeverClicksOnUsesAScrollOnlyOnceTheLastOneWasSeen(string button)
    {
        EnterWithOpenBags((Dagger, 1), (AddBonus, 8), (ChangeBonus, 8));
        Player.Click(IconOf(Dagger));
        Player.Click(InPopup("Add bonus"));
        AwaitAnswer();
        // Of 16 scrolls the first bonus took one. Twelve left means that the run of clicks used
        // just three, however many it made. Both kinds are added up, so one check serves both
        // buttons.
        ClickOnAndOn(Player.PointAt(InPopup(button)), every: 0.4f);
        Assert.Equal(12, Carried(AddBonus).count + Carried(ChangeBonus).count);
    }

    [Theory]
    [InlineData("Add bonus")]
    [InlineData("Change bonus")]
    public void WhoeverAsksAgainJustAsALateAnswerComesUsesUpOneScroll(string button)
    {
        EnterWithOpenBags((Dagger, 1), (AddBonus, 8), (ChangeBonus, 8));
        Player.Click(IconOf(Dagger));
        Player.Click(InPopup("Add bonus"));
        AwaitAnswer();
        Vector2 point = Player.PointAt(InPopup(button));
        // Set after the first bonus, so that only the click under test is answered late.
        AnswerDelay = 3;
        Player.Click(point);
        // Stops at the moment the count falls from 15 to 14, which is when the late answer shows.
        // The click that follows at once must not use another scroll.
        StepUntil(() => ScrollsLeft() == 14);
        Player.Click(point);
        AwaitAnswer();
        Assert.Equal(14, ScrollsLeft());

        static int ScrollsLeft() => Carried(AddBonus).count + Carried(ChangeBonus).count;
    }

    [Fact]
    public void NoScrollComesToLieWhereAnotherButtonWas()
    {
        EnterWithOpenBags((Dagger, 1), (AddBonus, 5), (ChangeBonus, 2));
        Player.Click(IconOf(Dagger));
        // Collects where buttons other than scrolls have been. It grows over the changes, so a
        // scroll is checked against earlier layouts too and not just the last one.
        HashSet<Vector2> others = [];
        Action[] changes =
        [
            () => Player.Click(InPopup("Add bonus")),
            () => Player.Click(InPopup("Lock item")),
            () => Player.Click(InPopup("Lock item")),
            () => Player.Press(Key.B),
            () => Player.Press(Key.B),
        ];
        foreach (Action change in changes)
        {
            NoteOthers();
            change();
            AwaitAnswer();
            // A herb makes the bags update while the popup is open, so the layout is also checked
            // after a refresh that has nothing to do with the dagger.
            StandIn.World.Feature<Bags>().Give(Hero, Herb);
            AwaitAnswer();
            // Scroll buttons are shrunk by one unit, so one that only borders on a noted centre
            // does not count.
            Assert.DoesNotContain(ButtonsIn(Popup.scrolls.buttons), scroll => others.Any(scroll.Grown(-1).Contains));
        }

        Rect[] ButtonsIn(SceneObject part) => [.. part.GetAllInChildren<Button>().Select(button => Within(button.Owner.Rect))];
        // Positions are taken relative to the popup's corner, so moving the whole popup does not
        // look like a button changing place.
        Rect Within(UiRect button)
        {
            Vector2 corner = Popup.Owner.Rect.ScreenBounds.Min;
            return Rect.FromCorners(button.ScreenBounds.Min - corner, button.ScreenBounds.Max - corner);
        }

        void NoteOthers() => others.UnionWith(
            ButtonsIn(Popup.Owner).Except(ButtonsIn(Popup.scrolls.buttons)).Select(button => button.Center));
    }

    [Fact]
    public void ADraggedScrollShowsTheItemWithItsNewBonus()
    {
        EnterWithOpenBags((Dagger, 1), (AddBonus, 2));
        // The dagger was never clicked, so the popup that shows it can only come from the drag.
        Player.Drag(IconOf(AddBonus), IconOf(Dagger).Source!);
        AwaitAnswer();
        Assert.Equal((true, Dagger, 1), (Popup.is_show, Popup.TooltipItem!.templateId, Carried(AddBonus).count));
        Assert.Single(Popup.TooltipItem.dynamicStats);
        Assert.Contains("Equip", Offered);
    }

    [Fact]
    public void WhoeverHasRolledTheBestBonusesIsAskedBeforeTheyGo()
    {
        EnterWithOpenBags((RuneSword, 1), (AddBonus, 5), (ChangeBonus, 50));
        Player.Click(IconOf(RuneSword));
        for (int bonus = 1; bonus <= 5; bonus++)
            Roll("Add bonus");
        // How many rolls it takes until the bonuses are good enough for the question is chance,
        // which is why fifty scrolls are carried.
        while (!Player.Sees("This item seems pretty good, are you sure you want to change bonuses ?"))
            Roll("Change bonus");

        void Roll(string button)
        {
            Player.Click(InPopup(button));
            AwaitAnswer();
            StepSeconds(0.6f);
        }
    }

    [Fact]
    public void AConfirmedChangeRerollsOnlyTheItemThatWasAskedAbout()
    {
        EnterWithOpenBags((Dagger, 1), (Helm, 1), (ChangeBonus, 5));
        // Average damage of 40 is high enough for the popup to ask before changing it; the helm's
        // bonuses are not.
        Alter(Dagger, dagger => dagger.Bonuses = new() { ["average_damage_percentage"] = 40 });
        Alter(Helm, helm => helm.Bonuses = new() { ["vitality"] = 12, ["strength"] = 12 });

        Choose(Dagger, "Change bonus");
        // The popup turns to the helm while the question about the dagger is open. "Yes" must
        // still reach the dagger, hence slot 0 in the request.
        Popup.ShowItemOption(Carried(Helm), IconOf(Helm), ItemOptionType.Inventory);
        Player.Click(Yes);
        AwaitAnswer();
        Assert.Equal(0, Assert.Single(Received.Extensions("inventory.MOVE_ITEM")).Int("slotNum"));

        Alter(Dagger, dagger => dagger.Bonuses = new() { ["average_damage_percentage"] = 40 });
        Choose(Dagger, "Change bonus");
        // Locks the dagger while the question is open. "Yes" must then do nothing, so 4 of the 5
        // scrolls remain: one was spent on the first change.
        Popup.LockState();
        Player.Click(Yes);
        AwaitAnswer();
        Assert.Equal(4, Carried(ChangeBonus).count);

        Player.Click(InPopup("Lock item"));
        Player.Click(InPopup("Change bonus"));
        Player.Click(Yes);
        // The helm is changed without a question, so no "Yes" follows. With the dagger's change
        // just before, 4 scrolls become 2.
        Choose(Helm, "Change bonus");
        Assert.Equal(2, Carried(ChangeBonus).count);
    }

    [Fact]
    public void ThePopupStaysWithItsItemWhenTwoChangePlaces()
    {
        EnterWithOpenBags((Dagger, 1), (Helm, 1));
        Player.Click(IconOf(Dagger));
        // The drag swaps the two slots. The popup must follow the dagger to slot 1 and not show
        // the helm that took its place.
        Player.Drag(IconOf(Helm), IconOf(Dagger).Source!);
        AwaitAnswer();
        Assert.Equal($"0:{Helm}x1 1:{Dagger}x1", Contents(Items.bags[0]));
        Assert.Equal((Dagger, true), (Popup.TooltipItem!.templateId, IconOf(Dagger).isSelected));
    }

    [Theory]
    [InlineData(true, "Drop")]
    [InlineData(false, "Delete")]
    public void ACancelledDropLeavesTheIconAliveAndAGrownStackIsAskedAboutAgain(bool itemsOnGround, string verb)
    {
        EnterWithOpenBags((Pelt, 3));
        Items.itemsOnGround = itemsOnGround;
        Choose(Pelt, "Drop");
        Player.WaitFor($"{verb} Thick Pelt (x3)?");
        // The icon is linked while the question is open, and cancelling has to release it, or the
        // pelts could not be dropped on the second try.
        Assert.NotNull(IconOf(Pelt).Link);
        Player.Click(Cancel);
        Assert.Null(IconOf(Pelt).Link);

        Player.Click(InPopup("Close"));
        Choose(Pelt, "Drop");
        // The stack grows from 3 to 5 under the open question. Agreeing to 3 must drop nothing and
        // ask again about 5.
        StandIn.World.Feature<Bags>().Give(Hero, Pelt, 2);
        AwaitAnswer();
        Agree($"{verb} Thick Pelt (x3)?");
        Assert.Equal(5, Carried(Pelt).count);
        Agree($"{verb} Thick Pelt (x5)?");
        Assert.Equal(("", false), (Contents(Items.bags[0]), UGUIConfirmationPanel.Instance!.showing));
    }

    [Fact]
    public void ABuffShowsItsRemoveButtonAndAWornRingItsItem()
    {
        EnterWithOpenBags((ItemIds.Ring, 1));
        Choose(ItemIds.Ring, "Equip");
        // The ring is looked at after a change of scene, so the effects panel must have found it
        // anew.
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        StandIn.World.Feature<Auras>().Apply(Hero, EffectIds.Might, Hero);
        AwaitAnswer();
        UGUIEffectsPanel effects = Scenes.Find<UGUIEffectsPanel>()!;

        Player.Click(effects.mainRing!.effect);
        // Shown from the effects panel, the worn ring offers no "Unequip".
        Assert.Equal(("Gold Band", "Close"), (Popup.details.itemName.Text, Offered));

        Player.Click(effects.effectButtons[0]);
        Screenshot("buff");
        Assert.Equal("Close, Remove", Offered);
        Player.Click(InPopup("Remove"));
        Player.WaitUntil(() => Abilities.Required.PlayerEffects.Count == 0);
        Assert.False(Popup.is_show);
    }

    [Fact]
    public void ALinkedItemCountsDownButNotUnderTheNextThingShown()
    {
        EnterWithOpenBags((Dagger, 1));
        Player.Click(IconOf(Dagger));

        // Whoever closes the bags after a click on the link still wants to see it.
        Player.Press(Key.I);
        // Three entries of which one is usable: the first has id 0 and the last lacks the fields
        // that the axe has. The popup must pass over them and show the axe.
        Push("TargetItemData", new()
        {
            ["numItems"] = 3,
            ["item_0TemplateID"] = 0,
            ["item_1TemplateID"] = Axe,
            ["item_1NumSocket"] = 0,
            ["item_1remainingTime"] = 500L,
            ["item_1expireTime"] = Clock.Wall.ToUnixTimeSeconds() + 3,
            ["item_2TemplateID"] = Bow,
        });
        Player.WaitFor("Woodcutter's Axe");
        Assert.Contains("Attack Value 8-12", Popup.details.bonuses.Text);
        // Counts down to expireTime, 3 seconds from now, and not from the 500 given as
        // remainingTime.
        Assert.Matches("^[23]s$", Popup.details.itemExpiration.Text);
        StepSeconds(4);
        Player.WaitFor("Expired");

        var harvest = new GlobalEvent { name = "Harvest", description = "Double drops." };
        Popup.ShowItemOption(null, null, ItemOptionType.Event, harvest);
        // Long enough for the old countdown to write again if it were still running under the
        // event.
        StepSeconds(2);
        Assert.True(Player.Sees("Double drops."));
        Assert.False(Player.Sees("Expired"));
    }

    /// <summary>
    /// Sockets that the item lacks are inactive, so they are left out; free ones are active and
    /// read "Empty".
    /// </summary>
    static IEnumerable<string> StoneNames() =>
        Popup.details.itemSockets.Where(socket => socket.parent.Active).Select(socket => socket.stoneName.Text);
}
