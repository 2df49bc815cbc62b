/*
 * Holds the crafting grid for the current station and keeps the server informed of it. The setters
 * change a slot or an extra item and report through SendGridUpdated, while CraftItem and
 * CraftItemBook both end in SendCraft. OnStart claims the single instance, fills the grid with
 * empty slots and only then subscribes to messages and events. OnUpdate drops a station or node
 * that the player has walked away from. New bag contents pass through FollowBags, which renews the
 * items in the slots, and leaving the world runs Forget.
 */
namespace Zuvan;

/// <summary>One slot of the crafting grid, or one cell of a blueprint.</summary>
[Shared]
public sealed class CraftingComponent
{
    /// <summary>
    /// Null marks an empty slot, whose count is still 1.
    /// </summary>
    public ZuvanInventoryItem? item;
    public int count = 1;
}

/// <summary>How a known recipe lies in the grid. A row has only its filled cells.</summary>
public sealed record Blueprint(int recipeID, int recipeItemID, string station, List<List<CraftingComponent>> slots);

/// <summary>The crafting manager: the current station, its grid, and the requests and answers of every craft.</summary>
public sealed partial class Crafting : Component
{
    /// <summary>How far, in metres, the player may be from the station.</summary>
    public const float StationReach = 5;

    /// <summary>
    /// Stands for "no identifier" both in the fields here and in the messages to the server.
    /// </summary>
    const int None = -1;
    const string CraftRequest = "crafting.CRAFT_ITEM";

    /// <summary>
    /// The length of one side: 3 gives 9 slots. The slots are made by EmptyGrid, so a new size
    /// needs ClearGrid after it, or the size that is sent will not fit the number of slots.
    /// </summary>
    public int gridSize = 3;
    public bool showAllSkills, showAllKnownSkills;

    /// <summary>
    /// CraftItem sends this recipeID. CraftItemBook has a parameter of the same name that hides it.
    /// </summary>
    public int recipeID = None, recipeItemID = None;
    public string recipeName = "";
    public ZuvanInventoryItem? dye, essence;
    public readonly List<Blueprint> blueprints = [];

    readonly List<CraftingComponent> gridItems = [];
    List<ZuvanInventoryItem> resultItems = [];

    public static Crafting? Instance => Singleton<Crafting>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static Crafting Required => Singleton<Crafting>.Required;

    /// <summary>
    /// A view of the live list: EmptyGrid replaces the slot objects in it, so a slot held from
    /// before is no longer part of the grid.
    /// </summary>
    public IReadOnlyList<CraftingComponent> GridItems => gridItems;

    /// <summary>What the server says that the grid could make.</summary>
    public IReadOnlyList<ZuvanInventoryItem> ResultItems => resultItems;

    public ZuvanInventoryItem? RecipeItem { get; private set; }

    public string StationType { get; set; } = "None";

    public SceneObject? Station { get => field.OrNone; set; }

    /// <summary>The name of the effect of the last station that had one.</summary>
    public string? CoordEffect { private get; set; }

    public bool GetShowAllSkills => showAllSkills;

    public bool GetShowAllKnownSkills => showAllKnownSkills;

    /// <summary>
    /// The position runs from 0 to the number of slots less one, and anything else throws. With
    /// send off, several slots can be changed and then reported by one message.
    /// </summary>
    public void SetGridItem(int gridPos, ZuvanInventoryItem? item, bool send)
    {
        gridItems[gridPos].item = item;
        gridItems[gridPos].count = item?.count ?? 1;
        if (send)
            SendGridUpdated();
    }

    public void SetRecipeItem(ZuvanInventoryItem? item)
    {
        RecipeItem = item;
        SendGridUpdated();
    }

    public void SetDye(ZuvanInventoryItem? item)
    {
        dye = item;
        SendGridUpdated();
    }

    public void SetEssence(ZuvanInventoryItem? item)
    {
        essence = item;
        SendGridUpdated();
    }

