/*
 * Runs the spawn form: it fills the inputs from spawnInCreation, copies them back, and sends the
 * result through the base class. ShowSpawnMobPanel starts a new spawn, while BeginEdit opens the
 * form on one that exists; both go through ShowForm, which picks the buttons. Before anything is
 * sent, CopyInputs must succeed, since the message is written from the spawn and not from the
 * inputs. Side panels open over the form through Open, and HideSpawnPanels closes them together
 * with it. The panels' Active flags serve as state, for instance to tell whether a position is
 * being typed.
 */
namespace Zuvan;

/// <summary>The window in which spawns are placed, edited and deleted, by someone who stands in the world.</summary>
public sealed partial class UGUIMobCreator() : SpawnEditor(full: true)
{
    public SceneObject panel = null!, spawnPanel = null!, selectSpawnPanel = null!;
    public SceneObject mobListPanel = null!, startQuestPanel = null!, endQuestPanel = null!, dialogPanel = null!;
    public SceneObject merchantPanel = null!, patrolPathPanel = null!, patrolPathCreatePanel = null!, editPositionPanel = null!;
    public SceneObject spawnButton = null!, saveButton = null!, deleteButton = null!, positionButton = null!;

    /// <summary>Slot 1 comes first.</summary>
    public List<Label> templateName = [], alternateTemplateName = [];
    public Label merchantTableValue = null!, selectedPatrolPathName = null!;
    public InputField despawnTimeInput = null!, respawnTimeInput = null!, respawnTimeMaxInput = null!;
    public InputField startTimeInput = null!, endTimeInput = null!, roamRatiusInput = null!, spawnRadiusInput = null!;
    public InputField positionXInput = null!, positionYInput = null!, positionZInput = null!;
    public Toggle offersBank = null!;

    public static UGUIMobCreator? Instance => Singleton<UGUIMobCreator>.Instance;

    /// <summary>
    /// Set together with selectSpawnPanel's visibility, and handed to the base class through
    /// IsSelecting.
    /// </summary>
    public bool mobselectState { get; private set; }

    protected override bool IsSelecting => mobselectState;

    /// <summary>
    /// The panels that Open closes in favour of another. patrolPathCreatePanel and
    /// editPositionPanel are left out because they may hold unfinished entries; HideSpawnPanels
    /// adds them itself.
    /// </summary>
    SceneObject[] Lists => [mobListPanel, startQuestPanel, endQuestPanel, dialogPanel, merchantPanel, patrolPathPanel];

    public void ToggleBuildingModeEnabled()
    {
        if (!accessChecked)
            CheckAccess();
        // Computed before the panels change. Without access it is false even when the window is
        // closed, so the call then takes the closing branch.
        bool opens = hasAccess && !panel.Active;
        HideSpawnPanels();
        HideSelectSpawnPanel();
        panel.Active = opens;
        if (opens)
        {
            GetMobTemplates();
            ZuvanUIUtility.BringToFront(Owner);
        }
        else
        {
            LeaveEdit();
            ClearSpawns();
        }
    }

    public void ShowSpawnMobPanel()
    {
        // The running edit is left before spawnInCreation is replaced by an empty spawn.
        LeaveEdit();
        HideSelectSpawnPanel();
        spawnInCreation = new();
        ShowForm(isNew: true);
    }

    public void ShowSelectSpawnPanel() => selectSpawnPanel.Active = mobselectState = true;

    public void HideSelectSpawnPanel() => selectSpawnPanel.Active = mobselectState = false;

    public void ShowSpawnMob()
    {
        if (spawnInCreation is not { } spawn)
            return;
        spawnPanel.Active = true;
        // Slots count from 1 and the label lists from 0, so slot 1 goes to templateName[0]. Both
        // lists need at least TemplateSlots labels.
        for (int slot = 1; slot <= MobSpawn.TemplateSlots; slot++)
        {
            templateName[slot - 1].Text = spawn.GetMobTemplateName(slot);
            alternateTemplateName[slot - 1].Text = spawn.GetAlternateMobTemplateName(slot);
        }
        despawnTimeInput.Text = $"{spawn.despawnTime}";
        respawnTimeInput.Text = $"{spawn.respawnTime}";
        respawnTimeMaxInput.Text = $"{spawn.respawnTimeMax}";
        startTimeInput.Text = spawn.spawnActiveStartHour;
        endTimeInput.Text = spawn.spawnActiveEndHour;
        roamRatiusInput.Text = $"{spawn.roamRadius:N1}";
        spawnRadiusInput.Text = $"{spawn.spawnRadius}";
        offersBank.SetSilently(spawn.OffersBank);
        merchantTableValue.Text = $"{spawn.merchantTable}";
        ShowPathName(spawn);
    }

    /// <summary>
    /// Without a spawn in creation nothing is assigned. The toggle is not among the inputs that
    /// CopyInputs reads, so this is how its value gets into the spawn.
    /// </summary>
    public void SetBank() => spawnInCreation?.OffersBank = offersBank.Value;

    public void ApplyChangespawn()
    {
        // Hiding the form ends the edit of its fields too.
        if (spawnPanel.ActiveInHierarchy)
            CopyInputs();
    }

    public void SpawnMobHere()
    {
        // The templates are asked for only when the inputs could be read and SendCreate reports
        // success.
        if (CopyInputs() && SendCreate(heightStep: 0.01m))
            AskForTemplates("patrol");
    }

