/*
 * Sells coins without real money. Offer must come first, as it makes the store ready and sets
 * which products can be found; Purchase then asks the wallet and calls either done or failed once
 * the answer is there.
 */
using Vorlesk.StandIn;
using Zuvan;

namespace Vorlesk;

/// <summary>A platform store that asks on the make-believe phone, and credits the coins to whoever signed in last.</summary>
public sealed class MakeBelieveStore(StandInServers servers) : IPlatformStore
{
    HashSet<string>? offered;

    public bool IsReady => offered is not null;

    public void Offer(IReadOnlyList<CatalogItem> products) => offered = [.. products.Select(product => product.ItemId)];

    /// <summary>
    /// Prices are in hundredths: 499 is shown as 4.99.
    /// </summary>
    public string? PriceTextOf(string itemId) => Find(itemId) is { } product ? $"\u20ac{product.Price / 100m:n2}" : null;

    public void Purchase(string itemId, Action done, Action<string> failed)
    {
        // The buyer is settled before the question, so a sign-in while it is open does not
        // redirect the coins.
        if (Find(itemId) is not { } product || servers.Services.LastSignedIn is not { } buyer)
        {
            failed("The store does not sell that.");
            return;
        }

        servers.Wallet.Ask(new("Store purchase", [("Product", product.Name), ("Price", PriceTextOf(itemId)!)], approved =>
        {
            if (!approved)
            {
                failed("The purchase was cancelled.");
                return;
            }

            buyer.Coins += product.Count;
            done();
        }));
    }

    ShopProduct? Find(string itemId) =>
        offered?.Contains(itemId) == true ? Array.Find(ShopProducts.ForMoney, product => product.Id == itemId) : null;
}
