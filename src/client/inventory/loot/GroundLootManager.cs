/*
 * Turns the server's list of ground loot into models and labels near the player.
 * HandleLootGroundUpdate adds and removes entries of items, while the routine from checkRange
 * compares their distances, lets TrySpawn make what is near and Despawn remove what is far. All
 * three tables go by loot id: items has what is listed, itemsSpawned what has a model, and
 * itemsLocation the cells reserved for those models. Despawn must keep the last two in step, or
 * cells would stay taken by items that are gone.
 */
namespace Zuvan;

/// <summary>An item that the server lists as lying on the ground.</summary>
public sealed record GroundItem(long id, Vector3 loc, int templateId, int stack, long ownerOid)
{
    /// <summary>The owner of an item that anyone may take.</summary>
    public const long Anyone = -1;
}

/// <summary>Keeps the server's list of the items on the ground, and shows those that are near the player.</summary>
public sealed partial class GroundLootManager : Component
{
    public const string CanvasTag = "ItemUI";

    /// <summary>
    /// Where the downward ray for the ground starts. Ground above this height is not found.
    /// </summary>
    const float RayHeight = 9999;
    const int LongestLogLine = 10_000;

    public readonly OrderedDictionary<long, GroundItem> items = [];
    public readonly OrderedDictionary<long, GroundItemDisplay> itemsSpawned = [];
    public readonly GroundCells itemsLocation = new();

    public LayerMask groundLayers = LayerMask.Of(0);
    /// <summary>
    /// Between distanceMaxSpawn and distanceToDespawn an item stays as it is. With 10 and 15, an
    /// item at 12 keeps its model if it has one, but does not get a new one.
    /// </summary>
    public float distanceToHideText = 10, distanceToDespawn = 10, distanceMaxSpawn = 10;
    public float secondsToCheckSpawn = 0.5f;
    public float gridSize = 0.5f;
    public float spawnOverTheTerrain = 0.2f;

    public GroundItemDisplayUGUI itemUiPrefab = null!;

    /// <summary>Where the labels go. Nothing is shown in a scene without one.</summary>
    public SceneObject? itemCanvas;

    public static GroundLootManager? Instance => Singleton<GroundLootManager>.Instance;

    /// <summary>The list is always complete: what it lacks is gone.</summary>
    public void HandleLootGroundUpdate(Props props)
    {
        if (ZuvanLogger.logLevel <= LogLevel.Debug)
            LogMessage(props);
        List<GroundItem> listed = props.Rows("num", "i#*").ReadEach(row => new GroundItem(
            row.Oid("id").ToLong(), row.Vector("loc"), row.Int("tid"), row.Int("s"), row.Long("owner")));

        // Starts with every known id, and the loop crosses off those that are listed. What remains
        // is no longer on the ground. Being a copy, it also allows items to change while it is
        // read.
        HashSet<long> gone = [.. items.Keys];
        foreach (GroundItem item in listed)
        {
            gone.Remove(item.id);
            // A new item is only recorded here; its model comes from a later pass of
            // ShowItemsInRange.
            if (!items.TryAdd(item.id, item))
                itemsSpawned.GetValueOrDefault(item.id).OrNone?.UpdateText(item.templateId, item.ownerOid);
        }

        foreach (long id in gone)
        {
            Despawn(id);
            items.Remove(id);
        }
    }

    public IEnumerator<Wait> checkRange(float f) => Routine.Every(f, ShowItemsInRange);

    /// <summary>0 where there is no ground.</summary>
    public float GetTerrainHeight(Vector3 position) =>
        Physics.CastRay(new Ray(position with { Y = RayHeight }, -Vector3.Up), out CastHit hit, Physics.Unlimited, groundLayers)
            ? hit.Point.Y
            : 0;

    public void OnSceneLoaded(string scene)
    {
        if (scene is "Login" or "CharacterSelection")
        {
            items.Clear();
            itemsSpawned.Clear();
            itemsLocation.Clear();
        }

        // A canvas that is still there is kept. Otherwise the loaded scene is searched, as
        // TrySpawn makes nothing without one.
        itemCanvas = itemCanvas.OrNone ?? Scenes.FindTagged(CanvasTag);
    }

