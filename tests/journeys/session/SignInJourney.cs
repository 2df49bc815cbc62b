using System.Text.Json.Nodes;

namespace Vorlesk.Journeys;

public sealed class SignInJourney : SignInScreenJourney
{
    [Fact]
    public void ANewPlayerRegistersAndReachesTheCharacterScreen()
    {
        // Loading screens keep their normal pace here, because the test looks at one while it
        // still covers the character scene.
        HurriesLoadingScreens = false;
        StandIn.Master.OffersList = true;
        // This world is listed as "Full", and the next one cannot be chosen while it is under
        // maintenance.
        StandIn.WorldLogin.AddWorld("Far Fells")["load"] = 1000;
        StandIn.WorldLogin.AddWorld("Old Mire")["status"] = "Maintenance";
        Launch(deployment =>
            deployment with { Links = new() { Website = "https://example.com", Discord = "https://example.com/d" } });
        Player.WaitFor("Fetching game data");
        Screenshot("1-overlay");
        Player.WaitUntilGone("Fetching game data");
        StepSeconds(1);
        // The log is at its most talkative for the rest of the journey, which makes the search for
        // secrets at the end worth more.
        ZuvanLogger.logLevel = LogLevel.Debug;
        Logged.AllowError("prefabHandlers keys");
        Screenshot("2-sign-in");
        Assert.True(Scenes.Find("Sign-in screen/Music")!.Require<SoundSource>().IsPlaying);

        Player.Click("Login form > Create account");
        // The keyboard focus moves through name, address, password and repetition by Tab alone.
        // The fourth Tab lands on the referral code, where "abc" is typed next.
        foreach (string entry in (string[])[AccountName, Email, Password, Password])
        {
            Player.Type(entry);
            Player.Press(Key.Tab);
        }

        Player.Type("abc");
        Player.Click("Send me the newsletter");
        Screenshot("3-register");
        Player.Press(Key.Return);

        Player.WaitFor("Confirm your email address");
        Assert.True(Scenes.Find<Dornwix.ValidateEmailController>()!.resendEmail.Rich, "The offer underlines its last word.");
        Player.Click("Resend");
        // The offer is locked for a minute after use, and about a second of it has passed when
        // this text appears.
        Player.WaitFor("You can Resend in : 59s");
        Screenshot("4-confirm");

        Player.WaitFor("Before you play");
        Player.Click("Terms and Conditions");
        Player.Click("Privacy Policy");
        // Opening the third document does not count as accepting it. Continue stays off until its
        // own box is ticked as well.
        Player.Click("Before you play > Read[2]");
        Assert.Equal(["https://example.com/eula"], Host.Platform.OpenedAddresses.Select(address => $"{address}"));
        Assert.False(Player.Find<Button>("Before you play > Continue").Interactable);
        Player.Click("End User Licence Agreement");
        Screenshot("5-consent");
        Player.Click("Before you play > Continue");

        Player.WaitFor("Old Mire (Maintenance)");
        Assert.False(Player.Find<Button>("Old Mire (Maintenance)").Interactable);
        Assert.Equal("Far Fells Full 12 0", Player.TextOf(Player.Find<UGUIServerListEntry>("Far Fells")));
        Player.Click(WorldLoginServer.WorldName);
        Screenshot("6-servers");
        Player.Click("Connect");

        Player.WaitFor("Your heroes");
        StepSeconds(1.2f);
        Screenshot("7-loading");
        // The new scene is already active under the loader, so the active scene's name alone does
        // not prove that the player can see it. AwaitScene waits for the rest.
        Assert.True(Loader.IsShowing && Scenes.ActiveName == CharacterScene.Name);
        AwaitScene(CharacterScene.Name);

        ServiceUser user = Services.Users.Named(AccountName)!;
        // The referral code typed as "abc" is stored in capitals.
        Assert.Equal((1, "ABC", AccountName), (user.VirtualCurrency["NL"], user.Data["referral_code"], user.Data["username2"]));
        // The services keep the game account's password as hex digits. Decoded, it is twelve small
        // letters or digits, and the account server accepts it together with the player's name.
        string identifier = user.Data["user_id3"].HexToString();
        Assert.Matches("^[a-z0-9]{12}$", identifier);
        Assert.Equal(Email, StandIn.Accounts.Authenticate(AccountName, identifier)?.Email);
        Assert.Equal(20_000_000, Web3Manager.transactionsCost.mint);
        // The two managers need collections of their own, or a change made through one would
        // appear in the other.
        Assert.NotSame(Web3Manager.collections, ItemShopManager.collections);
        Assert.Equal(500, ItemShopManager.collections.chain[0].slots[0].races[0].price);
        // The generated password is searched for in both forms, plain and hex, besides the one the
        // player typed.
        Assert.All(
            [Password, identifier, user.Data["user_id3"]],
            secret => Assert.DoesNotContain(secret, string.Join('\n', Logged.All)));
    }

