/*
 * Drives the character creation screen, from the choice of race, class and gender to the finished
 * character in the world. The tests open it through OpenCreation, click its controls, and read the
 * result from the figure itself by way of Studio, which tells the visible meshes and the colours
 * worn. Whole looks are taken as arrays of text and compared before and after a step. Where a
 * character is created, the request that the server received and the figure in the world are
 * compared with the same choices.
 */
namespace Vorlesk.Journeys;

public sealed class CreationJourney : CharacterJourney
{
    /// <summary>
    /// Pairs the label of each dye row on the armour tab with the colour region that it must paint.
    /// </summary>
    static readonly (string Name, ColorRegion Region)[] dyes =
    [
        ("Cloth", ColorRegion.Primary), ("Trim", ColorRegion.Secondary), ("Lining", ColorRegion.Tertiary),
        ("Leather", ColorRegion.LeatherPrimary), ("Straps", ColorRegion.LeatherSecondary), ("Fur", ColorRegion.LeatherTertiary),
        ("Plate", ColorRegion.MetalPrimary), ("Fittings", ColorRegion.MetalSecondary), ("Chain", ColorRegion.MetalDark),
    ];

    [Fact]
    public void AnEmptyAccountChoosesRaceClassAndGenderAndTurnsTheView()
    {
        OpenCreation();
        Assert.Equal(LoginState.CharacterCreate, Screens.State);
        Assert.Contains("Torso Male Plate", Studio.Visible(Figure));
        // Pause works as a switch, so the figure is checked running, held and running again.
        Assert.True(Breathes());
        Player.Click("Pause");
        Assert.False(Breathes());
        Player.Click("Pause");
        Assert.True(Breathes());
        Screenshot("start");

        Player.Click("Class > Wizard");
        Player.Click("Gender > Female");
        Player.Click("Race > Elf");
        Assert.Equal((454, 455, 2), (Screens.choice.raceId, Screens.choice.aspectId, Screens.choice.genderId));
        Assert.True(Player.Sees("Wardens of the old pine woods") && Player.Sees("terrible from afar"));
        Assert.Contains("Torso Female Robe", Studio.Visible(Figure));
        Assert.StartsWith("Elf_Female_Wizard_", Screens.choice.avatarIcon!.Sprite!.Name);

        Player.Click("Portrait > Change");
        Screenshot("portraits");
        Player.Click("Portraits > Avatar[8]");
        // Avatars are counted from 0 in the list and from 1 in the names of their pictures, so
        // index 8 is number 9.
        Assert.Equal("Elf_Female_Wizard_9", Screens.choice.avatarIcon.Sprite!.Name);

        Player.Click("Race > Beast");
        Player.Click("Gender > Male");
        Player.Click("Eternal Sunshine");
        OpenTab("Face");
        Screenshot("beast");
        OpenTab("Body");

        SceneObject camera = Camera.Main!.Owner;
        Vector3 before = camera.Forward;
        Player.DragBy("Torso > Slider", new(-300, 0));
        // A drag that begins on a slider belongs to the slider. Only the next one, over the open
        // view, may turn the camera.
        Assert.Equal(before, camera.Forward);
        Player.DragBy(new Vector2(480, 360), new(300, 0));
        Assert.Equal(105, camera.Angles.Y, 1f);
        Screenshot("turned");
    }

    [Theory]
    [InlineData("German")]
    [InlineData("Polish")]
    [InlineData("Romanian")]
    public void LongerLanguagesFit(string language)
    {
        // With a character on the account the sign-in leads to the selection, so that screen is
        // pictured in each language as well.
        TheCharacter();
        Launch();
        // The language is set before the sign-in, so the screens that follow are built with it.
        Assert.True(Translations.Use(language));
        SignIn();
        Screenshot($"selection-{language}");
        Player.Click("New character");
        foreach (string tab in (string[])["Body", "Face", "Armour", "Colours"])
        {
            OpenTab(tab);
            Player.CheckLabels();
        }

        Screenshot(language);
    }

