namespace Zuvan;

// What can be built, and how much of it the claim allows.
public sealed partial class UGUIWorldBuilder
{
    public UGUIBuildObjectsList buildObjectList = null!;
    public Dropdown buildingCategory = null!;
    public SceneObject limitsPanel = null!;
    public RowPool<UGUILimitDisplay> limitsList = null!;

    bool showLimits;

    /// <summary>The drop-down's options after "All".</summary>
    static IEnumerable<int> Categories =>
        ActiveClaim is { limits.Count: > 0 } claim
            ? claim.limits.Keys
            : Builder.Catalogue.BuildingCategory.Select(category => category.id);

    public void ShowObjectList()
    {
        // Each new piece brings news of the claim, and whoever builds one wall after the other goes on seeing walls.
        List<string> options = ["All", .. Categories.Select(Builder.Catalogue.GetBuildingCategory)];
        if (!buildingCategory.Options.SequenceEqual(options))
        {
            buildingCategory.Options = options;
            buildingCategory.SetSilently(0);
        }

        ReturnToList();
        limitsPanel.Active = showLimits;
        updateDisplayLimits();
    }

    public void ChangeCategory()
    {
        List<int> options = [BuildCatalogue.AllCategories, .. Categories];
        if (buildingCategory.Value < options.Count)
            buildObjectList.changeCategory(options[buildingCategory.Value]);
    }

    public void ShowLimits()
    {
        showLimits = limitsPanel.Active = !limitsPanel.Active;
        updateDisplayLimits();
    }

    public void updateDisplayLimits()
    {
        if (!limitsPanel.Active || ActiveClaim is not { } claim)
            return;
        limitsList.Show(claim.limits, (row, limit) => row.Display(
            $"{claim.limitsCount.GetValueOrDefault(limit.Key)}/{limit.Value}", Builder.Catalogue.GetBuildingCategory(limit.Key)));
    }

    /// <summary>With the filter that it had.</summary>
    void ReturnToList()
    {
        Open(buildObjectList.Owner);
        ChangeCategory();
    }
}
