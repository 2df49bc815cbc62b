/*
 * Builds the answers about the shops: the catalogues, a user's inventory, purchases for coins, and
 * the pictures that the catalogue entries link to. AnswerUser reaches all but the pictures, and
 * runs Purchase inside Change so that the coins spent and the goods gained are saved together.
 * Serve calls Picture directly, without holding the world's gate.
 */
using System.Net;
using System.Text.Json.Nodes;
using static Vorlesk.StandIn.ServiceRefusal;

namespace Vorlesk.StandIn;

// The catalogues, what their buyers own, and their pictures.
public sealed partial class ServicesServer
{
    /// <summary>
    /// Coins is the key of the balance in the inventory and of the prices in the coin shop, and
    /// Purchase accepts no other currency.
    /// </summary>
    const string CoinShop = "Item Shop KARMA", MoneyShop = "Google Store", Coins = "DC";

    /// <summary>Pictures, by name, that are served cut short.</summary>
    public HashSet<string> DamagedPictures { get; } = [];

    /// <summary>
    /// The balances are copied before the coins are put in, so the user's own VirtualCurrency stays
    /// as it is. A purchase whose id matches no product is still listed, with a null name.
    /// </summary>
    static object InventoryOf(ServiceUser user) => new
    {
        Inventory = user.Purchases.Select(bought => new
        {
            ItemId = bought.Key,
            DisplayName = ShopProducts.WithId(bought.Key)?.Name,
            RemainingUses = bought.Value,
            CatalogVersion = CoinShop,
        }),
        VirtualCurrency = new Dictionary<string, int>(user.VirtualCurrency) { [Coins] = user.Coins },
    };

    /// <summary>
    /// The client states the price it saw, which must equal the product's own. All checks come
    /// before the first change, so a refused purchase costs nothing.
    /// </summary>
    static void Purchase(ServiceUser user, JsonObject request)
    {
        ShopProduct? product = Array.Find(ShopProducts.ForCoins, each => each.Id == Text(request, "ItemId"));
        Require(product is not null, ItemNotFound, "Item not found");
        bool isItsPrice = Text(request, "VirtualCurrency") == Coins && request.Number("Price") == product!.Price;
        Require(isItsPrice, WrongPrice, "That is not the item's price.");
        Require(user.Coins >= product!.Price, InsufficientFunds, "You do not have enough Karma.");
        user.Coins -= product.Price;
        // Uses add up: buying a product with a Count of 5 while 3 are left gives 8, and a first
        // purchase starts from 0.
        user.Purchases[product.Id] = user.Purchases.GetValueOrDefault(product.Id) + product.Count;
    }

    /// <summary>
    /// An unknown version gives an empty catalogue, not a refusal.
    /// </summary>
    IEnumerable<object> Catalogue(string version) => version switch
    {
        MoneyShop => ShopProducts.ForMoney.Select(product => Listed(product, "RM")),
        CoinShop => ShopProducts.ForCoins.Select(product => Listed(product, Coins)),
        _ => [],
    };

    object Listed(ShopProduct product, string currency) => new
    {
        ItemId = product.Id,
        ItemClass = product.Class,
        DisplayName = product.Name,
        Description = product.Description,
        ItemImageUrl = ShopPictures.AddressOf(product.Picture, Address),
        VirtualCurrencyPrices = new Dictionary<string, int> { [currency] = product.Price },
    };

    /// <summary>
    /// An unknown path gives status 404 with an empty body.
    /// </summary>
    byte[] Picture(string path)
    {
        byte[]? file = ShopPictures.At(path);
        // Names are compared without folder or extension, so "sword" damages "sword.png". The
        // first 20 bytes still go out with status 200, so the client finds the damage only on
        // decoding.
        if (DamagedPictures.Contains(Path.GetFileNameWithoutExtension(path)))
            file = file?[..20];
        return HttpCall.Answer(file is null ? HttpStatusCode.NotFound : HttpStatusCode.OK, "image/png", file ?? []);
    }
}
