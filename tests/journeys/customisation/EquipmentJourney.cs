using Quenmark.Zuvan;

namespace Vorlesk.Journeys;

public sealed class EquipmentJourney : GameJourney
{
    /// <summary>
    /// Order matters here: Set takes the range 3..7, which is Chest, Hands, Legs and Feet. A slot
    /// inserted before those would shift every armour set.
    /// </summary>
    static readonly string[] slots = ["Main Hand", "Off Hand", "Head", "Chest", "Hands", "Legs", "Feet", "Back"];

    /// <summary>
    /// Looked up anew at each use, because a change of model replaces the player's figure. Code
    /// that needs the earlier figure must keep its own reference, as the body change below does.
    /// </summary>
    static SceneObject Body => World.Player!.GameObject!;

    static ZuvanMobAppearance Appearance => Body.Require<ZuvanMobAppearance>();

    [Fact]
    public void ThePlayerDressesDrawsChangesBodyAndUndresses()
    {
        PacketLoss = 0;
        EnterWorld();
        SendSlots(slots);
        // Emptying the slots first gives a baseline that does not depend on what the player starts
        // with. The last assertion of this test returns to it.
        Wear([.. slots.Select(slot => (slot, ""))]);
        string[] plain = Studio.Visible(Body);
        LookAtPlayer();
        Screenshot("plain");

        Wear(("Main Hand", "Sword"), ("Off Hand", "Shield"), ("Head", "Helm"), ("Chest", "PlateChest"), ("Hands", "PlateHands"),
            ("Legs", "PlateLegs"), ("Feet", "PlateFeet"));
        Assert.DoesNotContain(Studio.Visible(Body), mesh => mesh.EndsWith("Tunic") || mesh.StartsWith("Hair"));
        Assert.Equal(7, Studio.Visible(Body).Count(mesh => mesh.StartsWith("Armour")));
        Assert.Equal(Appearance.GetRestSocketTransform("Main Hand"), Weapon("Main Hand").Parent);
        Screenshot("dressed");
        StepSeconds(0.2f);
        // The number after E governs the enchantment effect: E5 here and E8 further down add an
        // "Enchantment(Clone)" child, and E0 removes it again.
        Hero.Set("ChestDisplayVAL", "2;E5");
        AwaitAnswer();
        StepSeconds(0.2f);
        Assert.NotNull(Appearance.FindDeepChild("Gear_Plate_Torso")!.FindChild("Enchantment(Clone)"));

        // A body part that names the figure itself neither shows through the armour nor hides the figure, and new hair lies
        // under the helm.
        var look = Body.Require<ModularCustomizationManager>();
        string[] dressed = Studio.Visible(Body);
        Hero.Set(new Props { [look.Names.torsoPropertyName] = CharacterName });
        AwaitAnswer();
        Assert.True(Body.Active);
        Assert.Equal(dressed, Studio.Visible(Body));
        Hero.Set(look.Names.hairPropertyName, look.Head.ActiveHairId + 1);
        AwaitAnswer();
        // Exactly one mesh may be new, and it has to be the tucked form of the hair, because the
        // helm is still on.
        Assert.StartsWith("TuckedHair", Assert.Single(Studio.Visible(Body).Except(dressed)));
        // Puts the earlier hair back, without which the final comparison with the plain figure
        // could differ. The AwaitAnswer inside the next Wear covers this change too.
        Hero.Set(look.Names.hairPropertyName, look.Head.ActiveHairId - 1);

        // An item whose slot the client has not heard of yet shows once it has.
        Wear(("Mantle", "RoyalCloak"));
        Assert.DoesNotContain(Studio.Visible(Body), IsCloak);
        SendSlots([.. slots, "Mantle"]);
        Assert.Contains(Studio.Visible(Body), IsCloak);

        Hero.Set(new Props { ["combatstate"] = true, ["Main HandDisplayVAL"] = "1;E8;S0|0|61" });
        Wear(("Main Hand", "Greatsword"));
        StepSeconds(1);
        Assert.Equal(Appearance.GetSocketTransform("Main Hand"), Weapon("Main Hand").Parent);
        Assert.NotNull(Weapon("Main Hand").FindChild("Enchantment(Clone)"));
        // The trail must belong to the greatsword just put in the hand; a reference kept from the
        // sword it replaced would fail here.
        Assert.Equal(Weapon("Main Hand").GetInChildren<Trail>(), Body.Require<AnimatorEventsManager>().meleeWeaponTrail);
        Screenshot("drawn");
        Hero.Set("Main HandDisplayVAL", "1;E0");
        AwaitAnswer();
        StepSeconds(0.2f);
        Assert.Null(Weapon("Main Hand").FindChild("Enchantment(Clone)"));

        Hero.Set("combatstate", false);
        // Sheathing lags behind the state change. The shield is still in the hand 0.3 seconds
        // after the answer is due and must be at its rest socket 0.4 seconds later, so the move
        // falls between 0.3 and 0.7 seconds.
        StepSeconds(AnswerDelay + 0.3f);
        Assert.Equal(Appearance.GetSocketTransform("Off Hand"), Weapon("Off Hand").Parent);
        StepSeconds(0.4f);
        Assert.Equal(Appearance.GetRestSocketTransform("Off Hand"), Weapon("Off Hand").Parent);

        SceneObject old = Body;
        Vector3 place = old.Position;
        // Keeps what has to survive the change of body. Names with "Female" in them are left out
        // as parts of the old body, except armour, which must reappear on the new one.
        string[] gear = [.. Studio.Visible(old).Where(mesh => !mesh.Contains("Female") || mesh.StartsWith("Armour"))];
        // The unreadable scar colour travels with a valid body colour, which must still be applied
        // and carried over to the new figure.
        Hero.Set(new Props { ["ScarColor"] = "bad", ["BodyColor"] = "165,81,63,255" });
        // The model is given as a full asset path with its extension here and as a bare key
        // further down; both forms have to lead to a figure.
        Hero.Set("model", $"Assets/Resources/{PlayerTemplates.KeyOf(Race.Beast, Physique.Female, Calling.Shaman)}.prefab");
        StepSeconds(1);
        Assert.False(old.Alive);
        Assert.Equal(CharacterName, Body.Name);
        Assert.Equal((place.X, place.Z), (Body.Position.X, Body.Position.Z));
        Assert.Empty(gear.Except(Studio.Visible(Body)));
        Assert.Equal(new(165, 81, 63), Body.Require<ModularCustomizationManager>().Colors.ActiveBodyColor);
        Screenshot("other-body");

        // The baseline was taken on this body, so the model must be put back before the visible
        // meshes can match it.
        Hero.Set("model", PlayerTemplates.KeyOf(Race.Human, Physique.Female, Calling.Hunter));
        Wear([.. slots.Append("Mantle").Select(slot => (slot, ""))]);
        Assert.Equal(plain, Studio.Visible(Body));
    }

