/*
 * Checks the combat widgets: effect icons, target portrait, casting bar, action bar, shield and
 * stat text. A test builds the widget as a scene object, steps or sends messages to bring it up to
 * date, and then reads its text, its visibility or what the client has sent. KeyFor binds
 * something usable to Digit1, so that Tap and Holding go through a real action bar slot. Counts of
 * commands add up over a whole test.
 */
namespace Zuvan.Tests;

public sealed class CombatHudTests : CombatTest
{
    /// <summary>
    /// The number is cut, not rounded: 59.9 gives 59s and 90 gives 1m. 277,200 seconds are 77
    /// hours, so 3d, and 2,600,000 are just over 30 days, so 1mo. Zero leaves the text empty.
    /// </summary>
    [Theory]
    [InlineData(59.9f, "59s")]
    [InlineData(90, "1m")]
    [InlineData(277_200, "3d")]
    [InlineData(2_600_000, "1mo")]
    [InlineData(0, "")]
    public void AnEffectsTimeIsWrittenInItsLargestUnit(float left, string text)
    {
        UGUIEffect icon = NewIcon();
        icon.SetEffect(new() { expiration = Clock.Now + left, length = left }, 0);
        Assert.Equal(text, icon.timeText!.Text);
    }

    [Fact]
    public void AnEffectThatIsNotShownKeepsItsPlaceAndOnlyABuffIsRemoved()
    {
        Manager.PlayerEffects.AddRange(
            new() { name = "Safe-Zone", active = true }, new() { name = "Asleep" },
            new() { id = 4, stateid = 9, name = "Might", active = true, isBuff = true }, new() { name = "Curse", active = true });
        UGUIEffectsPanel panel = SceneObject.Create("Panel").Add<UGUIEffectsPanel>();
        panel.effectButtons = [.. Enumerable.Range(0, 5).Select(_ => NewIcon())];
        panel.safe_zone_status = SceneObject.Create("Safe");
        Step();

        // Safe-Zone lights its own sign instead of its icon and Asleep is inactive, but both keep
        // their places, so Might stays third and Curse fourth. The fifth icon has no effect.
        Assert.Equal([false, false, true, true, false], panel.effectButtons.Select(icon => icon.Owner.Active));
        Assert.True(panel.safe_zone_status.Active);
        panel.effectButtons.ForEach(icon => icon.RemoveEffect());
        Props request = Assert.Single(Sent("zv.REMOVE_BUFF")).Properties;
        // Curse is shown too but is no buff, so its icon sends nothing. The position counts hidden
        // effects, which makes it 2 for Might, and the id is the effect's stateid.
        Assert.Equal((4, 2, 9L), (request.Int("effectID"), request.Int("pos"), request.Long("id")));
    }

    [Fact]
    public void ATargetsEffectsCountFromTheirArrivalAndABadOneSparesTheRest()
    {
        Cache.SaveEffects(new() { id = 1, name = "Burning", show = true });
        ZuvanMobNode wolf = SpawnMob(20);
        // The first entry cannot be read and the second names an effect without a definition. Each
        // is logged, and the third must still be shown.
        List<object?> effects = ["1,nonsense", "77,1,False,0,9000,True,9000,0,0,1", "1,3,False,0,9500,True,10000,0,0,2"];
        Receive(Properties(20, new() { ["effects"] = effects }));
        UGUITargetPortrait frame = SpawnFurnished<UGUITargetPortrait>();
        frame.effectButtons = [NewIcon()];
        frame.safe_zone_status = SceneObject.Create("Safe");
        StepSeconds(4);

        World.TargetId = wolf.Oid;
        frame.CheckEffects();
        frame.Owner.DestroyNow();
        // The frame is gone by now, so the same effects arriving afresh must not change its icon.
        // The text stays at the 9.5 seconds on arrival less the 4 that passed, 5.5, written as 5s.
        Receive(Properties(20, new() { ["effects"] = effects }));

        Assert.Equal("5s", frame.effectButtons[0].timeText!.Text);
        Logged.ExpectError("id=77");
        Logged.ExpectError("1,nonsense");
    }

