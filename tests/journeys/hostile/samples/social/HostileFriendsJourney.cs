/*
 * Shows the social panel and supplies the friend list and two kinds of invitation.
 */
namespace Vorlesk.Journeys;

public sealed class HostileFriendsJourney : HostileMessagesJourney
{
    protected override void Arrange() => Scenes.Find<UGUISocialPanel>()!.Show();

    /// <summary>
    /// Friends and blocked players are counted and numbered apart, so both lists start at 0.
    /// </summary>
    [Sample("zv.friedList")]
    Props Lists() => new()
    {
        ["friendsCount"] = 1,
        ["friendOid0"] = WolfOid,
        ["friendName0"] = "Rook",
        ["friendOnline0"] = true,
        ["blockCount"] = 1,
        ["blockOID0"] = HeroOid,
        ["blockName0"] = "Crow",
    };

    [Sample("social.INVITE_FRIENDS")]
    Props Friendship() => new() { ["inviterOid"] = WolfOid, ["inviterName"] = "Rook", ["inviteTimeout"] = 30 };

    /// <summary>
    /// The time limit's key is timeOut here but inviteTimeout in the friend invitation.
    /// </summary>
    [Sample("privateInvite")]
    Props Instance() => new() { ["inviterOid"] = WolfOid, ["inviterName"] = "Rook", ["timeOut"] = 30 };
}
