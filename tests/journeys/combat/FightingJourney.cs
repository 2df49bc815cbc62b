/*
 * Fights on the meadow and checks the outcome both in the world's own state and in what the client
 * shows: targeting, cooldowns, combat events, loot, death, weapon keys and saved progress. The
 * tests that play a fight activate slots or abilities and step the clock, with ranges for its
 * length and for the health left. The gear test instead lets Fight exchange blows directly,
 * without stepping the clock, and compares the figures of FightAtEachLevel for ever better
 * equipment. World-side values come from Hero and the creatures, client-side ones from Own and
 * World.
 */
namespace Vorlesk.Journeys;

public sealed class FightingJourney : FightJourney
{
    public static TheoryData<int> Classes => [Warrior, Assassin, Wizard, Shaman, Hunter];

    [Fact]
    public void AnInstantAbilityPicksTheWolfInFrontAndThenCoolsDown()
    {
        EnterAs(Warrior);
        // The nearest wolf is killed first and another stands to the right, so the ability must
        // pass over both a corpse and a living wolf that isn't in front.
        Combat.Damage(Hero, WolfAt(0, 2.5f), 1000);
        WolfAt(3, 0);
        Creature wolf = WolfAt(0, 3);
        List<string> events = RecordEvents("COMBAT_EVENT");
        int mana = Own(Stats.Mana);

        Assert.True(Use(AbilityIds.Strike));
        // The cooldown has to have reached the client before the second use, which is then refused
        // there: the commands received below hold just one entry.
        StepUntil(() => Manager.GetAbility(AbilityIds.Strike)!.GetLongestActiveCooldown() is not null);
        Assert.False(Use(AbilityIds.Strike));
        Assert.Equal(wolf.Oid, ClientAPI.GetTargetOid());
        Assert.Equal(mana - 4, Own(Stats.Mana));
        StepUntil(() => events.Count > 0);

        Assert.Equal(["/ability 1 -1 -1"], Received.Commands);
        // The damage is the world's maximum health less the health that the client knows, so the
        // event must agree with both sides.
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
    [MemberData(nameof(Classes))]
    public void ANewCharacterBeatsAWolfWithTheFirstSlotAlone(int aspect)
    {
        EnterAs(aspect);
        // Warrior and Assassin start within reach at 3 metres, the other classes at 14.
        Creature wolf = WolfAt(0, aspect is Warrior or Assassin ? 3 : 14);
        float began = Clock.Now;

        // The slot is tried four times a second, more often than it can fire, so the ability's own
        // timing sets the pace; the 20 seconds only stop a fight that would not end.
        while (!wolf.IsDead && Clock.Now < began + 20)
        {
            Actions.Instance!.PlayerActions[0][0].Activate();
            StepSeconds(0.25f);
        }

        Assert.True(wolf.IsDead);
        Assert.InRange(Clock.Now - began, 4, 16);
        // The upper bound is one below full health, so the wolf must have wounded the hero; with
        // 100 health, 33 to 99 would pass.
        Assert.InRange(Own(Stats.Health), Own(Stats.HealthMax) / 3, Own(Stats.HealthMax) - 1);
        StepUntil(() => Own(Stats.Experience) > 0, withinSeconds: 0.7f);
    }

    [Theory]
    [MemberData(nameof(Classes))]
    public void ABanditFallsToSeveralAbilitiesAndKillsWhoeverStandsStill(int aspect)
    {
        // The level is set before entering, so that the hero comes into the world with it.
        TheCharacter().Properties[Stats.Level] = 4;
        EnterAs(aspect);
        Creature bandit = Creature.Bandit(Near(0, 3)), next = Creature.Bandit(Near(4, 3));
        Show(bandit);
        ClientAPI.SetTarget(bandit.Oid);
        float began = Clock.Now;
        // The slot alternates 0, 1, 0, 1, so an ability that is cooling down leaves room for the
        // other one.
        for (int slot = 0; !bandit.IsDead && !Hero.IsDead; slot = 1 - slot)
        {
            Actions.Instance!.PlayerActions[0][slot].Activate();
            StepSeconds(0.25f);
        }

        Assert.InRange(Clock.Now - began, 5, 11);
        Assert.InRange(Hero.Stat(Stats.Health), Hero.Stat(Stats.HealthMax) / 4, Hero.Stat(Stats.HealthMax) - 1);
        Show(next);
        // The hero is healed and from here on does nothing, so his death is the second bandit's
        // work alone.
        Hero.Set(Stats.Health, Hero.Stat(Stats.HealthMax));
        StandIn.World.Feature<Creatures>().Provoke(next, Hero);
        StepUntil(() => Hero.IsDead, 25);
    }

    [Theory]
    [InlineData(Warrior, MarketRows.DuellistsBlade)]
    [InlineData(Assassin, MarketRows.Kris)]
    [InlineData(Wizard, MarketRows.Starcaller)]
    [InlineData(Shaman, MarketRows.SpiritRod)]
    [InlineData(Hunter, MarketRows.StalkersBow)]
    public void GearHelpsAgainstFoesOfOnesOwnLevelButLeavesThemFights(int aspect, int betterWeapon)
    {
        EnterAs(aspect);
        // This is the hero's saved equipment itself; changes to it count only after Redress, which
        // FightAtEachLevel calls first.
        Dictionary<string, Item> worn = Hero.Saved<Belongings>().Worn;
        (int Blows, int Damage, float Wound)[] plain = FightAtEachLevel();
        worn["Main Hand"] = worn["Main Hand"] with { Template = betterWeapon };
        (int Blows, int Damage, float Wound)[] armed = FightAtEachLevel();
        for (int level = 1; level <= 9; level++)
        {
            (int blow, int defence) = Shown();
            // Weapon and chest go up together, and each step must add 2 to both figures shown,
            // which makes 18 over the nine levels.
            worn["Main Hand"].EnchantLevel = worn["Chest"].EnchantLevel = level;
            StandIn.World.Feature<Equipment>().Redress(Hero);
            Assert.Equal((blow + 2, defence + 2), Shown());
        }

        // The loop left both pieces at level 9. Only the weapon keeps an enchantment now, so that
        // its effect on damage is measured by itself.
        worn["Main Hand"].EnchantLevel = 3;
        worn["Chest"].EnchantLevel = 0;
        (int Blows, int Damage, float Wound)[] enchanted = FightAtEachLevel();
        foreach (Item item in worn.Values)
        {
            item.EnchantLevel = 3;
            item.Bonuses = new()
            {
                ["attack_value"] = 6,
                ["average_damage_percentage"] = 6,
                ["anti_monsters_percentage"] = 12,
                ["strength"] = 12,
                ["vitality"] = 12,
            };
        }

        (int Blows, int Damage, float Wound)[] best = FightAtEachLevel();

        // Nine levels cost 36 gold a piece, and so may spare one blow more.
        foreach (Item item in worn.Values)
            item.EnchantLevel = 9;
        (int Blows, int Damage, float Wound)[] dearest = FightAtEachLevel();

        // Index 0 stands for level 1. If plain gear needs 4 blows there, the best must need
        // exactly 3 and the dearest 2 or 3; a plain wound of 0.3 must shrink to between 0.075 and
        // 0.2.
        for (int level = 0; level < plain.Length; level++)
        {
            Assert.InRange(armed[level].Damage, plain[level].Damage * 1.08f, plain[level].Damage * 1.5f);
            Assert.InRange(enchanted[level].Damage, armed[level].Damage + 1, best[level].Damage - 1);
            Assert.InRange(plain[level].Blows, 4, 8);
            Assert.InRange(best[level].Blows, 3, plain[level].Blows - 1);
            Assert.InRange(dearest[level].Blows, 2, best[level].Blows);
            Assert.InRange(best[level].Wound, plain[level].Wound / 4, plain[level].Wound / 1.5f);
        }
    }

    [Fact]
    public void ASlainWolfLiesForAsLongAsItIsLootedAndComesBackWhole()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0, 3);

