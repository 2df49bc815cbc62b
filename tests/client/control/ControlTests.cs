/*
 * Drives the player's controls through simulated keys and server messages, then checks what the
 * client sends or which state it holds. Most tests enter the world, spawn the component under
 * test, let time pass, press a key and count the commands. The combo tests hinge on the server's
 * isPlayingCombo property, which may come early, late or not at all. Time advances only through
 * the step calls, so the waits between input and answer are part of each case.
 */
namespace Zuvan.Tests;

public sealed class ControlTests : ClientTest
{
    /// <summary>
    /// The item's type counts as well as its subtype: a Bow gives 77 as a Weapon but 13 as a Tool,
    /// the same ability that the combo tests send with nothing equipped.
    /// </summary>
    [Theory]
    [InlineData("Weapon", "Sword", 12)]
    [InlineData("Weapon", "Dagger", 68)]
    [InlineData("Weapon", "Bow", 77)]
    [InlineData("Weapon", "Staff", 127)]
    [InlineData("Tool", "Bow", 13)]
    public void TheComboFollowsTheWeaponAndARiderWhoShowsNoneCountsAsOnFoot(string itemType, string subType, int ability)
    {
        EnterWorld();
        Receive(Properties(PlayerOid, new Props { ["mount"] = "Horse" }));
        Inventory inventory = SceneObject.Create("Managers").With<ZuvanPrefabManager>().Add<Inventory>();
        Step();
        // The group lists slots by name and the item names the slot it sits in, so both must say
        // "Main Hand" for the item to be found.
        inventory.itemGroupSlots["Main Hand"] = new() { slots = [new() { name = "Main Hand" }] };
        inventory.equippedItems[0] = new ZuvanInventoryItem { slot = "Main Hand", itemType = itemType, subType = subType };

        Assert.Equal(ability, Spawn<ComboController>().GetAvailableAbility());
    }

    [Theory]
    [InlineData(0.7f)]
    [InlineData(2.5f)]
    public void AComboIsBegunOnceAndEndedOnceThoughTheServerAnswersLate(float answeredAfter)
    {
        EnterWorld();
        Receive(Properties(PlayerOid, new Props { ["isPlayingCombo"] = false }));
        Spawn<ComboController>();
        StepSeconds(1);
        foreach (bool held in (bool[])[true, false])
        {
            if (held)
                Host.Input.Press(Key.Space);
            else
                Host.Input.Release(Key.Space);
            // The wait stands between the key and the server's word. At 2.5 s the client must hold
            // back for that long without repeating its command.
            StepSeconds(answeredAfter);
            Receive(Properties(PlayerOid, new Props { ["isPlayingCombo"] = held }));
            StepSeconds(2);
        }

        // Beginning and ending use the same command, so a repeated send would undo the first
        // rather than do nothing.
        Assert.Equal(["/ability2 13", "/ability2 13"], Sent<CommandMessage>().Select(message => message.Command));
    }

    /// <summary>
    /// A null answer stands for a refusal: the server stays silent and only the opening command
    /// goes out. Sending the ending command then would start a combo instead, since the two are the
    /// same.
    /// </summary>
    [Theory]
    [InlineData(null, 1)]
    [InlineData(0.2f, 2)]
    [InlineData(0.7f, 2)]
    public void ATapIsEndedOnceTheServerPlaysItsComboAndNotWhenThatRefusesIt(float? answeredAfter, int commands)
    {
        EnterWorld();
        Spawn<ComboController>();
        StepSeconds(1);
        Host.Input.Tap(Key.Space);
        if (answeredAfter is { } seconds)
        {
            StepSeconds(seconds);
            Receive(Properties(PlayerOid, new Props { ["isPlayingCombo"] = true }));
            StepSeconds(0.4f);
            Receive(Properties(PlayerOid, new Props { ["isPlayingCombo"] = false }));
        }

        StepSeconds(2);
        Assert.Equal(commands, Sent<CommandMessage>().Count);
    }

    [Fact]
    public void ATapSoonAfterARefusedOneAttacks()
    {
        EnterWorld();
        Spawn<ComboController>();
        StepSeconds(1);
        Host.Input.Tap(Key.Space);
        // The second tap falls 0.4 s after the first, which has had no answer by then. It must
        // still lead to a command of its own within the following 0.7 s.
        StepSeconds(0.4f);
        Host.Input.Tap(Key.Space);
        StepSeconds(0.7f);
        Assert.Equal(2, Sent<CommandMessage>().Count);
    }

