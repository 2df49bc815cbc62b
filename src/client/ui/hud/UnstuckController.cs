namespace Zuvan;

/// <summary>The button that asks the server to move a trapped player, by way of an ability whose cooldown it shows.</summary>
public sealed class UnstuckController : Component
{
    public UGUIZuvanActivatable zuvanActivatable = null!;
    public int unstuckAbility = 8;

    public void Unstuck()
    {
        if (zuvanActivatable.Ability is { } ability && ability.GetLongestActiveCooldown() is not { IsRunning: true })
            NetworkAPI.SendTargetedCommandOnce(ClientAPI.GetTargetOid(), $"/ability2 {unstuckAbility}", costs: false);
    }

    protected override void OnStart()
    {
        Bind();

        // On a first run the definitions may arrive after the world has.
        this.Listen(ClientEvents.AbilityUpdate, Bind);
    }

    void Bind()
    {
        bool known = ZuvanPrefabManager.Instance?.GetAbilityPrefab(unstuckAbility) is not null;
        ZuvanAbility? ability = known ? Abilities.Instance?.GetAbility(unstuckAbility) : null;
        zuvanActivatable.SetActivatable(ability, ActivatableType.Other, null);
        Get<CanvasGroup>()?.SetVisible(known);
    }
}