    public void UpdateSpawn()
    {
        // The open position panel is taken in first, because HideSpawnPanels would close it
        // without applying its entries. If any step fails, the form stays open with what was
        // typed.
        if (TakePosition() && CopyInputs() && SendEdit())
            HideSpawnPanels();
    }

    public void DeleteSpawn()
    {
        SendDelete();
        HideSpawnPanels();
    }

    public void CancelSpawn()
    {
        // LeaveEdit runs while spawnInCreation is still set; only then is the spawn dropped.
        LeaveEdit();
        spawnInCreation = null;
        HideSpawnPanels();
    }

    public void SetPlayerPosition()
    {
        MoveToPlayer();
        // Fills the position inputs again, so that they show the place the spawn was moved to.
        ShowEditPosition();
    }

    public void ShowEditPosition()
    {
        if (spawnInCreation is not { } spawn)
            return;
        Open(editPositionPanel);
        // Shown to two decimals, and TakePosition reads this text back: an X of 1.239 becomes 1.24
        // once the panel is applied.
        positionXInput.Text = $"{spawn.position.X:0.00}";
        positionYInput.Text = $"{spawn.position.Y:0.00}";
        positionZInput.Text = $"{spawn.position.Z:0.00}";
    }

    /// <summary>
    /// Closing also applies the entries. If one of them is no number, the panel stays open.
    /// </summary>
    public void HideEditPosition() => TakePosition();

    /// <summary>
    /// Reads just the spawn radius from its input; the other values are those already in the spawn.
    /// Null means that there is no spawn or that the radius could not be read, so there is no
    /// message to send.
    /// </summary>
    public override Props? SetMobSpawnMessageProps(Vector3 position, Quaternion orientation) =>
        spawnInCreation is { } spawn && TryCopy(spawnRadiusInput, ref spawn.spawnRadius)
            ? Messages.Write(spawn, position, orientation, PathNameInput.Text)
            : null;

    protected override void OnCreate()
    {
        // A second window destroys itself and returns before it registers for any message, so a
        // marker is not handled twice.
        if (!Singleton<UGUIMobCreator>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }
        base.OnCreate();
        this.ListenToServer("spawn_marker_added", HandleSpawnAdded);
        this.ListenToServer("spawn_marker_deleted", HandleSpawnDeleted);
        HideSpawnPanels();
        HideSelectSpawnPanel();
        panel.Active = false;
    }

    protected override void BeginEdit()
    {
        HideSelectSpawnPanel();
        ShowForm(isNew: false);
    }

    protected override void AbortEdit() => CancelSpawn();

    static bool TryCopy(InputField input, ref int field)
    {
        // The field keeps its old value when the input cannot be read.
        if (!TypedNumber.TryRead(input, out int number))
            return false;
        field = number;
        return true;
    }

    /// <summary>Applies and closes the position panel, if it is open. False when an entry there is no number.</summary>
    bool TakePosition()
    {
        if (!editPositionPanel.Active)
            return true;
        // All three are read before the spawn moves, so a bad Z cannot leave it moved along X and
        // Y alone.
        if (!TypedNumber.TryRead(positionXInput, out float x) || !TypedNumber.TryRead(positionYInput, out float y)
            || !TypedNumber.TryRead(positionZInput, out float z))
        {
            return false;
        }
        spawnInCreation?.MoveTo(new(x, y, z), spawnInCreation.orientation);
        editPositionPanel.Active = false;
        return true;
    }

    /// <summary>They share one place. A list gives it up; a path or a position that is half entered waits underneath.</summary>
    void Open(SceneObject sidePanel)
    {
        foreach (SceneObject list in Lists.Where(list => list != sidePanel))
            list.Active = false;
        sidePanel.Active = true;
        sidePanel.MakeLastSibling();
    }

    void ShowForm(bool isNew)
    {
        // Clears away side panels left from the previous spawn. ShowSpawnMob then shows the form
        // again, or leaves it hidden if there is no spawn.
        HideSpawnPanels();
        spawnButton.Active = isNew;
        deleteButton.Active = saveButton.Active = positionButton.Active = !isNew;
        ShowSpawnMob();
    }

    void HideSpawnPanels()
    {
        foreach (SceneObject each in (SceneObject[])[spawnPanel, patrolPathCreatePanel, editPositionPanel, .. Lists])
            each.Active = false;
    }

    /// <summary>Stops at the first entry that is no number.</summary>
    bool CopyInputs()
    {
        // Values are written as they are read, so a failure keeps the earlier ones: with 30 as the
        // despawn time and letters as the respawn time, despawnTime becomes 30, respawnTime stays,
        // and the result is false. Callers must not send after false.
        if (spawnInCreation is not { } spawn || !TryCopy(despawnTimeInput, ref spawn.despawnTime)
            || !TryCopy(respawnTimeInput, ref spawn.respawnTime) || !TryCopy(respawnTimeMaxInput, ref spawn.respawnTimeMax))
        {
            return false;
        }
        spawn.spawnActiveStartHour = startTimeInput.Text;
        spawn.spawnActiveEndHour = endTimeInput.Text;
        if (!TypedNumber.TryRead(roamRatiusInput, out float roamRadius))
            return false;
        spawn.roamRadius = roamRadius;
        return TryCopy(spawnRadiusInput, ref spawn.spawnRadius);
    }
}