    [Theory]
    [InlineData(PlayerOid, false, 1)]
    [InlineData(PlayerOid, true, 0)]
    [InlineData(99, false, 0)]
    public void ThePlayersOwnCastSendsItsAimOnceShortlyBeforeItEnds(long caster, bool cancelled, int sent)
    {
        Define(new() { id = 3, maxRange = 10 });
        Camera.Main!.Owner.At(new(0, 5, -3)).Add<CameraTargeting>().softTargetMode = true;
        SpawnFurnished<UGUICastingBar>();
        Step();

        ZuvanEventSystem.DispatchEvent("CASTING_STARTED", "2", $"{OID.fromLong(caster)}", "3");
        // The cast lasts 2 seconds, so nothing may be sent at 1.7; the aim is due in the time that
        // remains.
        StepSeconds(1.7f);
        Assert.Empty(Sent("combat.ABILITY_VECTOR"));
        if (cancelled)
            ZuvanEventSystem.DispatchEvent("CASTING_CANCELLED", "3");
        StepSeconds(1);

        // The aim lies the ability's range ahead of the camera: Z -3 plus 10 gives 7, at the
        // camera's height of 5.
        Assert.Equal(
            Enumerable.Repeat(new Vector3(0, 5, 7), sent),
                Sent("combat.ABILITY_VECTOR").Select(aim => aim.Properties.Vector("v")));
    }

    [Fact]
    public void InSoftTargetModeAPowerUpIsAimedItsRangeBeyondThePlayer()
    {
        ZuvanAbility charge = Define(new() { id = 7, maxRange = 10, powerup = new([500, 1000]) });
        Camera.Main!.Owner.At(Player.GameObject!.Position with { Z = -3 }).Add<CameraTargeting>().softTargetMode = true;
        KeyFor(charge);
        // The camera stands at Z -3, so a range counted from there would end at 7. The expected 10
        // shows that a power-up counts from the player.
        string aim = AbilityCommand.Coordinates(Player.GameObject.Position with { Z = 10 });

        Tap(Key.Digit1);

        // A tap sends two commands, one for the press and one for the release, and both carry the
        // same aim.
        Assert.Equal(Enumerable.Repeat($"-1 /ability 7 -1 -1 {aim}", 2), Commands);
    }

    [Fact]
    public void AChargeLetGoWhenItIsAlmostFullIsReleasedOnceThoughTheServerAnswersLate()
    {
        KeyFor(Define(new() { id = 7, powerup = new([500, 1000]) }));
        using (Holding(Key.Digit1))
        {
            Receive(Extension("powerUp", new() { ["ability"] = 7 }));
            StepSeconds(0.8f);
        }

        // This passes the full charge of 1000 ms, as 0.8 and 0.3 make 1.1 seconds. The release has
        // already been sent, so neither the full charge nor the next tap may send more until
        // powerUpEnd arrives.
        StepSeconds(0.3f);
        Tap(Key.Digit1);
        Assert.Equal(2, Commands.Count);

        Receive(Extension("powerUpEnd"));
        Tap(Key.Digit1);
        Assert.Equal(4, Commands.Count);
    }

