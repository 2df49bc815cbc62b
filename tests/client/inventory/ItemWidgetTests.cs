/*
 * Checks three independent pieces of the item display: a cell that is filled twice, the spreading
 * of items that lie on one spot, and the placing of open bags above the bag bar.
 */
namespace Zuvan.Tests;

public sealed class ItemWidgetTests : InventoryTest
{
    [Theory]
    [InlineData(7, 1, "", "")]
    [InlineData(8, 2, "+0", "2")]
    [InlineData(12, 1, "+4", "")]
    [InlineData(18, 1, "", "")]
    public void ACellKeepsNothingOfTheItemBefore(int quality, int count, string upgrade, string countText)
    {
        UGUIItemDisplay cell = Spawn<UGUIItemDisplay>();
        cell.quality_display = Spawn<Label>();
        cell.countText = Spawn<Label>();
        cell.nft_equipped = Spawn<Label>();
        cell.itemIcon = Spawn<Image>();
        cell.itemQuality = Spawn<Image>();
        // The first item fills all three labels, so anything that the second call fails to clear
        // shows up. Borrowed takes precedence over equipped, hence the B.
        cell.SetItemData(new() { quality = 9, count = 5, is_nft = true, is_borrowed = true, is_equipped = true });
        Assert.Equal("B", cell.nft_equipped.Text);
        cell.SetItemData(new() { quality = quality, count = count });
        Assert.Equal((upgrade, countText, ""), (cell.quality_display.Text, cell.countText.Text, cell.nft_equipped.Text));
    }

    [Fact]
    public void ItemsOnOneSpotSpreadInRingsAndOnlyTheHolderFreesACell()
    {
        var cells = new GroundCells();
        var spot = new GroundCell(4, 0, 4);
        List<GroundCell> given = [.. Enumerable.Range(0, 325).Select(id => cells.Reserve(spot, id))];
        Assert.Equal([spot, new(3, 0, 3), new(3, 0, 4)], given[..3]);
        // The first 324 items get cells of their own. The last finds none left and shares the
        // spot, so freeing it under id 324 removes nothing, as item 0 holds it.
        Assert.Equal(spot, given[^1]);
        cells.Free(spot, 324);
        Assert.Equal(324, cells.Count);
    }

    [Fact]
    public void OpenBagsPileUpOverTheBarAndOverflowToOneSide()
    {
        UGUIBagBar bar = Spawn<UGUIBagBar>();
        bar.fixedPositionbags = false;
        bar.Owner.Rect.Size = new(200, 40);
        for (int i = 0; i < 3; i++)
        {
            bar.bagPanels.Add(Spawn<UGUIBag>(bag => bag.slots = new(bar.Owner, Spawn<UGUIInventorySlot>())));
            bar.bagPanels[i].Owner.Rect.Size = new(150, 320);
        }

        Step(2);
        // The first bag sits on the bar at 40 and the second at 40 + 320 = 360. The third no
        // longer fits above, so it starts again at 40, one bag width of 150 to the left.
        Assert.Equal([new(0, 40), new(0, 360), new(-150, 40)], bar.bagPanels.Select(bag => bag.Owner.Rect.Offset));
    }
}
