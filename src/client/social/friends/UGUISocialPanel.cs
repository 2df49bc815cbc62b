/*
 * Shows the lists that ZuvanSocial holds and turns clicks into requests to it. The lists are
 * redrawn on opening and at each SocialUpdate, so the effect of a request appears once the
 * server's new lists arrive. A click on a row opens a popup for that member, and the popup's
 * entries act through Choose or ChooseFriend. The open tab decides which entries are offered and
 * whether deleting removes a friend or a block.
 */
namespace Zuvan;

/// <summary>The friend list and the block list, on two tabs.</summary>
public sealed class UGUISocialPanel : ZuvanWindow, IClickHandler
{
    public RowPool<UGUISocialMemberEntry> friendList = null!, blockList = null!;
    public SceneObject fiendsPanel = null!, blockListPanel = null!;
    public Image friensMenuButton = null!, blockMenuButton = null!;
    public Label friendsMenuButtonText = null!, blockMenuButtonText = null!;
    public Color defaultTopMenuColor = Color.White, selectedTopMenuColor = new(0, 1, 0);
    public Color defaultTopMenuImageColor = Color.White, selectedTopMenuImageColor = new(0, 1, 0);

    /// <summary>What each list says while it is empty.</summary>
    public SceneObject noFriends = null!, noBlocks = null!;

    public UiRect memberPopup = null!;
    public Label memberPopupName = null!;
    public Button groupButton = null!, guildButton = null!, privetInstanceButton = null!;
    public Button whisperButton = null!, mailButton = null!;
    public TextPrompt invitePopup = null!, blockAddPopup = null!;

    bool _showFriendList = true;
    /// <summary>
    /// The member for whom the popup was last opened, and null before that. Hiding the popup does
    /// not clear it.
    /// </summary>
    ZuvanSocialMember? selectedMember;

    static ZuvanSocial Social => Singleton<ZuvanSocial>.Required;

    public void UpdateSocialDetails()
    {
        friendList.Show(Social.Friends, (row, friend) => row.SetSocialMemberDetails(friend, this));
        blockList.Show(Social.Banneds, (row, blocked) => row.SetBlokSocialMemberDetails(blocked, this));
        noFriends.Active = friendList.Count == 0;
        noBlocks.Active = blockList.Count == 0;
    }

    public void showFriensList() => ShowTab(friends: true);

    public void showBlockList() => ShowTab(friends: false);

    public void ShowMemberPopup(UGUISocialMemberEntry selectedMemberEntry, ZuvanSocialMember member)
    {
        selectedMember = member;
        memberPopupName.Text = member.name;
        // Inviting to the guild also needs the rank's permission. Comparing with true hides the
        // entry when there is no guild object.
        guildButton.Owner.Active = _showFriendList && ZuvanGuild.Instance?.PlayerMay(ZuvanGuildRankPermission.invite) == true;
        // These entries are for friends. On the block tab they are hidden, and whisper and mail
        // would find no name there anyway, as ChooseFriend searches only the friends.
        foreach (Button entry in new[] { groupButton, whisperButton, mailButton, privetInstanceButton })
            entry.Owner.Active = _showFriendList;
        memberPopup.OpenAtPointer();
    }

    public void HideMemberPopup() => memberPopup.Owner.Active = false;

    /// <summary>Invites the targeted player, or else asks for a name.</summary>
    public void AddMemberClicked() => TargetOrAsk(invitePopup, Social.SendInvitation);

    /// <inheritdoc cref="AddMemberClicked"/>
    public void AddMemberMenuClicked() => AddMemberClicked();

    /// <summary>
    /// Completes what AddMemberClicked began by opening the prompt. The typed name goes out with no
    /// identifier.
    /// </summary>
    public void AddMemberByNameClicked() => invitePopup.Submit(name => Social.SendInvitation(null, name));

    /// <summary>Blocks the targeted player, or else asks for a name.</summary>
    public void AddBlockListMemberClicked() => TargetOrAsk(blockAddPopup, Social.SendAddBlock);

