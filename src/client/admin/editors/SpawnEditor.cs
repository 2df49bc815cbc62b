namespace Zuvan;

/// <summary>
/// What the two spawn editors share: the right to use them, the server's lists and spawns, and the picking of markers. Both
/// hear the same messages, so a scene has only one of them.
/// </summary>
public abstract class SpawnEditor : Component
{
    protected const string CreateRequest = "mob.CREATE_MOB_SPAWN";

    const int EditorLevel = 5;

    /// <summary>Clicks look for markers on its layer alone.</summary>
    public SceneObject spawnMarkerTemplate = null!;
    public SceneObject patrolMarkerTemplate = null!;

    /// <summary>The spawn whose marker was clicked last.</summary>
    int? asked;

    private protected SpawnEditor(bool full) => Messages = new(full);

    public bool hasAccess { get; private set; }

    public bool accessChecked { get; private set; }

    public List<MobTemplate> mobTemplates { get; private set; } = [];

    public List<QuestTemplate> questTemplates { get; private set; } = [];

    public List<DialogueTemplate> dialogueTemplates { get; private set; } = [];

    public List<MerchantTableTemplate> merchantTables { get; private set; } = [];

    public OrderedDictionary<int, PatrolPath> patrolPaths { get; } = [];

    public OrderedDictionary<int, MobSpawn> mobSpawns { get; } = [];

    public MobSpawn? spawnInCreation { get; protected set; }

    /// <summary>A click on a marker asks for its spawn.</summary>
    protected abstract bool IsSelecting { get; }

    private protected SpawnMessages Messages { get; }

    protected IEnumerable<SpawnChoice> TemplateChoices => mobTemplates.Select(mob => new SpawnChoice(mob.ID, mob.name));

    public void CheckAccess()
    {
        if (ClientAPI.GetPlayerObject()?.Properties is not { } player || !player.TryGet("adminLevel", out int level))
            return;
        if (level == EditorLevel)
            hasAccess = true;
        else if (!player.TryGet("world", out int world))
            return;
        else if (world > 0)
            Ask("zv.REQUEST_DEVELOPER_ACCESS", ("world", world));
        accessChecked = true;
    }

    public void GetMobTemplates()
    {
        AskForTemplates("mob,quests,dialogues,merchantTables,patrol");
        Ask("zv.VIEW_MARKERS");
    }

    public MobTemplate? GetMobTemplateByID(int id) => mobTemplates.Find(template => template.ID == id);

    public QuestTemplate? GetQuestTemplate(int id) => questTemplates.Find(quest => quest.questID == id);

    public DialogueTemplate? GetDialogueTemplate(int id) => dialogueTemplates.Find(dialogue => dialogue.dialogueID == id);

    public void SpawnSelected(int spawnID)
    {
        if (!IsSelecting)
            return;
        asked = spawnID;
        Ask("zv.REQUEST_SPAWN_DATA", ("markerID", spawnID));
    }

    public void ClearSpawns()
    {
        spawnInCreation?.DeleteMarker();
        foreach (MobSpawn spawn in mobSpawns.Values)
            spawn.DeleteMarker();
        mobSpawns.Clear();
    }

    public virtual void ClearPatrolPath() => spawnInCreation?.ClearPatrolPoints();

    public void WorldDeveloperHandler(Props props) => hasAccess = props.Bool("isDeveloper") | props.Bool("isAdmin");

    public void HandleMobTemplateUpdate(Props props) =>
        mobTemplates = Counted("mob templates", props.Rows("numTemplates", "mob_#*").ConvertAll(MobTemplate.Read));

    public void HandleQuestTemplateUpdate(Props props) => questTemplates =
        Counted("quest templates", ReadChoices(props, "quest", (id, title) => new QuestTemplate(id, title)));

    public void HandleDialogueTemplateUpdate(Props props) => dialogueTemplates =
        Counted("dialogue templates", ReadChoices(props, "dialogue", (id, title) => new DialogueTemplate(id, title)));

    public void HandleMerchantTableUpdate(Props props) => merchantTables =
        Counted("merchant tables", ReadChoices(props, "merchant", (id, title) => new MerchantTableTemplate(id, title)));

    public void HandlePatrolPathUpdate(Props props)
    {
        List<PatrolPath> paths = ReadChoices(props, "patrol", (id, title) => new PatrolPath(id, title), "numPatrols");
        patrolPaths.Clear();
        foreach (PatrolPath path in paths)
            patrolPaths[path.pathID] = path;
        Counted("patrol paths", patrolPaths);
    }

    public virtual void HandleSpawnList(Props props)
    {
        ZuvanLogger.LogDebugMessage("Got spawn list");

        // It comes in place of the new marker where the editor cannot add one.
        NetworkAPI.EndWait(CreateRequest);
        List<MobSpawn> listed = props.Rows("numMarkers", "marker*_#").ConvertAll(row => Messages.ReadMarker(props, row));
        ClearSpawns();
        listed.ForEach(Hold);
        EndEditIfGone();
    }

    public void HandleSpawnData(Props props)
    {
        MobSpawn spawn = Messages.ReadData(props, GetMobTemplateByID);

        // The player may have clicked another marker since, or the same one twice, or gone on to something else.
        if (!IsSelecting || spawn.ID != asked || mobSpawns.GetValueOrDefault(spawn.ID) is not { marker.Alive: true } held)
            return;
        LeaveEdit();
        spawn.StandInFor(held);
        spawnInCreation = mobSpawns[spawn.ID] = spawn;
        BeginEdit();
    }

