namespace Vorlesk.Bench;

/// <summary>Where the random player has been. A clean run says nothing of the rest.</summary>
sealed class Coverage
{
    readonly HashSet<string> scenes = [], known = [], opened = [];
    List<Component> windows = [];
    string scene = "";

    public Tally Controls { get; } = new();

    public Tally Windows { get; } = new();

    public Tally Sights { get; } = new();

    public int Inspections { get; set; }

    public int SceneChanges { get; private set; }

    public int ScenesSeen => scenes.Count;

    public int WindowsOpened => opened.Count;

    public List<string> WindowsMissed => [.. known.Except(opened).Order()];

    public void Look()
    {
        if (scene != Scenes.ActiveName)
        {
            scene = Scenes.ActiveName;
            scenes.Add(scene);
            SceneChanges++;
            windows = [.. Scenes.FindAll<UGUIPanelTitleBar>(includeInactive: true)];
            known.UnionWith(windows.Select(NameOf));
        }

        foreach (Component window in windows)
        {
            if (window.Alive && !opened.Contains(NameOf(window)) && Testing.OnScreen.IsShown(window.Owner))
                opened.Add(NameOf(window));
        }
    }

    public void NameWhatWasMissed()
    {
        if (WindowsMissed is { Count: > 0 } missed)
            Console.Error.WriteLine($"Never opened: {string.Join(", ", missed)}");
    }

    static string NameOf(Component titleBar) => titleBar.Owner.Parent!.Name;
}

/// <summary>How often each thing has been chosen.</summary>
sealed class Tally
{
    readonly Dictionary<string, int> uses = [];

    public int Count => uses.Count;

    /// <summary>Counts and gives the one that has been chosen least, so that what is rarely offered gets its turn.</summary>
    public T? Rarest<T>(IEnumerable<T> offered, Func<T, string> nameOf)
        where T : class
    {
        T? rarest = offered.MinBy(thing => uses.GetValueOrDefault(nameOf(thing)));
        if (rarest is not null)
            uses[nameOf(rarest)] = uses.GetValueOrDefault(nameOf(rarest)) + 1;
        return rarest;
    }
}
