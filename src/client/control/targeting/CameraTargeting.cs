namespace Zuvan;

/// <summary>Chooses targets from the camera: by Tab, and in soft-target mode by a crosshair.</summary>
public sealed partial class CameraTargeting : Component
{
    public const string CrosshairResource = "TargetPrefab/Crosshairs";
    public const float UsualReach = 60;

    public Zuvan3rdPersonInput? thirdPersonInput;
    public SceneObject? crosshair;
    public bool showCrosshair = true;

    /// <summary>The player aims with a crosshair instead of choosing targets.</summary>
    public bool softTargetMode;
    public bool autoSelectTargetByCrosshair;

    /// <summary>The target is dropped when the crosshair leaves it.</summary>
    public bool LoseLock;

    /// <summary>The scene sets what does not hide a target; from the start on, it is what does.</summary>
    public LayerMask mask;
    public LayerMask targetableMask;
    public float maxTargetDistance = UsualReach;
    public float sphereCastRadius = 0.25f;

    /// <summary>The camera's shift and its limits in soft-target mode.</summary>
    public Vector3 cameraOffset;
    public float minZoomInDistance = 1, maxZoomInDistance = 10;

    SceneObject? player;
    Vector3 oldOffset;
    float oldMinDistance, oldMaxDistance;
    long lastTarget = ZuvanWorldManager.NoTarget;

    public static CameraTargeting? Instance
    {
        get => Singleton<CameraTargeting>.Instance;
        set => Singleton<CameraTargeting>.Instance = value;
    }

    /// <summary>The point on the line of sight that is level with the player: nothing before it counts.</summary>
    Vector3 AimOrigin => Owner.Position + Owner.Forward * Vector3.Distance(Owner.Position, (player.OrNone ?? Owner).Position);

    /// <summary>Names the player, whom the crosshair's rays then pass through.</summary>
    public void SetTarget(SceneObject body)
    {
        player = body;
        body.Layer = Layers.IgnoreRaycast;
    }

    /// <summary>Remembers the camera's own settings, to go back to.</summary>
    public void Initiate()
    {
        if (thirdPersonInput is not { } input)
            return;
        oldOffset = input.cameraTargetCenterOffset;
        (oldMinDistance, oldMaxDistance) = (input.cameraMinDist, input.cameraMaxDist);
    }

    /// <summary>False when what was hit is hidden behind something else.</summary>
    public bool UpdateTarget(CastHit hit)
    {
        if (Physics.CastLine(AimOrigin, hit.Point, out CastHit first, mask) && first.Collider != hit.Collider)
            return false;
        ZuvanObjectNode? node = hit.Object.Get<ZuvanNode>() is { } link ? ClientAPI.GetObjectNode(link.Oid) : null;
        if (node is null || HealthOf(node) is not { } health)
        {
            DropLock();
        }
        else if (health > 0 && node.Oid != lastTarget)
        {
            hit.Object.Get<MobSoundSet>()?.PlaySoundEvent(MobSoundEvent.Response);
            ClientAPI.WorldManager.TargetId = lastTarget = node.Oid;
        }

        return true;
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnStart()
    {
        FindPlayer();
        if (crosshair is null && showCrosshair)
            crosshair = Resources.Load<SceneObject>(CrosshairResource)?.Clone(Owner);
        mask = ~mask & LayerMask.Castable;
    }

    protected override void OnUpdate()
    {
        crosshair.OrNone?.Active = showCrosshair && softTargetMode;
        if (Hotkeys.WasPressed(tabTargetKey))
            TabTarget();
        if (thirdPersonInput.OrNone is not { } input)
            return;
        (input.cameraTargetCenterOffset, input.cameraMinDist, input.cameraMaxDist) = softTargetMode && !input.cameraFirstPerson
            ? (oldOffset + cameraOffset, minZoomInDistance, maxZoomInDistance)
            : (oldOffset, oldMinDistance, oldMaxDistance);
    }

    protected override void OnLateUpdate()
    {
        FindPlayer();
        if (Clock.Delta == 0 || !player.Alive || !softTargetMode || !autoSelectTargetByCrosshair)
            return;
        if (UnderCrosshair() is not { } hit || !UpdateTarget(hit))
            DropLock();
    }

    /// <summary>None for anything but a mob that has health.</summary>
    static int? HealthOf(ZuvanObjectNode node) =>
        node is ZuvanMobNode && node.Properties.TryGet(ZuvanCombat.Instance?.healthStat ?? "health", out int health)
            ? health
            : null;

    void FindPlayer()
    {
        if (!player.Alive && ClientAPI.GetPlayerObject()?.GameObject is { } body)
            SetTarget(body);
    }

    CastHit? UnderCrosshair()
    {
        if (Physics.CastRay(new Ray(AimOrigin, Owner.Forward), out CastHit hit, maxTargetDistance, targetableMask))
            return hit;
        var sight = new Ray(Owner.Position, Owner.Forward);
        return Physics.CastSphere(sight, sphereCastRadius, out hit, maxTargetDistance, targetableMask) && hit.Object != player
            ? hit
            : null;
    }

    void DropLock()
    {
        if (!LoseLock)
            return;
        lastTarget = ZuvanWorldManager.NoTarget;
        if (ClientAPI.GetTargetOid() != lastTarget)
            ClientAPI.WorldManager.TargetId = lastTarget;
    }
}
