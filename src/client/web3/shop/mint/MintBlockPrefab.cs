/*
 * Shows how much of one mintable entry is left and what it costs, and sends the mint request.
 * SetData stores what identifies the entry and derives the sold-out state, which takes precedence
 * over the lock both in the look and in Mint. Mint then either passes the stored values to
 * UGUIWeb3Operations or flashes the locked message.
 */
namespace Zuvan;

/// <summary>The tile of one NFT or SFT that the contract sells.</summary>
public sealed class MintBlockPrefab : ShopTile
{
    const float LockedMessageSeconds = 3;

    public Label title_display = null!, slot_display = null!, left_display = null!, minted_count_display = null!;
    public Label price_display = null!, price_usd_display = null!;
    public SliderManager slider = null!;
    public SceneObject locked_message_panel = null!, lockSign = null!;

    /// <summary>Lies over the mint button once nothing is left.</summary>
    public SceneObject soldOutCover = null!;

    /// <summary>These take the gradient <see cref="red"/> when the entry is sold out.</summary>
    public Image frame = null!, button = null!, line = null!;

    public ImageGradient red;

    public string collection_id = "";
    public int nonce, price;
    public bool is_sft, mint_open, is_soldout;

    [Transient]
    Routine? lockedMessage;

    public static string getUsdValue(int amount) => MultiversxAPI.getUsdValue(amount);

    public void SetData(
        string title, string slot, int nft_minted, int nft_max, int price, bool mint_open, string collection_id, bool is_sft,
        int nonce, string image_url)
    {
        this.price = price;
        this.mint_open = mint_open;
        this.collection_id = collection_id;
        this.nonce = nonce;
        this.is_sft = is_sft;
        // Sold out means exactly equal counts: 100 of 100 is, while 70 of 100 leaves 30. An entry
        // with 0 of 0 counts as sold out too.
        is_soldout = nft_minted == nft_max;

        Owner.Name = title_display.Text = title;
        slot_display.Text = slot;
        left_display.Text = $"{"Left".Translate()}: {nft_max - nft_minted}";
        minted_count_display.Text = $"{"Total minted".Translate()}: {nft_minted} {"out of".Translate()} {nft_max}";
        price_display.Text = is_soldout ? "Sold Out" : $"{price:n0} {TokenSprite}";
        price_usd_display.Text = is_soldout ? "" : getUsdValue(price);
        // A sold-out entry shows its cover and no lock, even when minting is closed.
        lockSign.Active = !mint_open && !is_soldout;
        soldOutCover.Active = is_soldout;
        if (is_soldout)
            frame.Gradient = button.Gradient = line.Gradient = red;
        setSlider(nft_minted, nft_max);
        DownloadImage(image_url);
    }

    public void setSlider(int min, int max) => slider.setSlider(min, max);

    public void Mint()
    {
        if (is_soldout)
            return;
        if (mint_open)
        {
            // The price goes out as plain digits in whole tokens, without the group separators of
            // the label.
            UGUIWeb3Operations.Instance?.Mint(collection_id, nonce, is_sft, $"{price}");
            return;
        }

        // Pressing again restarts the full three seconds; the older routine would otherwise hide
        // the message early.
        lockedMessage?.Stop();
        lockedMessage = StartRoutine(Flash(locked_message_panel, LockedMessageSeconds));
    }

    public void SoldOut() => Toast.ShowMessage("Sold Out");
}
