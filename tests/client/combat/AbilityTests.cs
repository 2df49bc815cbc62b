/*
 * Follows abilities from the server's definitions to the commands that the client sends.
 * Definitions and effects are fed to the manager or received as messages, cooldowns and targets
 * are set up in the world, and the tests then read the manager's lists or the commands sent.
 * Definitions must have arrived before a player's abilities or effects can be resolved, so several
 * tests depend on the order of these steps.
 */
namespace Zuvan.Tests;

public sealed class AbilityTests : CombatTest
{
    /// <summary>
    /// Spaces stand for the underscores of the enum names, and text after the known name is
    /// ignored. Case counts: "Self" gives Self, while "self" falls back to Enemy, as "aoe" does to
    /// Ground.
    /// </summary>
    [Theory]
    [InlineData("Single Target (any)", "Self", TargetType.Single_Target, TargetSubType.Self)]
    [InlineData("Location x", "Friendly Or Enemy", TargetType.Location, TargetSubType.Friendly_Or_Enemy)]
    [InlineData("~ none ~", "~ none ~", TargetType.All, TargetSubType.All)]
    [InlineData("aoe", "self", TargetType.Ground, TargetSubType.Enemy)]
    public void ADefinitionIsReadFromItsKeys(string type, string side, TargetType expectedType, TargetSubType expectedSide)
    {
        var keys = new Props
        {
            ["id"] = 5,
            ["name"] = "Bolt",
            ["tooltip"] = "",
            ["icon"] = "",
            ["cost"] = 3,
            ["costP"] = 2500,
            ["costProp"] = "rage",
            ["pcost"] = 0,
            ["pcostP"] = 0,
            ["pcostProp"] = "",
            ["globancd"] = true,
            ["weaponcd"] = false,
            ["cooldT"] = "Fire",
            ["cooldL"] = 1500,
            ["reqWeap"] = "",
            ["reqReag"] = 9,
            ["dist"] = 20,
            ["castInRun"] = false,
            ["targetType"] = type,
            ["targetSubType"] = side,
            ["speed"] = 12_000,
            ["castTime"] = 250,
            ["passive"] = false,
            ["toggle"] = false,
            ["aoeType"] = "",
            ["aoePrefab"] = "",
            ["aoeRadius"] = 1,
            ["minRange"] = 0,
            ["maxRange"] = 20,
            ["date"] = 1L,
            ["punum"] = 2,
            ["pu0t"] = 700L,
            ["pu1t"] = 900L,
        };
        // The player's list comes before any definition, so it has to wait. Once the definitions
        // are complete, 5 resolves to the bolt and 404 leaves only a warning.
        Receive(Properties(PlayerOid, new() { ["abilities"] = new List<object?> { 404, 5 } }));

        // The prefix i0 marks the first definition of this answer, "num" says how many it holds,
        // and "all" that no further answer is due.
        Manager.AbilitiesPrefabHandler(
            new(keys.Select(key => KeyValuePair.Create($"i0{key.Key}", key.Value))) { ["num"] = 1, ["all"] = true });

        ZuvanAbility bolt = Assert.Single(Manager.PlayerAbilities);
        Assert.Same(bolt, Manager.GetAbility(5));
        Assert.Equal((expectedType, expectedSide), (bolt.targetType, bolt.targetSubType));
        // The server sends thousandths: 2500 becomes 2.5, and 250 milliseconds become 0.25
        // seconds. The power-up times below stay as sent.
        Assert.Equal((2.5f, 1.5f, 12f, 0.25f, true),
            (bolt.costPercentage, bolt.cooldownLength, bolt.speed, bolt.castTime, bolt.globalcd));
        Assert.Equal([700, 900], Cache.GetAbilityPrefab(5)!.powerup);
        Assert.Contains("Ability 404 does not exist", Logged.Warnings);
    }

    [Fact]
    public void ABrokenOrIncompleteAnswerDoesNotCountAsLoaded()
    {
        // The first answer has an id but none of the other keys, so reading it throws and the
        // error is logged. The second is readable, but says that more is to come. Neither may mark
        // the abilities as loaded.
        Manager.AbilitiesPrefabHandler(new() { ["num"] = 1, ["all"] = true, ["i0id"] = 1 });
        Manager.AbilitiesPrefabHandler(new() { ["num"] = 0, ["all"] = false });

        Logged.ExpectError("Exception loading ability prefab data ");
        Assert.Equal((false, 0), (Manager.AbilityLoaded, Cache.reloaded));
    }

