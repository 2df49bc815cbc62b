/*
 * Opens, fills and closes the crafting window on client events, and passes the craft order to the
 * Crafting manager. newCraft picks the mode: the grid mirrors the manager's GridItems and
 * ResultItems, while the book works from recipeSelected and the count. CraftingStart leads to
 * ShowStation, through OnShow if the window was closed. OnHide undoes it all, down to the
 * manager's grid and station.
 */
namespace Zuvan;

/// <summary>The window of a crafting station: either a grid that items are laid into, or a book of recipes.</summary>
public sealed partial class UGUICraftingPanel : ZuvanWindow
{
    /// <summary>It is the recipe book, and not the grid.</summary>
    public bool newCraft;

    public Button craftButton = null!;

    /// <summary>Switched on and off with the window.</summary>
    public SceneObject? panel;

    public readonly List<UGUICraftingSlot> craftingSlots = [];
    public readonly List<UGUIItemDisplay> resultSlots = [];

    public static UGUICraftingPanel? Instance => Singleton<UGUICraftingPanel>.Instance;

    static Crafting Manager => Crafting.Required;

    public void DoCraft()
    {
        // The manager already holds the items laid in the grid, so that order needs no arguments.
        // The book has to name its recipe and count, and sends nothing without a selection.
        if (!newCraft)
            Manager.CraftItem();
        else if (recipeSelected is not null)
            Manager.CraftItemBook(recipeSelected.recipeID, Count, CraftingSource.NoId, CraftingSource.None);
    }

    public void UpdateCraftingGrid()
    {
        if (newCraft)
            return;
        // Slots and grid items are matched by index; a slot past the end of GridItems gets the
        // default value.
        foreach ((int i, UGUICraftingSlot slot) in craftingSlots.Index())
            slot.UpdateCraftingSlotData(Manager.GridItems.ElementAtOrDefault(i));
        resultSlots.ShowEach(Manager.ResultItems, (display, item) => display.SetItemData(item));
        craftButton.Interactable = Manager.ResultItems.Count > 0;
    }

    /// <summary>Lays an item that was right-clicked in the bags into the first free slot.</summary>
    public void PlaceCraftingItem(UGUIZuvanActivatable icon)
    {
        // An icon that already has a Link is ignored. Zip pairs each slot with its grid item and
        // stops at the shorter list; when none is free, the default pair has a null First and
        // nothing is placed.
        if (icon.Link is null)
            craftingSlots.Zip(Manager.GridItems).FirstOrDefault(place => place.Second.item is null).First?.SetActivatable(icon);
    }

    public void OnEvent(ZuvanEventData e)
    {
        switch (e.eventType)
        {
            case ClientEvents.CraftingGridUpdate:
                UpdateCraftingGrid();
                break;
            // A window that is already open is only redrawn for the station; Show is for a closed
            // one.
            case ClientEvents.CraftingStart when showing:
                ShowStation();
                break;
            case ClientEvents.CraftingStart:
                Show();
                break;
            case ClientEvents.CloseCraftingStation:
                Hide();
                break;
            default:
                // Recipe, inventory and skill changes end up here. They concern only an open book,
                // since a closed one is filled by ShowStation when it opens.
                if (newCraft && showing)
                    RefreshBook();
                break;
        }
    }

    protected override void OnCreate() => Singleton<UGUICraftingPanel>.Instance = this;

    protected override void OnStart()
    {
        this.Listen(
            ClientEvents.CraftingGridUpdate, ClientEvents.CraftingRecipeUpdate, ClientEvents.CraftingStart,
            ClientEvents.CloseCraftingStation, ClientEvents.InventoryUpdate, ClientEvents.SkillUpdate,
            ClientEvents.SkillIconUpdate);
        Count = 1;
        Hide();

        // The definitions of the recipes may come after the player. A closed book is filled as it opens.
        this.FollowPlayer(KnownRecipes.Property, _ =>
        {
            if (showing)
                HandleRecipe();
        });
    }

    protected override void OnShow()
    {
        panel?.Active = true;
        ShowStation();
        // Only the grid takes items from the bags, so the book leaves bag clicks alone.
        if (!newCraft)
            TakeBagClicks(PlaceCraftingItem);
    }

    protected override void OnHide()
    {
        panel?.Active = false;
        craftingSlots.ForEach(slot => slot.UpdateCraftingSlotData(null));
        // A reopened book starts without a selection, and RefreshBook then leaves details and
        // count alone.
        recipeSelected = null;
        HideObjects();
        // The window's own slots and selection are reset even without a manager; only the grid and
        // station below need one.
        if (Crafting.Instance is not { } manager)
            return;
        manager.ClearGrid();
        manager.StationType = "";
        manager.Station = null;
    }

    void ShowStation()
    {
        // A station type that is null or empty gives the title "Crafting".
        titleBar?.SetPanelTitle(Manager.StationType is { Length: > 0 } station ? station : "Crafting");
        // This returns at once in book mode, so each mode fills only its own half.
        UpdateCraftingGrid();
        if (newCraft)
            updateRecipeList();
    }
}
