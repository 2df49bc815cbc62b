/*
 * Turns the player's group actions into messages to the server. Nothing here changes the members,
 * the leader or the loot settings; the handlers in the rest of the class do that when the server
 * reports the outcome.
 */
namespace Zuvan;

public sealed partial class ZuvanGroup
{
    public void SendInviteRequestMessage(OID? targetOid) => NetworkAPI.SendForPlayer("zv.GROUP_INVITE", ("target", targetOid));

    /// <param name="response">"accept" or "decline".</param>
    public void SendInviteResponseMessage(OID targetOid, string response) =>
        NetworkAPI.SendForPlayer("zv.GROUP_INVITE_RESPONSE", ("groupLeaderOid", targetOid), ("response", response));

    public void SendGroupChatMessage(string message) => NetworkAPI.SendForPlayer("zv.GROUP_CHAT", ("message", message));

    public void RemoveGroupMember(OID? oid) => NetworkAPI.SendForPlayer("zv.GROUP_REMOVE_MEMBER", ("target", oid));

    /// <summary>
    /// The slot is an index into members, which leaves out the player and is refilled by each group
    /// update. An index outside the list throws.
    /// </summary>
    public void RemoveGroupMember(int slotId) => RemoveGroupMember(members[slotId].oid);

    public void PromoteToLeader(OID? oid) => NetworkAPI.SendForPlayer("zv.GROUP_PROMOTE_LEADER", ("target", oid));

    public void LeaveGroup() => NetworkAPI.SendForPlayer("zv.GROUP_LEAVE");

    /// <summary>Takes the switches of the loot settings. The last of each set is whatever the others leave.</summary>
    public void SetLootGroup(bool ffa, bool rr, bool leader, bool norm, bool dice, int grade) =>
        NetworkAPI.SendForPlayer("zv.GROUP_SETTINGS", ("roll", ffa ? 0 : rr ? 1 : 2), ("dice", norm ? 0 : 1), ("grade", grade));

    public void Roll() => SendLootRoll(1);

    public void Pass() => SendLootRoll(0);

    /// <summary>
    /// The answer names the mob that HandleGroupDice stored last, so it must be sent before another
    /// dice message replaces it.
    /// </summary>
    void SendLootRoll(int roll) => NetworkAPI.SendForPlayer("inventory.LOOT_ROLL", ("roll", roll), ("loottarget", mob));
}
