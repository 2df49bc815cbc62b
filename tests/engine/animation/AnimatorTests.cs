/*
 * Drives an Animator through graphs of states, layers and transitions, and reads the outcome from
 * bone positions, state names and recorded cues. Each test wraps clips from Slide in states, hands
 * the layers to Animate, which adds the component to the shared figure, and then steps frames.
 * Since a step is normally 0.125 seconds and the clips last one second, the expected positions can
 * be worked out by hand. Parameters is the one list that all the graphs declare.
 */
namespace Zuvan.Engine.Tests;

public sealed class AnimatorTests : AnimationTest
{
    static readonly GraphParameter[] Parameters =
    [
        new("Go", ParameterKind.Trigger), new("Dead", ParameterKind.Bool), new("Mode", ParameterKind.Int),
        new("Speed", ParameterKind.Float), new("Haste", ParameterKind.Float, 1),
    ];

    static readonly GraphState Idle = State(Slide("Idle", 0, 0, loops: true));

    [Theory]
    [InlineData(4)]
    [InlineData(7)]
    [InlineData(30)]
    [InlineData(144)]
    public void EventsFireOnceAndFadesEndAlikeAtAnyFrameRate(int framesPerSecond)
    {
        Host.FrameSeconds = 1f / framesPerSecond;
        // The fade runs from 0.8 to 0.9 seconds. The cue at 0.85 still sounds while Strike fades
        // out, and the one at 0.95 does not, because Strike is gone by then.
        GraphState strike = State(Slide("Strike", 8, 8, cues: [0, 0.5f, 0.85f, 0.95f])) with
        {
            Transitions = [new("Run") { NotBefore = 0.8f, FadeSeconds = 0.1f }],
        };
        Animator animator = Animate(new GraphLayer([strike, State(Slide("Run", 0, 10, loops: true, 0, 0.3f))]));

        Step(3 * framesPerSecond);

        // Run starts at 0.8, so by 3 seconds it has played for 2.2: its cue at 0 falls at 0.8, 1.8
        // and 2.8, the one at 0.3 at 1.1 and 2.1. The cues are sorted, so their order of firing is
        // not checked.
        Assert.Equal(["Run 0", "Run 0", "Run 0", "Run 0.3", "Run 0.3", "Strike 0", "Strike 0.5", "Strike 0.85"], Cues.Order());
        Assert.Equal("Run", animator.StateName());
        // Run is 0.2 into its third round, and 0.2 of 10 is 2. This holds at 4 frames a second
        // only if the time left over after a transition is carried into the new state.
        Assert.Equal(2, X("Leg"), 0.01f);
    }

    [Fact]
    public void AFadeThatIsInterruptedGoesOnFromThePoseThatShows()
    {
        Animator animator = Animate(new GraphLayer([Idle, State(Slide("Up", 8, 8)), State(Slide("Down", -8, -8))]));
        Step();

        animator.Play("Up", fadeSeconds: 1);
        Step(3);
        animator.Play("Down", fadeSeconds: 0.25f);
        Step();

        // The first fade keeps running under the second. After four steps Up has half its weight,
        // which gives 4, and Down is halfway through its 0.25 seconds, so the leg is midway
        // between 4 and -8.
        Assert.Equal((4 - 8) / 2f, X("Leg"), 1e-4f);
        Step();
        Assert.Equal(-8, X("Leg"));
    }

