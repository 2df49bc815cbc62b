using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What the auction house's and the shops' windows have in common.</summary>
static class TradingParts
{
    const float CaptionWidth = 84, CoinSize = 18;

    static readonly string[] coinNames = ["High coin", "Middle coin", "Low coin"];

    /// <summary>The fields of <see cref="PriceFields"/>, each with its handler for what is typed and for the end of the edit.</summary>
    public static SceneObject PriceRow(List<InputField> fields, List<Image> icons, params Action<string>[] edited) =>
        Line("Price", Row(coinNames.Zip(edited).SelectMany(coin => (SceneObject[])
        [
            NumberField("0", coin.Second).Named(coin.First).Width(68).OnEditEnded(coin.Second).AddTo(fields),
            Icon(null, CoinSize).AddTo(icons),
        ])).Gap(Theme.TightGap));

    /// <summary>The controls of a <see cref="QuantityEntry"/>.</summary>
    public static SceneObject QuantityRow(Action typed, Action slid, out InputField input, out Slider slider) => Line("Quantity",
        Row(
            NumberField("1", _ => typed()).Named("Number").Width(68).OnEditEnded(_ => typed()).Into(out input),
            Slider(min: 1, max: 1, _ => slid(), wholeNumbers: true).Grow().Into(out slider)));

    public static SceneObject Line(string caption, SceneObject control) =>
        FormRow(caption, control, CaptionWidth).MinHeight(Theme.SmallControlHeight);
}
