using Dornwix;

namespace Vorlesk.Journeys;

public sealed class ChatJourney : SocialJourney
{
    [Fact]
    public void TheChannelOutlivesASceneAndItsLabelGoesWithIt()
    {
        Enter();
        Chat.ViewCombatLog();
        Hear("Well met");
        // The line arrived while the combat view was open. Finding it after the switch back shows
        // that a log takes in its lines whichever view is up.
        Chat.ViewGlobal();
        Assert.Contains(Shown, line => line.EndsWith("Well met"));
        Send("/s here");
        Assert.Equal("Normal", Chat.channel_display.Text);

        // The guild channel is chosen before the journey and checked after it, through a static
        // member that must outlive the scene's own chat window.
        Send("/g there");
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        Assert.Equal("/guild", UGUIChatController.CurrentChannelCommand);

        ChatController panel = ChatController.Instance!;
        panel.ShowAlpha();
        panel.ShowChat();
        Assert.False(panel.chatAlphaButton.Active);
    }

    /// <summary>
    /// Logging out goes through two screens, character choice and then login, and both have to be
    /// reached before another account can sign in.
    /// </summary>
    [Fact]
    public void TheNextPlayerReadsNothingOfTheLastOnes()
    {
        Enter();
        Hear("between us");
        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        Player.Click("Log out");
        AwaitScene(LoginScene.Name);
        // Must be set before Enter, or the second sign-in would be the same player again and the
        // test would say nothing about a stranger.
        OwnAccountName = "another";
        Enter();
        Assert.DoesNotContain("between us", string.Join(' ', Shown));
    }

    /// <summary>
    /// Signs in by hand instead of calling Enter, to stop at the moment when the chat window exists
    /// and the player's own object does not.
    /// </summary>
    [Fact]
    public void ALineTypedBehindTheLoadingScreenStaysInTheField()
    {
        Character character = TheCharacter();
        SignIn();
        Client.EnterGameWorld(OID.fromLong(character.Id));
        StepUntil(() => UGUIChatController.Instance is not null);
        Chat.input.Text = "hello";
        Chat.Submit();
        // The null half proves that the moment was really caught. The other half proves that
        // Submit left the text alone when there was nobody to speak as.
        Assert.Equal((null, "hello"), (ClientAPI.GetPlayerObject(), Chat.input.Text));
    }

    /// <summary>
    /// Shift and the letters go through the host's input directly, with the release just before
    /// Return, so a shift still taken as held would spoil the sending.
    /// </summary>
    [Fact]
    public void ReturnRightAfterAShiftedLetterSendsTheLine()
    {
        Enter();
        Player.Press(Key.Return);
        Host.Input.Press(Key.LeftShift);
        Host.Input.Type("Hi!");
        Host.Input.Release(Key.LeftShift);
        Player.Press(Key.Return);
        AwaitAnswer();
        Assert.Contains(Shown, line => line.Contains("Hi!"));
    }

    [Fact]
    public void ADoubleClickOnSendGoesOnTyping()
    {
        Enter();
        Player.Press(Key.Return);
        Player.Type("hello");
        // The first click sends "hello" and the second must neither send again nor take the focus
        // away. The field then holds exactly "inn", with no rest of the old line.
        Player.DoubleClick("Chat window > Send");
        Player.Type("inn");
        Assert.Equal("inn", Chat.input.Text);
    }

    /// <summary>
    /// Each of the 5000 characters takes three bytes in UTF-8, so the paste is far longer in bytes
    /// than in characters. The client must cut it and stay connected.
    /// </summary>
    [Fact]
    public void APastedBookIsCutToALineThatCanBeSent()
    {
        Enter();
        Player.Press(Key.Return);
        Host.Platform.Clipboard = new string('中', 5000);
        Player.Press(Key.LeftControl, Key.V);
        Player.Press(Key.Return);
        AwaitAnswer();
        // Only a lower bound is checked: one message went out and at least 1000 characters
        // survived. The exact limit is left open, as is whatever follows the text.
        Assert.StartsWith(new string('中', 1000), Assert.Single(Received.Messages<CommMessage>()).Message);
        Assert.Equal(GameState.World, Client.ZuvanState);
    }

