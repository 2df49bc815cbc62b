/*
 * Plays the game through keys, mouse and touch and checks where the player's body and the camera
 * end up. A test first enters the world at a chosen point; Walk and WayDuring then give the
 * displacement made while frames are stepped, so the sign of X or Z tells the direction walked. At
 * camera yaw 0, W leads along +Z and D along +X, and yaw 90 looks along +X. Yaw, zoom and position
 * carry over from one step of a test to the next, so the steps can't be reordered freely.
 */
namespace Vorlesk.Journeys;

public sealed class SteeringJourney : ControlJourney
{
    /// <summary>The middle of the east wall of the house south of the square is about here.</summary>
    static readonly Vector2 houseWall = new(-5.8f, -22.5f);

    /// <summary>
    /// One second is simulated at any rate, as 20 frames of 0.05 s or 144 of about 0.007 s, and the
    /// distance must equal RunningSpeed each time. Movement that ignored the length of a frame
    /// would fail here.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(144)]
    public void ThePlayerWalksWhereTheCameraLooksAndReversesAtAnyFrameRate(int framesPerSecond)
    {
        EnterAt(Valley.Meadow);
        Host.FrameSeconds = 1f / framesPerSecond;
        TurnCameraTo(90);
        Received.Clear();

        using (Player.Holding(Key.W))
        {
            Vector3 way = WayDuring(() => Step(framesPerSecond));
            Assert.Equal(Mounts.RunningSpeed, way.X, 0.05f);
            Assert.Equal(0, way.Z, 0.05f);
            // The same range holds for 20 frames and for 144, so messages must not be sent once
            // per frame. Received was cleared after the camera turn to keep earlier messages out
            // of the count.
            Assert.InRange(Received.Messages<DirLocOrientMessage>().Count, 4, 12);
        }

        Assert.True(Walk(Key.S, 0.5f).Normalized.X < -0.99f);

        // A quarter turn takes a moment.
        Walk(Key.LeftArrow, 0.3f);
        // Left of +X is +Z. The result of the 0.3 s walk before this is dropped because its path
        // still bends with the turn.
        Assert.True(Walk(Key.LeftArrow, 0.5f).Normalized.Z > 0.99f);
        StepSeconds(0.5f);
        Assert.Equal(0, DistanceTo(Hero.Position), 0.05f);
    }

    [Fact]
    public void ADoubleTapDodgesTheWayItsKeyWalksAlsoWhenTheKeyIsUpBeforeTheAnswer()
    {
        EnterAt(Valley.Meadow);
        ZuvanSettings.Required.GetKeySettings().dodgeDoubleTap = true;
        Walk(Key.W, 0.3f);
        // Both taps are over before the 1.5 s begin, so the dodge can't take its direction from a
        // key that is still held. At yaw 0 the A key means -X, and the small bound on Z rules out
        // a dodge along the earlier W walk.
        Vector3 way = WayDuring(() =>
        {
            Host.Input.Tap(Key.A);
            Step(3);
            Host.Input.Tap(Key.A);
            StepSeconds(1.5f);
        });
        Assert.True(way.X < -4 && MathF.Abs(way.Z) < 1, $"{way}");
    }

    [Fact]
    public void ThePlayerClimbsTheHill()
    {
        EnterAt(Valley.Hill + new Vector2(2, -30));
        float foot = Body.Position.Y;

        using (Player.Holding(Key.W))
        {
            StepSeconds(3);
            Screenshot("climbing");
            StepSeconds(1.6f);
        }

        // He starts 30 units short in Z and runs for 4.6 s, about 23 units. Height gained alone
        // would also fit a body that floats, hence the second comparison.
        Assert.True(Body.Position.Y > foot + 4);
        Assert.Equal(Near(0, 0).Y, Body.Position.Y, 0.2f);
    }

    [Fact]
    public void ThePlayerSlidesAlongTheEdgeOfTheWorld()
    {
        EnterAt(Valley.Meadow);
        LayerMask edge = LayerMask.Of(GameLayers.Boundary);
        Assert.True(Physics.CastRay(new Ray(Body.Position, Vector3.Right), out CastHit wall, 500, edge));
        // Five units are left to the wall and two seconds of D would cover about ten, so it is the
        // wall that stops him. Measuring by ray keeps the test independent of where the edge lies,
        // up to 500 units away.
        Hero.Place(Near(wall.Distance - 5, 0));
        StepSeconds(1);

        Walk(Key.D, 2);
        Assert.InRange(wall.Point.X - Body.Position.X, 0, 1);
        // D presses into the wall while W runs along it. A collision that cancelled the whole
        // step, and not just its X part, would leave Z near 0.
        using (Player.Holding(Key.W, Key.D))
            Assert.True(WayDuring(() => StepSeconds(1)).Z > 2);
        Screenshot("edge");
        Assert.True(Walk(Key.A, 1).X < -4);
    }

