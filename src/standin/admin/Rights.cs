namespace Vorlesk.StandIn;

public enum StaffRole
{
    None,

    /// <summary>May edit spawns, and nothing else.</summary>
    Builder,
    Administrator,
}

/// <summary>Who may use the tools. The right comes from the account, whatever a character was created with.</summary>
public sealed class Rights : Feature
{
    public const string LevelKey = "adminLevel", GameMaster = "gm";
    public const int AdminLevel = 5;

    public static void Refuse(Player player) => Talk.Inform(player, "You do not have the right to do that.");

    public bool MayBuild(Player player) => player.IsAdmin || RoleOf(player) == StaffRole.Builder;

    protected internal override void SetUp() => OnExtension("zv.REQUEST_DEVELOPER_ACCESS", (player, _) => Answer(player));

    protected internal override void OnJoining(Player player)
    {
        player.Properties[LevelKey] = RoleOf(player) == StaffRole.Administrator ? AdminLevel : 0;
        player.Properties[GameMaster] = false;
    }

    void Answer(Player player)
    {
        player.Send("world_developer_response", new() { ["isAdmin"] = player.IsAdmin, ["isDeveloper"] = MayBuild(player) });

        // The workshop's editor asks by itself. The other one asks at the first "/spawner", and does not open for the answer.
        if (player.Scene == WorldScene.Workshop)
            return;
        if (MayBuild(player))
            Talk.Inform(player, "You may edit the spawns here. Type /spawner again.");
        else
            Refuse(player);
    }

    StaffRole RoleOf(Player player) => World.Accounts.OwnerOf(player.Character).Role;
}

public static class StaffRights
{
    extension(Player player)
    {
        public bool IsAdmin => player.Stat(Rights.LevelKey) >= Rights.AdminLevel;
    }
}

/// <summary>A feature whose requests only an administrator may make.</summary>
public abstract class AdminFeature : Feature
{
    /// <param name="usage">The command's name and its arguments, which the player is told when the handler gives false.</param>
    protected void OnAdminCommand(string usage, Func<Player, Command, bool> handle) =>
        OnCommand(usage.Split(' ')[0], ForAdmins<Command>((player, command) =>
        {
            if (!handle(player, command))
                Talk.Inform(player, $"That did not work. Use: {usage}");
        }));

    protected void OnAdminExtension(string subtype, Action<Player, Props> handle) => OnExtension(subtype, ForAdmins(handle));

    static Action<Player, T> ForAdmins<T>(Action<Player, T> handle) => (player, request) =>
    {
        if (player.IsAdmin)
            handle(player, request);
        else
            Rights.Refuse(player);
    };
}
