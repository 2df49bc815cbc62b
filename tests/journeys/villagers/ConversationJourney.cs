/*
 * Plays conversations between the player and villagers, and checks what the window shows, what is
 * paid and which commands reach the server. The tests click as a player would, while AnswerDelay
 * holds the server's answers back so that clicks can fall before, between or after them. Where the
 * village's own dialogues do not suffice, a test writes numbered ones into the Conversations
 * feature and gives them to a villager before talking. Money is read before the conversation and
 * compared with the price afterwards.
 */
namespace Vorlesk.Journeys;

public sealed class ConversationJourney : VillageJourney
{
    [Fact]
    public void EmrysTalksToTheEndAndIsPaidOnceForHisDraught()
    {
        PacketLoss = 0;
        EnterVillage();
        long money = Money;
        int draughts = Items.GetCountOfItem(ItemIds.HealingDraught);
        TalkTo("Old Emrys");
        Screenshot("options");
        Choose("Tell me of the valley");
        Assert.Contains(Scenes.FindAll<SoundSource>(), source => source.Clip?.Name == "Elder asks");
        Choose("What glows in the east at night?");
        Choose("Let me ask something else.");
        Choose("What lies beyond the old gate?");
        Player.Hover("Dialogue > Replies > Price");
        Player.WaitFor("20 Copper");
        ScreenshotAtBothSizes("priced");

        Choose("I will take it, for 20 copper.");
        // Sends the command of the paid reply a second time, past the window. It must follow the
        // choice directly, because the last command received is taken. The sums below show that
        // the repeat neither costs 20 again nor gives a second draught.
        NetworkAPI.SendTargetedCommand(Villager("Old Emrys").Oid, Received.Commands[^1]);
        Choose("Thank you, Emrys.");

        Assert.Contains("/dialogueOption 101 dialogue 103", Received.Commands);
        Assert.Equal((money - 20, draughts + 1), (Money, Items.GetCountOfItem(ItemIds.HealingDraught)));
        Assert.True(NoWindowIsOpen);
    }

    [Fact]
    public void TwoClicksAreOneGreetingAndALateAnswerReopensNothing()
    {
        EnterVillage();
        TalkTo("Old Emrys");
        // Set only after the first greeting, so that the window is open and the clicks from here
        // on have their answers under way for 0.4 seconds.
        AnswerDelay = 0.4f;
        string words = Dialogue.dialogueText.Text;
        ClickOn(Villager("Old Emrys"));
        // Read straight after the second click: the open window must keep its words.
        Assert.Equal(words, Dialogue.dialogueText.Text);

        Player.Click("Dialogue > Tell me of the valley");
        // Closes the window while the answer to the reply is still under way. The wait lets it
        // arrive, and it must not bring the window back.
        Player.Click("Actions > Close");
        AwaitAnswer();
        Assert.False(Dialogue.showing);

        // A new greeting still opens the window, so only the late answer was ignored.
        ClickOn(Villager("Old Emrys"));
        Assert.True(Dialogue.showing);
    }

    [Fact]
    public void TheNextVillagerAnswersThoughTheLastOnesWindowIsClosedMeanwhile()
    {
        EnterVillage();
        Vector3 place = Villager("Old Emrys").Position;
        // Stands 2.2 beside Emrys, so the player can click on him from where he talks to Emrys.
        Creature ketil = Creature.Villager("Ketil", "Smith", Valley.On(new(place.X + 2.2f, place.Z)));
        Show(ketil);
        StandIn.World.Feature<Conversations>().Assign(ketil, new() { Lines = ["Hammer first, questions later."] });
        TalkTo("Old Emrys");
        StepSeconds(1);
        AnswerDelay = 0.4f;
        Player.Click(PointOn(ketil));
        // This closes the window of Emrys while Ketil's answer is awaited. Closing must not cancel
        // that greeting.
        Player.Click("Actions > Close");
        AwaitAnswer();
        Assert.Equal("Ketil", Player.TextOf("Dialogue > Title"));
    }

