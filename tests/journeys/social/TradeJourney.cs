using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class TradeJourney : SocialJourney
{
    const string Accept = "Trade window > Accept", Confirm = "Are you sure you want to confirm that trade ?";

    static UGUITradeWindow Window => UGUITradeWindow.Instance!;

    static ZuvanTrade Trade => ZuvanTrade.Required;

    /// <summary>
    /// Has an entry for each place, null where it is empty, so a comparison checks positions as
    /// well as items.
    /// </summary>
    static List<int?> Offered => Trade.MyOffers.ConvertAll(item => item?.templateId);

    /// <summary>
    /// Compared as one value, so that a lost item, lost money or an icon left grey fails alike.
    /// </summary>
    static (string Bags, long Money, int Grey) Wealth => (Contents(Items.bags[0]), Money, GreyIcons().Count);

    /// <summary>
    /// Holds what the client sent, oldest first: the count shows whether a step sent anything, and
    /// the last entry what it said.
    /// </summary>
    List<Props> Offers => [.. Received.Extensions("zv.TRADE_OFFER_REQ")];

    [Fact]
    public void ATradeSwapsExactlyTheOffers()
    {
        EnterToMeet("Brannoch", (Dagger, 1), (IronOre, 7), (Ruby, 1));
        long before = Money;
        UseTargetMenu("Brannoch", "Trade");
        Drag(BagSlot(0), Slot(0));
        Drag(Slot(0), Slot(3));
        Choose(BagSlot(1));
        Screenshot("popup");
        Choose("Move");
        Drag(BagSlot(2), Slot(1));
        // The dagger went to place 0 and on to 3, which left 0 free for the ore that "Move" sends
        // to the first gap; the ruby was dragged to 1.
        Assert.Equal([IronOre, Ruby, null, Dagger, null, null], Offered);
        // Takes the ruby back out of the offer, which is why it is still in the bags at the end.
        Choose(Slot(1), "Move");

        Player.Fill(Window.myCurrencyInput[2], "9999999999");
        Player.Press(Key.Return);
        StepSeconds(1.1f);
        // The third field is the highest coin, and the excessive amount has come back as 5.
        Assert.Equal(["", "", "5"], Window.myCurrencyInput.Select(input => input.Text));
        Player.Fill(Window.myCurrencyInput[2], "1");
        Player.Press(Key.Return);

        Player.WaitFor("Accepted");
        StepSeconds(3);
        // An icon update in the middle must not disturb the countdown, which reads 1 with the lock
        // still up 7.5 seconds after the partner accepted.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ItemIconUpdate);
        StepSeconds(4.5f);
        Assert.Equal(("1", true), (Window.sec_display.Text, Window.lock_panel2.Active));
        UseSmallestScreen();
        Screenshot("countdown");
        Choose(Accept);
        Player.WaitFor(Confirm);
        AnswerYes();
        Player.WaitFor("Trade Completed");
        // One of the highest coin is 1_00_00 of the lowest, and a silver is 100. The dagger and
        // ore are gone, and the gauntlets have taken the first place.
        Assert.Equal(($"0:{Gauntlets}x1 2:{Ruby}x1", before - 1_00_00 + Trades.SilverOffered * 100, 0), Wealth);
        Assert.False(Window.showing);
    }

    [Fact]
    public void APartnerWhoLowersTheOfferDuringTheQuestionGetsNoAcceptance()
    {
        EnterToMeet(Trades.Haggler, (Dagger, 1));
        long before = Money;
        UseTargetMenu(Trades.Haggler, "Trade");
        Drag(BagSlot(0), Slot(0));
        Player.WaitFor("Accepted");
        // The spot is remembered so that the later click lands there whatever is on the screen by
        // then.
        Vector2 accept = Player.PointAt(Accept);
        Choose(accept);
        Assert.True(Player.Sees(Confirm));
        // Waits with the question open until the partner's changed offer has taken back its
        // acceptance, then gives the window one more frame.
        StepUntil(() => !Trade.AcceptedByPartner, 15);
        Step();
        Player.Click(accept);
        Assert.False(Question.showing);
        // Checks the messages too, since a closed question alone would not prove that nothing was
        // accepted.
        Assert.DoesNotContain(Offers, offer => offer.Bool("accepted"));

        Choose(Accept);
        AnswerYes();
        Player.WaitFor("Trade Completed");
        Assert.Equal(($"0:{Amethyst}x1", before + Trades.SilverAfterHaggling * 100, 0), Wealth);
    }

    [Fact]
    public void NoWayOfEndingATradeLosesAnything()
    {
        EnterToMeet(MarkupCheck.Baited("Rook"), (Dagger, 24));
        Hero.Saved<Belongings>().At(0, 1)!.Item!.Bound = true;
        StandIn.World.Feature<Bags>().Take(Hero, Dagger, 0);
        // Read after one dagger was bound, so that the endings are measured against the bags as
        // they now stand.
        var before = Wealth;

        AskForTrade();
        Choose(Question.cancelButton!);
        Assert.True(Offers[^1].Bool("cancelled") && !Window.showing);

        StartTrade();
        // This is the bound dagger: it is refused, the places stay empty, and accepting then ends
        // in a cancellation.
        Drag(BagSlot(1), Slot(0));
        Player.WaitFor("You can't trade soulbound item");
        Assert.All(Offered, Assert.Null);
        Choose(Accept);
        Player.WaitFor("Trade Cancelled");
        Assert.Equal(before, Wealth);

        // Covers both buttons, walking out of reach, and a change of scene while an amount is half
        // entered.
        Action[] endings =
        [
            () => Choose("Trade window > Cancel"),
            () => Choose("Trade window > Close"),
            () => Player.Hold(Key.S, 3),
            () =>
            {
                Player.Fill(Window.myCurrencyInput[0], "5");
                Hero.Travel(WorldScene.Hollow);
                AwaitScene(WorldScene.Hollow.Name);
            },
        ];
        foreach (Action end in endings)
        {
            // Every ending needs a fresh trade with something at stake, or nothing could be lost.
            StartTrade();
            Drag(BagSlot(0), Slot(0));
            end();
            AwaitAnswer();
            Assert.Equal((before, false), (Wealth, Window.showing));
            // The server must have let go as well, or the next invitation would meet an unfinished
            // trade.
            Assert.False(StandIn.World.Feature<Trades>().Involves(Hero));
        }
    }

    [Fact]
    public void TheOfferHoldsBeforeItsEchoAndAgainstABrokenUpdate()
    {
        EnterToMeet("Brannoch", (Dagger, 1), (IronOre, 7));
        UseTargetMenu("Brannoch", "Trade");
        UGUIZuvanActivatable icon = UGUIInventory.Instance!.slots[1].UguiActivatable!;
        Window.myOfferEntries[0].SetActivatable(icon);
        // No frame passes between the two moves, so the second reads what the first has just put
        // into place 0, before any answer.
        Window.myOfferEntries[2].SetActivatable(Window.myOfferEntries[0].UguiActivatable!);
        Assert.Equal([null, null, IronOre, null, null, null], Offered);
        AwaitAnswer();

        // All of a stack goes, also what has joined it since.
        StandIn.World.Feature<Bags>().Give(Hero, IronOre, 2);
        AwaitAnswer();
        // The stack of 7 has grown by 2, and the third message, after those of the two moves,
        // reports it.
        Assert.Equal((9, 3), (Trade.MyOffers[2]!.count, Offers.Count));

        // The partner's count is a word, so the whole update is dropped: had the hero's valid half
        // been used, ore would stand in place 0.
        PushOffers([icon.Item!.itemId, IronOre, 2], [null, Ruby, "one"]);
        Logged.ExpectError("count");
        Assert.Equal((null, 9), (Offered[0], Carried(IronOre).count));

        var sockets = new Props { ["item_NumSocket"] = 1, ["item_socket_0Type"] = "Gem", ["item_socket_0Id"] = 3 };
        sockets.SetAll([new("item_socket_0Item", Ruby), new("item_socket_0ItemOid", 9L)]);
        PushOffers([null, -1, 0], [null, Cuirass, 1, new Props { ["strength"] = 4 }, 5, 6, long.MaxValue, -1L, sockets]);
        ZuvanInventoryItem theirs = Trade.TheirOffers[0]!;
        // Socket type "Gem" with id 3 holds the ruby, so it is found under ["Gem"][3]; the 6 in
        // the sixth field becomes toolMaxExp.
        Assert.Equal((4, 6, Ruby), (theirs.dynamicStats["strength"], theirs.toolMaxExp, theirs.socketSlots["Gem"][3]));
        Assert.True(Window.partnerOfferEntries[0].validItem.Active);

        // The end of the trade leaves another's question, and sends no half-typed amount.
        Player.Fill(Window.myCurrencyInput[0], "5");
        // Counted after the amount is typed but before the trade ends, so a message sent by the
        // closing window would show.
        int sent = Offers.Count;
        StandIn.World.Feature<Guilds>().Invite(Hero, Brannoch);
        Push("zv.TRADE_COMPLETE", new() { ["status"] = (byte)2 });
        AwaitAnswer();
        Assert.Equal((true, sent, 0), (Question.showing, Offers.Count, GreyIcons().Count));
    }

    [Fact]
    public void ALateAnswerUndoesNoChangeButTheServerHasTheLastWord()
    {
        // Without random loss, the silence below is what keeps the answers away.
        PacketLoss = 0;
        EnterToMeet("Brannoch", (Dagger, 1));
        UseTargetMenu("Brannoch", "Trade");
        StandIn.Proxy.Silent = true;
        Drag(BagSlot(0), Slot(0));
        Player.Fill(Window.myCurrencyInput[2], "1");
        Player.Press(Key.Return);
        StandIn.Proxy.Silent = false;

        // This empty update arrives just after the unanswered changes. They stand against it at
        // first, and a second later the client gives way to it.
        PushOffers([null, -1, 0], [null, -1, 0]);
        Assert.Equal((Dagger, "1"), (Offered[0], Window.myCurrencyInput[2].Text));
        StepSeconds(1);
        Assert.Equal((null, ""), (Offered[0], Window.myCurrencyInput[2].Text));
    }

    [Fact]
    public void AnAcceptanceThatCrossesAnotherOfferIsWithdrawnButNotOneThatTheFirstUpdateAnswers()
    {
        EnterToMeet("Brannoch");
        // The start is sent by hand, like the updates after it, so the journey decides what
        // crosses what.
        Hero.Send(ServerMessages.Extension(Brannoch.Oid, Hero.Oid, "zv.TRADE_START", []));
        AwaitAnswer();
        Trade.AcceptTrade();
        PushOffers([null, -1, 0], [null, -1, 0], accepted: true);
        // The first update after the start brings nothing new, so the acceptance stands and no
        // second message goes out.
        Assert.Equal((true, 1), (Trade.AcceptedByMe, Offers.Count));

        // The ruby is news that the hero had not seen when accepting, so a second message
        // withdraws the acceptance.
        PushOffers([null, -1, 0], [null, Ruby, 1], accepted: true);
        AwaitAnswer();
        Assert.Equal((false, 2, false), (Trade.AcceptedByMe, Offers.Count, Offers[^1].Bool("accepted")));

        // The answer to a change that was made just before the acceptance comes first.
        Trade.AcceptTrade();
        PushOffers([null, -1, 0], [null, Ruby, 1]);
        // The update before this one repeats the known ruby and is taken as the earlier answer.
        // This one removes it, so message 3, the acceptance, is followed by message 4, the
        // withdrawal.
        PushOffers([null, -1, 0], [null, -1, 0]);
        AwaitAnswer();
        Assert.Equal((4, false), (Offers.Count, Offers[^1].Bool("accepted")));

        Trade.AcceptTrade();
        Trade.CancelTrade();
        PushOffers([null, -1, 0], [null, Ruby, 1], accepted: true);
        AwaitAnswer();
        // Acceptance and cancellation are messages 5 and 6; the late update must not draw a
        // seventh.
        Assert.Equal((6, true), (Offers.Count, Offers[^1].Bool("cancelled")));
    }

    [Fact]
    public void APartnerComesToTheFarPlotsAndGivesUpOnWhoeverRunsAway()
    {
        EnterAmongPlayers();
        Hero.Place(ValleyPlaces.WestPlot);
        AwaitAnswer();
        ZuvanCommand.HandleCommand("/lftrade");
        StepUntil(() => Question.showing, withinSeconds: 30);
        StepSeconds(1);
        // The question must still be there a second later, not just flash up.
        Assert.True(Question.showing);
        Choose(Question.cancelButton!);

        ZuvanCommand.HandleCommand("/lftrade");
        // Moves the hero between two distant spots every 4 seconds, 64 in all, so that the partner
        // keeps losing him.
        for (int time = 0; time < 16; time++)
        {
            Hero.Place(time % 2 == 0 ? ValleyPlaces.EastPlot : Valley.On(new(0, 60)));
            StepSeconds(4);
        }

        Assert.False(Question.showing || StandIn.World.Feature<Trades>().Involves(Hero));
        Assert.Contains(Shown, line => line.EndsWith("could not catch up with you."));
    }

    static SceneObject Slot(int place) => Window.myOfferEntries[place].Owner;

    /// <summary>
    /// The journeys count on the items filling the bag in the order given, as BagSlot(0) is the
    /// first of them.
    /// </summary>
    void EnterToMeet(string partner, params (int Template, int Count)[] items)
    {
        PlayAs(Warrior);
        EnterCarrying(items);
        StepUntil(() => LoadingScreen.sceneReady);
        Meet(partner, "Human_Male_Warrior", east: -3);
    }

    /// <summary>
    /// Sends one place for each side as id, template and count, where [null, -1, 0] is an empty
    /// place. The partner's own acceptance is always false.
    /// </summary>
    void PushOffers(List<object?> mine, List<object?> theirs, bool accepted = false) => Push("zv.TRADE_OFFER_UPDATE", new()
    {
        ["offer1"] = new List<object?> { mine },
        ["offer2"] = new List<object?> { theirs },
        ["currencyOffer1"] = new Props(),
        ["currencyOffer2"] = new Props(),
        ["accepted1"] = accepted,
        ["accepted2"] = false,
    });

    void AskForTrade()
    {
        ZuvanCommand.HandleCommand("/lftrade");
        // Needs a partner who was met under this same baited name, which must appear in the
        // question unaltered.
        Player.WaitFor($"{MarkupCheck.Baited("Rook")} has invited you to trade");
    }

    void StartTrade()
    {
        AskForTrade();
        AnswerYes();
        Assert.True(Window.showing);
    }
}
