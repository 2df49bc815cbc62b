using System.Globalization;

namespace Zuvan.Engine;

/// <summary>
/// One running game. The thread that creates it is its main thread, and every task, thread and timer started from there
/// belongs to it too. All static state lives in its <see cref="GameLocal{T}"/> values and goes with it.
/// </summary>
public sealed partial class Game : IDisposable
{
    [ThreadStatic]
    static Game? onThisThread;

    // The execution context carries the game to other threads; the thread-static mirror makes reading it cheap.
    static readonly AsyncLocal<Game?> flowing = new(change => onThisThread = change.CurrentValue);

    readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    readonly MainThreadContext context = new();
    bool disposed;

    public Game(IPlatform platform)
    {
        Platform = platform;
        Time = new GameTime(platform.Time);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        flowing.Value = this;
        SynchronizationContext.SetSynchronizationContext(context);
    }

    public static Game Current => onThisThread ?? throw new InvalidOperationException("No game is running.");

    public static bool IsRunning => onThisThread is not null;

    public IPlatform Platform { get; }

    /// <summary>Where the host puts what the player does.</summary>
    public InputQueue InputQueue { get; } = new();

    public bool QuitRequested { get; private set; }

    public bool IsQuitting => disposed;

    public bool OnMainThread => World.OnMainThread;

    internal static GameLocalStore? CurrentLocals => onThisThread?.Locals;

    internal GameLocalStore Locals { get; } = new();

    internal GameTime Time { get; }

    internal InputState Input { get; } = new();

    internal World World { get; } = new();

    internal RoutineRunner Routines { get; } = new();

    /// <summary>Asks the host to end the game after this frame. Safe from any thread.</summary>
    public void Quit() => QuitRequested = true;

    /// <summary>Runs the action on the main thread at the start of a later frame. Safe from any thread.</summary>
    public void Post(Action action) => context.Post(static action => ((Action)action!)(), action);

    public void RequireMainThread()
    {
        World.RequireMainThread();

        // Whoever drives a headless game, such as a test runner, may have put its own context on the thread since.
        if (!disposed)
            SynchronizationContext.SetSynchronizationContext(context);
    }

    /// <summary>Runs the quit callbacks, then tears down every component, persistent ones too.</summary>
    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        World.Announce(static component => component.Run(Callback.Quit));
        World.DestroyAll();
        Locals.DisposeValues();
        SynchronizationContext.SetSynchronizationContext(outerContext);
        flowing.Value = null;
    }
}
