/*
 * Checks character customisation by the names, colours and materials of the meshes that figures
 * show. The first test puts two figures of one model into the world, sends one of them a mix of
 * usable and malformed properties, and compares both with a baseline taken beforehand. The second
 * does without the world: it opens the bare studio and clones templates in rows, one row per
 * Calling, which it photographs, passes to AssertWhole and destroys before the next row takes the
 * same place.
 */
using Quenmark.Zuvan;

namespace Vorlesk.Journeys;

public sealed class CustomisationJourney : GameJourney
{
    [Fact]
    public void ASecondCharacterChangesWithoutTouchingTheFirst()
    {
        string model = PlayerTemplates.KeyOf(Race.Human, Physique.Male, Calling.Warrior);
        EnterWorld();
        var south = Quaternion.Euler(0, 180, 0);
        SceneObject first =
            Show(new WorldObject("Aldric", model) { Position = new(-0.5f, 0, -10), Rotation = south }).GameObject!;
        var twin = new WorldObject("Osric", model) { Position = new(0.5f, 0, -10), Rotation = south };
        SceneObject second = Show(twin).GameObject!;
        StepSeconds(1);
        string[] before = Studio.Visible(first);
        // Both colours are read before the twin changes. The two figures come from one model, so a
        // colour written to a shared material would show up on this one.
        Color32 skin = Studio.Worn(first, "Head", ColorRegion.Skin), cloth = Studio.Worn(first, "Torso", ColorRegion.Primary);

        // Good and bad values go in one batch, so a bad one that stopped the rest would be
        // noticed. "pointed" is no number, "1,2" has too few channels and 300 does not fit a byte.
        // In TorsoColor the entries are split by @, and the last must apply although unusable ones
        // precede it.
        twin.Set(new Props
        {
            ["HairModel"] = 3,
            ["BeardModel"] = 99,
            ["EarModel"] = "pointed",
            ["EyeMaterial"] = -7,
            ["ScarColor"] = "1,2",
            ["EyeColor"] = "300,0,0,255",
            ["HeadModel"] = 4,
            ["BodyColor"] = "90,56,37,0",
            ["HairColor"] = "230,230,234,255",
            ["TorsoModel"] = "Char_Torso_Male_Robe",
            ["LowerLegsModel"] = "Char_LowerLegs_Male_Fur",
            ["TorsoColor"] = "nonsense@_Color:0,0,0,0@_Color_Secondary:x@_Color_Primary:20,160,90,255",
        });
        StepSeconds(1);

        Assert.Equal(["Hair Male 3", "LowerLegs Male Fur", "Torso Male Robe"], Studio.Visible(second).Except(before));
        // Except lists only what is new. With equal counts, three old names must have gone as the
        // three new ones came.
        Assert.Equal(before.Length, Studio.Visible(second).Length);
        Assert.Equal(new(20, 160, 90), Studio.Worn(second, "Torso", ColorRegion.Primary));
        Assert.Equal(new(90, 56, 37, 0), Studio.Worn(second, "Torso", ColorRegion.Skin));
        Assert.Equal(new(230, 230, 234), Studio.Worn(second, "Beard", ColorRegion.Hair));
        Assert.Equal(255, Studio.Worn(second, "Torso", ColorRegion.None).A);

        Assert.Equal(before, Studio.Visible(first));
        Assert.Equal(
            (skin, cloth), (Studio.Worn(first, "Head", ColorRegion.Skin), Studio.Worn(first, "Torso", ColorRegion.Primary)));
        Studio.Frame(new(0, 1.4f, -15), new(0, 1, -10));
        Screenshot("twins");
    }

    [Fact]
    public void EveryRaceAndGenderStandsWholeFromTheFrontAndTheSide()
    {
        Studio.Open();
        Studio.Frame(new(0, 1.7f, -19), new(0, 1.1f, 0), fieldOfView: 15);
        Physique[] genders = Enum.GetValues<Physique>();
        foreach (Calling calling in Enum.GetValues<Calling>())
        {
            // Eight figures run from x = 0 * 1.05 - 3.675 = -3.675 to 7 * 1.05 - 3.675 = 3.675,
            // which centres them before the camera.
            SceneObject[] row =
            [
                .. Enum.GetValues<Race>().SelectMany(_ => genders, (race, gender) => PlayerTemplates.KeyOf(race, gender, calling))
                    .Select(key => Resources.Load<SceneObject>(key)!)
                    .Select((template, i) => template.Clone(new(i * 1.05f - 3.675f, 0, 0), Quaternion.Euler(0, 180, 0))),
            ];
            Screenshot($"{calling}-front");
            Array.ForEach(row, figure => figure.Angles = new(0, 90, 0));
            Screenshot($"{calling}-side");

            // As many distinct root scales as figures means that no two pairs of race and gender
            // share a size.
            Assert.Equal(row.Length, row.Select(figure => figure.FindInTree(Human.Root)!.Scale).Distinct().Count());
            Assert.All(row, AssertWhole);
            Array.ForEach(row, figure => figure.DestroyNow());
        }
    }

    /// <summary>One model of each part, in materials that are the figure's own.</summary>
    static void AssertWhole(SceneObject figure)
    {
        // The first word of a mesh name is its part, so "Hair Male 3" counts as "Hair". Duplicates
        // are kept on purpose: two models of one part make the list too long and fail the
        // comparison.
        string[] parts = [.. Studio.Visible(figure).Select(mesh => mesh.Split(' ')[0]).Where(part => part != "Face")];
        string[] all = [.. Enum.GetNames<BodyPart>(), .. Enum.GetNames<HeadFeature>()];
        Assert.Equal(all.Except(["Face", "TuckedHair", "Helmet"]).Order(), parts.Order());
        string own = figure.Require<ModularCustomizationManager>().Materials.myGUID.ToString();
        Assert.All(figure.GetAllInChildren<SkinnedRenderer>(), renderer => Assert.EndsWith(own, renderer.Material!.Name));
    }
}
