/*
 * Plays one whole session, from phone login and wallet link to chat and logout, against servers
 * that each answer 0.2 seconds late.
 */
namespace Vorlesk.Journeys;

/// <summary>Every server answers late, as real ones do.</summary>
public sealed class DistantServersJourney : WalletJourney
{
    public DistantServersJourney() => AnswerDelay = 0.2f;

    [Fact]
    public void ThePlayerSignsInLinksAWalletChatsAndLeaves()
    {
        EnterWithPhone();
        WalletWindow.Show();
        LinkWallet();

        Player.Press(Key.Return);
        Player.Type("Anybody here?");
        Player.Press(Key.Return);
        float said = Clock.Now;
        Player.WaitFor("[Maren]: Anybody here?");
        // The chat line must take between 0.1 and 0.4 seconds, so an echo that skips the delay
        // fails too.
        Assert.InRange(Clock.Now - said, AnswerDelay / 2, AnswerDelay + 0.2f);

        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
    }
}
