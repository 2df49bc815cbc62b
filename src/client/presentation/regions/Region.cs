namespace Zuvan;

/// <summary>A named place, which announces itself to the living player.</summary>
public sealed class Region : Component, ITriggerHandler
{
    public string regionName = "";

    public void TriggerEntered(Collider other)
    {
        if (other.Owner.Layer == Layers.IgnoreRaycast && other.Get<ZuvanNode>() is not null)
            ZuvanEventSystem.DispatchEvent(ClientEvents.RegionMessage, regionName);
    }
}
