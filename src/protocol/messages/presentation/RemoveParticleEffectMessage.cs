/*
 * Adds nothing to TargetMessage except its own message type.
 */
namespace Zuvan;

public sealed class RemoveParticleEffectMessage() : TargetMessage(WorldMessageType.RemoveParticleEffect);
