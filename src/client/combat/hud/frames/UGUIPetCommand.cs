/*
 * Follows the player's "hasPet" property to open and close the pet window, and sends the orders of
 * its buttons as chat commands. Health reaches the shared fields by two ways: the server's pet
 * report, and the properties of the pet's own object, which are read when the window shows and
 * again after each report. The pet's id links the two, so it has to be set before the window
 * shows, and hiding clears it. The marks on the orders are plain label colours, kept apart from
 * the sending.
 */
namespace Zuvan;

/// <summary>The pet's health and its orders. The server reports no orders, so the marks are the last ones chosen here.</summary>
public sealed class UGUIPetCommand : ZuvanWindow
{
    public Slider healthBar = null!;
    public Label passiveButtonText = null!, defensiveButtonText = null!, aggressiveButtonText = null!;
    public Label stayButtonText = null!, followButtonText = null!, attackButtonText = null!;
    public Color selectedTextColor = Color.Green, defaultTextColor = Color.White;

    /// <summary>
    /// A stat that a report or the pet's object leaves out keeps its last value here. Both start at
    /// zero, and the bar is not computed until the maximum is above zero.
    /// </summary>
    int health, health_max;
    OID? activePetOid;

    protected override WindowTraits Traits => WindowTraits.None;

    /// <summary>
    /// Looked up on each use, with a fixed name to fall back on while there is no combat instance.
    /// </summary>
    static string HealthStat => ZuvanCombat.Instance?.healthStat ?? "health";

    static string HealthMaxStat => ZuvanCombat.Instance?.healthMaxStat ?? "health-max";

    public void PassiveCommand() => SetStance("passive", passiveButtonText);

    public void DefensiveCommand() => SetStance("defensive", defensiveButtonText);

    public void AggressiveCommand() => SetStance("aggressive", aggressiveButtonText);

    public void StayCommand() => SetMovement("stay", stayButtonText);

    public void FollowCommand() => SetMovement("follow", followButtonText);

    public void AttackCommand() => Order("attack");

    public void DespawnCommand() => Order("despawn");

    public void SelectPet()
    {
        // Without a pet the player's current target is left alone.
        if (activePetOid is not null)
            ClientAPI.SetTarget(activePetOid.ToLong());
    }

    /// <summary>An order goes to the current target, which for an attack is what the pet is to attack.</summary>
    public static void Order(string order) => NetworkAPI.SendTargetedCommand(ClientAPI.GetTargetOid(), $"/petCommand {order}");

    protected override void OnStart()
    {
        // Hiding comes before the subscriptions, because hiding afterwards could close a window
        // that the handler had just opened, and would clear the pet's id.
        Hide();
        this.ListenToServer("zv.pet_stats", OnPetStats);
        this.FollowPlayer("hasPet", player => Guarded("activeHandler", () => OnHasPet(player)));
    }

    protected override void OnShow()
    {
        healthBar.Value = 1;
        // Sends nothing: only the colours go back to defensive and follow, whatever was chosen for
        // an earlier pet.
        Mark(defensiveButtonText, passiveButtonText, defensiveButtonText, aggressiveButtonText);
        Mark(followButtonText, stayButtonText, followButtonText, attackButtonText);
        // The throw sits inside the guarded work, so a missing id is reported like any other
        // failure there.
        Guarded("show", () => ReadHealthOf(activePetOid ?? throw new InvalidOperationException("The player has no pet.")));
    }

    protected override void OnHide()
    {
        healthBar.Value = 1;
        // From here on SelectPet does nothing, and reports no longer look up the pet's object.
        activePetOid = null;
    }

    static void Guarded(string what, Action work) => MessageGuard.Run(MessageGuard.WithTrace($"Pet {what} Exception "), work);

    static void Note(string text) => ZuvanLogger.LogInfoMessage($"Got petStatHeandler{text}");

    void OnHasPet(ZuvanPlayer player)
    {
        bool hasPet = player.Properties.Bool("hasPet");
        // Has to come before Show, since OnShow reads the health of this pet.
        activePetOid = player.Properties.OidOrNone("aP");
        ZuvanLogger.LogInfoMessage($"Pet activeHandler {Clock.Wall.DateTime} activePet={hasPet}");
        if (hasPet)
            Show();
        else
            Hide();
    }

    void OnPetStats(Props stats)
    {
        Note("");
        Guarded("petStatHeandler", () =>
        {
            // The report is read first and the pet's object second, so the object wins where both
            // hold a stat: a reported 80 becomes 75 if the object says 75.
            ReadReport(stats);
            if (activePetOid is not null)
                ReadHealthOf(activePetOid);
        });
        // Guards the division while no maximum is known. The cast keeps the fraction: 50 of 200
        // gives 0.25, not 0.
        if (health_max > 0)
            healthBar.Value = (float)health / health_max;
        Note(" End");
    }

    void ReadReport(Props stats)
    {
        // The log text also does the assignment, so removing the note would stop the health from
        // being read.
        if (stats.ContainsKey(HealthStat))
            Note($" health={health = stats.Int(HealthStat)}");
        if (stats.ContainsKey(HealthMaxStat))
            Note($" health_max={health_max = stats.Int(HealthMaxStat)}");
        // Raises a maximum that lags behind: health 120 with a known maximum of 100 gives 120 of
        // 120, a full bar instead of an overfull one.
        if (health_max < health)
        {
            health_max = health;
            Note(" set  health_max = health");
        }
    }

    void ReadHealthOf(OID pet)
    {
        // A pet whose object is not known here leaves both numbers as the report set them.
        if (ClientAPI.GetObjectNode(pet)?.Properties is { } properties)
        {
            health_max = properties.Int(HealthMaxStat, health_max);
            health = properties.Int(HealthStat, health);
        }
    }

    void SetStance(string stance, Label? chosen)
    {
        Order(stance);
        Mark(chosen, passiveButtonText, defensiveButtonText, aggressiveButtonText);
    }

    void SetMovement(string movement, Label? chosen)
    {
        // The attack label is not in this group, since AttackCommand sends its order without
        // marking anything.
        Order(movement);
        Mark(chosen, stayButtonText, followButtonText);
    }

    /// <summary>
    /// Recolours the whole group, so at most the chosen label stands out. Missing labels are
    /// skipped, and a missing choice turns the rest to the default colour.
    /// </summary>
    void Mark(Label? chosen, params ReadOnlySpan<Label?> among)
    {
        foreach (Label? label in among)
            label?.Color = label == chosen ? selectedTextColor : defaultTextColor;
    }
}
