using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class MailJourney : ItemWindowJourney
{
    const string Window = "Mailbox window", Reading = "Reading panel", Compose = "Compose panel";
    /// <summary>
    /// Subjects of the two letters that wait for the hero from the start. Expected counts include
    /// them, so two posted letters make four.
    /// </summary>
    const string Gift = "Welcome to the valley", Parcel = "An emerald, cash on delivery";

    static UGUIMailBox Box => UGUIMailBox.Instance!;

    static UGUIMailCompose Form => Box.mailCompose;

    /// <summary>
    /// Projects a point 1.3 above the foot of the mailbox through the current camera. It is worked
    /// out at each access, because the place on screen moves with the view.
    /// </summary>
    static Vector2 MailboxInTheSquare =>
        Camera.Main!.WorldToScreen(Scenes.Find<Mailbox>()!.Owner.Position + Vector3.Up * 1.3f).XY;

    /// <summary>
    /// Read from the client's data and not from the window, so it holds whatever panel is open.
    /// </summary>
    static List<string> Subjects => Mailing.Required.MailList.ConvertAll(mail => mail.subject);

    [Fact]
    public void MailIsNoticedReadTakenAndDeletedAtTheMailbox()
    {
        EnterCarrying();
        long before = Money;
        Assert.True(Scenes.Find<UGUINewMail>()!.image.Enabled);
        StepSeconds(1);
        Screenshot("square");
        // The box was last left on its whisper tab, yet clicking the mailbox must show the
        // letters.
        LeaveAtWhispers();
        Player.Click(MailboxInTheSquare);
        Player.WaitFor(Gift);
        Assert.False(Scenes.Find<UGUINewMail>()!.image.Enabled);
        Screenshot("list");

        Click(Gift);
        Screenshot("reading");
        // A letter that still holds something offers no deletion. The button is used further down,
        // once all has been taken.
        Assert.False(Player.Sees($"{Reading} > Delete"));
        Click($"{Reading} > Marshleaf");
        // Clicking one attachment takes that item alone; the money stays in the letter until Take.
        Assert.Equal(($"0:{Herb}x5", before), (InBags, Money));
        Click($"{Reading} > Take");
        // Money counts in copper, 100 to the silver, so 20_75 is 20 silver 75 copper. Take fetches
        // the haunches and the money together.
        Assert.Equal(($"0:{Herb}x5 1:{Meat}x3", before + 20_75), (InBags, Money));

        // Yes deletes the one that was asked about, whichever is open by then.
        Screenshot("emptied");
        Click($"{Reading} > Delete");
        Player.WaitFor($"Delete Mail {Gift}?");
        // Makes the parcel the selected letter while the question still names the gift. The list
        // below must have lost the gift.
        Mailing.Required.SelectedMail = Mailing.Required.MailList[1];
        AwaitAnswer();
        Player.Click(UGUIConfirmationPanel.Instance!.yesButton!);
        AwaitAnswer();
        Assert.Equal([Parcel], Subjects);

        Click(Parcel);
        Assert.StartsWith("Price", Player.TextOf($"{Reading} > Money"));
        Screenshot("price");
        Click($"{Reading} > Take");
        Screenshot("purchase");
        Agree("Purchase Emerald for 12 Silver 50 Copper?");
        // The gift's 20_75 less the price of 12_50 leaves the hero 8_25 richer than at the start.
        Assert.Equal((1, before + 20_75 - 12_50), (Items.GetCountOfItem(Emerald), Money));

        // Walking away from the mailbox has to shut the window and leave none counted as open.
        Player.Hold(Key.S, 2);
        Assert.False(Box.showing || ZuvanSettings.Required.isWindowOpened());
    }

    [Fact]
    public void TheNoticeOutlastsAChangeOfSceneAndTheWhispersUntilTheLettersAreSeen()
    {
        EnterCarrying();
        LeaveAtWhispers();
        // The box opens on whispers, which does not count as seeing the letters, so the notice
        // must still be lit in the next scene. After the second press it must be gone.
        Player.Press(Key.N);
        Assert.True(IsNoticedIn(WorldScene.Hollow));
        Player.Press(Key.N);
        Assert.False(IsNoticedIn(WorldScene.Valley));

        bool IsNoticedIn(WorldScene scene)
        {
            Hero.Travel(scene);
            AwaitScene(scene.Name);
            AwaitAnswer();
            return Scenes.Find<UGUINewMail>()!.image.Enabled;
        }
    }

    [Fact]
    public void AParcelThatCannotBePaidOrCarriedStaysAndCanBeReturned()
    {
        // 24 daggers leave no room for the emerald, so the purchase fails for want of space before
        // money matters.
        EnterCarrying((Dagger, 24));
        long before = Money;
        Player.Click(Scenes.Find<UGUINewMail>()!);
        Click(Parcel);
        Click($"{Reading} > Take");
        Agree("Purchase");
        Assert.Equal((0, before), (Items.GetCountOfItem(Emerald), Money));

        StandIn.World.Feature<Bags>().Empty(Hero);
        // Leaves exactly 1 copper. With the bags now empty, the price is the sole obstacle.
        StandIn.World.Feature<Purse>().Spend(Hero, before - 1);
        Click("Attachment 1");
        Agree("Purchase");
        Assert.Equal(("", 1), (InBags, Money));
        Click("Return to sender");
        Assert.Equal([Gift], Subjects);
        Assert.True(Player.Sees(Gift));
    }

    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.7f)]
    public void WhoeverClicksOnAfterALetterHasGoneBackReturnsNoOther(float every)
    {
        EnterCarrying();
        foreach (string subject in (string[])["One", "Two", "Three"])
            StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Osric", subject, "") { Items = [new(Ruby)] });
        Player.Press(Key.N);
        Click("Three");
        // The point is worked out once, so later clicks hit the same spot whatever has moved under
        // it. They must not return the letter that comes next.
        ClickOnAndOn(Player.PointAt("Return to sender"), every);
        Assert.Single(Received.Extensions("inventory.RETURN_MAIL"));
    }

    [Fact]
    public void LettersAreDeletedOneAfterAnotherHoweverLateTheServerIs()
    {
        EnterCarrying();
        foreach (string subject in (string[])["One", "Two", "Three"])
            StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Osric", subject, ""));
        Player.Press(Key.N);
        Player.WaitFor("Three");
        // The letter posted last heads the list. As each one is deleted, the next must move up to
        // this point for the loop to go on.
        Vector2 first = Player.PointAt("Three");
        AnswerDelay = 0.3f;
        for (int letter = 0; letter < 3; letter++)
        {
            Player.Click(first);
            Player.WaitUntil(() => Player.Sees($"{Reading} > Delete"));
            Player.Click($"{Reading} > Delete");
            Player.Click("Yes");
        }

        AwaitAnswer();
        // Two letters from the start and three posted, less three deleted, leave two.
        Assert.Equal(2, Subjects.Count);
    }

    [Fact]
    public void WhatIsTakenOrDeletedStaysGoneHoweverLateTheServerIs()
    {
        EnterCarrying();
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Osric", "Empty", ""));
        Player.Press(Key.N);
        Click(Gift);
        // The checks after 1.5 seconds come well before an answer that takes 4, so they show what
        // the client hides on its own. AwaitAnswer then shows that the server's list does not
        // bring it back.
        AnswerDelay = 4;
        Player.Click($"{Reading} > Marshleaf");
        StepSeconds(1.5f);
        Assert.False(Player.Sees($"{Reading} > Marshleaf"));
        AwaitAnswer();
        Assert.Equal(($"0:{Herb}x5", true), (InBags, Player.Sees($"{Reading} > Raw Haunch")));

        Player.Click($"{Reading} > Back");
        Player.Click("Empty");
        Player.Click($"{Reading} > Delete");
        Player.Click("Yes");
        StepSeconds(1.5f);
        Assert.Equal((true, false), (Player.Sees(Gift), Player.Sees("Empty")));
        AwaitAnswer();
        Assert.Equal([Gift, Parcel], Subjects);
    }

    [Fact]
    public void CashOnDeliveryIsPaidOnceAndOnlyForTheLetterThatThePlayerAgreedTo()
    {
        EnterCarrying();
        AnswerDelay = 0.3f;
        long before = Money;
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Osric", "Stones", "")
        {
            Items = [new(Ruby), new(Emerald) { Count = 2 }],
            Money = 5_00,
            CashOnDelivery = true,
        });
        Player.Press(Key.N);
        Click("Stones");
        // Both ways of taking must ask for the price of the whole letter, and Cancel must leave
        // bags and money alone.
        foreach (string way in (string[])["Attachment 2", $"{Reading} > Take"])
        {
            Click(way);
            Player.WaitFor("Purchase Ruby, Emerald (x2) for 5 Silver 0 Copper?");
            Click("Cancel");
            Assert.Equal(("", before), (InBags, Money));
        }

        Click("Attachment 2");
        // Another cash-on-delivery letter is selected while the question about Stones is open. Yes
        // must charge 5_00 for Stones and not 12_50 for the parcel.
        Mailing.Required.SelectedMail = Mailing.Required.MailList.Find(mail => mail.subject == Parcel);
        AwaitAnswer();
        AnswerDelay = 2;
        // The second click of the pair must not pay again.
        Player.DoubleClick("Yes");

        // The rest of it is free from then on.
        Player.Click($"{Reading} > Back");
        Player.Click("Stones");
        Player.Click("Attachment 1");
        // The answer takes 2 seconds, so nothing has arrived yet, although the ruby has already
        // been asked for.
        Assert.Equal("", InBags);
        AwaitAnswer();
        // Items fill the bags in the order they were asked for: the emeralds, clicked first, land
        // in slot 0 and the ruby in slot 1.
        Assert.Equal(($"0:{Emerald}x2 1:{Ruby}x1", before - 5_00), (InBags, Money));
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.6f)]
    [InlineData(0.8f)]
    public void WhoeverClicksOnAtALetterBuysNothingThatIsInIt(float every)
    {
        EnterCarrying();
        for (int letter = 0; letter < 12; letter++)
        {
            StandIn.World.Feature<PostOffice>().Post(
                Hero.Character, new("Osric", $"Letter {letter}", "") { Items = [new(Ruby)], CashOnDelivery = true });
        }

        Player.Press(Key.N);
        Click("Letter 11");
        // A letter is opened just to learn where its first attachment appears. Clicking there from
        // the list opens a letter, and the next click falls on its ruby, which must not be bought.
        Vector2 ruby = Player.PointAt("Attachment 1");
        Click($"{Reading} > Back");
        StepSeconds(1);
        ClickOnAndOn(ruby, every);
        Assert.Equal((true, ""), (Player.Sees(Reading), InBags));
    }

    [Fact]
    public void ALetterIsRefusedThenSentAndItsAnswerOutlastsARestart()
    {
        // The items fill bag slots 0, 1 and 2 in this order. The ruby is never attached, so it
        // shows that the rest of the bags stays in place.
        EnterCarrying((Dagger, 1), (IronOre, 7), (Ruby, 1));
        UseSmallestScreen();
        string bags = InBags;
        long money = Money;
        Player.Press(Key.N);
        Click("New letter");
        Assert.False(Player.Find<Button>($"{Compose} > Send").Interactable);
        Player.Fill(Form.toText, "Nobody");
        Player.Fill(Form.subjectText, "Ore");
        Player.Fill(Form.messageText, "For your forge.");
        Click("Cash on delivery");
        Drag(BagSlot(0), Slot(0));
        Drag(BagSlot(1), Slot(1));
        // Moving the ore from place 1 to 7 leaves a gap among the attachments, which the sent
        // message must keep.
        Drag(Slot(1), Slot(7));
        Player.Fill(Form.currencyFields[0], "9");
        // Leaves the first currency field empty after use. An empty field must be sent as 0.
        Player.Press(Key.Backspace);
        Player.Fill(Form.currencyFields[1], "5");
        Click($"{Compose} > Send");

        // All of it comes back, and an answer to some earlier letter does not take it away.
        Push("MailSendResult", new() { ["result"] = "Success" });
        AwaitAnswer();
        Assert.Equal(("Nobody", "Ore", "For your forge."), (Form.toText.Text, Form.subjectText.Text, Form.messageText.Text));
        // Borrowed is the bag item that a slot holds. OfType drops the empty slots, so the list
        // gives the items in slot order.
        Assert.Equal([Dagger, IronOre], Form.attachmentSlots.Select(slot => slot.Borrowed?.templateId).OfType<int>());
        Assert.Equal((bags, money, 2, true), (InBags, Money, GreyIcons().Count, Form.codToggle.Value));

        Player.Fill(Form.toText, "Osric");
        // Switches from asking for the 5 silver to enclosing it, which is why 5_00 leaves the
        // purse below.
        Click("Send money");
        Screenshot("compose");
        Click($"{Compose} > Send");
        Player.WaitFor("Mail Sent");
        Props sent = Received.Extensions("inventory.SEND_MAIL").Last();
        // The item count covers all ten places, filled or not, and the vacated place 1 is null.
        // Field 1 is silver, so 5 there means 5_00 copper.
        Assert.Equal((10, null, 3, 0L, 5L), (sent["numItems"], sent["item1"], sent["numCurrencies"],
            sent["currencyAmount0"], sent["currencyAmount1"]));
        Assert.Equal(($"2:{Ruby}x1", money - 5_00, 0), (InBags, Money, GreyIcons().Count));

        Restart();
        EnterWithStartingKit();
        Player.Press(Key.N);
        Click("Re: Ore");
        Click($"{Reading} > Take");
        // Osric's answer returns everything, and the items go back to slots 0 and 1, so the bags
        // match the first record exactly. It is the third letter beside the two from the start.
        Assert.Equal((bags, money, 3), (InBags, Money, Subjects.Count));
        Click($"{Reading} > Reply");
        Assert.Equal(("Osric", "Re: Re: Ore"), (Form.toText.Text, Form.subjectText.Text));
    }

    [Fact]
    public void ABoundItemOrTooMuchMoneyIsRefusedAndNothingMoves()
    {
        EnterCarrying((Dagger, 1), (Ruby, 1));
        Hero.Saved<Belongings>().At(0, 0)!.Item!.Bound = true;
        (string, long) before = (InBags, Money);
        Player.Press(Key.N);
        Click("New letter");
        Player.Fill(Form.toText, "Osric");
        (int BagSlot, string Gold, string Error)[] cases = [(0, "1", "soulbound"), (1, "999999999", "that much money")];
        foreach ((int bagSlot, string gold, string error) in cases)
        {
            Drag(BagSlot(bagSlot), Slot(0));
            Player.Fill(Form.currencyFields[2], gold);
            Click($"{Compose} > Send");
            Player.WaitFor(error);
            Assert.Equal(before, (InBags, Money));
        }
    }

    [Fact]
    public void AnItemsPipsDoNotStayOnThatOfTheNextLetter()
    {
        EnterCarrying();
        StandIn.World.Feature<PostOffice>()
            .Post(Hero.Character, new("Crow", "A blade", "") { Items = [new(CraftedItems.ValleyBlade + 2)] });
        // The reading panel uses the same slot objects for whichever letter is open, so pips lit
        // for the blade would stay unless they are reset.
        UGUIMailAttachment view = Box.mailList.mailReadPanel.itemSlots[0];
        Player.Press(Key.N);
        Click("A blade");
        Assert.Equal(3, LitPips());
        Screenshot("pips");
        Click($"{Reading} > Back");
        Click(Gift);
        Assert.Equal(0, LitPips());

        int LitPips() => view.quality_images.Count(pip => pip.Enabled && pip.Color == view.selected_color);
    }

    [Fact]
    public void TheLastOfTenAttachmentsCanBeTakenOnTheSmallestScreen()
    {
        EnterCarrying();
        UseSmallestScreen();
        int[] goods = [Dagger, IronOre, Ruby, Herb, Meat, CraftedItems.ValleyBlade + 2, Dagger, IronOre, Ruby, Emerald];
        Letter letter = new("Crow", "A full sack", "All that I could carry.")
        {
            Items = [.. goods.Select(id => new Item(id))],
            Money = 12_50,
        };
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, letter);
        Player.Press(Key.N);
        Click(letter.Subject);
        Screenshot("ten attachments");
        Player.Scroll("Attachment 1", notches: -10);
        StepSeconds(1);
        Click("Attachment 10");
        Assert.Equal($"0:{Emerald}x1", InBags);

        // However late the server is, each click in one place takes the next one, and a click elsewhere what was there.
        AnswerDelay = 0.3f;
        Player.Scroll("Attachment 9", notches: 10);
        StepSeconds(1);
        // Both points are fixed before the first click, because the attachments move up as they
        // are taken.
        Vector2 first = Player.PointAt("Attachment 1"), sixth = Player.PointAt("Attachment 6");
        foreach (Vector2 aim in (Vector2[])[first, first, first, sixth])
        {
            Player.Click(aim);
            StepSeconds(0.15f);
        }

        Screenshot("taking attachments");
        AwaitAnswer();
        // Place 9 went first. Three clicks on one point take 0, 1 and 2, and the sixth point still
        // yields 5, as it did before the others moved; 3, 4, 6, 7 and 8 remain. The letter object
        // is the one posted, so its emptied places show what the server gave out.
        Assert.Equal([3, 4, 6, 7, 8], Enumerable.Range(0, 10).Where(place => letter.Items[place] is not null));
    }

    [Fact]
    public void EveryWayOutOfALetterFreesTheBags()
    {
        EnterCarrying((Dagger, 1));
        Player.Press(Key.N);
        // Close has to stand last, because each round begins with a click on a tab of the open
        // window.
        foreach (string way in new[] { $"{Compose} > Cancel", "Mail tab", $"{Window} > Whispers", $"{Window} > Close" })
        {
            Click("Mail tab");
            Click("New letter");
            // The round before ended with this switch off, so finding it on proves that a new
            // letter starts from a fresh form.
            Assert.True(Form.moneyToggle.Value);
            Click("Cash on delivery");
            Click("Cash on delivery");
            Drag(BagSlot(0), Slot(0));
            Assert.Equal((1, false), (GreyIcons().Count, Form.moneyToggle.Value));
            Click(way);
            // No icon may stay grey and no dagger count as in use, or the player could not use the
            // item after leaving the letter.
            Assert.Equal((0, 0), (GreyIcons().Count, Carried(Dagger).usedCount));
        }
    }

    [Fact]
    public void TagsShowAsWrittenAndABrokenListChangesNothing()
    {
        string words = MarkupCheck.Baited("Rook");
        EnterCarrying();
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new(words, $"{words} writes", $"{words}\n<br>two"));
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Crow", "", ""));
        Player.Press(Key.N);
        Player.WaitFor("No topic");
        // Announces one letter but gives no sender name. Reading it must fail as a whole and keep
        // the four letters already listed.
        Push("MailList", new() { ["numMail"] = 1, ["mail_0ID"] = 9 });
        Logged.ExpectError("mail_0SenderName");
        Assert.Equal(4, Subjects.Count);

        Click($"{words} writes");
        Assert.Contains($"{words}\n<br>two", Player.Texts);
        Click($"{Reading} > Report");
        Assert.Equal(words, ReportPlayer.Instance!.playerName.Text);
        Click("Report window > Cancel");
        Click($"{Reading} > Delete");
        Player.WaitFor($"Delete Mail {words} writes?");
    }

    [Fact]
    public void ALateRefusalGivesBackTheLetterThatItIsAbout()
    {
        PacketLoss = 0;
        EnterCarrying();
        Player.Press(Key.N);
        StandIn.Proxy.Silent = true;
        foreach (string recipient in (string[])["Nobody", "Osric"])
        {
            Player.Click("New letter");
            Player.Fill(Form.toText, recipient);
            Player.Click($"{Compose} > Send");
        }

        StandIn.Proxy.Silent = false;
        // A refusal carries no recipient, so the client has to match answers to letters in the
        // order they were sent: this one belongs to "Nobody", the success after it to "Osric".
        RefuseLetter();
        Push("MailSendResult", new() { ["result"] = "Success" });
        AwaitAnswer();
        Assert.Equal((true, "Nobody"), (Player.Sees(Compose), Form.toText.Text));

        // It waits for a player who has gone on to another letter, and does not go out again with that one.
        StandIn.Proxy.Silent = true;
        Player.Click($"{Compose} > Send");
        Player.Click("New letter");
        Player.Fill(Form.toText, "Osric");
        StandIn.Proxy.Silent = false;
        RefuseLetter();
        Assert.Equal("Osric", Form.toText.Text);
        // The first click sends Osric's letter, whereupon the refused one returns to the form. The
        // second must not send that, as the list of four recipients below proves.
        Player.DoubleClick($"{Compose} > Send");
        Assert.Equal((true, "Nobody"), (Player.Sees(Compose), Form.toText.Text));
        Assert.Equal(
            ["Nobody", "Osric", "Nobody", "Osric"],
            Received.Extensions("inventory.SEND_MAIL").Select(letter => letter.String("recipient")));

        // It takes the keyboard from nobody who talks.
        StandIn.Proxy.Silent = true;
        Player.Click($"{Compose} > Send");
        Player.Press(Key.Return);
        Player.Type("he");
        StandIn.Proxy.Silent = false;
        RefuseLetter();
        // The refusal comes in the middle of a word. If the returned letter took the focus, "llo"
        // would be missing from the chat.
        Player.Type("llo");
        Assert.Equal("hello", UGUIChatController.Instance!.input.Text);
        Click("Mail tab");
        Assert.Equal((true, "Nobody"), (Player.Sees(Compose), Form.toText.Text));
    }

    [Fact]
    public void EachRefusedLetterWaitsForWhicheverWayThePlayerComesBackToTheMail()
    {
        EnterCarrying();
        Player.Press(Key.N);
        StandIn.Proxy.Silent = true;
        foreach (string recipient in (string[])["Nobody", "Somebody", "Anybody"])
        {
            Player.Click("New letter");
            Player.Fill(Form.toText, recipient);
            Player.Click($"{Compose} > Send");
        }

        Player.Click($"{Window} > Close");
        StandIn.Proxy.Silent = false;
        // All three refusals arrive while the window is shut. Each return to the mail must then
        // bring back one letter, in the order of sending.
        for (int letter = 0; letter < 3; letter++)
            RefuseLetter();
        Player.Press(Key.I);
        StepSeconds(1);
        // The second click must not use up the next waiting letter, or "Somebody" would be shown
        // here.
        Player.DoubleClick(MailboxInTheSquare);
        AwaitAnswer();
        Assert.Equal((true, "Nobody"), (Player.Sees(Compose), Form.toText.Text));

        Player.Click($"{Window} > Close");
        Push("mail_start");
        Assert.Equal((true, "Somebody"), (Player.Sees(Compose), Form.toText.Text));

        Player.Click($"{Window} > Close");
        Player.Press(Key.LeftShift, Key.Return);
        AwaitAnswer();
        Player.DoubleClick("Mail tab");
        Assert.Equal((true, "Anybody"), (Player.Sees(Compose), Form.toText.Text));
    }

    [Fact]
    public void ALetterWithAnUnknownItemIsNotOfferedForDeletion()
    {
        Logged.AllowError("9999");
        EnterCarrying();
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Crow", "A novelty", "") { Items = [new(9999)] });
        Player.Press(Key.N);
        Click("A novelty");
        // The item cannot be shown, but the letter still counts as holding something, so it can be
        // taken from and not deleted.
        Assert.Equal((true, false), (Player.Sees($"{Reading} > Take"), Player.Sees($"{Reading} > Delete")));
    }

    [Fact]
    public void AListWaitsForTheDefinitionsOfItsItems()
    {
        EnterCarrying();
        // Outstanding definition requests must be finished first, since a late answer could mark
        // the definitions as loaded again and spoil the wait tested here.
        StepUntil(() => Client.NetworkHelper.UnansweredPrefabRequests == 0);
        Step();
        Items.itemdataloaded = false;
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Crow", "Early", "") { Items = [new(Ruby)] });
        AwaitAnswer();
        Assert.Equal([Gift, Parcel], Subjects);
        // An empty batch flagged as the last completes the definitions. The list held back is then
        // applied, with the new letter first.
        Items.HandleInvPrefabData(new() { ["num"] = 0, ["all"] = true });
        Step();
        Assert.Equal(Ruby, Mailing.Required.MailList[0].items[0].item?.templateId);
    }

    static SceneObject Slot(int place) => Form.attachmentSlots[place].Owner;

    /// <summary>
    /// Hides the box while its whisper tab is chosen, so that the next opening shows which tab it
    /// picks.
    /// </summary>
    static void LeaveAtWhispers()
    {
        Box.ShowWhisper();
        Box.Hide();
    }

    /// <summary>
    /// Has the form of the server's refusal and names no letter, so which one it concerns depends
    /// on the answers that came before.
    /// </summary>
    void RefuseLetter() => Push("MailSendResult", new() { ["result"] = "There is nobody of that name." });
}
