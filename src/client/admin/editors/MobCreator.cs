/*
 * Holds the state of the overlay spawn editor and the steps that change it. Toggling from Disabled
 * leads to Menu, and from there to SpawnMob for a new spawn or to SelectSpawn, which becomes
 * EditSpawn when the server's data for a clicked marker arrives. The inherited part talks to the
 * server and owns the spawns, and calls back through IsSelecting, BeginEdit and AbortEdit.
 */
namespace Zuvan;

public enum MobCreationState
{
    Menu,
    SelectTemplate,
    SpawnMob,
    SelectSpawn,
    EditSpawn,
    None,
    Disabled,
}

/// <summary>The side panel that stands beside the spawn form.</summary>
public enum MobPropertySelectState
{
    MobTemplate,
    AlternateMobTemplate,
    StartQuest,
    EndQuest,
    StartDialogue,
    MerchantTable,
    SelectPatrolPath,
    CreatePatrolPath,
    SpawnPositioning,
    None,
}

/// <summary>The smaller spawn editor, which draws itself on the overlay.</summary>
public sealed partial class MobCreator() : SpawnEditor(full: false)
{
    const string MainFrame = "MobSpawn";

    public static MobCreator? instance => Singleton<MobCreator>.Instance;

    /// <summary>What <see cref="SaveMobTemplate"/> sends.</summary>
    public MobTemplate? mobInCreation { get; set; }

    public MobCreationState mobCreationState { get; private set; } = MobCreationState.Disabled;

    public MobPropertySelectState propertySelectState { get; private set; } = MobPropertySelectState.None;

    /// <summary>
    /// The base class tests this for clicks and again when the spawn's data arrives, so leaving the
    /// state makes it ignore a late answer.
    /// </summary>
    protected override bool IsSelecting => mobCreationState == MobCreationState.SelectSpawn;

    public void ToggleBuildingModeEnabled()
    {
        // The check may have to ask the server. Access is then still missing, this call ends in
        // SwitchOff, and a later one opens the builder.
        if (!accessChecked)
            CheckAccess();
        if (mobCreationState == MobCreationState.Disabled && hasAccess)
            StartBuilder(getTemplates: true);
        else
            SwitchOff();
    }

    /// <summary>
    /// Pass true when coming from the switched-off state, to ask for the lists and markers, and
    /// false to return to the menu with those already held.
    /// </summary>
    public void StartBuilder(bool getTemplates)
    {
        if (getTemplates)
            GetMobTemplates();
        mobCreationState = MobCreationState.Menu;
        propertySelectState = MobPropertySelectState.None;
        ZuvanUiSystem.AddFrame(MainFrame, MenuArea);
        LeaveEdit();
    }

    public void StartMobSpawner()
    {
        // Must come before the new spawn is set, since it clears the drawn points of the spawn
        // held until then.
        LeaveEdit();
        mobCreationState = MobCreationState.SpawnMob;
        spawnInCreation = new();
        ZuvanUiSystem.AddFrame(MainFrame, new(10, Screen.Height - 400, 200, 350));
    }

    /// <summary>False when nothing was sent, here and below.</summary>
    public bool SpawnMobHere() => SendCreate(heightStep: 1);

    public bool UpdateSpawn() => SendEdit();

    public void DeleteSpawn() => SendDelete();

    public override Props? SetMobSpawnMessageProps(Vector3 position, Quaternion orientation) =>
        spawnInCreation is { } spawn ? Messages.Write(spawn, position, orientation) : null;

    public void SaveMobTemplate()
    {
        if (mobInCreation is null)
            return;
        NetworkAPI.Send("zv.CREATE_MOB", mobInCreation.ToMessage());
        ClientAPI.Write("Sent save mob template message");
    }

    protected override void OnCreate()
    {
        Singleton<MobCreator>.Instance = this;
        base.OnCreate();
        // Started after the base class has registered its listeners, so that the answer about
        // access finds its handler.
        StartRoutine(CheckOnceLoaded());
    }

    protected override void OnDestroy() => ZuvanUiSystem.RemoveFrame(MainFrame);

    protected override void BeginEdit() => mobCreationState = MobCreationState.EditSpawn;

    protected override void AbortEdit()
    {
        // StartBuilder clears the spawn's drawn points, so the spawn may be let go only
        // afterwards.
        if (mobCreationState == MobCreationState.EditSpawn)
            StartBuilder(getTemplates: false);
        spawnInCreation = null;
    }

    /// <summary>A request that is sent while the scene loads is dropped, and the check is made only once.</summary>
    IEnumerator<Wait> CheckOnceLoaded()
    {
        yield return Wait.Until(() => !ClientAPI.WorldManager.sceneInLoading);
        // The toggle may have made the check during the wait.
        if (!accessChecked)
            CheckAccess();
    }

    void SwitchOff()
    {
        mobCreationState = MobCreationState.Disabled;
        LeaveEdit();
        // The spawns go but the templates stay. Entering again asks the server for the markers
        // anew.
        ClearSpawns();
        ZuvanUiSystem.RemoveFrame(MainFrame);
    }
}
