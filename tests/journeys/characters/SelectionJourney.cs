namespace Vorlesk.Journeys;

public sealed class SelectionJourney : CharacterJourney
{
    [Fact]
    public void OnlyTheExactNameDeletesACharacter()
    {
        Make("Aldric", "Human", "Male", "Warrior").Properties["playtime"] = 12345;
        Make("Sylwen", "Elf", "Female", "Hunter");
        Make("Morwick", "Undead", "Male", "Wizard", isBlue: false);
        Make("Urga", "Beast", "Female", "Shaman", isBlue: false);
        SignIn();
        Player.WaitFor("12,345 Minutes Played");
        // Four characters fill the account, so no further one is offered.
        Assert.False(Player.Sees("New character"));
        Step(30);
        Screenshot("full");

        Player.Click("Characters > Character[2]");
        Assert.StartsWith("Undead Wizard", Figure.Name);
        Player.Fill("Name to delete", "morwick");
        // The case has to match: morwick does not unlock the button for Morwick.
        Assert.False(Player.Find<Button>("Delete").Interactable);

        Player.Fill("Name to delete", "Morwick");
        Player.Click("Delete");
        Player.WaitFor("Do you want to delete character: Morwick");
        Screenshot("delete");
        Player.Click("No");
        // Answering No must leave all four on the server, not just in the list.
        Assert.Equal(4, TheAccount().Characters.Count);
        Player.Click("Delete");
        Player.Click("Yes");
        Player.WaitUntilGone("Morwick");
        Assert.Equal(["Aldric", "Sylwen", "Urga"], TheAccount().Characters.Select(character => character.Name));
        // When the selected character is gone the first one is shown in its place.
        Assert.StartsWith("Human Warrior", Figure.Name);

        Player.Click("New character");
        Player.Click("Back");
        UseSmallestScreen();
        Player.Click("Characters > Character[1]");
        Screenshot("small");
    }

    /// <summary>
    /// Each turn spoils one property of the first character and rebuilds the screen. The second
    /// must still be selectable, and the text in how tells which value broke it.
    /// </summary>
    [Fact]
    public void ABadValueInOneCharacterKeepsThePlayerFromNone()
    {
        Make("Aldric", "Human", "Male", "Warrior");
        Make("Sylwen", "Elf", "Female", "Hunter");
        SignIn();
        CharacterEntry aldric = Client.CharacterEntries[0];
        Logged.AllowError("prefab = null model");
        foreach ((string how, Props spoilt) in Spoiling.Of(aldric, ["portrait", "genderId", "level", "playtime"]))
        {
            Client.CharacterEntries[0] = new(spoilt);
            Screens.StartCharacterSelection(fromCreate: false);
            Player.Click("Characters > Character[1]");
            Assert.True(Figure.Name.StartsWith("Elf Hunter"), how);
        }
    }

    [Fact]
    public void DeletingTheLastCharacterOpensCreationAndLoggingOutEndsAtTheSignIn()
    {
        TheCharacter();
        SignIn();
        Player.Fill("Name to delete", CharacterName);
        Player.Click("Delete");
        Player.Click("Yes");
        Player.Click("Back");
        // Going back to an empty list must show neither a figure nor a way into the world.
        Assert.Null(Screens.preview.Character);
        Assert.False(Player.Sees("Enter world"));
        Player.Click("Log out");
        AwaitScene(LoginScene.Name);
    }

    [Fact]
    public void TheNewsletterShowsTheBackEndsStateAndCallsItsScriptOnce()
    {
        TheCharacter();
        StandIn.Services.Users.Add(AccountName, TheAccount().Email, Password).VirtualCurrency["NL"] = 1;
        SignIn();
        // Wait for the stored state to arrive, since a click before that would choose the
        // opposite.
        Player.WaitUntil(() => Player.Find<Toggle>("Send me the newsletter").Value);
        Player.Click("Send me the newsletter");
        Step(2);
        // Only the player's click may call the script. Setting the toggle from the back end's
        // state must not, or there would be two calls.
        Assert.Contains("unsubscribeFromNewsletter", Assert.Single(Received.Services("ExecuteCloudScript")).ToJsonString());
    }

    [Fact]
    public void TheNewslettersStateThatComesLateDoesNotUndoAChoice()
    {
        // The stored state says no and arrives a second late, after the click. Two seconds later
        // the player's yes must still stand.
        AnswerDelay = 1;
        TheCharacter();
        StandIn.Services.Users.Add(AccountName, TheAccount().Email, Password).VirtualCurrency["NL"] = 0;
        SignIn();
        Player.Click("Send me the newsletter");
        StepSeconds(2);
        Assert.True(Player.Find<Toggle>("Send me the newsletter").Value);
    }

