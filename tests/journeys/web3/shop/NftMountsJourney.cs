/*
 * Calls companions from the fold-out of mounts and by keyboard, and checks which commands reach
 * the server. The wolf becomes a pet, the coursers are ridden, and calling the ridden one
 * dismounts. The pauses between calls are part of the test.
 */
using Dornwix;

namespace Vorlesk.Journeys;

public sealed class NftMountsJourney : WalletJourney
{
    static InputControllerExtension Controls => InputControllerExtension.Instance!;

    [Fact]
    public void AHeldMountIsRiddenAndCalledAgain()
    {
        EnterWithWallet();
        PassSeconds(5);
        NFTManager panel = Scenes.FindAll<NFTManager>().Single();
        Assert.Equal([45, 40, 42], Controls.availableNftAbilities);
        Assert.Equal(3, panel.redDot.dots);

        Call("Snow Wolf");
        StepUntil(() => Pets.PetOf(Hero) is not null);
        AwaitNode(Pets.PetOf(Hero)!);
        // The wolf is a pet, so it must not be remembered as the last mount.
        Assert.False(Preferences.Has("last_mount") || panel.showing || panel.redDot.dots > 0);

        Call("Frost Courser");
        StepUntil(() => Controls.Mounted);
        // Comes right after mounting, so no third command is sent and the panel stays open; after
        // 3 s the same click dismounts.
        Call("Frost Courser");
        Assert.True(panel.showing);
        Assert.Equal(["/ability2 45", "/ability2 40"], Received.Commands);
        Screenshot("fold-out");

        PassSeconds(3);
        Player.Click("Mounts > Frost Courser");
        StepUntil(() => !Controls.Mounted);
        Player.Click("Mounts button");
        Player.Click("Mounts > Night Courser");
        AwaitAnswer();
        PassSeconds(1);
        Screenshot("another mount");
        Player.Press(Key.LeftControl, Key.G);
        StepUntil(() => !Controls.Mounted);
        PassSeconds(3);
        // The first press dismounted; this one calls the last mount again, the Night Courser.
        Player.Press(Key.LeftControl, Key.G);
        StepUntil(() => Controls.Mounted);
        Assert.Contains("NightCourser", Hero.Properties.String("mount"));
    }

    void Call(string companion)
    {
        Player.Click("Mounts button");
        Player.Click($"Mounts > {companion}");
    }
}
