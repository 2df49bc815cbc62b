/*
 * Asks to acquire an object, whose identifier is the whole body.
 */
namespace Zuvan;

public sealed class AcquireMessage() : TargetMessage(WorldMessageType.Acquire);
