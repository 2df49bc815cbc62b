/*
 * Draws a few coloured squares into an offscreen view and compares single pixels with colours
 * worked out by hand. The constructor makes the view, camera and white ambient light that the
 * tests share. Expect projects a world point to its pixel and captures a new frame, so it sees
 * whatever changed since the last call. Dispose fails a test that left an OpenGL error behind.
 */
using Silk.NET.OpenGL;
using Zuvan.Desktop;
using Shader = Zuvan.Engine.Shader;
using Texture = Zuvan.Engine.Texture;

namespace Vorlesk.Journeys;

/// <summary>The pixels of small scenes, from a camera 5 m before the origin, in white light on black.</summary>
public sealed class WorldPictureTests : GameTest
{
    readonly OffscreenView view;
    readonly Camera camera;

    public WorldPictureTests()
    {
        Host.Platform.ScreenSize = new(320, 180);
        view = new();
        camera = SceneObject.Create("Camera").At(new(0, 0, -5)).Add<Camera>(c => c.Background = Color.Black);
        Spawn<Atmosphere>().Ambient = Color.White;
    }

    public override void Dispose()
    {
        // Asked before the view is disposed, because the query goes through it.
        view.Use((gl, _) => Assert.Equal(GLEnum.NoError, gl.GetError()));
        view.Dispose();
        base.Dispose();
    }

    [PictureFact]
    public void AViewOutlastsHundredsOfOthers()
    {
        for (int other = 0; other < 256; other++)
            new OffscreenView().Dispose();
        Assert.Equal(Color.Black, view.Capture()[160, 90]);
    }

    [PictureFact]
    public void FacingForwardPlusXIsOnTheRightAndBacksAreCulled()
    {
        Square(new(2, 1, 0), Unlit(Color.Red));
        // The negative scale mirrors the square and reverses its winding, yet it must still count
        // as a front, unlike the blue one, whose turned back leaves the black background.
        Square(new(-2, 1, 0), Unlit(Color.Green)).LocalScale = new(-1, 1, 1);
        Square(default, Unlit(Color.Blue)).Turn(0, yaw: 180, 0);

        foreach (int level in (int[])[0, Quality.LevelNames.Count - 1])
        {
            Quality.Level = level;
            Screenshot shot = view.Capture();
            // At 5 m a metre is about 31 pixels, so (2, 1, 0) lies 62 right of the centre and 31
            // above it, at (222, 121); rows count from the bottom.
            Assert.Equal((Color.Red, Color.Green, Color.Black), (shot[222, 121], shot[98, 121], shot[160, 90]));
        }
    }

    [PictureFact]
    public void MainAlphaBlendsAndAdditiveAdds()
    {
        Square(new(0, 0, 1), Unlit(Color.Blue)).LocalScale = new(9);
        Square(default, Unlit(Color.Red.WithAlpha(0.25f)));
        Square(new(2, 0, 0), new(Shader.Additive) { Color = Color.Green });

        // A quarter of red over blue leaves 0.75 of the blue, while green added to blue gives
        // cyan.
        Expect(new(0.25f, 0, 0.75f), default);
        Expect(Color.Cyan, new(2, 0, 0));
    }

    [PictureFact]
    public void WhatFadesAsAWholeHidesItsOwnInsidesButNothingElse()
    {
        SceneObject robed = SceneObject.Create("Robed"), behind = SceneObject.Create("Behind");
        Part(behind, 3, Color.Blue);
        Part(robed, 1, Color.Green);
        Part(robed, 0, Color.Red);
        // Half blue over black is (0, 0, 0.5), and half red over that is (0.5, 0, 0.25). If the
        // green part of the same whole showed through, it would be (0.5, 0.25, 0.125).
        Expect(new(0.5f, 0, 0.25f), default);

        Square(new(0, 0, -1), new(Shader.Blended) { Color = Color.White.WithAlpha(0.5f) });
        Expect(new(0.75f, 0.5f, 0.625f), default);

        static void Part(SceneObject whole, float depth, Color color) =>
            Square(new(0, 0, depth), Unlit(color.WithAlpha(0.5f))).Require<Renderer>().Whole = whole.At(new(0, 0, depth));
    }

    [PictureFact]
    public void RegionsWearTheirColoursAndTheMainColourOnlyTheRest()
    {
        Material material = new Material(Shader.Character) { Color = Color.Blue }.With(ColorRegion.Hair, Color.Red);
        SceneObject bone = SceneObject.Create("Bone").At(new(2, 0, 0));
        Add(ColorRegion.Hair, bone);
        Add(ColorRegion.None, bone: null);

        // The vertices' grey halves the red. The weights lie wholly on bone 1, so this skin is
        // drawn at the bone, and the one without a bone stays at the origin.
        Expect(new(0.5f, 0, 0), bone.Position);
        Expect(new(0, 0, 0.5f), default);

        void Add(ColorRegion region, SceneObject? bone) => Spawn<SkinnedRenderer>(skin =>
        {
            skin.Material = material;
            skin.Bones = [null, bone];
            skin.Mesh = new()
            {
                Positions = Mesh.Quad.Positions,
                Indices = Mesh.Quad.Indices,
                Normals = Four(Vector3.Up),
                Colors = Four<Color32>(Color.Grey.WithAlpha(0)),
                Regions = Four(region),
                Weights = Four(BoneWeights.Between(0, 1, 1)),
                BindPoses = Four(Matrix4x4.Identity),
            };
        });
    }

