/*
 * Translates spawns between the server's messages and MobSpawn. ReadMarker takes the little that
 * is needed to show a spawn in the world, ReadData takes its settings, and Write builds the
 * message that saves it. The form chosen at construction decides how many template slots are
 * handled and whether the longest respawn time and the path's name travel. Reading and writing
 * share SlotKey, so that both agree on the names of the slots.
 */
namespace Zuvan;

/// <summary>A spawn as it travels, in the full form of the editor window or the brief one of the immediate-mode editor.</summary>
sealed class SpawnMessages(bool full)
{
    const string MainKey = "mobTemplate", AlternateKey = "alternateMobTemplate";

    /// <summary>A mob has these from its template.</summary>
    static readonly string[] templateActions = ["Blacksmith", "Crafting"];

    /// <summary>
    /// Bounds both the reading and the writing of slots. In the brief form only index 0 is touched,
    /// so the other four keep -1 and no template after reading and are not sent.
    /// </summary>
    int Slots => full ? MobSpawn.TemplateSlots : 1;

    /// <summary>
    /// Fills in identity, place and radii only; all other settings keep their initial values until
    /// ReadData supplies a record. The brief form leaves both radii at 0 without asking the row for
    /// them.
    /// </summary>
    public MobSpawn ReadMarker(Props props, MessageRow row)
    {
        var spawn = new MobSpawn
        {
            ID = row.Int("ID"),
            position = props.Vector(row.Key("Loc")),
            orientation = row.Get<Quaternion>("Orient"),
            roamRadius = full ? row.Int("RoamRadius") : 0,
            aggroRadius = full ? row.Int("AggroRadius") : 0,
        };
        // Must follow the setting of the place: it records what RestorePlace goes back to when a
        // move is not saved.
        spawn.KeepPlace();
        return spawn;
    }

    /// <summary>
    /// The result has no place, aggro radius or markers, since none of these is read here.
    /// MobSpawn.StandInFor can take them over from the earlier record of the same spawn. The hours
    /// are turned into text because the editors hold them as typed, and the actions that come from
    /// a template are filtered out, so that Write does not send them back as the spawn's own.
    /// </summary>
    public MobSpawn ReadData(Props props, Func<int, MobTemplate?> templateOf)
    {
        var spawn = new MobSpawn
        {
            ID = props.Int("spawnID"),
            numSpawns = props.Int("numSpawns"),
            despawnTime = props.Int("despawnTime"),
            respawnTime = props.Int("respawnTime"),
            spawnRadius = props.Int("spawnRadius"),
            roamRadius = props.Int("roamRadius"),
            patrolPath = props.Int("patrolPath"),
            spawnActiveStartHour = $"{props.Int("spawnActiveStartHour")}",
            spawnActiveEndHour = $"{props.Int("spawnActiveEndHour")}",
            merchantTable = props.Int("merchantTable"),
            startsQuests = props.Items<int>("startsQuests"),
            endsQuests = props.Items<int>("endsQuests"),
            startsDialogues = props.Items<int>("startsDialogues"),
            pickupItemID = props.Int("pickupItem"),
            isChest = props.Bool("isChest"),
            otherActions = props.Items<string>("otherActions").FindAll(action => !templateActions.Contains(action)),
        };
        // In the brief form respawnTimeMax stays at its initial 60.
        if (full)
            spawn.respawnTimeMax = props.Int("respawnTimeMax");
        for (int i = 0; i < Slots; i++)
        {
            spawn.mobTemplateID[i] = props.Int(SlotKey(MainKey, i));
            // The id is kept even when the lookup finds no template, so saving the spawn again
            // does not lose it.
            spawn.mobTemplate[i] = templateOf(spawn.mobTemplateID[i]);
            spawn.alternateMobTemplateID[i] = props.Int(SlotKey(AlternateKey, i));
            spawn.alternateMobTemplate[i] = templateOf(spawn.alternateMobTemplateID[i]);
        }
        return spawn;
    }

