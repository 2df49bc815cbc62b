/*
 * Checks the vertices that the screen and world draw lists produce, without rendering a picture.
 * Screen tests add images or labels to a shared canvas and mostly measure them through Coverage,
 * which turns the quads into an area and a centre. World tests spawn a camera at the origin
 * looking along positive z, so the z of a vertex can be read as its depth. A text without an
 * outline gives one quad for its single letter, which is why vertices are taken in fours.
 */
namespace Zuvan.Engine.Tests;

public sealed class DrawListTests : GameTest
{
    /// <summary>
    /// Half of the stroke falls outside the picture, so two pixels of it show on each side. The
    /// slicing border of 4 therefore leaves a middle patch with nothing in it.
    /// </summary>
    static readonly Sprite frame =
        Sprite.FromSvg(12, 12, """<rect width="12" height="12" fill="none" stroke="#fff" stroke-width="4"/>""", 4);

    readonly SceneObject canvas;
    readonly ScreenDrawList list;

    public DrawListTests()
    {
        canvas = Spawn<Canvas>().Owner;
        list = new();
    }

    /// <summary>
    /// The image is 100 by 100 around the middle of the screen. A quarter filled rightward spans x
    /// from -50 to -25, so its centre is -37.5. Three quarters anticlockwise leave out the top
    /// right, whose centre is (25, 25), and the rest balances at -25 * 0.25 / 0.75 = -8.33. An
    /// amount of 7 counts as 1, and NaN as 0.
    /// </summary>
    [Theory]
    [InlineData(ImageFill.Rightward, 0.25f, 0.25f, -37.5f, 0)]
    [InlineData(ImageFill.Downward, 0.5f, 0.5f, 0, 25)]
    [InlineData(ImageFill.Clockwise, 0.25f, 0.25f, 25, 25)]
    [InlineData(ImageFill.Anticlockwise, 0.75f, 0.75f, -8.33f, -8.33f)]
    [InlineData(ImageFill.Clockwise, 7, 1, 0, 0)]
    [InlineData(ImageFill.Clockwise, float.NaN, 0, 0, 0)]
    public void AFilledImageCoversItsShare(ImageFill fill, float amount, float share, float centreX, float centreY)
    {
        Add<Image>(canvas, image =>
        {
            image.Fill = fill;
            image.FillAmount = amount;
        });

        var (area, centre) = Coverage();

        Assert.Equal(share * 10_000, area, 1f);
        Assert.True(Vector2.Distance(new(centreX, centreY), centre) < 0.1f, $"{centre}");
    }

    [Fact]
    public void ATurnedImageIsClipped()
    {
        // Clip and image are the same size and share a centre, but only the image is turned, so
        // its four corners are cut off and about 8284 of 10,000 remain.
        Image image = Add<Image>(Add<Clip>(canvas).Owner);
        image.Owner.LocalAngles = new(0, 0, 45);

        // Two squares, one turned by an eighth, share a regular octagon.
        Assert.Equal(2 * (MathF.Sqrt(2) - 1) * 10_000, Coverage().Area, 2f);
    }

    [Fact]
    public void ASlicedFrameKeepsItsBorderAndSkipsItsClearMiddle()
    {
        Add<Image>(canvas, image => image.Sprite = frame);

        // With borders of 4 the clear middle is 92 by 92. The rest, 10,000 - 8464 = 1536, is the
        // area of the eight outer patches.
        Assert.Equal(100 * 100 - 92 * 92, Coverage().Area, 1f);
    }

    [Fact]
    public void TextAndSpritesAreOneBatchThatIsKeptUntilSomethingChanges()
    {
        Add<Image>(canvas, image => image.Sprite = frame);
        Add<Image>(canvas, image =>
        {
            image.Sprite = Sprite.FromTexture(Texture.White);
            image.Greyed = true;
        });
        Label log = Add<Label>(Add<Clip>(canvas).Owner, label => label.Text = string.Join('\n', Enumerable.Repeat("x", 1000)));
        Step();
        UiBatch batch = Assert.Single(list.Update().Batches.ToArray());
        // The frame gives eight quads and the white image one, hence 9. Of the thousand lines,
        // each about 17 high, only those touching the clip of 100 may add a quad, which is five to
        // eight.
        Assert.InRange(batch.Quads, 9 + 5, 9 + 8);

        int version = list.Update().Version;
        Step();
        // A step without a change must not raise the version.
        Assert.Equal(version, list.Update().Version);

        log.Color = Color.Red;
        // The label was added last, so the last vertex is one of its own. The new colour shows
        // without another step.
        Assert.Equal((Color32)Color.Red, list.Update().Vertices[^1].Color);
    }

