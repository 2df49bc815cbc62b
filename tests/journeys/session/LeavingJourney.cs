/*
 * Takes the ways out of the world, to the characters, to the login screen and out of the game, and
 * checks what holds them up: a cancel, a fight or a stray click. Leave opens the menu and picks a
 * way; the tests then compare what the player sees with the messages the server received. The last
 * three tests deal with the captcha, which must take a code typed on purpose and nothing typed or
 * clicked for another reason.
 */
namespace Vorlesk.Journeys;

public sealed class LeavingJourney : GameJourney
{
    const string Cancel = "zv.CANCEL_LOGOUT_REQUEST";

    [Fact]
    public void ALogoutIsCalledOffTwiceAndThenCarriedOut()
    {
        EnterWorld();
        Leave("Character selection");
        Player.WaitFor("Going to character selection in");
        Player.WaitFor("3s");
        Screenshot("countdown");
        Player.Click("Character selection countdown > Cancel");
        Player.Press(Key.N);
        // A timer that arrives after the cancel must not bring the countdown back.
        Push("logout_timer", new Props { ["timer"] = Logouts.Seconds });
        Assert.False(Player.Sees("Going to character selection in"));
        StepSeconds(Logouts.Seconds + 1);
        // Two cancels were received although Cancel was clicked once. The wait is a second longer
        // than the countdown, so a logout still running would have left the valley by now.
        Assert.Equal((2, WorldScenes.ValleyName), (Received.Extensions(Cancel).Count, Scenes.ActiveName));

        Leave("Character selection");
        Step(2);
        // Pressed two steps after the choice, Escape still calls the logout off and raises the
        // count from 2 to 3. The same press must not open the menu as well, hence the check for
        // Resume.
        Player.Press(Key.Escape);
        StepSeconds(Logouts.Seconds + 1);
        Assert.Equal(3, Received.Extensions(Cancel).Count);
        Assert.False(Player.Sees("Resume"));

        // The server begins one by itself.
        Push("logout_timer", new Props { ["timer"] = 20 });
        Assert.True(Player.Sees("Going to character selection in"));
        Player.WaitFor("18s");
        // This countdown has to go first, because Leave starts with an Escape of its own that is
        // meant to open the menu.
        Player.Press(Key.Escape);

        Leave("Character selection");
        AwaitScene(CharacterScene.Name);
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.7f)]
    public void WhoeverClicksOnAtLeaveGameChoosesNoWayOut(float every)
    {
        EnterWorld();
        Player.Press(Key.Escape);
        // The point is taken before the first click, so the later clicks land on whatever the game
        // menu shows at that place. None of them may pick a way out.
        ClickOnAndOn(Player.PointAt("Main panel > Leave game"), every);
        Assert.True(Player.Sees("Game menu"));
        Assert.Empty(Received.Extensions("zv.LOGOUT_REQUEST"));
    }

    [Fact]
    public void AFightStopsTheFullLogout()
    {
        EnterWorld();
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        Leave("Log out");
        Player.WaitFor("Logging out will occur in");
        Screenshot("full logout");
        // The fight starts during the countdown, and six seconds later there must be exactly one
        // error and no logout.
        Hero.Set("combatstate", true);
        StepSeconds(6);
        Assert.Equal(["You can't logout while in combat."], errors);
        Screenshot("leave game");

        Hero.Set("combatstate", false);
        AwaitAnswer();
        // Clicked directly and not through Leave: the game menu is still open after the refusal,
        // and the Escape in Leave would act on it.
        Player.Click("Game menu > Log out");
        AwaitScene(LoginScene.Name);
        Assert.Empty(Received.Extensions("zv.LOGOUT_REQUEST"));
    }

    [Fact]
    public void TheServerSaysWhyAFightStopsTheWayToTheCharacters()
    {
        EnterWorld();
        List<string> errors = RecordEvents("ERROR_MESSAGE");
        // Here the fight comes before the request, which is refused at once. Further down it
        // starts during the countdown, which has to bring a second error and keep the player in
        // the valley.
        Hero.Set("combatstate", true);
        Leave("Character selection");
        AwaitAnswer();
        Assert.Equal(["You cannot do that while in combat"], errors);
        Screenshot("refused");

        Hero.Set("combatstate", false);
        AwaitAnswer();
        Leave("Character selection");
        Player.WaitFor("3s");
        Hero.Set("combatstate", true);
        StepSeconds(Logouts.Seconds);
        Assert.Equal((2, WorldScenes.ValleyName), (errors.Count, Scenes.ActiveName));
    }

    [Fact]
    public void QuitEndsTheGame()
    {
        EnterWorld();
        Leave("Quit");
        Assert.True(Game.Current.QuitRequested);
    }

    [Fact]
    public void ACaptchaComesBackUntilItIsAnswered()
    {
        PacketLoss = 0;
        EnterWorld();
        string code = StandIn.World.Feature<Captchas>().Ask(Hero);
        Player.Fill("Captcha > Code", "1");
        Player.Click("Captcha > Send");
        Player.WaitFor("Send (1 tries)");
        Player.Fill("Captcha > Code", code);
        Screenshot("captcha");
        Player.Press(Key.Return);
        Step(3);

        Assert.False(Hero.Properties.Bool("needVerification"));
        Assert.False(Player.Sees("Are you still there?"));

        // A code that is no picture must still give the window a sprite.
        Hero.Set(new Props { ["captchaCode"] = "no picture!", ["needVerification"] = true });
        Player.WaitFor("Are you still there?");
        Assert.NotNull(Scenes.Find<Dornwix.AntiAFKProtection>()!.captchaImage.Sprite);
        // Three tries have to close the window, though the test leaves needVerification set.
        Hero.Set("captchaTries", 3);
        Player.WaitUntilGone("Are you still there?");
    }

    [Fact]
    public void WhoeverFightsOnSendsNoCodeAndTypesItLater()
    {
        EnterWorld();
        Hero.Set("combatstate", true);
        string code = StandIn.World.Feature<Captchas>().Ask(Hero);
        Player.WaitFor("Are you still there?");
        // Clicks go to a point on the screen, so they land there whether or not the button accepts
        // them. Ten rounds of click and digit, as in a fight, must send no code.
        Vector2 send = Player.Find("Captcha > Send").Rect.ScreenBounds.Center;
        for (int blow = 0; blow < 10; blow++)
        {
            Player.Click(send);
            Player.Press(Key.Digit1);
            StepSeconds(0.3f);
        }

        Assert.Empty(Received.Extensions("web3manager.CAPTCHA_CODE"));
        Hero.Set("combatstate", false);
        StepSeconds(1.5f);
        Player.Type(code);
        Player.Press(Key.Return);
        Player.WaitUntil(() => !Hero.Properties.Bool("needVerification"));
    }

    [Fact]
    public void ANewCheckGetsNeitherTheLastCodeNorTheWordsOfAChat()
    {
        EnterWorld();
        Captchas checks = StandIn.World.Feature<Captchas>();
        string code = checks.Ask(Hero);
        Player.WaitFor("Are you still there?");
        StepSeconds(1.5f);
        Player.Type(code);
        Player.Press(Key.Return);
        Player.WaitUntil(() => !Hero.Properties.Bool("needVerification"));

        // Return opens the chat, and the captcha comes up in the middle of the sentence.
        Player.Press(Key.Return);
        Player.Type("One");
        checks.Ask(Hero);
        Player.WaitFor("Are you still there?");
        // Longer than the 1.5 seconds after which the first code was accepted, so a mere delay
        // cannot be what keeps the chat's words out.
        StepSeconds(2);
        Player.Type(" moment");
        Player.Press(Key.Return);
        // Would send whatever the field holds. A leftover code or the word typed into the chat
        // would show up as a second message, but only the first code may be there.
        Player.Click(Player.Find("Captcha > Send").Rect.ScreenBounds.Center);
        StepSeconds(1);
        Assert.Single(Received.Extensions("web3manager.CAPTCHA_CODE"));
    }

    /// <summary>
    /// Needs the menu closed, and nothing open that Escape would close instead. The way is the text
    /// of a button in the game menu.
    /// </summary>
    void Leave(string way)
    {
        Player.Press(Key.Escape);
        Player.Click("Main panel > Leave game");
        Player.Click($"Game menu > {way}");
    }
}
