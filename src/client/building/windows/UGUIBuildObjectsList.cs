namespace Zuvan;

/// <summary>The templates of one category that can be built on the active claim.</summary>
public sealed class UGUIBuildObjectsList : ZuList<UGUIBuildObject>
{
    int category = BuildCatalogue.AllCategories;

    List<ZuvanBuildObjectTemplate> Templates =>
        WorldBuilder.Required.Catalogue.GetBuildObjectsOfObjectCategory(category, nonItemsOnly: true);

    public void changeCategory(int category)
    {
        this.category = category;
        Refresh();
    }

    public override int NumberOfCells() => Templates.Count;

    public override void UpdateCell(int index, UGUIBuildObject cell) => cell.UpdateBuildObjectInfo(Templates[index]);

    // The icons are asked for when they are first shown.
    protected override void OnStart() => this.Listen(ClientEvents.BuilderIconUpdate, Refresh);
}
