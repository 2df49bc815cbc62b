namespace Zuvan;

/// <summary>Keeps a scene's interactive objects by number, and hands them what the server says of them.</summary>
public sealed class InteractiveObjectsManager : Component
{
    readonly Dictionary<int, InteractiveObject> interactiveObjects = [];

    /// <summary>The latest state of each object that has yet to register.</summary>
    readonly Dictionary<int, ObjectState> queuedStates = [];

    public static InteractiveObjectsManager? Instance => Singleton<InteractiveObjectsManager>.Instance;

    public void RegisterInteractiveObject(InteractiveObject obj)
    {
        interactiveObjects[obj.id] = obj;
        if (queuedStates.Remove(obj.id, out ObjectState queued))
            Apply(obj, queued);
    }

    public void RemoveInteractiveObject(int id) => interactiveObjects.Remove(id);

    public InteractiveObject? getInteractiveObject(int id) => interactiveObjects.GetValueOrDefault(id).OrNone;

    // At creation, so that it is there for every object that starts with it.
    protected override void OnCreate()
    {
        if (!Singleton<InteractiveObjectsManager>.Claim(this))
            return;
        this.ListenToServer("interactive_object_state", OnState);
        this.ListenToServer("start_interactive_task", OnTaskStarted);
        this.ListenToServer("interactive_task_interrupted", _ => PlayerTask.Interrupt());
    }

    static void Apply(InteractiveObject obj, ObjectState state)
    {
        obj.Active = state.Active;
        obj.ResetHighlight();
        (obj.isLODChild ? obj.Owner.Parent : obj.Owner)?.Active = state.Active;
        if (state.Active)
            obj.StateUpdated(state.Name);
    }

    static void OnTaskStarted(Props props)
    {
        _ = props["intObjId"];
        PlayerTask.Start(props.Float("length"));
    }

    void OnState(Props props)
    {
        int id = props.Int("nodeID");
        var state = new ObjectState(props.Bool("active"), props.String("state"));
        if (getInteractiveObject(id) is { } obj)
            Apply(obj, state);
        else
            queuedStates[id] = state;
    }

    readonly record struct ObjectState(bool Active, string Name);
}
