using Dornwix;

namespace Zuvan;

/// <summary>Mints a plain piece of armour or a weapon, whichever the NFT window shows, or sends the player to the shop.</summary>
public sealed class UGUIWeb3Mint : ZuvanWindow
{
    /// <summary>In whole tokens.</summary>
    public const int Price = 1000;

    public UGUIWeb3Inventory inventory = null!;
    public SceneObject subtypePanel = null!, subtypeButton = null!;

    /// <summary>The panel shows the one for the chosen category.</summary>
    public SceneObject armorSubtypes = null!, weaponSubtypes = null!;

    /// <summary>Each category's collections, by sub type.</summary>
    public static IReadOnlyDictionary<Web3Category, string[]> collectionDict =>
        Deployment.Current.Web3?.MintCollections ?? new Dictionary<Web3Category, string[]>();

    bool IsMintedHere => inventory.selectedCategory is Web3Category.Armors or Web3Category.Weapons
        && collectionDict.ContainsKey(inventory.selectedCategory);

    public void Mint() => ItemShopManager.instance?.Show();

    public void Mint(int subType)
    {
        subtypePanel.Active = false;
        if (IsMintedHere && collectionDict[inventory.selectedCategory].ElementAtOrDefault(subType) is { Length: > 0 } collection)
            UGUIWeb3Operations.Instance?.Mint(collection, -1, false, $"{Price}");
    }

    public void ToggleSubtypes() => subtypePanel.Active = !subtypePanel.Active;

    protected override void OnStart()
    {
        inventory.CategoryChanged.Add(this, FollowCategory);
        FollowCategory();
    }

    /// <summary>An open panel would name the old category's sub types, and mint the new one's.</summary>
    void FollowCategory()
    {
        subtypePanel.Active = false;
        subtypeButton.Active = IsMintedHere;
        armorSubtypes.Active = inventory.selectedCategory == Web3Category.Armors;
        weaponSubtypes.Active = inventory.selectedCategory == Web3Category.Weapons;
    }
}
