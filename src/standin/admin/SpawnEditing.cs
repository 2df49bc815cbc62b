/*
 * Handles the requests of players who may build: lists for the editors' menus, markers of the
 * spawns in a scene, and making, changing and deleting spawns. OnBuilding checks the right, and
 * OnSpawn adds to it the lookup of the spawn by markerID. Read lays a request over an earlier plan
 * and gives a new one, or null after telling the player why. Spawns carries the plan out, and
 * Confirm reports the result in the form that the player's editor takes.
 */
namespace Vorlesk.StandIn;

/// <summary>Answers the two spawn editors.</summary>
public sealed class SpawnEditing : Feature
{
    Spawns Spawns => field ??= World.Feature<Spawns>();

    protected internal override void SetUp()
    {
        // One message goes out for each kind in a list such as "mob,quests"; a kind that SendList
        // does not know gets none.
        OnBuilding("mob.GET_TEMPLATES", (player, request) =>
            Array.ForEach(request.String("type").Split(','), kind => SendList(player, kind)));
        OnBuilding("zv.VIEW_MARKERS", (player, _) => SendMarkers(player));
        OnSpawn("zv.REQUEST_SPAWN_DATA", (player, spawn, _) => player.Send("spawn_data", DataOf(spawn)));
        OnBuilding("mob.CREATE_MOB_SPAWN", (player, request) =>
        {
            // A new spawn is read over a default plan that has only the scene, so what the request
            // lacks takes the defaults of SpawnPlan.
            if (Read(player, request, new() { Scene = player.Scene.Name }) is { } plan)
                Confirm(player, "spawn_marker_added", MarkerOf(Spawns.Create(plan)));
        });
        OnSpawn("zv.EDIT_SPAWN_MARKER", (player, spawn, request) =>
        {
            if (Read(player, request, spawn.Plan) is { } plan)
                Spawns.Change(spawn, plan);
            // Sent after a refused edit too: the marker then carries the old plan, which still
            // holds.
            Confirm(player, "spawn_marker_added", MarkerOf(spawn));
        });
        OnSpawn("zv.DELETE_SPAWN_MARKER", (player, spawn, _) =>
        {
            Spawns.Delete(spawn);
            Confirm(player, "spawn_marker_deleted", new() { ["spawnID"] = spawn.Id });
        });
        OnBuilding("zv.CREATE_MOB", (player, _) => Talk.Inform(player, "The stand-in keeps no templates but its own."));
    }

    /// <summary>
    /// The aggro radius comes from the living creature and not from the plan, so a spawn without a
    /// creature shows 0.
    /// </summary>
    static Props MarkerOf(Spawn spawn) => new()
    {
        ["markerID"] = spawn.Id,
        ["markerLoc"] = spawn.Plan.Position,
        ["markerOrient"] = spawn.Plan.Rotation,
        ["markerRoamRadius"] = spawn.Plan.Numbers["roamRadius"],
        ["markerAggroRadius"] = spawn.Creature?.Is("aggressive") == true ? (int)Creatures.NoticeRange : 0,
    };

    /// <summary>
    /// With the prefix "quest" the first row fills quest_0Id and quest_0Title, both through one
    /// tuple assignment.
    /// </summary>
    static Props Titles(string prefix, IEnumerable<(int Id, string Title)> rows, string countKey = "numTemplates") =>
        new Props().SetList(countKey, rows, (props, i, row) => (props[$"{prefix}_{i}Id"], props[$"{prefix}_{i}Title"]) = row);

    static void WriteTemplate(Props props, int i, KeyValuePair<int, Creature> template)
    {
        Creature kind = template.Value;
        props[$"mob_{i}Name"] = kind.Name;
        props[$"mob_{i}ID"] = template.Key;
        props[$"mob_{i}SubTitle"] = kind.Properties.String("subTitle", "");
        props[$"mob_{i}Species"] = kind.Properties.String("species", "");
        props[$"mob_{i}Subspecies"] = "";
        props[$"mob_{i}Level"] = kind.Stat(Stats.Level);
        props[$"mob_{i}Attackable"] = kind.Is(Stats.Attackable);
        props[$"mob_{i}Faction"] = SpawnPlan.None;
        props[$"mob_{i}MobType"] = kind.Stat("mobType");
        props[$"mob_{i}Scale"] = 1f;
        props.SetList($"mob_{i}NumDisplays", $"mob_{i}Display", [kind.Model]);
    }

