namespace Zuvan.Engine;

/// <summary>
/// A set of kinds of collider, by which a search passes over most of a crowd without looking at it. Each layer has two kinds:
/// obstacles, which stop anyone, and the rest, which are triggers or members of the crowd.
/// </summary>
readonly record struct ColliderKinds(int ObstacleLayers, int OtherLayers)
{
    public static ColliderKinds Obstacles => new(LayerMask.All.Bits, 0);

    public static implicit operator ColliderKinds(LayerMask mask) => new(mask.Bits, mask.Bits);

    public static ColliderKinds Of(Collider collider)
    {
        int layer = LayerMask.Of(collider.Owner.Layer).Bits;
        return collider.IsTrigger || collider.InCrowd ? new(0, layer) : new(layer, 0);
    }

    public bool Meets(ColliderKinds other) => ((ObstacleLayers & other.ObstacleLayers) | (OtherLayers & other.OtherLayers)) != 0;
}
