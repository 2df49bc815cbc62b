/*
 * Works the HUD around the controls (switches, windows, mount button, action bars, emoji) and
 * checks both what the player sees and what reaches the server. Most tests turn on timing: a
 * second press at once, a click shortly after another, or an answer that comes late. The lists in
 * Received tell a press that was ignored from one that was sent, so their counts cover everything
 * since the hero entered.
 */
namespace Vorlesk.Journeys;

public sealed class ControlsHudJourney : ControlJourney
{
    [Fact]
    public void TheSwitchesSurviveARestart()
    {
        EnterAt(Valley.Meadow);
        // A double click has to flip a switch once only. If both clicks counted, each switch would
        // be back where it began and the checks after the restart would fail.
        foreach (string name in (string[])
            ["Auto-attack", "Auto-loot", "Show or hide the minimap", "Switch action bars", "Lock the action bars"])
            Player.DoubleClick(name);

        Restart();
        EnterAt(Valley.Meadow);

        Assert.True(Switches is { AutoAttack: true, AutoLoot: true, isSecondBar: true, lockState: true });
        // Click-to-move was never clicked, so it has come on together with auto-attack; switching
        // it off below puts out both.
        Assert.True(Controller.clickToMove && Switches.autoLootON!.Enabled);
        Assert.Equal((0f, 1), (Switches.minimapCanvas!.Alpha, Actions.Instance!.MainActionBar));
        Screenshot("switched on");

        Player.Click("Click to move");
        // The fallback of 1 makes sure that a 0 was really stored.
        Assert.Equal((0, 0), (Preferences.GetInt("clickToMove", 1), Preferences.GetInt("autoAttack", 1)));
    }

    [Fact]
    public void AWindowOpensByADoubleClickAndClosesByTheNextClick()
    {
        EnterAt(Valley.Meadow);
        Vector2 button = Player.PointAt("Quests button");
        Player.DoubleClick(button);
        Assert.True(Player.Sees("Quest log"));
        // Keeps the next click apart from the double click, so that it counts as one of its own.
        StepSeconds(0.4f);
        Player.Click(button);
        Assert.False(Player.Sees("Quest log"));
    }

    [Fact]
    public void TheRiderAloneDismountsAndTheButtonCallsTheHorseAgain()
    {
        EnterAt(Valley.Meadow);
        WolfAt(3, 5);
        Show(Creature.Villager("Bram", "Farmer", Near(-3, 4)));
        Items.GetInventoryItem(ItemIds.Horseshoe)!.Activate();
        StepUntil(() => Switches.Mounted);
        Player.Find("Mount button");
        // Half a second at riding speed covers half that number of metres.
        Assert.Equal(Mounts.RidingSpeed / 2f, Walk(Key.D, 0.5f).X, 0.7f);
        Screenshot("riding");
        Player.DragBy(OpenView, new(0, 2400), Key.Mouse1);
        StepSeconds(0.5f);
        Screenshot("looking up from the saddle");
        // DistanceTo leaves out the height, so a camera that sinks right onto or under the rider
        // would be caught.
        Assert.True(DistanceTo(Eye.Position) > 2, $"The camera is {DistanceTo(Eye.Position)} m from the rider.");

        StepSeconds(5);
        Player.Press(Key.LeftControl, Key.G);
        StepUntil(() => !Switches.Mounted);

        // Whoever presses again at once wants the same, and has not seen yet that it is done.
        Player.Press(Key.LeftControl, Key.G);
        StepSeconds(0.5f);
        // The second press arrived when the hero was already on foot, and must have been
        // swallowed.
        Assert.Single(Received.Extensions("zv.DISMOUNT"));

        Vector2 mount = Player.PointAt("Mount button");
        Player.Click(mount);
        StepUntil(() => Switches.Mounted);
        Player.Click(mount);
        StepSeconds(0.5f);
        // The second click came right after mounting and counts as a repeated wish to ride, not as
        // a wish to get off.
        Assert.True(Switches.Mounted);
        Player.Click("Mount button");
        StepUntil(() => !Switches.Mounted);
        StepSeconds(0.5f);
        Player.Press(Key.LeftControl, Key.G);
        // The two are the horseshoe at the start and the first click on the mount button. The key
        // combination adds none, even on foot, because it only dismounts.
        Assert.Equal(2, Received.Messages<ActivateItemMessage>().Count);
    }

