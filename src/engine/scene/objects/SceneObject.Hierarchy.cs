namespace Zuvan.Engine;

public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];

    /// <summary>Every callback that a component of this object has ever overridden.</summary>
    Callback overrides;

    public SceneObject? Parent { get; private set; }

    public SceneObject Root => Parent?.Root ?? this;

    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>The names from the root down, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The place among the siblings; setting it clamps.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            RequireMainThread();
            if (Siblings is not { } siblings)
                return;
            int from = siblings.IndexOf(this), to = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == to)
                return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            Parent?.Notify(Callback.ChildrenChanged);
        }
    }

    List<SceneObject>? Siblings => Parent?.children ?? World?.Roots;

    public void DestroyChildrenNow() => children.ToList().ForEach(static child => child.DestroyNow());

    public void MakeLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>True also for the object itself.</summary>
    public bool IsWithin(SceneObject ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    /// <summary>
    /// Makes this the last child of <paramref name="parent"/>, or a root. Under a live parent, an inert tree wakes.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        parent = parent.OrNone;
        if (parent == Parent || IsDestroyed)
            return;
        CheckMayMoveUnder(parent);

        if (keepWorldPose)
            RebaseLocalPose(parent);
        SceneObject? oldParent = Parent;
        Siblings?.Remove(this);
        LeaveParentsChain();
        Parent = parent;
        Siblings?.Add(this);
        InvalidatePose();
        RectOrNone?.Reparented(keepWorldPose);

        if (IsLive)
            NotifyTree(Callback.AncestryChanged);
        else if (parent?.World is { } world)
            EnterWorld(world);
        RefreshActivity();
        oldParent?.Notify(Callback.ChildrenChanged);
        parent?.Notify(Callback.ChildrenChanged);
    }

    /// <summary>Links an inert child, with none of the checks and notices that it does not need.</summary>
    internal void AppendFresh(SceneObject child)
    {
        child.Parent = this;
        children.Add(child);
    }

    void CheckMayMoveUnder(SceneObject? parent)
    {
        RequireMainThread();
        parent?.RequireMainThread();
        if (!IsLive && IsTemplate)
            throw new InvalidOperationException($"{this} belongs to a template; clone it instead.");
        if (parent is null)
            return;
        if (parent.IsWithin(this))
            throw new InvalidOperationException($"{this} cannot become its own descendant.");
        if (parent.dying)
            throw new InvalidOperationException($"{this} cannot go under {parent}, which is being destroyed.");
        if (IsLive && !parent.IsLive)
            throw new InvalidOperationException($"{this} is live and cannot go under the inert {parent}.");
    }

    void Notify(Callback callback)
    {
        if ((overrides & callback) == 0 || !ActiveInHierarchy)
            return;
        for (int i = 0; i < components.Count; i++)
            components[i].RunIfRunning(callback);
    }

    void NotifyTree(Callback callback)
    {
        Notify(callback);
        for (int i = 0; i < children.Count; i++)
            children[i].NotifyTree(callback);
    }
}
