/*
 * Repeats purchases, item use, crafting, riding, wheel rolls and looting over a line that loses a
 * third of its packets, and checks that each counts once. Insist presses until the client shows
 * the result, and Repeat does so for a rising count. Both a lost request and a lost answer look
 * like silence, so a second press may follow a request that the server has already carried out.
 * The tests therefore compare the client's view with the server's saved belongings at the end.
 * Each sets its scene up first and turns the loss on afterwards.
 */
using Dornwix;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

/// <summary>A third of all packets get lost, and whenever nothing seems to happen, the player does it again after a good second.</summary>
public sealed class LossyLineJourney : CraftJourney
{
    const int Times = 10;

    /// <summary>What comes between the decision to press again and the press cannot stop it.</summary>
    const float SecondsToPress = 0.4f;

    /// <summary>
    /// What the server has saved, as against Items, which is the client's own view. A thing done
    /// twice may show in only one of them.
    /// </summary>
    Belongings Owned => Hero.Saved<Belongings>();

    [Fact]
    public void EachThingIsBoughtAndUsedOnce()
    {
        Populate();
        EnterCarrying();
        TalkTo("Odda", "Show me your goods");
        long money = Money;
        SceneObject draught = Scenes.Find<UGUIMerchantFrame>()!.entries[0].itemSlot.Owner;
        PacketLoss = 1 / 3f;
        Repeat(() => Items.GetCountOfItem(HealingDraught), () =>
        {
            Player.RightClick(draught);
            Player.Click("Confirm > Yes");
        });
        // A draught costs 25, so ten of them must take exactly 250.
        Assert.Equal((Times, money - 25 * Times), (Owned.CountOf(HealingDraught), Owned.MoneyIn()));

        Player.Click("Merchant > Close");
        // Counts the draughts that are gone. Nine uses leave one, so the first bag slot is never
        // empty when it is pressed.
        Repeat(() => Times - Items.GetCountOfItem(HealingDraught), () =>
        {
            Hero.Set(Stats.Health, 1);
            Press(BagSlot(0), "Use");
        }, Times - 1);
        Assert.Equal(1, Owned.CountOf(HealingDraught));
    }

    [Fact]
    public void GearIsPutOnAndBankedOnce()
    {
        EnterCarrying([.. Enumerable.Repeat((Helm, 1), Times + 1)]);
        OpenBags();
        PacketLoss = 1 / 3f;
        for (int i = 0; i < Times; i++)
        {
            // The helms share one template, so only the id tells whether this one has left the
            // slot. The slot may then be empty or hold another helm.
            OID? wanted = Items.bags[0].items[i].itemId;
            Insist(() => Items.bags[0].items.GetValueOrDefault(i)?.itemId != wanted, () => Press(BagSlot(i), "Equip"));
            AwaitAnswer();
            Assert.Equal(wanted?.ToLong(), Owned.Worn["Head"].Oid);
        }

        Insist(() => Scenes.Find<UGUIBank>()!.showing, () => Player.Press(Key.B));
        int carried = Owned.CountOf(Helm);
        Repeat(() => carried - Items.GetCountOfItem(Helm), () =>
        {
            if (Items.GetCountOfItem(Helm) > 0)
                Player.RightClick(SlotOf(Helm));
        }, carried);
        Assert.Equal((0, carried), (Owned.CountOf(Helm), Owned.Bank.Places.Count(place => place.Item?.Template == Helm)));
    }

    [Fact]
    public void EachThingIsCraftedAndEachScrollUsedUpOnce()
    {
        EnterCarrying((IronOre, 4 * Times), (Dagger, 1), (AddBonus, Times));
        UseStation();
        Click("Iron Ingot (20)");
        Player.Fill(UGUICraftingPanel.Instance!.inputCount!, "1");
        PacketLoss = 1 / 3f;
        Repeat(() => Count(CraftedItems.IronIngot), () => Player.Click("Craft"));
        // Each ingot takes two ore, so ten ingots leave 20 of the 40. A craft done twice would
        // leave fewer.
        Assert.Equal(2 * Times, Owned.CountOf(IronOre));

        OpenBags();
        Repeat(() => Carried(Dagger).dynamicStats.Count, () => Press(SlotOf(Dagger), "Add bonus"), BonusScrolls.MostBonuses);
        Assert.Equal(Times - BonusScrolls.MostBonuses, Owned.CountOf(AddBonus));
    }