    [Fact]
    public void SteppersWrapAndColoursShowAtOnceOnThisFigureAlone()
    {
        OpenCreation();
        // The twin comes from the same prefab and is never edited. If a colour were painted into
        // something that both share, the twin would change too.
        SceneObject twin = Resources.Load<SceneObject>("Characters/Human_Male_Warrior")!
            .Clone(new(0, 0, -30), Quaternion.Identity);
        string[] atFirst = HeadOf(twin);
        OpenTab("Face");
        // Left from the first choice wraps to the last, so six kinds of hair read 6 / 6, and Right
        // wraps back to the look at the start.
        foreach (var (feature, count) in ((string, int)[])[("Hair", 6), ("Beard", Screens.preview.Look!.Head.beardModels.Count)])
        {
            Player.Click($"{feature} stepper > Left");
            Assert.NotEqual(atFirst, HeadOf(Figure));
            Assert.Contains($"{count} / {count}", Player.TextOf($"{feature} stepper"));
            Player.Click($"{feature} stepper > Right");
            Assert.Equal(atFirst, HeadOf(Figure));
        }

        foreach (string marking in (string[])["War paint", "War paint", "Scar"])
        {
            Player.Click("Head stepper > Right");
            Assert.Equal($"Marking {marking}", Player.TextOf("Marking"));
        }

        Assert.Equal(atFirst, HeadOf(Figure));
        Renderer scar = Figure.FindInTree("Marking")!.Require<Renderer>();
        // Reaching the scar by the stepper only names it. It shows once it is clicked.
        Assert.False(scar.Enabled);
        Player.Click("Marking > Scar");
        Assert.True(scar.Enabled);
        Screenshot("face");

        OpenTab("Colours");
        Player.Click("ScarColor > Swatch[0]");
        // The first scar swatch hides the marking again.
        Assert.False(scar.Enabled);
        Player.Click("SkinColor > Swatch[4]");
        Assert.Equal(new(0x7E, 0x4F, 0x32), Studio.Worn(Figure, "Head", ColorRegion.Skin));
        Player.Click("SkinColor > Picker");
        // Opening the second picker must take the sliders over from the first, so the hue below
        // goes to the hair and not to the skin.
        Player.Click("HairColor > Picker");
        Player.Slide("Hue", 0.6f);
        Player.Click("Shades");
        // The tolerance allows for colours that are stored as whole bytes.
        Assert.Equal(0.6f, ((Color)Studio.Worn(Figure, "Hair", ColorRegion.Hair)).ToHsv().Hue, 0.02f);
        Assert.Equal(Studio.Worn(twin, "Head", ColorRegion.BodyArt), Studio.Worn(Figure, "Head", ColorRegion.BodyArt));
        Screenshot("colours");

        OpenTab("Armour");
        Player.Click("Cloth > Swatch[5]");
        Player.Click("Plate > Swatch[4]");
        Assert.Equal(new(0x3E, 0x6B, 0x9E), Studio.Worn(Figure, "Torso", ColorRegion.Primary));
        // The dyes go to the piece that is chosen, which is the torso at first, so the hips keep
        // their colour.
        Assert.Equal(Studio.Worn(twin, "Hips", ColorRegion.Primary), Studio.Worn(Figure, "Hips", ColorRegion.Primary));
        Screenshot("armour");
        Assert.Equal(atFirst, HeadOf(twin));

        // A new figure starts from its own defaults, and so do the sliders.
        OpenTab("Body");
        Player.Slide("Torso > Slider", 1);
        Assert.DoesNotContain("Torso Male Plate", Studio.Visible(Figure));
        Player.Click("Class > Wizard");
        Assert.Contains("Torso Male Robe", Studio.Visible(Figure));
        Assert.Equal(0, Player.Find<Slider>("Torso > Slider").Value);
    }

