namespace Zuvan;

/// <summary>The tile of a pack of coins, which is paid for with tokens.</summary>
public sealed class TopUpWithKvrPrefab : OfferTile
{
    public Label price_display = null!, price_usd_display = null!;

    public int karma_count;

    /// <summary>In whole tokens.</summary>
    public int price;

    public void SetData(int karma_count, int price, Sprite icon_sprite)
    {
        this.karma_count = karma_count;
        this.price = price;
        price_display.Text = $"{price:n0} {TokenSprite}";
        price_usd_display.Text = MultiversxAPI.getUsdValue(price);
        SetOffer($"KARMA x{karma_count}", price_display.Text);
        ShowPicture(icon_sprite);
    }

    public void Buy() => Press(BuyCoins);

    public async void BuyCoins()
    {
        if (!UGUIWeb3Operations.CheckWallet(true, UGUIWeb3Operations.CurrentChainId))
            return;
        loading.Active = true;
        HideConfirm();
        CallData call = CallData.Transfer(UGUIWeb3Operations.CurrentToken, TokenAmounts.FromWhole(price), "buyCoins");
        bool isSigned = await UGUIWeb3Operations.Send(
            call.Number(karma_count), UGUIWeb3Operations.CurrentContract, notSent: () => AwaitCoins(false));

        // Not before the signing: an earlier transaction that ends meanwhile would clear it, and the coins would not show.
        UGUIWeb3Operations.NFT_NEEDS_UPDATE |= isSigned;
        if (isSigned)
            AwaitCoins(true);
        if (this.Alive)
            loading.Active = false;
    }

    static void AwaitCoins(bool areComing) => ItemShopClassic.instance?.loading_balance.Active = areComing;
}