    [PictureFact]
    public void TexturesStandUprightAlsoThroughACameraAndFollowWritesAndTheLimit()
    {
        var flag = new Texture(1, 2, [Color.Red, Color.Blue]) { Smooth = false, Mipmapped = true };
        Square(new(100, 0, 1), Unlit(Color.White, flag));
        var picture = new CameraTexture(32, 32);
        // The flag stands 100 m aside, where this second camera sees a height of 1 m, just the
        // flag's own, and so fills the picture with it.
        SceneObject.Create("Portrait").At(new(100, 0, 0)).Add<Camera>(c =>
        {
            c.Target = picture;
            c.OrthographicSize = 0.5f;
        });
        Square(default, Unlit(Color.White, picture));
        Vector3 top = new(0, 0.3f, 0);

        Expect(Color.Red, top);
        Expect(Color.Blue, -top);
        flag.Write(new(0, 1, 1, 1), [0, 255, 0, 255]);
        Expect(Color.Green, -top);
        Quality.Current.TextureLimit = 3;
        // The smallest mipmap is the mean of red and green. It would be (0.5, 0, 0.5) if the write
        // had not reached the mipmaps.
        Expect(new(0.5f, 0.5f, 0), top);
    }

    [PictureFact]
    public void ShadowsFallWhereTheSunIsHiddenAtEveryQuality()
    {
        Atmosphere.Current.Ambient = Color.Black;
        Spawn<Sun>(sun =>
        {
            // At 45 degrees the wall gets 0.707 of the light, and the root of 2 brings that back
            // to 1, full white.
            sun.Color = Color.White;
            sun.Intensity = MathF.Sqrt(2);
        }).Owner.Angles = new(45, 0, 0);
        Square(default, new(Shader.Lit)).LocalScale = new(9);
        Square(new(0, 1, -2), new(Shader.Lit));

        for (int level = 0; level < Quality.LevelNames.Count; level++)
        {
            Quality.Level = level;
            // The light drops 1 m for each metre forward, so the square at (0, 1, -2) shades the
            // wall at (0, -1, 0). The lowest level draws no shadow.
            Expect(level == 0 ? Color.White : Color.Black, new(0, -1, 0));
            Expect(Color.White, new(2, -1, 0));
        }
    }

    [PictureFact]
    public void ScreenPassesActOnlyWhileSwitchedOn()
    {
        camera.Background = Color.Grey;
        PostProcessing post = Spawn<PostProcessing>(p => p.Tint = new(1.5f, 1, 0.5f));
        Expect(new(0.75f, 0.5f, 0.25f), default);
        post.Enabled = false;

        var water = new Material(Shader.Underwater) { Color = Color.Blue.WithAlpha(0.5f) };
        water.SetVector(Shader.VolumeSize, new(4));
        Spawn<ScreenPass>().Material = water;
        Expect(Color.Grey, default);
        // The pass acts once its volume is centred on the camera: half grey and half blue is
        // (0.25, 0.25, 0.75).
        water.SetVector(Shader.VolumeCenter, new(camera.Owner.Position, 0));
        Expect(new(0.25f, 0.25f, 0.75f), default);
    }

    [PictureFact]
    public void ADestroyedTextureLeavesTheCard()
    {
        var texture = new Texture(4, 4);
        Square(default, Unlit(Color.White, texture));
        view.Draw();
        int before = TexturesOnTheCard();
        texture.DestroyNow();
        view.Draw();
        Assert.Equal(before - 1, TexturesOnTheCard());
    }

    static T[] Four<T>(T item) => [item, item, item, item];

    static Material Unlit(Color color, Texture? texture = null) => new(Shader.Unlit) { Color = color, Texture = texture };

    static SceneObject Square(Vector3 place, Material material) =>
        SceneObject.Create("Square").At(place)
            .With<MeshRenderer>(square =>
            {
                square.Mesh = Mesh.Quad;
                square.Material = material;
            });

    void Expect(Color color, Vector3 at)
    {
        Vector3 pixel = camera.WorldToScreen(at);
        Color drawn = view.Capture()[(int)pixel.X, (int)pixel.Y];
        // The distance spans all four channels; 0.02 allows about five steps of 1/255 in one of
        // them.
        Assert.True(
            Vector4.Distance(color.Vector, drawn.Vector) < 0.02f,
                $"Expected {color.ToHex()} at {at}, but it is {drawn.ToHex()}.");
    }

    int TexturesOnTheCard()
    {
        int count = 0;
        // Looks at names 1 to 100, so the count holds while the card's textures keep to such low
        // names.
        view.Use((gl, _) => count = Enumerable.Range(1, 100).Count(name => gl.IsTexture((uint)name)));
        return count;
    }
}
