using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>Amounts of money, for any window.</summary>
public static class CurrencyWidgets
{
    const int Denominations = 3;
    const int CrystalsId = 4;
    const float CoinSize = 18;

    /// <summary>One amount: a <see cref="UGUICurrency"/>.</summary>
    public static SceneObject Amount() => Bound<UGUICurrency>(widget => Row(
        Label().Named("Amount").OneLine().Into(out widget.amountText),
        Icon(null, CoinSize).Into(out widget.image),
        Caption().Named("Dollars").Inactive().Into(out widget.usdText)).Named("Currency").Gap(Theme.TightGap));

    /// <summary>A row for <see cref="PriceWidgets.ShowPrice"/>, which starts empty.</summary>
    public static SceneObject Price(List<UGUICurrency> widgets) =>
        Row(Repeat(Denominations, _ => Amount().AddTo(widgets).Inactive())).Named("Price");

    /// <summary>What the player has of one currency.</summary>
    public static SceneObject Holding(int currencyId) => Amount().Set<UGUICurrency>(widget =>
        widget.Owner.Add<UGUICurrencyDisplay>(display =>
        {
            display.currency = widget;
            display.currencyId = currencyId;
        }));

    /// <summary>The player's money, over the tokens and crystals.</summary>
    public static SceneObject Purse() => Bound<UGUICurrencyPanel>(panel =>
        Column(Price(panel.currencies), Row(Amount().Into(out panel.greenCoin), Holding(CrystalsId)))
            .Named("Purse").Aligned(Align.End).Gap(Theme.TightGap));

    /// <summary>Fields for a price: a <see cref="UGUICurrencyInputPanel"/>. The first currency is on the right.</summary>
    public static SceneObject PriceEntry(float fieldWidth = 72) => Bound<UGUICurrencyInputPanel>(panel =>
    {
        SceneObject amounts = Amounts(panel.inputFields, panel.icons, fieldWidth);
        panel.inputFields[0].Changed.Add(panel.SetCurrency1Amount);
        panel.inputFields[1].Changed.Add(panel.SetCurrency2Amount);
        panel.inputFields[2].Changed.Add(panel.SetCurrency3Amount);
        return amounts.Named("Price entry");
    });

    /// <summary>A field and an icon for each denomination, the first on the right.</summary>
    public static SceneObject Amounts(List<InputField> fields, List<Image> icons, float fieldWidth = 96) =>
        Row(Enumerable.Reverse(Repeat(Denominations, _ => Row(
            NumberField("0").Named("Amount").Width(fieldWidth).AddTo(fields),
            Icon(null, CoinSize).AddTo(icons)).Gap(Theme.TightGap)))).Named("Amounts");
}
