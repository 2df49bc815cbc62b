/*
 * Turns the server's crafting messages into the state of the grid, the list of blueprints and
 * client events. HandleCraftingGridResponse replaces the grid's recipe and results through
 * ReadGrid, HandleCraftingMessage follows one craft from start to end, and HandleBlueprintMessage
 * adds to the known plans. All three find items by template number through ItemOf, directly or
 * through their helpers, where None means no item.
 */
namespace Zuvan;

// What the server says of the grid, of a craft and of blueprints.
public sealed partial class Crafting
{
    /// <summary>The first argument of the event for a finished craft that could have gone either way.</summary>
    public const string Succeeded = "success", Failed = "fail";

    public void HandleCraftingGridResponse(Props props)
    {
        ZuvanLogger.LogInfoMessage("Got Message HandleCraftingGridResponse");
        Guarded(() => ReadGrid(props));
        ZuvanLogger.LogInfoMessage("Got Message HandleCraftingGridResponse End");
    }

    public void HandleCraftingMessage(Props props)
    {
        string stage = props.String("PluginMessageType");
        // Every stage but the start ends the wait for the craft request, even a stage the switch
        // does not know.
        if (stage != "CraftingStarted")
            NetworkAPI.EndWait(CraftRequest);
        switch (stage)
        {
            // A start with a time of 0 or less matches no case, so the wait is neither prolonged
            // nor ended and no task begins.
            case "CraftingStarted" when props.Int("creationTime") is > 0 and int seconds:
                NetworkAPI.ProlongWait(CraftRequest, seconds);
                PlayerTask.Start(seconds);
                break;
            case "CraftingCompleted":
                AnnounceResults(props);
                break;
            case "CraftingFailed":
                string reason = props.String("ErrorMsg");
                ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, reason);
                ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingFailed, reason);
                break;
            case "CraftingInterrupted":
                ZuvanLogger.LogDebugMessage("Crafting was interrupted");
                PlayerTask.Interrupt();
                ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingFailed, "");
                break;
        }

        ZuvanLogger.LogDebugMessage("Got A Crafting Message!");
    }

    /// <summary>
    /// Plans are appended, so those from earlier messages stay in the list.
    /// </summary>
    public void HandleBlueprintMessage(Props props) => blueprints.AddRange(props.Rows("numBlueprints", "*#").ConvertAll(plan =>
        new Blueprint(plan.Int("recipeID"), plan.Int("recipeItemID"), plan.String("station"), ReadLayout(props, plan))));

    static ZuvanInventoryItem? ItemOf(int template) => template == None ? null : Inventory.Required.GetItemByTemplateID(template);

    /// <summary>
    /// Reads a plan's rows, then each row's columns. Cells holding None are dropped, so a row may
    /// be shorter than its numColumns: 5, None, 7 gives two components.
    /// </summary>
    static List<List<CraftingComponent>> ReadLayout(Props props, MessageRow plan) =>
        props.Rows(plan.Key("numRows"), $"*{plan.Index}_#").ConvertAll(row => props
            .List<int>(row.Key("numColumns"), $"{row.Key("item")}_")
            .FindAll(template => template != None)
            .ConvertAll(template => new CraftingComponent { item = ItemOf(template) }));

    static void AnnounceResults(Props props)
    {
        // Without a "failed" entry the outcome is empty and the event carries no template. With
        // failed = false and the items 12 and 40, two events go out: "success", "12" and
        // "success", "40".
        string outcome = !props.ContainsKey("failed") ? "" : props.Bool("failed") ? Failed : Succeeded;
        foreach (int template in props.Rows("num", "item#*").ConvertAll(row => row.Int("Id")))
        {
            // An unknown template raises no event, and the others are still announced.
            if (ItemOf(template) is not null)
                ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingSuccess, outcome, outcome == "" ? "" : $"{template}");
        }
    }

    /// <summary>
    /// None and unknown templates both throw, since a result without an item cannot be shown.
    /// </summary>
    static ZuvanInventoryItem ReadResult(MessageRow row)
    {
        ZuvanInventoryItem result = ItemOf(row.Int("resultItem"))
            ?? throw new PropertyException(row.Key("resultItem"), "names an unknown item");
        result.count = row.Int("resultItemCount");
        return result;
    }

    void ReadGrid(Props props)
    {
        int recipe = props.Int("recipeID"), recipeItem = props.Int("recipeItem");
        string name = props.String("recipeName");
        // A bad result row throws here, before any field has changed, so the grid keeps its former
        // recipe and results.
        resultItems = props.Rows("numResults", "*#").ConvertAll(ReadResult);
        recipeID = recipe;
        recipeName = name;
        recipeItemID = recipeItem;
        RecipeItem = ItemOf(recipeItem);
        // Raised last, so that listeners find the recipe and its results already in step.
        ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingGridUpdate);
    }
}
