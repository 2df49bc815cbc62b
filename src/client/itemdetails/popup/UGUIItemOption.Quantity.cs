/*
 * Holds the quantity to split off or buy. The step buttons and entered texts all go through
 * SetCount, which keeps the count in range, writes it back to the field and renews a merchant's
 * price. Divide reads the field itself, because a typed text may not have been entered yet.
 */
using Zuvan;

namespace Dornwix;

// The quantity field, and splitting a stack.
public sealed partial class UGUIItemOption
{
    const int LargestCount = 999_999;

    public SceneObject splitPanel = null!, splitButton = null!;
    public InputField divideCount = null!;

    int count = 1;

    bool HasQuantity => type is ItemOptionType.Inventory or ItemOptionType.Merchant;

    /// <summary>A text that is no whole number leaves the count as it was.</summary>
    public void UpdateCount(string countText)
    {
        if (int.TryParse(countText, out int wanted))
            SetCount(wanted);
    }

    public void IncrementAll() => SetCount(LargestCount);

    public void DecrementAll() => SetCount(1);

    public void IncrementCount() => SetCount(count + 1);

    public void DecrementCount() => SetCount(count - 1);

    /// <summary>Splits the count off into the first free slot of the bags.</summary>
    public void Divide()
    {
        if (type != ItemOptionType.Inventory || item is null)
            return;
        // An empty field falls back on the last count.
        if (divideCount.Text is { Length: > 0 } text)
        {
            if (!int.TryParse(text, out int typed) || typed < 1)
                return;
            count = typed;
        }

        // The typed count has bypassed SetCount's limit, so it is checked here; a whole stack
        // cannot be split off.
        if (count >= item.count)
            return;
        Inventory.Required.CreateSplitStack(item, count);
        Hide();
    }

    void SetCount(int wanted)
    {
        if (!HasQuantity)
            return;
        MerchantItem? offer = MerchantSlot?.merchantItem;
        // The lower bound is applied last and wins: with 4 in the stack, 10 becomes 4 and 0
        // becomes 1, and a player who can afford none still sees 1.
        count = Math.Max(Math.Min(wanted, offer is null ? item?.count ?? wanted : MostAffordable(offer)), 1);
        divideCount.SetTextSilently($"{count}");
        if (offer is not null)
            WritePrice(offer.purchaseCurrency, offer.CostOf(count));
    }

    void OfferSplit(bool keepsCount)
    {
        SetCount(keepsCount ? count : 1);
        splitPanel.Active = true;
        splitButton.Active = true;
    }
}