    [Fact]
    public void NothingGoesMissingWhenTheAtlasFillsUp()
    {
        // The loop makes a new sprite for each image, and the size is set on the returned
        // component because Add would overwrite one set earlier.
        for (int i = 0; i < 20; i++)
            Add<Image>(canvas, image => image.Sprite = Sprite.FromTexture(Texture.White)).Rect.Size = new(500);

        Assert.Equal(20, Assert.Single(list.Update().Batches.ToArray()).Quads);
    }

    [Fact]
    public void TheOverlayCountsFromTheTopAndLastsOneFrame()
    {
        Overlay.Box(new(640, 0, 100, 50));
        // Overlay counts y from the top, the vertices from the bottom. A box from 0 to 50 thus has
        // its centre at 720 - 25 = 695, which is 335 above the middle of the screen.
        Assert.Equal((5000, new Vector2(50, 335)), Coverage());

        Step();
        Assert.Equal(0, Coverage().Area);
    }

    [Fact]
    public void WorldTextsAreDrawnFarToNearAndOnlyWhereSeen()
    {
        Camera camera = Spawn<Camera>();
        // The text at z = -3 is behind the camera and the one at x = 50 is far off to the side, so
        // two of the four remain.
        foreach (Vector3 place in new Vector3[] { new(0, 0, 3), new(0, 0, -3), new(50, 0, 3), new(5, 0, 6) })
            Spawn<WorldText>(text =>
            {
                text.Text = "x";
                text.OutlineWidth = 0;
            }).Owner.Position = place;

        UiVertex[] drawn = [.. new WorldDrawList().Update(new(camera)).Vertices];

        Assert.Equal([6f, 3f], drawn.Chunk(4).Select(quad => quad[0].Position.Z));
    }

    [Fact]
    public void ACoveredTextGivesWayWithItsFollowerAndFadesBackIn()
    {
        Camera camera = Spawn<Camera>();
        var world = new WorldDrawList();
        WorldText near = Plate(0, 3), far = Plate(0, 4);
        Plate(2, 5);
        WorldText mark = Plate(-2, 6);
        mark.GivesWay = false;
        mark.Leader = far;
        // The near plate covers the far one. The mark does not give way itself, yet it is missing
        // too, because its leader is hidden.
        Assert.Equal([(5f, 255), (3f, 255)], Drawn());

        near.Enabled = false;
        Step();
        // The last quad is the nearest, so this reads the plate at depth 4 just after it was
        // uncovered, while it is still partly transparent.
        Assert.InRange(Drawn()[^1].Alpha, 1, 254);
        StepSeconds(1);
        Assert.Equal([(6f, 255), (5f, 255), (4f, 255)], Drawn());

        // This plate lies in the same direction as the mark, since -3 / 9 equals -2 / 6, so the
        // nearer mark covers it.
        Plate(-3, 9);

        // In the picture itself, but above somebody who is not.
        Plate(-1, 7).Owner.Position += Vector3.Down * 3.8f;
        Assert.Equal([(6f, 255), (5f, 255), (4f, 255)], Drawn());

        WorldText Plate(float x, float z)
        {
            WorldText plate = Spawn<WorldText>(text =>
            {
                text.Text = "x";
                text.OutlineWidth = 0;
                text.GivesWay = true;
            });
            plate.Owner.Position = new(x, 0, z);
            return plate;
        }

        (float Depth, int Alpha)[] Drawn() =>
            [.. world.Update(new(camera)).Vertices.ToArray().Chunk(4).Select(quad => (quad[0].Position.Z, (int)quad[0].Color.A))];
    }

