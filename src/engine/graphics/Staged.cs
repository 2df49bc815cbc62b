using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>A component that takes part in the picture for as long as it runs. Overrides must call the base.</summary>
/// <typeparam name="TKind">The kind that it is listed under: renderers, cameras, lights.</typeparam>
public abstract class Staged<TKind> : Component
    where TKind : Staged<TKind>
{
    static readonly GameLocal<List<TKind>> running = new(() => []);

    /// <summary>In the order in which they were enabled. Valid until one is enabled or disabled.</summary>
    [SuppressMessage("Design", "CA1000", Justification = "It is read through the kind, as in Camera.Running.")]
    public static ReadOnlySpan<TKind> Running => CollectionsMarshal.AsSpan(running.Value);

    private protected static TKind? Latest => Running is [.., var last] ? last : null;

    protected override void OnEnable() => running.Value.Add((TKind)this);

    protected override void OnDisable()
    {
        // What comes and goes is mostly near the end.
        List<TKind> all = running.Value;
        if (all.LastIndexOf((TKind)this) is >= 0 and var index)
            all.RemoveAt(index);
    }
}
