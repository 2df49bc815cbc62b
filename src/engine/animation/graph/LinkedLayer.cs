/*
 * Turns a graph layer's names into array indexes once, in the constructor, so that stepping
 * through the layer only compares numbers. States and transitions refer to each other by position
 * in `States`, and to parameters by their index in the graph. An unknown name throws here rather
 * than while the layer runs.
 */
namespace Zuvan.Engine;

/// <summary>A layer with every name looked up, so that running it needs no strings.</summary>
sealed class LinkedLayer
{
    readonly Dictionary<string, int> stateIndex;

    public LinkedLayer(GraphLayer layer, AnimatorGraph graph)
    {
        if (layer.States.Count == 0)
            throw new ArgumentException("A layer needs a state to start in.");
        // Must be filled before the first `Link`, which looks its target up here. Two states with
        // one name throw. The indexes match `States` because both follow the order of
        // `layer.States`.
        stateIndex = layer.States.Index().ToDictionary(entry => entry.Item.Name, entry => entry.Index);
        Mask = layer.Mask;
        FromAnyState = [.. layer.FromAnyState.Select(Link)];
        States = [.. layer.States.Select(state => new LinkedState(
            state,
            [.. state.Clips.OrderBy(point => point.At)],
            Parameter(state.BlendParameter),
            Parameter(state.SpeedParameter),
            [.. state.Transitions.Select(Link)]))];

        LinkedTransition Link(GraphTransition transition) => new(
            IndexOf(transition.To) is >= 0 and var to
                ? to
                : throw new ArgumentException($"There is no state \"{transition.To}\"."),
            [.. transition.Conditions.Select(when => (Parameter(when.Parameter), when))],
            [.. transition.Conditions.Where(when => when.Kind == ParameterKind.Trigger)
                .Select(when => Parameter(when.Parameter))],
            transition.NotBefore,
            transition.FadeSeconds);

        // A null name means unused and passes through; only a name that was given but not found
        // throws.
        int Parameter(string? name) => graph.IndexOf(name) is var index && (index >= 0 || name is null)
            ? index
            : throw new ArgumentException($"There is no parameter \"{name}\".");
    }

    public IReadOnlyList<string> Mask { get; }

    public LinkedState[] States { get; }

    public LinkedTransition[] FromAnyState { get; }

    public int IndexOf(string state) => stateIndex.GetValueOrDefault(state, -1);
}

/// <summary>A parameter that is not used is -1.</summary>
sealed record LinkedState(
    GraphState Source, BlendPoint[] Clips, int BlendParameter, int SpeedParameter, LinkedTransition[] Transitions);

sealed record LinkedTransition(
    int To, (int Parameter, When When)[] Conditions, int[] Triggers, float NotBefore, float FadeSeconds)
{
    /// <summary>
    /// Conditions are joined by "and", so a transition without any holds at once. `values` must be
    /// laid out in the graph's parameter order.
    /// </summary>
    public bool Holds(float[] values)
    {
        foreach (var (parameter, when) in Conditions)
        {
            if (!when.Holds(values[parameter]))
                return false;
        }

        return true;
    }
}
