/*
 * Checks how a camera maps between world, screen and clip space, what it picks and sees, and which
 * camera counts as the main one. Eye, from the base class, starts at the origin facing +Z.
 */
namespace Zuvan.Engine.Tests;

public sealed class CameraTests : GraphicsTest
{
    [Fact]
    public void FacingForwardRightIsRightAndUpIsUp()
    {
        Host.Platform.ScreenSize = new(800, 400);
        Eye.FieldOfView = 90;
        // At depth 4 a field of view of 90 degrees reaches 4 units up, so y = 1 is a quarter of
        // the way from 200 to 400. The width is twice the height, so x = 2 is a quarter of 8 and
        // lands at 500. Z is the depth.
        AssertNear(new(500, 250, 4), Eye.WorldToScreen(new(2, 1, 4)));
        // Behind the camera all three are negative, so that such a point cannot pass for one in
        // the middle of the screen.
        Assert.True(Eye.WorldToScreen(new(0, 0, -4)) is { X: < 0, Y: < 0, Z: < 0 });
    }

    [Theory]
    [InlineData(null)]
    [InlineData(12f)]
    public void RaysPixelsAndMatricesAgree(float? orthographicSize)
    {
        Eye.OrthographicSize = orthographicSize;
        Eye.Owner.Position = new(30, 8, -5);
        Eye.Owner.Angles = new(25, 140, 10);
        // The scale of the camera's object must have no effect on rays or matrices.
        Eye.Owner.LocalScale = new(3);
        var pixel = new Vector2(200, 610);

        Vector3 point = Eye.ScreenRay(pixel).At(20);
        var clip = Vector4.Transform(point, Eye.View * Eye.Projection);

        AssertNear(pixel.WithZ(), Eye.WorldToScreen(point).XY.WithZ(), within: 0.05f);
        // After division by W, clip space runs from -1 to 1, and this maps it to pixels.
        AssertNear(pixel.WithZ(), ((clip.AsVector2() / clip.W + Vector2.One) / 2 * Screen.Size).WithZ(), within: 0.05f);
        Assert.True(Eye.Sees(Bounds.Around(point, Vector3.One)));
        // A pixel at x = -400 is off the left edge, so the box on its ray is out of sight.
        Assert.False(Eye.Sees(Bounds.Around(Eye.ScreenRay(new(-400, 300)).At(20), Vector3.One)));
    }

    [Fact]
    public void ThePointerPassesWhatHasMadeWay()
    {
        Collider wall = Box(6), floor = Box(12);
        Assert.Same(wall, Picked());
        wall.IsSeenThrough = true;
        Assert.Same(floor, Picked());

        Collider? Picked() => Eye.Pick(Screen.Middle, out CastHit hit, LayerMask.All) ? hit.Collider : null;

        static Collider Box(float depth) => SceneObject.Create("Box").At(new(0, 0, depth)).Add<BoxCollider>();
    }

    [Fact]
    public void TheMainCameraIsTheLatestThatDrawsTheScreen()
    {
        Camera next = Spawn<Camera>();
        // Both later cameras are passed over: one draws to its own target, the other has a lower
        // priority.
        Spawn<Camera>(portrait => portrait.Target = new(8, 8));
        Spawn<Camera>(spare => spare.Priority = -1);
        Assert.Same(next, Camera.Main);
        next.Owner.DestroyNow();
        Assert.Same(Eye, Camera.Main);
    }
}
