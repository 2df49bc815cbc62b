/*
 * Sends the target's identifier, written by the base, and after it the item's own identifier.
 */
namespace Zuvan;

/// <summary>Uses an item on an object.</summary>
public sealed class ActivateItemMessage() : TargetMessage(WorldMessageType.ActivateItem)
{
    public OID ItemId { get; set; } = new();

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(ItemId);
    }
}
