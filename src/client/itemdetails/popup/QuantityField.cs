namespace Dornwix;

/// <summary>How many to split off or to buy: a number of at least 1, typed or stepped to.</summary>
public sealed class QuantityField : Component
{
    const int LargestCount = 999_999;

    public SceneObject splitPanel = null!;
    public InputField divideCount = null!;

    /// <summary>Gives the most that can be chosen now; none while the field is not offered.</summary>
    Func<int>? most;

    Action<int>? changed;

    public int Count { get; private set; } = 1;

    public bool IsOffered => most is not null;

    /// <summary>
    /// What stands in the field, if that is a quantity, or the last one if it is empty. It may not have been entered yet.
    /// </summary>
    public int? Typed => divideCount.Text.Length == 0 ? Count
        : int.TryParse(divideCount.Text, out int typed) && typed >= 1 ? typed
        : null;

    /// <summary>Leaves a count alone that is being typed, since the popup is filled again whenever the bags change.</summary>
    public void Offer(int count, Func<int> most, Action<int>? changed = null)
    {
        this.most = most;
        this.changed = changed;
        splitPanel.Active = true;
        if (!divideCount.IsFocused)
            SetCount(count);
    }

    /// <summary>The count is kept, for the same stack to be offered again.</summary>
    public void Withdraw()
    {
        most = null;
        splitPanel.Active = false;
    }

    public void Forget() => Count = 1;

    /// <summary>A text that is no whole number leaves the count as it was.</summary>
    public void UpdateCount(string countText)
    {
        if (int.TryParse(countText, out int wanted))
            SetCount(wanted);
    }

    public void IncrementAll() => SetCount(LargestCount);

    public void DecrementAll() => SetCount(1);

    public void IncrementCount() => SetCount(Count + 1);

    public void DecrementCount() => SetCount(Count - 1);

    void SetCount(int wanted)
    {
        if (most is null)
            return;
        Count = Math.Max(Math.Min(wanted, most()), 1);
        divideCount.SetTextSilently($"{Count}");
        changed?.Invoke(Count);
    }
}
