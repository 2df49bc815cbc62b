/*
 * Builds the window with the friend and block lists and the form for reporting a player. AddTo
 * makes the report first, because both list pages have a button that shows it. Lists puts two
 * pages made by Page into one stack, and each has a pool of rows patterned on Entry.
 * UGUISocialPanel and ReportPlayer get their controls through fields and do the work when a button
 * calls them.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.SocialParts;

namespace Vorlesk.Content;

/// <summary>The friend and block lists, and the form for reporting a player.</summary>
static class SocialWindow
{
    /// <summary>The target's menu stays open when it has opened the report.</summary>
    const float ClearOfTargetMenu = 190;

    public static void AddTo(WorldInterface ui)
    {
        ReportPlayer report = ui.Add(Report()).As<ReportPlayer>();
        ui.Add(Lists(report), MenuEntry.Friends);
    }

    static SceneObject Lists(ReportPlayer report) => Window<UGUISocialPanel>("Friends", Size(360, 420), social =>
    {
        // A tab has one colour for its text and one for its image. The image of a tab that is not
        // selected is clear, so only the selected one shows it.
        social.selectedTopMenuColor = social.selectedTopMenuImageColor = Theme.Accent;
        social.defaultTopMenuColor = Theme.Muted;
        social.defaultTopMenuImageColor = Color.Clear;
        // The entries that may need switching from the panel are handed to it as buttons; Remove
        // gets no field, so the panel has no handle on it from here.
        social.Owner.With(
            MemberMenu(
                out social.memberPopupName,
                MenuItem("Whisper", social.WhisperOptionClicked).Into(out social.whisperButton),
                MenuItem("Mail", social.MailOptionClicked).Into(out social.mailButton),
                MenuItem("Invite to group", social.InviteGroupOptionClicked).Into(out social.groupButton),
                MenuItem("Invite to guild", social.InviteGuildOptionClicked).Into(out social.guildButton),
                MenuItem("Invite to private instance", social.InvitePrivateInstane).Into(out social.privetInstanceButton),
                MenuItem("Remove", social.DeleteOptionClicked)).Into(out social.memberPopup),
            Prompt("Add a friend", "Name", "Invite", social.AddMemberByNameClicked, social.HideInvitePopup)
                .Into(out social.invitePopup),
            Prompt("Block a player", "Name", "Block", social.AddBlockListMemberByNameClicked, social.HideAddBlockPopup)
                .Into(out social.blockAddPopup));

        // Entry is called once for each list, so the two pools do not share a pattern.
        SceneObject friends = Page(
            Rows().Pooling(out social.friendList, Entry()),
            EmptyNote("No friends yet. Add one by name, or target a player first.").Into(out social.noFriends),
            Button("Report a player", report.Show),
            PrimaryButton("Add friend", social.AddMemberClicked));
        SceneObject blocked = Page(
            Rows().Pooling(out social.blockList, Entry()),
            EmptyNote("Nobody is blocked. You do not hear those whom you block.").Into(out social.noBlocks),
            Button("Report a player", report.Show),
            PrimaryButton("Block player", social.AddBlockListMemberClicked));
        // The friend page starts on show and the block page inactive. They share one stack, so the
        // two tab methods have to swap them, or one would lie over the other.
        return Column(
            TabBar(
                UnderlinedTab(
                    "Friend list", social.showFriensList, out social.friendsMenuButtonText, out social.friensMenuButton),
                UnderlinedTab("Block list", social.showBlockList, out social.blockMenuButtonText, out social.blockMenuButton)),
            Stack(friends.Into(out social.fiendsPanel), blocked.Inactive().Into(out social.blockListPanel)).Grow());
    }).Named("Friends window").Pinned(Anchor.Center, y: 40);

    static SceneObject Report() => Window<ReportPlayer>("Report a player", Size(420), report =>
    {
        // The form is put into the window's body by hand, because the builder's return value is
        // the dialog below. The lengths 3 and 11 in the error texts are only words here: nothing
        // in this method checks them, so they must be kept equal to the checks behind SendRaport.
        report.Owner.Part("Body").With(
            Column(
                FormRow("Player", Field("Name").Into(out report.playerName), captionWidth: 64),
                Error("Enter a name of at least 3 characters.").Into(out report.errorPlayerName),
                FormRow("Reason", Dropdown().Into(out report.abuseType), captionWidth: 64),
                TextArea("What happened?").Into(out report.additionalDetails),
                Error("Describe what happened in at least 11 characters.").Into(out report.errorAdditionalDetails),
                CheckBox("This report is true").Into(out report.confirmToggle),
                Error("Confirm that the report is true.").Into(out report.errorConfirm),
                Row(
                    Caption("Working...").Inactive().Into(out report.loading),
                    Spacer(),
                    Button("Cancel", report.Hide),
                    PrimaryButton("Report", report.SendRaport))));
        // OK calls the same Hide as Cancel, so the player leaves the report by one path either
        // way.
        return Modal(Panel(
            Heading("Nothing was sent"),
            Paragraph("The game has no way to send a report to the server, so nobody will read this one."),
            Actions(PrimaryButton("OK", report.Hide))).Width(340)).Inactive().Into(out report.confirmation);
    }).Named("Report window").Pinned(Anchor.Center, x: ClearOfTargetMenu);

    /// <summary>
    /// The note is attached to the scroll list and not placed among its rows, so the pool can
    /// handle its rows without it. The spacer holds the main action at the right end.
    /// </summary>
    static SceneObject Page(SceneObject rows, SceneObject emptyNote, SceneObject sideAction, SceneObject mainAction) =>
        Column(ScrollList(rows).With(emptyNote), Row(sideAction, Spacer(), mainAction));

    /// <summary>
    /// Starts inactive, so the form shows no complaint before anything has been checked.
    /// </summary>
    static SceneObject Error(string text) => Caption(text).Colored(Theme.Bad).Inactive();

    static UGUISocialMemberEntry Entry() => Template<UGUISocialMemberEntry>(row =>
    {
        row.onlineColor = Theme.Good;
        row.offlineColor = Theme.Muted;
        return ListRow(
            CutOff(Label().Named("Name").Into(out row.nameText)).Grow(),
            Caption().Named("Status").Into(out row.statusText));
    });
}
