namespace Zuvan;

/// <summary>An item in a mail that is being read. A click takes it.</summary>
public sealed class UGUIMailAttachment : HoveredElement
{
    /// <summary>The first upgrade quality lights one of these pips, and each one above it another.</summary>
    public readonly List<Image> quality_images = [];

    public Color selected_color, non_selected_color;
    public Image iconImage = null!, qualityImage = null!;
    public Label countText = null!, nameText = null!;
    public SceneObject stackBox = null!, validItem = null!;

    ZuvanInventoryItem? item;
    int slotNum;

    [Transient]
    Routine? waitForExpire;

    public void SetMailAttachmentData(ZuvanInventoryItem item, int count, int slot)
    {
        CalculateExpireTime(item.expireTime, item.remainingTime);
        this.item = item;
        slotNum = slot;
        ShowPicture();
        qualityImage.Color = ZuvanSettings.Instance?.ItemQualityColor(item.quality) ?? Color.White;
        SetQuality(item.quality);

        // The pips keep their colours for an item without a level, and those are of an earlier mail's item.
        quality_images.ForEach(pip => pip.Enabled = item.quality >= UpgradeQuality.First);
        nameText.Text = item.name;
        countText.Text = $"{count}";
        stackBox.Active = count > 0;
    }

    public void SetQuality(int quality)
    {
        if (quality < UpgradeQuality.First)
            return;
        foreach ((int level, Image pip) in quality_images.Index())
        {
            Color lit = quality >= UpgradeQuality.First + level ? selected_color : non_selected_color;
            pip.Color = quality == UpgradeQuality.Unmarked ? Color.Black : lit;
        }
    }

    public void CalculateExpireTime(long expireTime, long remainingTime) =>
        this.WatchExpiry(ref waitForExpire, validItem, expireTime, remainingTime);

    /// <summary>Or the next one, once this one has been taken.</summary>
    public void TakeMailAttachment() =>
        Mailing.Required.TakeMailItem(Owner.GetInParents<UGUIMailRead>()?.NextLeft(slotNum) ?? slotNum);

    public override void ShowTooltip() => item?.ShowTooltip(Owner);

    protected override void OnCreate() => this.Listen(ClientEvents.ItemIconUpdate, ShowPicture);

    // An item that is taken goes from under the pointer.
    protected override void OnDisable()
    {
        if (MouseEntered)
            MouseEntered = false;
    }

    void ShowPicture() => iconImage.Sprite = item?.Icon;
}
