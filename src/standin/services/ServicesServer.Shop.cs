using System.Net;
using System.Text.Json.Nodes;
using static Zuvan.ServiceErrorCode;

namespace Vorlesk.StandIn;

// The catalogues, what their buyers own, and their pictures.
public sealed partial class ServicesServer
{
    /// <summary>Pictures, by name, that are served cut short.</summary>
    public HashSet<string> DamagedPictures { get; } = [];

    static object InventoryOf(ServiceUser user) => new
    {
        Inventory = user.Purchases.Select(bought =>
            new ItemInstance(bought.Key, ShopProducts.WithId(bought.Key)?.Name, bought.Value, null, ItemShopClassic.CoinShop)),
        VirtualCurrency = new Dictionary<string, int>(user.VirtualCurrency) { [ItemShopClassic.Coins] = user.Coins },
    };

    static void Purchase(ServiceUser user, JsonObject request)
    {
        ShopProduct? product = Array.Find(ShopProducts.ForCoins, each => each.Id == Text(request, "ItemId"));
        Require(product is not null, ItemNotFound, "Item not found");
        bool isItsPrice = Text(request, "VirtualCurrency") == ItemShopClassic.Coins && request.Number("Price") == product!.Price;
        Require(isItsPrice, WrongPrice, "That is not the item's price.");
        Require(user.Coins >= product!.Price, InsufficientFunds, "You do not have enough Karma.");
        user.Coins -= product.Price;
        user.Purchases[product.Id] = user.Purchases.GetValueOrDefault(product.Id) + product.Count;
    }

    IEnumerable<CatalogItem> Catalogue(string version) => version switch
    {
        ItemShopClassic.euroShop => ShopProducts.ForMoney.Select(product => Listed(product, "RM")),
        ItemShopClassic.CoinShop => ShopProducts.ForCoins.Select(product => Listed(product, ItemShopClassic.Coins)),
        _ => [],
    };

    CatalogItem Listed(ShopProduct product, string currency) => new()
    {
        ItemId = product.Id,
        ItemClass = product.Class,
        DisplayName = product.Name,
        Description = product.Description,
        ItemImageUrl = ShopPictures.AddressOf(product.Picture, Address),
        VirtualCurrencyPrices = new() { [currency] = (uint)product.Price },
    };

    void ServePicture(Stream connection, string path)
    {
        byte[]? file = ShopPictures.At(path);
        if (DamagedPictures.Contains(Path.GetFileNameWithoutExtension(path)))
            file = file?[..20];
        HttpCall.Answer(connection, file is null ? HttpStatusCode.NotFound : HttpStatusCode.OK, "image/png", file ?? []);
    }
}