    [Fact]
    public void EffectsAreShownOldestFirstWithoutTheHiddenOnes()
    {
        Cache.SaveEffects(new() { id = 12 });
        Cache.SaveEffects(new() { id = 13, show = false });
        Manager.EffectsPrefabHandler(Complete);
        // In each entry the first number is the effect's id, the second its stack size and the
        // last its stateid. In the third entry, 500 is the time left and 900 the length, both in
        // milliseconds. The tenth number gives the order: 5, 5, 9 puts 77 and 4 before 1, and
        // equal numbers keep their order of arrival.
        string[] entries =
            ["12,1,False,0,0,False,0,0,0,9,1", "13,1,True,0,0,True,0,0,0,1,2",
             "12,3,true,0,500,True,900,0,0,5,77", "12,1,True,0,0,True,0,0,0,5,4"];

        Receive(Properties(PlayerOid, new() { ["effects"] = new LinkedList<object?>(entries) }));

        Assert.Equal([77, 4, 1], Manager.PlayerEffects.Select(effect => effect.stateid));
        ZuvanEffect first = Manager.PlayerEffects[0];
        Assert.Equal((3, true, true, 0.9f, Clock.Now + 0.5f),
            (first.stackSize, first.isBuff, first.active, first.length, first.expiration));
        // The list for a target keeps the order of arrival and includes the hidden effect 13,
        // whose stateid is 2.
        Assert.Equal([1, 2, 77, 4], Manager.GetTargetEffects(PlayerOid).Select(effect => effect.stateid));
    }

    [Fact]
    public void TheLaterOfTheNamedAndTheGlobalCooldownGoverns()
    {
        // Fire ends in 10 seconds and the global cooldown in 12, so the global one answers for
        // Fire when it is asked to count.
        StartCooldown("Fire", 10_000);
        StartCooldown("GLOBAL", 12_000);
        Assert.Equal("GLOBAL", Manager.Cooldowns.GetCooldown("Fire", true)!.name);
        Assert.Equal(Clock.Now + 10, Manager.Cooldowns.GetCooldownExpiration("Fire", true));
        Assert.Null(Manager.Cooldowns.GetCooldown("Ice", false));

        // Starting the global cooldown again replaces its 12 seconds with 8, and Fire's 10 now end
        // later.
        StartCooldown("GLOBAL", 8000);
        Assert.Equal("Fire", Manager.Cooldowns.GetCooldown("Fire", true)!.name);
        Assert.False(Define(new() { id = 1, globalcd = true }).Activate());

        // Going back to the character selection clears the cooldowns, and -1 means that none is
        // running.
        Scenes.Load("CharacterSelection");
        Assert.Equal(-1, Manager.Cooldowns.GetCooldownExpiration("Fire", true));
    }

    [Fact]
    public void TheFirstAttackableMobAheadBecomesTheTargetButSelfAbilitiesIgnoreIt()
    {
        // Each mob but 22 and 23 fails a condition: 19 is too far away, 20 cannot be attacked, and
        // 21 stands 45 degrees to the side. 23 is nearer than 22 but was announced later, so the
        // search takes the first match and not the closest.
        foreach ((long oid, Vector3 at, bool attackable) in new (long, Vector3, bool)[]
        {
            (19, new(0, 0, 70), true), (20, new(0, 0, 2), false), (21, new(5, 0, 5), true), (22, new(1, 0, 9), true),
            (23, new(0, 0, 3), true),
        })
        {
            SpawnMob(oid, at).SetProperty("attackable", attackable);
        }

        Define(new() { id = 1, targetType = TargetType.Single_Target }).Activate();
        Define(new() { id = 2, targetType = TargetType.Single_Target, targetSubType = TargetSubType.Self, castTime = 1 })
            .Activate();
        // This one may be cast while moving and goes out at once. Ability 2 may not, so its
        // command comes after it, within the two frames below.
        Define(new() { id = 3, castTime = 1, castingInRun = true }).Activate();
        Step(2);

        Assert.Equal(["22 /ability 1 -1 -1", "22 /ability 3 -1 -1", "7 /ability 2 -1 -1"], Commands);
    }

