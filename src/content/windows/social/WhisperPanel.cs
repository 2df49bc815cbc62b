/*
 * Builds the whisper page by making its widgets and storing them in the fields of a
 * UGUIWhisperController, whose methods serve as the handlers for clicks and submitted text. Build
 * puts the list of conversations above the open conversation, and the rows of the list are pooled
 * from the Entry template. The conversation starts inactive, so at first the list stands alone on
 * the page.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.SocialParts;

namespace Vorlesk.Content;

/// <summary>The mailbox's page of whispers: the conversations, over the one that is open.</summary>
static class WhisperPanel
{
    const float ListHeight = 100, TextSize = 13;

    public static SceneObject Build(UGUIMailBox box) => Bound<UGUIWhisperController>(whispers =>
    {
        whispers.mailBox = box;
        // Kept out of the column below: the controller gets this label as a template, not as a
        // widget of the page.
        whispers.historyPrefab = Paragraph().Named("Lines").Rich().FontSize(TextSize).AsTemplate().As<Label>();
        SceneObject list = ScrollList(Rows().Pooling(out whispers.privateMessageList, Entry()), ListHeight)
            .With(EmptyNote("No whispers yet. Start one, or click a name in the chat.").Into(out whispers.noWhispers));
        // The list's weight of 0.01 leaves nearly all the spare height to the conversation once
        // both are active.
        return Column(
            list.Named("Conversations").Grow(0.01f),
            Conversation(whispers).Grow().Inactive().Into(out whispers.privateMessagePanel))
            .Named("Whisper panel").Grouped().Into(out whispers.canvasGroup);
    });

    // The item popup takes the message field's parent for the conversation.
    // The history keeps its gutter, or every page would be broken into rows for two widths at each new line.
    static SceneObject Conversation(UGUIWhisperController whispers) => Column(
        FormRow("To", Field("Name").OnSubmit(_ => whispers.NamePartner()).Into(out whispers.playerName), 20),
        ScrollList(Column().Gap(0).Padding(Theme.TightGap), height: 60).Named("History").Into(out whispers.historyView)
            .Set<ScrollView>(view => view.StickToEnd = view.KeepsGutter = true),
        Field("Your whisper").OnSubmit(_ => whispers.Submit()).Into(out whispers.playerMessage),
        Row(
            SmallButton("Add friend", whispers.AddFriend).Final().Named("Friend button").Into(out whispers.addFriendButton),
            SmallButton("Block", whispers.BlockPlayer).Final().Named("Block button").Into(out whispers.blockPlayerButton),
            SmallButton("Report", whispers.OpenReportPanel).Into(out whispers.reportButton),
            Spacer(),
            PrimaryButton("Send", whispers.SendMessage).UsableWhile(() => whispers.CanSend))).Named("Conversation");

    /// <summary>
    /// The name has a fixed width and the message takes the rest, so messages start at the same
    /// place in each row. The delete button has its own handler, apart from the click on the row.
    /// </summary>
    static UGUIPrivateMessage Entry() => Template<UGUIPrivateMessage>(entry => ListRow(
        entry.PrivateMessageClicked,
        UnreadDot().Into(out entry.unseenMark),
        CutOff(Label().Bold().Into(out entry.senderLabel)).Width(NameWidth),
        CutOff(Caption().Rich().Into(out entry.messageLabel)).Grow(),
        GlyphButton(Glyphs.Close, entry.DeletePrivateMessage).Named("Delete").Hint("Delete the conversation"))
        .Into("Selected", out entry.selectedMark));
}