    [Fact]
    public void AnyStateTransitionsKeepTheirOrderAndOnlyATriggerRestartsAState()
    {
        GraphState strike = State(Slide("Strike", 0, 8)) with { PlaysOut = true, Transitions = [new("Idle") { NotBefore = 1 }] };
        GraphState swim = State(Slide("Swim", 1, 1)), dead = State(Slide("Dead", 0, 8, cues: 0));
        Animator animator = Animate(new GraphLayer([Idle, strike, swim, dead])
        {
            FromAnyState = [new("Dead", When.On("Dead")), new("Strike", When.Fired("Go")), new("Swim", When.Is("Mode", 2))],
        });
        // Setting an undeclared parameter is ignored and it reads as false later, whereas a graph
        // that names one is refused when it is set up.
        animator.SetBool("No such", true);
        // Mode stays 2 from here on, so the condition for Swim is met all the time. Strike is
        // still not cut short by it, since it plays out.
        animator.SetInt("Mode", 2);

        animator.Fire("Go");
        Step(4);
        // GetBool shows that the trigger was used up by the transition.
        Assert.Equal(("Strike", 0.5f, false), (animator.StateName(), animator.StateProgress(), animator.GetBool("Go")));
        // A second trigger restarts Strike even though it plays out: one step later the progress
        // is 0.125, not 0.625.
        animator.Fire("Go");
        Step();
        Assert.Equal(0.125f, animator.StateProgress());
        // Strike ends after seven more steps, and then the waiting Swim gets its turn.
        Step(10);
        Assert.Equal("Swim", animator.StateName());

        animator.SetBool("Dead", true);
        animator.Fire("Go");
        // Dead stands before Strike in the list, so it wins although Go has fired too. Its Bool
        // stays true for all 20 steps without restarting the state, which the single cue proves,
        // and the finished clip holds its last pose.
        Step(20);
        Assert.Equal(("Dead", 8, false), (animator.StateName(), X("Leg"), animator.GetBool("No such")));
        Assert.Equal(["Dead 0"], Cues);
    }

