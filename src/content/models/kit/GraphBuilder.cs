namespace Vorlesk.Content;

/// <summary>
/// Makes an animator's graph, one state to a line. A layer's first state is its home, to which the others return; of two that
/// are called for at once, the earlier line wins. Parameters come into being by being named.
/// </summary>
/// <example><code>
/// AnimatorGraph wolf = new GraphBuilder("Wolf")
///     .Blend("Move", "Speed", (0, idle), (1.5f, walk), (5, run))
///     .While(When.On("Dead"), death)
///     .Layer("Neck")
///     .Once(When.On("Attack"), bite).Speed("castingMod");
/// </code></example>
public sealed class GraphBuilder(string name)
{
    const float ActionFadeIn = 0.08f;

    readonly OrderedDictionary<string, GraphParameter> parameters = [];
    readonly List<GraphLayer> layers = [];
    readonly List<GraphState> states = [];
    readonly List<GraphTransition> fromAnyState = [];
    string[] mask = [];

    string Home => states[0].Name;

    public static implicit operator AnimatorGraph(GraphBuilder builder) => builder.Build();

    /// <summary>Only needed for one that no state names, or that does not start at zero.</summary>
    public GraphBuilder Parameter(string parameter, ParameterKind kind, float initial = 0)
    {
        parameters[parameter] = new(parameter, kind, initial);
        return this;
    }

    /// <summary>
    /// Starts a layer that moves only these bones and those below them, or with none named all. Its home is empty.
    /// </summary>
    public GraphBuilder Layer(params string[] bones)
    {
        layers.Add(CurrentLayer());
        states.Clear();
        fromAnyState.Clear();
        mask = bones;
        return State("Rest", null);
    }

    /// <summary>A state named after its clip.</summary>
    public GraphBuilder State(MotionClip clip) => State(clip.Name, clip);

    public GraphBuilder State(string state, MotionClip? clip)
    {
        states.Add(new(state) { Clips = clip is null ? [] : [new(0, clip)] });
        return this;
    }

    /// <summary>A state that blends its clips, in step, by a float.</summary>
    public GraphBuilder Blend(string state, string parameter, params BlendPoint[] clips)
    {
        Declare(parameter, ParameterKind.Float, 0);
        states.Add(new(state) { Clips = clips, BlendParameter = parameter });
        return this;
    }

    /// <summary>A state that lasts as long as the condition does.</summary>
    public GraphBuilder While(When condition, MotionClip clip) => State(clip).While(condition);

    /// <summary>A state that plays to its end, and ends only once a condition that is no trigger has ended too.</summary>
    public GraphBuilder Once(When condition, MotionClip clip) => State(clip).Once(condition);

    /// <summary>The last state lasts as long as all the conditions do.</summary>
    public GraphBuilder While(params When[] conditions)
    {
        foreach (When condition in conditions)
            To(Home, condition.Not);
        return FromAny(conditions);
    }

    /// <summary>
    /// The last state plays to its end when all the conditions hold. The first of them is the one that must end.
    /// </summary>
    public GraphBuilder Once(params When[] conditions) => FromAny(conditions).Fade(ActionFadeIn)
        .Then(Home, conditions[0].Kind == ParameterKind.Trigger ? [] : [conditions[0].Not])
        .Change(state => state with { PlaysOut = true });

    /// <summary>The last state is entered from any other.</summary>
    public GraphBuilder FromAny(params When[] conditions)
    {
        fromAnyState.Add(Transition(states[^1].Name, conditions));
        return this;
    }

    /// <summary>The last state leads to another at once.</summary>
    public GraphBuilder To(string state, params When[] conditions) => Leaving(Transition(state, conditions));

    /// <summary>The last state leads to another when it has played through.</summary>
    public GraphBuilder Then(string state, params When[] conditions) =>
        Leaving(Transition(state, conditions) with { NotBefore = 1 });

    /// <summary>How long the last state takes to fade in from any state, and to fade out, by its transitions so far.</summary>
    public GraphBuilder Fade(float fadeIn, float fadeOut = GraphTransition.UsualFade)
    {
        for (int i = 0; i < fromAnyState.Count; i++)
        {
            if (fromAnyState[i].To == states[^1].Name)
                fromAnyState[i] = fromAnyState[i] with { FadeSeconds = fadeIn };
        }

        return Change(state =>
            state with { Transitions = [.. state.Transitions.Select(way => way with { FadeSeconds = fadeOut })] });
    }

    /// <summary>The last state's speed is multiplied by a float, which starts at 1.</summary>
    public GraphBuilder Speed(string parameter)
    {
        Declare(parameter, ParameterKind.Float, 1);
        return Change(state => state with { SpeedParameter = parameter });
    }

    public GraphBuilder Behaviour(Func<StateBehaviour> make) =>
        Change(state => state with { Behaviours = [.. state.Behaviours, make] });

    public AnimatorGraph Build() => new(parameters.Values, [.. layers, CurrentLayer()]) { Name = name };

    GraphLayer CurrentLayer() => new([.. states]) { Mask = mask, FromAnyState = [.. fromAnyState] };

    void Declare(string parameter, ParameterKind kind, float initial) =>
        parameters.TryAdd(parameter, new(parameter, kind, initial));

    GraphTransition Transition(string to, When[] conditions)
    {
        foreach (When condition in conditions)
            Declare(condition.Parameter, condition.Kind, 0);
        return new(to, conditions);
    }

    GraphBuilder Leaving(GraphTransition way) => Change(state => state with { Transitions = [.. state.Transitions, way] });

    GraphBuilder Change(Func<GraphState, GraphState> change)
    {
        states[^1] = change(states[^1]);
        return this;
    }
}
