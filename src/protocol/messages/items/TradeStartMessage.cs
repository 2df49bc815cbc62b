/*
 * Tells that a trade starts, with an object identifier as the whole body.
 */
namespace Zuvan;

public sealed class TradeStartMessage() : TargetMessage(WorldMessageType.TradeStart);
