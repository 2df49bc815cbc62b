using System.Diagnostics;

namespace Zuvan;

/// <summary>
/// An extension point of named events for game scripts. The client raises none of them itself: its own notices travel
/// through <see cref="ZuvanEventSystem"/>.
/// </summary>
public static partial class ZuvanAPI
{
    static readonly GameLocal<IGameWorld?> gameWorld = new();
    static readonly GameLocal<bool> triggerWorldInitialized = new();
    static readonly GameLocal<SortedDictionary<long, List<IEnumerator<Wait>>>> effectWorkQueue = new(() => []);
    static readonly GameLocal<HashSet<string>> deprecatedCalls = new(() => []);

    public static IGameWorld? GameWorld => gameWorld.Value;

    public static bool Initialized => GameWorld is not null;

    /// <summary>Assigning any value sets it, and raises <see cref="WorldInitialized"/>.</summary>
    public static bool TriggerWorldInitialized
    {
        get => triggerWorldInitialized.Value;
        set
        {
            triggerWorldInitialized.Value = true;
            OnWorldInitialized();
        }
    }

    /// <summary>The places in scripts that have called something deprecated.</summary>
    public static IReadOnlySet<string> DeprecatedCalls => deprecatedCalls.Value;

    public static void InitAPI(IGameWorld world) => gameWorld.Value = world;

    public static void QueueYieldEffect(IEnumerator<Wait> generator, int milliseconds)
    {
        long due = ZuvanTimeTool.CurrentTime + milliseconds;
        if (!effectWorkQueue.Value.TryGetValue(due, out var routines))
            effectWorkQueue.Value[due] = routines = [];
        routines.Add(generator);
    }

    /// <summary>Runs nothing: the queued routines are for a script host, and the client has none.</summary>
    public static void ProcessYieldEffectQueue()
    {
    }

    public static void ScriptDeprecated(string version, string oldMethod, string newMethod)
    {
        StackFrame? caller = Array.Find(
            new StackTrace(fNeedFileInfo: true).GetFrames(),
            frame => frame.GetFileName()?.EndsWith(".py", StringComparison.OrdinalIgnoreCase) == true);
        if (caller is not null)
            deprecatedCalls.Value.Add($"{oldMethod}:{caller.GetFileName()}:{caller.GetFileLineNumber()}");
    }
}
