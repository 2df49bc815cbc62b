/*
 * Checks the arithmetic of currencies and the panels that show or edit amounts. The constructor
 * defines a few conversion chains in the inventory's cache, some of them deliberately odd, and the
 * tests then convert amounts up into denominations or down to a base currency. Many amounts lie
 * just above what a float or a 32-bit integer can hold exactly, so that a lossy step anywhere
 * would change the result.
 */
namespace Zuvan.Tests;

public sealed class CurrencyTests : InventoryTest
{
    public CurrencyTests()
    {
        // 100 Copper make a Silver and 100 Silver make a Gold, so a Gold is worth 10,000 Copper.
        Define(1, "Copper", group: 80, position: 0, convertsTo: 2, rate: 100);
        Define(2, "Silver", group: 80, position: 1, convertsTo: 3, rate: 100);
        Define(3, "Gold", group: 80, position: 2);
        Define(4, "Token", group: 538, position: 0);

        // A chain with a rate of one in its middle, one that leads nowhere, and one that leads back to its start.
        Define(10, "Chip", group: 10, position: 0, convertsTo: 11, rate: 10);
        Define(11, "Mark", group: 10, position: 2, convertsTo: 12, rate: 1);
        Define(12, "Crown", group: 10, position: int.MaxValue);
        Define(20, "Shell", group: 20, position: -1, convertsTo: 0, rate: 5);
        Define(30, "Ebb", group: 30, position: 0, convertsTo: 31, rate: 10);
        Define(31, "Flow", group: 30, position: 1, convertsTo: 30, rate: 10);
        // The definitions are put in by hand here, so the flag that they are loaded has to be set
        // by hand too.
        Items.Money.currencydataloaded = true;
    }

    [Theory]
    [InlineData(1, 50, "50 Copper")]
    [InlineData(1, 100, "1 Silver 0 Copper")]
    [InlineData(1, 10_005, "1 Gold 0 Silver 5 Copper")]
    [InlineData(1, 16_777_217, "1,677 Gold 72 Silver 17 Copper")]
    [InlineData(1, 42_949_672_970_001, "4,294,967,297 Gold 0 Silver 1 Copper")]
    [InlineData(2, 250, "2 Gold 50 Silver")]
    [InlineData(4, 123_456_789, "123,456,789 Token")]
    [InlineData(1, -5, "")]
    [InlineData(0, 1234, "1234")]
    [InlineData(10, 12_345, "1,234 Mark 5 Chip")]
    [InlineData(20, 12, "12 Shell")]
    [InlineData(30, 12_345, "1,234 Flow 5 Ebb")]
    public void ACostIsWrittenInDenominations(int currency, long amount, string expected) =>
        Assert.Equal(expected, Items.GetCostString(currency, amount));

    [Theory]
    [InlineData(1, 50, "0 Gold, 0 Silver, 50 Copper")]
    [InlineData(1, 123_456, "12 Gold, 34 Silver, 56 Copper")]
    [InlineData(3, 7, "7 Gold")]
    [InlineData(30, 0, "0 Flow, 0 Ebb")]
    [InlineData(0, 7, "")]
    public void TheWholeGroupIsListedWithItsZeros(int currency, long amount, string expected) => Assert.Equal(
        expected,
        string.Join(", ", Items.Money.GenerateCurrencyListFromAmount(currency, amount, true)
            .Select(part => $"{part.amount} {part.name}")));

    [Theory]
    [InlineData(3, 12, 1, 120_000)]
    [InlineData(1, 123_456_789, 1, 123_456_789)]
    [InlineData(3, 4_294_967_297, 1, 42_949_672_970_000)]
    [InlineData(3, long.MaxValue, 1, long.MaxValue)]
    [InlineData(99, 5, 99, 5)]
    [InlineData(31, 2, 30, 20)]
    public void AnAmountConvertsDownToItsBase(int currency, long amount, int baseId, long baseAmount)
    {
        // The Token belongs to another chain and must not be mixed into the sum.
        Dictionary<int, long> twoChains = new() { [currency] = amount, [4] = 1 };
        Items.Money.ConvertCurrenciesToBaseCurrency(twoChains, out int id, out long sum);
        Assert.Equal((baseId, baseAmount), (id, sum));
    }

