/*
 * At least two seconds after it is enabled, a routine finds the character's node in the parents,
 * watches its mount and empire and the player's own empire, and applies each once by hand. The
 * mount moves this whole object, the staff level picks a badge, and the two empires decide which
 * banner shows. Until isBound is set, each enabling starts the wait afresh; after that it starts
 * nothing.
 */
namespace Zuvan;

/// <summary>Under a character: its staff badge or the banner of an enemy empire, and the player's range indicator.</summary>
public sealed class AdminLevel : Component
{
    const float CheckDelay = 2;
    const int AdministratorLevel = 5;
    const int ModeratorLevel = 2;

    public SceneObject admin = null!, mod = null!;
    public SceneObject redEmpire = null!, blueEmpire = null!;
    public SceneObject? rangeAttack;
    public Vector3 mountedPosition = new(0, -0.75f, 0);
    public Vector3 unmountedPosition;

    int adminLevel;
    Vector3 initialPosition;

    [Transient]
    bool isBound;

    protected override void OnStart()
    {
        // Kept before the offset goes on: HandleMount counts from here each time, so offsets never
        // pile up.
        initialPosition = Owner.LocalPosition;
        Owner.LocalPosition += unmountedPosition;
    }

    // A spirit is switched off before the check is due, and must still get its badge when it lives again.
    protected override void OnEnable()
    {
        if (!isBound)
            StartRoutine(CheckAdminLvl());
    }

    protected override void OnDisable() => StopRoutines();

    IEnumerator<Wait> CheckAdminLvl()
    {
        do
            yield return Wait.Seconds(CheckDelay);
        while (Scenes.ActiveName == "CharacterSelection");
        if (Owner.GetInParents<ZuvanNode>()?.Node is not { } node)
            yield break;

        isBound = true;
        this.Watch(node, "mount", () => HandleMount(node));
        this.Watch(node, "empire", () => HandleEmpire(node));
        this.Watch(ClientAPI.GetPlayerObject(), "empire", () => HandleEmpire(node));
        HandleMount(node);
        // Read before HandleEmpire runs, which shows no banner for staff. Level 5 and up gets
        // admin, 2 to 4 gets mod, lower neither.
        adminLevel = node.Properties.Int("adminLevel", 0);
        if (adminLevel >= ModeratorLevel)
            (adminLevel >= AdministratorLevel ? admin : mod).Active = true;
        HandleEmpire(node);
        if (node.Oid == ClientAPI.GetPlayerOid())
            rangeAttack?.Clone(Owner);
    }

    void HandleMount(ZuvanObjectNode node) =>
        Owner.LocalPosition = initialPosition + (node.Properties.String("mount", "") == "" ? unmountedPosition : mountedPosition);

    void HandleEmpire(ZuvanObjectNode node)
    {
        bool? own = EmpireOf(node), players = EmpireOf(ClientAPI.GetPlayerObject());
        // If the player's side is true and this one's false, only redEmpire shows. A character
        // without an empire counts as different here, but matches neither banner below.
        bool isEnemy = adminLevel < ModeratorLevel && players is not null && own != players;
        redEmpire.Active = isEnemy && own == false;
        blueEmpire.Active = isEnemy && own == true;
    }

    static bool? EmpireOf(ZuvanObjectNode? node) =>
        node is not null && node.Properties.TryGet("empire", out bool side) ? side : null;
}
