/*
 * Sends the body of CombatMessage under a type of its own.
 */
namespace Zuvan;

public sealed class AutoAttackMessage() : CombatMessage(WorldMessageType.AutoAttack);
