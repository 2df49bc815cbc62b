namespace Zuvan;

public sealed partial class Abilities
{
    const float HoldSeconds = 0.05f, SendDelay = 0.01f;

    /// <summary>A charge is released this many milliseconds before its last threshold.</summary>
    const long ReleaseMargin = 100;

    /// <summary>The power-up ability that the player is holding, or -1.</summary>
    public int abilityPowerUp = -1;

    Routine? abilityPowerUpCoroutine;

    /// <summary>
    /// The power-up ability whose release was sent last, and when. A refusal since then may be all that the server says of it.
    /// </summary>
    (int Id, float Time, bool IsRefused) letGo;

    /// <summary>Holds the player still for a moment, then sends an ability that takes time to cast.</summary>
    public void StartAbility(int id)
    {
        bool onSelf = ClientAPI.GetTargetObject() is null
            || Cache.GetAbilityPrefab(id) is { targetType: TargetType.Single_Target, targetSubType: TargetSubType.Self };
        StartRoutine(onSelf ? ActivateWaitSelf(id) : ActivateWait(id));
    }

    public IEnumerator<Wait> ActivateWait(int id) => AfterHold(() => AbilityCommand.SendAimed(ClientAPI.GetTargetOid(), id));

    public IEnumerator<Wait> ActivateWaitSelf(int id) => AfterHold(() => AbilityCommand.SendAimed(ClientAPI.GetPlayerOid(), id));

    public void HandlePowerUp(Props props)
    {
        if (!props.ContainsKey("ability"))
            return;
        int id = props.Int("ability");
        if (abilityPowerUp <= 0)
        {
            // The server has refused the press and, once free, taken the release for another one.
            if (WasLetGo(id))
                ReleaseCharge(id);
            return;
        }

        abilityPowerUp = id;
        ZuvanEventSystem.DispatchEvent(ClientEvents.StartPowerUp, $"{id}", $"{LastThreshold(id)}");
        abilityPowerUpCoroutine = StartRoutine(AbilityTimeOut(id));
    }

    public void HandlePowerUpEnd(Props props)
    {
        ZuvanEventSystem.DispatchEvent(ClientEvents.CancelPowerUp, "", "");
        abilityPowerUp = -1;
        if (abilityPowerUpCoroutine is not null)
            letGo = default;
        abilityPowerUpCoroutine?.Stop();
        abilityPowerUpCoroutine = null;
    }

    /// <summary>Releases a charge that is held to the end.</summary>
    public IEnumerator<Wait> AbilityTimeOut(int id)
    {
        yield return Wait.Seconds(ZuvanTimeTool.ToSeconds(LastThreshold(id) - ReleaseMargin));
        if (abilityPowerUp <= 0 || IsLettingGo(id))
            yield break;

        abilityPowerUp = -1;
        ReleaseCharge(id);
    }

    internal static IEnumerator<Wait> AfterHold(Action send)
    {
        ClientAPI.GetPlayerObject()?.GameObject?.Send("NoMove", HoldSeconds);
        yield return Wait.Seconds(SendDelay);
        send();
    }

    /// <summary>The command that starts a charge has been sent, or the one that releases it.</summary>
    internal void NotePowerUp(int id, bool released)
    {
        abilityPowerUp = id;
        letGo = released ? (id, Clock.Now, false) : default;
    }

    /// <summary>The server may not have heard yet that the charge is over, and would take its command for another one.</summary>
    internal bool IsLettingGo(int id) =>
        WasLetGo(id) && ((abilityPowerUp > 0 && !letGo.IsRefused) || abilityPowerUpCoroutine is not null);

    bool WasLetGo(int id) => letGo.Id == id && Clock.Now < letGo.Time + NetworkAPI.MostSecondsToAnswer;

    void ReleaseCharge(int id)
    {
        letGo = (id, Clock.Now, false);
        if (AbilityCommand.ClickToMove is not { } controller)
            AbilityCommand.SendAimed(ClientAPI.GetTargetOid(), id);
        else if (AbilityCommand.UnderPointer(controller.layerMask) is { } hit)
            AbilityCommand.Send(ClientAPI.GetPlayerOid(), id, hit.Point);
    }

    static long LastThreshold(int id) =>
        Cache.GetAbilityPrefab(id)?.powerup.Last?.Value ?? throw new InvalidOperationException($"Ability {id} is no power-up.");
}
