/*
 * Checks how presses, drags, clicks and touches reach elements, and which clicks are held back
 * because what lies under the pointer has just changed. Elements passed to Listen carry a
 * Recorder, which appends lines such as "Icon Left click 1" to the list heard; the tests compare
 * those lines or count what a Button's Clicked reports. Input goes through Player or straight into
 * Host.Input, and StepSeconds sets the pauses. The pauses and Host.FrameSeconds are part of what
 * is tested: changing one can move a click across a time limit and so turn the expected result
 * around.
 */
namespace Zuvan.Engine.Tests;

public sealed class PointerEventTests : UiTest
{
    /// <summary>
    /// The recorders of a test hold this same list, so it is cleared in place and not replaced.
    /// </summary>
    readonly List<string> heard = [];

    [Fact]
    public void TheDropComesBeforeTheEndOfADragThatSurvivesReparentingAndIsNoClick()
    {
        SceneObject source = Box("Source"), target = Listen(Box("Target", 300)), icon = Listen(Box("Icon", parent: source));
        icon.Add<Carried>();

        Player.Drag(icon, target);

        // Carried stops the icon from catching the pointer when the drag starts, which lets the
        // target beneath it receive the drop.
        Assert.Equal(["Icon down", "Icon start", "Icon up", "Target drop of Icon", "Icon end"], heard);
        // The icon follows the pointer, so it rests at the target's centre, 300 + 100 / 2.
        Assert.Equal(new Vector3(350, 50, 0), icon.Position);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(20, false)]
    public void APressIsAClickUntilItPassesTheThreshold(float moved, bool clicks)
    {
        // The threshold lies between 5 and 20 pixels. A press ends as a click or starts a drag,
        // but does not do both.
        Player.DragBy(Listen(Box("Icon")), new(moved, 0));
        Assert.Equal(clicks, heard.Contains("Icon Left click 1"));
        Assert.NotEqual(clicks, heard.Contains("Icon start"));
    }

    [Fact]
    public void ClicksBubbleToTheNearestHandlerAndNameTheirButton()
    {
        SceneObject leaf = Box("Leaf", parent: Listen(Box("Inner", parent: Listen(Box("Outer")))));

        // A double-click is one also when frames are long.
        Host.FrameSeconds = 0.2f;
        Player.DoubleClick(leaf);
        Player.RightClick(leaf);

        // Leaf has no handler, so Inner takes the clicks and Outer hears nothing. The right button
        // starts its own count at 1.
        Assert.Equal(["Inner Left click 1", "Inner Left click 2", "Inner Right click 1"],
            heard.Where(line => line.Contains("click")));
    }

    [Fact]
    public void AControlTakesADoubleClickForOneClickUnlessItCountsEach()
    {
        int clicks = 0;
        Button button = Box("Button").Add<Button>(), plus = Box("Plus", 100).Add<Button>();
        Toggle box = Box("Check box", 200).Add<Toggle>();
        button.Clicked.Add(() => clicks++);
        plus.Clicked.Add(() => clicks += 10);
        plus.CountsEachClick = true;
        Player.DoubleClick(button);
        Player.DoubleClick(plus);
        Player.DoubleClick(box);
        // The button adds 1 for its double-click and plus adds 10 twice. A box that took both
        // clicks would be back at false.
        Assert.Equal((21, true), (clicks, box.Value));

        // The first click may make for a long frame, as where a window opens for the first time.
        Player.Click(button);
        Step();
        // A whole second passes at once, yet the press still belongs to the click before it:
        // together they add 1, from 21 to 22.
        Host.Platform.Time.Advance(TimeSpan.FromSeconds(1));
        Player.Press(Key.Mouse0);
        Assert.Equal(22, clicks);
    }

    [Fact]
    public void LosingTheFocusEndsADragWithoutADrop()
    {
        Listen(Box("Icon"));
        Listen(Box("Target", 300));
        Player.Hover("Icon");
        // Pressed on the input itself, so the button is still down over the target when the focus
        // goes.
        Host.Input.Press(Key.Mouse0);
        Player.Hover("Target");
        Host.Input.SetFocus(false);
        Step();

        Assert.Equal(["Icon down", "Icon start", "Icon up", "Icon end"], heard);
    }

    [Fact]
    public void EachFingerClicksOnceThoughTheFirstIsAlsoTheMouse()
    {
        Listen(Box("A"));
        Listen(Box("B", 300));
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            // Finger 0 also acts as the mouse, which must not give A a second click.
            Host.Input.Touch(0, phase, new(50, 50));
            Host.Input.Touch(1, phase, new(350, 50));
        }

