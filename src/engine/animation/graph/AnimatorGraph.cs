using System.Collections.Frozen;

namespace Zuvan.Engine;

/// <summary>
/// An animator's parameters and state machines. It never changes once made, so any number of games can share it.
/// </summary>
public sealed class AnimatorGraph : Asset
{
    readonly FrozenDictionary<string, int> parameterIndex;

    /// <param name="layers">Later ones are laid over earlier ones.</param>
    /// <exception cref="ArgumentException">A state or parameter is named twice, or named and not there.</exception>
    public AnimatorGraph(IEnumerable<GraphParameter> parameters, IEnumerable<GraphLayer> layers)
    {
        Parameters = [.. parameters];
        parameterIndex = Parameters.Index().ToDictionary(entry => entry.Item.Name, entry => entry.Index).ToFrozenDictionary();
        Layers = [.. layers.Select(layer => new LinkedLayer(layer, this))];
        Clips =
            [.. Layers.SelectMany(layer => layer.States).SelectMany(state => state.Clips).Select(point => point.Clip).Distinct()];
    }

    public IReadOnlyList<GraphParameter> Parameters { get; }

    public IReadOnlyList<MotionClip> Clips { get; }

    internal LinkedLayer[] Layers { get; }

    /// <summary>-1 for a name that it does not have.</summary>
    internal int IndexOf(string? parameter) =>
        parameter is not null && parameterIndex.TryGetValue(parameter, out int index) ? index : -1;
}

public enum ParameterKind
{
    Bool,
    Int,
    Float,

    /// <summary>Stays on until a transition uses it.</summary>
    Trigger,
}

/// <summary>A switch counts as 1 when on and 0 when off.</summary>
public sealed record GraphParameter(string Name, ParameterKind Kind, float Initial = 0);
