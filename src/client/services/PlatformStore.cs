namespace Zuvan;

/// <summary>The device's store, which sells the back end's products for real money and has the back end credit them.</summary>
public interface IPlatformStore
{
    /// <summary>It knows its prices.</summary>
    bool IsReady { get; }

    /// <summary>Names the products that the game sells through it.</summary>
    void Offer(IReadOnlyList<CatalogItem> products);

    /// <summary>In the player's own currency and language; none for a product that the store does not have.</summary>
    string? PriceTextOf(string itemId);

    /// <summary>One of the callbacks runs on the main thread. A failure comes with words for the player.</summary>
    void Purchase(string itemId, Action done, Action<string> failed);
}

public static class PlatformStore
{
    static readonly GameLocal<IPlatformStore> current = new(() => None);

    /// <summary>For a device without a store: it has no prices, and sells nothing.</summary>
    public static IPlatformStore None => new NoStore();

    /// <summary>The program sets it before the first scene loads.</summary>
    public static ref IPlatformStore Current => ref current.Value;

    sealed class NoStore : IPlatformStore
    {
        public bool IsReady => true;

        public void Offer(IReadOnlyList<CatalogItem> products)
        {
        }

        public string? PriceTextOf(string itemId) => null;

        public void Purchase(string itemId, Action done, Action<string> failed) =>
            failed("This copy of the game has no store, so nothing can be bought for real money.");
    }
}
