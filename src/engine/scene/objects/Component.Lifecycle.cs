/*
 * Moves a component through creation, enabling, start, updates, disabling and destruction. Refresh
 * compares what should run with IsRunning and fires the callbacks that are due. A component with a
 * start callback waits in the world's queue until Start; BeginUpdates then offers it to the update
 * lists. DestroyNow ends it through BeginDying, TearDown, MarkDestroyed and Detach. Run logs what
 * a callback throws, while RunUpdate leaves that to the update list.
 */
namespace Zuvan.Engine;

public abstract partial class Component
{
    bool enabled = true;
    bool created;
    bool started;
    bool dying;
    bool tornDown;
    List<Action>? teardown;

    /// <summary>This is being destroyed, as in its last disable callback.</summary>
    protected bool IsDying => dying;

    internal Callback Overrides { get; }

    /// <summary>The update lists that hold this component. It leaves them lazily.</summary>
    internal Callback ListedIn { get; set; }

    /// <summary>Breaks ties between equal callback orders.</summary>
    internal long Sequence { get; private set; }

    /// <summary>Running and started.</summary>
    internal bool TakesUpdates { get; private set; }

    public sealed override void DestroyNow()
    {
        if (dying)
            return;
        Owner.RequireMainThread();
        // The order matters: Run does nothing once IsDestroyed is set, so the disable and destroy
        // callbacks must come before MarkDestroyed.
        BeginDying();
        TearDown();
        MarkDestroyed();
        Owner.Detach(this);
    }

    internal static int InCallbackOrder(Component a, Component b) =>
        a.CallbackOrder != b.CallbackOrder ? a.CallbackOrder.CompareTo(b.CallbackOrder) : a.Sequence.CompareTo(b.Sequence);

    internal void EnterWorld(World world) => Sequence = world.NextSequence();

    /// <summary>
    /// Runs whichever of the creation, enable and disable callbacks are due. Any of them may change what is due.
    /// </summary>
    internal void Refresh()
    {
        if (!created && !dying && Owner.ActiveInHierarchy)
        {
            // Set before the callback, since Run refuses a component that is not created, and a
            // nested Refresh must not create it twice.
            created = true;
            Run(Callback.Create);
        }

        bool shouldRun = created && enabled && !dying && Owner.ActiveInHierarchy;
        if (shouldRun == IsRunning)
            return;
        // Settled before the enable or disable callback, so that one which toggles the component
        // enters a nested Refresh that compares with the current state.
        IsRunning = shouldRun;
        TakesUpdates = false;
        if (shouldRun)
        {
            if (started || (Overrides & Callback.Start) == 0)
                BeginUpdates();
            else
                Owner.World!.QueueStart(this);
        }

        Run(shouldRun ? Callback.Enable : Callback.Disable);
    }

    internal void Start()
    {
        // A component disabled and enabled again before its start is queued twice; the second call
        // finds started set. One that is not running now is skipped, and queued anew when it is
        // next enabled.
        if (started || !IsRunning)
            return;
        // Comes before the callback, so that if OnStart disables the component, TakesUpdates stays
        // false.
        BeginUpdates();
        Run(Callback.Start);
    }

    internal void BeginDying()
    {
        dying = true;
        Refresh();
    }

    internal void TearDown()
    {
        if (tornDown)
            return;
        tornDown = true;
        if (created)
            Run(Callback.Destroy);
        // These run even if the component was never created. With no list the count is null and
        // the loop ends at once; the count is read each time, so actions added to the list
        // meanwhile run too.
        for (int i = 0; i < teardown?.Count; i++)
        {
            try
            {
                teardown[i]();
            }
            catch (Exception e)
            {
                Log.Exception(e, this);
            }
        }

        teardown = null;
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        StopRoutines();
    }

    internal void RunIfRunning(Callback callback)
    {
        if (IsRunning)
            Run(callback);
    }

    internal void Run(Callback callback)
    {
        if ((Overrides & callback) == 0 || !created || IsDestroyed)
            return;
        try
        {
            switch (callback)
            {
                case Callback.Create: OnCreate(); break;
                case Callback.Enable: OnEnable(); break;
                case Callback.Start: OnStart(); break;
                case Callback.Disable: OnDisable(); break;
                case Callback.Destroy: OnDestroy(); break;
                case Callback.Focus: OnFocus(Input.HasFocus); break;
                case Callback.Quit: OnQuit(); break;
                case Callback.Moved: OnMoved(); break;
                case Callback.AncestryChanged: OnAncestryChanged(); break;
                case Callback.ChildrenChanged: OnChildrenChanged(); break;
                case Callback.LayerChanged: OnLayerChanged(); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    /// <summary>Unguarded: the update list has one guard around its whole loop.</summary>
    internal void RunUpdate(Callback phase)
    {
        if (phase == Callback.Update)
            OnUpdate();
        else if (phase == Callback.LateUpdate)
            OnLateUpdate();
        else
            OnFixedUpdate();
    }

    void BeginUpdates()
    {
        // Set for all phases at once; Offer then ignores a phase that the component does not
        // override or is already listed in.
        started = TakesUpdates = true;
        World world = Owner.World!;
        world.FixedUpdates.Offer(this);
        world.Updates.Offer(this);
        world.LateUpdates.Offer(this);
    }
}
