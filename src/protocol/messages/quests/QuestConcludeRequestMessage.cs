/*
 * Has no body beyond the target that TargetMessage carries.
 */
namespace Zuvan;

public sealed class QuestConcludeRequestMessage() : TargetMessage(WorldMessageType.QuestConcludeRequest);
