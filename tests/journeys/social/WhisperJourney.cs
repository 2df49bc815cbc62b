/*
 * Plays private conversations: noticing a whisper, answering it, starting one from other windows,
 * and deleting it. Lines arrive either from make-believe players or through Hear, which can also
 * play the echo of the hero's own whisper as "[to Name]: ...". The checks turn on which partner
 * the window shows and what stands in the message field, as these must not change under a player
 * who is typing. Conversations are kept in a static store, which has to be empty after logging
 * out.
 */
using Dornwix;

namespace Vorlesk.Journeys;

public sealed class WhisperJourney : SocialJourney
{
    const string Window = "Mailbox window", Open = "Conversation";

    static UGUIWhisperController Panel => UGUIWhisperController.Instance!;

    static string History => string.Join('\n', Panel.messageHistory.Select(label => label.PlainText));

    /// <summary>
    /// Reads the name field, so a half-typed name counts as the partner; "nobody" means that the
    /// window or its conversation is hidden.
    /// </summary>
    static string Partner => Panel.IsOnScreen && Panel.privateMessagePanel.Active ? Panel.playerName.Text : "nobody";

    [Fact]
    public void AWhisperIsNoticedReadAndAnsweredWithALink()
    {
        // A lost packet could delay the whispers that this journey waits for.
        PacketLoss = 0;
        EnterAmongPlayers();
        // Ilsevet whispers first, without being asked, so the wait is generous.
        StepUntil(() => Panel.newPMNotification.Active, 20);
        Screenshot("notices");
        Choose(Panel.newPMNotification, $"{Window} > Ilsevet");
        Assert.Contains("Welcome, Maren!", History);
        // Reading the whisper clears its own notice but leaves the mark for new mail.
        Assert.Equal((false, true), (Panel.newPMNotification.Active, Scenes.Find<UGUINewMail>()!.image.Enabled));

        Player.Type("thank you");
        Player.Press(Key.Return);
        // The field keeps the keyboard after sending, so a player can go on writing without a
        // click.
        Assert.True(Panel.playerMessage.IsFocused);
        StepUntil(() => History.Contains("Maren: thank you") && History.Contains("Well met!"));
        // Her reply came into the open conversation, where it needs no notice.
        Assert.False(Panel.newPMNotification.Active);

        // Return in the empty field gives up the keyboard, so that the next key opens the bags
        // instead of being typed.
        Player.Press(Key.Return);
        Player.Press(Key.I);
        Choose(UGUIInventory.Instance!.slots[0].Owner, "Link in whisper");
        UGUIItemOption popup = UGUIInventory.Instance.itemOption!;
        ZuvanInventoryItem linked = popup.TooltipItem!;
        Screenshot("link");
        popup.Hide();
        Player.DoubleClick($"{Open} > Send");
        AwaitAnswer();
        // The message has gone, so the button is off, and the second click of the pair has not
        // taken the keyboard from the field.
        Assert.Equal((true, false), (Panel.playerMessage.IsFocused, Player.Find<Button>($"{Open} > Send").Interactable));
        Player.Type("never mind");
        Hear("yes?", ChatChannel.Whisper, Person("Ilsevet"));
        Player.Press(Key.LeftControl, Key.A);
        Player.Press(Key.Backspace);
        // The link is found by its item's id, and clicking it must open the popup for that same
        // item.
        Choose(Panel.messageHistory.Last().ScreenBoundsOfLink($"item#{linked.itemId!.ToLong()}")!.Value.Center);
        Assert.Equal((true, linked.name), (popup.is_show, popup.TooltipItem?.name));

        // With the window closed, the answer is not seen.
        Choose($"{Window} > Close");
        StepUntil(() => Panel.newPMNotification.Active);
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        // The notice has to outlive the change of scene, as the whisper is still unread.
        Assert.True(Panel.newPMNotification.Active);
        Choose(Panel.newPMNotification, $"{Window} > Ilsevet");
        Assert.Equal("", Panel.playerMessage.Text);
    }

