/*
 * Turns a press on a category button into a listing of tiles. ItemShopManager clones the button
 * for the NFT tab and fills it through SetDataTopUp or SetDataNft; SetDataClassic serves the
 * classic tab. Action first lets Toggle update marks and folding, then asks the shop for the
 * tiles. A parent only folds or unfolds, and opening it passes the press on to its first child.
 */
namespace Zuvan;

/// <summary>A category of the item shop: the coin packs, a class of products, a slot, or one race of a slot.</summary>
public sealed class CategoryButtonPrefab : Component
{
    public Label textButton = null!;

    /// <summary>Marks the chosen category, or a parent whose races are listed.</summary>
    public SceneObject selected = null!;

    /// <summary>
    /// A parent is not in the shop's activateButtonList, so it shares its first race's buttonIndex:
    /// with three buttons already listed, a slot of two races gives its children 3 and 4, and the
    /// parent 3.
    /// </summary>
    public int slotIndex, raceIndex, buttonIndex;
    public List<CategoryButtonPrefab> childList = [];
    /// <summary>
    /// Starts true so that the Toggle call at the end of AddSlot folds the new list instead of
    /// opening it and choosing a race.
    /// </summary>
    public bool subcategory_open = true;
    public bool is_parent, is_child, is_topup;

    /// <summary>On the classic tab, the first product of the class.</summary>
    public CatalogItem? CatalogItem { get; private set; }

    static ItemShopManager Shop => Singleton<ItemShopManager>.Required;

    public void SetDataTopUp()
    {
        is_topup = true;
        SetLabel("Karma");
    }

    public void SetDataNft(string text, int slotIndex, int raceIndex, int buttonIndex, bool is_parent, bool is_child)
    {
        SetLabel(text);
        this.slotIndex = slotIndex;
        this.raceIndex = raceIndex;
        this.buttonIndex = buttonIndex;
        this.is_parent = is_parent;
        this.is_child = is_child;
    }

    public void SetDataClassic(CatalogItem catalogItem)
    {
        CatalogItem = catalogItem;
        SetLabel(catalogItem.ItemClass);
    }

    public void Action()
    {
        Toggle();
        if (is_topup)
        {
            Shop.ShowTopUp();
        }
        else if (CatalogItem is not null)
        {
            ItemShopClassic.instance?.ShowProducts(CatalogItem.ItemClass);
        }
        else if (!is_parent)
        {
            // A child leaves the parents alone, since folding them would hide the child and its
            // siblings.
            if (!is_child)
                Shop.DisableParents();
            Shop.ShowNfts(slotIndex, raceIndex, buttonIndex);
        }
    }

    /// <summary>
    /// Does nothing for a single slot or a child, whose mark is set by SelectButton when Action
    /// calls ShowNfts.
    /// </summary>
    public void Toggle()
    {
        if (is_topup)
        {
            Shop.DisableSelected();
            selected.Active = true;
        }
        else if (CatalogItem is not null)
        {
            ItemShopClassic.instance?.DisableSelected();
            selected.Active = true;
        }
        else if (is_parent)
        {
            Fold();
        }
    }

    public void ShowChilds()
    {
        SetOpen(true);
        // Clears only the buttons in activateButtonList, so this parent keeps the mark that
        // SetOpen just gave it.
        Shop.DisableSelected();
        childList.FirstOrDefault()?.Action();
    }

    public void HideChilds() => SetOpen(false);

    void SetLabel(string text) => Owner.Name = textButton.Text = text;

    void Fold()
    {
        if (subcategory_open)
        {
            HideChilds();
        }
        else
        {
            // Must come before ShowChilds, because it folds every parent, this one included.
            Shop.DisableParents();
            ShowChilds();
        }

        Shop.RefreshLayoutCategory();
    }

    void SetOpen(bool open)
    {
        selected.Active = subcategory_open = open;
        childList.ForEach(child => child.Owner.Active = open);
    }
}
