namespace Zuvan;

public sealed partial class ZuvanAbility
{
    /// <inheritdoc cref="AbilityCommand.IsPowerUp"/>
    public bool IsPowerUp => AbilityCommand.IsPowerUp(id);

    string CooldownName => cooldownType == "" ? $"{id}" : cooldownType;

    bool IsAimedAtTarget => ClientAPI.GetTargetObject() is not null && targetSubType != TargetSubType.Self;

    /// <summary>
    /// False when it is refused: it is cooling down, a press that goes on with the last would end what that has begun, or the object
    /// under the pointer may not be attacked.
    /// </summary>
    public override bool Activate()
    {
        if (GetLongestActiveCooldown() is { IsRunning: true } || (toggle && !SpentPress.IsFirst(id)))
            return false;
        Abilities.Instance?.Area.End();
        bool hasTarget = ClientAPI.GetTargetObject() is not null || WorldBuilder.Instance?.SelectedClaimObject is not null;
        if (!hasTarget && targetType == TargetType.Single_Target && targetSubType != TargetSubType.Self)
            TargetWhatIsAhead();

        if (aoeType == "LocationRadius" && targetType is TargetType.Location or TargetType.AoE)
        {
            Abilities.Required.Area.StartAoeAbility(id, minRange, maxRange, new() { ["aoeRadius"] = $"{aoeRadius}" });
        }
        else if (castTime > 0 && !castingInRun)
        {
            Abilities.Required.StartAbility(id);
        }
        else if (AbilityCommand.ClickToMove is { } controller)
        {
            return ActivateAtPointer(controller);
        }
        else
        {
            AbilityCommand.SendAimed(IsAimedAtTarget ? ClientAPI.GetTargetOid() : ClientAPI.GetPlayerOid(), id);
            HoldIfPowerUp();
        }

        return true;
    }

    public override Cooldown? GetLongestActiveCooldown() => Abilities.Instance?.Cooldowns.GetCooldown(CooldownName, globalcd);

    /// <summary>It starts the named cooldown, and cannot be used while that runs.</summary>
    internal bool Shares(string cooldown) => cooldown == CooldownName || (globalcd && cooldown == CooldownBook.GlobalCooldown);

    public IEnumerator<Wait> ActivateWait() => Abilities.AfterHold(() =>
        NetworkAPI.SendTargetedCommand(IsAimedAtTarget ? ClientAPI.GetTargetOid() : ClientAPI.GetPlayerOid(), $"/ability {id}"));

    bool ActivateAtPointer(ClickToMoveInputController controller)
    {
        if (AbilityCommand.UnderPointer(AbilityCommand.PlayerLayers) is { } hit)
        {
            if (hit.Object.Get<ZuvanNode>()?.Node is { } clicked && !MayBeStruck(clicked))
                return false;
            AbilityCommand.Send(ClientAPI.GetPlayerOid(), id, hit.Point);
            HoldIfPowerUp();
        }
        else if (IsAimedAtTarget)
        {
            ZuvanLogger.LogDebugMessage($"{Clock.Wall:HH:mm:ss.fff}  isTarget and not self | else | no raycast");
        }
        else if (Abilities.Required.abilityPowerUp > 0
            && AbilityCommand.UnderPointer(~controller.goal.ignoreLayers) is { } anything)
        {
            // A charge has to go somewhere.
            AbilityCommand.Send(ClientAPI.GetPlayerOid(), id, anything.Point);
        }

        return true;
    }

    void HoldIfPowerUp()
    {
        if (IsPowerUp)
            Abilities.Required.NotePowerUp(id, released: Abilities.Required.abilityPowerUp == id);
    }

    static bool MayBeStruck(ZuvanObjectNode node)
    {
        bool friendly = node.Properties.TryGet("reaction", out int reaction) && reaction > 0;
        return !node.CheckBooleanProperty("deadstate") && (!friendly || node.CheckBooleanProperty("aggressive"));
    }

    /// <summary>
    /// The first attackable mob in the camera's line, which need not be the nearest. One beyond Tab's reach is nobody that the
    /// player means, and auto-attack would run there.
    /// </summary>
    void TargetWhatIsAhead()
    {
        if (Camera.Main is not { } camera || ClientAPI.GetPlayerObject() is not { } player)
            return;
        float limit = ZuvanCombat.Instance?.angleToAutoSelectSingleTarget ?? 0;
        float reach = CameraTargeting.Instance?.maxTargetDistance ?? CameraTargeting.UsualReach;
        ZuvanMobNode? ahead = ClientAPI.WorldManager.GetMobNodes().Find(mob => mob is { CreatedGo: true, GameObject: not null }
            && mob.CheckBooleanProperty("attackable")
            && !mob.CheckBooleanProperty("deadstate")
            && Vector3.Distance(mob.Position, player.Position) <= reach
            && DegreesBetween(camera.Owner.Forward, mob.Position - player.Position) < limit);
        if (ahead is null)
            return;
        ClientAPI.SetTarget(ahead.Oid);

        // Another shot would break off what takes time.
        if (castTime > 0 || IsPowerUp)
            ComboController.Instance?.OnTargetFound(ahead.Oid);
    }

    // Not a number for a mob on the player's own spot, which is then never chosen.
    static double DegreesBetween(Vector3 a, Vector3 b)
    {
        double cosine = Math.Clamp(Vector3.Dot(a, b) / ((double)a.Length() * b.Length()), -1, 1);
        return double.RadiansToDegrees(Math.Acos(cosine));
    }
}