    [Fact]
    public void ACrosshairAimsFromThePlayersDepthToTheEndOfTheRange()
    {
        Camera.Main!.Owner.With<CameraTargeting>(targeting => targeting.softTargetMode = true).Position =
            Player.GameObject!.Position = new(0.5f, 0, 0);
        // The camera now stands 5 behind the player. A range of 20 measured from the camera would
        // end at 15, but the command must say 20. The second ability reaches only as far as its
        // radius of 3.
        Camera.Main.Owner.Position -= new Vector3(0, 0, 5);

        Define(new() { id = 1, maxRange = 20 }).Activate();
        Define(new() { id = 2, targetType = TargetType.AoE, aoeType = "PlayerRadius", aoeRadius = 3 }).Activate();

        Assert.Equal(["7 /ability 1 -1 -1 0.5 0 20", "7 /ability 2 -1 -1 0.5 0 3"], Commands);
    }

    /// <summary>
    /// A friendly mob, with reaction 1, is refused unless it is marked aggressive. A neutral one is
    /// accepted, and a dead one is refused even when hostile.
    /// </summary>
    [Theory]
    [InlineData(0, null, false, true)]
    [InlineData(1, true, false, true)]
    [InlineData(1, null, false, false)]
    [InlineData(-1, null, true, false)]
    public void WhenMovingByClicksTheFriendlyAndTheDeadAreNotAimedAt(int reaction, bool? aggressive, bool dead, bool sent)
    {
        ClientAPI.Instance!.playerLayer = LayerMask.All;
        Camera.Main!.Owner.Add<ClickToMoveInputController>().Enabled = false;
        ZuvanMobNode mob = SpawnMob(20, new(0, 0, 10));
        // Without a collider the pointer, held at the middle of the screen, would have no mob to
        // hit.
        mob.GameObject!.Add<SphereCollider>().Radius = 2;
        mob.UpdateProperties(new() { ["reaction"] = reaction, ["aggressive"] = aggressive, ["deadstate"] = dead });
        new PlayerDriver(() => Host).Hover(Screen.Size / 2);

        Assert.Equal(sent, Define(new() { id = 1 }).Activate());
        // Only the start is compared, because the point that was aimed at follows it.
        Assert.Equal(sent, Commands.Exists(command => command.StartsWith("7 /ability 1 -1 -1 ")));
    }

    /// <summary>
    /// The first 100 points give one for every 10, and those beyond give one for every 20, also
    /// past the last threshold. So 250 gives 10 + 7.5, cut down to 17, and a negative value gives
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(50, 5)]
    [InlineData(150, 12)]
    [InlineData(250, 17)]
    [InlineData(-30, 0)]
    public void StatPointsCountLessPastEachThreshold(int value, int bonus)
    {
        Receive(Extension("statRange", new()
        {
            ["stat"] = "reach",
            ["num"] = 2,
            ["def0T"] = 100,
            ["def0P"] = 10,
            ["def1T"] = 200,
            ["def1P"] = 20,
        }));

        Assert.Equal(bonus, Manager.RangeTable.BonusPoints(value));
    }

    [Fact]
    public void ATrapWaitsForItsOwnerButABadOneIsLoggedOnce()
    {
        Resources.Add("Pit", () => new SceneObject("Pit"));
        // The first trap is complete, but object 30 does not exist yet, so it is kept. The second
        // lacks its point and model and fails for good.
        Receive(
            Extension(
                "Trap", new()
                {
                    ["oid"] = OID.fromLong(30),
                    ["point"] = new Vector3(1, 2, 3),
                    ["model"] = "Resources/Pit.prefab"
                }),
            Extension("Trap", new() { ["oid"] = 30 }));
        // Long enough for a broken trap that was tried again to log a second error.
        StepSeconds(3);
        Assert.Single(Logged.Errors);
        Logged.ExpectError("Exception loading HandleTrap data ");

        SceneObject owner = SpawnMob(30, new(9, 0, 0)).GameObject!;
        StepSeconds(2);

        // The trap becomes a child of its owner, but stands at the point from the message and not
        // at an offset from the owner's place.
        Assert.True(Assert.Single(owner.Children).Position.Near(new(1, 2, 3)));
    }

    [Fact]
    public void TheDrawKeyTogglesTheWeaponButNotWhileTyping()
    {
        Keys.showHideWeapon.key = Key.X;
        Tap(Key.X);
        // Plays the server's answer to the first tap. The next tap reads this property and so asks
        // for the opposite, and the third sends nothing because the player is typing.
        Player.SetProperty("weaponIsDrawn", true);
        StepSeconds(0.4f);
        Tap(Key.X);
        StartTyping();
        Tap(Key.X);

        Assert.Equal([true, false], Sent("inventory.DRAW_WEAPON").Select(message => message.Properties.Bool("draw")));
    }
}