    [Fact]
    public void EveryDisplayShowsOnAFigureAndComesOffWithoutATrace()
    {
        (string Slot, string Item)[][] kits =
        [
            [("Main Hand", "Sword"), ("Off Hand", "Shield"), ("Head", "Helm"), .. Set("Plate")],
            [("Main Hand", "Bow"), ("Head", "Hood"), .. Set("Leather")],
            [("Main Hand", "Staff"), ("Head", "Hat"), .. Set("Robe")],
            [("Main Hand", "Axe"), ("Head", "Circlet"), .. Set("Fur")],
            [("Main Hand", "Dagger"), ("Off Hand", "OffHandDagger"), ("Back", "Cloak"), ("Feet", "Windwalkers")],
            [("Main Hand", "Greatsword"), ("Back", "RoyalCloak")],
            [("Chest", "SentinelPlate"), ("Costume", "SentinelRobe"), ("Hair", "SentinelHood")],
        ];
        Studio.Open();
        Studio.Frame(new(0, 1.9f, -19), new(0, 1.1f, 0), fieldOfView: 15);
        // Figures and kits are paired by index. The first six get races 0, 1, 2, 3, 0, 1 and
        // physiques 0, 0, 0, 1, 1, 1, so no pair repeats; the seventh is the Sentinel, for the
        // last kit. Unrotated, they turn their backs to the camera, which shows what is carried at
        // rest.
        ZuvanMobAppearance[] row =
        [
            .. kits[..^1].Select((_, i) => PlayerTemplates.KeyOf((Race)(i % 4), (Physique)(i / 3), Calling.Hunter))
                .Append(PlayerTemplates.SentinelKey)
                .Select((key, i) => Resources.Load<SceneObject>(key)!.Clone(new(i * 1.2f - 3.6f, 0, 0), Quaternion.Identity))
                .Select(figure => figure.Require<ZuvanMobAppearance>()),
        ];
        string[][] plain = [.. row.Select(figure => Studio.Visible(figure.Owner))];

        foreach (var (figure, kit) in row.Zip(kits))
        {
            foreach (var (slot, item) in kit)
            {
                Mesh?[] before = Meshes(figure);
                // Set before the display is updated, so that the new item is built with it. The
                // enchantment number rises by two along the row, from E0 for the first figure to
                // E12 for the seventh.
                figure.displayVal = $"1;E{Array.IndexOf(row, figure) * 2};S0|0|62";
                figure.UpdateEquipDisplay($"{slot}DisplayID", EquipmentDisplays.PathOf(item));
                // Compares the meshes after each single item, so one item that shows nothing
                // cannot hide behind the rest of its kit.
                Assert.NotEqual(before, Meshes(figure));
            }
        }

        StepSeconds(1);
        Screenshot("at-rest");
        foreach (ZuvanMobAppearance figure in row)
        {
            figure.Owner.Angles = new(0, 150, 0);
            figure.GetWeapon(5);
        }

        StepSeconds(1);
        Screenshot("in-hand");

        foreach (var (figure, kit) in row.Zip(kits))
            Array.ForEach(kit, worn => figure.UpdateEquipDisplay($"{worn.Slot}DisplayID", ""));
        Step();
        Assert.Equal(plain, row.Select(figure => Studio.Visible(figure.Owner)));
    }