    /// <summary>
    /// Each control must change the figure by itself, and everything chosen must still be there
    /// after the character has been sent to the server and loaded into the world.
    /// </summary>
    [Theory]
    [InlineData("Undead", "Male")]
    [InlineData("Beast", "Female")]
    public void WhatEachControlChoosesShowsAtOnceAndLaterInTheWorld(string race, string gender)
    {
        OpenCreation();
        Player.Click($"Race > {race}");
        Player.Click($"Gender > {gender}");
        foreach (string part in (string[])["Torso", "UpperArms", "LowerArms", "Hands", "Hips", "LowerLegs", "Feet"])
            AssertChanges(() => Player.Slide($"{part} > Slider", 0.5f), part);

        OpenTab("Face");
        string[] features =
            ["Head", "Hair", "Hair finish", "Beard", "Eyebrows", "Eyes", "Eye glow", "Ears", "Mouth", "Tusks"];
        // Left and then Right return to the start, and the second Right goes one further. This
        // leaves each feature away from its default, so a choice lost on the way to the world
        // would show at the end.
        foreach (string feature in features)
        {
            AssertChanges(() => Player.Click($"{feature} stepper > Left"), feature);
            AssertChanges(() => Player.Click($"{feature} stepper > Right"), feature);
            AssertChanges(() => Player.Click($"{feature} stepper > Right"), feature);
        }

        OpenTab("Colours");
        foreach (string row in (string[])["SkinColor", "HairColor", "EyeColor", "MouthColor", "StubbleColor", "BodyArtColor"])
            Player.Click($"{row} > Swatch[2]");

        OpenTab("Armour");
        // The order matters: it has to match the one in which the piece stepper moves on, starting
        // from the torso.
        foreach (string mesh in (string[])["Torso", "Hands", "LowerLegs", "UpperArms", "LowerArms", "Hips"])
        {
            foreach (var (dye, region) in dyes)
            {
                Player.Click($"{dye} > Swatch[7]");
                Assert.Equal((Color32)Player.Find<Image>($"{dye} > Swatch[7]").Color, Studio.Worn(Figure, mesh, region));
            }

            Player.Click("Piece stepper > Right");
        }

        // Taken after the last change to the look, for the comparison in the world.
        string[] chosen = Studio.Painted(Figure);
        Player.Click("Eternal Frost");
        Player.Fill("Character name", "Grim");
        Player.Click("Create");
        Player.Click("Enter world");
        AwaitScene(TheCharacter().Scene);
        // The scene is ready before the player's figure is, so both have to be waited for.
        StepUntil(() => World.Player?.GameObject is not null);
        AwaitAnswer();
        Assert.Equal(chosen, Studio.Painted(World.Player!.GameObject!));
    }

    [Fact]
    public void TheFaceStepsBothWays()
    {
        OpenCreation();
        // Calls the editor directly instead of clicking. One step each way must end at index 0
        // again.
        Screens.editor.SwitchFaceForward();
        Screens.editor.SwitchFaceBack();
        Assert.Equal(0, Screens.preview.Look!.Selectors.switchFace);
    }

    [Fact]
    public void AMissingClassPortraitIsNotSentAndASilentRefusalIsStillOne()
    {
        OpenCreation();
        PortraitManager.Instance!.portraitType = PortraitType.Class;
        // This entry has a gender but no portrait, so there is nothing to send, and the key must
        // be missing from the request.
        ZuvanPrefabManager.Required.GetRaceData()[22].classList[24] = new() { name = "Warrior", genderList = { [1] = new() } };
        // The answer refuses without giving a reason, which has to be shown as an unknown error
        // and must leave creation open.
        StandIn.WorldLogin.CreationAnswer = new() { ["status"] = false };
        Player.Click("Eternal Frost");
        Player.Fill("Character name", "Grim");
        Player.Click("Create");

        Player.WaitFor("Unknown Error");
        Assert.Equal(LoginState.CharacterCreate, Screens.State);
        Props request = Assert.Single(Received.WorldLogin(WorldTcpMessageType.CharacterCreateRequest));
        Assert.DoesNotContain("custom:portrait", request.Keys);
    }

