/*
 * Checks how canvases and their groups decide what is drawn, where it lies and what the pointer
 * hits. The tests build boxes under Root, change one property and then compare the root canvas's
 * items, read through Drawn, with the answers of UiEvents. Expected positions are in pixels,
 * counted from the bottom left of a 1280 by 720 screen unless a test resizes it.
 */
namespace Zuvan.Engine.Tests;

public sealed class CanvasTests : UiTest
{
    static readonly Vector2 Inside = new(50, 50);

    /// <summary>
    /// The inner group has an alpha of 0.5, so under an outer 0.5 it is drawn at 0.25, and at its
    /// own 0.5 once it ignores its parents. An alpha of 0 alone does not stop hits; BlocksPointer
    /// decides that.
    /// </summary>
    [Theory]
    [InlineData(0.5f, true, false, 0.25f, true)]
    [InlineData(0.5f, false, false, 0.25f, false)]
    [InlineData(0, true, false, 0, true)]
    [InlineData(0, false, false, 0, false)]
    [InlineData(0, false, true, 0.5f, true)]
    public void GroupsMultiplyAlphaAndBlockIndependently(float alpha, bool blocks, bool innerIgnores, float drawnAt, bool hit)
    {
        SceneObject outer = Box("Outer"), inner = Box("Inner", parent: outer);
        CanvasGroup outerGroup = outer.Add<CanvasGroup>(), innerGroup = inner.Add<CanvasGroup>(group => group.Alpha = 0.5f);
        Assert.Equal(inner, UiEvents.TopAt(Inside));

        outerGroup.Alpha = alpha;
        outerGroup.BlocksPointer = blocks;
        innerGroup.IgnoreParents = innerIgnores;
        Step();

        // An element that is not drawn yields the default item, whose alpha is 0, so the rows that
        // expect 0 hold whether it is left out or drawn clear.
        Assert.Equal(drawnAt, Drawn().FirstOrDefault(item => item.Visual.Owner == inner).Alpha);
        Assert.Equal(hit ? inner : null, UiEvents.TopAt(Inside));
    }

    [Fact]
    public void AHiddenWindowCostsNothingAndCatchesUpWhenShown()
    {
        SceneObject window = Box("Window").With<ColumnLayout>();
        Block text = SceneObject.Create("Text", window).Add<Block>();
        CanvasGroup group = window.Add<CanvasGroup>(group =>
        {
            group.Alpha = 0;
            group.BlocksPointer = false;
        });
        Step();
        var before = (LayoutPass.ElementsLaidOut, Root.Require<Canvas>().Revision);

        text.Wanted = new(10, 30);
        Step();
        Assert.Equal(before, (LayoutPass.ElementsLaidOut, Root.Require<Canvas>().Revision));

        group.Alpha = 1;
        Step();
        // The row is 30 high and sits at the top of a window 100 high, so its lower edge is at 70.
        Assert.Equal(new Rect(0, 70, 100, 30), Drawn()[1].Bounds);
    }

    [Fact]
    public void ANestedCanvasHidesAloneOrLiftsItsTreeOutOfTheClipping()
    {
        SceneObject list = Box("List").With<Clip>(), popup = Box("Popup", 200, parent: list), later = Box("Later", 200);
        Assert.Equal([later], UiEvents.AllAt(new(250, 50)));

        Canvas nested = popup.Add<Canvas>(canvas => canvas.Order = 1);
        Assert.Equal([popup, later], UiEvents.AllAt(new(250, 50)));

        // Disabling the nested canvas hides the popup altogether; it does not fall back into the
        // list's clipping.
        nested.Enabled = false;
        Assert.Equal([list, later], Drawn().Select(item => item.Visual.Owner));
    }

    [Fact]
    public void PositionsArePixelsAtAnyScaleAndFollowTheAnchors()
    {
        SceneObject box = Box("Box");
        box.Rect.Pin(Anchor.TopRight);
        box.Position = new(1200, 700, 0);
        // The offset counts from the top right corner: 1200 - 1280 = -80 and 700 - 720 = -20.
        Assert.Equal(new Vector2(-80, -20), box.Rect.Offset);

        Host.Platform.ScreenSize = new(3840, 1440);
        Step();
        // The scale is the smaller of 3840 / 1280 = 3 and 1440 / 720 = 2. The box becomes 200 wide
        // and its right edge lies 80 * 2 = 160 from the screen's, so it starts at 3840 - 160 - 200
        // = 3480.
        Assert.Equal(new Rect(3480, 1200, 200, 200), box.Rect.ScreenBounds);

        box.SetParent(Box("Other", 40, 40));
        Assert.Equal(new Rect(3480, 1200, 200, 200), Drawn().Single(item => item.Visual.Owner == box).Bounds);
    }

    [Fact]
    public void DestroyingOrReorderingAnElementChangesWhatIsHit()
    {
        SceneObject back = Box("Back"), front = Box("Front");
        Assert.Equal(front, UiEvents.TopAt(Inside));
        back.MakeLastSibling();
        Assert.Equal(back, UiEvents.TopAt(Inside));
        back.DestroyNow();
        Assert.Equal([front], UiEvents.AllAt(Inside));
    }

    [Fact]
    public void AWorldCanvasIsHitThroughTheCameraBehindTheScreenAndNearestFirst()
    {
        Spawn<Camera>();
        // The sign at depth -3 is behind the camera and must be missing from the hits.
        SceneObject[] signs = [.. new[] { 5, 9, -3 }.Select(depth =>
            Box($"Sign {depth}", -50, -50, parent: Spawn<Canvas>(canvas => canvas.InWorld = true).Owner.At(new(0, 0, depth))))];
        SceneObject hud = Box("Hud", 600, 300);

        Assert.Equal([hud, signs[0], signs[1]], UiEvents.AllAt(new(640, 360)));
    }

    CanvasItem[] Drawn() => Root.Require<Canvas>().Items.ToArray();
}
