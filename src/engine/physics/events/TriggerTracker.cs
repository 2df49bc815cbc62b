namespace Zuvan.Engine;

/// <summary>Finds, once a frame, which colliders are in which triggers, and tells their <see cref="ITriggerHandler"/>s.</summary>
sealed class TriggerTracker(PhysicsWorld world)
{
    readonly List<Collider> triggers = [];

    /// <summary>The pairs that have entered, each with the last pass that found it.</summary>
    readonly Dictionary<Pair, int> inside = [];
    readonly List<Pair> found = [];
    readonly List<Pair> parted = [];
    int pass;

    public void List(Collider collider, bool asTrigger)
    {
        if (collider.State.ListedAsTrigger == asTrigger)
            return;
        collider.State.ListedAsTrigger = asTrigger;
        if (asTrigger)
            triggers.Add(collider);
        else
            triggers.Remove(collider);
    }

    public void NoteEnabled(Collider collider) => collider.State.EnabledInPass = pass;

    public void NoteDisabled(Collider collider)
    {
        // A weapon's hit window can open and close between two passes, and must still strike.
        if (collider.State.EnabledInPass == pass && (collider.IsTrigger || triggers.Count > 0))
        {
            List<Pair> missed = [];
            collider.Measure();
            FindPairs(collider, missed, fromBothSides: false);
            missed.ForEach(pair => Enter(pair));
        }

        if (collider.State.TriggerPairs == 0)
            return;
        foreach (Pair pair in inside.Keys.Where(pair => pair.First == collider || pair.Second == collider).ToArray())
            Exit(pair);
    }

    public void RunPass()
    {
        world.CatchUp();
        pass++;
        foreach (Collider trigger in triggers)
            FindPairs(trigger, found, fromBothSides: true);
        foreach (Pair pair in found)
        {
            if (inside.ContainsKey(pair))
                inside[pair] = pass;
        }

        foreach (var (pair, lastFound) in inside)
        {
            if (lastFound != pass)
                parted.Add(pair);
        }

        // Only now do handlers run, since they may move, disable or destroy anything.
        foreach (Pair pair in parted)
            Exit(pair);
        foreach (Pair pair in found)
        {
            if (pair.First.IsRunning && pair.Second.IsRunning && !Enter(pair) && HearsStays(pair))
                Tell(pair, static (handler, other) => handler.TriggerStayed(other));
        }

        found.Clear();
        parted.Clear();
    }

    static void Tell(Pair pair, Action<ITriggerHandler, Collider> call)
    {
        if (!OnlySenses(pair.Second))
            HandlerCalls.Tell(pair.First.Owner, pair.Second, call);
        if (!OnlySenses(pair.First))
            HandlerCalls.Tell(pair.Second.Owner, pair.First, call);
    }

    static bool HearsStays(Pair pair) =>
        pair.First.Owner.MayHear(Callback.TriggerStayed) || pair.Second.Owner.MayHear(Callback.TriggerStayed);

    static bool Searches(Collider collider) => collider is { IsTrigger: true, IsPassive: false };

    // Otherwise a figure with a pick-up radius would enter every region twice, and early.
    static bool OnlySenses(Collider collider) => collider.IsTrigger && collider.Get<Mover>() is { } mover && mover != collider;

    /// <param name="fromBothSides">All that search are being asked, so one of two leaves their pair to the other.</param>
    void FindPairs(Collider collider, List<Pair> pairs, bool fromBothSides)
    {
        foreach (Collider other in world.Near(collider.State.Bounds, LayerMask.All))
        {
            bool counts = Searches(other) ? !fromBothSides || collider.Sequence < other.Sequence : Searches(collider);
            if (!counts || CarrierOf(collider) == CarrierOf(other) || collider.Ignores(other))
                continue;
            if (collider.IsTrigger ? world.Overlap(other, collider.Volume) : world.Overlap(collider, other.Volume))
                pairs.Add(collider.Sequence < other.Sequence ? new(collider, other) : new(other, collider));
        }
    }

    /// <summary>The outermost object that moves the collider about: a rider's is the mount, and scenery has none.</summary>
    SceneObject? CarrierOf(Collider collider)
    {
        ColliderState state = collider.State;
        if (state.CarrierPass == pass)
            return state.Carrier;
        state.CarrierPass = pass;
        state.Carrier = null;
        for (SceneObject? holder = collider.Owner; holder is not null; holder = holder.Parent)
        {
            if (holder.Get<Mover>() is not null || holder.Get<FallingBody>() is not null)
                state.Carrier = holder;
        }

        return state.Carrier;
    }

    bool Enter(Pair pair)
    {
        if (!inside.TryAdd(pair, pass))
            return false;
        pair.First.State.TriggerPairs++;
        pair.Second.State.TriggerPairs++;
        Tell(pair, static (handler, other) => handler.TriggerEntered(other));
        return true;
    }

    void Exit(Pair pair)
    {
        if (!inside.Remove(pair))
            return;
        pair.First.State.TriggerPairs--;
        pair.Second.State.TriggerPairs--;
        Tell(pair, static (handler, other) => handler.TriggerExited(other));
    }

    readonly record struct Pair(Collider First, Collider Second);
}
