/*
 * Asks for a trade, with an object identifier as the whole body.
 */
namespace Zuvan;

public sealed class TradeStartRequestMessage() : TargetMessage(WorldMessageType.TradeStartRequest);