    [Fact]
    public void AMaskedLayerStrikesOverABlendedRunAndNothingAllocates()
    {
        // The numbers are places on the Speed axis. A speed of 4 lies midway between Walk at 2 and
        // Run at 6, so the leg shows 3; a speed of 99 is past the end and shows Run alone.
        var move = new GraphState("Move")
        {
            Clips = [(0, Slide("Stand", 0, 0, true)), (2, Slide("Walk", 2, 2, true)), (6, Slide("Run", 4, 4, true))],
            BlendParameter = "Speed",
        };
        GraphState strike = State(Slide("Strike", 9, 9, cues: 0.5f)) with { Transitions = [new("Rest") { NotBefore = 1 }] };
        // The mask takes in Spine and what hangs below it, so the upper layer moves the arm and
        // leaves the leg alone. Rest has no clips, so the arm follows the lower layer again once
        // Strike is over.
        Animator animator = Animate(
            new GraphLayer([move]),
            new GraphLayer([new("Rest"), strike]) { Mask = ["Spine"], FromAnyState = [new("Strike", When.Fired("Go"))] });

        animator.SetFloat("Speed", 4);
        animator.Fire("Go");
        Step(7);
        Assert.Equal((3, 9), (X("Leg"), X("Arm")));
        animator.SetFloat("Speed", 99);
        Step(9);
        Assert.Equal((4, 4), (X("Leg"), X("Arm")));

        animator.SetFloat("Speed", 1);
        animator.Fire("Go");
        // Strike has been played once already, so work done on first use is not measured. Three
        // steps reach 0.375, short of the cue at 0.5, so the recorder adds nothing either. The
        // counter covers this thread alone.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(3);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void EachAnimatorHasItsOwnBehavioursAndAClonedFigureItsRestPose()
    {
        List<Hurry> made = [];
        GraphState strike = State(Slide("Strike", 0, 8)) with
        {
            SpeedParameter = "Haste",
            Behaviours = [() => new Hurry(made)],
            Transitions = [new("Idle") { NotBefore = 1 }],
        };
        // Must come before the Animator is added, so that 100 becomes the rest position to which
        // the clips add.
        Figure.FindInTree("Leg")!.LocalPosition = Vector3.Right * 100;
        Animator animator = Animate(new GraphLayer([strike, Idle]));
        animator.SetFloat("Haste", 1.5f);

        Step();
        // The behaviour's speed of 2 and Haste of 1.5 multiply: 0.125 seconds count as 0.375, and
        // 0.375 of 8 is 3 above the rest position.
        Assert.Equal(103, X("Leg"));
        // The clone is taken in mid-strike, with the leg at 103. Had it kept that as its rest
        // position, it would end at 103 and not at 100 below.
        SceneObject twin = Figure.Clone();
        Step(10);

        // Two behaviours with one exit each: the factory ran once for the figure and once for its
        // clone.
        Assert.Equal([1, 1], made.Select(behaviour => behaviour.Exits));
        Assert.Equal((1, 100), (animator.Speed, twin.FindInTree("Leg")!.LocalPosition.X));
    }

    [Fact]
    public void AnUnseenFigureSendsItsEventsButIsPosedOnlyOnceSeen()
    {
        Camera camera = Spawn<Camera>();
        // The camera is at the origin and faces +Z, so the figure stands behind it. The renderer
        // gives it something that can be seen or missed.
        Figure.At(new(0, 0, -30)).Add<MeshRenderer>().Mesh = Mesh.Quad;
        Animate(new GraphLayer([State(Slide("Fall", 0, 8, cues: 1))]));

        Step(10);
        Assert.Equal(["Fall 1"], Cues);
        Assert.Equal(0, X("Leg"));

        // Time has gone on unseen: 1.25 seconds have passed, so the first pose shown is the end of
        // the clip.
        camera.Owner.LookAt(Figure.Position);
        Step();
        Assert.Equal(8, X("Leg"));
    }

    [Theory]
    [InlineData(10, 60, 60)]
    [InlineData(100, 10, 15)]
    public void AFarFigureIsPosedLessOften(float distance, int leastPoses, int mostPoses)
    {
        Spawn<Camera>();
        Figure.At(new(0, 0, distance)).Add<MeshRenderer>().Mesh = Mesh.Quad;
        Animate(new GraphLayer([State(Slide("Fall", 0, 8))]));

        // Sixty frames of 1/61 second stay short of the clip's end, so each frame would give a new
        // position and the number of different ones tells how often the figure was posed.
        Host.FrameSeconds = 1 / 61f;
        HashSet<float> poses = [];
        for (int frame = 0; frame < 60; frame++)
        {
            Step();
            poses.Add(X("Leg"));
        }

        Assert.InRange(poses.Count, leastPoses, mostPoses);
    }

    [Fact]
    public void AValueTrackFadesAWindowAndWaitsWhileTheGraphIsTakenAway()
    {
        CanvasGroup group = Figure.Add<CanvasGroup>();
        // The empty path addresses the figure itself, where the CanvasGroup is.
        var show = new MotionClip { Length = 1, Values = [new("", AnimatedValue.Alpha, Curve.Linear((0, 0), (1, 1)))] };
        Animator animator = Animate(new GraphLayer([State(show)]));
        AnimatorGraph? graph = animator.Graph;

        Step(2);
        animator.Graph = null;
        Step(2);
        // The alpha of 0.25 from the first two steps stays as it was while there is no graph.
        Assert.Equal(0.25f, group.Alpha, 1e-4f);

        animator.Graph = graph;
        Step(4);
        // The graph starts over when it is put back: four steps give 0.5, where going on from 0.25
        // would give 0.75.
        Assert.Equal(0.5f, group.Alpha, 1e-4f);
    }

    [Fact]
    public void AGraphThatNamesWhatItLacksIsRefused()
    {
        Assert.Throws<ArgumentException>(() => Animate(new GraphLayer([Idle]) { FromAnyState = [new("Fly")] }));
        Assert.Throws<ArgumentException>(() =>
            Animate(new GraphLayer([Idle]) { FromAnyState = [new("Idle", When.On("Wings"))] }));
    }

    /// <summary>
    /// The state takes its name from the clip, and transitions refer to it by that name.
    /// </summary>
    static GraphState State(MotionClip clip) => new(clip.Name) { Clips = [(0, clip)] };

    Animator Animate(params GraphLayer[] layers) => Figure.Add(new Animator { Graph = new(Parameters, layers) });

    sealed class Hurry : StateBehaviour
    {
        public Hurry(List<Hurry> made) => made.Add(this);

        public int Exits { get; private set; }

        public override void OnEnter(Animator animator) => animator.Speed = 2;

        /// <summary>
        /// Puts the speed back, or the haste would carry over into the states that follow.
        /// </summary>
        public override void OnExit(Animator animator)
        {
            animator.Speed = 1;
            Exits = Exits + 1;
        }
    }
}
