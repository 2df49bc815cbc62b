namespace Vorlesk.Journeys;

public sealed class RefusedSignInJourney : SignInScreenJourney
{
    [Fact]
    public void WrongEntriesAreNamed()
    {
        // Only the last of the three names belongs to a user that exists. Its password is right,
        // so the ban alone can stop it.
        KnownUser().IsBanned = true;
        foreach ((string name, string message) in ((string, string)[])
            [
                (" ", "Please enter a username and a password"), ("y.solde", "Please enter a valid username and password"),
                (AccountName, "Your account has been Banned"),
            ])
        {
            SignInAs(name);
            Dismiss(message);
        }

        // Each entry mends what the last message was about.
        Player.Click("Login form > Create account");
        // The form keeps its entries between presses, so the rows follow the order of the checks.
        // "ab" fails while the repeated password is still empty, and "abc" brings the password
        // message back, so the referral code is checked before the repetition. The last two rows
        // clash with the name and address of the known user.
        foreach ((string field, string entry, string message) in ((string, string, string)[])
            [
                ("Username", AccountName, "Invalid Email Address!"),
                ("Email address", Email, "Password must contain 6 characters long"),
                ("Password", "123456", "Passwords must be the same !"),
                ("Referral code (optional)", "ab", "invalid referral code"),
                ("Referral code (optional)", "abc", "Passwords must be the same !"),
                ("Repeat password", "123456", "Username Not Available"),
                ("Username", "other", "Email Address Not Available"),
            ])
        {
            Player.Fill($"Register form > {field}", entry);
            Player.Click("Register");
            Dismiss(message);
        }
    }

    [Fact]
    public void AWrongVersionOffersTheUpdateButOnlyFromAWebPage()
    {
        Logged.AllowWarning("no web page");
        KnownUser();
        Services.TitleData["Version"] = "2.0.0";
        // Both addresses get the same dialogue and the same click. Only the https one may reach
        // the platform, and neither sign-in may go on to the account server.
        foreach (string store in (string[])["file:///bin/sh", "https://example.com/get"])
        {
            Services.TitleData["GooglePlay"] = store;
            SignInAs();
            Player.Click("Update");
            Screenshot("new-version");
            Player.Click("A new version is out > Back");
        }

        Assert.Equal(["https://example.com/get"], Host.Platform.OpenedAddresses.Select(address => $"{address}"));
        Assert.Empty(Received.AccountRequests);
    }

    [Fact]
    public void NewsStopEverybodyButATesterWhoMaySwitchServers()
    {
        KnownUser();
        KnownUser("tester").Data["ip_test_server"] = "test.example.com";
        Services.TitleData["News"] = "The servers rest until noon.";
        // The deployment decides who is a tester, whereas the address of the test server comes
        // from that user's own data.
        OpenScreen(deployment => deployment with { Versions = new() { Testers = ["tester"] } });
        SignInAs();
        Dismiss("The servers rest until noon.");

        // The news still stands when the version is raised, so the tester has to get past both.
        Services.TitleData["Version"] = "2.0.0";
        SignInAs("tester");
        Player.Click("Test network");
        Player.Click("Test server");
        Screenshot("tester");
        Player.Click("Tester options > Continue");
        // Choosing the other server stores its address and asks the game to quit, because a stored
        // address is taken up when the client starts. No account request may go out before that.
        Assert.True(Host.Game.QuitRequested && UGUIWeb3Operations.NFT_ON_DEVNET);
        Assert.Equal("test.example.com", Preferences.GetText("ip_test_server"));
        Assert.Empty(Received.AccountRequests);
    }

    [Fact]
    public void ATestServerThatIsGoneIsLeftAtTheNextStart()
    {
        Logged.AllowWarning("");
        // The address must be stored before Launch, which reads it. The first start stays on it
        // although the definitions server is dead, and only the start after that falls back to the
        // usual host.
        Preferences.SetText("ip_test_server", "127.0.0.9");
        Kill(StandIn.Definitions);
        Launch();
        Assert.Equal("127.0.0.9", Client.MasterServer);
        Restart();
        OpenScreen();
        Assert.Equal(StandInServers.Host, Client.MasterServer);
    }

    [Fact]
    public void AGameAccountThatTheServerWouldNotMakeIsAskedForAgainAtTheNextSignIn()
    {
        KnownUser();
        // The users are saved because this one signs in again after a Restart.
        Services.Users.Save();
        // The services know the user but the account server refuses, so the player is left without
        // a game account. The next sign-in has to ask for one again rather than take it as made.
        StandIn.Account.Refusal = LoginStatus.NoAccess;
        SignInAs();
        Dismiss("Account creation has been disabled on this server");

        Restart();
        StandIn.Account.Refusal = null;
        SignInAs();
        AwaitScene(CharacterScene.Name);
        Assert.Single(Received.AccountRequests, request => request.Email == Email);

        // From then on a refused login is only that.
        Restart();
        StandIn.Account.Refusal = LoginStatus.InvalidPassword;
        SignInAs();
        Dismiss("Invalid username or password");
        StandIn.Account.Refusal = null;

        // Two attempts before the next login may be sent are one, however long that takes.
        int before = Received.AccountRequests.Count;
        // Login is called on the controller itself, twice within half a second and right after the
        // refused attempt, so both calls fall into the pause between logins.
        for (int i = 0; i < 2; i++)
        {
            Scenes.Find<Dornwix.LoginControllerNew>()!.Login();
            StepSeconds(0.2f);
        }

        // Slow answers keep the login open for longer, which gives a wrongly queued second request
        // time to show up in the count.
        AnswerDelay = 3;
        AwaitScene(CharacterScene.Name);
        Assert.Equal(before + 1, Received.AccountRequests.Count);
    }

    [Fact]
    public void OnlyADocumentThatHasChangedMustBeAcceptedAgain()
    {
        ServiceUser user = KnownUser();
        // KnownUser has accepted version 1 of all three documents. Raising one to 2 leaves a
        // single box to tick before Continue works, and the accepted version is then written back
        // to the user.
        Services.TitleData["eula_version"] = "2";
        SignInAs();
        Player.Click("End User Licence Agreement");
        Player.Click("Before you play > Continue");
        AwaitScene(CharacterScene.Name);
        Assert.Equal("2", user.Data["eula_version"]);
    }

    [Fact]
    public void ABackEndThatIsDeadOrTalksNonsenseSaysSoAndCanBeTriedAgain()
    {
        KnownUser();
        Logged.AllowError("Something went wrong. [");
        // Three failures follow without a restart: no server, an answer that is not JSON, and a
        // readable answer with one broken value. Each must leave a form that can be sent again.
        Kill(Services);
        SignInAs();
        Player.WaitFor("cannot be reached");
        Screenshot("services-unreachable");
        Dismiss("Something went wrong.\nThe game services cannot be reached.");

        Revive(Services);
        Services.CannedAnswers["GetTitleData"] = "<html>Bad gateway</html>";
        SignInAs();
        StepSeconds(1);
        Dismiss("an answer that cannot be read");

        Services.CannedAnswers.Clear();
        // The good value is kept so that the last sign-in can succeed.
        string costs = Services.TitleData["transactions_cost"];
        Services.TitleData["transactions_cost"] = "{";
        SignInAs();
        Dismiss("Something went wrong.\nThe game services sent an answer that cannot be read.");

        Services.TitleData["transactions_cost"] = costs;
        SignInAs();
        AwaitScene(CharacterScene.Name);
    }
}
