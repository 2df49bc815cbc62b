/*
 * Drives ClickToMoveInputController on a bare camera, by keys, drags, scrolling and clicks, and
 * reads the strikes that it sends. Enter has to come first in each test, because it removes the
 * shipped rig and puts this controller in its place.
 */
namespace Vorlesk.Journeys;

/// <summary>The other controller for moving by clicks, which no shipped scene uses, in place of the rig.</summary>
public sealed class FrameworkControllerJourney : ControlJourney
{
    [Fact]
    public void KeysWalkAlongTheWorldsAxesAndTheCameraTurnsAndZooms()
    {
        ClickToMoveInputController controller = Enter();

        Player.DragBy(OpenView, new(100, 0), Key.Mouse1);
        // The drag of 100 pixels turns the camera by 0.35 degrees each. W and D together must
        // still lead exactly north-east, whatever the camera's yaw.
        Assert.Equal(35, controller.CameraYaw, 0.1f);
        using (Player.Holding(Key.W, Key.D))
            Assert.Equal(0, WayDuring(() => StepSeconds(0.5f)).AngleTo(new(1, 0, 1)), 1f);

        Player.Scroll(OpenView, 1);
        Player.Scroll(OpenView, 6);
        Assert.Equal((9f, 7f), (controller.distance, controller.height));
    }

    [Fact]
    public void AClickedWolfIsWalkedToAndStruckOnceUntilTheGroundIsClicked()
    {
        Enter();
        Creature wolf = WolfAt(3, 5);

        // The cursor would send a strike of its own.
        ZuvanCursor.Instance!.Enabled = false;
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.5f));
        StepSeconds(2);
        Assert.InRange(DistanceTo(wolf.Position), 1, 2.2f);
        // Two seconds beside the wolf bring one message, not one per frame.
        Assert.Equal([(wolf.Oid, true)], Strikes());

        Vector3 goal = Near(-5, 0);
        Player.Click(OnScreen(goal));
        StepSeconds(2);
        Assert.Equal((-1, false), Strikes()[^1]);
        Assert.InRange(DistanceTo(goal), 0, 0.9f);
    }

    /// <summary>
    /// Keeps the order of arrival, so the last entry is the latest strike.
    /// </summary>
    List<(long, bool)> Strikes() =>
        Received.Messages<AutoAttackMessage>().ConvertAll(strike => (strike.ObjectId, strike.AttackStatus));

    ClickToMoveInputController Enter()
    {
        EnterAt(Valley.Meadow);
        // The old rig goes first, so that two controllers do not answer the same input.
        Eye.Root.DestroyNow();
        var controller = SceneObject.Create("Camera").With<Camera>().Add<ClickToMoveInputController>(made =>
        {
            // Clicks may hit the ground and whatever can be targeted; the goal ignores exactly the
            // other layers.
            made.layerMask = LayerMask.Of(Layers.Default, GameLayers.Targetable);
            made.allowRotate = true;
            made.goal.ignoreLayers = ~made.layerMask;
        });
        Step(2);
        return controller;
    }
}