    [Fact]
    public void AWhisperOrALetterStartsFromTheChatEachMenuAndTheKeys()
    {
        Enter();
        Hear("hello");
        ClickLink("user#Brannoch");
        Assert.Equal("Brannoch", Partner);
        Choose($"{Window} > Close");

        // Makes Brannoch a friend and a guild member, so that he has a row in both lists used
        // below.
        ZuvanSocial.Instance!.SendInvitation(null, "Brannoch");
        ZuvanGuild.Instance!.CreateGuild("Owls");
        ZuvanGuild.Instance.SendGuildCommand("invite", null, "Brannoch");
        AwaitAnswer();
        Action<string>[] menus =
        [
            entry => UseTargetMenu("Brannoch", entry),
            entry => UseMemberMenu(Scenes.Find<UGUISocialPanel>()!, entry),
            entry => UseMemberMenu(Scenes.Find<UGUIGuildPanel>()!, entry),
        ];
        // The three menus must lead to the same two places: a whisper to him, and a letter with
        // his name filled in and the subject focused.
        foreach (Action<string> use in menus)
        {
            use("Whisper");
            Assert.Equal("Brannoch", Partner);
            Choose($"{Window} > Close");
            use("Mail");
            Assert.Equal("Brannoch", Player.Find<InputField>("Compose panel > Recipient").Text);
            Assert.True(UGUIMailBox.Instance!.mailCompose.subjectText.IsFocused);
            Choose($"{Window} > Cancel");
            Player.Press(Key.N);
            Assert.False(UGUIMailBox.Instance.showing);
            Player.Press(Key.I);
        }

        // In a letter the keys are a line break.
        UGUIMailBox.Instance!.ShowCompose();
        Player.Fill("Your letter", "Dear");
        Player.Press(Key.LeftShift, Key.Return);
        Assert.Equal("Dear\n", Mailing.Required.MailBeingComposed!.message);
        Choose($"{Window} > Whispers", $"{Window} > Brannoch", $"{Window} > Close");

        // Outside a letter the same keys open a new whisper with the name field focused, so
        // "Nobody" is typed as the name.
        Player.Press(Key.LeftShift, Key.Return);
        Player.Type("Nobody");
        Hear("[from Brannoch]: psst", ChatChannel.Whisper);
        // Brannoch's whisper arrived meanwhile and must not replace the name being typed.
        Assert.Equal("Nobody", Partner);
        Screenshot("new");
        Player.Press(Key.Return);
        Answer("hi");
        Player.WaitFor("Nobody doesn't exist.");
        Player.Fill(Panel.playerName, "osric");
        Player.Press(Key.Return);
        Answer("hi");
        // The name typed as "osric" is shown in its proper spelling once the server has answered.
        Assert.Equal(("Osric", "Osric is not online at this time."), (Partner, History));
        // A name that does not exist leaves no conversation behind, while a player who is merely
        // offline keeps his.
        Assert.Equal(["Brannoch", "Osric"], ZuvanSocial.privateMessage.Keys);

        void UseMemberMenu(ZuvanWindow list, string entry)
        {
            // The rows come with the server's answer, so it is awaited before one is clicked;
            // hiding the list clears the way for the next menu.
            list.Show();
            AwaitAnswer();
            Choose($"{list.Owner.Name} > Brannoch", $"Member menu > {entry}");
            list.Hide();
        }
    }

