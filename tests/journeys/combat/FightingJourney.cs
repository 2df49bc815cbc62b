namespace Vorlesk.Journeys;

public sealed class FightingJourney : FightJourney
{
    [Fact]
    public void AnInstantAbilityPicksTheWolfInFrontAndThenCoolsDown()
    {
        EnterAs(Warrior);
        WolfAt(3, 0);
        Creature wolf = WolfAt(0, 3);
        List<string> events = RecordEvents("COMBAT_EVENT");
        int mana = Own(Stats.Mana);

        Assert.True(Use(AbilityIds.Strike));
        Step(3);
        Assert.False(Use(AbilityIds.Strike));
        Assert.Equal(wolf.Oid, ClientAPI.GetTargetOid());
        Assert.Equal(mana - 4, Own(Stats.Mana));
        StepUntil(() => events.Count > 0);

        Assert.Equal(["/ability 1 -1 -1"], Received.Commands);
        int damage = wolf.Stat(Stats.HealthMax) - ClientAPI.GetTargetObject()!.Properties.Int(Stats.Health);
        Assert.Equal($"CombatDamage|{Hero.Oid:x16}|{wolf.Oid:x16}|{damage}|-1|1|-1|-1|physical", events[0]);
        StepUntil(() => Own(Stats.Health) < Own(Stats.HealthMax));
    }

    [Fact]
    public void ACriticalBlowOnABoarLogsNoError()
    {
        EnterAs(Warrior);
        Creature boar = Creature.Boar(Near(0, 3));
        Show(boar);
        List<string> events = RecordEvents("COMBAT_EVENT");

        Combat.Damage(Hero, boar, 1, new(School.Physical, IsCritical: true));

        StepUntil(() => events.Exists(happened => happened.StartsWith("CombatDamageCritical")));
    }

    [Theory]
    [InlineData(Warrior)]
    [InlineData(Assassin)]
    [InlineData(Wizard)]
    [InlineData(Shaman)]
    [InlineData(Hunter)]
    public void ANewCharacterBeatsAWolfWithTheFirstSlotAlone(int aspect)
    {
        EnterAs(aspect);
        Creature wolf = WolfAt(0, aspect is Warrior or Assassin ? 3 : 14);
        float began = Clock.Now;

        while (!wolf.IsDead && Clock.Now < began + 20)
        {
            Actions.Instance!.PlayerActions[0][0].Activate();
            StepSeconds(0.25f);
        }

        Assert.True(wolf.IsDead);
        Assert.InRange(Clock.Now - began, 4, 16);
        Assert.InRange(Own(Stats.Health), Own(Stats.HealthMax) / 3, Own(Stats.HealthMax) - 1);
        StepUntil(() => Own(Stats.Experience) > 0, withinSeconds: 0.2f);
    }

