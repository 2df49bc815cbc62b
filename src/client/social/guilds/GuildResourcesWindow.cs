/*
 * Compares what the guild has collected with what its next level requires, and lets the player
 * hand in items. A click in the bags reaches PlaceItem, which either refuses the item or opens the
 * count panel for it. The count is then stepped or typed, and SendResource sends it and closes the
 * panel. The rows and the level-up button are redrawn from Guild's data when the window opens and
 * on guild events, so a sent item shows only once that data has changed.
 */
namespace Zuvan;

/// <summary>What the guild needs for its next level. While it shows, using an item of the bags hands that item in.</summary>
public sealed class GuildResourcesWindow : ZuvanWindow
{
    public readonly List<UGUIItemDisplay> resourceRequired = [], resourceCollected = [];
    public Button levelUpButton = null!;

    /// <summary>What each of the two rows says while it is empty.</summary>
    public SceneObject nothingRequired = null!, nothingCollected = null!;

    public SceneObject resourceCountPanel = null!;
    public UGUIItemDisplay resourceCountItemDisplay = null!;
    public InputField TMPCountText = null!;
    public Label TMPItemName = null!;

    /// <summary>
    /// Set only while the count panel is open. SendResource sends nothing when it is null.
    /// </summary>
    ZuvanInventoryItem? resourceItem;
    int resourceItemCount = 1;

    static ZuvanGuild Guild => Singleton<ZuvanGuild>.Required;

    public void ShowResources() => Show();

    public void CloseResources() => Hide();

    public void UpdateShowResources()
    {
        nothingRequired.Active = ShowItems(resourceRequired, Guild.RequiredItems) == 0;
        nothingCollected.Active = ShowItems(resourceCollected, Guild.Items) == 0;
        // The check on Count matters because All is true for an empty list, which would enable the
        // button when nothing is required.
        levelUpButton.Interactable = Guild.RequiredItems.Count > 0
            && Guild.RequiredItems.Keys.All(template => StillNeeded(template) <= 0)
            && Guild.PlayerMay(ZuvanGuildRankPermission.levelUp);
    }

    public void PlaceItem(UGUIZuvanActivatable icon)
    {
        if (icon is not { Link: null, Item: { } item })
            return;
        if (StillNeeded(item.templateId) > 0)
        {
            ShowResourceCountPanel(item);
            return;
        }

        icon.PreventDiscard();
        // StillNeeded is 0 both for an item that was never required and for one that is exactly
        // complete, so the key decides which message fits.
        string refusal = Guild.RequiredItems.ContainsKey(item.templateId) ? $"{item.name} is no longer required" : "Wrong Item";
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, refusal);
    }

    public void ShowResourceCountPanel(ZuvanInventoryItem item)
    {
        resourceItem = item;
        resourceCountPanel.Active = true;
        resourceCountItemDisplay.SetItemData(item);
        TMPItemName.Text = item.name;
        SetCount(1);
    }

    /// <summary>
    /// Stepping down stops at 1.
    /// </summary>
    public void ReduceMultipleCount() => SetCount(Math.Max(resourceItemCount - 1, 1));

    public void IncreaseMultipleCount()
    {
        if (resourceItem is not { templateId: var template })
            return;
        int carried = Inventory.Required.GetCountOfItem(template);
        // The next count is held to what is carried and what is still needed. With 3 needed and 5
        // carried, 2 steps to 3 and then stays there; with only 1 carried it becomes 1.
        int most = Math.Min(resourceItemCount + 1, carried);
        SetCount((int)Math.Clamp(StillNeeded(template), 0, most));
    }

    /// <summary>A typed count is sent as it is; the server takes no more than it should.</summary>
    public void UpdateResourceCount() => resourceItemCount = int.TryParse(TMPCountText.Text, out int count) ? count : 0;

    public void SendResource()
    {
        if (resourceItem is not null)
            Guild.SendGuildResource(resourceItem.templateId, resourceItemCount);
        // This must come after the sending, because it clears both the item and the count.
        CancelResource();
    }

    public void CancelResource()
    {
        resourceItem = null;
        resourceItemCount = 0;
        resourceCountPanel.Active = false;
    }

    public void LevelUpClick() => Guild.SendGuildCommand("levelUp", null, "");

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.GuildResUpdate, UpdateShowResources);
        this.Listen(ClientEvents.GuildUpdate, () =>
        {
            // A hidden window can skip this update, since OnShow redraws everything.
            if (showing)
                UpdateShowResources();
        });
    }

    protected override void OnShow()
    {
        TakeBagClicks(PlaceItem);
        UpdateShowResources();
    }

    /// <summary>
    /// An item chosen but not sent is dropped, so the count panel doesn't reappear with it at the
    /// next opening.
    /// </summary>
    protected override void OnHide() => CancelResource();

    /// <summary>
    /// Below zero when more was collected than required: 5 required and 8 collected give -3, which
    /// the callers count as met. The subtraction is done in long so that it can't overflow.
    /// </summary>
    static long StillNeeded(int template) => Guild.RequiredItems.TryGetValue(template, out int required)
        ? (long)required - Guild.Items.GetValueOrDefault(template)
        : 0;

    /// <summary>Gives the number of displays that it filled. A template without a definition fills none.</summary>
    static int ShowItems(List<UGUIItemDisplay> displays, OrderedDictionary<int, int> counts)
    {
        int filled = 0;
        foreach ((int template, int count) in counts)
        {
            // Skipped templates don't advance filled, so the displays in use stay together at the
            // front. Entries that come after the last display is taken are left out.
            if (filled == displays.Count || template < 1 || ZuvanPrefabManager.Instance?.LoadItem(template) is not { } item)
                continue;
            item.count = count;
            displays[filled].Owner.Active = true;
            displays[filled++].SetItemData(item);
        }

        // Displays left over from a longer list would otherwise go on showing their old items.
        foreach (UGUIItemDisplay spare in displays.Skip(filled))
        {
            spare.Reset();
            spare.Owner.Active = false;
        }

        return filled;
    }

    void SetCount(int count)
    {
        resourceItemCount = count;
        TMPCountText.Text = $"{count}";
    }
}