    static List<object?> Boxed<T>(List<T> values) => [.. values.Cast<object?>()];

    static VillagerRole ReadRole(Props request, VillagerRole before)
    {
        // The presence of the count key decides: without startsQuestsCount the old list stays, and
        // with it the rows of the request replace the whole list.
        List<int> Ids(string kind, List<int> kept) => request.ContainsKey($"{kind}sCount")
            ? request.Rows($"{kind}sCount", $"{kind}#*").ConvertAll(row => row.Int("ID"))
            : kept;
        // Lines is not read here, as Spawns takes a creature's lines from its template.
        return new()
        {
            StartsQuests = Ids("startsQuest", before.StartsQuests),
            EndsQuests = Ids("endsQuest", before.EndsQuests),
            StartsDialogues = Ids("startsDialogue", before.StartsDialogues),
            MerchantTable = request.Int("merchantTable", before.MerchantTable),
            OtherActions = request.ContainsKey("otherActionsCount")
                ? request.List<string>("otherActionsCount", "otherAction")
                : before.OtherActions,
        };
    }

    void OnBuilding(string subtype, Action<Player, Props> handle) => OnExtension(subtype, (player, request) =>
    {
        if (World.Feature<Rights>().MayBuild(player))
            handle(player, request);
        else
            Rights.Refuse(player);
    });

    /// <summary>
    /// Goes through OnBuilding, so a player without the right is refused before the spawn is looked
    /// up.
    /// </summary>
    void OnSpawn(string subtype, Action<Player, Spawn, Props> handle) => OnBuilding(subtype, (player, request) =>
    {
        if (Spawns.All.TryGetValue(request.Int("markerID"), out Spawn? spawn))
            handle(player, spawn, request);
        else
            Talk.Inform(player, "There is no such spawn.");
    });

    void SendList(Player player, string kind)
    {
        switch (kind)
        {
            case "mob":
                player.Send("mobTemplates", new Props().SetList("numTemplates", Spawns.Templates, WriteTemplate));
                break;
            case "quests":
                IEnumerable<QuestRow> quests = World.Feature<QuestTable>().Rows;
                player.Send("questTemplates", Titles("quest", quests.Select(row => (row.Id, row.Title))));
                break;
            case "dialogues":
                IEnumerable<DialogueRow> dialogues = World.Feature<Conversations>().Dialogues.Values;
                player.Send("dialogueTemplates", Titles("dialogue", dialogues.Select(row => (row.Id, row.Title))));
                break;
            case "merchantTables":
                IEnumerable<MerchantTable> tables = World.Feature<Merchants>().Tables.Values;
                player.Send("merchantTables", Titles("merchant", tables.Select(row => (row.Id, row.Title))));
                break;
            case "patrol":
                player.Send("patrolPoints", Titles("patrol", Spawns.Routes.Select(row => (row.Id, row.Name)), "numPatrols"));
                break;
        }
    }

    void SendMarkers(Player player) => player.Send("add_visible_spawn_marker", new Props().SetList(
        "numMarkers", Spawns.All.Values.Where(spawn => spawn.Plan.Scene == player.Scene.Name), (props, i, spawn) =>
        {
            // The keys of a marker get the index behind them, such as markerID_0.
            foreach ((string key, object? value) in MarkerOf(spawn))
                props[$"{key}_{i}"] = value;
        }));

    /// <summary>The workshop's editor hears only whole lists.</summary>
    void Confirm(Player player, string subtype, Props change)
    {
        if (player.Scene == WorldScene.Workshop)
            SendMarkers(player);
        else
            player.Send(subtype, change);
    }

