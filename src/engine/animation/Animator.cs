namespace Zuvan.Engine;

/// <summary>
/// Plays a graph's state machines, steered by parameters. Setting a parameter that the graph lacks does nothing, and it reads
/// as zero. While switched off it keeps its states and parameters; a clone starts afresh.
/// </summary>
public sealed class Animator : Poser
{
    [Transient]
    GraphRun? run;

    /// <summary>Another graph starts afresh. With none, the pose stays as it is.</summary>
    public AnimatorGraph? Graph
    {
        get;
        set
        {
            if (field == value)
                return;
            GraphRun? ended = run;
            field = value;
            run = null;
            Rebind();
            foreach (LayerMachine layer in ended?.Layers ?? [])
                layer.Leave();
        }
    }

    private protected override IEnumerable<MotionClip> ClipsInUse => Graph?.Clips ?? [];

    GraphRun? Running => run ??= Graph is null ? null : new(this, Graph);

    public void SetBool(string? parameter, bool value) => SetFloat(parameter, value ? 1 : 0);

    public void SetInt(string? parameter, int value) => SetFloat(parameter, value);

    public void SetFloat(string? parameter, float value)
    {
        if (Graph?.IndexOf(parameter) is >= 0 and int index && !float.IsNaN(value))
            Running!.Values[index] = value;
    }

    /// <summary>The trigger stays on until a transition uses it, or it is set to false.</summary>
    public void Fire(string? trigger) => SetBool(trigger, true);

    public bool GetBool(string? parameter) => GetFloat(parameter) != 0;

    public float GetFloat(string? parameter) => Graph?.IndexOf(parameter) is >= 0 and int index ? Running!.Values[index] : 0;

    /// <summary>The state that a layer is in, or is fading to; empty without a graph.</summary>
    public string StateName(int layer = 0) => Running?.Layers[layer].StateName ?? "";

    /// <summary>How many times through its state a layer is.</summary>
    public float StateProgress(int layer = 0) => Running?.Layers[layer].Cycles ?? 0;

    /// <summary>Starts a state from its beginning, in the first layer that has it. False when none does.</summary>
    public bool Play(string state, float fadeSeconds = 0)
    {
        foreach (LayerMachine layer in Running?.Layers ?? [])
        {
            if (layer.TryEnter(state, fadeSeconds))
                return true;
        }

        return false;
    }

    private protected override bool Advance(float seconds, List<ClipEvent> passed)
    {
        bool changed = false;
        foreach (LayerMachine layer in Running?.Layers ?? [])
            changed |= layer.Advance(seconds, passed);
        return changed;
    }

    private protected override bool Overlay(Rig rig)
    {
        foreach (LayerMachine layer in run?.Layers ?? [])
            layer.Overlay(rig);
        return run is not null;
    }

    sealed class GraphRun
    {
        public GraphRun(Animator animator, AnimatorGraph graph)
        {
            Values = [.. graph.Parameters.Select(parameter => parameter.Initial)];
            Layers = [.. graph.Layers.Select(layer => new LayerMachine(animator, layer, Values))];
        }

        public float[] Values { get; }

        public LayerMachine[] Layers { get; }
    }
}
