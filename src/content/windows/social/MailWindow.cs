/*
 * Builds the mailbox window, with its list, reading, compose and whisper pages in one stack, and
 * the two notices on the HUD. Build makes the pages in an order that lets each find the ones it
 * refers to in the fields of UGUIMailBox. AddTo then adds the window, shares the whisper controls
 * with the popups' Places and adds the notices. Clicks go to methods of the box and of the classes
 * bound to the pages, which get their controls from the Into and AddTo calls.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.SocialParts;

namespace Vorlesk.Content;

/// <summary>The mailbox with its panels, and its two notices on the HUD.</summary>
public static class MailWindow
{
    /// <summary>
    /// Ten attachments serve both ways: as slots in 5 columns and 2 rows when writing, and as views
    /// in 2 columns when reading.
    /// </summary>
    const int Attachments = 10, AttachmentColumns = 5, QualityPips = 10;
    const int LongestSubject = 60, LongestBody = 1000;
    /// <summary>
    /// Two attachments of 188 side by side take 376 of the window's 420, which leaves 44 for the
    /// gap and the margins.
    /// </summary>
    const float SmallSlot = 44, AttachmentWidth = 188, TallestAttachments = 176;

    public static void AddTo(WorldInterface ui)
    {
        UGUIMailBox box = ui.Add(Build(), MenuEntry.Mail).As<UGUIMailBox>();
        // Build has filled whisperController by now, so its canvas group and input field can be
        // passed on to the popups.
        UGUIWhisperController whispers = box.whisperController;
        ui.Popup.Places.whisperCanvas = whispers.canvasGroup;
        ui.Popup.Places.whisperInput = whispers.playerMessage;
        // The whisper notice is stored in the whisper controller and starts inactive. The mail
        // notice has a UGUINewMail of its own, which takes its clicks.
        ui.Hud.Add(HudRegion.Notices, Row(
            Notice(MailNotices.Whisper, box.ShowWhisper).Inactive().Into(out whispers.newPMNotification),
            Bound<UGUINewMail>(notice => Notice(MailNotices.Mail, notice.Click).Into(out notice.image))).Gap(Theme.TightGap));
    }

    public static SceneObject Build() => Window<UGUIMailBox>("Mailbox", Size(BesideBagsWidth, 500), box =>
    {
        box.Owner.Into("Title", out box.headerText);
        // The order counts. Reading copies mailList and mailCompose out of the box and is itself
        // stored in a field of mailList, so both must exist before it. The tabs below write into
        // whisperController, so the whisper page must be built before them.
        SceneObject compose = Compose(box).Into(out box.mailCompose);
        SceneObject list = List(box).Into(out box.mailList);
        SceneObject reading = Reading(box).Into(out box.mailList.mailReadPanel);
        SceneObject whispers = WhisperPanel.Build(box).Into(out box.whisperController);
        return Column(
            TabBar(
                TabButton("Mail", box.ShowList).Named("Mail tab").Into("Selected", out box.whisperController.mailboxCategory),
                TabButton("Whispers", box.ShowWhisper).Into("Selected", out box.whisperController.whisperCategory),
                Spacer(),
                SmallButton("New whisper", () => StartWhisper(box))),
            Stack(list.Hidden(), reading.Hidden(), compose.Inactive(), whispers.Hidden()).Named("Pages").Grow());
    }).Named("Mailbox window").BesideBags();

    /// <summary>
    /// The whisper page is shown first, so that the form for a new whisper comes up on a page in
    /// view.
    /// </summary>
    static void StartWhisper(UGUIMailBox box)
    {
        box.ShowWhisper();
        box.whisperController.ShowComposeWhisper();
    }

    static SceneObject Notice(Sprite picture, Action clicked) =>
        Element(picture.Name).Size(picture.Size.X, picture.Size.Y).Backed(picture, Color.White).OnClick(clicked)
            .Set<Button>(button => button.ShowStateOn(button.Require<Image>(), Theme.Knob)).Hint(picture.Name);

    static SceneObject List(UGUIMailBox box) => Bound<UGUIMailList>(list =>
    {
        list.mailBox = box;
        // The sender's fixed width makes the subjects start below one another, however long the
        // names are.
        UGUIMailListEntry row = Template<UGUIMailListEntry>(entry => ListRow(
            entry.MailEntryClicked,
            UnreadDot().Into(out entry.unreadMark),
            CutOff(Label().Bold().Into(out entry.senderText)).Width(NameWidth),
            CutOff(Label().Into(out entry.subjectText)).Grow()).Into("Selected", out entry.selectedImage));
        SceneObject emptyNote = EmptyNote("No mail. Write a new letter, and an answer may come.").Into(out list.noMail);
        return Column(
            ScrollList(Rows(list, row)).With(emptyNote),
            Footer("Click a letter to read it.", PrimaryButton("New letter", box.ShowCompose))).Named("Mail list");
    });

    static SceneObject Reading(UGUIMailBox box) => Bound<UGUIMailRead>(read =>
    {
        read.mailBox = box;
        read.mailList = box.mailList;
        read.composePanel = box.mailCompose;
        SceneObject page = Column(Heading().Into(out read.subjectText), Paragraph().Into(out read.messageText));
        // Names count from 1 and places from 0, so place 0 is Attachment 1 and enters itemSlots
        // first. All ten are made at once and start inactive.
        SceneObject[] attachments = Repeat(Attachments, place =>
            Attachment().Named($"Attachment {place + 1}").AddTo(read.itemSlots).Inactive());
        // The message scrolls within a height of 96. The attachments claim no spare height and are
        // held to 176, beyond which they scroll, so the money and the buttons keep their room.
        return Column(
            Row(
                Caption("From"),
                CutOff(Label().Bold().Into(out read.nameText)).Grow(),
                SmallButton("Delete", read.DeleteMail).Into(out read.deleteMailButton),
                SmallButton("Report", read.OpenReportPanel)),
            ScrollList(page.Padding(Theme.Gap), height: 96).Into(out read.messageView),
            Scroll(Grid(2, attachments).Gap(Theme.TightGap), height: null).Grow(0).MaxHeight(TallestAttachments)
                .Into(out read.itemArea),
            Row(Label().Muted().Into(out read.currencyCaption), Spacer(), CurrencyWidgets.Price(read.currencyDisplays))
                .Named("Money"),

            // What returns a letter lies under the list, so that whoever clicks on opens no other letter.
            Row(
                Button("Back", read.Return),
                Button("Reply", read.Reply),
                SmallButton("Return to sender", read.ReturnToSender).Final(),
                Spacer(),
                PrimaryButton("Take", read.TakeCurrency).Into(out read.takeCurrencyButton))).Named("Reading panel");
    });

    static SceneObject Attachment() => Bound<UGUIMailAttachment>(view =>
    {
        view.selected_color = Theme.Accent;
        view.non_selected_color = Theme.Line;
        // The Count part is taken twice, as the text and as the stack's box. The ten pips start
        // without a picture and in a clear colour, so they are unseen until something sets
        // quality_images.
        SceneObject slot = Element("Slot").Size(Theme.SlotSize, Theme.SlotSize).Sunken().With(
            SlotItem().Into("Icon", out view.iconImage).Into("Quality", out view.qualityImage)
                .Into("Count", out view.countText).Into("Count", out view.stackBox),
            Row(Repeat(QualityPips, _ => Picture(null, Color.Clear).Size(3, 3).AddTo(view.quality_images)))
                .Named("Pips").Gap(1).Pinned(Anchor.Top, y: -Theme.TightGap),
            ItemCells.ExpiryMark().Into(out view.validItem));
        return FlatButton(view.TakeMailAttachment, slot, Label().Named("Name").Grow().Into(out view.nameText))
            .EachClick().Width(AttachmentWidth);
    });

    static SceneObject Compose(UGUIMailBox box) => Bound<UGUIMailCompose>(mail =>
    {
        mail.mailBox = box;
        // Amounts fills currencyFields, so it must run before the lines that index the list, and
        // it has to supply at least three fields. Each of the three reports to a setter of its own
        // whenever it changes.
        SceneObject amounts = CurrencyWidgets.Amounts(mail.currencyFields, mail.currencyIcons, fieldWidth: 72);
        mail.currencyFields[0].Changed.Add(mail.SetCurrency1);
        mail.currencyFields[1].Changed.Add(mail.SetCurrency2);
        mail.currencyFields[2].Changed.Add(mail.SetCurrency3);
        // Send is usable while the recipient is not empty; the condition does not look at subject,
        // letter or attachments. Money and cash on delivery exclude each other, and sending money
        // is chosen at the start.
        return Column(
            FormRow("To", Field("Recipient", mail.SetMailTo).Into(out mail.toText), captionWidth: 56),
            FormRow("Subject", Field("Topic", mail.SetSubject).Limited(LongestSubject).Into(out mail.subjectText), 56),
            TextArea("Your letter", mail.SetMessage, height: 72).Limited(LongestBody).Grow().Into(out mail.messageText),
            Row(
                SlotGrid(AttachmentColumns, Repeat(Attachments, place => Slot(SmallSlot).Named($"Mail slot {place + 1}")
                    .With<UGUIMailAttachmentSlot>(slot => slot.slotNum = place).AddTo(mail.attachmentSlots)))
                    .CellSize(SmallSlot, SmallSlot),
                Column(
                    Caption("Drag items here from your bags.").Grow(),
                    Radio("Send money", mail.SetSendMoney, on: true).Into(out mail.moneyToggle),
                    Radio("Cash on delivery", mail.SetCOD).Into(out mail.codToggle)).Exclusive().Gap(0).Grow())
                .Aligned(Align.Stretch),
            Row(Label().Muted().OneLine().Grow().Into(out mail.currencyCaption), amounts),
            Actions(
                Button("Cancel", mail.Cancel),
                PrimaryButton("Send", mail.Send).Final().UsableWhile(() => mail.toText.Text != ""))).Named("Compose panel");
    });
}
