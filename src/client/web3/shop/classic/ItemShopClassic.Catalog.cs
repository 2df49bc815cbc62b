namespace Zuvan;

// What is on sale: the two catalogues, their categories and the product tiles.
public sealed partial class ItemShopClassic
{
    /// <summary>The catalogue of what the platform store sells for real money.</summary>
    public const string euroShop = "Google Store";

    /// <summary>The catalogue of what is sold for coins.</summary>
    public const string CoinShop = "Item Shop KARMA";

    /// <summary>The products of this class show the store's own prices.</summary>
    const string StoreClass = "Karma";

    const string CoinSprite = "<sprite=22>";

    static readonly GameLocal<List<CatalogItem>> loaded = new(() => []);

    public SceneObject categoryContent = null!, catalogItemsContent = null!;
    public CategoryButtonPrefab categoryButtonPrefab = null!;
    public CatalogItemPrefab catalog_item_prefab = null!;

    /// <summary>The classes that have a button, in the order of their buttons.</summary>
    public readonly List<string> categoriesList = [];

    public readonly List<CategoryButtonPrefab> activateButtonList = [];

    /// <summary>Counts the requests, so that only the answer to the latest is taken.</summary>
    int catalogRequests;

    /// <summary>The latest request for a catalogue has failed.</summary>
    bool isCatalogMissing;

    /// <summary>All that is on sale, as it was last listed.</summary>
    string listed = "";

    Routine? selecting;

    /// <summary>The store's catalogue comes first.</summary>
    public static List<CatalogItem> catalogItems => loaded.Value;

    public void GetItemCatalog() => AskFor(euroShop, storeProducts =>
    {
        PlatformStore.Current.Offer(storeProducts);
        LoadItemCatalog(storeProducts);
    });

    /// <summary>Lists the store's products, and after them what is sold for coins.</summary>
    public void LoadItemCatalog(List<CatalogItem> storeProducts) => AskFor(CoinShop, coinProducts =>
    {
        storeProducts.ForEach(product => product.CustomData = StorePriceOf(product));
        List<CatalogItem> products = [.. storeProducts, .. coinProducts];
        string answer = JsonText.Write(products);

        // The player may be in the middle of it, and what has changed is usually something else.
        if (answer == listed)
            return;
        ResetItemCatalog();
        listed = answer;
        products.ForEach(AddProduct);

        // The inventory may have been answered before the catalogue that has its pictures.
        purchasedItemContent.GetAllInChildren<PurchasedItemPrefab>().ForEach(tile => tile.LoadPicture());
        selecting = StartRoutine(SelectFirstCategory());
    });

    public void ResetItemCatalog()
    {
        selecting?.Stop();
        categoryContent.DestroyChildrenNow();
        activateButtonList.Clear();
        catalogItems.Clear();
        categoriesList.Clear();
        listed = "";
    }

    public void ShowProducts(string itemClass)
    {
        catalogItemsContent.DestroyChildrenNow();
        foreach (CatalogItem item in catalogItems.Where(item => item.ItemClass == itemClass))
        {
            item.CustomData = itemClass == StoreClass ? StorePriceOf(item) : "";
            catalog_item_prefab.Clone(catalogItemsContent).SetData(item, CoinSprite);
        }
    }

    public void DisableSelected() => activateButtonList.ForEach(button => button.selected.Active = false);

    static string StorePriceOf(CatalogItem product) => PlatformStore.Current.PriceTextOf(product.ItemId) ?? "";

    void AskFor(string catalogue, Action<List<CatalogItem>> answered)
    {
        if (!GameServices.IsSignedIn)
            return;
        isCatalogMissing = false;
        int request = ++catalogRequests;
        GameServices.GetCatalogItems(
            catalogue,
            result =>
            {
                if (request == catalogRequests && this.Alive)
                    answered([.. result.Catalog?.OfType<CatalogItem>() ?? []]);
            },
            error =>
            {
                isCatalogMissing |= request == catalogRequests;
                LogFailure(error);
            });
    }

    void AddProduct(CatalogItem item)
    {
        catalogItems.Add(item);
        if (categoriesList.Contains(item.ItemClass))
            return;
        categoriesList.Add(item.ItemClass);
        activateButtonList.Add(categoryButtonPrefab.Clone(categoryContent));
        activateButtonList[^1].SetDataClassic(item);
    }

    IEnumerator<Wait> SelectFirstCategory()
    {
        if (categoriesList is [StoreClass, ..] && !PlatformStore.Current.IsReady)
            yield return Wait.Until(() => PlatformStore.Current.IsReady);
        activateButtonList.FirstOrDefault()?.Action();
    }
}
