/*
 * Fills one recipe row from the player's materials, skill level and current station, and passes a
 * click to the callback that SetDetale was last given. The row can switch its owner off but never
 * on, so that is left to the caller.
 */
namespace Zuvan;

public delegate void RecipeResponse(ZuvanCraftingRecipe recipe);

/// <summary>A row of the recipe book.</summary>
public sealed class UGUICraftRecipeSlot : HoveredElement
{
    const int MostShown = 10000;

    public Image Icon = null!, Selected = null!;
    public Label Name = null!, Level = null!, Status = null!;
    public Label? Count;

    RecipeResponse? response;
    ZuvanCraftingRecipe? recipe;

    /// <summary>Fills the row, and switches it off if one of the two filters is on and leaves its recipe out.</summary>
    public void SetDetale(
        ZuvanCraftingRecipe recipe, RecipeResponse response, Toggle? available, Toggle? backpack, ZuvanCraftingRecipe? selected)
    {
        this.recipe = recipe;
        this.response = response;
        int craftable = recipe.CraftableCount(MostShown);
        // Reaching the required level is enough: 5 meets a requirement of 5. Without a Skills
        // instance the level counts as 0.
        bool lacksSkill = (Skills.Instance?.GetPlayerSkillLevel(recipe.skillID) ?? 0) < recipe.skillLevelReq;
        string station = Crafting.Required.StationType;

        Icon.Sprite = recipe.Icon;
        Selected.Enabled = selected?.recipeID == recipe.recipeID;
        Count?.Text = $"{craftable}";
        Level.Text = $"{recipe.skillLevelReq}";
        Name.Text = $"{recipe.recipeName} ({craftable})";
        // The first failing check names the status, so a row that lacks both skill and materials
        // reads "Low Skill", and the station is looked at last.
        Status.Text = lacksSkill ? "Low Skill"
            : craftable < 1 ? "Low Resources"
            : recipe.stationReq == station || recipe.CanBeMadeAt(station) ? ""
            : "Wrong Station";

        // The backpack filter keeps recipes that need no station. The available filter asks for
        // skill and materials but not for the station, so a "Wrong Station" row can stay.
        if ((backpack is { Value: true } && recipe.stationReq != KnownRecipes.NoStation)
            || (available is { Value: true } && (craftable < 1 || lacksSkill)))
        {
            Owner.Active = false;
        }
    }

    public void Click()
    {
        if (recipe is not null)
            response?.Invoke(recipe);
    }
}