    /// <summary>
    /// A lift of 0 leaves the hero below the thing, and 1 puts him level with it and in front,
    /// where the name must rise above him. At 1.8 the name is not drawn, so the check of the
    /// corners has nothing to test.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4)]
    [InlineData(0, 70, 4)]
    [InlineData(1, 0, 4)]
    [InlineData(1.8f, 0, 0)]
    public void ANameStandsOverItsThingAndRisesOverTheFigureThatIsFollowed(float heroesLift, float pitch, int vertices)
    {
        Camera camera = Spawn<Camera>();
        BoxCollider thing = Spawn<BoxCollider>(), hero = Spawn<BoxCollider>();
        camera.Subject = hero.Owner;
        camera.Owner.LocalAngles = new(pitch, 0, 0);
        // Backing off along the camera's own forward keeps the thing in the middle of the picture
        // at either pitch.
        camera.Owner.Position = thing.Owner.Position - 10 * camera.Owner.Forward;
        hero.Owner.Position = new(0, heroesLift - 1, -3);
        WorldText name = Spawn<WorldText>(text =>
        {
            text.Text = "x";
            text.OutlineWidth = 0;
            text.FontSize = 4;
            text.GivesWay = true;
            text.Bearer = thing;
        });
        name.Owner.Position = Vector3.Up * 0.6f;

        UiVertex[] drawn = [.. new WorldDrawList().Update(new(camera)).Vertices];

        Assert.Equal(vertices, drawn.Length);
        // The name has to clear whichever of the two reaches higher on the screen, with 5 pixels
        // of tolerance.
        float lowest = MathF.Max(camera.ScreenBounds(thing.Bounds).Max.Y, camera.ScreenBounds(hero.Bounds).Max.Y) - 5;
        Assert.All(drawn, corner => Assert.InRange(camera.WorldToScreen(corner.Position).Y, lowest, lowest + 100));
    }

    /// <summary>
    /// The label and the name both stand in the middle of the screen. Only a label that has text
    /// and does not follow the world makes the name give way.
    /// </summary>
    [Theory]
    [InlineData("Valley", false, 0)]
    [InlineData("", false, 4)]
    [InlineData("Valley", true, 4)]
    public void ANameGivesWayToTheScreensTextsButNotToThoseThatFollowTheWorld(string text, bool follows, int vertices)
    {
        Camera camera = Spawn<Camera>();
        canvas.Require<Canvas>().FollowsWorld = follows;
        Add<Label>(canvas, label => label.Text = text).Align = TextAlign.Center;
        Spawn<WorldText>(name =>
        {
            name.Text = "x";
            name.OutlineWidth = 0;
            name.GivesWay = true;
        }).Owner.Position = new(0, 0, 3);
        list.Update();

        Assert.Equal(vertices, new WorldDrawList().Update(new(camera)).Vertices.Length);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlateOrABarIsDrawnInFrontOfAllOrNotAtAll(bool isText)
    {
        Camera camera = Spawn<Camera>();
        var world = new WorldDrawList();
        var walls = LayerMask.Of(Layers.Default);
        SceneObject shown = isText
            ? new SceneObject("Plate").Add(new WorldText { Text = "x", HiddenBy = walls }).Owner.Spawn()
            : new SceneObject("Bar").Add(new Canvas { InWorld = true, HiddenBy = walls }).Owner.With<Image>().Spawn();
        shown.Position = new(0, 0, 6);
        // The bar has a UiRect that needs a size in world units; where there is none, the line
        // does nothing.
        shown.Get<UiRect>()?.Size = Vector2.One;
        // It stands at depth 6 but is drawn at twice the near distance, and so in front of what
        // lies between.
        Assert.Equal(2 * camera.Near, world.Update(new(camera)).Vertices[0].Position.Z, 0.001f);

        Spawn<BoxCollider>().Owner.Position = new(0, 0, 3);
        // The box at depth 3 now stands between camera and plate; the second leaves time for
        // fading out.
        StepSeconds(1);
        Assert.Equal(0, world.Update(new(camera)).Vertices.Length);
    }

    static T Add<T>(SceneObject parent, Action<T>? setUp = null)
        where T : UiComponent, new()
    {
        T component = SceneObject.Create(typeof(T).Name, parent).Add(setUp);
        // The size is set after setUp, so a size chosen in there is lost.
        component.Rect.Size = new(100);
        return component;
    }

    /// <summary>The area of all quads, and their centre as seen from the middle of the screen.</summary>
    (float Area, Vector2 Centre) Coverage()
    {
        float area = 0;
        Vector2 moment = default;
        var corners = list.Update().Vertices.ToArray().Select(vertex => vertex.Position.XY - Screen.Size / 2);
        // Each quad is split into two triangles that share its first corner. Half the cross
        // product is a triangle's signed area, and its centre, the mean of its corners, is
        // weighted by that area. A full image gives 5000 + 5000 = 10,000. Overlapping quads count
        // twice.
        foreach (Vector2[] quad in corners.Chunk(4))
        {
            for (int i = 1; i <= 2; i++)
            {
                float triangle = Vector2.Cross(quad[i] - quad[0], quad[i + 1] - quad[0]) / 2;
                area = area + triangle;
                moment = moment + triangle * (quad[0] + quad[i] + quad[i + 1]) / 3;
            }
        }

        // With nothing drawn there is no centre, and the test avoids a division by zero.
        return (area, area > 0 ? moment / area : default);
    }
}
