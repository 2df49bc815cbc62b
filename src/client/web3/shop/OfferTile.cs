namespace Zuvan;

/// <summary>A tile that sells. Its question covers it, and so says again what is bought and at what price.</summary>
public abstract class OfferTile : ConfirmingTile
{
    public Label askedTitle = null!, askedPrice = null!;

    protected void SetOffer(string name, string price)
    {
        SetTitle(name);
        askedTitle.Text = name;
        askedPrice.Text = price;
    }
}