    [Fact]
    public void AChargeIsBegunAgainAsSoonAsTheServerHasRefusedItInSoManyWords()
    {
        KeyFor(Define(new() { id = 7, powerup = new([500, 2000]) }));
        foreach (int sent in (int[])[1, 3])
        {
            // The key is let go at the end of this statement, before the refusal arrives. Press
            // and release make 2 commands, so the second press is the third.
            using (Holding(Key.Digit1))
                Assert.Equal(sent, Commands.Count);
            Receive(Extension("ability_error", new() { ["ErrorText"] = 2 }));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADoublePressOfAStanceLeavesItOnAndALaterOneEndsIt(bool inTheWindow)
    {
        ZuvanAbility stance = Define(new() { id = 5, toggle = true });
        KeyFor(stance);
        UGUIAbilitySlot listed = SceneObject.Create("Listed").Add<UGUIAbilitySlot>();
        listed.ability = stance;
        // The press after 0.1 seconds is swallowed although the server has already reported the
        // stance as active; otherwise it would switch it off again. The one 0.4 seconds later is
        // sent.
        foreach ((float pause, int sent) in new[] { (0, 1), (0.1f, 1), (0.4f, 2) })
        {
            StepSeconds(pause);
            if (inTheWindow)
                listed.Activate();
            else
                Tap(Key.Digit1);
            Assert.Equal(sent, Commands.Count);
            Receive(Extension("activeToggle", new Props().SetList("num", "a", [5])));
        }
    }

    [Fact]
    public void ADoublePressUsesOneOfTwoItemsThatDoNotStack()
    {
        Bag bag = Inventory.Required.bags[0] = new();
        foreach (int slot in (int[])[0, 1])
            bag.items[slot] = new() { templateId = 2, itemId = OID.fromLong(100 + slot), count = 1 };
        KeyFor(new ZuvanInventoryItem { templateId = 2 });

        Tap(Key.Digit1);
        // The first item leaves the bag as if it had been used. The second tap finds the other one
        // under the same template and must not use it.
        bag.items.Remove(0);
        Tap(Key.Digit1);

        Assert.Single(Sent<ActivateItemMessage>());
    }

    /// <summary>
    /// A part with a maximum above 0 and nothing left blanks the whole display, even if the other
    /// part has some left. A maximum of -1 or 0 does not, so -1 with 2 of 6 hits stays visible.
    /// </summary>
    [Theory]
    [InlineData(100, 40, 6, 2, true, true, 1)]
    [InlineData(-1, 0, 6, 2, false, true, 1)]
    [InlineData(0, 0, 0, 0, true, false, 1)]
    [InlineData(100, 0, 6, 2, false, true, 0)]
    [InlineData(100, 40, 6, 0, true, false, 0)]
    public void AShieldShowsThePartsThatItHasLeft(int sMax, int sCur, int cMax, int cCur, bool amount, bool hits, float alpha)
    {
        UGUIShieldDisplay shield = SceneObject.Create("Shield").Add<UGUIShieldDisplay>();
        shield.shieldName = "Ward";
        shield.canvasGroup = shield.Owner.Add<CanvasGroup>();
        shield.amountObject = SceneObject.Create("Amount");
        shield.hitCountObject = SceneObject.Create("Hits");
        Step();

        var state = new Props { ["name"] = "Ward", ["sMax"] = sMax, ["sCur"] = sCur, ["cMax"] = cMax, ["cCur"] = cCur };
        // The second update names another shield and must leave this one alone.
        Receive(Extension("shieldUpdate", state), Extension("shieldUpdate", new() { ["name"] = "Another" }));

        Assert.Equal((amount, hits, alpha), (shield.amountObject.Active, shield.hitCountObject.Active, shield.canvasGroup.Alpha));
    }

    [Theory]
    [InlineData("attack_value_min", 1200, 1450, "1,200-1,450")]
    [InlineData("attack_value_min", 50, 50, "50")]
    [InlineData("critical_hit_percentage", 12, 70, "12%")]
    public void AStatIsWrittenUntilItsTextIsDestroyed(string prop, int value, int most, string text)
    {
        Label label = SceneObject.Create("Stat").With<UGUIStatText>(stat => stat.prop = prop).Add<Label>();
        Step();
        Receive(Properties(PlayerOid, new() { [prop] = value, ["attack_value_max"] = most }));
        // Just the stat component goes and the label stays, so a listener left behind would show
        // up as a text of 1.
        label.Get<UGUIStatText>()!.DestroyNow();
        Receive(Properties(PlayerOid, new() { [prop] = 1 }));

        Assert.Equal(text, label.Text);
    }

    static void KeyFor(Activatable held)
    {
        UGUIActionBarSlot slot = SceneObject.Create("Slot").Add<UGUIActionBarSlot>();
        slot.action = new() { actionObject = held };
        slot.activateKey = Key.Digit1;
    }

    static UGUIEffect NewIcon() => SpawnFurnished<UGUIEffect>();
}
