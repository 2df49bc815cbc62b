/*
 * Checks how materials name, copy and own their colours, and how the quality settings keep what
 * they are given. Shared materials come from Paint in the base class; asking a renderer for its
 * own material is what makes a copy.
 */
namespace Zuvan.Engine.Tests;

public sealed class MaterialTests : GraphicsTest
{
    [Fact]
    public void TheCharacterShaderKnowsEveryColourOfAnAppearance()
    {
        string[] names =
        [
            "_Color", "_Color_Skin", "_Color_Scar", "_Color_Mouth", "_Color_Hair", "_Color2", "_Color_Stubble", "_Color_BodyArt",
            "_Color_Eyes", "_Color_Primary", "_Color_Secondary", "_Color_Tertiary", "_Color_Leather_Primary",
            "_Color_Leather_Secondary", "_Color_Leather_Tertiary", "_Color_Metal_Primary", "_Color_Metal_Secondary",
            "_Color_Metal_Dark", "_Color_Untinted",
        ];
        // Order counts as well as names: these must be the first properties of the shader, in this
        // sequence.
        Assert.Equal(names, Shader.Character.Properties.Take(ColorRegions.Count));
    }

    [Fact]
    public void UnknownNamesAreHarmlessAndCopiesGoByName()
    {
        Material person = new Material(Shader.Character) { Emission = Color.Blue }.With(ColorRegion.Skin, Color.Red);
        // Lit has no skin colour, so that value is dropped in the copy, while Emission, which both
        // shaders know, comes along.
        Material statue = person.Duplicate(Shader.Lit.WithMainColorAlias("Statue", "_Stone"));
        statue.SetColor("_Color_Skin", Color.Green);
        // The alias leads to the main colour, so this shows up as Color.
        statue.SetColor("_Stone", Color.Grey);

        Assert.False(statue.Has("_Color_Skin"));
        // An unknown name reads as Clear, and setting it has no effect.
        Assert.Equal((Color.Clear, Color.Blue, Color.Grey), (statue.GetColor("_Color_Skin"), statue.Emission, statue.Color));
        // The person keeps its own values: changes to the duplicate do not reach it.
        Assert.Equal((Color.Red, Color.White), (person.GetColor("_Color_Skin"), person.Color));
    }

    [Fact]
    public void OwnCopiesAreMadeOnceAndBelongToOneRenderer()
    {
        MeshRenderer first = Square(default), other = Square(default);
        Material own = first.OwnMaterial!;
        own.Color = Color.Red;
        // Cloned between two changes of colour: the clone keeps Red while the first renderer goes
        // on to Blue, so the clone has a material of its own.
        MeshRenderer clone = first.Clone();
        own.Color = Color.Blue;

        Assert.Same(own, first.OwnMaterials.Single());
        Assert.Equal("Paint (Instance)", own.Name);
        Assert.Equal((Color.White, Color.Red), (other.Material!.Color, clone.Material!.Color));

        // A material marked as exclusive counts as the renderer's own and is not copied again. The
        // empty slot is left out of OwnMaterials.
        other.Materials = [null, new(Shader.Lit) { IsExclusive = true }];
        Assert.Same(other.Materials[1], other.OwnMaterials.Single());
    }

    [Fact]
    public void QualityReadsBackAsSetUntilALevelIsChosen()
    {
        Quality.Current.LodBias = 0.123f;
        // Values out of range are read back as they were set, even after a frame.
        Quality.Current.ShadowCascades = -7;
        Quality.Current.VerticalSync = 2;
        Step();
        Assert.Equal((0.123f, -7, 2), (Quality.Current.LodBias, Quality.Current.ShadowCascades, Screen.VerticalSync));

        // Choosing a level discards the changes made by hand.
        Quality.Level = Quality.DefaultLevel;
        Assert.Equal(0.7f, Quality.Current.LodBias);
        // A level below the range becomes 0, which has no shadows and no vertical sync.
        Quality.Level = -1;
        Step();
        Assert.Equal((0, ShadowQuality.Off, 0), (Quality.Level, Quality.Current.Shadows, Screen.VerticalSync));
    }
}