    [Fact]
    public void TheReadyMadeTesterMayChooseTheTestNetwork()
    {
        OpenScreen();
        // A code left over from before must be emptied by the sign-in.
        Items.referralCode = "LASTACCOUNT";
        SignInAs(DemoAccount.TesterName, DemoAccount.Password);
        Player.Click("Test network");
        Player.Click("Tester options > Continue");
        AwaitScene(CharacterScene.Name);
        Assert.True(UGUIWeb3Operations.NFT_ON_DEVNET);
        Assert.Empty(Items.referralCode);

        // It is not the next player's.
        KnownUser();
        // There is no restart between the two players. The flag is static and outlives the scenes,
        // so the second sign-in has to reset it.
        Player.Click("Log out");
        AwaitScene(LoginScene.Name);
        SignInAs();
        AwaitScene(CharacterScene.Name);
        Assert.False(UGUIWeb3Operations.NFT_ON_DEVNET);
    }

    [Fact]
    public void TheDemoAccountSignsInByKeyboardAloneAlsoAfterAWrongPassword()
    {
        OpenScreen();
        // No field is clicked first, as the name field has the focus from the start. The spaces
        // must not count, because this same name signs in later.
        Player.Type(" de mo");
        Player.Press(Key.Tab);
        Player.Type("demo12");
        Player.Press(Key.Return);
        Player.WaitFor("Username or Password are Wrong");
        Screenshot("wrong-password");
        // Return closes the message and the focus goes back to the password, which has kept its
        // text. Adding "3" makes "demo123".
        Player.Press(Key.Return);
        Player.Type("3");
        // A key held down must count as one press: one wrong and one right attempt make exactly
        // two login requests.
        Player.Hold(Key.Return, 0.3f);

        AwaitScene(CharacterScene.Name);
        Assert.Equal(2, Received.Services("LoginWithPlayFab").Count);
        Assert.Equal(DemoAccount.CharacterName, Assert.Single(Client.CharacterEntries).String("characterName"));
    }

    [Fact]
    public void AFirstSignInByAddressDoesNotLockTheAccountOut()
    {
        ServiceUser user = KnownUser();
        // The services accept an address as the login, but a game account cannot be named after
        // one. The refused name must not be stored in username2, or the later sign-in by name
        // would be bound to it.
        SignInAs(Email);
        Dismiss("Your username can only contain letters and numbers");
        Assert.DoesNotContain("username2", user.Data);
        SignInAs();
        AwaitScene(CharacterScene.Name);
    }

    [Fact]
    public void AnAccountWithoutAContactAddressGivesOneAndGoesOnOnceItIsConfirmed()
    {
        KnownUser().ContactEmail = null;
        SignInAs();
        Dismiss("You need to update your email address");
        Player.Type("typo@example.org");
        Screenshot("contact-address");
        Player.Press(Key.Return);
        // The first address is never confirmed. The player can still replace it while the game
        // waits, and the game account is then made with the second one.
        Player.Click("Change address");
        Player.Fill("Contact address > Email address", "right@example.org");
        Player.Press(Key.Return);

        AwaitScene(CharacterScene.Name);
        Assert.Equal("right@example.org", StandIn.Accounts.Find(AccountName)?.Email);
    }

    [Fact]
    public void AnAddressThatAnotherGameAccountHasIsReplaced()
    {
        KnownUser();
        // The address is taken only on the account server, so the services let the player in and
        // the clash comes up when the game account is made.
        StandIn.Accounts.Register("first", Password, Email);
        SignInAs();
        Dismiss("An account with that email address already exists");
        Player.Type("other@example.org");
        Player.Press(Key.Return);
        AwaitScene(CharacterScene.Name);
    }

    [Fact]
    public void APasswordResetIsSentOnceAMinute()
    {
        OpenScreen();
        Player.Click("Forgot password?");
        Player.Type("ysolde");
        Player.Press(Key.Return);
        Dismiss("Invalid Email Address!");
        Player.Type("@example.org");
        Screenshot("reset");
        Player.Click("Reset password > Send");
        Dismiss("The reset link has been sent");

        StepSeconds(10);
        Player.Click("Forgot password?");
        Player.Click("Reset password > Send");
        // Ten of the sixty seconds have passed, which leaves about 50. One second either way
        // allows for the frames spent on clicks.
        Assert.Matches("^You can Resend in : (49|50|51)s$", Dialog);
        // The second press must be stopped in the client, so one request is all that arrives.
        JsonObject request = Assert.Single(Received.Services("SendAccountRecoveryEmail"));
        Assert.Equal((Email, ServicesServer.TitleId), ((string?)request["Email"], (string?)request["TitleId"]));
    }

