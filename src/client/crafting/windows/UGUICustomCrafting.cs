/*
 * Lists the recipes of one crafting station under configured headings and, once the player
 * confirms, orders the selected one in the chosen count. ShowCrafting clears the last selection,
 * stores the source and fills the list; SelectRecipe then draws the result, cost and requirements.
 * SelectRecipe also serves as the redraw: a change of count, or a crafting event while the window
 * shows, runs it again for the same recipe. Its order of filling recipeTemplates matters, because
 * ShowItemOption finds items there by position.
 */
using Zuvan;

namespace Dornwix;

/// <summary>A heading of the NPC crafting window, and the exact names of the recipes under it.</summary>
[Shared]
public sealed record CustomCrafting(string category, params string[] items);

/// <summary>What an NPC makes for the player, for materials and a fee.</summary>
public sealed class UGUICustomCrafting : ZuvanWindow
{
    /// <summary>The nine digits of the count field.</summary>
    const int MostAtOnce = 999_999_999;

    /// <summary>
    /// A station's recipe is listed only if its exact name stands in one of these.
    /// </summary>
    public List<CustomCrafting> categories = [];
    public RowPool<UGUICraftingCategory> craftingCategories = null!;

    public Image itemIcon = null!;
    public Label itemName = null!, craftingCost = null!;
    public Toggle itemToggle = null!;
    public InputField divideCount = null!;
    public readonly List<Image> itemRequirementIcon = [];
    public readonly List<Label> itemRequirementName = [], itemRequirementCount = [];

    /// <summary>Stands in the empty slots.</summary>
    public Sprite placeholderImage = null!;

    readonly KnownRecipes recipies = new();

    /// <summary>The selected recipe's result, if it has one, and then what it needs.</summary>
    readonly List<ZuvanInventoryItem?> recipeTemplates = [];

    CraftingSource source = CraftingSource.None;
    /// <summary>
    /// SetCount keeps this from 1 to MostAtOnce. Reset leaves it alone, so the number carries over
    /// to the next opening.
    /// </summary>
    int count = 1;

    public static UGUICustomCrafting? Instance => Singleton<UGUICustomCrafting>.Instance;

    public ZuvanCraftingRecipe? selectedRecipe { get; private set; }

    public bool IsShow => showing;

    protected override WindowTraits Traits => WindowTraits.ComesToFront;

    public void ShowCrafting(string station, long source, string sourceType)
    {
        // Must come before the list is filled, since it also clears the categories.
        Reset();
        this.source = new(source, sourceType);
        titleBar?.SetPanelTitle(sourceType);
        UpdateAvailableRecipes(station);
        Show();
    }

    public void Reset()
    {
        selectedRecipe = null;
        recipeTemplates.Clear();
        itemIcon.Sprite = placeholderImage;
        itemName.Text = "";
        craftingCost.Text = "";
        itemToggle.SetSilently(false);
        craftingCategories.Clear();
        EmptyRequirements();
    }

    /// <summary>The categories come in the order of their first recipes.</summary>
    public void UpdateAvailableRecipes(string station)
    {
        recipies.Read();
        // Pairs each recipe with every heading that names it: one named under two headings appears
        // twice, one named nowhere not at all. Headings with the same title merge into one group.
        var groups = recipies.OnlyAt(station)
            .SelectMany(
                recipe => categories.Where(listed => listed.items.Contains(recipe.recipeName)),
                (recipe, listed) => (Title: listed.category, Recipe: recipe))
            .GroupBy(entry => entry.Title, entry => entry.Recipe);
        craftingCategories.Show(groups, (widget, group) => widget.UpdateCategory(group.Key, [.. group]));
        RefreshLayout();
    }

    public void RefreshLayout() => Owner.Rect.LayOutNow();