    [Fact]
    public void AHouseTurnsThePlayerAsideAndIsGoneWhileItWouldHideHim()
    {
        EnterAt(houseWall + new Vector2(3, -3));
        MeshRenderer house =
            Scenes.FindAll<Cutaway>().MinBy(any => Vector3.Distance(any.Owner.Position, Body.Position))!.Require<MeshRenderer>();

        // W and A together give about 3.5 units a second on each axis, or 4.6 in 1.3 s. X would go
        // from -2.8 to -7.4, but the wall holds it just east of -5.8, while Z slides on from -25.5
        // beyond -22. The Y of houseWall is a world Z.
        using (Player.Holding(Key.W, Key.A))
            StepSeconds(1.3f);
        Assert.InRange(Body.Position.X, houseWall.X + 0.2f, houseWall.X + 0.6f);
        Assert.True(Body.Position.Z > houseWall.Y + 0.5f);

        // Yaw 270 looks at the wall from the open side, so nothing stands between camera and
        // player and the house stays whole.
        TurnCameraTo(270);
        StepSeconds(0.5f);
        Assert.Equal(1, house.Presence);

        TurnCameraTo(90);
        // Yaw 90 puts the camera on the house's side, and S backs him against the wall. The camera
        // must keep its full 5 units, so the house gives way and not the camera.
        Player.Hold(Key.S, 1);
        Assert.Equal(5, Vector3.Distance(Eye.Position, Body.Position + Controller.cameraTargetOffset), 0.01f);
        Assert.Equal(0, house.Presence);
        Screenshot("back to the wall");

        // From here, the camera is in the eaves.
        Hero.Place(Valley.On(houseWall + new Vector2(4.7f, 0)));
        StepSeconds(1);
        Screenshot("in the eaves");
        Assert.Equal(0, house.Presence);

        // Here a corner of it would hide half of him.
        Hero.Place(Valley.On(houseWall + new Vector2(-1.1f, 4.1f)));
        TurnCameraTo(315);
        StepSeconds(1);
        Screenshot("past the corner");
        Assert.Equal(0, house.Presence);

        // From his own eyes it is there.
        Controller.cameraDist = 0;
        StepSeconds(0.5f);
        // At distance 0 the camera has a Wearer and no Subject. The house returns although he has
        // not moved from the spot where it was just hidden.
        Assert.Equal((Body, null, 1), (Camera.Main!.Wearer, Camera.Main.Subject, house.Presence));
    }

    [Fact]
    public void ASignpostBehindThePlayerGoesWithItsLetteringAndLeavesTheCameraBeyondIt()
    {
        EnterAt(new(3.4f, -28.8f));
        StepsAside sign = Scenes.FindAll<StepsAside>().MinBy(any => Vector3.Distance(any.Owner.Position, Body.Position))!;
        // Post and lettering have a Presence each. Checking the post alone would miss words left
        // hanging in the air.
        Assert.Equal((0, 0), (sign.Require<Renderer>().Presence, sign.Owner.GetInChildren<WorldText>()!.Presence));
        Assert.True(sign.Require<Collider>().IsSeenThrough);
        Assert.Equal(5, Vector3.Distance(Eye.Position, Body.Position + Controller.cameraTargetOffset), 0.01f);
        Assert.Equal(Body, Camera.Main!.Subject);
        Screenshot("behind the signpost");

        TurnCameraTo(180);
        StepSeconds(1);
        Assert.Equal((1, 1), (sign.Require<Renderer>().Presence, sign.Owner.GetInChildren<WorldText>()!.Presence));
    }

    [Fact]
    public void ATreeGoesAsAWholeWhileItWouldHideThePlayer()
    {
        EnterAt(new(-22, 66));
        Terrain wood = Terrain.All.Single();
        // Planting positions are relative to the terrain's owner and must be turned into world
        // positions before distances are compared.
        Vector3 tree = wood.Data!.Trees[0].Plantings.Select(pine => wood.Owner.PointToWorld(pine.Position)).MinBy(DistanceTo);
        var seen = new DrawList();

        // The camera looks along +Z from up to 5 units behind him, and the tree is 4 behind him,
        // so it stands in between. Yaw 180 moves the camera to his other side and clears the view.
        Hero.Place(Valley.On(new(tree.X, tree.Z + 4)));
        StepSeconds(1);
        Screenshot("behind a tree");
        Assert.False(IsDrawn());

        TurnCameraTo(180);
        StepSeconds(1);
        Assert.True(IsDrawn());

        // The tree counts as drawn when a solid entry of the camera's draw list lies within 0.01
        // of its world position.
        bool IsDrawn()
        {
            seen.Collect(Camera.Main!);
            return Enumerable.Range(0, seen.Solid.Count)
                .Any(i => Vector3.Distance(seen.Solid[i].Placement.Position, tree) < 0.01f);
        }
    }