        Step(3);
        Assert.Equal(["A Left click 1", "B Left click 1"], heard.Where(line => line.Contains("click")));
    }

    [Fact]
    public void HoverEndsWhenAWindowHidesUnderARestingPointer()
    {
        SceneObject window = Box("Window");
        Button button = Box("Button", parent: window).Add<Button>();
        Player.Hover(button);
        Assert.Equal(ControlState.Hovered, button.State);

        // The pointer does not move after this, so the next frame has to notice by itself that
        // nothing catches it any more.
        window.Add<CanvasGroup>().BlocksPointer = false;
        Step();

        Assert.Equal(ControlState.Normal, button.State);
        Assert.False(UiEvents.IsPointerOverUi);
    }

    [Fact]
    public void TheSecondClickOfADoubleClickReachesNothingThatTheFirstHasBaredOrOpened()
    {
        SceneObject behind = Listen(Box("Behind")), window = Listen(Box("Window")), icon = Listen(Box("Icon", parent: Listen(window)));
        Vector2 here = icon.Rect.ScreenBounds.Center;
        // Clicks, then compares the names of the elements that heard a click, without repeats.
        // With no names given, no click may be heard.
        void Click(Vector2 point, params string[] reached)
        {
            heard.Clear();
            Player.Click(point);
            Assert.Equal(reached, heard.Where(line => line.Contains("click")).Select(line => line.Split(' ')[0]).Distinct());
        }

        // What takes the place of an icon in its slot is that slot's next.
        Click(here, "Icon");
        icon.DestroyNow();
        icon = Listen(Box("Next", parent: window));
        Click(here, "Next");

        // Behind a window lies another, and then the world.
        window.Active = false;
        // Behind lies under the pointer now, but this click comes too soon after the last one at
        // the same place. It is swallowed, and IsPointerOverUi stays true, so code that asks it
        // does not take the click for one on the world.
        Click(here);
        Assert.True(UiEvents.IsPointerOverUi);
        // 20 pixels to the side it is a click of its own, and gets through without a wait.
        Click(here + new Vector2(20, 0), "Behind");
        behind.Active = false;
        Click(here + new Vector2(20, 0));
        Assert.True(UiEvents.IsPointerOverUi);
        Step();
        Assert.False(UiEvents.IsPointerOverUi);

        // And what opens where the world was clicked is only clicked on purpose later.
        Player.Click(here);
        behind.Active = true;
        // Behind has opened where the world was clicked a moment ago, so this click is lost. After
        // 0.6 seconds the same click counts.
        Click(here);
        StepSeconds(0.6f);
        Click(here, "Behind");
    }

    [Fact]
    public void TheSecondTapOfADoubleTapIsNotOnTheWorldThatTheFirstHasBared()
    {
        SceneObject window = Box("Window");
        window.Add<Button>().Clicked.Add(() => window.Active = false);
        // The first tap closes the window as it ends, so the second falls on the bare world. The
        // UI must go on claiming the pointer until that tap is over, and let go of it one frame
        // later.
        foreach (TouchPhase phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended])
        {
            Host.Input.Touch(0, phase, new(50, 50));
            Step();
        }

        Assert.True(UiEvents.IsPointerOverUi);
        Step();
        Assert.False(UiEvents.IsPointerOverUi);
    }

    [Fact]
    public void BriskClicksOnEitherSideOfAnEdgeAllCount()
    {
        Listen(Box("A"));
        Listen(Box("B", 100));
        // These two points are only 4 pixels apart but on different elements, so the second is no
        // double-click and is not held back. After 0.4 seconds B counts from 1 again.
        Player.Click(new Vector2(98, 50));
        Player.Click(new Vector2(102, 50));
        StepSeconds(0.4f);
        Player.Click(new Vector2(102, 50));
        Assert.Equal(["A Left click 1", "B Left click 1", "B Left click 1"], heard.Where(line => line.Contains("click")));
    }

    [Fact]
    public void WhatAKeyOrTheWheelBringsUnderThePointerIsClickedAtOnce()
    {
        SceneObject behind = Listen(Box("Behind")), window = Listen(Box("Window")).With<ClosedByHand>();
        Vector2 here = behind.Rect.ScreenBounds.Center;
        // Either action closes the window through ClosedByHand between the two clicks. Since the
        // player has uncovered Behind by something other than the click, the second click must
        // reach it without a wait.
        foreach (Action other in (Action[])[() => Player.Press(Key.L), () => Player.Scroll(here, 1)])
        {
            heard.Clear();
            window.Active = true;
            Player.Click(here);
            other();
            Player.Click(here);
            Assert.Equal(["Window Left click 1", "Behind Left click 1"], heard.Where(line => line.Contains("click")));
            // Lets the clicks of this round lapse before the next one begins.
            StepSeconds(0.6f);
        }
    }

    [Fact]
    public void WhatTheFirstClickOfADoubleClickBaresIsNotClickedByTheSecondThoughThePlayerSteersMeanwhile()
    {
        SceneObject behind = Listen(Box("Behind")), window = Box("Window");
        window.Add<Button>().Clicked.Add(() => window.Active = false);
        Player.Hover(window);
        // Leaving the using statement releases the button, and that click closes the window. D and
        // A are pressed around it but did not close anything, so they must not let the next click
        // through as a key that closes the window would.
        using (Player.Holding(Key.Mouse0))
            Player.Press(Key.D);
        Player.Press(Key.A);
        Player.Click(behind.Rect.ScreenBounds.Center);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData(Key.Mouse1, true)]
    [InlineData(Key.Escape, true)]
    [InlineData(Key.W, false, true)]
    public void WhatComesByItselfIsNotClickedAtOnceNorByTheSecondClickOfADoubleClickThatWasTooSoon(
        Key? bringer, bool counts, bool inMessage = false)
    {
        // The guard goes up at the first update, or once the key is let go. Presses follow roughly
        // 0.2, 0.35 and 0.65 seconds later. If the change came by itself or in a message, the
        // first two are lost, the second because it follows closely on one that was too soon. The
        // third is heard in all four cases.
        Listen(Box("Button")).With<Guarded>(button => (button.Bringer, button.InMessage) = (bringer, inMessage));
        Player.Hover(new Vector2(50, 50));
        if (bringer is { } key)
            Player.Press(key);
        StepSeconds(0.2f);
        // Drops what the bringing press itself has left in the list, since the right button
        // presses the element too.
        heard.Clear();
        Player.Press(Key.Mouse0);
        StepSeconds(0.15f);
        Player.Press(Key.Mouse0);
        Assert.Equal(counts, heard.Count > 0);
        StepSeconds(0.3f);
        Player.Press(Key.Mouse0);
        Assert.Contains("Button Left click 1", heard);
    }

    [Fact]
    public void WhatComesToMeanSomethingElseUnderAPressIsNotClicked()
    {
        SceneObject button = Listen(Box("Button"));
        Player.Hover(button);
        using (Player.Holding(Key.Mouse0))
        {
            Step();
            // The guard goes up while the button is held. The long wait does not help: the press
            // began before the change, so its release is no click.
            button.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
            StepSeconds(1);
        }

        Assert.Contains("Button down", heard);
        Assert.DoesNotContain(heard, line => line.Contains("click"));
    }

    [Fact]
    public void WhoeverClicksOnAndOnReachesNothingFinalThatHasComeMeanwhile()
    {
        Listen(Box("Behind"));
        SceneObject button = Listen(Box("Button")).With<Button>(made => made.IsFinal = true);
        button.Active = false;
        for (int click = 0; click < 8; click++)
        {
            // A hand that fights drifts a little, uses both buttons and holds them to look around.
            Player.Hover(new Vector2(50 + (3 * click), 50));
            // The hand rests only 0.4 seconds between holds, too little for a final button that
            // has appeared during the run. The drift ends at 50 + 3 * 7 = 71, still on the button.
            Player.Hold(click % 2 == 0 ? Key.Mouse0 : Key.Mouse1, 0.3f);
            button.Active = true;
            StepSeconds(0.4f);
        }

        Assert.DoesNotContain("Button Left click 1", heard);
        // With the 0.4 seconds of the last round this makes a full second of rest, after which the
        // final button takes the click.
        StepSeconds(0.6f);
        Player.Press(Key.Mouse0);
        Assert.Contains("Button Left click 1", heard);
    }

    [Fact]
    public void APressThatSlidesOntoAFinalButtonDoesNotKeepTheNextOneFromIt()
    {
        Listen(Box("Button")).Add<Button>().IsFinal = true;
        Player.Hover(new Vector2(110, 50));
        using (Player.Holding(Key.Mouse0))
            Player.Hover(new Vector2(95, 50));
        // The press began 10 pixels outside the button and slid onto it. It must not count as the
        // start of a run either, or the next press would be held back.
        Assert.Empty(heard);
        Player.Press(Key.Mouse0);
        Assert.Contains("Button Left click 1", heard);
    }

    [Fact]
    public void WhoeverClicksOnAndOnPressesAFinalButtonOnceAsSoonAsItIsUsable()
    {
        int clicks = 0;
        Button button = Box("Button").Add<Button>(made => (made.Interactable, made.IsFinal) = (false, true));
        button.Clicked.Add(() => clicks++);
        Player.Hover(button);
        for (int click = 0; click < 6; click++)
        {
            Player.Press(Key.Mouse0);
            // Set after the press, so the presses of rounds 0 and 1 find the button unusable. Of
            // the four that follow, just one counts.
            button.Interactable = click > 0;
            StepSeconds(0.4f);
        }

        Assert.Equal(1, clicks);

        // A step to the side makes no double-click two clicks.
        StepSeconds(0.6f);
        Player.Press(Key.Mouse0);
        Player.Press(Key.W);
        Player.Press(Key.Mouse0);
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(0.3f, 5, 1)]
    [InlineData(0.4f, 5, 1)]
    [InlineData(0.5f, 5, 1)]
    [InlineData(0.7f, 5, 5)]
    [InlineData(0.4f, 12, 2)]
    public void WhoeverClicksOnMakesTheNextDealOnlyAfterALook(float every, int clicks, int deals)
    {
        // Five taps 0.3 to 0.5 seconds apart are one run and make one deal, while at 0.7 each tap
        // makes its own. A run is not shut out for good: at 0.4 the first five taps make one deal,
        // and seven more make a second.
        int made = 0;
        Button button = Box("Button").Add<Button>(deal => deal.IsFinal = true);
        button.Clicked.Add(() => made++);
        Player.Hover(button);
        for (int click = 0; click < clicks; click++)
        {
            Host.Input.Tap(Key.Mouse0);
            StepSeconds(every);
        }

        Assert.Equal(deals, made);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void LongFramesLoseARunOfClicksOnlyToWhatIsFinal(bool isFinal)
    {
        Listen(Box("Behind")).Add<Button>().IsFinal = isFinal;
        SceneObject window = Box("Window");
        // The first press closes the window, so the later ones fall on Behind. An ordinary button
        // there hears something of them; a final one hears nothing, not even a press.
        window.Add<Button>().Clicked.Add(() => window.Active = false);
        Host.FrameSeconds = 0.2f;
        Player.Hover(window);
        for (int click = 0; click < 4; click++)
        {
            Player.Press(Key.Mouse0);
            Step();
        }

        Assert.Equal(isFinal, heard.Count == 0);
    }

    /// <summary>
    /// Returns the element, so that calls can be nested while a tree is built.
    /// </summary>
    SceneObject Listen(SceneObject element) => element.With<Recorder>(recorder => recorder.Heard = heard);

    sealed class Recorder : Component, IPressHandler, IClickHandler, IDragHandler, IDropHandler
    {
        public List<string> Heard { get; set; } = [];

        public void OnPointerDown(PointerEvent pointer) => Note("down");

        public void OnPointerUp(PointerEvent pointer) => Note("up");

        public void OnClick(PointerEvent pointer) => Note($"{pointer.Button} click {pointer.ClickCount}");

        public void OnDragStart(PointerEvent pointer) => Note("start");

        /// <summary>
        /// Records nothing, as the number of moves in a drag would otherwise enter the compared
        /// lists.
        /// </summary>
        public void OnDrag(PointerEvent pointer)
        {
        }

        public void OnDragEnd(PointerEvent pointer) => Note("end");

        public void OnDrop(PointerEvent pointer) => Note($"drop of {pointer.Dragged!.Name}");

        void Note(string what) => Heard.Add($"{Owner.Name} {what}");
    }

    sealed class ClosedByHand : Component
    {
        protected override void OnUpdate() => Owner.Active = !Input.WasPressed(Key.L) && Input.Scroll == default;
    }

    /// <summary>Comes to mean something else once, by itself or when a key is let go.</summary>
    sealed class Guarded : Component
    {
        public Key? Bringer { get; set; }
        public bool InMessage { get; set; }

        protected override void OnUpdate()
        {
            if (Bringer is { } key && !Input.WasReleased(key))
                return;
            // Set before the guard goes up, so that it applies to this change. Disabling the
            // component afterwards keeps the guard from being raised again in later frames.
            CanvasGroup.ChangesComeByThemselves = InMessage;
            Owner.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
            Enabled = false;
        }
    }

    sealed class Carried : Component, IDragHandler
    {
        public void OnDragStart(PointerEvent pointer)
        {
            Owner.Add<CanvasGroup>().BlocksPointer = false;
            Owner.SetParent(Owner.Root);
        }

        public void OnDrag(PointerEvent pointer) => Owner.Position = pointer.Position.WithZ();
    }
}
