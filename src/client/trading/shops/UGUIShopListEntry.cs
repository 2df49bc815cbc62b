namespace Zuvan;

/// <summary>One of the player's own shops. A click offers to close it.</summary>
public sealed class UGUIShopListEntry : Component
{
    /// <summary>In a token shop's name this follows the owner's. Nothing else tells the two kinds apart.</summary>
    const string TokenShopMark = "'s Shop ";

    public Label TMPName = null!;
    public UGUIMiniTooltipEvent tooltip = null!;
    public Image currency = null!;

    /// <summary>The icons of a classic shop and of a token shop.</summary>
    public Sprite vorl = null!, kvr = null!;

    OID? shop;

    public bool isWeb3 { get; private set; }

    public void UpdateDisplay(string message, OID shop)
    {
        // The shops above may have closed, and the question does not tell which one it is about.
        Owner.GetOrAdd<CanvasGroup>().Meaning = this.shop = shop;
        TMPName.Text = message;
        tooltip.dectName = RichText.Escape(message);
        isWeb3 = message.Contains(TokenShopMark);
        currency.Sprite = isWeb3 ? kvr : vorl;
    }

    public void Click() => this.Ask(ZuvanPlayerShop.Required.CloseShopConfirmMessage, shop, CloseShopConfirmed);

    public void CloseShopConfirmed(OID? shop, bool accepted) => ZuvanPlayerShop.Required.CloseShopConfirmed(shop, accepted);
}
