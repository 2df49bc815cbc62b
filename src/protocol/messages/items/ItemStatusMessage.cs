/*
 * Adds a status flag to a target message, leaving derived classes to read it.
 */
namespace Zuvan;

public abstract class ItemStatusMessage(WorldMessageType messageType) : TargetMessage(messageType)
{
    public bool Status { get; set; }
}