    /// <inheritdoc cref="AddBlockListMemberClicked"/>
    public void AddBlockListMenuClicked() => AddBlockListMemberClicked();

    public void AddBlockListMemberByNameClicked() => blockAddPopup.Submit(name => Social.SendAddBlock(null, name));

    public void HideInvitePopup() => invitePopup.Close();

    public void HideAddBlockPopup() => blockAddPopup.Close();

    public void WhisperOptionClicked() => ChooseFriend(name => UGUIChatController.Instance?.StartWhisper(name));

    public void MailOptionClicked() => ChooseFriend(name => UGUIMailBox.Instance?.WriteTo(name));

    public void InviteGroupOptionClicked() => Choose(member => ZuvanGroup.Instance?.SendInviteRequestMessage(member.oid));

    public void InviteGuildOptionClicked() => ChooseFriend(name => ZuvanGuild.Instance?.SendGuildCommand("invite", null, name));

    public void InvitePrivateInstane() => Choose(member => Social.SendInvitationToPtivate(member.oid));

    public void DeleteOptionClicked() => Choose(member =>
    {
        // One popup entry serves both tabs, so the open tab selects the request.
        if (_showFriendList)
            Social.SendDelFriend(member.oid);
        else
            Social.SendDelBlock(member.oid);
    });

    public void OnClick(PointerEvent pointer) => HideMemberPopup();

    protected override void OnCreate() => this.Listen(ClientEvents.SocialUpdate, UpdateSocialDetails);

    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressedWithAlt(Key.M))
            Toggle();
    }

    protected override void OnShow()
    {
        // The answer comes later and redraws the lists through SocialUpdate. Until then, the lists
        // already held are shown.
        Social.SendGetFriends();
        UpdateSocialDetails();
        showFriensList();
    }

    protected override void OnHide() => ClosePopups();

    /// <summary>
    /// Opens one page and closes the other. The popups are closed too, because the member in the
    /// popup belongs to the tab being left.
    /// </summary>
    void ShowTab(bool friends)
    {
        _showFriendList = friends;
        SetTab(fiendsPanel, friensMenuButton, friendsMenuButtonText, friends);
        SetTab(blockListPanel, blockMenuButton, blockMenuButtonText, !friends);
        ClosePopups();
    }

    void SetTab(SceneObject page, Image button, Label caption, bool selected)
    {
        page.Active = selected;
        button.Color = selected ? selectedTopMenuImageColor : defaultTopMenuImageColor;
        caption.Color = selected ? selectedTopMenuColor : defaultTopMenuColor;
    }

    void ClosePopups()
    {
        HideInvitePopup();
        HideAddBlockPopup();
        HideMemberPopup();
    }

    /// <summary>
    /// Calls the request at once with the target's identifier and no name. With no player targeted,
    /// it only opens the prompt, and the matching ByNameClicked method sends the request later.
    /// </summary>
    void TargetOrAsk(TextPrompt prompt, Action<OID?, string?> request)
    {
        HideMemberPopup();
        if (ClientAPI.TargetedPlayer is { } target)
            request(target, null);
        else
            prompt.Open();
    }

    /// <summary>
    /// Runs the action on the popup's member, if there is one, and hides the popup in either case.
    /// </summary>
    void Choose(Action<ZuvanSocialMember> act)
    {
        if (selectedMember is not null)
            act(selectedMember);
        HideMemberPopup();
        ZuvanSettings.Instance?.TkContextMenu(null);
    }

    /// <summary>Acts on the member's name, unless they have left the friend list since the popup opened.</summary>
    void ChooseFriend(Action<string> act) => Choose(member =>
    {
        // Looks the member up again because each server update replaces the member objects. The
        // name used is the one in the current list.
        if (Social.GetSocialMemberByOid(member.oid) is { } friend)
            act(friend.name);
    });
}
