/*
 * Asks with nothing but the target that TargetMessage carries.
 */
namespace Zuvan;

public sealed class QuestInfoRequestMessage() : TargetMessage(WorldMessageType.QuestInfoRequest);