    [Fact]
    public void BriskClicksContinueAndChooseNothingElse()
    {
        EnterVillage();
        AnswerDelay = 0.2f;
        Conversations talk = StandIn.World.Feature<Conversations>();
        // Three dialogues in a row: 147 leads to 148 and that to 149, where the reply costs 1 and
        // ends the talk.
        talk.Dialogues[147] = new(147, "Tell me a tale", "Once there was a wolf.", Reply.To(148, "Go on."));
        talk.Dialogues[148] = new(148, "", "It was grey.", Reply.To(149, "Go on."));
        talk.Dialogues[149] = new(149, "", "Was that worth a coin?", Reply.Farewell("Here.") with { Price = 1 });
        talk.RoleOf("Old Emrys").StartsDialogues.Add(147);
        long money = Money;
        TalkTo("Old Emrys", "Tell me a tale");
        // The point is taken once, and the clicks hit it whatever has come to stand there. With
        // 0.3 seconds between clicks and 0.2 for an answer, the first leads to 148, the second to
        // 149, and the third may fall on "Here.", which it must not choose.
        Vector2 reply = Player.PointAt("Dialogue > Go on.");
        for (int i = 0; i < 3; i++)
        {
            Player.Click(reply);
            StepSeconds(0.3f);
        }

        // Finds the reply only if the third click left it alone, and then pays the single coin.
        Choose("Here.");
        Assert.Equal(money - 1, Money);
    }

    [Fact]
    public void ADoubleClickPaysOnceForAReplyThatLeadsBackToItself()
    {
        EnterVillage();
        Conversations talk = StandIn.World.Feature<Conversations>();
        // The reply leads back to its own dialogue, so after the answer the same reply stands in
        // the same place and a second click would hit it again.
        talk.Dialogues[147] = new(147, "A drink", "A penny a cup.", Reply.To(147, "A cup, please.") with { Price = 1 });
        talk.RoleOf("Old Emrys").StartsDialogues.Add(147);
        long money = Money;
        TalkTo("Old Emrys", "A drink");
        StepSeconds(1);
        Vector2 reply = Player.PointAt("Dialogue > A cup, please.");
        Player.Click(reply);
        StepSeconds(0.2f);
        Player.Click(reply);
        AwaitAnswer();
        Assert.Equal(money - 1, Money);
    }

    [Fact]
    public void AVillagerOnHerRoundWaitsForAPlayerBesideHer()
    {
        EnterVillage();
        Creature nessa = Villager("Nessa");
        // She must be walking first, or standing still at the end would prove nothing.
        StepUntil(() => nessa.IsWalking, 60);

        Hero.Place(nessa.Position);
        StepSeconds(12);

        Assert.True(Hero.IsWithin(2.5f, nessa) && !nessa.IsWalking);
    }

    [Fact]
    public void APressOnAControlBringsItsWindowToTheFront()
    {
        EnterVillage();
        TalkTo("Old Emrys");
        Vector2 overlap = Player.PointAt("Dialogue > Title bar > Close");
        // Looks the window up anew at each call, because the order changes between the two checks.
        // Both windows have to cover the point.
        string OnTop() => UiEvents.TopAt(overlap)!.GetInParents<UGUIWindow>()!.Owner.Name;
        Player.Press(Key.L);

        Choose("Tell me of the valley");
        Assert.Equal("Dialogue", OnTop());
        Click("Quest log > History");
        Assert.Equal("Quest log", OnTop());
    }

    [Fact]
    public void AClickWithinOneFrameOnAButtonThatVanishesMissesTheVillagerBehindIt()
    {
        EnterVillage();
        GoTo(Villager("Old Emrys"));
        // Covers the canvas and catches the pointer, and is gone as soon as it is clicked.
        SceneObject button = Kit.Element("Cover").Filling().Catching().Spawn(Scenes.Find("Canvas")!);
        button.OnClick(() => button.Active = false);
        Player.Hover(Camera.Main!.WorldToScreen(Villager("Old Emrys").Position + Vector3.Up * 1.3f).XY);

        // No frame is played between press and release, so both arrive in the same one, and the
        // button vanishes while the click is still being handled.
        Host.Input.Press(Key.Mouse0);
        Host.Input.Release(Key.Mouse0);
        AwaitAnswer();

        Assert.Equal((false, true), (button.Active, NoWindowIsOpen));
        // A click that fell through would have made the villager the target or opened his window.
        Assert.Null(ClientAPI.GetTargetObject());
    }

