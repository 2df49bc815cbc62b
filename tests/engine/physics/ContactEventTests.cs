/*
 * Checks which contact and pointer callbacks a trigger box hears, and in what order. The
 * constructor sets up the common scene: a trigger 4 wide around (10, 1, 0), so x 8 to 12, and a
 * mover at the origin, outside it. Tests move, destroy or click things, advance frames with Step
 * and compare the lines that Listener has gathered in Heard. Contacts are delivered during Step,
 * not by the call that moves a body.
 */
namespace Zuvan.Engine.Tests;

public sealed class ContactEventTests : PhysicsTest
{
    readonly Listener zone;
    readonly Mover mover;

    public ContactEventTests()
    {
        zone = Place<BoxCollider>(new(10, 1, 0), box =>
        {
            box.Size = new(4);
            box.IsTrigger = true;
        }).Owner.Add<Listener>();
        mover = Place<Mover>(Vector3.Zero);
    }

    [Fact]
    public void AMoverEntersStaysOnceAFrameAndExitsWhileScenerySetsNothingOff()
    {
        // The floor spans y -1 to 0, within the zone's -1 to 3, yet must not appear in its list.
        Floor();
        Listener walker = mover.Owner.Add<Listener>();
        mover.Owner.Add<SphereCollider>(pickUp =>
        {
            pickUp.Radius = 0.1f;
            pickUp.IsTrigger = true;
        });

        mover.Move(new(9, 0, 0));
        // Three frames inside give one enter and two stays; the two frames after the teleport give
        // a single exit.
        Step(3);
        mover.Teleport(Vector3.Zero);
        Step(2);

        Assert.Equal(["enter Mover", "stay Mover", "stay Mover", "exit Mover"], zone.Heard);
        Assert.Contains("exit BoxCollider", walker.Heard);
    }

    [Fact]
    public void ARiderIsCarriedInByTheMountAndExitsWhenDestroyed()
    {
        CapsuleCollider rider = SceneObject.Create("Rider", mover.Owner).At(Vector3.Up).Add<CapsuleCollider>();

        mover.Move(new(9, 0, 0));
        Step();
        rider.Owner.DestroyNow();
        Step();

        Assert.Equal(["enter Rider", "exit Rider"], zone.Heard.Where(line => line.EndsWith("Rider")));
    }

    [Fact]
    public void AHitWindowThatOpensAndIsDestroyedWithinAFrameStillStrikes()
    {
        Step();
        // Sits on the zone's face at x = 8 and is gone before the next Step, so looking only at
        // colliders still alive in that frame would miss it.
        SceneObject blade = SceneObject.Create("Blade", mover.Owner).At(new(8, 1, 0));
        blade.Add<SphereCollider>(edge => edge.IsTrigger = true);
        blade.DestroyNow();
        Step(2);

        Assert.Equal(["enter Blade", "exit Blade"], zone.Heard);
    }

    [Fact]
    public void APassiveTriggerHearsOnlyTriggersThatAreNotPassive()
    {
        zone.Owner.Require<BoxCollider>().IsPassive = true;
        mover.Teleport(new(9, 0, 0));
        mover.Owner.Add<BoxCollider>(body =>
        {
            body.IsTrigger = true;
            body.IsPassive = true;
        });
        // The only candidate at x = 9 to be heard: the mover itself is no trigger, and its box is
        // passive like the zone.
        SceneObject.Create("Blade", mover.Owner).Add<SphereCollider>(edge => edge.IsTrigger = true);

        Step(2);

        Assert.Equal(["enter Blade", "stay Blade"], zone.Heard);
    }

    [Fact]
    public void AHandlerMayDestroyTheTriggerAndThrow()
    {
        zone.OnEntered = () =>
        {
            // Both movers stand in the zone, at x 9 and 11. With the trigger gone after the first
            // enter, the second gets none, but the first still gets its exit.
            zone.Owner.DestroyNow();
            throw new InvalidOperationException("Trap sprung");
        };
        Place<Mover>(new(11, 0, 0));
        mover.Teleport(new(9, 0, 0));

        Step(2);

        Assert.Equal(["enter Mover", "exit Mover"], zone.Heard);
        Logged.ExpectError("Trap sprung");
    }

    [Fact]
    public void ThePointerReachesTheNearestColliderUnderIt()
    {
        Place<Camera>(new(10, 1, -20));
        Listener behind = Block(new(10, 1, 9), Vector3.One).Owner.Add<Listener>();
        // Nearest to the camera, but on a layer the pointer passes through. The zone comes next
        // and hides the block at z = 9.
        Block(new(10, 1, -9), Vector3.One).Owner.Layer = Layers.IgnoreRaycast;

        Host.Input.MovePointer(Screen.Size / 2);
        Step();
        Host.Input.Press(Key.Mouse0);
        // Press and release fall within one frame, yet both down and up must arrive.
        Host.Input.Release(Key.Mouse0);
        Step();
        Host.Input.MovePointer(Vector2.One);
        Step(2);

        Assert.Equal(["in", "over", "over", "down", "up", "out"], zone.Heard);
        Assert.Empty(behind.Heard);
    }

    [Fact]
    public void AShortRightClickIsForWhatItWentDownOn()
    {
        Place<Camera>(new(10, 1, -20));
        Host.Input.MovePointer(Screen.Size / 2);
        Step();
        Host.Input.Press(Key.Mouse1);
        Step();

        // Whoever runs past it has the pointer elsewhere by now.
        zone.Owner.Position += Vector3.Right * 50;
        Step();
        Host.Input.Release(Key.Mouse1);
        Step();
        // The click belongs to what was under the pointer at the press, even after that object has
        // heard the pointer leave.
        Assert.Equal(["out", "right click"], zone.Heard[^2..]);
    }

    sealed class Listener : Component, ITriggerHandler, IMouseHandler
    {
        public List<string> Heard { get; } = [];

        public Action? OnEntered { get; set; }

        public void TriggerEntered(Collider other)
        {
            // Recorded before the hook runs, so the line stands even when the hook throws.
            Heard.Add($"enter {other.Owner.Name}");
            OnEntered?.Invoke();
        }

        public void TriggerStayed(Collider other) => Heard.Add($"stay {other.Owner.Name}");

        public void TriggerExited(Collider other) => Heard.Add($"exit {other.Owner.Name}");

        public void OnMouseEnter() => Heard.Add("in");

        public void OnMouseOver() => Heard.Add("over");

        public void OnMouseExit() => Heard.Add("out");

        public void OnMouseDown() => Heard.Add("down");

        public void OnMouseUp() => Heard.Add("up");

        public void OnRightClick() => Heard.Add("right click");
    }
}
