/*
 * Shows one price level's count and price, and tints the row by its mark. SetDetale clears the
 * mark, so marking has to follow filling.
 */
namespace Zuvan;

/// <summary>One row of an order book, marked by how much of it the deal takes up.</summary>
public sealed class AuctionCountSlot : Component
{
    public List<UGUICurrency> currencies = [];
    public Label totalCount = null!;
    public Image background = null!, checkedfull = null!, partialChecked = null!;
    public Color bgNormalColor = Color.White.WithAlpha(0), bgSelectedColor = Color.White.WithAlpha(0.1f);
    public AuctionCountPrice? obj;

    public void SetDetale(AuctionCountPrice row)
    {
        obj = row;
        totalCount.Text = $"{row.count}";
        currencies.ShowPrice(row.currency, row.price);
        Reset();
    }

    public void setFull() => Mark(BookMark.Full);

    public void setPartial() => Mark(BookMark.Partial);

    public void Reset() => Mark(BookMark.None);

    /// <summary>
    /// A deal for 3 units marks a row of 5 Partial; one for 5 or more marks it Full.
    /// </summary>
    public void Mark(BookMark mark)
    {
        // Partial and Full share this tint; only the check images tell them apart.
        background.Color = mark == BookMark.None ? bgNormalColor : bgSelectedColor;
        checkedfull.Enabled = mark == BookMark.Full;
        partialChecked.Enabled = mark == BookMark.Partial;
    }
}