    [Fact]
    public void AHorseThatWillNotComeCanBeCalledAgainAtOnce()
    {
        EnterAt(Valley.Pond);
        for (int call = 0; call < 2; call++)
        {
            Items.GetInventoryItem(ItemIds.Horseshoe)!.Activate();
            AwaitAnswer();
            StepSeconds(0.5f);
        }

        Player.WaitFor("Your horse will not come so near the water");
        // A refusal must not hold up the next call: both have to reach the server.
        Assert.Equal(2, Received.Messages<ActivateItemMessage>().Count);
    }

    [Fact]
    public void AHorseComesAlsoRightAfterALatePotion()
    {
        EnterAt(Valley.Meadow);
        int draughts = Items.GetCountOfItem(ItemIds.HealingDraught);
        Hero.Set(Stats.Health, 1);
        // Slowed only now, so that entering is not. The horse is then called in the very moment
        // when the late potion takes effect.
        AnswerDelay = 3;
        Items.GetInventoryItem(ItemIds.HealingDraught)!.Activate();
        StepUntil(() => Items.GetCountOfItem(ItemIds.HealingDraught) < draughts);
        Items.GetInventoryItem(ItemIds.Horseshoe)!.Activate();
        StepUntil(() => Switches.Mounted);
    }

    [Fact]
    public void TheBarsMakeWayForTheCharacterWindowWithTheInventory()
    {
        EnterAt(Valley.Meadow);

        Player.Press(Key.I);
        // The inventory alone leaves the bars in place. They go when the second window joins it,
        // and come back as soon as the inventory closes.
        Assert.Equal(1, Switches.actionBar!.Alpha);
        Switches.hideActionBarList[0].Require<ZuvanWindow>().Show();
        Assert.Equal(0, Switches.actionBar.Alpha);
        Player.Press(Key.I);
        Assert.Equal(1, Switches.actionBar.Alpha);
    }

    [Fact]
    public void EmojiKeysPauseButTheirButtonsDoNotAndTheLineThatIsBeingTypedStays()
    {
        EnterAt(Valley.Meadow);

        Player.Click("Guild tab");
        Player.Press(Key.Return);
        Player.Type("the gold is");
        // AltGr arrives as left Ctrl with right Alt on many keyboards, so this is typing and must
        // send no emoji.
        Player.Press(Key.LeftControl, Key.RightAlt, Key.Digit2);
        Player.Press(Key.LeftControl, Key.Digit3);
        // Follows the previous emoji too closely and is dropped, whereas the click on Fish goes
        // through during the same pause.
        Player.Press(Key.LeftControl, Key.Digit1);
        Player.Click("Emoji");
        Screenshot("emoji");
        Player.Click("Fish");

        Step();
        Assert.Equal(["(3)", "(fish)"], Received.Messages<CommMessage>().Select(said => said.Message));
        // Sending emoji must leave both the half-typed line and the guild channel as they were.
        Assert.Equal(("the gold is", "/guild"), (UGUIChatController.Instance!.input.Text, UGUIChatController.CurrentChannelCommand));
    }

    [Fact]
    public void TheBasicAbilityButtonUsesWhatTheServerNames()
    {
        EnterAt(Valley.Meadow);
        Hero.Set("combat.autoability", AbilityIds.Might);
        AwaitAnswer();

        Player.Click("Basic ability button");

        // The command has to carry the ability that the server set just before, not one fixed in
        // the button.
        Assert.Equal([$"/ability {AbilityIds.Might} -1 -1"], Received.Commands);
    }
}
