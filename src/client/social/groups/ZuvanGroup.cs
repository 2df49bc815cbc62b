namespace Zuvan;

/// <summary>Another member of the player's group.</summary>
public sealed class GroupMember
{
    public OID? oid;

    /// <summary>0 while offline.</summary>
    public int status;

    public string name = "";
    public Props properties = [];
}

/// <summary>The player's group.</summary>
public sealed partial class ZuvanGroup : Component
{
    /// <summary>Everyone but the player; empty without a group.</summary>
    public readonly List<GroupMember> members = [];

    public OID? leaderOid;

    public static ZuvanGroup? Instance => Singleton<ZuvanGroup>.Instance;

    public void LeaveGroup() => NetworkAPI.SendForPlayer("zv.GROUP_LEAVE");
}