    [Fact]
    public void AVillagerStandsStillUntilThePlayerWalksAwayAndHearsNobodyFromAfar()
    {
        PacketLoss = 0;
        EnterVillage();
        Creature guard = Villager("Hadrick");
        AwaitNode(guard);
        // Waits until he is on his way, so that his standing still is due to the talk. After the
        // player has left he must set off again within the same 60 seconds.
        StepUntil(() => guard.IsWalking, 60);
        TalkTo("Hadrick");
        Vector3 place = guard.Position;
        StepSeconds(3);
        Assert.Equal(place, guard.Position);

        WalkAway();
        Assert.True(NoWindowIsOpen);
        StepUntil(() => guard.IsWalking, 60);

        TalkTo("Odda");
        // Moves off until the window closes by itself, then clicks from there: the greeting is
        // refused with a message and opens nothing.
        GoTo(Villager("Odda"), distance: 5.4f);
        StepUntil(() => !Dialogue.showing);
        StepSeconds(0.5f);
        ClickOn(Villager("Odda"));
        Player.WaitFor("You are too far away");
        Assert.False(Dialogue.showing);
    }

    [Fact]
    public void TheBankAndGearWorkAreReachedByTalkingAndDisplaceTheOtherTrades()
    {
        EnterVillage();
        TalkTo("Aldous", "Open my account");
        Player.Find("Bank > Slots");
        Assert.True(UGUIInventory.Instance!.showing);

        // The server opens the repairs while the bank is still up, and the bank has to give way.
        Push("repair_start");
        Assert.False(Scenes.Find<UGUIBank>()!.showing);
        Click("Repairs > Close");
        Player.Press(Key.I);
        TalkTo("Torvald", "Set gems and enchant");
        Player.Find("Set the gem");
        Assert.False(Dialogue.showing);
    }

    /// <summary>
    /// The replies come first and the crafts after them. With seven replies only one craft option
    /// is expected, which makes eight in all. "Blacksmith, Medic" lists the medic first, against
    /// the order in the title, and the lower-case "blacksmith" adds nothing.
    /// </summary>
    [Theory]
    [InlineData("Master Blacksmith", 2, "Reply|Reply|Blacksmith|Crafting Blacksmith")]
    [InlineData("Medic and Miner", 0, "Crafting Miner")]
    [InlineData("Blacksmith, Medic", 0, "Crafting Medic|Crafting Blacksmith")]
    [InlineData("Blacksmith", 7, "Reply|Reply|Reply|Reply|Reply|Reply|Reply|Blacksmith")]
    [InlineData("blacksmith", 1, "Reply")]
    public void ADialoguesTitleAddsTheCrafts(string title, int replies, string shown)
    {
        EnterWorld();
        Creature smith = Creature.Villager("Ketil", "Smith", Hero.Position);
        Show(smith);
        Conversations talk = StandIn.World.Feature<Conversations>();
        talk.Dialogues[149] = new(149, title, "Well?", [.. Enumerable.Repeat(Reply.Farewell("Reply"), replies)]);
        talk.Assign(smith, new() { StartsDialogues = [149] });
        NpcInteraction.Required.GetInteractionOptionsForNpc(smith.Oid);
        Choose(title);
        // Redraws the options already shown. Any that were added twice or lost would change the
        // joined text, which checks number and order together.
        ZuvanEventSystem.DispatchEvent(ClientEvents.UpdateLanguage);
        Step(2);

        Assert.Equal(shown, string.Join('|', OnScreen.Matches("Dialogue > Option").Select(option => Player.TextOf(option))));
    }

    [Fact]
    public void ATaleIsPagedByClickingOnAtItsFirstReply()
    {
        PacketLoss = 0;
        EnterVillage();
        Creature ketil = Creature.Villager("Ketil", "Smith", Hero.Position + new Vector3(0, 0, 3));
        Show(ketil);
        Conversations talk = StandIn.World.Feature<Conversations>();
        // Pages 147 to 159 each lead to the next. Page 160 does not exist, but eight clicks cannot
        // get there: the first opens 147 and the other seven reach 154 at most.
        for (int page = 147; page < 160; page++)
            talk.Dialogues[page] = new(page, "Tell me a tale", $"The wolf was {page} winters old.", Reply.To(page + 1, "Go on."));
        talk.Assign(ketil, new() { Lines = ["Well met."], StartsDialogues = [147] });
        NpcInteraction.Required.GetInteractionOptionsForNpc(ketil.Oid);
        AwaitAnswer();
        StepSeconds(1);
        // All eight clicks go to the point where the greeting's option stood, so each page's reply
        // has to come up under it.
        ClickOnAndOn(Player.PointAt("Dialogue > Tell me a tale"), every: 0.35f, clicks: 8);
        // Not each click has to count, but more than three must have turned a page.
        Assert.True(Received.Commands.Count(command => command.StartsWith("/dialogueOption")) > 3);
    }
}
