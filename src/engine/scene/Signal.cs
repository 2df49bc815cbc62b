using System.Collections.Immutable;

namespace Zuvan.Engine;

/// <summary>
/// An event whose listeners end with their component: a method of a destroyed object, or a listener added with an owner
/// that is destroyed, is dropped. Any thread may add and remove listeners; that takes effect from the next raise.
/// </summary>
public abstract class SignalBase<THandler>
    where THandler : Delegate
{
    private protected Listener[] listeners = [];

    public int Count => listeners.Count(static listener => listener.Counts);

    public void Add(THandler handler) => Add(null, handler);

    /// <summary>For a lambda, whose target does not tell which component it belongs to.</summary>
    public void Add(EngineObject? owner, THandler handler) => ImmutableInterlocked.Update(
        ref listeners,
        static (all, added) => [.. Array.FindAll(all, static listener => listener.Counts), added],
        new Listener(owner, handler));

    /// <summary>Lets go of the listeners that have ended, which otherwise stay until the next one is added.</summary>
    public void Sweep() =>
        ImmutableInterlocked.Update(ref listeners, static all => Array.FindAll(all, static listener => listener.Counts));

    public void Remove(THandler handler) =>
        ImmutableInterlocked.Update(ref listeners, all => Array.FindAll(all, listener => !listener.Handler.Equals(handler)));

    public void Clear() => listeners = [];

    private protected readonly record struct Listener(EngineObject? Owner, THandler Handler)
    {
        public bool Counts => Handler.Alive && (Owner is null || Owner.Alive);
    }
}

/// <inheritdoc/>
public sealed class Signal : SignalBase<Action>
{
    /// <summary>One for static state, which outlives scenes and must not keep their listeners in memory.</summary>
    public static Signal Lasting()
    {
        var signal = new Signal();
        Scenes.SweepAfterLoads(signal.Sweep);
        return signal;
    }

    /// <summary>A listener's exception reaches the caller.</summary>
    public void Raise()
    {
        foreach (Listener listener in listeners)
        {
            if (listener.Counts)
                listener.Handler();
        }
    }

    /// <summary>A listener's exception is logged, and the others still hear.</summary>
    public void RaiseGuarded()
    {
        foreach (Listener listener in listeners)
        {
            try
            {
                if (listener.Counts)
                    listener.Handler();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}

/// <inheritdoc/>
public sealed class Signal<T> : SignalBase<Action<T>>
{
    /// <inheritdoc cref="Signal.Raise"/>
    public void Raise(T value)
    {
        foreach (Listener listener in listeners)
        {
            if (listener.Counts)
                listener.Handler(value);
        }
    }

    /// <inheritdoc cref="Signal.RaiseGuarded"/>
    public void RaiseGuarded(T value)
    {
        foreach (Listener listener in listeners)
        {
            try
            {
                if (listener.Counts)
                    listener.Handler(value);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
