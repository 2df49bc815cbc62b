using System.Diagnostics.CodeAnalysis;

namespace Zuvan.Engine;

/// <summary>Anything that can be destroyed while references to it remain: scene objects, components and assets.</summary>
public abstract class EngineObject
{
    private protected EngineObject()
    {
    }

    internal bool IsDestroyed { get; private protected set; }

    /// <summary>While a clone is being made: this object's copy.</summary>
    internal EngineObject? Copy { get; set; }

    /// <summary>Destroys at once. Repeating it is harmless, and plain fields stay readable.</summary>
    public abstract void DestroyNow();

    /// <summary>Destroys at the end of this frame, or of the first frame after the delay.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        Game game = Game.Current;
        game.RequireMainThread();
        if (!IsDestroyed)
            game.World.DestroyAt(this, game.Time.Now + afterSeconds);
    }
}

/// <summary>The one way to ask whether a reference still counts: a destroyed object counts as none.</summary>
public static class Liveness
{
    extension([NotNullWhen(true)] EngineObject? target)
    {
        public bool Alive => target is { IsDestroyed: false };
    }

    extension<T>(T? target)
        where T : EngineObject
    {
        /// <summary>The object, or null once it is destroyed: <c>target.OrNone?.Show()</c>.</summary>
        public T? OrNone => target is { IsDestroyed: false } ? target : null;
    }

    extension([NotNullWhen(true)] Delegate? callback)
    {
        /// <summary>False also when the callback is a method of a destroyed object.</summary>
        public bool Alive => callback is { Target: not EngineObject { IsDestroyed: true } };
    }
}
