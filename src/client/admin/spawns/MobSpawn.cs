/*
 * Holds one spawn as the editors change it: its templates, timings, radii, patrol points and
 * offers, beside its place and markers. Templates and their ids lie in parallel arrays that must
 * agree index by index; SetTemplate writes both together, and SpawnMessages fills both on reading
 * but sends the ids alone. Callers number slots from 1, while the arrays count from 0.
 */
namespace Zuvan;

/// <summary>A point of a path that is being drawn. It is wherever its marker is.</summary>
public sealed record PatrolPoint(SceneObject marker, int lingerTime)
{
    /// <summary>
    /// Read from the marker at each call, so the text follows the marker when it is moved.
    /// </summary>
    public string Caption => $"{marker.Position.X},{marker.Position.Y},{marker.Position.Z}";
}

/// <summary>A spawn as the editors hold it. An identifier of -1 is none.</summary>
public sealed partial class MobSpawn
{
    public const int TemplateSlots = 5;
    const string Bank = "Bank";

    public int ID = -1;

    /// <summary>Slot 1 comes first.</summary>
    public readonly int[] mobTemplateID = [-1, -1, -1, -1, -1], alternateMobTemplateID = [-1, -1, -1, -1, -1];
    public readonly MobTemplate?[] mobTemplate = new MobTemplate?[TemplateSlots];
    public readonly MobTemplate?[] alternateMobTemplate = new MobTemplate?[TemplateSlots];
    public int spawnRadius, numSpawns = 1;
    public int respawnTime = 60, respawnTimeMax = 60, despawnTime = 50;
    public int patrolPath = -1;

    /// <summary>As typed.</summary>
    public string spawnActiveStartHour = "-1", spawnActiveEndHour = "-1";
    public float roamRadius, aggroRadius;
    public int merchantTable = -1;
    public bool isChest;
    public int pickupItemID = -1;
    public List<int> startsQuests = [], endsQuests = [], startsDialogues = [];
    public List<string> otherActions = [];
    public readonly List<PatrolPoint> patrolPoints = [];
    public bool travelReverse;

    /// <summary>
    /// Has no storage of its own: the flag is the presence of the action in otherActions and
    /// travels with that list. Setting it twice adds one entry, and clearing it removes duplicates
    /// too.
    /// </summary>
    public bool OffersBank
    {
        get => otherActions.Contains(Bank);
        set
        {
            if (!value)
                otherActions.RemoveAll(action => action == Bank);
            else if (!OffersBank)
                otherActions.Add(Bank);
        }
    }

    public string GetMobTemplateName(int slot) => NameIn(slot, mobTemplate, mobTemplateID);

    public string GetAlternateMobTemplateName(int slot) => NameIn(slot, alternateMobTemplate, alternateMobTemplateID);

    /// <summary>No template empties the slot. There are slots 1 to 5; any other changes nothing.</summary>
    public void SetTemplate(int slot, bool alternate, MobTemplate? template)
    {
        // Guards the index below: slot 3 writes index 2, while slot 0 or 6 would fall outside the
        // arrays.
        if (!IsSlot(slot))
            return;
        (alternate ? alternateMobTemplate : mobTemplate)[slot - 1] = template;
        (alternate ? alternateMobTemplateID : mobTemplateID)[slot - 1] = template?.ID ?? -1;
    }

    /// <summary>
    /// Record equality finds the entry to remove. The marker is destroyed even if the list did not
    /// hold the point.
    /// </summary>
    public void RemovePatrolPoint(PatrolPoint point)
    {
        patrolPoints.Remove(point);
        point.marker.OrNone?.DestroyNow();
    }

    /// <summary>
    /// Walks a copy, because RemovePatrolPoint shortens the list and a List must not change during
    /// its own ForEach.
    /// </summary>
    public void ClearPatrolPoints() => patrolPoints.ToList().ForEach(RemovePatrolPoint);

    static bool IsSlot(int slot) => slot is >= 1 and <= TemplateSlots;

    /// <summary>
    /// A template "Wolf" with id 12 gives "Wolf (12)". An id whose template is not known gives
    /// empty text, as an empty slot does.
    /// </summary>
    static string NameIn(int slot, MobTemplate?[] templates, int[] ids) =>
        IsSlot(slot) && templates[slot - 1] is { } template ? $"{template.name} ({ids[slot - 1]})" : "";
}
