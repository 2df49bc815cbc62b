namespace Zuvan;

/// <summary>What a world's author says of a spawn in a scene. An identifier of -1 is none.</summary>
public abstract class AuthoredSpawn : Component
{
    public int mobTemplateID = -1, mobTemplateID2 = -1, mobTemplateID3 = -1, mobTemplateID4 = -1, mobTemplateID5 = -1;
    public string mobTemplateSearch = "", mobTemplateSearch2 = "", mobTemplateSearch3 = "";
    public string mobTemplateSearch4 = "", mobTemplateSearch5 = "";
    public int spawnRadius, numSpawns = 1;
    public int respawnTime = 60, respawnTimeMax = 60, despawnTime = 50;
    public int spawnActiveStartHour = -1, spawnActiveEndHour = -1;
    public int alternateMobTemplateID = -1, alternateMobTemplateID2 = -1, alternateMobTemplateID3 = -1;
    public int alternateMobTemplateID4 = -1, alternateMobTemplateID5 = -1;
    public string alternateMobTemplateSearch = "", alternateMobTemplateSearch2 = "", alternateMobTemplateSearch3 = "";
    public string alternateMobTemplateSearch4 = "", alternateMobTemplateSearch5 = "";
    public float roamRadius;
    public int patrolPath = -1;
    public bool isChest;
    public int pickupItemID = -1, merchantTable = -1;
    public string startsQuestsSearch = "", endsQuestsSearch = "", startsDialoguesSearch = "";
    public List<int> startsQuests = [], endsQuests = [], startsDialogues = [];
    public List<string> otherActions = [];
    public List<PatrolPoint> patrolPoints = [];
    public bool travelReverse, hasCombat = true, weaponSheathed;
}

/// <summary>One spawn that is placed in a scene. The client only marks the place on its maps.</summary>
public sealed class ZuvanMobSpawnMarker : AuthoredSpawn
{
    public int id = -1;
    public float aggro_radius = 17, spawn_height = 10;
    public Vector3 position;
}

/// <summary>Many spawns of one kind.</summary>
public sealed class ZuvanMobSpawnMarkerGenerator : AuthoredSpawn
{
    public List<SceneObject> mobs = [];
}
