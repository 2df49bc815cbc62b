namespace Zuvan;

/// <summary>The cooldowns that the server has started, one for each name. They stay after they have run out.</summary>
public sealed class CooldownBook
{
    public const string GlobalCooldown = "GLOBAL";

    readonly Dictionary<string, Cooldown> cooldowns = [];

    /// <summary>The named cooldown, or the global one if that is asked for and ends later. It may have run out.</summary>
    public Cooldown? GetCooldown(string cooldownName, bool globalCooldown)
    {
        Cooldown? named = cooldowns.GetValueOrDefault(cooldownName);
        Cooldown? global = globalCooldown ? cooldowns.GetValueOrDefault(GlobalCooldown) : null;
        return named is null || global?.expiration > named.expiration ? global : named;
    }

    /// <summary>In game time, or -1. Here the named cooldown wins even when the global one ends later.</summary>
    public float GetCooldownExpiration(string cooldownName, bool globalCooldown) =>
        (cooldowns.GetValueOrDefault(cooldownName) ?? GetCooldown(cooldownName, globalCooldown))?.expiration ?? -1;

    public void HandleCooldown(Props props)
    {
        string name = props.String("CdType");

        // Despite its name, "CdStart" is the time left.
        cooldowns[name] = new()
        {
            name = name,
            length = ZuvanTimeTool.ToSeconds(props.Long("CdLength")),
            expiration = Clock.Now + ZuvanTimeTool.ToSeconds(props.Long("CdStart")),
        };

        // It holds back all abilities that share it. One of them has started it, and any other that waits will be refused.
        foreach (ZuvanAbility ability in Abilities.Required.PlayerAbilities.Where(ability => ability.Shares(name)))
            AbilityCommand.EndWait(ability.id);
        NetworkAPI.EndWait(ZuvanCombat.DodgeRequest, "/ability2");
        ZuvanEventSystem.DispatchEvent(ClientEvents.CooldownUpdate);
    }

    public void Clear() => cooldowns.Clear();
}
