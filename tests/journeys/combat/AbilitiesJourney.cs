/*
 * Plays casts, toggles, aimed areas, charges, combos, shields and pets through the client, and
 * checks the outcome both in what the client holds and in the server world behind it. A test
 * enters as one class, which gives it Hero, Manager and the other helpers, then sets creatures at
 * offsets from the hero and uses abilities or presses keys. Simulated time moves on only through
 * the Step calls and waits, so a result is read after enough steps for the command to go out and
 * its answer to come back. Recorders for events have to be set up before the action whose events
 * they collect.
 */
namespace Vorlesk.Journeys;

public sealed class AbilitiesJourney : FightJourney
{
    [Fact]
    public void ATimedCastHitsAndBurnsUnlessItIsBrokenOff()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(0, 15);
        List<string> started = RecordEvents("CASTING_STARTED");
        List<string> cancelled = RecordEvents("CASTING_CANCELLED");

        Use(AbilityIds.Firebolt);
        StepUntil(() => started.Count == 1);
        // The hero is moved only after the start event has come, so that there is a cast to break
        // off. The three seconds that follow are twice the 1.5 reported at the start, so a cast
        // that went on regardless would have hit by then.
        Hero.Place(Near(8, 0));
        StepSeconds(3);
        Assert.Equal([$"1.5|{Hero.Oid:x16}|2"], started);
        Assert.Equal([$"2|{Hero.Oid:x16}"], cancelled);
        // A broken cast costs no mana and does no harm: both values still stand at their maximum.
        Assert.Equal((Own(Stats.ManaMax), wolf.Stat(Stats.HealthMax)), (Own(Stats.Mana), wolf.Stat(Stats.Health)));