    [Fact]
    public void TheWatchStandsDressedBesideTheStatueOnTheNorthRoad()
    {
        Populate();
        EnterWorld();
        Hero.Place(new(0, 0, 12));
        SceneObject[] watch =
        [
            .. ((string[])["Berrin", "Corvane", "Ulfric"])
                .Select(name => AwaitNode(StandIn.World.Objects.Single(one => one.Name == name)).GameObject!),
        ];
        StepSeconds(3);
        // SelectMany keeps the order of the three names above, so the robe belongs to Ulfric.
        Assert.Equal(
            ["Torso Male Plate", "Torso Male Plate", "Torso Male Robe"],
            watch.SelectMany(Studio.Visible).Where(mesh => mesh.StartsWith("Torso")));
        Assert.NotEmpty(Studio.Visible(Scenes.Find<GetAddressableModel>()!.Owner));
        Studio.Frame(new(1, 2.5f, 9), new(-1, 1.8f, 20), fieldOfView: 55);
        Screenshot("watch");

        Hero.Travel(WorldScene.Hollow);
        // The search for the plinth below looks through the loaded scenes, so the Hollow must have
        // arrived first.
        AwaitScene(WorldScenes.HollowName);
        Studio.Frame(new(-1, 2.5f, -14), Scenes.Find<ZuvanGetModel>()!.Owner.Position, fieldOfView: 55);
        Screenshot("plinth");
    }

    [Fact]
    public void ThePondVeilsACameraInsideIt()
    {
        EnterWorld();
        Step();
        ScreenPass water = Scenes.FindAll<Water_Volume>().Single().Require<ScreenPass>();
        // The pond's position is two-dimensional, and its Y is the world's Z.
        Vector3 surface = new(Valley.Pond.X, Valley.WaterLevel, Valley.Pond.Y);
        Assert.Equal(0, water.VeilAt(surface + Vector3.UnitY * 0.2f).A);
        Assert.NotEqual(0, water.VeilAt(surface - Vector3.UnitY * 0.2f).A);
    }

    static bool IsCloak(string mesh) => mesh.StartsWith("Cloak");

    /// <summary>
    /// Empty renderers stay in the list as null, so a renderer that gains or loses its mesh counts
    /// as a change.
    /// </summary>
    static Mesh?[] Meshes(Component figure) =>
        [.. figure.Owner.GetAllInChildren<MeshRenderer>().Select(renderer => renderer.Mesh)];

    /// <summary>
    /// Set("Plate") yields ("Chest", "PlateChest"), ("Hands", "PlateHands"), ("Legs", "PlateLegs")
    /// and ("Feet", "PlateFeet").
    /// </summary>
    static IEnumerable<(string, string)> Set(string name) => slots[3..7].Select(slot => (slot, name + slot));

    /// <summary>
    /// Fails unless the slot has exactly one display, so a leftover from a replaced weapon is
    /// caught at each call.
    /// </summary>
    static SceneObject Weapon(string slot) => Assert.Single(Appearance.activeEquipDisplays[$"{slot}DisplayID"]).attachedObject!;

    static void LookAtPlayer() =>
        Studio.Frame(Body.Position + new Vector3(2.4f, 1.7f, 3.6f), Body.Position + Vector3.UnitY * 1.1f);

    /// <summary>
    /// An empty item name takes off what the slot holds. The properties are all set before a single
    /// wait, so the items of one call arrive together.
    /// </summary>
    void Wear(params (string Slot, string Item)[] items)
    {
        foreach (var (slot, item) in items)
            Hero.Set($"{slot}DisplayID", item == "" ? "" : EquipmentDisplays.PathOf(item));
        AwaitAnswer();
    }

    void SendSlots(string[] names)
    {
        var definition = new Props { ["lDist"] = 4000, ["ilog"] = false, ["gnum"] = 0, ["s_num"] = 0 };
        Push("inventory_definition", definition.SetList("num", names, (props, i, name) =>
        {
            // Every slot gets a numbered name and type. "Main Hand" ends in " Hand" and becomes a
            // Weapon, while "Hands" does not and keeps its own name as type.
            props[$"sN{i}"] = name;
            props[$"sT{i}"] = name.EndsWith(" Hand") ? "Weapon" : name;
        }));
    }
}
