namespace Zuvan;

/// <summary>
/// Leads from a scene object to its node. It can also stand alone, with local properties only, on a preview of a character.
/// </summary>
public sealed class ZuvanNode : Component
{
    /// <summary>Set it to have all properties written to the chat, once.</summary>
    public bool showParam;

    readonly Props localProps = [];

    public ZuvanObjectNode? Node { get; private set; }

    public long Oid => Node?.Oid ?? 0;

    public Vector3 Position => Node?.Position ?? Owner.Position;

    public SceneObject GameObject => Owner;

    /// <summary>Binds the node, and sends "ObjectNodeReady" down the object's tree.</summary>
    public void SetNodeData(ZuvanObjectNode node)
    {
        Node = node;
        Owner.SendDown("ObjectNodeReady");
    }

    public bool IsPlayer() => Node is ZuvanPlayer;

    /// <summary>Hides the node's property of that name. No handler runs.</summary>
    public void AddLocalProperty(string propertyName, object? propertyValue) => localProps[propertyName] = propertyValue;

    public void RemoveLocalProperty(string propertyName) => localProps.Remove(propertyName);

    public bool PropertyExists(string propertyName) =>
        localProps.ContainsKey(propertyName) || Node?.PropertyExists(propertyName) == true;

    public object? GetProperty(string propertyName) =>
        localProps.TryGetValue(propertyName, out object? local) ? local : Node?.GetProperty(propertyName);

    /// <summary>A typed read that gives the fallback, without a warning, when the property is missing or absent.</summary>
    public T GetProperty<T>(string propertyName, T fallback) =>
        (localProps.ContainsKey(propertyName) || Node is null ? localProps : Node.Properties).Get(propertyName, fallback);

    /// <summary>Local properties count only while there is no node.</summary>
    public bool CheckBooleanProperty(string propName) =>
        Node?.CheckBooleanProperty(propName) ?? localProps.GetValueOrDefault(propName) is true;

    public void RegisterObjectPropertyChangeHandler(string propertyName, PropertyChangeEventHandler handler) =>
        Node?.RegisterPropertyChangeHandler(propertyName, handler);

    public void RemoveObjectPropertyChangeHandler(string propertyName, PropertyChangeEventHandler handler) =>
        Node?.RemovePropertyChangeHandler(propertyName, handler);

    public void SetMobController(ZuvanMobController mobController) => Node?.MobController = mobController;

    public void ReplaceGameObject(SceneObject replacement) => Node?.GameObject = replacement;

    /// <summary>Gives the world manager's "despawn" a receiver on every object.</summary>
    public void despawn()
    {
    }

    protected override void OnUpdate()
    {
        if (!showParam)
            return;
        showParam = false;
        if (Node is null)
            return;
        ClientAPI.Write(RichText.Escape($"Properties for: {Owner.Name} ({Oid}) with num Properties: {Node.Properties.Count}"));
        foreach (var (name, value) in Node.Properties.Concat(localProps))
            ClientAPI.Write(RichText.Escape($"{name}: {value}"));
    }
}