        Use(AbilityIds.Firebolt);
        StepUntil(() => Manager.GetTargetEffects().Count > 0);
        Assert.Equal("Burning", Assert.Single(Manager.GetTargetEffects(wolf.Oid)).name);
        // Still one entry, the one from the first cast, so the second was not broken off.
        Assert.Single(cancelled);
    }

    [Fact]
    public void WhoeverPressesOnCastsAgainAsSoonAsTheLastCastIsOver()
    {
        EnterAs(Wizard);
        AnswerDelay = 0;
        Creature wolf = WolfAt(0, 15);
        // With 500 health the wolf outlives the bolts, and the hero does not lose the target
        // halfway through the presses.
        wolf.Set(Stats.Health, 500);
        ClientAPI.SetTarget(wolf.Oid);
        List<string> started = RecordEvents("CASTING_STARTED");
        PressFor(seconds: 3.5f);
        // Casts of 1.5 seconds pressed without a pause start at about 0, 1.5 and 3 seconds. A
        // fourth would be due at 4.5, after the 3.5 seconds are over.
        Assert.Equal(3, started.Count);

        // The third cast is still running here. Once it is interrupted, the next press has to
        // start a cast within 0.2 seconds instead of waiting for the time the old one would have
        // ended.
        Casting.Interrupt(Hero);
        PressFor(seconds: 0.2f);
        Assert.Equal(4, started.Count);

        void PressFor(float seconds)
        {
            // The end is fixed once, and each round uses the ability and then steps a tenth of a
            // second, so 3.5 seconds make about 35 presses.
            for (float end = Clock.Now + seconds; Clock.Now < end; StepSeconds(0.1f))
                Use(AbilityIds.Firebolt);
        }
    }

    [Fact]
    public void AHealIsNotLostRightAfterAShot()
    {
        EnterAs(Hunter);
        ClientAPI.SetTarget(WolfAt(0, 20).Oid);
        Hero.Set(Stats.Health, 10);
        Assert.True(Use(AbilityIds.QuickShot));
        // The heal follows so closely that the shot is barely under way. Use has to accept it, and
        // the wait below shows that it also takes effect and was not merely accepted.
        StepSeconds(0.15f);
        Assert.True(Use(AbilityIds.Mend));
        StepUntil(() => Own(Stats.Health) > 10 + Own(Stats.HealthMax) / 3, 3);
    }

    [Fact]
    public void BuffsAndTogglesChangeStatsUntilTheyAreRemoved()
    {
        EnterAs(Warrior);
        int attack = Own(Stats.Attack);
        Use(AbilityIds.Might);
        StepSeconds(1.2f + AnswerDelay);
        Use(AbilityIds.Guard);
        StepSeconds(1.2f + AnswerDelay);
        Assert.True(Manager.isToggleActive(AbilityIds.Guard));
        // The two effects add up: one gives 4 attack and the other takes 2, so the hero ends 2
        // above the starting value.
        Assert.Equal(attack + 4 - 2, Own(Stats.Attack));
        // The two pauses take 2.4 seconds and twice the answer delay. Of a 30 second effect about
        // 27.6 seconds are then left, less the delays, with 0.3 seconds of room on either side.
        Assert.InRange(Manager.PlayerEffects[0].expiration - Clock.Now, 27.3f - 2 * AnswerDelay, 27.9f);

        // The two effects end in different ways: the buff is removed by request, the stance by
        // using its ability a second time.
        Manager.RemoveBuff(Manager.PlayerEffects[0], 0);
        Use(AbilityIds.Guard);
        AwaitAnswer();

        Assert.Empty(Manager.PlayerEffects);
        Assert.False(Manager.isToggleActive(AbilityIds.Guard));
        Assert.Equal(attack, Own(Stats.Attack));
    }

    [Fact]
    public void TheAreaMarkerFollowsThePointerAndFiresOrCancels()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(1, 9);
        Player.Hover(OnScreen(Near(-3, 23)));
        // The aim begins while the mouse button is down. Letting go of that button at the end of
        // the block must not count as the click that cancels it.
        using (Player.Holding(Key.Mouse1))
            Use(AbilityIds.Firestorm);
        Assert.True(Manager.isAbilityAoe);
        AoeAbilityObject marker = Manager.Area.AoeObject!.Require<AoeAbilityObject>();

        // The marker takes its place from the pointer during a step, so its state is read only
        // after one. At 23 ahead the spot is out of range, and the negative half of the marker
        // shows.
        Player.Hover(OnScreen(Near(-3, 23)));
        Step();
        Assert.Equal((false, true), (marker.posivive!.Active, marker.nagative!.Active));
        Screenshot("area-out-of-range");
        // Dragging with the button held is not a click, so the aim survives it. The plain right
        // click after it ends the aim, removes the marker and sends no command.
        Player.DragBy(OnScreen(Near(-3, 23)), new(20, 0), Key.Mouse1);
        Assert.True(Manager.isAbilityAoe);
        Player.RightClick(OnScreen(Near(-3, 23)));
        Assert.False(Manager.isAbilityAoe || marker.Owner.Active);
        Assert.Empty(Received.Commands);

        Player.RightClick("Action bar > Slot[2]");
        Player.Hover(OnScreen(Near(0, 8)));
        Step();
        Assert.True(Vector3.Distance(Manager.Area.AoeObject!.Position, Near(0, 8)) < 0.5f);
        Assert.True(Manager.Area.AoeObject.FindChild("posivive")!.Active);
        Screenshot("area-in-range");
        // The wolf is targeted before the double click so that the check can tell whether the
        // second click, which comes when the aim is already spent, went through to the world and
        // changed the target.
        ClientAPI.SetTarget(wolf.Oid);
        Player.DoubleClick(OnScreen(Near(0, 8)));
        Assert.Equal(wolf.Oid, ClientAPI.GetTargetOid());
        StepUntil(() => wolf.Stat(Stats.Health) < wolf.Stat(Stats.HealthMax));
        // Two clicks make one command. Only its beginning is compared, as the rest depends on
        // where the pointer met the ground.
        Assert.StartsWith("/abilityloc 6 ", Assert.Single(Received.Commands));
    }

    [Fact]
    public void WhoeverTurnsToSomethingElseNoLongerAimsAndCastsNothingByTheNextClick()
    {
        EnterAs(Wizard);
        AimAndThen(() => Player.Press(Key.Escape));
        // Escape is used up by ending the aim and does not open the options as well.
        Assert.False(Dornwix.UGUIGameOptions.Instance!.showing);
        AimAndThen(() => Player.Click("Action bar > Slot[8]"));
        AimAndThen(() => Player.RightClick("Chat"));
        AimAndThen(() => Player.Press(Key.Digit5));
        AimAndThen(() => Combat.Damage(WolfAt(2, 2), Hero, 1000));
        // In five rounds one command goes out, which belongs to one of the turns themselves. The
        // aimed ability is never sent.
        Assert.Equal(["/ability 10 -1 -1"], Received.Commands);

        // Opens the aim with a double click, whose second click must neither fire nor cancel it,
        // and checks that it still stands after a second. The last second after the turn gives a
        // stray cast time to appear among the commands.
        void AimAndThen(Action turn)
        {
            Player.DoubleClick("Action bar > Slot[2]");
            StepSeconds(1);
            Assert.True(Manager.isAbilityAoe);
            turn();
            StepUntil(() => !Manager.isAbilityAoe);
            StepSeconds(1);
        }
    }

    [Fact]
    public void NobodyIsAimedAtWhoWasLeftInAnotherSceneOrStillWaitsForAModel()
    {
        EnterAs(Warrior);
        // This wolf stands within reach in the scene the hero is about to leave. A search that
        // still knew it would pick it as the target.
        WolfAt(0, 3);
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        // The large skip holds back the building of models, so the new wolf stays a node without a
        // body. The scene is set before it is spawned, and the wait makes sure the client knows of
        // it before Strike looks for a target.
        Client.mobLoadFrameSkip = 1000;
        Creature late = Creature.Wolf(Hero.Position);
        late.Scene = WorldScene.Hollow;
        StandIn.World.Spawn(late);
        StepUntil(() => World.GetObjectNode(late.Oid) is { CreatedGo: false });
        Use(AbilityIds.Strike);
        Assert.Equal(ZuvanWorldManager.NoTarget, ClientAPI.GetTargetOid());
    }

    [Fact]
    public void AnAimEndsWithItsScene()
    {
        EnterAs(Wizard);
        Use(AbilityIds.Firestorm);
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        Assert.False(Manager.isAbilityAoe);
    }

    [Fact]
    public void ACastLeavesNoPoseBehindWhenTheAttackBeforeItIsLetGo()
    {
        EnterAs(Wizard);
        WolfAt(0, 8);
        Animator figure = World.Player!.GameObject!.GetInChildren<Animator>()!;
        using (Player.Holding(Key.Space))
        {
            StepUntil(() => figure.GetBool("Combo"));
            StepSeconds(0.5f);
            Use(AbilityIds.Firebolt);
            // Space is let go while the bolt is still being cast. Ending the attack must leave the
            // casting pose alone, and five seconds later neither of the two poses may remain.
            StepSeconds(0.4f);
        }

        Assert.True(figure.GetBool("Casting"));
        StepSeconds(5);
        Assert.False(figure.GetBool("Casting") || figure.GetBool("Combo"));
    }

    [Fact]
    public void AHeldAttackStrikesWhomARefusedAbilityHasFound()
    {
        EnterAs(Warrior);
        Creature first = WolfAt(0, 2), next = WolfAt(0.5f, 12);
        ClientAPI.SetTarget(first.Oid);
        using (Player.Holding(Key.Space))
        {
            StepSeconds(1);
            StandIn.World.Feature<Combat>().Damage(Hero, first, 1000);
            StepSeconds(1);
            // The second wolf is brought within reach of a blow, and without mana the throw is
            // refused. The search for a target still selects it, so the damage awaited below can
            // only come from the attack that is still held.
            next.Position = first.Position;
            Hero.Set(Stats.Mana, 0);
            StepSeconds(1);
            Use(AbilityIds.Throw);
            Assert.Equal(next.Oid, ClientAPI.GetTargetOid());
            StepUntil(() => next.Stat(Stats.Health) < next.Stat(Stats.HealthMax), 4);
        }
    }

    /// <summary>
    /// The counterpart to the refused throw: here the ability can be paid for, and the held attack
    /// must not break the cast off. The burning effect on the second wolf proves that the bolt was
    /// finished.
    /// </summary>
    [Fact]
    public void AHeldAttackLeavesTheCastAloneThatHasFoundATarget()
    {
        EnterAs(Wizard);
        Creature first = WolfAt(0, 8), next = WolfAt(0.5f, 14);
        ClientAPI.SetTarget(first.Oid);
        using (Player.Holding(Key.Space))
        {
            StepSeconds(1);
            StandIn.World.Feature<Combat>().Damage(Hero, first, 1000);
            StepSeconds(1);
            Use(AbilityIds.Firebolt);
            Assert.Equal(next.Oid, ClientAPI.GetTargetOid());
            StepUntil(() => Manager.GetTargetEffects(next.Oid).Exists(effect => effect.name == "Burning"), 4);
        }
    }

    [Fact]
    public void WithoutATargetAnAbilityFindsAnAttackerAndNobodyElseBehindTheHero()
    {
        EnterAs(Wizard);
        Creature peaceful = WolfAt(0, -8), attacker = WolfAt(0, -14);
        Use(AbilityIds.Spark);
        Player.WaitFor("You have no target");
        // Both wolves stand behind the hero, the peaceful one nearer, at 8 against 14. The first
        // Spark found neither; once provoked, the farther one is found, so attacking counts for
        // more than distance.
        StandIn.World.Feature<Creatures>().Provoke(attacker, Hero);
        StepSeconds(0.5f);
        Use(AbilityIds.Spark);
        StepUntil(() => attacker.Stat(Stats.Health) < attacker.Stat(Stats.HealthMax));
        Assert.Equal(peaceful.Stat(Stats.HealthMax), peaceful.Stat(Stats.Health));
    }

    [Fact]
    public void AnAttackLetsAChargeFly()
    {
        EnterAs(Wizard);
        ClientAPI.SetTarget(WolfAt(0, 14).Oid);
        int mana = Own(Stats.Mana);
        Use(AbilityIds.ArcaneLance);
        StepSeconds(1);
        Player.Press(Key.Space);
        AwaitAnswer();
        // The charge is paid for once, with 14 mana, and -1 means that no power-up is running.
        Assert.Equal((mana - 14, -1), (Own(Stats.Mana), Manager.abilityPowerUp));
    }

    [Fact]
    public void AChargeThatBeginsAfterItsKeyWasLetGoFliesAtOnce()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(0, 14);
        ClientAPI.SetTarget(wolf.Oid);
        // The bolt keeps the hero busy, so the charge whose key is tapped next cannot begin at
        // once.
        Use(AbilityIds.Firebolt);
        StepUntil(() => Casting.IsBusy(Hero));
        // The key is reckoned from the place of the ability on the bar: index 0 gives Digit1,
        // index 3 gives Digit4. This needs the ability to be on the first bar.
        Host.Input.Tap(Key.Digit1 + Actions.Instance!.PlayerActions[0].FindIndex(
            action => action.actionObject is ZuvanAbility { id: AbilityIds.ArcaneLance }));
        StepSeconds(0.5f);
        Casting.Interrupt(Hero);
        int mana = Hero.Stat(Stats.Mana);
        // The charge now begins although no key is down, so nobody is there to let go of it. The
        // client has to release it by itself, which shows in the mana spent and the hero no longer
        // being busy.
        NetworkAPI.SendTargetedCommand(wolf.Oid, $"/ability {AbilityIds.ArcaneLance}");
        StepSeconds(0.5f);
        Assert.True(Hero.Stat(Stats.Mana) < mana && !Casting.IsBusy(Hero));
    }

    [Fact]
    public void APowerUpHitsHarderWhenHeldAndReleasesItself()
    {
        EnterAs(Hunter);
        Creature wolf = WolfAt(0, 12);
        wolf.Set(new Props { [Stats.Health] = 500, [Stats.HealthMax] = 500 });
        List<string> started = RecordEvents("START_POWER_UP");
        List<string> ended = RecordEvents("CANCEL_POWER_UP");

        Use(AbilityIds.PowerShot);
        StepSeconds(0.2f);
        // The second use, 0.2 seconds after the first, releases the charge. This weak shot is the
        // measure for the full one.
        Use(AbilityIds.PowerShot);
        StepSeconds(7);
        int tapped = 500 - wolf.Stat(Stats.Health);
        Use(AbilityIds.PowerShot);
        StepSeconds(1.8f);
        // Two commands came from the tap and one from the new charge. The fourth is sent without a
        // further use, between 1.8 and 2.8 seconds after the charge began.
        Assert.Equal(3, Received.Commands.Count);
        StepSeconds(1);

        Assert.Equal(4, Received.Commands.Count);
        Assert.Equal(["7|2000", "7|2000"], started);
        Assert.Equal((2, -1), (ended.Count, Manager.abilityPowerUp));
        // The full charge does 2.5 times the damage of the tap, give or take 2: a tap of 20 would
        // allow 48 to 52.
        Assert.Equal(tapped * 2.5, 500 - tapped - wolf.Stat(Stats.Health), 2.0);
    }

    [Fact]
    public void AComboStrikesUntilItIsReleasedAndTheRepeatedCommandDoesNotRestartIt()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0, 3);

        // It would end a combo for which no key is held.
        ComboController.Instance!.Enabled = false;
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/ability2 12");
        StepSeconds(2);
        Assert.True(World.Player!.CheckBooleanProperty("isPlayingCombo"));

        // The repeat is sent right behind the removal, as from a client that has not yet heard of
        // the end. It must not start the combo again.
        Manager.RemoveBuff(Manager.PlayerEffects.Single(effect => effect.name == "isPlayingCombo"), 0);
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/ability2 12");
        Step(2);
        int health = wolf.Stat(Stats.Health);
        StepSeconds(2);

        // The wolf has been hurt but is alive, so its steady health over the last two seconds
        // means that the blows have stopped, not that it is dead.
        Assert.InRange(health, 1, wolf.Stat(Stats.HealthMax) - 1);
        Assert.Equal(health, wolf.Stat(Stats.Health));
        Assert.False(World.Player.CheckBooleanProperty("isPlayingCombo"));
    }

    [Fact]
    public void AShieldTakesBlowsUntilItBreaks()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(0, 20);
        List<(int, int)> states = [];
        Listener().ListenToServer("shieldUpdate", shield => states.Add((shield.Int("sCur"), shield.Int("cCur"))));
        Use(AbilityIds.Barrier);
        AwaitAnswer();

        Combat.Damage(wolf, Hero, 30);
        Combat.Damage(wolf, Hero, 30);
        AwaitAnswer();

        // The shield starts at 40 and the first blow of 30 leaves 10. The second uses up those 10
        // and breaks it, and the other 20 go to the hero's health.
        Assert.Equal([(40, 6), (10, 5), (0, 0)], states);
        Assert.Equal(Own(Stats.HealthMax) - 20, Own(Stats.Health));
    }

    [Fact]
    public void APetAttacksOnCommandAndATrapBitesWhatComes()
    {
        EnterAs(Hunter);
        Use(AbilityIds.Snare);
        StepSeconds(1.5f);
        Assert.NotNull(Scenes.Find("Snare/Snare(Clone)"));
        Use(AbilityIds.CallWolf);
        StepUntil(() => World.Player!.CheckBooleanProperty("hasPet"));
        WorldObject pet = Pets.PetOf(Hero)!;
        AwaitNode(pet);
        StandIn.World.Feature<Progression>().SetLevel(Hero, 3);
        StepUntil(() => World.GetObjectNode(pet.Oid)!.Properties.Int(Stats.Level) == 3, 1);
        Creature wolf = WolfAt(0, 10);
        Screenshot("pet-and-trap");

        NetworkAPI.SendTargetedCommand(wolf.Oid, "/petCommand passive");
        // One point of damage draws the wolf towards the hero and over the trap. The bleeding is
        // the trap's work, since the passive pet is still out of combat.
        Combat.Damage(Hero, wolf, 1);
        StepUntil(() => Manager.GetTargetEffects(wolf.Oid).Exists(effect => effect.name == "Bleeding"));
        Assert.False(pet.Is(Stats.InCombat));
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/petCommand attack");
        StepUntil(() => wolf.IsDead, 30);
        Assert.True(Hero.Stat(Stats.Experience) > 0);

        NetworkAPI.SendTargetedCommand(wolf.Oid, "/petCommand despawn");
        StepUntil(() => World.GetObjectNode(pet.Oid) is null && Scenes.Find("Snare") is null);
    }
}
