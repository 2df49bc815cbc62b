/*
 * Turns the client's actions into messages for the world proxy. Each method fills one message
 * object from its arguments and passes it to SendMessage, which forwards it to Proxy. The methods
 * keep no state, check no argument and return nothing, so a caller learns of the effect only
 * through whatever the server sends back.
 */
namespace Zuvan;

public sealed partial class ZuvanNetworkHelper
{
    public void SendHaMessage(long time) => SendMessage(new HaMessage { Timestamp = time });

    public void SendSceneLoadedMessage() => SendMessage(new SceneLoadedMessage());

    public void SendOrientationMessage(Quaternion orientation) =>
        SendMessage(new OrientationMessage { Orientation = orientation });

    /// <summary>
    /// The time stamp goes out as given. TimeOffset is applied to the server's stamps in
    /// AdjustTimestamp, not to ours here.
    /// </summary>
    public void SendDirectionMessage(long timestamp, Vector3 direction, Vector3 location) =>
        SendMessage(new DirectionMessage { Timestamp = timestamp, Direction = direction, Location = location });

    public void SendDirLocOrientMessage(
        long timestamp, Vector3 direction, Vector3 location, Quaternion orientation, long updateId) =>
        SendMessage(new DirLocOrientMessage
        {
            Timestamp = timestamp,
            Direction = direction,
            Location = location,
            Orientation = orientation,
            UpdateId = updateId,
        });

    public void SendTargettedCommand(long objectId, string text) =>
        SendMessage(new CommandMessage { ObjectId = objectId, Command = text });

    public void SendAcquireMessage(long objectId) => SendMessage(new AcquireMessage { ObjectId = objectId });

    public void SendEquipMessage(long objectId, string slotName) =>
        SendMessage(new EquipMessage { ObjectId = objectId, SlotName = slotName });

    /// <summary>
    /// The item comes first and the object second, the other way round from SendEquipMessage, so
    /// take care with the order of arguments.
    /// </summary>
    public void SendActivateItemMessage(OID itemId, long objectId) =>
        SendMessage(new ActivateItemMessage { ObjectId = objectId, ItemId = itemId });

    public void SendAttackMessage(long objectId, string attackType, bool attackStatus) =>
        SendMessage(new AutoAttackMessage { ObjectId = objectId, AttackType = attackType, AttackStatus = attackStatus });

    /// <summary>
    /// The partner travels as ObjectId, and itemIds is the whole offer, not a change to an earlier
    /// one. Both flags are passed on unchecked, so the caller must keep them consistent.
    /// </summary>
    public void SendTradeOffer(long partnerId, List<long> itemIds, bool accepted, bool cancelled) =>
        SendMessage(new TradeOfferRequestMessage
        {
            ObjectId = partnerId,
            Offer = itemIds,
            Accepted = accepted,
            Cancelled = cancelled,
        });

    public void SendQuestInfoRequestMessage(long objectId) => SendMessage(new QuestInfoRequestMessage { ObjectId = objectId });

    public void SendQuestResponseMessage(long objectId, long questId, bool accepted) =>
        SendMessage(new QuestResponseMessage { ObjectId = objectId, QuestId = questId, Accepted = accepted });

    public void SendQuestConcludeRequestMessage(long objectId) =>
        SendMessage(new QuestConcludeRequestMessage { ObjectId = objectId });
}