        Combat.Damage(Hero, wolf, 1000);
        StepUntil(() => World.GetObjectNode(wolf.Oid)!.CheckBooleanProperty(Stats.Dead));
        NetworkAPI.SendTargetedCommand(wolf.Oid, "/getLootList");
        StepUntil(() => Items.Looting.loot.Count > 0);
        // Twice the usual time passes with the loot list open, and the body must still lie there.
        StepSeconds(2 * wolf.State<Rebirth>().BodySeconds);
        Assert.NotNull(World.GetObjectNode(wolf.Oid));
        // Walking 12 metres away ends the looting, after which the body may vanish.
        Hero.Place(Near(12, 0));
        StepUntil(() => World.GetObjectNode(wolf.Oid) is null, 10);

        ZuvanObjectNode back = AwaitNode(wolf);
        AwaitAnswer();
        Assert.False(back.CheckBooleanProperty(Stats.Dead) || back.CheckBooleanProperty("lootable"));
        Assert.Equal(wolf.Stat(Stats.HealthMax), back.Properties.Int(Stats.Health));
    }

    [Fact]
    public void AFallenHeroWaitsToRiseOnTheSpotOrGoesBackAtOnce()
    {
        EnterAs(Warrior);
        Creature wolf = WolfAt(0, 3);
        Vector3 meadow = Hero.Position;
        // With 1 health left, the struck wolf's answer is enough to kill the hero.
        Hero.Set(Stats.Health, 1);
        Use(AbilityIds.Strike);
        StepUntil(() => Hero.IsDead);

        // Sent too early, this request must be dropped and not kept for later: the hero is still
        // dead once the cooldown has passed, and only a second request raises him.
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/release 1");
        StepSeconds(Actions.Instance!.ReleaseCooldown);
        Assert.True(World.Player!.CheckBooleanProperty(Stats.Dead));
        Assert.Equal(wolf.Stat(Stats.HealthMax), wolf.Stat(Stats.Health));
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/release 1");
        StepUntil(() => !World.Player.CheckBooleanProperty(Stats.Dead));
        Assert.True(Hero.DistanceTo(meadow) < 1);

        Combat.Damage(wolf, Hero, 1000);
        // Without the argument there is no wait, and the hero rises at the valley's arrival point
        // instead of where he fell.
        NetworkAPI.SendTargetedCommand(Hero.Oid, "/release");
        StepSeconds(1);
        Assert.True(Vector3.Distance(World.Player.Position, WorldScene.Valley.Arrival) < 1);
        Assert.Equal(Own(Stats.HealthMax), Own(Stats.Health));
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
        // A dot product above 0.9 means that the wolf faces the hero to within about 26 degrees.
        Assert.True(Vector3.Dot(body.Forward, toHero.Normalized) > 0.9f);
    }

    [Fact]
    public void AWeaponsOwnKeyUsesTheAbilityThatItGrants()
    {
        EnterAs(Shaman);
        Creature wolf = WolfAt(0, 12);
        ZuvanSettings.Required.GetKeySettings().AdditionalActions("Weapon skill")!.key = Key.T;

        // Holding the key for a second must send the weapon's ability exactly twice.
        Player.Hold(Key.T, 1);
        StepUntil(() => wolf.Stat(Stats.Health) < wolf.Stat(Stats.HealthMax));

        Assert.Equal(["/ability 22 -1 -1", "/ability 22 -1 -1"], Received.Commands);
    }

    [Fact]
    public void TheBowsZoomEndsWithItsKeyAlsoUnderAWindowAndWithoutTheBow()
    {
        EnterAs(Hunter);
        ZuvanSettings.Required.GetKeySettings().AdditionalActions("Aim bow")!.key = Key.T;
        Player.Hover(new Vector2(700, 300));
        using (Player.Holding(Key.T))
        {
            Step(2);
            Assert.True(ClientAPI.GetInputController()!.ZoomActive);
            // Both keys are pressed while the aiming key is still down, so its release comes with
            // the bow already gone; an empty hand also satisfies the wait below.
            Player.Press(Key.I);
            Player.Press(Key.Q);
            StepUntil(() => MainHand.Item is not { subType: "Bow" });
        }

        Step(2);
        Assert.False(ClientAPI.GetInputController()!.ZoomActive);
    }

    [Fact]
    public void LevelsTalentsAndBarsAreKeptAcrossARestart()
    {
        EnterAs(Warrior);
        int strength = Own("strength");
        // The award is 7 more than the level needs, so the hero reaches level 2 with 7 experience
        // left over.
        StandIn.World.Feature<Progression>().Award(Hero, Own(Stats.ExperienceMax) + 7);
        Skills.Instance!.IncreaseSkill(SkillIds.Strength);
        // Strike moves from the first slot of bar 0 to the fifth of bar 1, which is why the old
        // slot must be empty after the restart.
        Actions.Instance!.SetAction(1, 4, Manager.GetAbility(AbilityIds.Strike), true, 0, 0);
        // The changes have to reach the world before the restart, or there would be nothing to
        // keep.
        AwaitAnswer();

        Restart();
        EnterAs(Warrior);

        Assert.Equal((2, 7, strength + 2), (Own(Stats.Level), Own(Stats.Experience), Own("strength")));
        Assert.Equal((1, 5), (Skills.Instance.GetPlayerSkillLevel("Strength"), Skills.Instance.CurrentTalentPoints));
        Assert.Equal(ActionType.None, Actions.Instance.PlayerActions[0][0].actionType);
        Assert.Equal("Strike", Actions.Instance.PlayerActions[1][4].actionObject!.name);
    }

    /// <summary>The weakest blow and the protection that the character window shows.</summary>
    (int Blow, int Defence) Shown() => (
        Math.Max(
            Hero.Stat(Stats.Attack) + Hero.Stat($"{Stats.Attack}_min"),
            Hero.Stat(Stats.MagicalAttack) + Hero.Stat($"{Stats.MagicalAttack}_min")),
        Hero.Stat(Stats.Defence));

    (int Blows, int Damage, float Wound)[] FightAtEachLevel()
    {
        // Callers edit the worn items directly, so the hero's figures are worked out again before
        // the first fight.
        StandIn.World.Feature<Equipment>().Redress(Hero);
        return
        [
            Fight(Creature.Boar, 1), Fight(Creature.Wolf, 2), Fight(Creature.Wolf, 3), Fight(Creature.Bandit, 4),
            Fight(Creature.Bandit, 5),
        ];
    }

    /// <summary>The blows that fell a foe, the health that the first takes, and the share that one in return takes.</summary>
    (int Blows, int Damage, float Wound) Fight(Func<Vector3, Creature> kind, int level)
    {
        StandIn.World.Feature<Progression>().SetLevel(Hero, level);
        Creature foe = StandIn.World.Spawn(kind(Near(0, 3)));
        AbilityRow first = StandIn.World.Feature<AbilityTable>()[CombatClass.Of(Hero).Abilities[0]];
        Combat.Strike(Hero, foe, first);
        int damage = foe.Stat(Stats.HealthMax) - foe.Stat(Stats.Health);
        Combat.Strike(foe, Hero);
        // The share is all the health that the hero lacks, so he must be at full health before the
        // foe strikes. The cast prevents integer division: 80 of 100 gives 0.2, not 1.
        float wound = 1 - Hero.Stat(Stats.Health) / (float)Hero.Stat(Stats.HealthMax);
        // The count starts at 1 for the blow already struck above; a foe that falls to three more
        // gives 4.
        int blows = 1;
        for (; !foe.IsDead; blows++)
            Combat.Strike(Hero, foe, first);
        return (blows, damage, wound);
    }
}