    Props DataOf(Spawn spawn)
    {
        SpawnPlan plan = spawn.Plan;
        var data = new Props
        {
            ["spawnID"] = spawn.Id,
            ["patrolPath"] = plan.Route?.Id ?? SpawnPlan.None,
            ["merchantTable"] = plan.Role.MerchantTable,
            ["isChest"] = plan.IsChest,
            ["startsQuests"] = Boxed(plan.Role.StartsQuests),
            ["endsQuests"] = Boxed(plan.Role.EndsQuests),
            ["startsDialogues"] = Boxed(plan.Role.StartsDialogues),
            ["otherActions"] = Boxed(plan.Role.OtherActions),
        };
        // Read looks the numbers up under these same keys, so a renamed key changes both what is
        // sent and what is understood.
        foreach ((string key, int number) in plan.Numbers)
            data[key] = number;
        // The plan holds names, and the message needs this run's numbers. An empty slot goes out
        // as -1, which no template has, so Read clears the slot when it comes back.
        foreach (string slot in SpawnPlan.Slots)
            data[slot] = Spawns.IdOfTemplate(plan.Templates.GetValueOrDefault(slot));
        return data;
    }

    /// <summary>What the request lacks stays as it was. None, with the player told why, for a spawn that cannot be.</summary>
    SpawnPlan? Read(Player player, Props request, SpawnPlan before)
    {
        // A copy, since the earlier plan's dictionary must stay whole if the request is refused
        // below.
        Dictionary<string, string> templates = new(before.Templates);
        foreach (string slot in SpawnPlan.Slots.Where(request.ContainsKey))
        {
            if (Spawns.Templates.TryGetValue(request.Int(slot), out Creature? kind))
                templates[slot] = kind.Name;
            else
                templates.Remove(slot);
        }
        // Alternate templates alone are not enough, because Spawns.Realise picks from the main
        // slots only.
        if (!SpawnPlan.MainSlots.Any(templates.ContainsKey))
        {
            player.Refuse("A spawn needs a template");
            return null;
        }
        Vector3 position = request.ContainsKey("loc") ? request.Vector("loc") : before.Position;
        // The scene is the earlier plan's, so an edit cannot move a spawn to another scene.
        if (!WorldScene.Named(before.Scene).Contains(position))
        {
            player.Refuse("That place is outside the world");
            return null;
        }
        // ReadRoute may add a route to the saved book, so this must come after both refusals.
        // Numbers goes over the earlier plan's keys, so a number that the plan does not have is
        // not taken from the request.
        return before with
        {
            Position = position,
            Rotation = request.Get("orient", before.Rotation).Normalized,
            Templates = templates,
            Numbers = before.Numbers.ToDictionary(number => number.Key, number => request.Int(number.Key, number.Value)),
            IsChest = request.Bool("isChest", before.IsChest),
            Role = ReadRole(request, before.Role),
            Route = ReadRoute(request, before.Route),
        };
    }

    PatrolRoute? ReadRoute(Props request, PatrolRoute? before)
    {
        // Drawn points win over a patrolPath in the same request, and make a new route each time
        // they are sent.
        if (request.Int("patrolPointsCount", 0) > 0)
        {
            List<PatrolStop> stops = request.Rows("patrolPointsCount", "patrolPoint#*")
                .ConvertAll(row => new PatrolStop(new(row.Float("x"), row.Float("y"), row.Float("z")), row.Int("linger")));
            string name = request.String("patrolPointName", "") is { Length: > 0 } typed ? typed : "Unnamed path";
            return Spawns.AddRoute(name, stops, request.Bool("patrolPointsTravelReverse", false));
        }
        int id = request.Int("patrolPath", before?.Id ?? SpawnPlan.None);
        // An unchanged id keeps the earlier route without a search. Another is looked up, and one
        // that no route has, such as -1, gives null and takes the spawn off its path.
        return id == before?.Id ? before : Spawns.Routes.FirstOrDefault(route => route.Id == id);
    }
}
