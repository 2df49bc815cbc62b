/*
 * Shows the guild held by ZuvanGuild and turns button clicks into commands to the server. Show
 * picks between the window and the founding popup by whether GuildName is empty. Commands on a
 * member go through Choose, which works on the member last given to ShowMemberPopup. No click
 * changes the roster here: the server's answer comes back as GuildUpdate, and that handler redraws
 * the window.
 */
namespace Zuvan;

/// <summary>
/// The guild window: the roster, and what can be done with it and its members. Without a guild, a popup for founding one
/// shows in its place. It offers every command to everyone; the server decides what a rank may do.
/// </summary>
public sealed class UGUIGuildPanel : ZuList<UGUIGuildMemberEntry>, IClickHandler
{
    /// <summary>One step above it is the guild master's.</summary>
    const int DeputyRank = 1;

    public Label guildMotd = null!, TMPLevel = null!, memberNumText = null!, progressText = null!;
    public Slider levelProgressSlider = null!;
    public Button disbandButton = null!, leaveButton = null!, editMOTDButton = null!;
    public TextPrompt createPopup = null!, invitePopup = null!, editMOTD = null!;
    public UiRect memberPopup = null!;
    public Label memberPopupName = null!;
    public GuildRanksWindow rankPopup = null!;
    public GuildResourcesWindow resourcesWindow = null!;

    /// <summary>The founding popup is what was last opened, so the next news of a guild opens the window.</summary>
    bool create;

    /// <summary>
    /// Kept when the popup closes, since Choose hides the popup first and reads this afterwards.
    /// </summary>
    ZuvanGuildMember? selectedMember;

    static ZuvanGuild Guild => Singleton<ZuvanGuild>.Required;

    public override int NumberOfCells() => Guild.Members.Count;

    public override void UpdateCell(int index, UGUIGuildMemberEntry cell) =>
        cell.SetGuildMemberDetails(Guild.Members[index], this);

    public override void Show()
    {
        // Set on both paths, so opening the window with a guild also clears an earlier true.
        create = Guild.GuildName == "";
        if (!create)
        {
            base.Show();
            return;
        }

        Hide();
        // The window is reported open although only the popup shows; HideCreatePanel makes the
        // matching CloseWindow call.
        ZuvanSettings.Instance?.OpenWindow(this);
        // Opens with the text already in the input, so a name typed but not sent is still there.
        createPopup.Open(createPopup.input.Text);
        ZuvanUIUtility.BringToFront(createPopup.Owner);
    }

    public override void Toggle()
    {
        if (createPopup.Owner.Active)
            HideCreatePanel();
        else
            base.Toggle();
    }

    /// <summary>
    /// Runs from OnShow, and again on news of the guild while the window is showing.
    /// </summary>
    public void UpdateGuildDetails()
    {
        createPopup.Close();
        titleBar?.SetPanelTitle(Guild.GuildName);
        guildMotd.Text = Guild.Motd;
        Refresh();
        ShowProgress();
        rankPopup.UpdateRanks();

        // A master can disband but not leave, and everyone else the reverse, so just one of the
        // two buttons is enabled.
        disbandButton.Interactable = Guild.PlayerIsMaster;
        leaveButton.Interactable = !Guild.PlayerIsMaster;
        editMOTDButton.Interactable = rankPopup.MayEditSelectedRank || Guild.PlayerMay(ZuvanGuildRankPermission.setmotd);
    }

    public void CreateGuildClicked() => createPopup.Submit(name =>
    {
        Guild.CreateGuild(name);
        // Emptied because Show reopens the popup with whatever text is left here.
        createPopup.input.Text = "";
        HideCreatePanel();
    });

    /// <summary>
    /// Leaves create as it is: after a name is sent, the GuildUpdate handler still finds it true
    /// and opens the window for the new guild.
    /// </summary>
    public void HideCreatePanel()
    {
        createPopup.Close();
        ZuvanSettings.Instance?.CloseWindow(this);
    }

    /// <summary>Invites the targeted player, or else asks for a name.</summary>
    public void AddMemberClicked()
    {
        HideMemberPopup();
        if (ClientAPI.TargetedPlayer is { } target)
            Guild.SendGuildCommand("invite", target, null);
        else
            invitePopup.Open();
    }

    /// <inheritdoc cref="AddMemberClicked"/>
    public void AddMemberMenuClicked() => AddMemberClicked();

    /// <summary>
    /// Sends the name as data with no target, whereas a targeted player is invited by OID with no
    /// data.
    /// </summary>
    public void AddMemberByNameClicked() => invitePopup.Submit(name => Guild.SendGuildCommand("invite", null, name));

    public void HideInvitePopup() => invitePopup.Close();

    public void ShowMemberPopup(ZuvanGuildMember member)
    {
        selectedMember = member;
        memberPopupName.Text = member.name;
        memberPopup.OpenAtPointer();
    }

    public void HideMemberPopup() => memberPopup.Owner.Active = false;

    public void WhisperMemberClicked() => Choose(member => UGUIChatController.Instance?.StartWhisper(member.name));

    public void MailMemberClicked() => Choose(member => UGUIMailBox.Instance?.WriteTo(member.name));

