using static Zuvan.MintableCollection;

namespace Zuvan;

// The NFT tab's category buttons, and the tiles of the one that is chosen.
public sealed partial class ItemShopManager
{
    public SceneObject categoryContent = null!, nftContent = null!, emptyNote = null!;
    public CategoryButtonPrefab categoryButtonPrefab = null!, categoryMultipleButtonPrefab = null!, subcategoryPrefab = null!;
    public MintBlockPrefab mintBlockPrefab = null!;
    public TopUpWithKvrPrefab topup_with_kvr = null!;

    /// <summary>In the order of the packs. Packs beyond them take the last.</summary>
    public List<Sprite> coin_packs_sprite = [];

    /// <summary>The buttons that can be chosen, each at its <see cref="CategoryButtonPrefab.buttonIndex"/>.</summary>
    public readonly List<CategoryButtonPrefab> activateButtonList = [];

    public readonly List<CategoryButtonPrefab> parentList = [];

    Routine? listing;

    /// <summary>Fills the tiles that are listed with the figures as they are now.</summary>
    [Transient]
    Action? refill;

    /// <summary>The coin packs may have come since the categories were listed.</summary>
    bool HasAllCategories => activateButtonList is [var first, ..] && (first.is_topup || coin_packs.Count == 0);

    /// <summary>An NFT race's total fills its entries one after another.</summary>
    public static int GetNftsMinted(Nft nft, Race race) => MintStock.Reached(race)
        .Where(step => step.Entry.name == nft.name).Select(step => Math.Min(step.Entry.nft_max, step.Left)).FirstOrDefault();

    /// <summary>Only the entry that is partly minted is open, and any that the catalogue opens itself.</summary>
    public static bool CanMint(Nft nft, Race race) =>
        nft.can_mint || MintStock.Reached(race).FirstOrDefault(step => step.Left < step.Entry.nft_max).Entry?.name == nft.name;

    /// <summary>Lists the categories from what is known, and chooses the first.</summary>
    public void RefreshCategory()
    {
        activateButtonList.Clear();
        parentList.Clear();
        categoryContent.DestroyChildrenNow();
        if (coin_packs.Count > 0)
            AddButton(categoryButtonPrefab, categoryContent).SetDataTopUp();
        foreach ((int index, Slot slot) in Stock.Slots.Index())
            AddSlot(slot, index);

        activateButtonList.FirstOrDefault()?.Action();
    }

    public void ShowNfts(int slotIndex, int raceIndex, int buttonIndex)
    {
        SelectButton(buttonIndex);
        Slot slot = Stock.Slots[slotIndex];
        Race race = slot.races[raceIndex];
        ListTiles(mintBlockPrefab, race.nfts, (tile, nft) => tile.SetData(
            nft.name,
            slot.slot_name,
            nft_minted: race.is_sft ? nft.minted : GetNftsMinted(nft, race),
            nft.nft_max,
            price: nft.price == 0 ? race.price : nft.price,
            mint_open: CanMint(nft, race),
            race.identifier,
            race.is_sft,
            nonce: race.is_sft ? nft.nonce : 0,
            nft.image_url));
    }

    public void ShowTopUp() => ListTiles(topup_with_kvr, [.. coin_packs.Index()], (tile, pack) => tile.SetData(
        karma_count: pack.Item.Key,
        price: TokenAmounts.Whole(pack.Item.Value),
        coin_packs_sprite[Math.Min(pack.Index, coin_packs_sprite.Count - 1)]));

    public void SelectButton(int index)
    {
        if (activateButtonList.Count == 0)
        {
            Log.Error("activateButtonList.Count = 0");
            return;
        }

        DisableSelected();
        activateButtonList[index].selected.Active = true;
        RefreshLayoutCategory();
    }

    public void DisableSelected() => activateButtonList.ForEach(button => button.selected.Active = false);

    public void DisableParents() => parentList.ForEach(parent => parent.HideChilds());

    public void RefreshLayoutCategory() => categoryContent.Rect.LayOutNow();

    public void RefreshLayoutNft() => nftContent.Rect.LayOutNow();

    CategoryButtonPrefab AddButton(CategoryButtonPrefab template, SceneObject parent)
    {
        activateButtonList.Add(template.Clone(parent));
        return activateButtonList[^1];
    }

    void AddSlot(Slot slot, int slotIndex)
    {
        int first = activateButtonList.Count;
        if (slot.races.Length == 1)
            AddButton(categoryButtonPrefab, categoryContent).SetDataNft(slot.slot_name, slotIndex, 0, first, false, false);
        if (slot.races.Length <= 1)
            return;

        CategoryButtonPrefab parent = categoryMultipleButtonPrefab.Clone(categoryContent);
        parent.SetDataNft(slot.slot_name, slotIndex, 0, first, is_parent: true, is_child: false);
        foreach ((int raceIndex, Race race) in slot.races.Index())
        {
            CategoryButtonPrefab child = AddButton(subcategoryPrefab, parent.Owner);
            child.SetDataNft(race.race, slotIndex, raceIndex, first + raceIndex, is_parent: false, is_child: true);
            parent.childList.Add(child);
        }

        parentList.Add(parent);
        parent.Toggle();
    }

    /// <summary>One tile a frame. Only an earlier listing is stopped for it: the chain's replies still arrive.</summary>
    void ListTiles<TTile, TItem>(TTile template, TItem[] items, Action<TTile, TItem> fill)
        where TTile : ShopTile
    {
        listing?.Stop();
        nftContent.DestroyChildrenNow();
        listing = StartRoutine(Steps());
        refill = () =>
        {
            foreach ((TTile tile, TItem item) in nftContent.GetAllInChildren<TTile>().Zip(items))
                fill(tile, item);
        };

        IEnumerator<Wait> Steps()
        {
            foreach (TItem item in items)
            {
                fill(template.Clone(nftContent), item);
                yield return Wait.Frame;
            }

            RefreshLayoutNft();
        }
    }
}
