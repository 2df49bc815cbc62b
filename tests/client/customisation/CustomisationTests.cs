/*
 * Checks the look of a modular character: colours as text, body parts, selectors, hair and other
 * features, model swaps and the colour picker. Most tests get a warrior from Figure, which applies
 * their settings before the character is spawned, then call one of the manager's helpers and read
 * the result from the renderers or the active models. Renderers and Shown find a part by the start
 * of its mesh name. The constructor must add the player templates first, since Figure loads its
 * character from them.
 */
using Quenmark.Zuvan;
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class CustomisationTests : GameTest
{
    static readonly Color32 green = new(20, 160, 90);

    public CustomisationTests() => PlayerTemplates.AddResources();

    [Theory]
    [InlineData("1,2,3,4", true)]
    [InlineData("1, 2,3,4,more", true)]
    [InlineData("1,2,3", false)]
    [InlineData("1,2,3,256", false)]
    [InlineData("-1,2,3,4", false)]
    [InlineData("", false)]
    public void AColourIsFourBytes(string text, bool valid) =>
        Assert.Equal(valid ? new Color32(1, 2, 3, 4) : null, ColorText.Read(text));

    [Fact]
    public void ArmourColoursAreWrittenInOrderAndStayWithTheirPart()
    {
        ModularCustomizationManager manager = Figure();
        // The values lie off the byte range on purpose: 0.5 becomes 127.5 and is rounded to 128,
        // 1.2 is held at 255 and -0.1 at 0.
        manager.Materials.internalFeetMat = new Material(Shader.Character).With(ColorRegion.MetalDark, new(0.5f, 1.2f, -0.1f));
        manager.Armour.LeatherPrimaryColorSet(green, BodyType.Feet);

        const string White = "255,255,255,255";
        // The order of the regions and the @ between them are part of the format, so the whole
        // text is compared. Colours that were not set are written as white.
        Assert.Equal(
            $"_Color_Primary:{White}@_Color_Secondary:{White}@_Color_Tertiary:{White}@_Color_Leather_Primary:20,160,90,255"
            + $"@_Color_Leather_Secondary:{White}@_Color_Leather_Tertiary:{White}@_Color_Metal_Primary:{White}"
            + $"@_Color_Metal_Secondary:{White}@_Color_Metal_Dark:128,255,0,255",
            manager.Armour.ActiveFeetColor);
        // Colouring the feet leaves the lower legs without any text. A material whose shader has
        // no armour colours gives null as well.
        Assert.Null(manager.Armour.ActiveLowerLegsColor);
        Assert.Null(ColorText.WriteArmour(new Material(Shader.Lit)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SteppingBackShowsTheTorsoThatWasLeftInTheFiguresColours(bool hasReplacementObject)
    {
        // The figure is tested with and without a replacement object, as stepping back must work
        // either way.
        ModularCustomizationManager manager =
            Figure(m => m.Swap.replacementObject = hasReplacementObject ? m.Swap.replacementObject : null);
        manager.Selectors.SwitchTorso(reverse: false);
        Assert.Equal(["Torso Male Tunic"], Shown(manager, "Torso"));

        manager.Selectors.SwitchTorso(reverse: true);
        // The colour is set only after the step back, so it must reach the plate torso that is
        // shown again and not the tunic that was left.
        manager.Armour.PrimaryColorSet(green, BodyType.Torso);
        Assert.Equal(["Torso Male Plate"], Shown(manager, "Torso"));
        Assert.Equal("Char_Torso_Male_Plate", BodyModels.NamesOf(manager.Body.ActiveTorso));
        Assert.All(Renderers(manager, "Torso"), torso =>
            Assert.Equal(green, (Color32)torso.Material!.GetColor("_Color_Primary")));

        manager.Body.ShowPart(BodyType.Torso, false);
        Assert.Empty(Shown(manager, "Torso"));
    }

    [Fact]
    public void ASecondFaceReplacesTheFirst()
    {
        ModularCustomizationManager manager = Figure();
        manager.UpdateBodyModel("Char_Face_Male_01", BodyType.Face);
        manager.UpdateBodyModel("Char_Face_Male_02", BodyType.Face);
        // Only the last of the three models may be active. The first face has to be switched off
        // when the second is shown.
        Assert.Equal([false, false, true], manager.Body.faceModels.Select(face => face!.Active));
    }

    [Theory]
    [InlineData("Char_Head_Male_10||Char_Head_Male_11|Nothing", "Char_Head_Male_10|Char_Head_Male_11")]
    [InlineData("Char_Head_Male_00|Char_Head_Male_10", "Char_Head_Male_00")]
    [InlineData("Nothing", "Char_Head_Male_00")]
    [InlineData(null, "Char_Head_Male_00")]
    public void APartChangesOnlyWhenACurrentModelIsNoLongerNamed(string? value, string shown)
    {
        ModularCustomizationManager manager = Figure();
        manager.UpdateBodyModel(value, BodyType.Head);
        Assert.Equal(shown, BodyModels.NamesOf(manager.Body.ActiveHead));
        Assert.Equal(manager.Body.ActiveHead, manager.Body.headModels.Where(head => head!.Active));
    }

    [Fact]
    public void SelectorsWrapOrClampEachInItsOwnWay()
    {
        // Hair starts at -1, which stands for no selection, to check the step back from there.
        ModularCustomizationManager manager = Figure(m => m.Head.switchHair = -1);
        BodySelectors parts = manager.Selectors;
        parts.SwitchHead(-1);
        parts.SwitchHands(-1);
        parts.SwitchFeet(5);
        parts.SwitchHips(5);
        parts.SwitchLowerLegs(reverse: true);
        // The last index is 4. Head clamps -1 to 0 and hips clamp 5 to 4, while hands wrap -1 to
        // 4, feet wrap 5 to 0 and the lower legs step back from 0 to 4.
        Assert.Equal((0, 4, 0, 4, 4),
            (parts.switchHead, parts.handIndex, parts.feetIndex, parts.hipsIndex, parts.lowerLegIndex));

        manager.Head.SwitchHairBack();
        // Stepping back from -1 lands on the last hair, 5, and the step forward wraps round to 0.
        Assert.Equal(5, manager.Head.ActiveHairId);
        manager.Head.SwitchHairForward();
        Assert.Equal(["Hair Male 0"], Shown(manager, "Hair"));

        manager.MaterialChoices.SwitchMaterial(BodyType.Eye, 2);
        manager.MaterialChoices.SwitchMaterial(BodyType.Mouth, 3);
        // The eye index 2 is past the end and wraps to 0, whereas the mouth index 3 is held at the
        // last one, 2.
        Assert.Equal((0, 2), (manager.MaterialChoices.ActiveEyeMaterialId, manager.MaterialChoices.ActiveMouthMaterialId));

        // With empty lists there is nothing to select. No values are compared here: the calls only
        // have to return without an exception, such as a division by a count of zero.
        manager.Head.tuskModels = [];
        manager.Palettes.eyeColors = [];
        manager.Body.feetModels = [];
        manager.MaterialChoices.hairMatList = [];
        manager.Head.SwitchTusksBack();
        manager.Palettes.EyeColorUP();
        manager.Selectors.SwitchFeet(reverse: false);
        manager.MaterialChoices.SwitchMaterial(BodyType.Hair, reverse: true);
    }

    [Fact]
    public void AfterAHairMaterialSwitchEveryHairColourReachesTheScreen()
    {
        ModularCustomizationManager manager = Figure(m => m.Materials.allowDifferentHairColors = true);
        manager.Head.UpdateBeardModel(2);
        manager.MaterialChoices.SwitchMaterial(BodyType.Hair, reverse: false);
        // The switch moves from material 0 to 1, and the active hair colour must follow the new
        // material.
        Assert.Equal((Color32)manager.MaterialChoices.hairMatList[1].Color, manager.Colors.ActiveHairColor);

        manager.Colors.UpdateBeardColor(green);
        Assert.Equal(green, (Color32)Renderers(manager, "Beard").Single().Material!.GetColor("_Color_Hair"));
        // The material in the list is shared, so the beard's colour may only go into the copy that
        // its renderer uses.
        Assert.NotEqual(green, (Color32)manager.MaterialChoices.hairMatList[1].GetColor("_Color_Hair"));
    }

    [Fact]
    public void FeaturesMadeFromTemplatesHangOnTheirSockets()
    {
        // The offset and the plain shader make it visible below whether the position is kept and
        // the material replaced.
        SceneObject template =
            new SceneObject("Wig").At(Vector3.UnitY).With<MeshRenderer>(wig => wig.Material = new(Shader.Lit)).AsTemplate();
        ModularCustomizationManager manager = Figure(m =>
        {
            m.Head.internalHairModels = false;
            m.Head.internalEarModels = false;
            m.Head.parentSlot = "Head";
            m.Head.hairModels = m.Head.earModels = [template];
        });
        manager.Head.UpdateHairModel(0);
        SceneObject first = manager.Head.ActiveHair!;
        // Asking for the same hair again makes a new copy, and the one before must be gone after
        // the next step.
        manager.Head.UpdateHairModel(0);
        manager.Head.UpdateEarModel(0);
        Step();

        Assert.False(first.Alive);
        Assert.Equal(("Wig", "Head Socket", Vector3.UnitY),
            (manager.Head.ActiveHair!.Name, manager.Head.ActiveHair.Parent!.Name, manager.Head.ActiveHair.LocalPosition));
        Assert.Same(manager.Materials.internalHairMat, manager.Head.ActiveHair.Require<MeshRenderer>().Material);
        // The ear is made from the same template, but it hangs on the figure itself and its offset
        // is reset to zero.
        Assert.Equal((manager.Owner, Vector3.Zero), (manager.Head.ActiveEar!.Parent, manager.Head.ActiveEar.LocalPosition));
    }

    [Fact]
    public void ASwapRemovesItsCopiesButNothingOfTheSource()
    {
        ModularCustomizationManager manager = Figure(m => m.Swap.modularModelSwapping = true);
        // The source is cloned first, so that the spur is added to a model of this test's own and
        // not to the one that the template refers to.
        SceneObject source = manager.Swap.replacementItems[0].fullModelReplacement =
            manager.Swap.replacementItems[0].fullModelReplacement!.Clone();
        SceneObject spur = SceneObject.Create("Spur", source.FindInTree(Human.FootL)).With<MeshRenderer>();

        manager.Selectors.SwitchTorso(reverse: false);
        // The second switch must clear away what the first one attached. Otherwise the foot would
        // carry leftover copies and more than one torso would be worn.
        manager.Selectors.SwitchTorso(reverse: false);

        Assert.True(spur.Alive);
        Assert.Equal("Spur(Clone)", Assert.Single(manager.Body.FindDeepChild(Human.FootL)!.Children).Name);
        SkinnedRenderer worn = Assert.Single(Renderers(manager, "Torso"));
        Assert.Equal("ReplacementItem:Sentinel body", worn.Owner.Name);
        // The worn mesh has to follow the figure's skeleton. Bones that still pointed into the
        // source would leave it behind when the figure moves.
        Assert.All(worn.Bones, bone => Assert.True(bone!.IsWithin(manager.Owner)));
    }

    [Fact]
    public void ThePickerCountsThroughPanelsThatAreNotThere()
    {
        var picker = SpawnFurnished<ZuvanColorPicker>(p =>
        {
            // Only the eye and hair panels are set. The panel between them is missing, yet it
            // keeps its place in the count, which gives the (false, false) step.
            p.eyeCanvas = Spawn<Canvas>();
            p.hairCanvas = Spawn<Canvas>();
            p.bodyParts = ["Hips", "Torso"];
        });
        Step();
        List<(bool Eyes, bool Hair)> shown = [];
        for (int i = 0; i <= 18; i++, picker.toggleUi(), picker.togglebodyPart())
            shown.Add((picker.eyeCanvas!.Enabled, picker.hairCanvas!.Enabled));

        Assert.Equal([(true, false), (false, false), (false, true)], shown[..3]);
        // Entry 18 is recorded after 18 toggles, when the eyes have come round again. The loop's
        // last step makes it 19 body part toggles, and with two parts that ends on index 1.
        Assert.Equal(((true, false), 1), (shown[18], picker.currentBodyPart));
    }

    static ModularCustomizationManager Figure(Action<ModularCustomizationManager>? change = null)
    {
        // The copy is inert so that the change can still be made before any component starts.
        // Settings that are read at the start would come too late after Spawn.
        SceneObject figure =
            Resources.Load<SceneObject>(PlayerTemplates.KeyOf(Race.Human, Physique.Male, Calling.Warrior))!.CloneInert();
        change?.Invoke(figure.Require<ModularCustomizationManager>());
        return figure.Spawn().Require<ModularCustomizationManager>();
    }

    static List<SkinnedRenderer> Renderers(Component figure, string part) =>
        figure.Owner.GetAllInChildren<SkinnedRenderer>().FindAll(renderer => renderer.Mesh!.Name.StartsWith(part));

    /// <summary>
    /// Several renderers can show meshes of one name, so each name is given once.
    /// </summary>
    static IEnumerable<string> Shown(Component figure, string part) =>
        Renderers(figure, part).Select(renderer => renderer.Mesh!.Name).Distinct();
}