    [Theory]
    [InlineData(0.1f, 0.3f)]
    [InlineData(0.4f, 0.1f)]
    public void AHeldKeyAttacksAgainAsSoonAsTheServersComboIsOver(float answeredAfter, float lasting)
    {
        EnterWorld();
        Spawn<ComboController>();
        StepSeconds(1);
        Host.Input.Press(Key.Space);
        StepSeconds(answeredAfter);
        foreach (bool playing in (bool[])[true, false])
        {
            Receive(Properties(PlayerOid, new Props { ["isPlayingCombo"] = playing }));
            // This wait serves twice: first as the length of the server's combo, then as the time
            // allowed for the next attack. In the second case the held key has 0.1 s to attack
            // again.
            StepSeconds(lasting);
        }

        Assert.Equal(2, Sent<CommandMessage>().Count);
    }

    [Fact]
    public void WhoeverStrikesMayTurnAgainThoughTheServerSaysNothingOfCombos()
    {
        EnterWorld();
        ComboController combo = Spawn<ComboController>();
        Neck neck = combo.Owner.Add<Neck>();
        StepSeconds(1);
        Host.Input.Tap(Key.Space);
        Step(2);
        // The turn is reported by hand after two frames, when the strike is under way. No
        // isPlayingCombo arrives in this test, so the release seen two seconds later has to come
        // from the client itself.
        combo.OnTurned();
        Assert.True(neck.isHeld);
        StepSeconds(2);
        Assert.False(neck.isHeld);
    }

    [Fact]
    public void GestureAndShootKeysSendInEveryFrameThatTheyAreHeld()
    {
        EnterWorld();
        Spawn<AnimationCommands>();
        Spawn<ShootWeapon>(gun =>
        {
            gun.shootKey = Key.T;
            gun.ability = 9;
        });

        Host.Input.Press(Key.Z);
        Step();
        // Z stays down over this message. The first frame asked to lie; once the server confirms
        // it, the next frame of the same press asks for null instead.
        Receive(Properties(PlayerOid, new Props { ["currentAnim"] = "lie" }));
        Host.Input.Tap(Key.P);
        Step();
        Host.Input.Release(Key.Z);
        Host.Input.Press(Key.T);
        // Two frames with T held give the two ability commands expected below.
        Step(2);

        Assert.Equal(
            ["/setStringProperty currentAnim lie", "/setStringProperty currentAnim null", "/ability 9 -1 -1", "/ability 9 -1 -1"],
            Sent<CommandMessage>().Select(message => message.Command));
        Props point = Assert.Single(Sent("zv.PLAY_COORD_EFFECT")).Properties;
        Assert.Equal(("PlayPointAnimation", false), (point.String("coordEffect"), point.Bool("hasTarget")));
    }

    [Fact]
    public void TheTargetMemoryCyclesAndForgetsWhatIsRemoved()
    {
        EnterWorld();
        ZuvanMobNode first = SpawnMob(20), friend = SpawnMob(21), second = SpawnMob(22);
        Receive(Properties(20, new Props { ["attackable"] = true }), Properties(22, new Props { ["attackable"] = true }));

        ZuvanTarget.TargetNearestEnemy();
        Assert.Same(first, ZuvanTarget.GetCurrentTarget());
        ZuvanTarget.UpdateTarget(friend);
        // The first enemy has already had its turn, so the search moves on to the second. The
        // friend is passed over because it was not made attackable.
        ZuvanTarget.TargetNearestEnemy();
        Assert.Same(second, ZuvanTarget.GetCurrentTarget());

        // The removed mob was both the current target and the latest enemy, so neither way of
        // recalling a target may bring it back.
        ZuvanTarget.HandleObjectRemoved(second);
        ZuvanTarget.TargetLastEnemy();
        ZuvanTarget.TargetLastTarget();
        Assert.Null(ZuvanTarget.GetCurrentTarget());
    }

    [Fact]
    public void AnObjectIsUsedAfterThePauseOrAtOnceWhenThatIsSkipped()
    {
        Well well = Spawn<Well>();
        well.Owner.Add<ClickToMoveTargetableObject>().activateTarget = well.Owner;
        var timer = new ActivationTimer();

        // The first call only starts the pause and uses nothing. The caller has to ask again
        // later, and the call after 0.6 s does the work.
        Assert.False(timer.Activate(well.Owner));
        StepSeconds(0.6f);
        Assert.True(timer.Activate(well.Owner));
        timer.SkipPause();
        timer.Activate(well.Owner);

        Assert.Equal(2, well.Uses);
    }

    sealed class Neck : Component
    {
        public bool isHeld;

        /// <summary>
        /// No interface or base class declares this method, so the code under test can reach it
        /// only by its name, which must therefore stay as it is.
        /// </summary>
        public void NoRotate(bool held) => isHeld = held;
    }

    sealed class Well : Component, IUsedOnArrival
    {
        public int Uses { get; private set; }

        public void UseOnArrival() => Uses++;
    }
}