    /// <summary>None, with the player told why, when an hour is no number.</summary>
    public Props? Write(MobSpawn spawn, Vector3 position, Quaternion orientation, string pathName = "")
    {
        // Both hours are checked before anything is built, so a bad one yields no half-filled
        // message. The test stops at the first failure: with both hours wrong, only the start hour
        // is reported.
        if (!TypedNumber.TryRead(spawn.spawnActiveStartHour, "Start hour", out int startHour)
            || !TypedNumber.TryRead(spawn.spawnActiveEndHour, "End hour", out int endHour))
        {
            return null;
        }
        // The place comes from the arguments and not from the spawn, so the caller decides which
        // position is saved.
        var props = new Props
        {
            ["playerOid"] = ClientAPI.GetPlayerOid(),
            ["markerID"] = spawn.ID,
            ["loc"] = position,
            ["orient"] = orientation,
        };
        WriteSlots(props, MainKey, spawn.mobTemplateID);
        props["respawnTime"] = spawn.respawnTime;
        if (full)
            props["respawnTimeMax"] = spawn.respawnTimeMax;
        props["despawnTime"] = spawn.despawnTime;
        props["numSpawns"] = 1;
        props["spawnRadius"] = spawn.spawnRadius;
        props["spawnActiveStartHour"] = startHour;
        props["spawnActiveEndHour"] = endHour;
        WriteSlots(props, AlternateKey, spawn.alternateMobTemplateID);
        // The cast drops the fraction: a radius of 7.9 is sent as 7.
        props["roamRadius"] = (int)spawn.roamRadius;
        props["merchantTable"] = spawn.merchantTable;
        WritePath(props, spawn, pathName);
        props["pickupItem"] = spawn.pickupItemID;
        props["isChest"] = spawn.isChest;
        props["domeID"] = -1;
        return WriteOffers(props, spawn);
    }

    /// <summary>
    /// The first slot has no number and the others count from 2: index 0 gives "mobTemplate", index
    /// 1 "mobTemplate2" and index 4 "mobTemplate5".
    /// </summary>
    static string SlotKey(string key, int index) => index == 0 ? key : $"{key}{index + 1}";

    static Props WriteOffers(Props props, MobSpawn spawn)
    {
        // These two counts come before both of their lists.
        props["startsQuestsCount"] = props["endsQuestsCount"] = 0;
        return props
            .SetList("startsQuestsCount", spawn.startsQuests, (to, i, id) => to[$"startsQuest{i}ID"] = id)
            .SetList("endsQuestsCount", spawn.endsQuests, (to, i, id) => to[$"endsQuest{i}ID"] = id)
            .SetList("startsDialoguesCount", spawn.startsDialogues, (to, i, id) => to[$"startsDialogue{i}ID"] = id)
            .SetList("otherActionsCount", "otherAction", spawn.otherActions);
    }

    /// <summary>
    /// An empty slot is sent as -1 and not left out, so each slot of the form has its key in the
    /// message.
    /// </summary>
    void WriteSlots(Props props, string key, int[] ids)
    {
        for (int i = 0; i < Slots; i++)
            props[SlotKey(key, i)] = ids[i];
    }

    void WritePath(Props props, MobSpawn spawn, string pathName)
    {
        props["patrolPath"] = spawn.patrolPath;
        props["patrolPointsCount"] = spawn.patrolPoints.Count;
        if (full)
            props["patrolPointName"] = pathName;
        // The points are numbered from 0 in path order, so the second one goes under
        // patrolPoint1x, patrolPoint1y and so on.
        foreach ((int i, PatrolPoint point) in spawn.patrolPoints.Index())
        {
            // The coordinates are taken from the marker at this moment, so a point that was
            // dragged after it was added is sent where it now stands.
            props[$"patrolPoint{i}x"] = point.marker.Position.X;
            props[$"patrolPoint{i}y"] = point.marker.Position.Y;
            props[$"patrolPoint{i}z"] = point.marker.Position.Z;
            props[$"patrolPoint{i}linger"] = point.lingerTime;
        }
        props["patrolPointsTravelReverse"] = spawn.travelReverse;
    }
}
