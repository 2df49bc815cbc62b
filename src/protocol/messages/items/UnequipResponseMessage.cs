/*
 * Answers an unequip request with the same body as EquipResponseMessage.
 */
namespace Zuvan;

public sealed class UnequipResponseMessage() : EquipResponseMessage(WorldMessageType.UnequipResponse);