    protected override void OnStart()
    {
        // A second manager leaves before it starts a routine or listens to the server, so no list
        // is handled twice.
        if (!Singleton<GroundLootManager>.Claim(this))
        {
            Destroy();
            return;
        }

        StartRoutine(checkRange(secondsToCheckSpawn));
        this.ListenToServer("LootGroundUpdate", HandleLootGroundUpdate);
        Scenes.Loaded.Add(OnSceneLoaded);
        if (useCoroutineToCheckLabels)
            StartRoutine(checkLabels(secondsToCheckLabels));
    }

    static void LogMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleLootGroundUpdate");
        string keys = " [ ";
        foreach ((string key, object? value) in props.Where(entry => !entry.Key.Contains("icon2")))
        {
            keys += $" ; {key} => {value}\n";
            // Long messages are logged in pieces. The length is checked after an entry is added,
            // so a piece can exceed the limit by part of that entry.
            if (keys.Length <= LongestLogLine)
                continue;
            ZuvanLogger.LogDebugMessage($"HandleLootGroundUpdate: keys:{keys}");
            keys = "";
        }

        ZuvanLogger.LogDebugMessage($"HandleLootGroundUpdate: keys:{keys}");
    }

    /// <summary>Makes at most one model, which spreads the cost of a large heap over several passes.</summary>
    void ShowItemsInRange()
    {
        Vector3 player = ClientAPI.GetPlayerObject()?.GameObject?.Position ?? Vector3.Zero;
        bool made = false;
        foreach (GroundItem item in items.Values)
        {
            float distance = Vector3.Distance(item.loc, player);
            if (distance > distanceToDespawn)
            {
                // Despawn does not touch items, so it can be called while this loop goes over
                // them.
                Despawn(item.id);
            }
            else if (distance < distanceMaxSpawn)
            {
                // Only a success counts, so an item without a usable model does not use up the
                // pass. At 0.5 seconds a pass, 20 new items take about 10 seconds to appear.
                if (!made && !itemsSpawned.ContainsKey(item.id))
                    made = TrySpawn(item);
                GroundItemDisplay? display = itemsSpawned.GetValueOrDefault(item.id).OrNone;
                if (distance < distanceToHideText)
                    display?.ShowText();
                else
                    display?.HideText();
            }
        }
    }

    /// <summary>
    /// Returns false when the definition, the model or the canvas is missing. These checks come
    /// before Reserve, so a failed try leaves no cell taken, and the next pass tries again.
    /// </summary>
    bool TrySpawn(GroundItem item)
    {
        if (ZuvanPrefabManager.Instance?.GetItemTemplateByID(item.templateId) is not { groundPrefab: { Length: > 0 } model })
            return false;
        string path = TemplateName.AsKey(model);
        if (Resources.Load<SceneObject>(path) is not { } template || template.Get<GroundItemDisplay>() is null)
        {
            Log.Error($"item prefab is null model: {path}");
            return false;
        }

        if (itemCanvas.OrNone is not { } canvas)
            return false;
        Vector3 wanted = item.loc / gridSize;
        // The casts cut towards zero. With a grid of 0.5, x 3.7 becomes 7.4, then cell 7, and so
        // 3.5 in the world.
        GroundCell cell = itemsLocation.Reserve(new((int)wanted.X, (int)wanted.Y, (int)wanted.Z), item.id);
        Vector3 destination = new Vector3(cell.X, cell.Y, cell.Z) * gridSize;
        // The cell's Y only tells cells apart. The height comes from the ground at the final X and
        // Z, since the item may have been moved to a neighbouring cell.
        destination.Y = GetTerrainHeight(destination) + spawnOverTheTerrain;

        GroundItemDisplay display = template.Clone(destination, Quaternion.Identity).Require<GroundItemDisplay>();
        itemsSpawned[item.id] = display;
        display.uiElement = itemUiPrefab.Clone(canvas);
        display.uiElement.groundItemDisplay = display;
        // Comes last, because Setup writes the item's name into the label that was attached just
        // above.
        display.Setup(item, cell, destination);
        return true;
    }

    void Despawn(long lootId)
    {
        // An item without a model is passed over, so callers need not check first.
        if (!itemsSpawned.Remove(lootId, out GroundItemDisplay? display))
            return;
        itemsLocation.Free(display.gridLoc, lootId);
        // The display may have gone with its scene already. Its cell is freed all the same, and
        // only the destroying is left out.
        display.OrNone?.Owner.Destroy();
    }
}