    [Fact]
    public void ASlainWolfCanBeLootedAndComesBackWhole()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0, 3);

        Combat.Damage(Hero, wolf, 1000);
        Step(2);
        Assert.True(World.GetObjectNode(wolf.Oid)!.CheckBooleanProperty(Stats.Dead));
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/getLootList");
        StepUntil(() => Inventory.Required.loot.Count > 0);
        StepUntil(() => World.GetObjectNode(wolf.Oid) is null, 60);

        ZuvanObjectNode back = AwaitNode(wolf);
        Assert.False(back.CheckBooleanProperty(Stats.Dead) || back.CheckBooleanProperty("lootable"));
        Assert.Equal(wolf.Stat(Stats.HealthMax), back.Properties.Int(Stats.Health));
    }

    [Fact]
    public void ATimedCastHitsAndBurnsUnlessItIsBrokenOff()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(0, 15);
        (List<string> started, List<string> cancelled) = (RecordEvents("CASTING_STARTED"), RecordEvents("CASTING_CANCELLED"));

        Use(AbilityIds.Firebolt);
        StepUntil(() => started.Count == 1);
        Hero.Place(Near(8, 0));
        StepSeconds(3);
        Assert.Equal([$"1.5|{Hero.Oid:x16}|2"], started);
        Assert.Equal([$"2|{Hero.Oid:x16}"], cancelled);
        Assert.Equal((Own(Stats.ManaMax), wolf.Stat(Stats.HealthMax)), (Own(Stats.Mana), wolf.Stat(Stats.Health)));

        Use(AbilityIds.Firebolt);
        StepUntil(() => Manager.GetTargetEffects().Count > 0);
        Assert.Equal("Burning", Assert.Single(Manager.GetTargetEffects(wolf.Oid)).name);
        Assert.Single(cancelled);
    }

    [Fact]
    public void BuffsAndTogglesChangeStatsUntilTheyAreRemoved()
    {
        EnterAs(Warrior);
        int attack = Own(Stats.Attack);
        Use(AbilityIds.Might);
        StepSeconds(1);
        Use(AbilityIds.Guard);
        StepSeconds(1);
        Assert.True(Manager.isToggleActive(AbilityIds.Guard));
        Assert.Equal(attack + 4 - 2, Own(Stats.Attack));
        Assert.Equal(28, Manager.PlayerEffects[0].expiration - Clock.Now, 0.2);

        Manager.RemoveBuff(Manager.PlayerEffects[0], 0);
        Use(AbilityIds.Guard);
        Step(3);

        Assert.Empty(Manager.PlayerEffects);
        Assert.False(Manager.isToggleActive(AbilityIds.Guard));
        Assert.Equal(attack, Own(Stats.Attack));
    }

    [Fact]
    public void TheAreaMarkerFollowsThePointerAndFiresOrCancels()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(1, 9);
        Vector2 OnScreen(Vector3 point) => Camera.Main!.WorldToScreen(point).AsVector2();
        Use(AbilityIds.Firestorm);
        AoeAbilityObject marker = Manager.AoeObject!.Require<AoeAbilityObject>();

        Player.Hover(OnScreen(Near(-3, 23)));
        Step();
        Assert.Equal((false, true), (marker.posivive!.Active, marker.nagative!.Active));
        Screenshot("area-out-of-range");
        Player.RightClick(OnScreen(Near(-3, 23)));
        Assert.False(Manager.isAbilityAoe || marker.Owner.Active);
        Assert.Empty(Received.Commands);

        Use(AbilityIds.Firestorm);
        Player.Hover(OnScreen(Near(0, 8)));
        Step();
        Assert.True(Vector3.Distance(Manager.AoeObject!.Position, Near(0, 8)) < 0.5f);
        Assert.True(Manager.AoeObject.FindChild("posivive")!.Active);
        Screenshot("area-in-range");
        Player.Click(OnScreen(Near(0, 8)));
        StepUntil(() => wolf.Stat(Stats.Health) < wolf.Stat(Stats.HealthMax));
        Assert.StartsWith("/abilityloc 6 ", Assert.Single(Received.Commands));
    }

    [Fact]
    public void APowerUpHitsHarderWhenHeldAndReleasesItself()
    {
        EnterAs(Hunter);
        Creature wolf = WolfAt(0, 12);
        wolf.Set(new Props { [Stats.Health] = 500, [Stats.HealthMax] = 500 });
        (List<string> started, List<string> ended) = (RecordEvents("START_POWER_UP"), RecordEvents("CANCEL_POWER_UP"));

        Use(AbilityIds.PowerShot);
        StepSeconds(0.2f);
        Use(AbilityIds.PowerShot);
        StepSeconds(7);
        int tapped = 500 - wolf.Stat(Stats.Health);
        Use(AbilityIds.PowerShot);
        StepSeconds(1.8f);
        Assert.Equal(3, Received.Commands.Count);
        StepSeconds(1);

        Assert.Equal(4, Received.Commands.Count);
        Assert.Equal(["7|2000", "7|2000"], started);
        Assert.Equal((2, -1), (ended.Count, Manager.abilityPowerUp));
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

        Manager.RemoveBuff(Manager.PlayerEffects.Single(effect => effect.name == "isPlayingCombo"), 0);
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/ability2 12");
        Step(2);
        int health = wolf.Stat(Stats.Health);
        StepSeconds(2);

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
        Step(2);

        Combat.Damage(wolf, Hero, 30);
        Combat.Damage(wolf, Hero, 30);
        Step(2);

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
        Creature wolf = WolfAt(0, 10);
        Screenshot("pet-and-trap");

        NetworkAPI.SendTargetedCommand(wolf.Oid, "/petCommand passive");
        Combat.Damage(Hero, wolf, 1);
        StepUntil(() => Manager.GetTargetEffects(wolf.Oid).Exists(effect => effect.name == "Bleeding"));
        Assert.False(pet.Is(Stats.InCombat));
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/petCommand attack");
        StepUntil(() => wolf.IsDead, 30);
        Assert.True(Hero.Stat(Stats.Experience) > 0);

        NetworkAPI.SendTargetedCommand(wolf.Oid, "/petCommand despawn");
        StepUntil(() => World.GetObjectNode(pet.Oid) is null && Scenes.Find("Snare") is null);
    }

    [Fact]
    public void AFallenHeroWaitsToRiseOnTheSpotOrGoesBackAtOnce()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0, 3);
        Vector3 meadow = Hero.Position;
        Hero.Set(Stats.Health, 1);
        Use(AbilityIds.Strike);
        StepUntil(() => Hero.IsDead);

        NetworkAPI.SendTargetedCommand(Hero.Oid, "/release 1");
        StepSeconds(Actions.Instance!.ReleaseCooldown);
        Assert.True(World.Player!.CheckBooleanProperty(Stats.Dead));
        Assert.Equal(wolf.Stat(Stats.HealthMax), wolf.Stat(Stats.Health));
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/release 1");
        StepUntil(() => !World.Player.CheckBooleanProperty(Stats.Dead));
        Assert.True(Hero.DistanceTo(meadow) < 1);

        Combat.Damage(wolf, Hero, 1000);
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/release");
        StepSeconds(1);
        Assert.True(Vector3.Distance(World.Player.Position, WorldScene.Valley.Arrival) < 1);
        Assert.Equal(Own(Stats.HealthMax), Own(Stats.Health));
    }

    [Fact]
    public void ADuelIsAnsweredInTheDialogAndEndsWithoutADeath()
    {
        EnterAs(Warrior);
        var rival =
            new WorldObject("<b>Rook", "Characters/Elf_Male_Warrior") { Type = ObjectNodeType.User, Position = Near(0, 5) };
        Show(rival);
        (List<string> announced, List<string> chat) = (RecordEvents("ANNOUNCEMENT"), RecordEvents("CHAT_MSG_SYSTEM"));

        StandIn.World.Feature<Duels>().Challenge(rival, Hero);
        Player.WaitFor("<b>Rook has challenged you to a Duel. Do you accept the challenge?");
        Screenshot("duel-challenge");
        Player.Click("Yes");
        StepUntil(() => Own(Stats.Health) < Own(Stats.HealthMax));
        Combat.Damage(Hero, rival, 1000);
        Step(2);

        Assert.Equal(["3", "2", "1", "Fight!", "Victory!"], announced);
        Assert.Contains("Maren has defeated <lt>b>Rook in a duel|System|", chat);
        Assert.False(rival.IsDead || Combat.CanHarm(Hero, rival));
    }

    [Fact]
    public void AMakeBelievePlayerStopsForADuelWinsItAndRunsOn()
    {
        EnterAs(Warrior);
        var rival = new Traveller("Rook", "Characters/Elf_Male_Warrior", Near(0, 6), Near(9, 6));
        AwaitNode(StandIn.World.Feature<Population>().Add(rival));
        List<string> announced = RecordEvents("ANNOUNCEMENT");

        NetworkAPI.SendTargetedCommand(rival.Oid, "/duel");
        StepUntil(() => announced.Contains("Defeat!"), 60);

        Assert.Equal((1, false), (Own(Stats.Health), Hero.IsDead));
        StepUntil(() => rival.DistanceTo(Near(9, 6)) < 1);
    }

    [Fact]
    public void AStruckWolfRunsUpAndFacesTheHeroOnScreen()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(5, 18);
        SceneObject body = World.GetObjectNode(wolf.Oid)!.GameObject!;

        Use(AbilityIds.Spark);
        StepSeconds(2.5f);
        Screenshot("wolf-comes");
        StepUntil(() => Own(Stats.Health) < Own(Stats.HealthMax));
        StepSeconds(0.5f);
        Screenshot("wolf-bites");

        Vector3 toHero = World.Player!.Position - body.Position;
        Assert.InRange(toHero.Length(), 1, 2.5f);
        Assert.True(Vector3.Dot(body.Forward, toHero.Normalized) > 0.9f);
    }

    [Fact]
    public void AWeaponsOwnKeyUsesTheAbilityThatItGrants()
    {
        EnterAs(Shaman);
        Creature wolf = WolfAt(0, 12);
        ZuvanSettings.Required.GetKeySettings().AdditionalActions("Weapon skill")!.key = Key.T;

        Player.Hold(Key.T, 1);
        StepUntil(() => wolf.Stat(Stats.Health) < wolf.Stat(Stats.HealthMax));

        Assert.Equal(["/ability 22 -1 -1", "/ability 22 -1 -1"], Received.Commands);
    }

    [Fact]
    public void LevelsTalentsAndBarsAreKeptAcrossARestart()
    {
        EnterAs(Warrior);
        int strength = Own("strength");
        StandIn.World.Feature<Progression>().Award(Hero, Own(Stats.ExperienceMax) + 7);
        Skills.Instance!.IncreaseSkill(SkillIds.Strength);
        Actions.Instance!.SetAction(1, 4, Manager.GetAbility(AbilityIds.Strike), true, 0, 0);
        Step(3);

        Restart();
        EnterAs(Warrior);

        Assert.Equal((2, 7, strength + 2), (Own(Stats.Level), Own(Stats.Experience), Own("strength")));
        Assert.Equal((1, 5), (Skills.Instance.GetPlayerSkillLevel("Strength"), Skills.Instance.CurrentTalentPoints));
        Assert.Equal(ActionType.None, Actions.Instance.PlayerActions[0][0].actionType);
        Assert.Equal("Strike", Actions.Instance.PlayerActions[1][4].actionObject!.name);
    }
}