    public void SelectRecipe(ZuvanCraftingRecipe recipe)
    {
        Inventory inventory = Inventory.Required;
        selectedRecipe = recipe;
        recipeTemplates.Clear();
        itemName.Text = recipe.recipeName;
        // Widened before multiplying: 999,999,999 pieces at a cost of 3 make 2,999,999,997, more
        // than an int holds.
        craftingCost.Text = $"{(long)count * recipe.cost} <sprite=11>";
        // Without a first entry above zero no result is added, and the requirements start at
        // position 0.
        if (recipe.createsItems is [> 0 and int made, ..])
        {
            recipeTemplates.Add(inventory.GetItemByTemplateID(made));
            itemIcon.Sprite = recipeTemplates[0]?.Icon ?? placeholderImage;
        }

        // The previous recipe may have filled more slots than this one will.
        EmptyRequirements();
        // Requirements beyond the icon slots are not shown. The name and count lists must be at
        // least as long as the icon list.
        foreach ((int i, (int template, int needed)) in recipe.Requirements.Take(itemRequirementIcon.Count).Index())
        {
            // An unknown template is added as null too, so that later positions do not shift.
            recipeTemplates.Add(inventory.GetItemByTemplateID(template));
            itemRequirementIcon[i].Sprite = recipeTemplates[^1]?.Icon ?? placeholderImage;
            itemRequirementName[i].Text = recipeTemplates[^1]?.name;
            // Held against needed in total: 7 held, with 3 needed for each of 5 pieces, reads "7 /
            // 15".
            itemRequirementCount[i].Text = $"{inventory.GetCountOfItem(template)} / {(long)needed * count}";
        }

        itemToggle.Value = true;
        foreach (UGUICraftingItem row in craftingCategories.SelectMany(category => category.itemsList))
            row.UpdateMark();
    }

    /// <summary>
    /// A position outside the list yields null, which is passed on as the item.
    /// </summary>
    public void ShowItemOption(int index) => UGUIInventory.Instance?.itemOption
        .ShowItemOption(recipeTemplates.ElementAtOrDefault(index), null, ItemOptionType.Preview);

    /// <summary>
    /// Text that is no int, such as an empty field, counts as 1; a typed 0 is raised to 1 by
    /// SetCount.
    /// </summary>
    public void UpdateCount(string countText) => SetCount(int.TryParse(countText, out int typed) ? typed : 1);

    public void IncrementCount() => SetCount(count + 1);

    public void DecrementCount() => SetCount(count - 1);

    public void Craft()
    {
        if (selectedRecipe is not { } recipe)
            return;
        // The order fixes recipe, count and source now, so a later change in the window cannot
        // alter what the player agreed to.
        this.Ask($"You are gonna craft {count}x {recipe.recipeName}, are you sure ?", new Order(recipe, count, source), DoCraft);
    }

    public void OnEvent(ZuvanEventData e)
    {
        // Success and failure are treated alike: the held amounts are read again.
        if (IsShow && selectedRecipe is not null)
            SelectRecipe(selectedRecipe);
    }

    protected override void OnCreate() => Singleton<UGUICustomCrafting>.Instance = this;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.CraftingSuccess, ClientEvents.CraftingFailed);
        SetCount(count);
    }

    protected override void OnHide() => this.WithdrawQuestion();

    static void DoCraft(Order order, bool accepted)
    {
        if (accepted)
            Crafting.Required.CraftItemBook(order.Recipe.recipeID, order.Count, CraftingSource.NoId, order.Source);
    }

    void SetCount(int wanted)
    {
        count = Math.Clamp(wanted, 1, MostAtOnce);
        divideCount.Text = $"{count}";
        // Cost and required amounts depend on the count.
        if (selectedRecipe is not null)
            SelectRecipe(selectedRecipe);
    }

    void EmptyRequirements()
    {
        itemRequirementIcon.ForEach(icon => icon.Sprite = placeholderImage);
        itemRequirementName.ForEach(label => label.Text = "");
        itemRequirementCount.ForEach(label => label.Text = "");
    }

    sealed record Order(ZuvanCraftingRecipe Recipe, int Count, CraftingSource Source);
}