    [Fact]
    public void WhatIsBeingWrittenToOneGoesToNobodyElse()
    {
        PacketLoss = 0;
        EnterAmongPlayers();
        foreach (string name in new[] { "Brannoch", "Tashka" })
            Hear("hello", ChatChannel.Whisper, Person(name));
        Choose(Panel.newPMNotification, $"{Window} > Tashka");
        // The echo of a whisper to Brannoch must not pull the window away from Tashka.
        Hear("[to Brannoch]: hello", ChatChannel.Whisper, Hero);
        Player.Type("Brannoch is a bore");
        Assert.Equal(("Tashka", "Brannoch is a bore"), (Partner, Panel.playerMessage.Text));

        UGUIInventory.Instance!.itemOption!.Places.LinkInWhisper(Items.bags[0].items[0]);
        // Read as plain text after the link went in, to prove that both words and link come back
        // with Tashka's conversation.
        string written = Panel.playerMessage.TextLabel.PlainText;
        Choose($"{Window} > Brannoch");
        Assert.Equal(("Brannoch", ""), (Partner, Panel.playerMessage.Text));
        Choose($"{Window} > Tashka");
        Assert.Equal(("Tashka", written), (Partner, Panel.playerMessage.TextLabel.PlainText));

        Choose("New whisper");
        Player.Type("Tash");
        Hear("[to Brannoch]: hello", ChatChannel.Whisper, Hero);
        Assert.Equal("Tash", Partner);
        // Quotes, small letters and a trailing space are forgiven: the name becomes Brannoch.
        Answer("\"brannoch\" ");
        Player.Type("and");
        Hear("[to Brannoch]: hello", ChatChannel.Whisper, Hero);
        // Now the echo belongs to the open conversation, and even so the unfinished "and" has to
        // survive it.
        Assert.Equal(("Brannoch", "and"), (Partner, Panel.playerMessage.Text));

        // The form asks for a name, and keeps all until another name and other words are typed.
        Choose("New whisper");
        Assert.Equal(("", ""), (Partner, Panel.playerMessage.Text));
        Player.Press(Key.Return);
        Player.Type("hello?");
        Player.Press(Key.Return);
        // Without a name nothing can be sent, so the keyboard goes back to the name field.
        Assert.True(Panel.playerName.IsFocused);
        // Typing replaces what the form kept: the second round must give "Osric", not
        // "CorbinOsric". Visiting Tashka in between shows that name and words are both kept.
        foreach (string name in new[] { "Corbin", "Osric" })
        {
            Player.Type(name);
            Player.Press(Key.Return);
            Player.Type($"Dear {name}");
            Choose($"{Window} > Tashka", "New whisper");
            Assert.Equal((name, $"Dear {name}"), (Partner, Panel.playerMessage.Text));
        }

        // Whoever is about to name somebody else is not taken to the last one.
        Hear("[to Osric]: hello", ChatChannel.Whisper, Hero);
        Assert.True(Panel.playerName.IsFocused);
    }

    [Fact]
    public void AfterADeletionTheButtonsAndMarksStayWithTheirPlayers()
    {
        string rook = MarkupCheck.Baited("Rook");
        Enter();
        UseSmallestScreen();
        Meet("Corbin", "Elf_Male_Warrior", east: -3);
        Meet(rook, "Elf_Male_Warrior", east: -5);
        foreach (string name in new[] { "Brannoch", "Corbin", rook })
            Hear(MarkupCheck.Baited("a line that is far too long for the row in the list"), ChatChannel.Whisper, Person(name));
        Choose(Panel.newPMNotification, $"{Window} > Corbin");
        Screenshot("three");
        // The first row is Brannoch's. The spot is remembered because Corbin's row moves up to it
        // after the deletion.
        Vector2 delete = Player.PointAt(Panel.privateMessageList[0].Owner.Part("Delete"));
        Player.Click(delete);
        StepSeconds(0.4f);
        Player.Click(delete);
        // The second click, 0.4 seconds later, must not delete Corbin, and his being read must not
        // pass to the other row.
        Assert.Equal([("Corbin", true), (rook, false)], Panel.privateMessageList.Select(row => (row.PlayerName, row.IsSeen)));

        Vector2 friendButton = Player.PointAt($"{Open} > Add friend");
        // Clicking on and on must leave Corbin a friend, not add him and then remove him again.
        ClickOnAndOn(friendButton, every: 0.4f);
        Assert.True(ZuvanSocial.Instance!.IsFriend("Corbin", out _));
        Choose($"{Open} > Remove friend", $"{Open} > Block");
        // Blocking him leaves one banned player and no friends.
        Assert.Equal(("Corbin", 0), (Assert.Single(ZuvanSocial.Instance.Banneds).name, ZuvanSocial.Instance.Friends.Count));
        Choose($"{Open} > Unblock", $"{Open} > Report");
        Assert.Equal(("Corbin", 0), (ReportPlayer.Instance!.playerName.Text, ZuvanSocial.Instance.Banneds.Count));
        Choose("Report window > Cancel", Panel.privateMessageList[0].Owner.Part("Delete"));
        // Deleting the conversation that is open also closes it.
        Assert.Equal("nobody", Partner);

        Hero.LogOut(toCharacterScreen: false);
        AwaitScene("Login");
        // The store is static, so without clearing it the next character would find these
        // whispers.
        Assert.Empty(ZuvanSocial.privateMessage);
    }
}
