/*
 * Covers the accounts that the sign-in form keeps on the device. Names and their count are held in
 * the preferences and passwords in Secrets, both under a numbered slot such as Account_0. The
 * tests save through the form, restart to see what survived, and delete or sign in from the list.
 * A deletion leaves the other slots where they are, and a later save may fill the gap.
 */
namespace Vorlesk.Journeys;

public sealed class SavedAccountsJourney : SignInScreenJourney
{
    [Fact]
    public void ASavedAccountSignsInAfterARestartAndNoFileHoldsItsPassword()
    {
        KnownUser();
        Services.Users.Save();
        OpenScreen();
        // "first" takes slot 0 and the known user slot 1. "ab" is turned away without taking a
        // slot, and the second "first" is recognised as a duplicate.
        foreach ((string name, string answer) in ((string, string)[])
            [("ab", "No Data"), ("first", "Saved"), (AccountName, "Saved"), ("first", "Already saved")])
        {
            Player.Fill("Login form > Username or email", name);
            Player.Fill("Login form > Password", Password);
            Player.Click("Save this account");
            Dismiss(answer);
        }

        Restart();
        // Every file in the data folder is read as text, so a password written in clear anywhere
        // among them fails the test.
        Assert.All(
            Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories),
            file => Assert.DoesNotContain(Password, File.ReadAllText(file)));
        OpenScreen();
        Player.Click("Login form > Saved accounts");
        Player.WaitFor(new string('*', Password.Length));
        Screenshot("saved-accounts");
        Player.Click("Account[0] > Delete");
        Assert.False(Player.Sees("first"));
        // Slot 1 keeps its number after slot 0 is emptied. Renumbering would part names from their
        // passwords unless both moved together.
        Assert.Equal((null, Password), (Secrets.Get("Account_0_Password"), Secrets.Get("Account_1_Password")));
        Player.Click("Account > Sign in");
        AwaitScene(CharacterScene.Name);
    }

    [Fact]
    public void AccountsSavedByAnEarlierVersionCountTowardsTheLimitAndCanBeDeleted()
    {
        // These entries hold their passwords in the preferences, with nothing in Secrets. Five of
        // them fill the list, so a sixth is refused.
        Preferences.SetInt("Account_Count", 5);
        for (int slot = 0; slot < 5; slot++)
        {
            Preferences.SetText($"Account_{slot}_User", $"old{slot}");
            Preferences.SetText($"Account_{slot}_Password", "plain");
        }

        OpenScreen();
        Player.Fill("Login form > Username or email", AccountName);
        Player.Fill("Login form > Password", Password);
        Player.Click("Save this account");
        Dismiss("Limit reached");

        Player.Click("Login form > Saved accounts");
        // The point is fixed once, and the clicks go on landing there while the list changes
        // beneath them. Still only one account may go: 5 becomes 4.
        ClickOnAndOn(Player.PointAt("Account[1] > Delete"), every: 0.4f);
        Player.Click("Saved accounts > Back");
        Assert.Equal(4, Preferences.GetInt("Account_Count"));
        Player.Click("Save this account");
        Dismiss("Saved");
        // The new account takes the freed slot 1. The old clear password must be gone and the new
        // one must not take its place.
        Assert.Equal((AccountName, false), (Preferences.GetText("Account_1_User"), Preferences.Has("Account_1_Password")));
    }

    [Fact]
    public void AnAccountWhosePasswordIsLostCanBeDeletedAndSavedAgain()
    {
        KnownUser();
        OpenScreen();
        Save();
        // Without this file the stored password can no longer be read. Deleting must work all the
        // same, and the second save must answer "Saved" and not "Already saved".
        Restart(whileDown: () => File.Delete(Path.Combine(DataFolder, "secrets.key")));
        OpenScreen();
        Player.Click("Login form > Saved accounts");
        Player.Click("Account > Delete");
        Save();

        void Save()
        {
            Player.Fill("Login form > Username or email", AccountName);
            Player.Fill("Login form > Password", Password);
            Player.Click("Save this account");
            Dismiss("Saved");
        }
    }

    [Fact]
    public void CredentialsAreFilledInOnlyWhileTheyAreToBeRemembered()
    {
        KnownUser();
        OpenScreen();
        Player.Click("Remember me");
        SignInAs();
        AwaitScene(CharacterScene.Name);

        Restart();
        OpenScreen();
        Assert.Equal(Password, Player.Find<InputField>("Login form > Password").Text);
        // Switching it off has to take effect without another sign-in, as the next start already
        // expects an empty field.
        Player.Click("Remember me");

        Restart();
        OpenScreen();
        Assert.Equal("", Player.Find<InputField>("Login form > Password").Text);
    }

    [Fact]
    public void ASecondAccountDoesNotGetTheGameAccountOfTheFirst()
    {
        ServiceUser first = KnownUser("first");
        // The first user comes with a game account and a ban in its data. The second signs in
        // during the same run, so anything kept from the first would show up as a wrong name in
        // the account requests.
        first.Data["username2"] = "first";
        first.Data["user_id3"] = "616263";
        first.Data["BAN"] = "Selling gold";
        KnownUser();
        SignInAs("first");
        Player.WaitFor("Selling gold");
        Screenshot("banned");
        Dismiss("Account Banned:");

        SignInAs();
        AwaitScene(CharacterScene.Name);
        Assert.All(Received.AccountRequests, request => Assert.Equal(AccountName, request.Name));
    }
}