    [Fact]
    public void EveryLanguageFitsTheFormsAndTheChoiceOutlivesARestart()
    {
        OpenScreen();
        // Deutsch comes last because the message after the restart is expected in German.
        foreach (string language in (string[])
            ["العربية", "Español", "Français", "Italiano", "Polski", "Português", "Română", "Türkçe", "Deutsch"])
        {
            Player.Click("Pages > Language");
            StepSeconds(0.5f);
            Player.Click(language);
            Screenshot($"language-{Translations.Language}");
            Player.Click("Languages > Close");
            StepSeconds(0.5f);
            Player.Click("Login form > Create account");
            Player.Click("Register form > Back");
            // An English greeting still on the form would mean that the change of language had
            // missed it.
            Assert.DoesNotContain("Welcome back", Player.Texts);
        }

        Restart();
        SignInAs("nobody");
        Dismiss("Bitte registriere ein neues Konto");
        UseSmallestScreen();
        Player.Click("Login form > Create account");
        Screenshot("small-screen");
    }

    [Fact]
    public void ThePlainFormsGoStraightToTheAccountServerAndCanSendADigest()
    {
        OpenScreen();
        // These are the older forms behind the newer ones. The newer login has to be hidden first,
        // so that the plain register form gets the keyboard.
        LoginController plain = Scenes.Find<LoginController>()!;
        plain.useMd5Encryption = true;
        plain.loginControllerNew!.HideLogin();
        plain.ShowRegisterPanel();
        Step(2);
        foreach (string entry in (string[])[AccountName, "secret", "secret", Email, Email])
        {
            Player.Type(entry);
            Player.Press(Key.Tab);
        }

        Player.Click("Plain register form > Register");
        Dismiss("Account created. You can now log in");
        // With the digest switched on, the account server holds the MD5 hex digest as the password
        // and not the word that was typed.
        Assert.NotNull(StandIn.Accounts.Authenticate(AccountName, "5ebe2294ecd0e0f08eab7690d2a6ee69"));

        // The plain forms pass the game services by, so the test signs in to those separately.
        SignInToServices();
        Player.Fill("Plain login form > Username", AccountName);
        Player.Fill("Plain login form > Password", "secret");
        Player.Click("Plain login form > Sign in");
        AwaitScene(CharacterScene.Name);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void AnImpatientSecondPressStillLeadsIn(int framesBetween)
    {
        KnownUser();
        SignInAs();
        List<string> loaded = [];
        // The names of loaded scenes are recorded from the first press on. A second press, one or
        // five frames later, must not lead to any scene but the character screen.
        Scenes.Loaded.Add(loaded.Add);
        Step(framesBetween);
        Scenes.Find<Dornwix.LoginControllerNew>()!.Login();
        StepUntil(() => loaded.Count > 0);
        Assert.Equal([CharacterScene.Name], loaded);
    }

    [Fact]
    public void SigningInAgainDoesNotDisturbALoginThatIsConnecting()
    {
        KnownUser();
        // A place in the queue keeps the login pending while the second attempt is made.
        StandIn.WorldLogin.LoginQueuePosition = 3;
        SignInAs();
        Player.WaitFor("You are 3");
        // The pause between logins is waited out, so that the second attempt is not turned away
        // merely for coming too soon.
        StepSeconds(LoginController.SecondsBetweenLogins);

        // The field may still have the keyboard under whatever covers it.
        Player.Find<InputField>("Login form > Password").Focus();
        Player.Type("wrong");
        Player.Press(Key.Return);
        StandIn.WorldLogin.LoginQueuePosition = 0;
        AwaitScene(CharacterScene.Name);
        // The attempt with the wrong password must cost neither the session with the services nor
        // the chosen world.
        Assert.True(GameServices.IsSignedIn);
        Assert.Equal(WorldLoginServer.WorldName, Client.WorldId);
    }

    [Fact]
    public void WhoeverChoosesNoServerIsBackAtTheForm()
    {
        KnownUser();
        StandIn.Master.OffersList = true;
        SignInAs();
        Player.Click("Server list > Cancel");
        // The form still holds its entries after Cancel, so one click is enough to ask for the
        // list again.
        Player.Click("Login form > Sign in");
        Player.Click("Server list > " + WorldLoginServer.WorldName);
        Player.Click("Server list > Connect");
        AwaitScene(CharacterScene.Name);
    }

    [Fact]
    public void TheQueueShowsThePlaceOfThePlayer()
    {
        KnownUser();
        StandIn.WorldLogin.LoginQueuePosition = 3;
        SignInAs();
        Player.WaitFor("You are 3");
        Screenshot("queue");
        // Setting the place to 0 is what lets the waiting player in.
        StandIn.WorldLogin.LoginQueuePosition = 0;
        AwaitScene(CharacterScene.Name);
    }
}
