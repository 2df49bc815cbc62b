/*
 * Checks how minted totals are spread over a race's entries, how a text reply with counts is laid
 * onto the races of a catalogue, and that a catalogue with nulls in it yields no slots. The
 * catalogues are built by hand or read from JSON and then handed to MintStock.
 */
using static Zuvan.MintableCollection;

namespace Zuvan.Tests;

public sealed class MintStockTests
{
    /// <summary>
    /// With 100 to an entry, 250 fills A and B and leaves 50 for C. An entry is open only while it
    /// is partly minted: at 0, 100 and 400 none is, so a full entry does not open the next.
    /// </summary>
    [Theory]
    [InlineData(0, "0 0 0", "")]
    [InlineData(1, "1 0 0", "A")]
    [InlineData(100, "100 0 0", "")]
    [InlineData(250, "100 100 50", "C")]
    [InlineData(400, "100 100 100", "")]
    public void ARacesTotalFillsItsEntriesInOrder(int total, string minted, string open)
    {
        Nft[] entries = [.. "ABC".Select(name => new Nft { name = $"{name}", nft_max = 100 })];
        var race = new Race { minted_nfts = total, nfts = entries };
        Assert.Equal(minted, string.Join(' ', race.nfts.Select(nft => ItemShopManager.GetNftsMinted(nft, race))));
        Assert.Equal(open, string.Concat(race.nfts.Where(nft => ItemShopManager.CanMint(nft, race)).Select(nft => nft.name)));
    }

    /// <summary>
    /// The first number of each comma-separated part is the count. A part without a second word is
    /// passed over and keeps its place, so "oops" leaves 7 and the third race still gets 3. A part
    /// whose count is no number ends the reading with false, but the counts before it stay written.
    /// </summary>
    [Theory]
    [InlineData("1 10, 2 20,3 30,,", true, "1 2 3")]
    [InlineData("1 10,oops,3 30", true, "1 7 3")]
    [InlineData("1 10", true, "1 7 7")]
    [InlineData("1 10,two 20,3 30", false, "1 7 7")]
    public void CountsAreMatchedByPosition(string reply, bool isRead, string minted)
    {
        Race[] races = [.. Enumerable.Range(0, 3).Select(_ => new Race { minted_nfts = 7 })];
        // The SFT race stands first yet takes no place in the reply: the first count goes to the
        // race after it.
        var sft = new Race { is_sft = true, identifier = "S", nfts = [new() { nonce = 16 }] };
        var stock = new MintStock(new() { chain = [new() { slots = [new() { races = [sft, .. races] }] }] }, onDevnet: false);
        Assert.Equal(isRead, stock.SetCollectionData(reply));
        Assert.Equal(minted, string.Join(' ', races.Select(race => race.minted_nfts)));
        // Both values are hexadecimal: the letter S is 53 and the nonce 16 is 10.
        Assert.Equal(["53", "10"], stock.BuildSftList());
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"chain":[null]}""")]
    [InlineData("""{"chain":[{"slots":[{"races":[null]}]}]}""")]
    public void ACatalogueWithGapsOffersNothing(string json)
    {
        Assert.True(JsonText.TryRead(json, out MintableCollection? catalogue));
        Assert.Empty(new MintStock(catalogue, onDevnet: false).Slots);
    }
}
