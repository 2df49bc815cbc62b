namespace Zuvan.Engine;

/// <summary>A scene load that takes several frames.</summary>
[Shared]
public sealed class SceneLoad
{
    /// <summary>Where progress stalls while the scene is held back.</summary>
    public const float Ready = 0.9f;

    internal SceneLoad(string name, float progress)
    {
        Name = name;
        Progress = progress;
    }

    public string Name { get; }

    public float Progress { get; internal set; }

    public bool IsDone => Progress >= 1;

    /// <summary>While set, the old scene stays.</summary>
    public bool HeldBack { get; set; }
}

/// <summary>Carries out scene loads, in the order in which they were asked for.</summary>
sealed class SceneSwitcher
{
    const float ProgressPerFrame = 0.3f;

    readonly Queue<SceneLoad> pending = new();

    public Dictionary<string, (string Name, Func<IEnumerable<SceneObject>> Build)> Builders { get; } =
        new(StringComparer.OrdinalIgnoreCase);

    public Signal<string> Loaded { get; } = new();

    public HashSet<Action> Sweeps { get; } = [];

    public string ActiveName { get; private set; } = "";

    bool Switching { get; set; }

    public SceneLoad? LoadAsync(string name) => Enqueue(name, progress: 0);

    public void Load(string name)
    {
        // A direct load cannot wait behind a held one.
        SceneLoad[] overtaken = [.. pending];
        if (Enqueue(name, SceneLoad.Ready) is null)
            return;
        foreach (SceneLoad _ in overtaken)
            pending.Dequeue().Progress = 1;
        if (!Game.Current.InFrame && !Switching)
            Advance();
    }

    public void Advance()
    {
        if (!pending.TryPeek(out SceneLoad? load))
            return;
        if (load.Progress < SceneLoad.Ready)
        {
            load.Progress = MathF.Min(load.Progress + ProgressPerFrame, SceneLoad.Ready);
        }
        else if (!load.HeldBack)
        {
            pending.Dequeue().Progress = 1;
            Switch(load.Name);
        }
    }

    SceneLoad? Enqueue(string name, float progress)
    {
        Game.Current.RequireMainThread();
        if (!Builders.TryGetValue(name, out var scene))
        {
            Log.Error($"There is no scene named \"{name}\".");
            return null;
        }

        var load = new SceneLoad(scene.Name, progress);
        pending.Enqueue(load);
        return load;
    }

    // The new scene is built before the old one goes, and arrives in the same frame, so there is always one to draw.
    void Switch(string name)
    {
        World world = Game.Current.World;
        Switching = true;
        try
        {
            SceneObject[] roots = [.. Builders[name].Build()];
            Array.ForEach(roots, Authoring.Check);
            world.DestroyScene();
            ActiveName = name;
            SceneObject.SpawnTogether(roots);
            Loaded.RaiseGuarded(name);
            world.RunStarts();
            Loaded.Sweep();
            Game.Current.Input.Sweep();
            foreach (Action sweep in Sweeps)
                sweep();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Loading the scene \"{name}\"");
        }
        finally
        {
            Switching = false;
        }
    }
}
