/*
 * Builds the guild window and three more, for founding a guild, for its ranks and for its
 * resources. Build makes those three first and stores them in fields of UGUIGuildPanel, then lays
 * out progress, message, roster and buttons. AddTo reads the same fields afterwards to add each
 * window to the interface by itself. The buttons call methods of the panel or of the window
 * classes, and the Into calls give those classes the controls they work with.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.SocialParts;

namespace Vorlesk.Content;

/// <summary>The guild's roster, and the windows for founding it, for its ranks and for its resources.</summary>
static class GuildWindow
{
    const float Width = 418, Height = 480;
    /// <summary>
    /// Shared by the roster's header and its rows, which are laid out apart and line up only while
    /// both use the same widths. Together they take 196 of the window's 418, and the name gets what
    /// is left.
    /// </summary>
    const float RankWidth = 104, LevelWidth = 40, StatusWidth = 52;
    /// <summary>
    /// Fixed numbers of controls, made along with the windows: 7 rows for ranks, and 5 displays for
    /// the resources required with 5 more for those collected.
    /// </summary>
    const int MostRanks = 7, MostResources = 5;

    /// <summary>As many letters as the title bar and the roster's column have room for.</summary>
    const int LongestGuildName = 32, LongestRankName = 16;

    /// <summary>
    /// The main window goes first: its Build fills the three fields that are read after it. It is
    /// also the one with a menu entry.
    /// </summary>
    public static void AddTo(WorldInterface ui)
    {
        UGUIGuildPanel guild = ui.Add(Build(), MenuEntry.Guild).As<UGUIGuildPanel>();
        ui.Add(guild.createPopup.Owner);
        ui.Add(guild.rankPopup.Owner);
        ui.Add(guild.resourcesWindow.Owner);
    }

    static SceneObject Build() => Window<UGUIGuildPanel>("Guild", Size(Width, Height), guild =>
    {
        // These three must come before Commands, which takes methods of rankPopup and
        // resourcesWindow for its buttons. A delegate binds its object when it is made, so a field
        // that is still null would fail there and not at the click.
        Founding(guild).Into(out guild.createPopup);
        Ranks().Into(out guild.rankPopup);
        Resources().Into(out guild.resourcesWindow);
        // The menu and the prompts hang on the window itself and not in the column below. The
        // message prompt alone sets mayBeEmpty, which allows an empty message of the day.
        guild.Owner.With(
            MemberMenu(
                out guild.memberPopupName,
                MenuItem("Whisper", guild.WhisperMemberClicked),
                MenuItem("Mail", guild.MailMemberClicked),
                MenuItem("Promote", guild.PromoteMemberClicked),
                MenuItem("Demote", guild.DemoteMemberClicked),
                MenuItem("Kick", guild.KickMemberClicked)).Into(out guild.memberPopup),
            Prompt("Invite a player", "Name", "Invite", guild.AddMemberByNameClicked, guild.HideInvitePopup)
                .Into(out guild.invitePopup),
            Prompt("Message of the day", "Message", "Save", guild.EditMOTDClick, guild.HideEditMOTDPopup)
                .Set<TextPrompt>(prompt => prompt.mayBeEmpty = true).Into(out guild.editMOTD));
        return Column(Progress(guild), Motd(guild), Roster(guild), Commands(guild));
    }).Named("Guild window").Pinned(Anchor.Left, Theme.Gap);

    static SceneObject Progress(UGUIGuildPanel guild) => Row(
        Label("Level").Muted(),
        Heading().Into(out guild.TMPLevel),
        Gauge(Theme.Experience).Grow().Hint("Resources collected for the next level")
            .Into(out guild.levelProgressSlider).Into("Text", out guild.progressText),
        Label("Members").Muted(),
        Label().Named("Member count").Into(out guild.memberNumText));

    /// <summary>
    /// The text scrolls within a height of 40, so a long message does not push the roster down.
    /// </summary>
    static SceneObject Motd(UGUIGuildPanel guild) => Card(
        Row(
            Caption("Message of the day").Grow(),
            SmallButton("Edit", guild.editMOTDMenuClicked).Into(out guild.editMOTDButton)),
        Scroll(Column(Paragraph().Named("Motd").Into(out guild.guildMotd)), height: 40)).Gap(2);

    static SceneObject Roster(UGUIGuildPanel guild) => Table(
        HeaderRow(
            Caption("Name").Grow(),
            Caption("Rank").Width(RankWidth),
            Caption("Level").Width(LevelWidth),
            Caption("Status").Width(StatusWidth)),
        Rows(guild, Entry()),
        height: 120);

    /// <summary>
    /// A pattern for the roster's rows, not a row itself. It is given one colour for each state,
    /// and UGUIGuildMemberEntry has to choose among them.
    /// </summary>
    static UGUIGuildMemberEntry Entry() => Template<UGUIGuildMemberEntry>(row =>
    {
        row.onlineColor = Theme.Good;
        row.awayColor = Theme.Accent;
        row.offlineColor = Theme.Muted;
        return ListRow(
            CutOff(Label().Named("Name").Into(out row.nameText)).Grow(),
            CutOff(Label().Named("Rank").Into(out row.rankText)).Width(RankWidth),
            Label().Named("Level").OneLine().Width(LevelWidth).Into(out row.levelText),
            Caption().Named("Status").Width(StatusWidth).Into(out row.statusText));
    });

    static SceneObject Commands(UGUIGuildPanel guild) => Column(
        EvenRow(
            Button("Ranks", guild.rankPopup.ToggleRankPopup).Named("Ranks button"),
            Button("Resources", guild.resourcesWindow.ShowResources).Named("Resources button")),
        Row(
            Button("Leave", guild.LeaveClicked).Into(out guild.leaveButton),
            DangerButton("Disband", guild.DisbandClicked).Into(out guild.disbandButton),
            Spacer(),
            PrimaryButton("Invite player", guild.AddMemberClicked)));

    /// <summary>
    /// The prompt sits on the window itself, which is why the limit of 32 letters is set on the
    /// result of Bound. Cancel and ClosedBy share HideCreatePanel, so both ways out do the same.
    /// </summary>
    static SceneObject Founding(UGUIGuildPanel guild) => Bound<TextPrompt>(prompt => Window("Found a guild", Size(340), Column(
        Paragraph("You are in no guild. Found your own, or wait for an invitation.").Muted(),
        PromptForm(prompt, "Guild name", "Create", guild.CreateGuildClicked, guild.HideCreatePanel))))
        .Limited(LongestGuildName).ClosedBy(guild.HideCreatePanel).Inactive();

    /// <summary>
    /// ShowRankSetings gets no argument, so it depends on settingsDropdown for the chosen page. The
    /// options stand in the order of the pages in the stack; keep the two in step. The window
    /// stands to the right of the guild's: one gap from the screen's edge, 418 for that window and
    /// one gap more.
    /// </summary>
    static SceneObject Ranks() => Window<GuildRanksWindow>("Guild ranks", Size(400, Height), ranks => Column(
        FormRow("Page", Dropdown(["Rank names", "Permissions", "About ranks"], _ => ranks.ShowRankSetings())
            .Into(out ranks.settingsDropdown), captionWidth: 56),
        Divider(),
        Stack(
            RankNames(ranks).Inactive().Into(out ranks.guildRanksPanel),
            Permissions(ranks).Inactive().Into(out ranks.rankPermissionsPanel),
            Paragraph(
                "Every member holds a rank, which decides what they may do.\n\n"
                + "Under Rank names the guild master adds and renames ranks, and deletes the lowest.\n\n"
                + "Under Permissions the guild master chooses a rank and switches its rights.")
                .Muted().Into(out ranks.guildSettingsPanel)).Grow()))
        .Pinned(Anchor.Left, Width + 2 * Theme.Gap);

    /// <summary>
    /// The rows enter guildRanks from top to bottom, so their order in that list is also their
    /// order on the page.
    /// </summary>
    static SceneObject RankNames(GuildRanksWindow ranks) => Column(
    [
        .. Repeat(MostRanks, _ => RankRow().AddTo(ranks.guildRanks)),
        Spacer(),
        Actions(PrimaryButton("Add rank", ranks.AddRankClick).Into(out ranks.addRankButton)),
    ]);

    /// <summary>
    /// A new name is taken when editing ends and not at each letter. The handler drops the text it
    /// is given, so UpdateRankName depends on the input field for it.
    /// </summary>
    static SceneObject RankRow() => Bound<UGUIGuildRank>(row => Row(
        Label().Muted().Width(56).Into(out row.rankText),
        Field("Rank name").Grow().Limited(LongestRankName)
            .OnEditEnded(_ => row.UpdateRankName()).Into(out row.input),
        SmallButton("Delete", row.DeleteRank).Final().Into(out row.deleteButton)).Named("Rank row"));

    /// <summary>
    /// The rank dropdown starts without options and reports a change. The check boxes have no
    /// handler here, so GuildRanksWindow knows them only by its fields, and a new right needs a box
    /// here and a field there.
    /// </summary>
    static SceneObject Permissions(GuildRanksWindow ranks) => Column(
        FormRow("Rank", Dropdown(changed: _ => ranks.RankDropdownClicked()).Into(out ranks.rankModDropdown), captionWidth: 56),
        EvenRow(
            Column(
                Section(
                    "Talk",
                    CheckBox("Read the chat").Into(out ranks.guildChatListen),
                    CheckBox("Speak in the chat").Into(out ranks.guildChatSpeak),
                    CheckBox("Set the message").Into(out ranks.setMOTD),
                    CheckBox("Edit public notes").Into(out ranks.editPublicNote)).Gap(Theme.TightGap),
                Section(
                    "Members",
                    CheckBox("Invite members").Into(out ranks.inviteMember),
                    CheckBox("Remove members").Into(out ranks.removeMember),
                    CheckBox("Promote members").Into(out ranks.promote),
                    CheckBox("Demote members").Into(out ranks.demote)).Gap(Theme.TightGap)),
            Column(
                Section(
                    "Goods",
                    CheckBox("Raise the level").Into(out ranks.levelUp),
                    CheckBox("Add to warehouse").Into(out ranks.warehouseAdd),
                    CheckBox("Take from warehouse").Into(out ranks.warehouseGet)).Gap(Theme.TightGap),
                Section(
                    "Claims",
                    CheckBox("Add objects").Into(out ranks.claimAdd),
                    CheckBox("Edit objects").Into(out ranks.claimEdit),
                    CheckBox("Use objects").Into(out ranks.claimAction)).Gap(Theme.TightGap))).Gap(Theme.WindowPadding));

    static SceneObject Resources() => Window<GuildResourcesWindow>("Guild resources", Size(288), resources =>
    {
        // The dialog hangs on the window and not in the column, so it can lie over the whole
        // content.
        resources.Owner.With(CountDialog(resources).Inactive().Into(out resources.resourceCountPanel));
        return Column(
            Section("Required", Items(resources.resourceRequired, "Nothing is required.", out resources.nothingRequired)),
            Section("Collected", Items(resources.resourceCollected, "Nothing yet.", out resources.nothingCollected)),
            Caption("Right-click an item in your bags to hand it in."),
            Actions(PrimaryButton("Level up", resources.LevelUpClick).Final().Into(out resources.levelUpButton)));
    }).BesideBags();

    /// <summary>
    /// The displays are added to the caller's list, which must exist already. The minimum height
    /// keeps the row one slot high even when no display shows, so the note has its place.
    /// </summary>
    static SceneObject Items(List<UGUIItemDisplay> displays, string whenEmpty, out SceneObject note) =>
        Row(Repeat(MostResources, _ => ItemCells.Display().AddTo(displays))).Gap(Theme.TightGap).MinHeight(Theme.SlotSize)
            .With(EmptyNote(whenEmpty).Into(out note));

    /// <summary>
    /// The count can be typed or stepped. UpdateResourceCount is not passed the typed value, so it
    /// depends on TMPCountText for it.
    /// </summary>
    static SceneObject CountDialog(GuildResourcesWindow resources) => Modal(Panel(
        Row(
            ItemCells.Display().Into(out resources.resourceCountItemDisplay),
            Label().Bold().Grow().Into(out resources.TMPItemName)),
        Stepper(
            resources.ReduceMultipleCount,
            NumberField("Count", _ => resources.UpdateResourceCount()).Into(out resources.TMPCountText),
            resources.IncreaseMultipleCount).Justified(Align.Center),
        Actions(Button("Cancel", resources.CancelResource), PrimaryButton("Hand in", resources.SendResource).Final())).Width(248))
        .Named("Count dialog");
}