    [Fact]
    public void ARefusedEntryCanBeTriedAgainAndASecondVisitWorksLikeTheFirst()
    {
        string scene = TheCharacter().Scene;
        StandIn.WorldLogin.EntryRefusal = "The gates are shut.";
        SignIn();
        Player.Click("Enter world");
        Player.WaitFor("The gates are shut.");

        // The first click was for the wait that ends here.
        Player.Click(Player.Find("OK").Rect.ScreenBounds.Center);
        // The notice keeps its place on the screen, but the click at its button does not close it
        // yet. The one after it does.
        Assert.True(Player.Sees("The gates are shut."));
        Player.Click("OK");
        StandIn.WorldLogin.EntryRefusal = null;

        // The second round repeats everything after a logout, including the portraits, to find
        // anything that still holds on to the first visit's screen.
        for (int visit = 0; visit < 2; visit++)
        {
            Player.Click("Enter world");
            AwaitScene(scene);
            StepUntil(() => World.Player is not null);
            Hero.LogOut();
            AwaitScene(CharacterScene.Name);
            Assert.NotNull(Screens.preview.Character);
            Player.Click("New character");
            Player.Click("Portrait > Change");
            Player.Click("Portraits > Avatar[2]");
            Player.Click("Back");
        }

        // The name went to the back end at the first visit only.
        Assert.Contains(CharacterName, Assert.Single(Received.Services("UpdateUserData")).ToJsonString());
    }

    [Fact]
    public void WhoeverWaitsToEnterMayChooseAgain()
    {
        OID? aldric = OID.fromLong(Make("Aldric", "Human", "Male", "Warrior").Id);
        Make("Sylwen", "Elf", "Female", "Hunter");
        SignIn();
        // A position above 0 keeps the player waiting, and a refusal set during the wait has to
        // end it and take its notice away.
        StandIn.WorldLogin.EntryQueuePosition = 4;
        Player.Click("Enter world");
        Player.WaitFor("You are 4");
        Screenshot("queue");
        StandIn.WorldLogin.EntryRefusal = "The gates are shut.";
        Player.WaitFor("The gates are shut.");
        Assert.False(Player.Sees("You are 4"));
        Player.Click("OK");

        StandIn.WorldLogin.EntryRefusal = null;
        StepSeconds(3);
        Player.Click("Enter world");
        Player.WaitFor("You are 4");
        // Choosing someone else during the wait must drop the first request, so that the place in
        // the world goes to Sylwen.
        Player.Click("Characters > Character[1]");
        Player.Click("Enter world");
        StandIn.WorldLogin.EntryQueuePosition = 0;
        StepUntil(() => StandIn.World.Players.Count > 0);

        // Too late: her turn has come.
        Client.EnterGameWorld(aldric);
        AwaitScene(WorldScenes.ValleyName);
        // Neither the abandoned wait nor the late call for Aldric may change who enters.
        Assert.Equal("Sylwen", Hero.Name);
    }

    /// <summary>
    /// No character is made here: the account has to bring its own, with a model that wears plate.
    /// </summary>
    [Fact]
    public void TheDemoAccountHasAWarriorReady()
    {
        Launch();
        Player.Fill("Username or email", DemoAccount.Name);
        Player.Fill("Password", DemoAccount.Password);
        Player.Press(Key.Return);
        AwaitScene(CharacterScene.Name);
        Assert.Equal("Aldric Human Warrior Level 1", Player.TextOf("Characters > Character"));
        Assert.Contains(Studio.Visible(Figure), mesh => mesh.Contains("Plate"));
        Screenshot("demo");
    }

    [Fact]
    public void ACharacterWhoseModelIsMissingGetsTheFallback()
    {
        TheCharacter().Model = "Assets/Resources/Characters/Gnome.prefab";
        // Has to be allowed before the sign-in, because the error is logged while the first figure
        // loads.
        Logged.AllowError("prefab = null model: Characters/Gnome Loading ExampleCharacter");
        SignIn();
        Assert.Contains("Head Male 0", Studio.Visible(Figure));
    }

    [Fact]
    public void ChangingTheServerShowsItsCharacters()
    {
        TheCharacter();
        StandIn.WorldLogin.AddWorld("Far Fells");
        SignIn();
        // She is made after the sign-in, so the list on screen does not know her. Seeing her later
        // proves that it was fetched again.
        Make("Sylwen", "Elf", "Female", "Hunter");
        // The right name is filled in so that the late calls to delete are not stopped merely by
        // an empty field.
        Player.Fill("Name to delete", CharacterName);
        Player.Click("Account > Change");
        Screenshot("servers");
        Player.Click("Server list > Far Fells");
        // Connects once more after the click has already chosen the server, and the change must
        // survive being asked for twice.
        Scenes.Find<UGUIServerList>()!.ConnectToSelectedServer();

        // Both too late for the old list, and neither meant for the new one.
        Screens.DeleteCharacter();
        Screens.DeleteCharacterConfirmed();
        Screens.Play();
        Player.WaitFor("Sylwen");
        Assert.Empty(Received.WorldLogin(WorldTcpMessageType.CharacterDeleteRequest));
        Assert.False(Player.Sees("Do you want to delete") || Player.Sees("Entering World..."));
        Assert.Contains("Far Fells", Player.TextOf("Account"));
    }

    /// <summary>
    /// Creates the character on the server directly, past the creation screen and its checks. The
    /// model and the portrait are both named from race, gender and class, so these must be spelled
    /// as in the resources. The result is returned so that a test can go on to change its
    /// properties.
    /// </summary>
    Character Make(string name, string race, string gender, string calling, bool isBlue = true) =>
        StandIn.World.CreateCharacter(TheAccount(), new Props
        {
            ["characterName"] = name,
            ["prefab"] = $"Assets/Resources/Characters/{race}_{gender}_{calling}.prefab",
            ["race"] = race,
            ["aspect"] = calling,
            ["gender"] = gender,
            ["custom:portrait"] = $"{race}_{gender}_{calling}_1",
            ["custom:TorsoModel"] = "",
            ["empire"] = isBlue,
        });
}
