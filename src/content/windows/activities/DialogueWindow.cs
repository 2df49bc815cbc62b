/*
 * Builds the conversation window: a talk panel and three quest panels stacked in one scroll area,
 * above two bar buttons. Build makes the component's parts and stores them in its fields and
 * lists. QuestPage gives the quest panels their common frame, and Offer, Progress and Conclusion
 * add what differs. Which panel is shown is not decided here.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The window of conversations, with its three quest panels.</summary>
public static class DialogueWindow
{
    const float Width = 368, FromTop = 104, Tallest = 600;
    /// <summary>
    /// The option rows are all made up front, not pooled, so this is how many the window has to
    /// fill.
    /// </summary>
    const int Options = 8;

    public static void AddTo(WorldInterface ui) => ui.Add(Build());

    static SceneObject Build() => Window<UGUIDialoguePanel>("Dialogue", Size(Width), window =>
    {
        window.Owner.Into("Title", out window.windowTitle);
        SceneObject talk = Column(
            Paragraph().Named("Words").Into(out window.dialogueText),
            Rows(Repeat(Options, _ => Option().AddTo(window.interactionOptions))).Named("Replies").Gap(Theme.TightGap));
        SceneObject areas = Column(
            talk.Named("Conversation").Gap(Theme.WindowPadding).Into(out window.dialogueContentPanel),
            Offer(window).Into(out window.questOfferPanel),
            Progress(window).Into(out window.questProgressPanel),
            Conclusion(window).Into(out window.questConcludePanel));
        // The order of these two statements sets the index in bottomBarButtons: Accept is 0 and
        // Decline is 1. On screen Actions gets them the other way round, so changing the layout
        // must not change this order.
        SceneObject first = BarButton(PrimaryButton("Accept").Final()).AddTo(window.bottomBarButtons);
        SceneObject second = BarButton(Button("Decline")).AddTo(window.bottomBarButtons);
        // The buttons stay outside the scroll area, so they remain in view when a long text
        // reaches the greatest height.
        return Column(Scroll(areas, height: null), Actions(second, first)).Gap(Theme.WindowPadding);
    }).MaxHeight(Tallest).Pinned(Anchor.TopLeft, Theme.Gap, -FromTop);

    /// <summary>
    /// Wraps a finished button in its component, so that the label can be rewritten and clicks
    /// reach DialogueButtonClicked.
    /// </summary>
    static SceneObject BarButton(SceneObject button) => Bound<UGUIDialogueBarButton>(bar =>
        button.Named("Bar button").Into(out bar.buttonText).OnClick(bar.DialogueButtonClicked));

    static SceneObject Option() => Bound<UGUIDialogueOption>(option =>
    {
        Dress(option);
        return Button(option.ActionClicked,
            Icon().Into(out option.icon),
            Label().Grow().Into(out option.optionText),
            ItemCells.Display(size: 32).Into(out option.itemIcon),
            Icon(Icons.Named("CopperCoin"), 20).Named("Price").Hint().Into(out option.currencyIcon))
            .Named("Option").Padding(new(Theme.Gap, Theme.TightGap)).MinHeight(36);
    });

    /// <summary>
    /// Gives the option a picture for each kind of reply. The quest signs differ by state:
    /// available, in progress or done.
    /// </summary>
    static void Dress(UGUIDialogueOption option)
    {
        option.newQuestSprite = Marks.QuestAvailable;
        option.progressQuestSprite = Marks.QuestInProgress;
        option.completedQuestSprite = Marks.QuestDone;
        option.dialogueSprite = TalkSigns.Speech;
        option.merchantSprite = Marks.Shop;
        option.bankSprite = Marks.Bank;
        option.blacksmithSprite = Marks.Blacksmith;
        option.repairSprite = Marks.Crafting;
        option.abilitySprite = Icons.Named("Book");
        option.auctionSprite = TalkSigns.Gavel;
        option.mailSprite = MenuIcons.Of(MenuEntry.Mail);
        option.gearModificationSprite = Icons.Named("Ruby");
        option.guildWarehouseSprite = MenuIcons.Of(MenuEntry.Guild);
    }

    static SceneObject Offer(UGUIDialoguePanel window) => QuestPage<UGUIQuestOffer>("Offer", window, panel =>
    [
        Paragraph().Into(out panel.questDescription),
        Section("Objective", Paragraph().Into(out panel.questObjective)).Gap(Theme.TightGap),
        QuestRewards.Build().Into(out panel.rewards),
    ]);

    static SceneObject Progress(UGUIDialoguePanel window) =>
        QuestPage<UGUIQuestProgress>("Progress", window, panel => [Paragraph().Into(out panel.questProgress)]);

    static SceneObject Conclusion(UGUIDialoguePanel window) => QuestPage<UGUIQuestConclude>("Conclusion", window, panel =>
        [Paragraph().Into(out panel.questCompletionText), QuestRewards.Build().Into(out panel.rewards)]);

    /// <summary>
    /// The panel is created first and passed to parts, so that each page can fill the fields of its
    /// own type. The title always comes first.
    /// </summary>
    static SceneObject QuestPage<T>(string name, UGUIDialoguePanel window, Func<T, SceneObject[]> parts)
        where T : QuestPanel, new() => Bound<T>(panel =>
        {
            // The link back to the window is set before parts runs, so it is there while the page
            // is built.
            panel.dialoguePanel = window;
            return Column([QuestRewards.QuestTitle().Into(out panel.questTitle), .. parts(panel)]).Named(name);
        });
}
