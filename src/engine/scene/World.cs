namespace Zuvan.Engine;

/// <summary>A game's live objects, and the callbacks that they are owed.</summary>
sealed class World
{
    readonly PriorityQueue<EngineObject, (float Time, long Sequence)> doomed = new();
    readonly int mainThreadId = Environment.CurrentManagedThreadId;
    readonly List<Component> awaitingStart = [];
    long sequence;

    public List<SceneObject> Roots { get; } = [];
    public UpdateList FixedUpdates { get; } = new(Callback.FixedUpdate);
    public UpdateList Updates { get; } = new(Callback.Update);
    public UpdateList LateUpdates { get; } = new(Callback.LateUpdate);
    public SceneSwitcher Loader { get; } = new();
    public bool OnMainThread => Environment.CurrentManagedThreadId == mainThreadId;

    public long NextSequence() => ++sequence;

    public void RequireMainThread()
    {
        if (!OnMainThread)
            throw new InvalidOperationException("Scene objects and components belong to the main thread.");
    }

    public void QueueStart(Component component) => awaitingStart.Add(component);

    /// <summary>Also starts whatever those start callbacks create.</summary>
    public void RunStarts()
    {
        while (awaitingStart.Count > 0)
        {
            Component[] batch = [.. awaitingStart];
            awaitingStart.Clear();
            Array.Sort(batch, Component.InCallbackOrder);
            foreach (Component component in batch)
                component.Start();
        }
    }

    public void DestroyAt(EngineObject target, float time) => doomed.Enqueue(target, (time, NextSequence()));

    public void RunDestroys(float now)
    {
        while (doomed.TryPeek(out _, out var due) && !(due.Time > now))
            doomed.Dequeue().DestroyNow();
    }

    /// <summary>Tells every component on an active object.</summary>
    public void Announce(Action<Component> tell)
    {
        List<Component> all = Scenes.FindAll<Component>();
        all.Sort(Component.InCallbackOrder);
        all.ForEach(tell);
    }

    /// <summary>The scene goes before the persistent objects, whose managers it may still call on its way out.</summary>
    public void DestroyAll()
    {
        DestroyScene();
        DestroyRoots(static _ => true);
    }

    public void DestroyScene() => DestroyRoots(static root => !root.IsPersistent);

    // Teardown code may make new objects, such as a last sound. They go too, unless they keep making more.
    void DestroyRoots(Predicate<SceneObject> goes)
    {
        const int MostRounds = 8;

        for (int round = 0; round < MostRounds && Roots.Exists(goes); round++)
            SceneObject.DestroyTogether([.. Roots.FindAll(goes)]);
    }
}
