/*
 * Covers what a merchant pays for goods and how recent shop visits are remembered. Visits live in
 * the preferences, under a slot key that names the shop and a shop key that holds the time, so the
 * tests write those keys before they spawn the view.
 */
namespace Zuvan.Tests;

public sealed class MerchantTests : InventoryTest
{
    /// <summary>
    /// 10 × 0.25 = 2.5 becomes 2, and three make 6; rounding the total of 7.5 would give 8. A
    /// negative price is raised to 0.
    /// </summary>
    [Theory]
    [InlineData(10, 6)]
    [InlineData(14, 12)]
    [InlineData(-8, 0)]
    public void ASaleRoundsEachItemHalfToEven(long cost, long priceOfThree)
    {
        Items.Money.sellFactor = 0.25f;

        Assert.Equal(priceOfThree, NpcInteraction.SalePrice(new() { cost = cost }, 3).Amount);
    }

    [Fact]
    public void VisitsAreForgottenAfterADayAndATimeAheadEndsTheScan()
    {
        Store(0, "10", hoursAgo: 24);
        Store(1, "11", hoursAgo: 25);
        Store(2, "12", hoursAgo: 0);
        Preferences.SetText("12", "yesterday");
        Store(3, "13", hoursAgo: -2);
        // Over a day old, but kept, because the scan stops at slot 3, whose time lies ahead.
        Store(4, "14", hoursAgo: 90);

        ShopView shops = Spawn<ShopView>();
        Step();

        Assert.Equal(["10"], shops.shop_view_list.Keys);
        Assert.Equal("10  12 13 14", Slots(5));
        Assert.False(Preferences.Has("11"));
    }

    [Fact]
    public void ANewVisitTakesTheFirstFreeSlotAndThenTheOldest()
    {
        Store(0, "10", hoursAgo: 1);
        Store(2, "12", hoursAgo: 5);
        ShopView shops = Spawn<ShopView>(view => view.shop_view_max = 3);
        Step();

        // 20 fills the empty slot 1, 21 replaces 12 as the oldest visit, and the second 20 takes
        // no further slot.
        Array.ForEach(["20", "21", "20"], shops.AddOidOnList);

        Assert.Equal("10 20 21", Slots(3));
        Assert.False(Preferences.Has("12"));
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$", Preferences.GetText("21"));
    }

    static string Slots(int count) =>
        string.Join(' ', Enumerable.Range(0, count).Select(n => Preferences.GetText($"shop_list{n}")));

    static void Store(int slot, string shop, int hoursAgo)
    {
        Preferences.SetText($"shop_list{slot}", shop);
        Preferences.SetText(shop, $"{Clock.Wall.AddHours(-hoursAgo):yyyy-MM-dd HH:mm:ss}");
    }
}
