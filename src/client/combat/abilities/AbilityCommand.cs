namespace Zuvan;

/// <summary>The "/ability" command, and the aim that goes with it.</summary>
public static class AbilityCommand
{
    /// <summary>How far a ray from the pointer reaches when moving by clicks.</summary>
    const float PointerReach = 100;

    const int NoClaim = -1;
    const string Name = "/ability";

    /// <summary>The main camera's controller, if the player moves by clicks and so aims with the pointer.</summary>
    public static ClickToMoveInputController? ClickToMove => Camera.Main?.Get<ClickToMoveInputController>();

    public static bool AimsByCrosshair => Camera.Main?.Get<CameraTargeting>() is { softTargetMode: true, showCrosshair: true };

    public static LayerMask PlayerLayers => ClientAPI.Instance?.playerLayer ?? default;

    /// <summary>An ability asked for again before the server has answered is used once. A charge takes two commands.</summary>
    public static void Send(long oid, int abilityId, Vector3? point = null)
    {
        string command = TextFor(abilityId, point);
        if (IsPowerUp(abilityId))
            NetworkAPI.SendTargetedCommand(oid, command);
        else
            NetworkAPI.SendTargetedCommandOnce(oid, command, costs: IsToggle(abilityId));
    }

    /// <summary>The server has told what came of the ability, and its cooldown holds back the next use.</summary>
    public static void EndWait(int abilityId) => NetworkAPI.EndAllWaits($"{Name} {abilityId}", $"/ability2 {abilityId}");

    public static string TextFor(int abilityId, Vector3? point = null)
    {
        ClaimObject? building = WorldBuilder.Instance?.SelectedClaimObject;
        string command = $"{Name} {abilityId} {building?.claimID ?? NoClaim} {building?.id ?? NoClaim}";
        return point is { } at ? $"{command} {Coordinates(at)}" : command;
    }

    /// <summary>The player charges it by holding its key; using it again releases it.</summary>
    public static bool IsPowerUp(int abilityId) => ZuvanPrefabManager.Instance?.GetAbilityPrefab(abilityId)?.powerup.Count >= 2;

    static bool IsToggle(int abilityId) => ZuvanPrefabManager.Instance?.GetAbilityPrefab(abilityId)?.toggle == true;

    /// <summary>Sends the command with the point under the crosshair, if the player aims by one.</summary>
    public static void SendAimed(long oid, int abilityId) => Send(oid, abilityId, AimsByCrosshair ? AimAhead(abilityId) : null);

    public static string Coordinates(Vector3 point) => FormattableString.Invariant($"{point.X} {point.Y} {point.Z}");

    public static CastHit? UnderPointer(LayerMask layers, float reach = PointerReach) =>
        Camera.Main is { } camera && camera.Pick(Input.Pointer, out CastHit hit, layers, reach) ? hit : null;

    /// <summary>What the camera looks at within the ability's range, or else the end of that range.</summary>
    /// <param name="abilityId">Without its definition there is no aim.</param>
    /// <param name="missesFromCamera">A miss ends that far from the camera, not from the player in front of it.</param>
    public static Vector3? AimAhead(int abilityId, bool missesFromCamera = false)
    {
        if (Camera.Main?.Owner is not { } camera || ClientAPI.GetPlayerObject()?.GameObject is not { } player)
            return null;
        if (ZuvanPrefabManager.Required.GetAbilityPrefab(abilityId) is not { } definition)
            return null;

        bool aroundPlayer = definition is { targetType: TargetType.AoE, aoeType: "PlayerRadius" };
        float range = aroundPlayer ? definition.aoeRadius : definition.maxRange;
        var ray = new Ray(camera.Position + camera.Forward * Vector3.Distance(camera.Position, player.Position), camera.Forward);
        if (Physics.CastRay(ray, out CastHit hit, range, PlayerLayers))
            return hit.Point;
        return missesFromCamera ? camera.Position + camera.Forward * range : ray.At(range);
    }
}
