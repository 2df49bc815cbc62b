/*
 * Carries the plain property map under its own message type, without the flags and target of
 * ExtensionMessage.
 */
namespace Zuvan;

public sealed class OldExtensionMessage() : ObjectPropertyMessage(WorldMessageType.OldExtension);
