/*
 * Supplies group messages with the wolf as both leader and member. Member builds the one entry
 * that Group and ChangedMember share.
 */
namespace Vorlesk.Journeys;

public sealed class HostileGroupJourney : HostileMessagesJourney
{
    [Sample("zv.GROUP_INVITE_REQUEST")]
    Props Invitation() => new() { ["groupLeaderOid"] = WolfOid, ["groupLeaderName"] = "Rook", ["groupInviteTimeout"] = 30 };

    /// <summary>
    /// Members are keyed by their position as text, so the first is under "0".
    /// </summary>
    [Sample("zv.GROUP_UPDATE")]
    Props Group() => new() { ["groupLeaderOid"] = WolfOid, ["roll"] = 1, ["dice"] = 1, ["grade"] = 1, ["0"] = Member() };

    /// <summary>
    /// Pushes the whole group first, so that the change concerns a member the client has been told
    /// of.
    /// </summary>
    [Sample("zv.GROUP_PROPERTY_UPDATE")]
    Props ChangedMember()
    {
        Push("zv.GROUP_UPDATE", Group());
        return Member();
    }

    [Sample("zv.GROUP_DICE")]
    Props Dice() => new() { ["itemId"] = ItemIds.IronSword, ["time"] = 30, ["mob"] = WolfOid };

    /// <summary>
    /// The statCount of 2 covers stat0 and stat1, each with its value beside it.
    /// </summary>
    Props Member() => new()
    {
        ["memberOid"] = WolfOid,
        ["name"] = "Rook",
        ["status"] = 1,
        ["level"] = 3,
        ["statCount"] = 2,
        ["stat0"] = Stats.Mana,
        ["stat0Value"] = 40,
        ["stat1"] = Stats.ManaMax,
        ["stat1Value"] = 80,
        ["effects"] = new LinkedList<object?>([$"{EffectIds.Might},1,True,0,9000,True,9000,0,0,1"]),
    };
}
