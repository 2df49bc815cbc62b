namespace Zuvan;

/// <summary>
/// While a shop is being set up, checks that no villager, monster or resource is near. A ring on the ground shows the answer,
/// and the set-up window is locked by it. The snow that falls round the player is here too.
/// </summary>
public sealed class DistanceChecker : Component
{
    public const string NpcTag = "npc", MonsterTag = "Monster", ResourceTag = "Resource";

    const float GrowthRate = 2, CloseEnough = 0.01f;

    public float detectionRadius = 3;

    /// <summary>With the ground among them, since a place with no collider at all changes nothing.</summary>
    public LayerMask targetLayers;

    public List<string> targetTag = [NpcTag, MonsterTag, ResourceTag];
    public Decal decalProjector = null!;

    /// <summary>The ring's size at rest.</summary>
    public float range_attack_width, range_attack_height;

    public Color whiteColor, whiteColorNight, redColor, redColorNight;
    public ParticleEmitter? snow_particle;

    readonly List<Collider> near = [];
    Routine? resizing;

    public static DistanceChecker? Instance => Singleton<DistanceChecker>.Instance;

    public bool is_show { get; private set; }

    public void Show()
    {
        is_show = true;
        Resize(new(2 * detectionRadius));
    }

    public void Hide()
    {
        is_show = false;
        Paint(isBlocked: false);
        Resize(new(range_attack_width, range_attack_height));
    }

    public void UpdateSnow(bool on)
    {
        if (on)
            snow_particle?.Play();
        else
            snow_particle?.Stop();
    }

    public void ToggleNightMode() => Paint(isBlocked: false);

    protected override void OnCreate() => Singleton<DistanceChecker>.Instance = this;

    protected override void OnStart()
    {
        NightModeManager.Instance?.OnToggleNightMode.Add(this, ToggleNightMode);
        // The graphics page tells of the setting only while it is open.
        if (ZuvanSettings.Instance is { } settings)
            UpdateSnow(settings.GetVideoSettings().snow);
    }

    protected override void OnFixedUpdate()
    {
        if (!is_show || Physics.InSphere(Owner.Position, detectionRadius, near, targetLayers).Count == 0)
            return;
        bool isBlocked = near.Exists(collider => targetTag.Contains(collider.Owner.Tag));
        Paint(isBlocked);
        if (isBlocked)
            UGUICreateShop.Instance?.LockCreate();
        else
            UGUICreateShop.Instance?.UnlockCreate();
    }

    void Paint(bool isBlocked)
    {
        bool isNight = NightModeManager.Instance is { IsNight: true };
        Color free = isNight ? whiteColorNight : whiteColor, blocked = isNight ? redColorNight : redColor;
        decalProjector.Material?.SetColor(NightModeManager.TintName, isBlocked ? blocked : free);
    }

    void Resize(Vector2 size)
    {
        resizing?.Stop();
        resizing = StartRoutine(Approach(size));
    }

    IEnumerator<Wait> Approach(Vector2 size)
    {
        while (Vector2.Distance(decalProjector.Size, size) > CloseEnough)
        {
            decalProjector.Size = Vector2.Lerp(decalProjector.Size, size, Maths.Clamp01(GrowthRate * Clock.Delta));
            yield return Wait.Frame;
        }
        decalProjector.Size = size;
    }
}
