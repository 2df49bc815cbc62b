/*
 * Fights with keys and pointer and reads the result from frames, bars, popups and labels, then
 * compares it with the server's values and the commands it received. Input passes through the
 * client to the server, and the answer comes back into the interface after a delay, so the tests
 * wait for a text to appear or vanish rather than for a fixed moment wherever they can. Effects
 * and damage are often applied straight to the server world, which tests the display without an
 * ability. Where only later commands matter, the received ones are cleared first.
 */
using Dornwix;

namespace Vorlesk.Journeys;

/// <summary>Fights played with the keys and the pointer, and read from the frames and bars.</summary>
public sealed class CombatHudJourney : FightJourney
{
    Auras Auras => StandIn.World.Feature<Auras>();

    [Fact]
    public void AKeyStrikesTheWolfInFrontWhoseFrameTrailsUntilItLiesThereToBeLooted()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0.6f, 3);
        Assert.Equal("Maren", Player.TextOf("Player frame > Name"));
        Assert.NotNull(Player.Find<Image>("Player frame > Face").Sprite);

        Player.Press(Key.Digit1);
        Player.WaitFor(" Grey Wolf ");
        StepUntil(() => wolf.Stat(Stats.Health) < wolf.Stat(Stats.HealthMax));
        Player.WaitFor($"{wolf.Stat(Stats.Health)} / 60");
        StepSeconds(0.1f);
        // The trail sinks more slowly than the health bar, so shortly after the hit it must still
        // be the longer of the two.
        Assert.True(Fill("Target frame > Trail") > Fill("Target frame > Health > Fill"));
        Assert.True(Fill("Action bar > Slot[0] > Cooldown") > 0);
        Assert.True(Fill("Action bar > Slot[2] > Cooldown") > 0, "What has not been used waits for the global cooldown.");
        Assert.Equal(Portraits.Wolf, Player.Find<Image>("Target frame > Face").Sprite);
        Assert.True(Player.Sees($"{60 - wolf.Stat(Stats.Health)}"));
        Screenshot("strike");
        // The ability is cooling down, so this press sends nothing and the command of the first
        // press remains the only one.
        Player.Press(Key.Digit1);
        Assert.Equal(["/ability 1 -1 -1"], Received.Commands);
        // Only the maximum changes, which shows that the label follows it too and not just the
        // current health.
        wolf.Set(Stats.HealthMax, 90);
        AwaitAnswer();
        Assert.EndsWith(" / 90", Player.TextOf("Target frame > Health > Text"));

        Combat.Damage(Hero, wolf, 1000);
        Player.WaitUntilGone(" Grey Wolf ");
        Assert.Null(ClientAPI.GetTargetObject());
        Assert.Equal($"{Hero.Stat(Stats.Experience)} / 100", Player.TextOf("Experience > Text"));

        StepSeconds(1.5f);
        Screenshot("slain");
        Player.Press(Key.Z);
        // The key has taken the loot once the server no longer marks the wolf as lootable.
        StepUntil(() => !wolf.Is("lootable"));
    }

    [Fact]
    public void ANewTargetFreesTheWatchesOnTheOldOne()
    {
        EnterAs(Warrior);
        Creature first = WolfAt(-2, 12), second = WolfAt(2, 12);
        StepSeconds(1);
        HandlerTable<string, PropertyChangeEventHandler> watches = AwaitNode(first).PropertyChangeHandlers;
        // The node may have watches of its own, so the count before targeting is the measure and
        // not zero. A target frame that kept its handlers would leave the first wolf above that
        // number.
        int untargeted = Watches();

        ClientAPI.SetTarget(first.Oid);
        Step(2);
        Assert.True(Watches() > untargeted);

        ClientAPI.SetTarget(second.Oid);
        Step(2);
        Assert.Equal(untargeted, Watches());

        int Watches() => watches.Keys.Sum(watches.Count);
    }

    [Fact]
    public void ATimedCastRunsItsBarAndLeavesADebuffUnlessItIsBrokenOff()
    {
        EnterAs(Wizard);
        WolfAt(1, 14);

        Player.Click("Action bar > Slot[1]");
        Player.WaitFor("Firebolt");
        // The move breaks off the first cast, so the name on the cast bar goes away without a hit.
        // The second cast is left to run to its end.
        Hero.Place(Near(0, -6));
        Player.WaitUntilGone("Firebolt");

        StepSeconds(1.5f);
        Player.Press(Key.Digit2);
        Player.WaitFor("0.6s");
        Screenshot("casting");
        Player.WaitUntilGone("Firebolt");
        Player.WaitFor("4s");
        Assert.Equal("Burning", Player.Find<UGUIEffect>("Target frame > Effect").effect!.name);
        Screenshot("debuff");
    }

    [Fact]
    public void ABuffCountsDownUntilItIsRemovedAndTheEndOfAComboLeavesItAlone()
    {
        EnterAs(Warrior);
        using (Player.Holding(Key.Space))
        {
            StepUntil(() => ComboController.Instance!.comboEffect is not null);
            Player.Press(Key.Digit4);
            Auras.Apply(Hero, EffectIds.Might, Hero);
            Player.WaitFor("28s");
        }

        StepUntil(() => !Auras.Has(Hero, EffectIds.Combo));
        // The combo has ended, but the countdown of the buff goes on from 28 to 26, so clearing
        // the one effect has not touched the other.
        Player.WaitFor("26s");
        Assert.Null(ComboController.Instance!.comboEffect);

        Player.Find<UGUIEffect>("Effects > Effect").RemoveEffect();
        StepUntil(() => Manager.PlayerEffects.Count == 0);
        Step();
        Assert.DoesNotContain(Player.Find<UGUIEffectsPanel>("Effects").effectButtons, icon => icon.Owner.Active);
    }

    [Fact]
    public void ThePopupRemovesTheBuffThatItShowsAndNobodyElses()
    {
        EnterAs(Warrior);
        // The pauses fix the order of the icons: Might at 0, Regrowth at 1, Barrier at 2.
        foreach (int effect in (int[])[EffectIds.Might, EffectIds.Regrowth, EffectIds.Barrier])
        {
            Auras.Apply(Hero, effect, Hero);
            StepSeconds(0.2f);
        }

        AwaitAnswer();
        Player.Click(Player.Find<UGUIEffectsPanel>("Effects").effectButtons[1].Owner);
        UGUIItemOption popup = UGUIInventory.Instance!.itemOption!;
        // With Might gone, Regrowth moves to place 0 while its popup is open. A popup that
        // remembered only place 1 would now remove Barrier.
        Auras.Remove(Hero, EffectIds.Might);
        AwaitAnswer();
        Player.Click(popup.removeEffectButton);
        StepUntil(() => !Auras.Has(Hero, EffectIds.Regrowth));
        Assert.True(Auras.Has(Hero, EffectIds.Barrier));

        Creature wolf = WolfAt(0, 8);
        Auras.Apply(wolf, EffectIds.Might, wolf);
        ClientAPI.SetTarget(wolf.Oid);
        StepSeconds(0.5f);
        Player.Click("Target frame > Effect");
        // The popup opens for an effect on a creature as well, but without the button to remove
        // it.
        Assert.True(popup.is_show && !popup.removeEffectButton.Active);
    }

    [Fact]
    public void APowerUpChargesWhileItsKeyIsHeldAndAShotSpendsAPip()
    {
        EnterAs(Hunter);
        ClientAPI.SetTarget(WolfAt(1, 14).Oid);
        Player.Press(Key.Digit1);
        StepUntil(() => Own(Stats.Ammo) == 4);
        // One shot leaves four pips loaded and one spent. Inactive pips are left out of the
        // comparison.
        Assert.Equal(["Loaded", "Loaded", "Loaded", "Loaded", "Spent"], Player.Find("Ammunition").Children
            .Where(pip => pip.Active).Select(pip => pip.Require<Image>().Sprite!.Name));
        StepSeconds(1.1f);
        Received.Clear();

        using (Player.Holding(Key.Digit2))
        {
            Player.WaitFor("Release to fire");
            StepSeconds(0.95f);
            // The charge takes about two seconds, so after 0.95 the bar is just under half full,
            // within the 0.06 allowed.
            Assert.Equal(0.5, Fill("Power-up bar > Fill"), 0.06);
            Screenshot("power-up");
        }

        Player.WaitUntilGone("Release to fire");
        // The same command goes out twice, once when the key goes down to start the charge and
        // once when it is let go to fire.
        Assert.Equal(["/ability 7 -1 -1", "/ability 7 -1 -1"], Received.Commands);
    }

    [Fact]
    public void APlayerIsChallengedFromTheMenuThatACreatureDoesNotHave()
    {
        EnterAs(Warrior);
        // The name contains markup, which has to appear letter for letter in the menu instead of
        // turning the text bold.
        var rival = new Traveller("<b>Rook", "Characters/Elf_Female_Hunter", Near(1, 5), Near(2, 5));
        Show(rival);
        ClientAPI.SetTarget(WolfAt(4, 9).Oid);
        Player.RightClick("Target frame > Face");
        Assert.False(Player.Sees("Duel"));

        ClientAPI.SetTarget(rival.Oid);
        Player.Click("Target frame > Menu button");
        Assert.True(Player.Sees(" <b>Rook ") && !Player.Sees("Dismiss pet"));
        Screenshot("target-menu");
        Player.Click("Duel");

        // The challenge has worked once the server lets the hero harm the rival.
        StepUntil(() => Combat.CanHarm(Hero, rival));
        Assert.False(Player.Sees("Duel"));
    }

    [Fact]
    public void ThePetIsOrderedFromItsBarAndDismissedFromItsFrame()
    {
        EnterAs(Shaman);
        Player.Press(Key.Digit4);
        Player.WaitFor("Defensive");
        WorldObject pet = Pets.PetOf(Hero)!;
        AwaitNode(pet);
        Received.Clear();

        Player.Click("Pet bar > Passive");
        Player.Click("Pet bar > Stay");
        Assert.Equal(["/petCommand passive", "/petCommand stay"], Received.Commands);
        // The chosen stance and the chosen order are marked by the accent colour, one of each at
        // the same time.
        Assert.Equal(["Passive", "Stay"], Player.Find("Pet bar").GetAllInChildren<Label>()
            .Where(label => label.Color == Theme.Accent).Select(label => label.Text));
        pet.Set(Stats.Health, pet.Stat(Stats.HealthMax) / 2);
        StepUntil(() => Math.Abs(Player.Find<Slider>("Pet health").Value - 0.5) < 0.1, 1);

        Player.Click("Select pet");
        Player.RightClick("Target frame > Face");
        Player.Press(Key.Mouse1);
        Assert.False(Player.Sees("Duel"));
        Player.Click("Dismiss pet");
        Player.WaitUntilGone("Defensive");
    }

    [Fact]
    public void EverythingAtOnceFitsTheSmallestScreenAndAShieldWearsOut()
    {
        EnterAs(Hunter);
        UseSmallestScreen();
        Creature wolf = WolfAt(1, 16);
        ClientAPI.SetTarget(wolf.Oid);
        wolf.Set(new Props { ["mobType"] = 2, ["subTitle"] = "Leader of the pack" });
        StandIn.World.Feature<Pets>().Summon(Hero);
        StandIn.World.Feature<Progression>().Award(Hero, 60);
        foreach (int effect in (int[])[EffectIds.Might, EffectIds.Guard, EffectIds.Regrowth, EffectIds.Barrier])
            Auras.Apply(Hero, effect, Hero);
        foreach (int effect in (int[])[EffectIds.Poisoned, EffectIds.Poisoned, EffectIds.Bleeding])
            Auras.Apply(wolf, effect, Hero);
        // The barrier of 40 is already up, so the blow of 30 leaves the 10 that the label shows.
        // The same blow at the end breaks it.
        Combat.Damage(wolf, Hero, 30);
        Player.WaitFor("10 / 40");
        // The combo update is handed straight to the client, so the extra slot appears and its
        // width counts in the check of the bar.
        Actions.Instance!.HandleComboUpdate(new() { ["cId"] = AbilityIds.Cleave, ["aId"] = 0, ["r"] = false });
        Player.Press(Key.Digit6);
        Player.WaitFor("Mend");
        StepSeconds(0.6f);

        Assert.NotNull(Player.Find<UGUIActionBarSlot>("Action bar > Combo slot").UguiActivatable);
        Assert.True(Player.Find("Action bar").Rect.Width <= 548);
        Screenshot("small-screen");
        Combat.Damage(wolf, Hero, 30);
        Player.WaitUntilGone("10 / 40");
    }

    [Fact]
    public void TheDeadWaitToRiseOnTheSpotOrLeaveAsASpirit()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0, 20);
        MobController3D legs = World.Player!.GameObject!.Require<MobController3D>();
        Mounts.Mount(Hero);
        StepUntil(() => legs.Mount is not null);
        ClientAPI.SetTarget(wolf.Oid);
        Combat.Damage(wolf, Hero, 1000);
        StepUntil(() => legs.Mount is null);
        Vector3 facing = legs.Owner.Forward;
        // Neither the turning key nor a click on the ground may move the dead, so the facing is
        // compared with the one before both.
        Player.Hold(Key.D, 0.5f);
        Player.Click("Click to move");
        Player.Click(OnScreen(Near(-4, 2)));
        Assert.Equal(facing, legs.Owner.Forward);
        Player.WaitFor("Release here (3s)");
        Assert.False(Player.Find<Button>("Release here").Interactable);
        Push("error_event", new() { ["event"] = "ErrorDead", ["val"] = 0, ["data"] = "" });
        Screenshot("dead");
        // The point is taken while the popup is open, as the later clicks go to the same place
        // when no button is there.
        Vector2 release = Player.PointAt("Death popup > Release");
        Player.Click("Release here");
        Player.WaitUntilGone("You have died");
        Assert.False(Hero.IsDead || ClientAPI.GetTargetObject() is not null);

        // Whoever fights with the mouse clicks on for a while.
        Player.Click(release);
        Combat.Damage(wolf, Hero, 1000);
        // The clicks go on at the place where the release button appears. The popup must still be
        // open afterwards, so they have not released the hero by accident.
        ClickOnAndOn(release, every: 0.4f);
        Player.WaitFor("Release here");
        Player.Click("Release to spirit");
        Player.WaitUntilGone("You have died");
        Assert.Equal(["/release 1", "/releaseToSpirit"], Received.Commands);

        StepSeconds(2);
        Hero.Place(Valley.On(Valley.Meadow + new Vector2(0, -12)), Quaternion.Identity);
        StepSeconds(2);
        WorldObject grave = StandIn.World.Objects.Single(each => each.Name == "Grave");
        AwaitNode(grave);
        // Changing the weapon gives the spirit a new part, which must be as translucent as the
        // rest and belong to the same figure.
        Player.Press(ZuvanSettings.Required.GetKeySettings().switchWeapon.key);
        AwaitAnswer();
        SceneObject spirit = World.Player!.GameObject!;
        Assert.Equal("Bow", spirit.Require<ZuvanMobAppearance>().GetWeaponName());
        Assert.All(
            spirit.GetAllInChildren<MeshRenderer>(),
            part => Assert.Equal((spirit, 0.6f), (part.Whole, part.Material!.Color.A)));
        Screenshot("spirit");
        Player.Click(OnScreen(grave.Position));
        StepUntil(() => !Hero.IsDead);
        // Clicking the grave brings the hero back to life and removes the grave from the world.
        Assert.Null(StandIn.World.Find(grave.Oid));
    }

    [Fact]
    public void TheDeadGetToTheirReleaseWhateverWindowTheyPress()
    {
        EnterAs(Warrior);
        // The auction window is open before the hero dies, and pressing its title bar must not
        // bring it in front of the release button, or the dead would be stuck behind it.
        Scenes.Find<UGUIAuction>()!.Show();
        Combat.Damage(WolfAt(0, 20), Hero, 1000);
        Player.WaitFor("You have died");
        Player.Click("Auction house > Title bar");
        Screenshot("dead at the auction house");
        Player.Click("Death popup > Release");
        StepUntil(() => !Hero.IsDead);
    }

    float Fill(string image) => Player.Find<Image>(image).FillAmount;
}