    protected static void AskForTemplates(string kinds) => Ask("mob.GET_TEMPLATES", ("type", kinds));

    /// <summary>The server's data has made a held spawn the one that is being edited.</summary>
    protected abstract void BeginEdit();

    /// <summary>The spawn that was being edited is gone from the server.</summary>
    protected abstract void AbortEdit();

    protected virtual void BuildMarkers(MobSpawn spawn) => spawn.CreateMarkerObject(spawnMarkerTemplate);

    /// <summary>Drops what was not saved, and would show in the world or go out with a later save.</summary>
    protected void LeaveEdit()
    {
        spawnInCreation?.RestorePlace();
        ClearPatrolPath();
    }

    /// <summary>It replaces a spawn of the same identifier. An edit of that one goes on, with the new marker.</summary>
    protected void Hold(MobSpawn spawn)
    {
        mobSpawns.GetValueOrDefault(spawn.ID)?.DeleteMarker();
        BuildMarkers(spawn);
        if (spawnInCreation is { ID: >= 0 } edited && edited.ID == spawn.ID)
        {
            edited.StandInFor(spawn);
            spawn = edited;
        }
        mobSpawns[spawn.ID] = spawn;
        ZuvanLogger.LogDebugMessage($"Added spawn: {spawn.ID}");
    }

    protected void EndEditIfGone()
    {
        if (spawnInCreation is { ID: >= 0 } edited && !mobSpawns.ContainsKey(edited.ID))
            AbortEdit();
    }

    /// <summary>None while there is no spawn, or an entry is no number.</summary>
    public abstract Props? SetMobSpawnMessageProps(Vector3 position, Quaternion orientation);

    /// <param name="heightStep">The player's height is raised to a multiple of it, so that the mob starts above ground.</param>
    protected bool SendCreate(decimal heightStep)
    {
        if (ClientAPI.GetPlayerObject() is not { } player)
            return false;
        float height = (float)(Math.Ceiling((decimal)player.Position.Y / heightStep) * heightStep);
        if (SetMobSpawnMessageProps(player.Position with { Y = height }, player.Orientation) is not { } record
            || !NetworkAPI.SendOnce(CreateRequest, record))
        {
            return false;
        }
        ClientAPI.Write("Sending create mob spawn");
        ClearPatrolPath();
        return true;
    }

    protected bool SendEdit()
    {
        if (spawnInCreation is not { } spawn || SetMobSpawnMessageProps(spawn.position, spawn.orientation) is not { } record)
            return false;
        NetworkAPI.Send("zv.EDIT_SPAWN_MARKER", record);
        spawn.KeepPlace();
        ClearPatrolPath();
        return true;
    }

    /// <summary>The record stays until the server says that it is gone.</summary>
    protected void SendDelete()
    {
        if (spawnInCreation is not { } spawn)
            return;
        Ask("zv.DELETE_SPAWN_MARKER", ("markerID", spawn.ID));
        spawn.DeleteMarker();
        ClearPatrolPath();
        spawnInCreation = null;
    }

    protected void AddPointOnPlayer(int lingerTime)
    {
        if (ClientAPI.GetPlayerObject() is { } player)
            spawnInCreation?.patrolPoints.Add(new(patrolMarkerTemplate.Clone(player.Position, player.Orientation), lingerTime));
    }

    protected void MoveToPlayer()
    {
        if (ClientAPI.GetPlayerObject() is { } player)
            spawnInCreation?.MoveTo(player.Position, player.Orientation);
    }

    protected override void OnCreate()
    {
        this.ListenToServer("world_developer_response", WorldDeveloperHandler);
        this.ListenToServer("mobTemplates", HandleMobTemplateUpdate);
        this.ListenToServer("questTemplates", HandleQuestTemplateUpdate);
        this.ListenToServer("dialogueTemplates", HandleDialogueTemplateUpdate);
        this.ListenToServer("merchantTables", HandleMerchantTableUpdate);
        this.ListenToServer("patrolPoints", HandlePatrolPathUpdate);
        this.ListenToServer("add_visible_spawn_marker", HandleSpawnList);
        this.ListenToServer("spawn_data", HandleSpawnData);
    }

    protected override void OnUpdate()
    {
        if (!IsSelecting || !Input.WasPressed(Key.Mouse0) || UiEvents.IsPointerOverUi)
            return;
        CastHit? hit = AbilityCommand.UnderPointer(LayerMask.Of(spawnMarkerTemplate.Layer), Physics.Unlimited);
        if (hit?.Object.Get<SpawnMarker>() is { } marker)
            SpawnSelected(marker.MarkerID);
    }

    static void Ask(string subtype, params ReadOnlySpan<(string, object?)> more) =>
        NetworkAPI.Send(subtype, [("senderOid", ClientAPI.GetPlayerOid()), .. more]);

    static List<T> ReadChoices<T>(Props props, string prefix, Func<int, string, T> make, string countKey = "numTemplates") =>
        props.Rows(countKey, $"{prefix}_#*").ConvertAll(row => make(row.Int("Id"), row.String("Title")));

    static T Counted<T>(string what, T list)
        where T : System.Collections.ICollection
    {
        ClientAPI.Write($"Number of {what} added: {list.Count}");
        return list;
    }
}
