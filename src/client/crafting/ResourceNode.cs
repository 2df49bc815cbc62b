namespace Zuvan;

/// <summary>Something in the world that can be gathered from, such as a vein of ore.</summary>
public sealed class ResourceNode : Component
{
    public int id = -1;

    protected override void OnStart() => Crafting.Instance?.RegisterResourceNode(this);

    protected override void OnDestroy() => Crafting.Instance?.RemoveResourceNode(id);
}