    [Fact]
    public void TheMouseTurnsAndZoomsTheCameraWithinItsLimitsButNotFromTheInterface()
    {
        EnterAt(Valley.Meadow);
        float resting = Controller.CameraPitch;

        // Of these four gestures just the first may count: 100 across at 0.35 degrees each makes
        // 35, and -40 makes 14 of pitch. The drag without Mouse1 and the two gestures on the
        // Auto-run button must change nothing.
        Player.DragBy(OpenView, new(100, -40), Key.Mouse1);
        Player.DragBy(OpenView, new(100, 0));
        Player.DragBy("Auto-run", new(-300, 100), Key.Mouse1);
        Player.Scroll("Auto-run", 1);
        Assert.Equal(35, Controller.CameraYaw, 0.1f);
        Assert.Equal(resting + 14, Controller.CameraPitch, 0.1f);
        Assert.Equal(5, Controller.cameraDist);

        Player.Scroll(OpenView, 1);
        Assert.Equal(4.05f, Controller.cameraDist, 0.01f);
        Player.Hold(Key.F, 4);
        Assert.Equal(20, Controller.cameraDist);
        Screenshot("zoomed out");

        // At 0.35 degrees each, 2400 would make 840 degrees, so both drags run far past the
        // limits. The lower limit reads 335 because -25 is expressed as an angle between 0 and
        // 360.
        Player.DragBy(OpenView, new(0, -2400), Key.Mouse1);
        Assert.Equal(85, Controller.CameraPitch, 0.1f);
        Player.DragBy(OpenView, new(0, 2400), Key.Mouse1);
        Assert.Equal(335, Controller.CameraPitch, 0.1f);
        Assert.True(Eye.Position.Y > Body.Position.Y);

        // A shake may move the eye for a while, but the yaw must be the same once it has passed.
        Eye.Send("Shake", new Vector3(0.4f, 0.4f, 0));
        StepSeconds(2);
        Assert.Equal(35, Controller.CameraYaw, 0.2f);

        // A window that has just been closed is not in the way.
        Player.Press(Key.L);
        // The point is kept because the button can't be looked up after the window closes.
        // Dragging -100 from there takes off the 35 degrees that were left.
        Vector2 cross = Player.PointAt("Quest log > Close");
        Player.Click(cross);
        Player.DragBy(cross, new(-100, 0), Key.Mouse1);
        Assert.Equal(0, Controller.CameraYaw, 0.2f);

        // From the hero's eyes, one notch shows him again.
        Player.Hold(Key.R, 10);
        Assert.True(Controller.cameraFirstPerson);
        Player.Scroll(OpenView, -1);
        Step();
        Assert.False(Controller.cameraFirstPerson);
    }

    [Fact]
    public void TypingAndMenusHoldThePlayer()
    {
        EnterAt(Valley.Meadow);
        Kit.ScreenCanvas("Notes", Kit.Field("Note").Width(200).Pinned(Anchor.Top, y: -200)).Spawn();

        Player.Click("Note");
        // Space and R would not show up as a walk, so the command count and the unchanged distance
        // of 5 below cover them.
        foreach (Key key in (Key[])[Key.W, Key.A, Key.S, Key.D, Key.Space, Key.R])
            Assert.Equal(Vector3.Zero, Walk(key, 0.3f));
        Assert.Equal((0, 5f), (Received.Commands.Count, Controller.cameraDist));

        // A quick typist leaves the field before the last letter is up.
        Vector3 facing = Body.Forward;
        // D goes down while the field has the focus and is still down when Select(null) takes the
        // focus away. Such a press must neither move nor turn him, hence the kept facing.
        using (Player.Holding(Key.D))
        {
            UiEvents.Select(null);
            Assert.Equal(Vector3.Zero, WayDuring(() => StepSeconds(0.2f)));
        }

        Assert.Equal(facing, Body.Forward);

        // The combo's brief locks run out under the menu's, and must leave it in place.
        using (Player.Holding(Key.Space))
        {
            StepSeconds(1);
            Player.Press(Key.Escape);
        }

        Assert.Equal(Vector3.Zero, Walk(Key.W, 2));
        // Going on to a second menu and back must not release the lock; the Escape after it does.
        Player.Click("Main panel > Leave game");
        Player.Click("Game menu > Back");
        Assert.Equal(Vector3.Zero, Walk(Key.W, 1));
        Player.Press(Key.Escape);
        Assert.True(Walk(Key.W, 0.5f).Z > 2);

        // One release must be enough for one lock. A lock left over from the menu above would show
        // here as a standstill.
        Switches.LockMove(true);
        Switches.LockMove(false);
        Assert.True(Walk(Key.W, 0.5f).Z > 2);

        // The menu goes with its scene, and must take its lock along.
        Player.Press(Key.Escape);
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        StepSeconds(3);
        Assert.True(Walk(Key.W, 0.5f).Z > 2);
    }

