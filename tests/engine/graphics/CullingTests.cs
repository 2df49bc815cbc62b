/*
 * Places squares, lights and skins around the camera and inspects the lists that Collect fills:
 * solid and see-through draws, shadow casters, lights and bones. Positions identify the draws, so
 * the squares in a test stand in different places. Each call of Collect gathers the scene anew, so
 * a test can change one setting and collect again.
 */
namespace Zuvan.Engine.Tests;

public sealed class CullingTests : GraphicsTest
{
    [Fact]
    public void OnlyWhatShowsIsDrawn()
    {
        // Leaves out the UI layer, for the square at 7.
        Eye.VisibleLayers = ~LayerMask.Of(Layers.UI);
        // Of the six squares this alone shows. The others are behind the camera, off to the side,
        // disabled, on the hidden layer, or fully clear.
        Square(new(0, 0, 5));
        Square(new(0, 0, -5));
        Square(new(50, 0, 5));
        Square(new(0, 0, 6)).Enabled = false;
        Square(new(0, 0, 7)).Owner.Layer = Layers.UI;
        Square(new(0, 0, 8), new(Shader.Lit) { Color = Color.Clear });

        Assert.Equal([new(0, 0, 5)], All(Collect().Solid).Select(PlaceOf));
        Assert.Equal(0, Collect().SeeThrough.Count);
    }

    [Fact]
    public void RepeatsAreOneBatchAndSeeThroughThingsGoBackToFront()
    {
        Material other = Paint.Duplicate(), glow = new(Shader.Additive);
        // The two materials alternate with depth, so the two batches of three arise only if the
        // solid draws are grouped by material and not by distance.
        for (int z = 1; z <= 6; z++)
            Square(new(0, 0, z), z % 2 == 0 ? Paint : other);
        Square(new(0, 0, 20), glow);
        Square(new(0, 0, 10), glow);
        // The half-clear colour moves this Lit square to the see-through list, where it is sorted
        // by depth between the two glowing ones.
        Square(new(0, 0, 15)).OwnMaterial!.Color = Color.White.WithAlpha(0.5f);

        DrawList list = Collect();

        Assert.Equal((6, 3, 3), (list.Solid.Count, list.Solid.BatchLengthAt(0), list.Solid.BatchLengthAt(3)));
        Assert.Equal([20, 15, 10], All(list.SeeThrough).Select(draw => PlaceOf(draw).Z));
    }

    [Fact]
    public void AThingOutOfSightCastsOnlyIfItsShadowFallsInSight()
    {
        // The sun shines forward and 20 degrees down. From (0, 2, -3) a shadow falls 2 units over
        // about 5.5, so it crosses the camera's height near z = 2.5, in sight.
        Spawn<Sun>().Owner.Angles = new(20, 0, 0);
        Square(new(0, 2, -3));
        Square(new(0, 2, -30));
        Square(new(0, 0, 120));
        Assert.Equal([new(0, 2, -3)], All(Collect().Casters).Select(PlaceOf));
        // The square at 120 is in sight but beyond the shadow distance, so it neither casts nor
        // receives.
        Assert.Equal(DrawTraits.None, Collect().Solid[0].Traits);

        Quality.Current.ShadowDistance = 150;
        // Within 150 the square at 120 casts and is shadowed; the one at -30 still does not count.
        Assert.Equal((2, DrawTraits.Shadowed), (Collect().Casters.Count, Collect().Solid[0].Traits));

        Quality.Current.Shadows = ShadowQuality.Off;
        Assert.Equal(0, Collect().Casters.Count);
    }

    [Fact]
    public void ACameraShowsOnlyTheShadowOfItsWearer()
    {
        Spawn<Sun>().Owner.Angles = new(20, 0, 0);
        Eye.Wearer = SceneObject.Create("Figure");
        // Being below the wearer in the tree is what hides the square from this camera; it still
        // casts a shadow.
        Square(new(0, 0, 2)).Owner.SetParent(Eye.Wearer);
        Square(new(0, 0, 5));

        Assert.Equal([new(0, 0, 5)], All(Collect().Solid).Select(PlaceOf));
        Assert.Equal(2, Collect().Casters.Count);
    }

    [Fact]
    public void WhatIsGoneForTheCameraOfASubjectStillCastsItsShadow()
    {
        Spawn<Sun>().Owner.Angles = new(20, 0, 0);
        MeshRenderer wall = Square(new(0, 0, 5));
        wall.Presence = 0.5f;
        // Without a subject the camera ignores Presence, so the wall stays solid.
        Assert.Equal((1, 0), (Collect().Solid.Count, Collect().SeeThrough.Count));

        Eye.Subject = SceneObject.Create("Figure");
        Assert.Equal((0, 1), (Collect().Solid.Count, Collect().SeeThrough.Count));
        wall.Presence = 0;
        // At 0 the wall is in neither draw list but remains a caster, so the light in the room
        // does not change as it fades.
        Assert.Equal((0, 0, 1), (Collect().Solid.Count, Collect().SeeThrough.Count, Collect().Casters.Count));
    }

    [Fact]
    public void TheNearestLampsShineOnWhatTheyReach()
    {
        Quality.Current.PointLights = 2;
        // The lamp at -40 is nearer than the one at 50 but lies behind the camera, so the two
        // places go to 10 and 50.
        foreach (int z in (int[])[90, 10, -40, 50])
            Spawn<PointLight>().Owner.Position = new(0, 0, z);
        Square(new(0, 0, 12));
        Square(new(0, 0, 91));

        Assert.Equal([10, 50], Collect().Lights.ToArray().Select(light => light.Owner.Position.Z));
        // The square at 91 is next to the lamp at 90, but that lamp was not chosen, so it is not
        // lamplit.
        Assert.Equal([12], All(Collect().Solid).Where(draw => draw.Traits == DrawTraits.Lamplit).Select(draw => PlaceOf(draw).Z));
    }

    [Fact]
    public void ASkinFollowsItsBonesAtOnceAndItsRootWhereOneIsMissing()
    {
        SceneObject root = SceneObject.Create("Root").At(new(0, 0, 10)), arm = SceneObject.Create("Arm", root).At(Vector3.Up);
        SkinnedRenderer skin = Spawn<SkinnedRenderer>();
        skin.Material = Paint;
        skin.RootBone = root;
        skin.Bones = [root, null, arm];
        skin.Mesh = new()
        {
            Positions = [default, new(0, 2, 0), new(1, 0, 0)],
            Indices = [0, 1, 2],
            Weights = [BoneWeights.Rigid(0), BoneWeights.Rigid(2), BoneWeights.Rigid(0)],
            BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.CreateTranslation(Vector3.Down)],
        };

        arm.Turn(pitch: 90, 0, 0);
        // The second point is one unit above the arm once bound. The pitch of 90 degrees turns
        // that to +Z, giving (0, 1, 11), and x = 1 comes from the third point. The bounds follow
        // without a step in between.
        AssertNear(new(1, 1, 11), skin.Bounds.Max);
        Assert.Equal(2 * 3, Collect().BoneRows.Length);

        arm.DestroyNow();
        // With the arm gone its point follows the root without a bind pose, so its height is the
        // full 2.
        AssertNear(new(1, 2, 10), skin.Bounds.Max);
        skin.Bones = [];
        // Without bones the root is not used either: the mesh stands at the renderer's own place,
        // z = 0.
        AssertNear(new(1, 2, 0), skin.Bounds.Max);
    }
}
