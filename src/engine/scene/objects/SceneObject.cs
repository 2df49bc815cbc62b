using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>
/// A named thing with a pose, children and components. A new one is inert: it can be authored and searched, but gets no
/// callbacks until it is spawned, put under a live object or loaded with a scene.
/// </summary>
public sealed partial class SceneObject(string name = "") : EngineObject
{
    readonly List<Component> components = [];
    bool isTemplate;

    public string Name { get; set; } = name;

    public string Tag { get; set; } = "";

    public int Layer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = Layers.Checked(value);
            Notify(Callback.LayerChanged);
        }
    }

    /// <summary>In the running game, rather than being authored or serving as a template.</summary>
    public bool IsLive => World is not null;

    public bool IsTemplate => Root.isTemplate;

    /// <summary>Valid until a component is added or destroyed.</summary>
    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(components);

    internal World? World { get; private set; }

    /// <summary>A new object that is live at once.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null) => new SceneObject(name).Spawn(parent);

    /// <summary>Seals an authored tree: from now on it can be read and cloned, and never woken.</summary>
    public SceneObject AsTemplate()
    {
        if (IsLive || Parent is not null)
            throw new InvalidOperationException($"Only an inert root can become a template, and {this} is not one.");
        if (!isTemplate)
            Authoring.Check(this);
        isTemplate = true;
        return this;
    }

    /// <summary>
    /// Adds a component. On an active object, its creation callbacks run after the set-up and before this returns.
    /// </summary>
    public T Add<T>(Action<T>? setUp = null)
        where T : Component, new() => Add(new T(), setUp);

    /// <inheritdoc cref="Add{T}(Action{T})"/>
    public T Add<T>(T component, Action<T>? setUp = null)
        where T : Component
    {
        RequireMainThread();
        ObjectDisposedException.ThrowIf(IsDestroyed || dying, this);
        Attach(component);
        if (World is not null)
            component.EnterWorld(World);
        setUp?.Invoke(component);
        component.Refresh();
        return component;
    }

    /// <summary>Adds a component and gives the object back, for authoring in one expression.</summary>
    public SceneObject With<T>(Action<T>? setUp = null)
        where T : Component, new()
    {
        Add(setUp);
        return this;
    }

    /// <summary>Adds children, keeping their local poses, and gives the object back.</summary>
    public SceneObject With(params IEnumerable<SceneObject> newChildren)
    {
        foreach (SceneObject child in newChildren)
            child.SetParent(this, keepWorldPose: false);
        return this;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (SceneObject child in children)
            child.SetLayerOfTree(layer);
    }

    public override string ToString() => $"\"{Path}\"";

    internal void RequireMainThread() => World?.RequireMainThread();

    /// <summary>False when no component of it has ever had that callback.</summary>
    internal bool MayHear(Callback callback) => (overrides & callback) != 0;

    internal void Attach(Component component)
    {
        if (component.Owner is not null)
            throw new InvalidOperationException($"{component} already has an object.");
        component.Owner = this;
        components.Add(component);
        overrides |= component.Overrides;
        if ((component.Overrides & Callback.Moved) != 0)
            moveListeners = [.. moveListeners, component];
        RectOrNone ??= component as UiRect;
    }

    internal void Detach(Component component)
    {
        components.Remove(component);
        if ((component.Overrides & Callback.Moved) != 0)
            moveListeners = [.. moveListeners.Except([component])];
        if (component == RectOrNone)
            RectOrNone = null;
    }
}
