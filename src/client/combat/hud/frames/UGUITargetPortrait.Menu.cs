/*
 * Runs the popup menu of the target frame. A right click or the menu button leads to
 * TogglePopupMenu, which picks the entries for a building, the player's own pet or another person,
 * and then opens the menu if the target qualifies. The entry handlers look up the target when they
 * are clicked, not when the menu opened, and nearly all close the menu through SetMenuOpen.
 */
using Dornwix;

namespace Zuvan;

public sealed partial class UGUITargetPortrait : IClickHandler
{
    /// <summary>
    /// Needed both for the menu button to appear and for a target to count as a person.
    /// </summary>
    const string UserFlag = "combat.userflag";

    public bool showPopupOnRightClick = true;
    public Button menuPopupButton = null!;
    public UiRect popupMenu = null!;
    public Button InviteGroupButton = null!, DuelButton = null!, InfoButton = null!;
    public Button WhisperButton = null!, MailButton = null!, TradeButton = null!;
    public Button petDespawnButton = null!, guildButton = null!, friendButton = null!, blockButton = null!, reportButton = null!;

    // Another context menu that opens only deactivates this one.
    bool IsMenuOpen => popupMenu.Owner.Active && popupMenu.Get<CanvasGroup>() is not { Alpha: 0 };

    /// <summary>
    /// Read afresh for each request, so an invitation goes to whoever is the target at the click.
    /// </summary>
    static OID? TargetOid => OID.fromLong(ClientAPI.GetTargetOid());

    public void OnPointerClick(PointerEvent pointer)
    {
        // The second click of a double-click would shut the menu again.
        if (pointer is { IsRight: true, ClickCount: <= 1 } && showPopupOnRightClick)
            TogglePopupMenu();
    }

    public void TogglePopupMenu()
    {
        if (IsMenuOpen)
        {
            SetMenuOpen(false);
            return;
        }

        // A building is dealt with first, as it has its own entries and its own rule for opening.
        if (Building is { } building)
        {
            OfferWorkOn(building);
            return;
        }

        // The entries are chosen again at each opening, because OfferWorkOn may have switched them
        // all off since this target was taken up.
        bool ownPet = node is not null && IsOwnPet(node);
        ShowEntries(forPet: ownPet);
        // For anything else, such as another player's pet that does not count as a person, the
        // menu stays shut.
        if (ownPet || (ClientAPI.GetTargetObject() is { } target && IsPerson(target)))
            SetMenuOpen(true);
    }

    public void WhisperOptionClicked()
    {
        // The target may be gone by the time of the click; the menu closes all the same.
        if (ClientAPI.GetTargetObject() is { } target)
            UGUIChatController.Instance?.StartWhisper(target.Name);
        SetMenuOpen(false);
    }

    public void MailOptionClicked()
    {
        if (ClientAPI.GetTargetObject() is { } target)
            UGUIMailBox.Instance?.WriteTo(target.Name);
        SetMenuOpen(false);
    }

    public void InviteOptionClicked()
    {
        ZuvanGroup.Instance?.SendInviteRequestMessage(TargetOid);
        SetMenuOpen(false);
    }

    public void GuildCommand()
    {
        ZuvanGuild.Instance?.SendGuildCommand("invite", TargetOid, null);
        SetMenuOpen(false);
    }

    public void InfoOptionClicked()
    {
        UGUIOtherCharacterPanel.Instance?.UpdateCharacetrData(ClientAPI.GetTargetOid());
        SetMenuOpen(false);
    }

    public void FriendCommand()
    {
        ZuvanSocial.Instance?.SendInvitation(TargetOid, null);
        SetMenuOpen(false);
    }

    public void BlockCommand()
    {
        ZuvanSocial.Instance?.SendAddBlock(TargetOid, null);
        SetMenuOpen(false);
    }

    /// <summary>
    /// Passes on the name as the frame shows it, which may be the display name and not the object's
    /// own.
    /// </summary>
    public void OpenReportPanel() => ReportPlayer.Instance?.Show(mName);

    public void TradeOptionClicked()
    {
        if (ClientAPI.GetPlayerObject() is { } player && ClientAPI.GetTargetObject() is { } target)
        {
            // A distance equal to the limit still trades. If there is no trade instance the
            // comparison with null is false, and the request goes out.
            if (Vector3.Distance(player.Position, target.Position) > ZuvanTrade.Instance?.InteractionDistance)
                ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Target is too far away");
            else
                NetworkAPI.SendTargetedCommand(target.Oid, "/trade");
        }

        SetMenuOpen(false);
    }

    public void DuelOptionClicked()
    {
        NetworkAPI.SendTargetedCommand(ClientAPI.GetTargetOid(), "/duel");
        SetMenuOpen(false);
    }

    public void DespawnCommand()
    {
        UGUIPetCommand.Order("despawn");
        SetMenuOpen(false);
    }

    void IClickHandler.OnClick(PointerEvent pointer) => OnPointerClick(pointer);

    /// <summary>
    /// A pet without an owner property yields null here, which never equals the player's id.
    /// </summary>
    static bool IsOwnPet(ZuvanObjectNode target) =>
        target.PropertyExists("pet") && target.Properties.OidOrNone("petOwner")?.ToLong() == ClientAPI.GetPlayerOid();

    /// <summary>
    /// The flag alone is not enough: the target also needs a "targetType" above zero or to be
    /// marked as a player. A missing type counts as zero.
    /// </summary>
    static bool IsPerson(ZuvanObjectNode target) => target.CheckBooleanProperty(UserFlag)
        && (target.Properties.Int("targetType", 0) > 0 || target.CheckBooleanProperty("isPlayer"));

    void ChooseEntriesFor(ZuvanObjectNode target)
    {
        bool ownPet = IsOwnPet(target);
        // Somebody else's pet leaves the entries as they were.
        if (ownPet || !target.PropertyExists("pet"))
            ShowEntries(forPet: ownPet);
    }

    void ShowEntries(bool forPet)
    {
        petDespawnButton.Owner.Active = forPet;
        // The building entries share this menu and may still be on from OfferWorkOn.
        buildHelpButton.Owner.Active = buildRepairButton.Owner.Active = false;
        // Comparing with true makes a missing guild count as no permission.
        guildButton.Owner.Active = !forPet && ZuvanGuild.Instance?.PlayerMay(ZuvanGuildRankPermission.invite) == true;
        Button?[] forPlayers =
        [
            WhisperButton, MailButton, InviteGroupButton, TradeButton, DuelButton, InfoButton, friendButton, blockButton,
            reportButton,
        ];
        foreach (Button? entry in forPlayers)
            entry?.Owner.Active = !forPet;
    }

    void SetMenuOpen(bool open)
    {
        // The object and its canvas group change together, since IsMenuOpen takes the menu for
        // open only if it is active and not fully transparent.
        popupMenu.Owner.Active = open;
        popupMenu.Owner.GetOrAdd<CanvasGroup>().SetVisible(open);
        InputControllerExtension.Instance?.ToggleActionBar();
        // Opening hands over this menu as the current context menu, and closing hands over null.
        ZuvanSettings.Instance?.TkContextMenu(open ? popupMenu.Owner : null);
    }
}
