namespace Zuvan.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Override the callbacks that it needs; an exception in one is logged and ends
/// only that call. Public fields are what a scene authors: a non-nullable one must be set.
/// </summary>
public abstract partial class Component : EngineObject
{
    protected Component() => Overrides = CallbackTable.OverriddenBy(GetType());

    public SceneObject Owner { get; internal set; } = null!;

    /// <summary>
    /// The component's own switch. A disabled component gets no updates, but still gets messages and runs routines.
    /// </summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            Owner?.RequireMainThread();
            enabled = value;

            // Before its creation it may still be being set up, and whoever creates it reads the flag then.
            if (created)
                Refresh();
        }
    }

    /// <summary>Enabled, on an object that is active in the scene.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Lower goes first in every phase; equals go in authoring order. Set it before the component wakes.</summary>
    public int CallbackOrder { get; set; }

    internal int RoutineGeneration { get; private set; }

    /// <inheritdoc cref="SceneObject.Get{T}"/>
    public T? Get<T>()
        where T : class => Owner.Get<T>();

    /// <inheritdoc cref="SceneObject.Require{T}"/>
    public T Require<T>()
        where T : class => Owner.Require<T>();

    /// <summary>Runs the routine up to its first wait before returning.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        Game game = Game.Current;
        game.RequireMainThread();
        var routine = new Routine(this, steps);
        if (IsDestroyed || !Owner.ActiveInHierarchy)
        {
            routine.Stop();
            Log.Warning($"{this} cannot start a routine, because its object is not active.");
            return routine;
        }

        routine.RunToNextWait(game.Time);
        if (!routine.IsDone)
            game.Routines.Add(routine);
        return routine;
    }

    /// <summary>A routine that does one thing after a delay in game time.</summary>
    public Routine RunAfter(float seconds, Action action)
    {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    public void StopRoutines() => RoutineGeneration++;

    /// <summary>Runs the action after <see cref="OnDestroy"/>: the way to end a subscription with its component.</summary>
    public void AtTeardown(Action action) => (teardown ??= []).Add(action);

    public override string ToString() => $"{GetType().Name} on \"{Owner?.Path}\"";

    /// <summary>Once, when the object is first active in the scene, even if the component is disabled.</summary>
    protected virtual void OnCreate()
    {
    }

    protected virtual void OnEnable()
    {
    }

    /// <summary>Once, before the first update, and after the creation callbacks of everything that arrived with it.</summary>
    protected virtual void OnStart()
    {
    }

    /// <summary>Every <see cref="Clock.FixedDelta"/> seconds of game time.</summary>
    protected virtual void OnFixedUpdate()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    /// <summary>After updates, routines and animation.</summary>
    protected virtual void OnLateUpdate()
    {
    }

    protected virtual void OnDisable()
    {
    }

    /// <summary>Once, and only if <see cref="OnCreate"/> ran. The component is still alive in here.</summary>
    protected virtual void OnDestroy()
    {
    }

    /// <summary>The window gained or lost the focus.</summary>
    protected virtual void OnFocus(bool focused)
    {
    }

    /// <summary>The game is closing; nothing has been torn down yet.</summary>
    protected virtual void OnQuit()
    {
    }

    /// <summary>The world pose of a running component changed. It is not told again until someone has read that pose.</summary>
    protected virtual void OnMoved()
    {
    }

    /// <summary>The object of a running component, or one of its ancestors, got another parent.</summary>
    protected virtual void OnAncestryChanged()
    {
    }

    /// <summary>A child of a running component's object came, went or changed places.</summary>
    protected virtual void OnChildrenChanged()
    {
    }

    /// <summary>The object of a running component went to another layer.</summary>
    protected virtual void OnLayerChanged()
    {
    }
}
