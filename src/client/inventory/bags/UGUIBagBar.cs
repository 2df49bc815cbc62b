namespace Zuvan;

public enum BagOverflowExpandDirection
{
    Left,
    Right,
}

/// <summary>One button for each place at which a bag can be carried.</summary>
public sealed class UGUIBagBar : Component
{
    /// <summary>By bag number.</summary>
    public readonly List<UGUIBagSlot> bagButtons = [];

    /// <inheritdoc cref="bagButtons"/>
    public readonly List<UGUIBag> bagPanels = [];

    /// <summary>When false, the open bags are piled up over the bar.</summary>
    public bool fixedPositionbags = true;

    /// <summary>The side to which a bag goes that the pile has no room for.</summary>
    public BagOverflowExpandDirection overflowDirection;

    public void ProcessBagInventoryChange(IReadOnlyDictionary<int, Bag> bags)
    {
        for (int i = 0; i < bagButtons.Count; i++)
        {
            Bag? bag = bags.GetValueOrDefault(i) is { isActive: true } carried ? carried : null;
            bagButtons[i].UpdateBagData(bag, bagPanels[i]);
            if (bag is null)
                bagPanels[i].Owner.Active = false;
        }
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.InventoryUpdate, Refresh);
        Refresh();
    }

    protected override void OnUpdate()
    {
        if (!fixedPositionbags)
            PileUpOpenBags();
    }

    void Refresh() => ProcessBagInventoryChange(Inventory.Instance?.bags ?? []);

    void PileUpOpenBags()
    {
        UiRect bar = Owner.Rect;
        float y = bar.Height;
        foreach (UGUIBag panel in bagPanels)
        {
            if (!panel.Open)
                continue;
            UiRect window = panel.Owner.Rect;
            float x = 0;
            if (y + window.Height > Screen.Height)
                (x, y) = (overflowDirection == BagOverflowExpandDirection.Right ? window.Width : -window.Width, bar.Height);
            window.Pivot = bar.Pivot;
            window.Offset = new(x, y);
            y += window.Height;
        }
    }
}