    /// <summary>
    /// Promotion goes one rank at a time towards 0. A member of rank 3 is sent for at once, but one
    /// of rank 1 would become master, so that is asked first.
    /// </summary>
    public void PromoteMemberClicked() => Choose(member =>
    {
        if (member.rank == DeputyRank)
            this.Ask($"Are you sure you want promote {member.name} to Guild Master?", member.oid, masterGuild);
        else
            Guild.SendGuildCommand("promote", member.oid, null);
    });

    public void DemoteMemberClicked() => Choose(member => Guild.SendGuildCommand("demote", member.oid, null));

    public void KickMemberClicked() => Choose(member =>
        this.Ask($"Are you sure you want kick {member.name} from Guild ?", member.oid, kickMember));

    /// <summary>
    /// SendGuildCommand sends "promote" through SendForPlayerOnce, so a wait left from this
    /// member's promotion to rank 1 could hold back the one to master.
    /// </summary>
    public void masterGuild(OID? member, bool accepted)
    {
        // The promotion to the rank before was asked for in the same words, and is known to be done.
        NetworkAPI.EndAllWaits(ZuvanGuild.Command);
        CommandIf(accepted, "promote", member);
    }

    public void kickMember(OID? member, bool accepted) => CommandIf(accepted, "kick", member);

    public void editMOTDMenuClicked()
    {
        HideMemberPopup();
        editMOTD.Open(Guild.Motd);
    }

    public void EditMOTDClick() => editMOTD.Submit(text => Guild.SendGuildCommand("setmotd", null, text));

    public void HideEditMOTDPopup() => editMOTD.Close();

    /// <summary>
    /// The subject is null because the command concerns the player's own guild and names no member.
    /// </summary>
    public void DisbandClicked() => this.Ask<object?>("Are you sure you want disband guild?", null, disbandGuild);

    public void LeaveClicked() => this.Ask<object?>("Are you sure you want leave guild?", null, leaveGuild);

    public void disbandGuild(object? subject, bool accepted) => PartIf(accepted, "disband");

    public void leaveGuild(object? subject, bool accepted) => PartIf(accepted, "quit");

    public void OnClick(PointerEvent pointer) => HideMemberPopup();

    protected override void OnCreate()
    {
        // While showing with a guild, the contents are refreshed in place. While showing with the
        // guild gone, Show swaps in the founding popup. While hidden, only create being true leads
        // to Show, so a window that the player closed stays closed.
        this.Listen(ClientEvents.GuildUpdate, () =>
        {
            // Showing it again would close what the player is writing or choosing.
            if (showing && Guild.GuildName != "")
                UpdateGuildDetails();
            else if (showing || create)
                Show();
        });
        // Resource news touches only level, progress and member count, so the roster is not
        // rebuilt.
        this.Listen(ClientEvents.GuildResUpdate, ShowProgress);
    }

    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressedWithAlt(Key.G))
            Toggle();
    }

    protected override void OnShow()
    {
        UpdateGuildDetails();
        HideInvitePopup();
        HideMemberPopup();
    }

    protected override void OnHide()
    {
        // Popups and side windows are closed one by one here, so a new one that belongs to this
        // window needs a line as well.
        createPopup.Close();
        HideInvitePopup();
        HideMemberPopup();
        HideEditMOTDPopup();
        rankPopup.Hide();
        resourcesWindow.CloseResources();
    }

    static void CommandIf(bool accepted, string command, OID? member)
    {
        if (accepted)
            Guild.SendGuildCommand(command, member, null);
    }

    /// <summary>
    /// Hides without waiting for the answer. If the window were still showing when the guild is
    /// cleared, the GuildUpdate handler would put the founding popup in its place.
    /// </summary>
    void PartIf(bool accepted, string command)
    {
        CommandIf(accepted, command, null);
        if (accepted)
            Hide();
    }

    /// <summary>
    /// Looks the member up again by OID, because full guild data replaces the member objects. If
    /// someone rose from rank 2 to 1 while the popup was open, the promotion then sees 1 and asks.
    /// A member who has left is skipped silently.
    /// </summary>
    void Choose(Action<ZuvanGuildMember> act)
    {
        HideMemberPopup();

        // There may have been news of the member since the popup opened.
        if (selectedMember is not null && Guild.GetGuildMemberByOid(selectedMember.oid) is { } member)
            act(member);
    }

    void ShowProgress()
    {
        // Summed as long, since several int counts together can exceed the int range. With
        // requirements of 10 and 20 and 12 items collected, the text reads "12 / 30"; with none
        // required it is empty.
        long required = Guild.RequiredItems.Values.Sum(count => (long)count);
        long collected = Guild.Items.Values.Sum(count => (long)count);
        TMPLevel.Text = Guild.Level;
        levelProgressSlider.Max = required;
        levelProgressSlider.Value = collected;
        progressText.Text = required > 0 ? $"{collected} / {required}" : "";

        // A new level raises the limit.
        memberNumText.Text = Guild.MemberNum > 0 ? $"{Guild.Members.Count}/{Guild.MemberNum}" : $"{Guild.Members.Count}";
    }
}
