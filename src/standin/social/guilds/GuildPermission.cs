namespace Vorlesk.StandIn;

/// <summary>Clients know a permission by these very words.</summary>
public enum GuildPermission
{
    chat,
    invite,
    kick,
    promote,
    demote,
    setmotd,
    disband,
    addRank,
    editRank,
    editPublic,
    delRank,
    claimAdd,
    claimEdit,
    claimAction,
    levelUp,
    whAdd,
    whGet,
}