    [Fact]
    public void ALineGoesOutOnItsChannelAndComesBack()
    {
        Enter();
        Send("well met");
        // The sent text carries its language as a suffix, here number 1. The log line below has
        // lost the suffix and shows sprite 1 in front of the name instead.
        Assert.Equal("well met ..1..", Assert.Single(Received.Messages<CommMessage>()).Message);
        Assert.Equal(
            $"<color=#ECE6D8><color=#ECE6D8>({UGUIChatController.GetTime()})<sprite=1><link=user#Maren>[Maren]</link>: well met" +
            "</color></color>",
            UGUIChatController.LogOf(ChatWindowView.Chat).Lines[^1]);
        Player.WaitFor("well met");
        Screenshot("said");

        Hero.Set("adminLevel", 5);
        // The new admin level has to reach the client before the next commands are typed, since
        // they rely on it.
        AwaitAnswer();
        Send("/2 wolves");
        Send("/1 here");
        Player.Click("Chat languages");
        Player.Click("English");
        // The list is opened again and left open, so the click on the input has to work with the
        // list still showing.
        Player.Click("Chat languages");
        Player.Click("Chat input");
        Send("more wolves");
        Send("/admininfo restart");
        // "more wolves" has no command of its own and still goes out on channel -1 like "/2
        // wolves", although "/1 here" came between them. The space before "restart" is part of
        // what is sent.
        Assert.Equal(
            [(-1, "[Admin] wolves"), (-1, "[Admin] more wolves"), (-2, " restart")],
            Received.Extensions("zv.GLOBAL_CHAT").Select(sent => (sent.Int("channel"), sent.String("message"))));
        Assert.Equal(
            ["*[Maren]: [Admin] wolves", "*[Maren]: here", "*[Maren]: [Admin] more wolves", "[Admin]: restart"], Shown[^4..]);
        Assert.Equal(("Admin", "Admin:"), (Chat.channel_display.Text, Chat.input.Placeholder.Text));

        Send("/H");
        // The help is eight lines long here: its heading is eighth from the end and the last
        // command is the final line.
        Assert.Equal(["Chat commands:", "/2 Send message Globaly"], [Shown[^8], Shown[^1]]);
        Screenshot("help");
        Send("/Say hi");
        Send("/clearChat");
        // Both lines reach the server as typed, capitals included, and the second also empties the
        // log on the client.
        Assert.Equal(["/Say hi", "/clearChat"], Received.Commands.TakeLast(2));
        Assert.Empty(Shown);
    }

    [Fact]
    public void FlagsViewAndModeSurviveARestartAndTheLogsANewScene()
    {
        Enter();
        Hear("bonjour ..3..");
        Hear("marhaban ..9..");
        // French is clicked straight afterwards, so a double click has to leave the list open and
        // not close it again.
        Player.DoubleClick("Chat languages");
        Player.Click("French");
        Screenshot("languages");
        Player.Click("Chat languages");
        Hear("salut ..3..", from: Hero);
        Hear("unheard", channel: 3);
        // Turning French off hides later lines marked 3, even the player's own, but "bonjour",
        // read before that, stays. Language 9 is still read, and the line on channel 3 does not
        // show.
        Assert.Equal(["*[Brannoch]: bonjour", "*[Brannoch]: marhaban"], Shown[^2..]);
        Assert.False(Player.Sees("salut"));

        List<string> before = Shown;
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        StepUntil(() => LoadingScreen.sceneReady);
        StepSeconds(1);
        // Only the beginning is compared, because arriving in the new scene may add lines after
        // the old ones.
        Assert.Equal(before, Shown[..before.Count]);

        Player.Press(Key.Return);
        // The second Return finds an empty field, so it gives up the focus and sends nothing.
        Player.Press(Key.Return);
        Assert.False(ClientAPI.UIHasFocus());
        Screenshot("text-only");
        Player.Press(Key.Return);
        Player.Click("Guild tab");
        Player.Click("Chat shown");
        Player.Click("Chat text only");
        Restart();
        Enter();
        Assert.Equal((0, ChatWindowView.Guild), (ChatController.Instance!.chatCanvas.Alpha, UGUIChatController.WindowView));
        // Of the languages 0 to 9 only 3 is unread after the restart, which is the one switched
        // off above.
        Assert.Equal([3], Enumerable.Range(0, 10).Where(language => !Chat.languageChatManager.Reads(language)));

        // Each mode's button makes way for the next one's, and counts each click.
        Vector2 mode = Player.PointAt("Chat hidden");
        Player.Click(mode);
        Player.Click(mode);
        Player.Click(mode);
        // Three clicks make a full round, from hidden to shown to text only and back to hidden,
        // where the alpha is 0.
        Assert.Equal(0, ChatController.Instance.chatCanvas.Alpha);
    }

