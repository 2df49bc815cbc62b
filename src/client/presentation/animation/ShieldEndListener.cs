namespace Zuvan;

/// <summary>On a shield's visual effect, below whoever is shielded: removes it when the server ends that shield.</summary>
public sealed class ShieldEndListener : Component
{
    public string shieldName = "";

    [Transient]
    ZuvanNode? node;

    string Property => $"shield_{shieldName}";

    protected override void OnStart() => FindNode();

    // The effect may be made before it is attached.
    protected override void OnUpdate()
    {
        if (!node.Alive)
            FindNode();
    }

    void FindNode()
    {
        node = Owner.GetInParents<ZuvanNode>();
        this.Watch(node?.Node, Property, ShieldHandler);
    }

    void ShieldHandler()
    {
        if (!node!.GetProperty(Property, fallback: true))
            Owner.DestroyNow();
    }
}