    /// <summary>
    /// The look is recorded once, before the first attempt, and compared after the refusal, in the
    /// selection and in the world.
    /// </summary>
    [Fact]
    public void ACharacterLooksTheSameAfterARefusalInTheSelectionAndInTheWorld()
    {
        OpenCreation();
        Player.Click("Race > Beast");
        Player.Slide("LowerLegs > Slider", 1);
        OpenTab("Face");
        Player.Click("Hair stepper > Right");
        Player.Click("Tusks stepper > Left");
        Player.Click("Head stepper > Right");
        OpenTab("Colours");
        Player.Click("SkinColor > Swatch[4]");
        Player.Click("HairColor > Swatch[5]");
        string[] look = HeadOf(Figure);
        // Single also requires that just one mesh for the lower legs is visible.
        string legs = Studio.Visible(Figure).Single(mesh => mesh.StartsWith("LowerLegs"));

        Assert.False(Player.Find<Button>("Create").Interactable);
        // Any text makes the button usable. The missing empire is reported before the bad name,
        // and nothing has been sent by then.
        Player.Fill("Character name", "Gr!m");
        Player.Click("Create");
        Player.WaitFor("You have to choose an empire.");
        Assert.Empty(Received.WorldLogin(WorldTcpMessageType.CharacterCreateRequest));
        Player.Click("OK");

        Player.Click("Eternal Frost");
        Player.Click("Create");
        Player.WaitFor("letters or digits");
        Screenshot("refused");
        Player.Click("OK");
        // The refusal must leave the figure as it was edited.
        Assert.Equal(look, HeadOf(Figure));

        Player.Fill("Character name", "Grim Tusk");
        Player.Press(Key.Return);
        Player.WaitFor("Enter world");
        // Takes the last request, since the attempt with the bad name may have sent one too.
        Props request = Received.WorldLogin(WorldTcpMessageType.CharacterCreateRequest).Last();
        string[] keys = ["characterName", "race", "aspect", "genderId", "empire", "custom:HairModel", "custom:BodyColor"];
        // The space is taken out of the name, and a colour travels as four numbers for red, green,
        // blue and alpha.
        Assert.Equal(["GrimTusk", "Beast", "Warrior", 1, true, 1, "165,81,63,255"], keys.Select(key => request[key]));
        // No beard colour was picked, so none is sent.
        Assert.DoesNotContain("custom:BeardColor", request.Keys);
        Assert.Equal("GrimTusk Beast Warrior Level 1", Player.TextOf("Characters > Character"));
        Assert.Equal(look, HeadOf(Figure));
        Assert.Contains(legs, Studio.Visible(Figure));
        StepSeconds(0.6f);
        Screenshot("created");

        Player.Click("Enter world");
        AwaitScene(TheCharacter().Scene);
        StepUntil(() => World.Player?.GameObject is not null);
        AwaitAnswer();
        Assert.Equal(look, HeadOf(World.Player!.GameObject!));
        Assert.Contains(legs, Studio.Visible(World.Player.GameObject!));
        // The request named race and class in words, but in the world they are numbers: Beast is
        // 143 and Warrior 24.
        Assert.Equal((143, 24), (World.Player.Properties.Int("race"), World.Player.Properties.Int("aspect")));
        Screenshot("in-the-world");
    }

    /// <summary>
    /// Compares the rotation of the chest before and after 40 steps. Calling it therefore moves
    /// time on, and a figure that is held gives exactly the same rotation.
    /// </summary>
    bool Breathes()
    {
        Quaternion chest = Figure.FindInTree(Human.Chest)!.LocalRotation;
        Step(40);
        return Figure.FindInTree(Human.Chest)!.LocalRotation != chest;
    }

    /// <summary>
    /// Compares everything painted on the figure around one choice, with no steps added in between,
    /// so the change has to show at once. The text names the control when it fails.
    /// </summary>
    static void AssertChanges(Action choose, string what)
    {
        string[] before = Studio.Painted(Figure);
        choose();
        Assert.False(before.SequenceEqual(Studio.Painted(Figure)), what);
    }
}