    [Theory]
    [InlineData(16_777_217, true)]
    [InlineData(16_777_218, false)]
    public void APriceIsAffordableToTheLastCoin(long copper, bool affordable)
    {
        // The first entry names an undefined currency and has no amount. The entries after it must
        // still be read.
        Receive(Extension("currencies", new()
        {
            ["SellFactor"] = 0.5f,
            ["numCurrencies"] = 3,
            ["currency0ID"] = 99,
            ["currency1ID"] = 1,
            ["currency1Current"] = 16_777_217L,
            ["currency2ID"] = 3,
            ["currency2Current"] = 4_294_967_297L,
        }));
        // The player has exactly this much Gold and 16,777,217 Copper, so a single Copper more is
        // too much.
        Assert.Equal(affordable, Items.Money.DoesPlayerHaveEnoughCurrency([new(3, 4_294_967_297), new(1, copper), new(4, 500)]));
        Assert.False(Items.Money.DoesPlayerHaveEnoughCurrency([]));
    }

    [Fact]
    public void AGroupHasGapsAndLeavesOutPositionsOutOfRange()
    {
        // Position 1 is unused and gives a null, so that an index still equals a position. Crown,
        // at int.MaxValue, is left out rather than stretching the list to that length.
        Assert.Equal(["Chip", null, "Mark"], Items.Money.GetCurrenciesInGroup(10).Select(currency => currency?.name));
        Assert.Empty(Items.Money.GetCurrenciesInGroup(20));
        Assert.Equal(("Gold", null), (Items.GetMainCurrency(2)?.name, Items.GetMainCurrency(3)?.name));
    }

    [Fact]
    public void APanelShowsAGroupFromItsLastPlaceAndHidesTheEmptyOnes()
    {
        Items.Money.currencies[10].current = 1_000_000;
        Items.Money.currencies[11].current = 5_000_000_001;
        // A currency with nothing but an id must not turn up in the panel.
        Items.Money.currencies[5] = new() { id = 5 };
        UGUICurrencyPanel panel = Spawn<UGUICurrencyPanel>(made => made.greenCoin = SpawnFurnished<UGUICurrency>());
        panel.currencyGroupOverride = 10;
        for (int i = 0; i < 4; i++)
        {
            panel.currencies.Add(SpawnFurnished<UGUICurrency>(widget => widget.usdText = Spawn<Label>()));
            panel.currencies[i].amountText = Spawn<Label>();
        }

        Step();
        // The widgets are filled from the highest position down: Mark, the gap, then Chip. The gap
        // and the surplus fourth widget are hidden.
        Assert.Equal(
            ["5,000,000,001", null, "1,000,000", null],
            panel.currencies.Select(widget => widget.Owner.Active ? widget.amountText!.Text : null));
    }

    [Theory]
    [InlineData("123456789", 123_456_789)]
    [InlineData(" -5 ", -5)]
    [InlineData("many", 23)]
    [InlineData("4294967297", 23)]
    public void ATypedPriceIsExactAndWhatIsNoNumberChangesNothing(string typed, long copper)
    {
        UGUICurrencyInputPanel panel = Spawn<UGUICurrencyInputPanel>();
        panel.SetCurrencies([null, .. Items.GetMainCurrencies()]);
        panel.SetCurrencyAmounts(3, 7);
        // This replaces the 7 Gold set before: 123 Copper are split into 23 Copper, 1 Silver and 0
        // Gold.
        panel.SetCurrencyAmounts(1, 1_23);
        Assert.Equal([23, 1, 0], panel.currencyAmounts);
        panel.SetCurrency1Amount(typed);
        panel.GetCurrencyAmount(out int id, out long amount);
        // Only the Copper field was typed over, so the Silver still adds its 100.
        Assert.Equal((1, copper + 1_00), (id, amount));
    }

    void Define(int id, string name, int group, int position, int convertsTo = -1, int rate = 1) =>
        Items.Money.currencies[id] = new()
        {
            id = id,
            name = name,
            group = group,
            position = position,
            convertsTo = convertsTo,
            conversionAmountReq = rate,
        };
}
