namespace Zuvan;

/// <summary>The "/ability" command, and the aim that goes with it.</summary>
public static class AbilityCommand
{
    /// <summary>How far a ray from the pointer reaches when moving by clicks.</summary>
    const float PointerReach = 100;

    const int NoClaim = -1;

    /// <summary>The main camera's controller, if the player moves by clicks and so aims with the pointer.</summary>
    public static ClickToMoveInputController? ClickToMove => Camera.Main?.Get<ClickToMoveInputController>();

    public static LayerMask PlayerLayers => ClientAPI.Instance?.playerLayer ?? default;

    public static void Send(long oid, int abilityId, Vector3? point = null)
    {
        string command = $"/ability {abilityId} {NoClaim} {NoClaim}";
        NetworkAPI.SendTargetedCommand(oid, point is { } at ? $"{command} {Coordinates(at)}" : command);
    }

    /// <summary>Sends the command with the point under the crosshair, if the player aims by one.</summary>
    public static void SendAimed(long oid, int abilityId) => Send(oid, abilityId, CrosshairAim(abilityId));

    public static string Coordinates(Vector3 point) => FormattableString.Invariant($"{point.X} {point.Y} {point.Z}");

    public static CastHit? UnderPointer(LayerMask layers, float reach = PointerReach) =>
        Camera.Main is { } camera && Physics.CastRay(camera.ScreenRay(Input.Pointer), out CastHit hit, reach, layers)
            ? hit
            : null;

    static Vector3? CrosshairAim(int abilityId)
    {
        if (Camera.Main?.Owner is not { } camera || ClientAPI.GetPlayerObject()?.GameObject is not { } player)
            return null;
        if (camera.Get<CameraTargeting>() is not { softTargetMode: true, showCrosshair: true })
            return null;
        if (ZuvanPrefabManager.Required.GetAbilityPrefab(abilityId) is not { } definition)
            return null;

        // The range counts from the player, not from the camera behind.
        bool aroundPlayer = definition is { targetType: TargetType.AoE, aoeType: "PlayerRadius" };
        float range = aroundPlayer ? definition.aoeRadius : definition.maxRange;
        var ray = new Ray(camera.Position + camera.Forward * Vector3.Distance(camera.Position, player.Position), camera.Forward);
        return Physics.CastRay(ray, out CastHit hit, range, PlayerLayers) ? hit.Point : ray.At(range);
    }
}
