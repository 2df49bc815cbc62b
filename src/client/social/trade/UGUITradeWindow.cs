/*
 * Shows the state that ZuvanTrade holds and passes the player's changes back to it. TradeStart
 * opens the window, and UpdateTradeWindow redraws offers, money and acceptances as further events
 * come in. When the partner has accepted, CountDown covers the accept button and then sets
 * needConfirmation, so that AcceptTrade asks first. shownOffer ties the press and the question to
 * the offer on screen: AcceptConfirmed drops an acceptance if ZuvanTrade holds another offer by
 * then.
 */
namespace Zuvan;

/// <summary>Both offers of a trade. Once the partner has accepted, the player must wait a little, and then confirm.</summary>
public sealed class UGUITradeWindow : ZuvanWindow
{
    /// <summary>
    /// CountDown shows 5, 4, 3, 2, 1 and 0 for a second each, so the button stays covered for about
    /// six seconds.
    /// </summary>
    const int LockSeconds = 5;

    public readonly List<UGUITradeSlot> myOfferEntries = [];
    public readonly List<UGUITradeOffer> partnerOfferEntries = [];
    public readonly List<UGUICurrency> partnerOfferedCurrencies = [];

    /// <summary>By the position of the main currency.</summary>
    public readonly List<InputField> myCurrencyInput = [];

    /// <inheritdoc cref="myCurrencyInput"/>
    public readonly List<Image> myCurrencyIcons = [];

    public Label myName = null!, partnerName = null!, myStatus = null!, partnerStatus = null!, sec_display = null!;
    public SceneObject acceptedME = null!, acceptedPartener = null!, tradeButton = null!;

    /// <summary>Covers the player's offer while either side has accepted.</summary>
    public SceneObject lock_panel = null!;

    /// <summary>Covers the accept button during the countdown.</summary>
    public SceneObject lock_panel2 = null!;

    /// <summary>
    /// False when the window opens and after an acceptance, true once a countdown has run to its
    /// end.
    /// </summary>
    bool needConfirmation;

    /// <summary>The partner's offer that the window shows. No other is accepted.</summary>
    TradeOffer? shownOffer;

    [Transient]
    Routine? countdown;

    public static UGUITradeWindow? Instance => Singleton<UGUITradeWindow>.Instance;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar | WindowTraits.OpensBags;

    static ZuvanTrade Trade => ZuvanTrade.Required;

    /// <summary>
    /// shownOffer is handed over as it is at the press, so that AcceptConfirmed can tell whether
    /// the offer changed while the question stood open.
    /// </summary>
    public void AcceptTrade()
    {
        if (needConfirmation)
            this.Ask("Are you sure you want to confirm that trade ?", shownOffer, AcceptConfirmed);
        else
            AcceptConfirmed(shownOffer, accepted: true);
    }

    /// <summary>
    /// The title bar's close button leads here, so closing there ends the trade. Hide alone, as on
    /// TradeComplete, cancels nothing.
    /// </summary>
    public void CancelTrade()
    {
        Trade.CancelTrade();
        Hide();
    }

    public void SetCurrency1(string text) => SetAmount(0, text);

    public void SetCurrency2(string text) => SetAmount(1, text);

    public void SetCurrency3(string text) => SetAmount(2, text);

    /// <summary>
    /// Offers are keyed by the currency's id as text, so each key must parse as a number.
    /// </summary>
    public bool checkCurrency() => Inventory.Required.CheckAndLog(
        Trade.MyCurrencyOffers.Select(offer => new CurrencyAmount(int.Parse(offer.Key), offer.Value)));

    /// <summary>Puts an icon of the bags into the first free slot, if there is one.</summary>
    public void Offer(UGUIZuvanActivatable icon)
    {
        // A slot number outside the list finds no entry, and the icon stays where it is.
        if (icon.Item is { } item)
            myOfferEntries.ElementAtOrDefault(Trade.PlaceItemInTradeSlot(item))?.SetActivatable(icon);
    }

    public void ResetSlots() => partnerOfferEntries.ForEach(entry => entry.itemDisplay.selected_image.Enabled = false);

    public void UpdateTradeWindow()
    {
        if (!showing)
            return;
        // Compared by reference, so a new TradeOffer object counts as a change even with the same
        // goods. An open question was about the last offer and is withdrawn.
        if (shownOffer != Trade.TheirOffer)
        {
            shownOffer = Trade.TheirOffer;
            this.WithdrawQuestion();

            // A press that was meant for the last offer does not accept this one.
            tradeButton.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
        }

        ResetSlots();
        foreach ((int slot, UGUITradeSlot entry) in myOfferEntries.Index())
            entry.UpdateTradeSlotData(Trade.GetTradeItemInfo(mine: true, slot));
        foreach ((int slot, UGUITradeOffer entry) in partnerOfferEntries.Index())
            entry.UpdateTradeOfferData(Trade.GetTradeItemInfo(mine: false, slot));
        ShowMoney();
        ShowAcceptances();
    }

