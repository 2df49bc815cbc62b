/*
 * Checks how a character's look follows its properties: worn items, drawn weapons, glows, model
 * swaps and the avatar in the panel. The constructor registers templates, displays and statues,
 * spawns the prefab manager and the inventory with its slots, and enters the world last, because
 * the player's model is built from those resources. Most tests then change a property, often
 * through Wear, let frames pass and inspect the scene objects that result.
 */
using Dornwix;
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class AppearanceTests : ClientTest
{
    const string Hunter = PlayerTemplates.FallbackKey;

    public AppearanceTests()
    {
        PlayerTemplates.AddResources();
        EquipmentDisplays.AddResources();
        Statues.AddResources();
        Spawn<ZuvanPrefabManager>();
        Inventory inventory = Spawn<Inventory>();
        // A slot is named after itself but accepts items by type, and only the main hand's type,
        // Weapon, differs from its name.
        foreach (string slot in (string[])["Main Hand", "Chest", "Costume"])
            inventory.itemSlots[slot] = new() { name = slot, type = [slot == "Main Hand" ? "Weapon" : slot] };
        Step();
        EnterWorld(Hunter);
    }

    /// <summary>
    /// Looked up on each use, because a model swap replaces the player's scene object and a stored
    /// reference would go stale.
    /// </summary>
    static ZuvanMobAppearance Look => Player.GameObject!.Require<ZuvanMobAppearance>();

    static bool IsInHand => Look.GetWeaponObject()!.Parent == Look.GetSocketTransform("Main Hand");

    [Fact]
    public void DefinitionsFallBackLevelByLevelAndNeverClimbBack()
    {
        var display = new EquipmentDisplay();
        // With 0 as the last argument nothing is created, which the empty race list confirms.
        Assert.Null(display.GetGanderOrCreateDef(2, 1, 0));
        Assert.Empty(display.raceIds);

        GenderDef common = display.GetGanderOrCreateDef(9, 2, 1)!, own = display.GetGanderOrCreateDef(3, 1, 1)!;
        // The race first registered as 9 becomes the fallback race, so its definition now serves
        // races that have no entry.
        display.raceIds[0] = EquipmentDisplay.Fallback;
        Assert.Same(own, display.GetGanderOrCreateDef(3, 1, 1));
        Assert.Same(own, display.GetGanderDisplayDef(3, 1, 1));
        Assert.Same(common, display.GetGanderDisplayDef(-1, 2, 1));
        // Race 3 is known but has no entry for 2. The search stays within that race and gives
        // null, although the fallback race does have one.
        Assert.Null(display.GetGanderDisplayDef(3, 2, 1));
    }

    [Fact]
    public void AWeaponTakenForAnEffectGoesBackOnlyOnceItIsNoLongerDrawn()
    {
        Wear(Player, "Main Hand", "Sword");
        Look.GetWeapon("Main Hand", 1);
        Player.SetProperty("weaponIsDrawn", true);
        // Two seconds outlast the 1 passed to GetWeapon, so from then on only the drawn property
        // keeps the weapon in the hand.
        StepSeconds(2);
        Assert.True(IsInHand);

        Player.SetProperty("weaponIsDrawn", false);
        Step();
        Assert.False(IsInHand);

        // The weapon is hidden for one second: still inactive after 0.9 and back after 1.1.
        Look.HideWeapon(1);
        StepSeconds(0.9f);
        Assert.False(Look.GetWeaponObject()!.Active);
        StepSeconds(0.2f);
        Assert.True(Look.GetWeaponObject()!.Active);
    }

    [Fact]
    public void ThePanelsAvatarMirrorsThePlayerAndNobodyElse()
    {
        SceneObject avatar = Resources.Load<SceneObject>(Hunter)!.Clone();
        Spawn<ZuvanSettings>().characterAvatar = avatar;
        Step();
        // The mob shares the player's template and dresses first, so an avatar that listened to
        // the wrong character would show the axe.
        Wear(SpawnMob(8, template: Hunter), "Main Hand", "Axe");
        Assert.Null(avatar.Require<ZuvanMobAppearance>().GetWeaponName());

        Wear(Player, "Main Hand", "Staff");
        Assert.Equal("Staff", avatar.Require<ZuvanMobAppearance>().GetWeaponName());
    }

    [Fact]
    public void ACostumeIsWornOverTheChestPieceWhicheverComesFirst()
    {
        ZuvanMobNode sentinel = SpawnMob(8, template: PlayerTemplates.SentinelKey);
        // Reads the mesh anew on each call, since every change of clothing may swap it.
        string Torso() => sentinel.GameObject!.Require<ModularCharacterController>().armorUpper!.Mesh!.Name;

        Wear(sentinel, "Costume", "SentinelRobe");
        // The plate arrives under the costume and must be remembered without being shown. It
        // appears once the costume goes, and the tunic returns when both are off.
        Wear(sentinel, "Chest", "SentinelPlate");
        Assert.EndsWith("Robe", Torso());
        Wear(sentinel, "Costume", "");
        Assert.EndsWith("Plate", Torso());
        Wear(sentinel, "Chest", "");
        Assert.EndsWith("Tunic", Torso());
    }

    [Fact]
    public void ANewGlowUndoesTheLastAndSkipsWhatIsMalformed()
    {
        string[] Glowing(string value)
        {
            // The glow value is set before the piece is put on, and the short wait lets the glows
            // of the previous call disappear before the children are listed.
            Player.SetProperty("ChestDisplayVAL", value);
            Wear(Player, "Chest", "PlateChest");
            StepSeconds(0.3f);
            return [.. Look.FindDeepChild("Gear_Plate_Torso")!.Children.Select(glow => glow.Name)];
        }

        Assert.Equal(["Enchantment(Clone)", "Gem glow(Clone)"], Glowing("1;E3;S0|0|61"));
        // Skipped are a value that is no number, two ids that give no glow, a socket entry with a
        // field too few and an empty part. Only the last entry is left.
        Assert.Equal(["Gem glow(Clone)"], Glowing("1;Ex;E0;E99;S0|0;;S0|0|62"));
        // The first field is not read as a glow, so E3 standing there has no effect.
        Assert.Empty(Glowing("E3"));
    }

    [Fact]
    public void AModelSwapIgnoresUnknownModelsAndHidesOnlyOtherSpirits()
    {
        ZuvanMobNode other = SpawnMob(8, template: Hunter);
        SceneObject first = other.GameObject!;
        other.SetProperty("model", "Nothing");
        Assert.Same(first, other.GameObject);

        foreach (ZuvanObjectNode node in (ZuvanObjectNode[])[other, Player])
        {
            // Written straight into the property table, so the state is already in place when the
            // model change below builds the new object.
            node.Properties["state"] = "spirit";
            node.SetProperty("model", PlayerTemplates.SentinelKey);
        }

        Assert.Equal((false, true), (other.GameObject!.Active, Player.GameObject!.Active));
    }

    [Fact]
    public void TwoSwapsInOneFrameLeaveOneModel()
    {
        Player.SetProperty("model", PlayerTemplates.SentinelKey);
        // No frame passes between the swaps, so the model of the first must be removed even though
        // it never lived through a step.
        Player.SetProperty("model", Hunter);
        Step();
        Assert.Equal(Player.GameObject, Assert.Single(Scenes.FindAll<ZuvanMobAppearance>()).Owner);
    }

    [Fact]
    public void ALoadedModelBringsItsSockets()
    {
        ZuvanMobAppearance statue = Resources.Load<ZuvanMobAppearance>(Statues.LoadedKey)!.Clone();
        // The display is set before any frame has run, so it has to survive until the statue's
        // real model and its sockets are there.
        statue.UpdateEquipDisplay("Main HandDisplayID", EquipmentDisplays.PathOf("Staff"));
        Step(3);
        Assert.Equal(HumanSockets.Slings, statue.GetWeaponObject()!.Parent!.Parent!.Name);
        Assert.Equal(statue.Require<GetAddressableModel>().ScaleForModel, Assert.Single(statue.Owner.Children).LocalScale);
    }

    static void Wear(ZuvanObjectNode node, string slot, string item) =>
        node.SetProperty($"{slot}DisplayID", item == "" ? "" : EquipmentDisplays.PathOf(item));
}