    [Fact]
    public void AutoRunFollowsTheCameraUntilAKeyALockOrADeathEndsIt()
    {
        EnterAt(Valley.Meadow);

        Player.Click("Auto-run");
        TurnCameraTo(270);
        Assert.True(WayDuring(() => StepSeconds(1)).X < -4.9f);
        Assert.Equal(Switches.enabledColor, Switches.autoRunON1!.Color);
        Player.Press(Key.D);
        Assert.Equal((false, Color.White), (Controller.autoRun, Switches.autoRunON1.Color));

        Player.Click("Auto-run");
        // Auto-run survives a lock of 0.05 s but not one of 1 s. No frame is stepped between
        // sending and checking, so the decision must fall when the lock is set.
        Eye.Send("NoMove", 0.05f);
        Assert.True(Controller.autoRun);
        Eye.Send("NoMove", 1f);
        Assert.False(Controller.autoRun);

        Player.Click("Auto-run");
        Hero.Set("deadstate", true);
        // The death is set on the hero's side and has to reach the controller first, so the check
        // waits for an answer.
        AwaitAnswer();
        Assert.False(Controller.autoRun);
    }

    [Theory]
    [InlineData("Click to move")]
    [InlineData("Auto-attack")]
    [InlineData("Auto-run")]
    public void ATeleportEndsAWalkThatGoesOnByItself(string way)
    {
        EnterAt(Valley.Meadow);
        Creature wolf = WolfAt(2, 12);
        Player.Click(way);
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.5f));
        StepSeconds(0.5f);

        // A correction is no teleport.
        Hero.Place(Hero.Position + new Vector3(0.6f, 0, 0));
        StepSeconds(0.2f);
        Assert.True(WayDuring(() => StepSeconds(0.5f)).Length() > 1);
        // A shift of 0.6 left the walk going, while 20 units must end it. Less than 1 unit in 3 s
        // is then allowed, where a run would cover about 15.
        Hero.Place(Near(0, -20));
        StepSeconds(0.5f);
        Assert.True(WayDuring(() => StepSeconds(3)).Length() < 1);
    }

    [Fact]
    public void FingersSteerTurnAndPinch()
    {
        EnterAt(Valley.Meadow);
        Assert.False(Joystick.Instance!.pad.Active);
        Host.Platform.HasTouchScreen = true;
        Vector2 stick = Player.PointAt("Joystick"), view = OpenView, beside = view + new Vector2(100, 0);
        float pitch = Controller.CameraPitch;

        Touch(0, TouchPhase.Began, stick);
        Touch(0, TouchPhase.Moved, stick + new Vector2(0, 200));
        Assert.True(WayDuring(() => StepSeconds(1)).Z > 4.9f);
        Touch(1, TouchPhase.Began, view);
        // Across, 360 turns by 90 degrees, 0.25 each; 50 up lowers the pitch by 10, 0.2 each.
        // Finger 0 still holds the stick, so the run must bend from +Z to +X without a new touch.
        Touch(1, TouchPhase.Moved, view + new Vector2(360, 50));
        Touch(1, TouchPhase.Ended, view + new Vector2(360, 50));
        Assert.Equal(90, Controller.CameraYaw, 0.5f);
        Assert.Equal(pitch - 10, Controller.CameraPitch, 0.5f);
        Assert.True(WayDuring(() => StepSeconds(1)).X > 4.9f);
        Screenshot("joystick");
        Touch(0, TouchPhase.Ended, stick);
        Assert.Equal(Vector3.Zero, WayDuring(() => StepSeconds(0.5f)));

        Touch(0, TouchPhase.Began, view);
        Touch(1, TouchPhase.Began, beside);
        // The gap between the fingers grows from 100 to 200 and the distance falls from 5 to 4.
        Touch(0, TouchPhase.Moved, view - new Vector2(100, 0));
        Assert.Equal(4, Controller.cameraDist, 0.01f);
        Touch(1, TouchPhase.Ended, beside);
        // The finger left over moves by 1, a quarter of a degree. If the 100 of the pinch were now
        // counted as a drag, the yaw would jump by 25 degrees, far beyond the tolerance.
        Touch(0, TouchPhase.Moved, view - new Vector2(101, 0));
        Assert.Equal(90, Controller.CameraYaw, 1f);
    }

    /// <summary>
    /// Two frames follow each event so that the game sees it before the next one arrives.
    /// </summary>
    void Touch(int finger, TouchPhase phase, Vector2 at)
    {
        Host.Input.Touch(finger, phase, at);
        Step(2);
    }
}
