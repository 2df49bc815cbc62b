using Zuvan;

namespace Dornwix;

/// <summary>A heading of the NPC crafting window that folds its recipes out and in.</summary>
public sealed class UGUICraftingCategory : Component
{
    public Label categoryTitle = null!;
    public RowPool<UGUICraftingItem> itemsList = null!;

    List<ZuvanCraftingRecipe> recipeList = [];

    /// <summary>It starts folded in.</summary>
    public void UpdateCategory(string title, List<ZuvanCraftingRecipe> recipeList)
    {
        categoryTitle.Text = title;
        this.recipeList = recipeList;
        HideItems();
    }

    public void ToggleItems()
    {
        if (itemsList.Count > 0)
            HideItems();
        else
            itemsList.Show(recipeList, (row, recipe) => row.UpdateItem(recipe));
        UGUICustomCrafting.Instance?.RefreshLayout();
    }

    public void HideItems() => itemsList.Clear();
}
