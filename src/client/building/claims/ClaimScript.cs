/*
 * Copies the scale and place of a server node to the object that carries this component, and
 * announces the marker by events when it starts and is destroyed. ObjectNodeReady finds the node
 * and watches both properties, and each change runs the matching Apply method. WorldBuilder passes
 * the two events on to its Markers.
 */
namespace Zuvan;

/// <summary>On the server's object that marks a claim on the ground. It follows that object's place and size.</summary>
public sealed class ClaimScript : Component
{
    [Transient]
    ZuvanObjectNode? followed;

    public void ObjectNodeReady()
    {
        if (Get<ZuvanNode>()?.Node is not { } node)
            return;
        // Each enabling comes through here, so the same node must not be watched twice.
        if (followed != node)
        {
            this.Watch(node, "scale", ApplyScale);
            this.Watch(node, "loc", ApplyPosition);
        }

        // Set before the Apply calls, since Read takes its values from followed. They run at once
        // to pick up values the node already has.
        followed = node;
        ApplyScale();
        ApplyPosition();
    }

    protected override void OnEnable() => ObjectNodeReady();

    protected override void OnStart() => ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimAdded, Owner.Name);

    protected override void OnDestroy() => ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimRemoved, Owner.Name);

    void ApplyScale()
    {
        if (Read("scale") is not { } scale)
            return;
        Owner.LocalScale = scale;
        Get<BuildArea>()?.halfSize = scale;
    }

    void ApplyPosition()
    {
        if (Read("loc") is { } position)
            Owner.Position = position;
    }

    Vector3? Read(string property)
    {
        // Without a node or the property the result is null, and the callers leave the object as
        // it is.
        if (followed?.PropertyExists(property) != true)
            return null;
        ZuvanLogger.LogDebugMessage($"Got {property}");
        return followed.Properties.Place(property);
    }
}