    protected override void OnCreate() => Singleton<UGUITradeWindow>.Instance = this;

    protected override void OnStart()
    {
        titleBar?.SetOnPanelClose(CancelTrade);
        this.Listen(ClientEvents.TradeOfferUpdate, UpdateTradeWindow);
        this.Listen(ClientEvents.ItemIconUpdate, UpdateTradeWindow);
        this.Listen(ClientEvents.CurrencyIconUpdate, UpdateTradeWindow);
        this.Listen(ClientEvents.TradeComplete, Hide);
        this.Listen(ClientEvents.InventoryUpdate, () =>
        {
            if (showing)
                Trade.FollowStacks();
        });
        this.Listen(ClientEvents.TradeStart, () =>
        {
            // UpdateTradeWindow does nothing in a hidden window, so Show comes first.
            if (!showing)
                Show();
            UpdateTradeWindow();
        });
    }

    protected override void OnShow()
    {
        needConfirmation = false;
        // A countdown that OnHide stopped never gets to uncover the button, so both covers are
        // lifted here.
        lock_panel.Active = lock_panel2.Active = false;
        myName.Text = ClientAPI.GetPlayerObject()?.Name;
        partnerName.Text = Trade.Partner?.Name;
        Trade.NewTradeStarted();
        myCurrencyInput.ForEach(input => input.Text = "");
        if (Trade.AcceptedByPartner)
            CancelTrade();
        ResetSlots();
    }

    protected override void OnHide()
    {
        this.WithdrawQuestion();
        countdown?.Stop();
        myOfferEntries.ForEach(slot => slot.UpdateTradeSlotData(null));
    }

    static void ShowStatus(Label status, SceneObject mark, bool accepted)
    {
        status.Text = accepted ? "Accepted" : "Pending...";
        status.Color = accepted ? new(0, 1, 0) : Color.White;
        mark.Active = accepted;
    }

    /// <summary>
    /// Text that can't be read, or a position without a main currency, leaves the offer as it was.
    /// </summary>
    void SetAmount(int position, string text)
    {
        // A field that is left because its window closes, or goes with its scene, offers nothing.
        if (showing && ClientAPI.WorldManager.SceneLoaded && AmountFields.TryRead(text, out int amount)
            && Inventory.Required.GetMainCurrency(position) is { } currency)
        {
            Trade.SetCurrencyAmount(currency.id, amount);
        }
    }

    void AcceptConfirmed(TradeOffer? offer, bool accepted)
    {
        // A change is known a frame before the window hears of it.
        if (!accepted || offer != Trade.TheirOffer)
            return;
        Trade.AcceptTrade();
        needConfirmation = false;
    }

    void ShowMoney()
    {
        List<Currency?> currencies = Inventory.Required.GetMainCurrencies();
        AmountFields.Offer(currencies, myCurrencyInput, myCurrencyIcons);
        foreach ((InputField input, Currency? currency) in myCurrencyInput.Zip(currencies))
        {
            // A field that is being typed in is left alone, so that an update doesn't overwrite
            // it. The others show the amount that ZuvanTrade holds, or nothing without one.
            if (!input.IsFocused)
                input.Text = Trade.MyCurrencyOffers.TryGetValue($"{currency?.id}", out int amount) ? $"{amount}" : "";
        }

        partnerOfferedCurrencies.ShowEach(Trade.TheirCurrencyOffers, (widget, money) => widget.SetCurrencyDisplayData(money));
    }

    void ShowAcceptances()
    {
        ShowStatus(myStatus, acceptedME, Trade.AcceptedByMe);
        ShowStatus(partnerStatus, acceptedPartener, Trade.AcceptedByPartner);
        tradeButton.Active = !Trade.AcceptedByMe;
        lock_panel.Active = Trade.AcceptedByMe || Trade.AcceptedByPartner;
        if (!Trade.AcceptedByPartner)
            return;
        // Each redraw while the partner has accepted starts again from 5. The old routine must
        // stop first, or two would write the same label and the older would uncover the button
        // early.
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    IEnumerator<Wait> CountDown()
    {
        lock_panel2.Active = true;
        for (int sec = LockSeconds; sec >= 0; sec--)
        {
            sec_display.Text = $"{sec}";
            yield return Wait.RealSeconds(1);
        }

        lock_panel2.Active = false;
        // Set only after the whole wait. From here on AcceptTrade asks before it accepts.
        needConfirmation = true;
    }
}
