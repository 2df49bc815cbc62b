/*
 * Shows one recipe's name with a mark while it is the one selected in UGUICustomCrafting, and
 * hands a click to that window. The mark does not follow the selection by itself: UpdateMark has
 * to be called after a change.
 */
using Zuvan;

namespace Dornwix;

/// <summary>A recipe's row in the NPC crafting window.</summary>
public sealed class UGUICraftingItem : Component
{
    public Label itemsTitle = null!;
    public SceneObject selectedMark = null!;

    ZuvanCraftingRecipe? recipe;

    public void UpdateItem(ZuvanCraftingRecipe recipe)
    {
        this.recipe = recipe;
        itemsTitle.Text = recipe.recipeName;
        UpdateMark();
    }

    public void UpdateMark() => selectedMark.Active = recipe == UGUICustomCrafting.Instance?.selectedRecipe;

    public void SelectRecipe()
    {
        if (recipe is not null)
            UGUICustomCrafting.Instance?.SelectRecipe(recipe);
    }
}
