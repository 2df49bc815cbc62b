/*
 * Puts a quick ability in the ability table and answers its command by placing the player at the
 * arrival point of the scene they are in, then sending the cooldown.
 */
namespace Vorlesk.StandIn;

/// <summary>The ability behind the HUD's unstuck button, which takes a player back to where newcomers arrive.</summary>
public sealed class Unstuck : Feature
{
    const int AbilityId = 8;
    const string CooldownName = "Unstuck";
    const long CooldownSeconds = 60;

    protected internal override void SetUp()
    {
        World.Feature<AbilityTable>().Put(new(AbilityId, "Unstuck", "Returns you to safe ground.")
        {
            Icon = DefinitionIcon.Shipped("Icons/Recall"),
            Cooldown = CooldownSeconds,
            CooldownType = CooldownName,
            IsQuick = true,
            TargetSide = "Self",
        });
        OnCommand("/ability2", Rescue);
    }

    static void Rescue(Player player, Command command)
    {
        // The text is compared with the id as a string, "8", so commands for other abilities are
        // ignored here.
        if (command.Text != $"{AbilityId}")
            return;
        // The table is given seconds, the message milliseconds: 60 becomes 60000.
        const long Milliseconds = CooldownSeconds * 1000;
        player.Place(player.Scene.Arrival);
        player.Send("cooldown", new Props { ["CdType"] = CooldownName, ["CdLength"] = Milliseconds, ["CdStart"] = Milliseconds });
    }
}