    [Fact]
    public void AnItemIsLinkedFromItsPopupAndANameStartsAWhisper()
    {
        EnterCarrying((ItemIds.Dagger, 1));
        Meet("Brannoch", "Human_Male_Warrior", east: 3);
        ZuvanInventoryItem dagger = Carried(ItemIds.Dagger);
        UGUIItemOption popup = UGUIInventory.Instance!.itemOption!;
        Player.Press(Key.I);
        Player.Click(UGUIInventory.Instance.slots[0].Owner);
        Player.DoubleClick("Link in chat");
        Player.Type(" for sale");
        Assert.Equal($"[{dagger.name}] for sale", Chat.input.TextLabel.PlainText);
        // Closed here so that the popup found open further down can only have come from the click
        // on the link.
        popup.Hide();
        Player.Click("Chat window > Send");
        AwaitAnswer();
        Assert.Equal($"*[Maren]: [{dagger.name}] for sale", Shown[^1]);

        ClickLink($"item#{dagger.itemId!.ToLong()}");
        Assert.Equal((true, dagger.name), (popup.is_show, popup.TooltipItem?.name));
        Screenshot("link");

        List<string> whispers = RecordEvents("RECEIVED_WHISPER_MESSAGE");
        Hear("psst");
        ClickLink("user#Maren");
        ClickLink("user#Brannoch");
        Player.Click("Chat input");
        Send("/whisper Brannoch <b>hi");
        // Three acts, two events: clicking one's own name raises nothing, clicking Brannoch's
        // raises the first, and the whisper itself raises the second.
        Assert.Equal(2, whispers.Count);
        Assert.Equal("Brannoch|Brannoch||show", whispers[0]);
        Assert.Matches(@"^Brannoch\|Maren\|<color=#\w+>\(.....\) Maren: <lt>b>hi</color>\|$", whispers[1]);
    }

    [Fact]
    public void AnEmojiAndAWaveShowOnTheSpeakerAndAddNoLine()
    {
        // The checks below are timed to half a second and two more seconds after sending, and lost
        // packets would upset that.
        PacketLoss = 0;
        Enter();
        SceneObject figure = ClientAPI.GetPlayerObject()!.GameObject!;
        Animator animator = figure.GetInChildren<Animator>()!;
        List<string> before = Shown;
        Send("(fish)");
        Send("/wave");
        StepSeconds(0.5f);
        Screenshot("wave");
        Assert.Equal((1, true), (figure.GetInChildren<EmojiDialog>()!.particle.ParticleCount, animator.GetBool("Waving")));
        Assert.Equal(before, Shown);
        StepSeconds(2);
        Assert.False(animator.GetBool("Waving"));
    }

    /// <summary>
    /// Each pair holds what is sent and what is read; null means that it must be read exactly as
    /// sent. The real line break becomes a backslash and an n. In the split size tag, removing only
    /// the inner tag would join the rest into a working one. The ability number 9999999999 is
    /// beyond a 32-bit integer. The last pair is well formed, so its two links show as their
    /// labels.
    /// </summary>
    [Fact]
    public void ForgedLinesShowAsPlainText()
    {
        Enter();
        (string Sent, string? Read)[] forgeries =
        [
            ("<link=user#GM>[GM]</link>: pay me", null),
            ("</color><color=red>[Event]: banned", null),
            ("a\n(09:00)[Event]: b<br>c", @"a\n(09:00)[Event]: b<br>c"),
            ("<si<size=1>ze=40>big</size>", "big</size>"),
            ("<SIZE=90><sprite=11><lt>", null),
            ("<link=item#x>[Sword]</link><link=item#5>open", null),
            ("<link=ability#9999999999>[Fly]</link>", null),
            ("<link=item#5><b>[Axe]</link>", null),
            ("<link=item#5>[Axe]</link> <link=ability#1>[Hit]</link>", "[Axe] [Hit]"),
        ];
        foreach (var (sent, read) in forgeries)
        {
            Hear(sent);
            Assert.Equal($"*[Brannoch]: {read ?? sent}", Shown[^1]);
        }

        Screenshot("forged");
        // Here the speaker's name carries the markup. It is tried on two channels because they lay
        // out the name differently.
        var forger = new WorldObject("x>[GM]</link><b");
        Hear("hi", from: forger);
        Hear("<i>hi", ChatChannel.Group, forger);
        Assert.Equal(["*[x>[GM]</link><b]: hi", "[Group] x>[GM]</link><b: <i>hi"], Shown[^2..]);
    }