    [Fact]
    public void TheHorseComesAndGoesOnce()
    {
        EnterCarrying((Horseshoe, 1));
        PacketLoss = 1 / 3f;
        for (int i = 0; i < Times; i++)
        {
            // Even rounds mount and odd ones dismount, with the same action. A request carried out
            // twice would undo itself, which is why the state is checked again after the last
            // answer.
            bool rides = i % 2 == 0;
            Insist(() => InputControllerExtension.Instance!.Mounted == rides, () => Carried(Horseshoe).Activate());
            AwaitAnswer();
            Assert.Equal(rides, InputControllerExtension.Instance!.Mounted);
        }
    }

    [Fact]
    public void EachRollCostsOneTicket()
    {
        EnterCarrying((WheelOfFate.Ticket, 2 * Times));
        UGUIWheelOfFate wheel = Scenes.Find<UGUIWheelOfFate>()!;
        Player.Click("More button");
        Player.Click("Wheel of fate button");
        StepUntil(() => wheel.init);
        wheel.animationDelay /= 10;
        PacketLoss = 1 / 3f;
        Vector2 roll = Player.Find("Roll x1").Rect.ScreenBounds.Center;
        Repeat(() => 2 * Times - Items.GetCountOfItem(WheelOfFate.Ticket), () => Player.Click(roll));
        Assert.Equal((Times, Times), (Hero.Saved<WheelStanding>().Rolls, Owned.CountOf(WheelOfFate.Ticket)));
    }

    [Fact]
    public void EachBodyIsLootedOnce()
    {
        EnterCarrying();
        long money = Money;
        PacketLoss = 1 / 3f;
        for (int looted = 1; looted <= Times; looted++)
        {
            var wolf = new WorldObject("Grey Wolf", "Creatures/Wolf")
            {
                Position = Hero.Position + new Vector3(-2, 0, 1),
                Properties = { ["deadstate"] = true },
            };
            StandIn.World.Feature<BodyLoot>().Fill(wolf, 40, [(Pelt, 2)]);
            Vector3 middle = Show(wolf).Position + Vector3.Up * 0.4f;
            // Both conditions use running totals: after the third wolf they are 120 coins and 6
            // pelts above the start. The press opens the body first, and takes all once the window
            // is there.
            Insist(() => Money == money + 40 * looted && Items.GetCountOfItem(Pelt) == 2 * looted, () =>
                Player.Click(Player.Sees("Loot all") ? "Loot all" : Camera.Main!.WorldToScreen(middle).XY));
            // The next wolf appears at the same offset from the hero, so this one must be gone by
            // then.
            StandIn.World.Remove(wolf);
            AwaitAnswer();
        }

        Assert.Equal((money + 40 * Times, 2 * Times), (Owned.MoneyIn(), Owned.CountOf(Pelt)));
    }

    /// <summary>The popup may close at any moment, as the answer comes.</summary>
    void Press(SceneObject item, string button)
    {
        if (!Player.Sees(button))
            Player.Click(item);
        // Looked for again, because the click on the item may just have opened the popup.
        if (Player.Sees(button))
            Player.Click(Player.Find(button).Rect.ScreenBounds.Center);
    }

    /// <summary>Does a thing several times, each once the last has been seen to happen, and then waits until all has arrived.</summary>
    void Repeat(Func<int> happened, Action press, int times = Times)
    {
        for (int next = 1; next <= times; next++)
            Insist(() => happened() >= next, press);
        // A late answer to a surplus press could still raise the count, so equality is checked
        // only after everything has arrived.
        AwaitAnswer();
        Assert.Equal(times, happened());
    }

    /// <summary>
    /// Presses at once, then waits up to 1.2 seconds for the result. Each further press comes 0.4
    /// seconds later, even if the result arrives in that pause, since that is the case under test.
    /// After twelve presses, about 19 seconds of game time, it gives up.
    /// </summary>
    void Insist(Func<bool> hasHappened, Action press)
    {
        for (int presses = 0; !hasHappened(); presses++)
        {
            Assert.True(presses < 12, "Nothing happens.");
            if (presses > 0)
                StepSeconds(SecondsToPress);
            press();
            Host.StepUntil(hasHappened, 1.2f);
        }
    }
}