    public void ClearGrid()
    {
        // The items must be reset while the slots still hold them, since EmptyGrid drops the
        // references. The events follow the emptying so that listeners read the empty grid.
        gridItems.ForEach(slot => slot.item?.ResetUseCount());
        EmptyGrid();
        ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingGridUpdate);
        ZuvanEventSystem.DispatchEvent(ClientEvents.InventoryUpdate);
    }

    /// <summary>
    /// Sends every slot in order, so the places are kept: in a grid of 3 by 3 with only template 12
    /// in the middle, the fifth of nine identifiers is 12 and the others are -1.
    /// </summary>
    public void SendGridUpdated() => NetworkAPI.SendForPlayer("crafting.GRID_UPDATED", new Props
    {
        ["gridSize"] = gridSize,
        ["componentIDs"] = gridItems.ConvertAll<object?>(slot => slot.item?.templateId ?? None),
        ["componentCounts"] = gridItems.ConvertAll<object?>(slot => slot.count),
        ["stationType"] = StationType,
        ["recipeItemID"] = RecipeItem?.templateId ?? None,
    });

    /// <summary>Crafts what lies in the grid.</summary>
    public void CraftItem() => SendCraft([], recipeID, gridItems.FindAll(slot => slot.item is not null));

    /// <param name="itemOid">The item that is upgraded, or -1.</param>
    public void CraftItemBook(int recipeID, int count, long itemOid, CraftingSource source)
    {
        // The component list goes out empty, so the request rests on the recipe. SendCraft adds
        // its own entries to the same Props, so these keys must differ from those it sets.
        ZuvanLogger.LogInfoMessage("Got Message CraftItemBook");
        var order = new Props { ["itemOid"] = itemOid, ["source"] = source.Id, ["sourceType"] = source.Type, ["count"] = count };
        Guarded(() => SendCraft(order, recipeID, []));
        ZuvanLogger.LogInfoMessage("CraftItemBook End");
    }

    /// <summary>Asks for the blueprints of those of the player's recipes that have none yet.</summary>
    public void RecipesPropertyHandler(ZuvanObjectNode sender, PropertyChangeEventArgs args)
    {
        if (sender is not ZuvanPlayer)
            return;
        Log.Info($"Got player recipes property change: {sender.GetProperty(KnownRecipes.Property)}");
        var known = new KnownRecipes();
        known.Read();
        // Except also drops duplicates. With recipes 3, 5, 5 and 8 known and a blueprint for 5, it
        // asks for 3 and 8.
        List<int> missing = [.. known.Ids.Except(blueprints.Select(blueprint => blueprint.recipeID))];
        NetworkAPI.SendForPlayer("crafting.GET_BLUEPRINTS", new Props().SetList("numRecipes", "recipe", missing));
    }

    protected override void OnStart()
    {
        // An instance that fails the claim subscribes to nothing, so it handles no message a
        // second time.
        if (!Singleton<Crafting>.Claim(this))
            return;
        EmptyGrid();
        this.ListenToServer("CraftingGridMsg", HandleCraftingGridResponse);
        this.ListenToServer("CraftingMsg", HandleCraftingMessage);
        this.ListenToServer("BlueprintMsg", HandleBlueprintMessage);
        ListenForResources();
        this.Listen(ClientEvents.InventoryUpdate, FollowBags);
        this.ListenForLeavingWorld(Forget);
    }

    protected override void OnUpdate()
    {
        CloseDistantStation();
        LeaveDistantNode();
    }

    static void Guarded(Action work) => MessageGuard.Run(fault => $"Got Exeption {fault.Message}\n\n{fault.StackTrace}", work);

    /// <summary>
    /// Without a player object the answer is false, so nothing is closed then. A distance equal to
    /// the reach still counts as near.
    /// </summary>
    static bool IsPlayerBeyond(float reach, SceneObject thing) =>
        ClientAPI.GetPlayerObject() is { } player && Vector3.Distance(player.Position, thing.Position) > reach;

    void SendCraft(Props request, int recipe, List<CraftingComponent> filled)
    {
        request["gridSize"] = gridSize;
        // Unlike SendGridUpdated, this names the item objects themselves, not their templates, and
        // sends no places. An item without an identifier goes as 0.
        request["components"] = filled.ConvertAll<object?>(slot => slot.item?.itemId?.ToLong() ?? 0);
        request["componentCounts"] = filled.ConvertAll<object?>(slot => slot.count);
        request["RecipeId"] = recipe;
        request["stationType"] = StationType;
        request["recipeItemID"] = RecipeItem?.templateId ?? None;
        request["coordEffect"] = CoordEffect;
        NetworkAPI.SendForPlayerOnce(CraftRequest, request);
    }

    void EmptyGrid()
    {
        gridItems.Clear();
        gridItems.AddRange(Enumerable.Range(0, gridSize * gridSize).Select(_ => new CraftingComponent()));
        // A new list, not a cleared one, so a caller that still holds the earlier ResultItems
        // keeps its contents.
        resultItems = [];
        dye = essence = RecipeItem = null;
        recipeItemID = None;
    }

    /// <summary>Each snapshot of the bags brings new item objects.</summary>
    void FollowBags()
    {
        // Looks each item up again by its identifier. One that has left the bags empties its slot,
        // but the slot's count stays as it was set.
        foreach (CraftingComponent slot in gridItems)
            slot.item = slot.item is { } held ? Inventory.Instance?.GetInventoryItem(held.itemId) : null;
        if (Station is not null)
            SendGridUpdated();
        // Only the grid's event is sent, as InventoryUpdate would lead back into this method.
        if (resultItems.Count > 0)
            ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingGridUpdate);
    }

    void CloseDistantStation()
    {
        if (Station is not { } station || !IsPlayerBeyond(StationReach, station))
            return;
        // Comes before Station is set to null: ClearGrid raises InventoryUpdate, and FollowBags
        // reports the emptied grid only while there is a station.
        ClearGrid();
        station.Send(nameof(CraftingStation.CloseStation));
        Station = null;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseCraftingStation);
    }

    /// <summary>
    /// EmptyGrid leaves recipeID and recipeName alone, so they are reset here. No event or message
    /// is sent.
    /// </summary>
    void Forget()
    {
        EmptyGrid();
        blueprints.Clear();
        recipeID = None;
        recipeName = "";
        CoordEffect = null;
        ForgetResources();
    }
}
