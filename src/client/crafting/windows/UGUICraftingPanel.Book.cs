/*
 * Runs the book: updateRecipeList rereads the known recipes, refills the skill dropdown, settles
 * on a skill and fills the rows, while ShowDetails fills the item slots of the chosen recipe. A
 * click on a row arrives in selectRecipe, which stores the recipe, sets the count to the craftable
 * amount and redraws both. DoCraft later sends the stored recipe with the count, and closing the
 * window clears the selection.
 */
namespace Zuvan;

// The recipe book: the known recipes of one skill, and what the chosen one needs and makes.
public sealed partial class UGUICraftingPanel
{
    const int MostAtOnce = 100000;

    public Dropdown? skillList;
    public RowPool<UGUICraftRecipeSlot>? recipeSlots;
    public Toggle? availableToggle, onlyBackpackToggle;
    public Label? stationName, skillName, skillExp;
    public Slider? skillExpSlider;
    public InputField? inputCount;

    public readonly List<UGUICraftingSlot> requiredItemSlots = [];

    /// <summary>For the recipe's four groups of results.</summary>
    public readonly List<UGUICraftingSlot> craftingSlots1 = [], craftingSlots2 = [], craftingSlots3 = [], craftingSlots4 = [];

    /// <summary>They show only while a recipe is selected.</summary>
    public readonly List<SceneObject> hideObjects = [];

    readonly KnownRecipes recipies = new();
    ZuvanCraftingRecipe? recipeSelected;
    int selectSkill;

    /// <summary>
    /// The input field itself stores the number. A missing field, or text that is empty, not a
    /// number or too large for an int, reads as 1.
    /// </summary>
    int Count
    {
        get => int.TryParse(inputCount?.Text, out int count) ? count : 1;
        set => inputCount?.Text = $"{value}";
    }

    int Craftable => recipeSelected?.CraftableCount(MostAtOnce) ?? 0;

    public void CountDecrease() => ChangeCount(Math.Max(Count - 1, 1));

    public void CountDecreaseMax() => Count = 1;

    /// <summary>
    /// The sum is made as a long, so a typed int.MaxValue does not wrap to a negative number. With
    /// materials for 5, a count of 4 becomes 5 and then stays there.
    /// </summary>
    public void CountIncrease() => ChangeCount((int)Math.Min(Count + 1L, Craftable));

    public void CountIncreaseMax() => ChangeCount(Craftable);

    public void ShowAvailable() => updateRecipeList();

    public void ChangeSkill()
    {
        selectSkill = skillList?.Value ?? 0;
        updateRecipeList();
    }

    public void HandleRecipe() => updateRecipeList();

    public void selectRecipe(ZuvanCraftingRecipe recipe)
    {
        recipeSelected = recipe;
        Count = Craftable;
        ShowDetails(recipe);
        updateRecipeList();
    }

    public void updateRecipeList()
    {
        // Reading comes before the early return, so the recipes and station labels are current
        // even without a dropdown or a Skills instance.
        recipies.Read();
        stationName?.Text = Manager.StationType;
        skillName?.Text = Manager.StationType;
        if (skillList is null || Skills.Instance is not { } skills)
            return;

        // Identifiers without a definition drop out here, before the names are taken, so a
        // dropdown position and an index in offered mean the same skill.
        List<Skill> offered = [.. OfferedSkills(skills).Select(skills.GetSkillByID).OfType<Skill>()];
        if (!skillList.Options.SequenceEqual(offered.Select(skill => skill.skillname)))
            skillList.Options = offered.ConvertAll(skill => skill.skillname);
        // selectSkill keeps its value when it is out of range: position 4 of 3 skills shows the
        // first, and applies again once the list is long enough.
        int position = selectSkill < offered.Count ? selectSkill : 0;
        // ChangeSkill calls back into this method, so the position is set silently.
        skillList.SetSilently(position);

        Skill? chosen = offered.ElementAtOrDefault(position);
        ShowProgress(chosen, skills);
        recipeSlots?.Show(chosen is null ? [] : recipies.OfSkill(chosen.id),
            (row, recipe) => row.SetDetale(recipe, selectRecipe, availableToggle, onlyBackpackToggle, recipeSelected));
        // Craftable is above 0 only with a recipe selected, which is what the null-forgiving
        // operator relies on.
        craftButton.Interactable = Craftable > 0 && recipeSelected!.CanBeMadeAt(Manager.StationType);
    }