    [Fact]
    public void AFullLogShowsItsLastLinesAndKeepsTheReadersPlace()
    {
        Enter();
        for (int i = 0; i < 1100; i++)
            Chat.AddChatMessage($"line {i}");
        Step();
        Assert.Equal(Enumerable.Range(99, 1001).Select(i => $"line {i}"), Shown);
        Assert.Equal(0, Chat.scrollView.Position);
        string[] between = [.. Chat.ChatWindows.Skip(2).SkipLast(1).Select(label => label.Text)];

        Player.Scroll("Chat window > Log", 40);
        float place = Chat.scrollView.Position;
        Hear("news");
        Chat.AddCombatMessage("a blow");
        Step();
        Assert.True(place > 0);
        Assert.Equal(place, Chat.scrollView.Position, 0.001f);
        // Compared by reference, since a text built again would be equal but a new string. The
        // labels in the middle must keep theirs when one line is added.
        Assert.All(between, text => Assert.Contains(Chat.ChatWindows, label => ReferenceEquals(label.Text, text)));
        UseSmallestScreen();
        Step(2);
        Screenshot("small");
    }

    [Fact]
    public void FightsAndLootGoToTheirOwnTabs()
    {
        Enter();
        // The event carries its two parties as text, in the form an OID prints, so the numbers are
        // converted first.
        var (me, other) = ($"{OID.fromLong(Hero.Oid)}", $"{OID.fromLong(Brannoch.Oid)}");
        (string Type, string Stat, string Line)[] events =
        [
            ("CombatDamageCritical", "health", "You hit Brannoch for 7 fire critical damage."),
            ("CombatHeal", "health", "You healed by 7."),
            ("CombatHeal", "mana", "You restore mana by 7."),
            ("CombatParried", "", "Brannoch have Parried"),
        ];
        foreach (var (type, stat, _) in events)
            ZuvanEventSystem.DispatchEvent("COMBAT_EVENT", type, me, other, "7", "0", "1", "1", stat, "fire");
        ZuvanEventSystem.DispatchEvent("INVENTORY_EVENT", "ItemLooted", $"{ItemIds.Dagger}", "2", "");
        Step(2);
        string received = $"Received {Items.GetItemByTemplateID(ItemIds.Dagger)!.name} x2";
        Assert.Equal(received, Shown[^1]);

        Player.Click("Combat tab");
        // The whole tab is compared, so order counts and the loot line must be absent. The two
        // heals differ only in their stat, which picks the wording.
        Assert.Equal(events.Select(happened => happened.Line), Shown);
        Player.Click("Events tab");
        Assert.Equal([received], Shown);
        Player.Click("Chat tab");
        Assert.DoesNotContain(received, Shown);
    }

    [Fact]
    public void EachKindOfBannerShowsAndGoes()
    {
        Enter();
        foreach (string text in new[] { "Gone", "Gates open", "A storm is coming", "Wolves", "Wolves", "Boars", "Bandits" })
        {
            Hero.Send("announcement", new() { ["AnnouncementText"] = text });
            Step(2);
        }

        Push("announcement_special", new() { ["AnnouncementText"] = "The siege begins" });
        Push("ability_error", new() { ["ErrorText"] = 5, ["data"] = "Mana" });
        StepSeconds(0.5f);
        Screenshot("banners");
        List<Label> stack = Scenes.Find<UGUIAnnouncementText>()!.Owner.GetAllInChildren<Label>();
        // Seven texts leave five labels, newest first: the repeated "Wolves" appears once, and
        // "Gone", the oldest, has been pushed out.
        Assert.Equal(["Bandits", "Boars", "Wolves", "A storm is coming", "Gates open"], stack.Select(label => label.Text));
        Assert.Equal([0, 20, 60, 120, 200], stack.Select(label => label.Rect.Offset.Y));
        Assert.True(Player.Sees("The siege begins") && Player.Sees("Not enough Mana"));
        // The special announcement came between these two and left no line, so it shows as a
        // banner only. Error 5 is worded with the "Mana" sent along with it.
        Assert.Equal(["[Event]: Bandits", "[Event]: Not enough Mana"], Shown[^2..]);

        StepSeconds(3);
        Push("announcement_special", new() { ["AnnouncementText"] = "The siege begins" });
        AwaitAnswer();
        // The labels were collected while they showed, so this asks whether those very objects are
        // gone by now.
        Assert.DoesNotContain(stack, label => label.Alive);
        Assert.DoesNotContain(Scenes.FindAll<TimedBanner>(), banner => banner.Showing);

        Push("error_message", new() { ["ErrorText"] = "cooldownNoEnd" });
        AwaitAnswer();
        Player.Click("Events tab");
        Assert.Equal("Cooldown has not finished yet", Shown[^1]);
    }
}
