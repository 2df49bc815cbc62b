/*
 * Draws the player's name, level, picture, leader mark and premium currency, and handles clicks on
 * the frame. UpdatePortrait does the main drawing and is reached from the level property, the
 * group event and the check for a new model in each update. The level text and the model last
 * drawn are kept in fields between these calls, because the parts can arrive in any order.
 */
namespace Zuvan;

/// <summary>The player's own frame. A click targets the player; a right click offers to leave the group.</summary>
public sealed class UGUIPortrait : Component, IClickHandler
{
    public Label Name = null!, levelText = null!;
    public Image portrait = null!, leaderIcon = null!;
    public UiRect popupMenu = null!;
    public int premiumCurrency = 4;
    public UGUICurrency currencyPrem = null!;

    /// <summary>
    /// Empty until the level property has been read, so an earlier redraw writes no level instead
    /// of a wrong one.
    /// </summary>
    string level = "";
    SceneObject? shownBody;

    static bool IsInGroup => ZuvanGroup.Instance is { members.Count: > 0 };

    public void UpdatePortrait()
    {
        if (ClientAPI.GetPlayerObject() is not { } player)
            return;
        // Remembered even when the model is still missing. Any model that turns up later then
        // differs from it, and OnUpdate redraws once.
        shownBody = player.GameObject;
        Name.Text = player.Name;
        levelText.Text = level;
        // Without a picture the frame keeps the one it has.
        if (PortraitManager.PortraitOf(player) is { } picture)
            portrait.Sprite = picture;
        // With no group the leader is null, which equals no player's id, so the icon goes off.
        leaderIcon.Enabled = ZuvanGroup.Instance?.leaderOid?.ToLong() == player.Oid;
    }

    public void UpdateCurrencies() => currencyPrem.UpdateCurrency(Inventory.Instance?.GetCurrency(premiumCurrency));

    public void OnPointerClick(PointerEvent pointer)
    {
        // An open menu can be closed even after the group is gone, but opening one takes a group
        // with members. The second click of a double-click is ignored, as it would undo the first.
        if (pointer.IsLeft)
            ClientAPI.SetTarget(ClientAPI.GetPlayerOid());
        else if (pointer is { IsRight: true, ClickCount: <= 1 } && (popupMenu.Owner.Active || IsInGroup))
            SetMenuOpen(!popupMenu.Owner.Active);
    }

    public void LeaveGroup()
    {
        ZuvanGroup.Instance?.LeaveGroup();
        SetMenuOpen(false);
    }

    void IClickHandler.OnClick(PointerEvent pointer) => OnPointerClick(pointer);

    protected override void OnStart()
    {
        leaderIcon.Enabled = false;
        this.FollowPlayer("level", LevelHandler);
        this.Listen(ClientEvents.GroupUpdate, UpdatePortrait);
        this.Listen(ClientEvents.CurrencyUpdate, UpdateCurrencies);
        this.Listen(ClientEvents.CurrencyIconUpdate, UpdateCurrencies);
        UpdatePortrait();
        UpdateCurrencies();
    }

    // The name and the picture come with the player's model, which may arrive after the HUD, or be swapped.
    protected override void OnUpdate()
    {
        if (ClientAPI.GetPlayerObject()?.GameObject is { } body && body != shownBody)
            UpdatePortrait();
    }

    void LevelHandler(ZuvanPlayer player)
    {
        level = $"{player.Properties.Int("level")}";
        UpdatePortrait();
    }

    void SetMenuOpen(bool open) => popupMenu.SetContextMenuOpen(open);
}
