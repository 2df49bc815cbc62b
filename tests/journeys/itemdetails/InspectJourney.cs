/*
 * Checks the window that shows another player's gear and stats. One test inspects two players in
 * turn, then closes the window and travels; the other spoils the properties on a player's node and
 * has the panel read them again. The avatar in Settings is replaced between inspections, so it is
 * read afresh through Settings and not kept, except where the test wants to see the old one
 * destroyed.
 */
namespace Vorlesk.Journeys;

public sealed class InspectJourney : SocialJourney
{
    const string Window = "Inspect window", MainHand = "Main HandDisplayID";

    static UGUIOtherCharacterPanel Panel => UGUIOtherCharacterPanel.Instance!;

    static ZuvanSettings Settings => ZuvanSettings.Required;

    [Fact]
    public void TwoPlayersAreInspectedInTurn()
    {
        EnterAmongPlayers();
        UseTargetMenu("Morwick", "Inspect");
        Assert.True(Player.Sees("MORWICK") && Player.Sees("Morwick (Wizard)"));
        Assert.Equal(ItemIds.Hat, Piece("Head")!.templateId);
        SceneObject first = Settings.otherCharacterAvatar!;
        Player.Press(Key.C);
        Screenshot("beside-own");
        Player.Press(Key.C);

        UseSmallestScreen();
        UseTargetMenu("Brannoch", "Inspect");
        // Nothing of the first player may linger: the old avatar is destroyed and the hat is gone
        // from the head slot.
        Assert.Equal((false, null), (first.Alive, Piece("Head")));
        Assert.Equal($"Strength {Brannoch.Stat("strength")}", Player.TextOf($"{Window} > Strength"));
        Player.Click("Chest display");
        Player.WaitFor($"{Dornwix.UGUIItemOption.ObjectName} > Ruby");
        Screenshot("gem");

        EquipmentDisplay sword = WeaponOf(Settings.otherCharacterAvatar);
        // The avatar must follow a weapon change made while the window is open, so the wait is one
        // interval between changes plus a second.
        StepUntil(() => WeaponOf(Settings.otherCharacterAvatar) != sword, (float)MakeBelievers.SecondsBetweenWeapons + 1);

        Player.Click($"{Window} > Close");
        Assert.False(Settings.OtherCharacterPanelCamera!.Enabled);
        // Opened once more so that the camera is on when the journey begins and the check after it
        // means something.
        UseTargetMenu("Brannoch", "Inspect");
        Assert.True(Settings.OtherCharacterPanelCamera.Enabled);
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        Assert.False(Settings.OtherCharacterPanelCamera.Enabled);
    }

    [Fact]
    public void WhatIsMissingOrMalformedIsLeftOut()
    {
        EnterAmongPlayers();
        // An id that belongs to nobody must leave the window shut.
        Panel.UpdateCharacetrData(long.MaxValue);
        Assert.False(Panel.showing);

        UseTargetMenu("Ilsevet", "Inspect");
        Screenshot("rider");
        ZuvanObjectNode node = AwaitNode(Brannoch);
        node.Properties.Remove("mana");
        node.Properties["model"] = "Characters/Nobody";
        node.Properties["HeadDisplayVAL"] = "hat;E1";
        // Good and broken parts are mixed. "Ex", "SSockets|0" and "Bdefence|" lack a usable number
        // and are passed over, while E2, "SSockets|1|61", "Tvitality|3" and "Dstrength|4" must
        // still be read, as the checks below show.
        node.Properties["ChestDisplayVAL"] =
            $"{ItemIds.Robe};Ex;E2;;SSockets|0;SSockets|1|61;Bdefence|;Tvitality|3;Q1;Dstrength|4";
        Panel.UpdateCharacetrData(Brannoch.Oid);

        ZuvanInventoryItem robe = Piece("Chest")!;
        Assert.Equal((2, 0), (robe.enchantLeval, robe.stats.Count));
        Assert.Equal((3, 4), (robe.enchantStats["vitality"], robe.dynamicStats["strength"]));
        Assert.Equal([new(1, 61)], robe.socketSlots["Sockets"]);
        // A hat without a numeric id gives no item, an unknown model gives no avatar, and the
        // missing mana leaves its label without a number.
        Assert.Equal((null, null, "Mana"), (Piece("Head"), Settings.otherCharacterAvatar, Player.TextOf($"{Window} > Mana")));
        Assert.True(node.GameObject!.Require<ZuvanMobAppearance>().activeEquipDisplays[MainHand][0].attachedObject.Alive);
    }

    /// <summary>
    /// The lists slotName and slots run in parallel, so a name's index finds its slot.
    /// </summary>
    static ZuvanInventoryItem? Piece(string slot) => Panel.slots[Panel.slotName.IndexOf(slot)].item;

    static EquipmentDisplay WeaponOf(SceneObject? figure) =>
        figure!.Require<ZuvanMobAppearance>().activeEquipDisplays[MainHand][0].equipDisplay;
}