    public void HideObjects()
    {
        // With no templates each slot gets no item, so ShowItems empties it and switches it off.
        foreach (var slots in new[] { requiredItemSlots, craftingSlots1, craftingSlots2, craftingSlots3, craftingSlots4 })
            ShowItems(slots, [], []);
        hideObjects.ForEach(part => part.Active = false);
    }

    static void ShowItems(List<UGUICraftingSlot> slots, List<int> templates, List<int> counts)
    {
        foreach ((int i, UGUICraftingSlot slot) in slots.Index())
        {
            // Slots past the end of the templates, and templates that the inventory cannot
            // resolve, give null and an inactive slot. A missing count reads as 0.
            ZuvanInventoryItem? item = i < templates.Count ? Inventory.Required.GetItemByTemplateID(templates[i]) : null;
            slot.Owner.Active = item is not null;
            slot.UpdateCraftingBookSlotData(item is null ? null : new() { item = item, count = counts.ElementAtOrDefault(i) });
        }
    }

    /// <summary>
    /// The first match wins: with GetShowAllSkills off, the station's recipes decide, whatever
    /// GetShowAllKnownSkills says.
    /// </summary>
    List<int> OfferedSkills(Skills skills) => Manager switch
    {
        { GetShowAllSkills: false } => recipies.SkillsAt(Manager.StationType),
        { GetShowAllKnownSkills: true } => skills.GetAllKnownCraftSkillsID(),
        _ => skills.GetAllCraftSkillsID(),
    };

    /// <summary>The count that the player chose stays, as far as the materials go.</summary>
    void RefreshBook()
    {
        updateRecipeList();
        if (recipeSelected is null)
            return;
        ShowDetails(recipeSelected);
        // With materials for 5, a count of 8 drops to 5 and a count of 3 stays; with no materials
        // it becomes 1.
        int kept = Math.Max(Math.Min(Count, Craftable), 1);
        // Writing only on a difference leaves the player's text alone, such as an empty field,
        // which already reads as 1.
        if (kept != Count)
            Count = kept;
    }

    void ChangeCount(int count)
    {
        // Without a selected recipe Craftable is 0, so the buttons would otherwise write a 0 into
        // the field.
        if (recipeSelected is not null)
            Count = count;
    }

    void ShowProgress(Skill? skill, Skills skills)
    {
        SkillProgress? progress =
            skill is not null && skills.PlayerSkills.TryGetValue(skill.id, out Skill? known) ? SkillProgress.Of(known) : null;
        SkillProgress.Show(progress, skillExpSlider);
        // Empty without a skill; "Not learned" for a skill that is missing from the player's own
        // list.
        skillExp?.Text = skill is null ? "" : progress?.ToString() ?? "Not learned";
    }

    void ShowDetails(ZuvanCraftingRecipe recipe)
    {
        hideObjects.ForEach(part => part.Active = true);
        ShowItems(requiredItemSlots, recipe.itemsReq, recipe.itemsReqCounts);
        ShowItems(craftingSlots1, recipe.createsItems, recipe.createsItemsCounts);
        ShowItems(craftingSlots2, recipe.createsItems2, recipe.createsItemsCounts2);
        ShowItems(craftingSlots3, recipe.createsItems3, recipe.createsItemsCounts3);
        ShowItems(craftingSlots4, recipe.createsItems4, recipe.createsItemsCounts4);
    }
}
