/*
 * Checks two screens from before the game starts: the registration form, which reports the first
 * rule broken, and the server list, which turns a load number into a word.
 */
namespace Zuvan.Tests;

public sealed class LoginControllerTests : ClientTest
{
    /// <summary>
    /// Some rows break more than one rule and so pin the order. The password with a space is also
    /// too short, yet the space is named; the address without a full domain also differs from its
    /// repeat, yet its form is named.
    /// </summary>
    [Theory]
    [InlineData("abc", "secret", "secret", "a@b.cd", "Your username must be at least 4 characters long")]
    [InlineData("ab_c", "secret", "secret", "a@b.cd", "Your username can only contain letters and numbers")]
    [InlineData("abcd", "a b", "a b", "a@b.cd", "Your password cannot contain * ' \" / \\ or spaces")]
    [InlineData("abcd", "short", "short", "a@b.cd", "Your password must be at least 6 characters long")]
    [InlineData("abcd", "secret", "Secret", "a@b.cd", "Your passwords must match")]
    [InlineData("abcd", "secret", "secret", "a@b", "Please enter a valid email address")]
    [InlineData("abcd", "secret", "secret", "x@b.cd", "Your email addresses must match")]
    public void ThePlainRegistrationNamesItsFirstObjection(
        string name, string password, string again, string email, string says)
    {
        LoginController screen = SpawnFurnished<LoginController>();
        BlankParts.Furnish(screen.dialogPanel);
        screen.ShowRegisterPanel();
        screen.SetUserName(name);
        screen.SetPassword(password);
        screen.SetPassword2(again);
        screen.SetEmail(email);
        // Fixed for all rows, so the last row fails by its first address alone.
        screen.SetEmail2("a@b.cd");
        screen.Register();
        Assert.Equal(says, screen.dialogPanel.textElement.Text);
    }

    /// <summary>
    /// The rows sit on both sides of each limit: 490 is still Low and 491 Medium, 800 still Medium
    /// and 801 High.
    /// </summary>
    [Theory]
    [InlineData(490, "Low")]
    [InlineData(491, "Medium")]
    [InlineData(800, "Medium")]
    [InlineData(801, "High")]
    [InlineData(1000, "Full")]
    public void AWorldShowsItsLoadInAWord(int thousandths, string word)
    {
        UGUIServerListEntry row = SpawnFurnished<UGUIServerListEntry>();
        row.SetServerDetails(new(new() { ["name"] = "Vale", ["status"] = "Online", ["load"] = thousandths }), new());
        Assert.Equal(word, row.serverLoad!.Text);
    }
}
