namespace Zuvan;

/// <summary>Where the player talks to an NPC: its words and options, or one of the three quest panels.</summary>
public sealed class UGUIDialoguePanel : ZuvanWindow, IPressHandler
{
    /// <summary>The options that the client adds to a dialogue whose title has the word.</summary>
    static readonly (string Word, string[] Kinds)[] crafts =
    [
        ("Blacksmith", ["Blacksmith", "Crafting Blacksmith"]),
        ("Medic", ["Crafting Medic"]),
        ("Miner", ["Crafting Miner"]),
        ("Easter Bunny", ["Crafting Easter"]),
        ("Jack Pumpkin", ["Crafting Halloween"]),
    ];

    public SceneObject dialogueContentPanel = null!;
    public Label dialogueText = null!, windowTitle = null!;
    public List<UGUIDialogueOption> interactionOptions = [];
    public List<UGUIDialogueBarButton> bottomBarButtons = [];
    public UGUIQuestOffer questOfferPanel = null!;
    public UGUIQuestProgress questProgressPanel = null!;
    public UGUIQuestConclude questConcludePanel = null!;

    /// <summary>
    /// The talks that have come to their end. What is late from one that the player has left does not open the window again.
    /// </summary>
    int endedTalks;

    static NpcInteraction Talk => NpcInteraction.Required;

    (int Number, OID? Npc) TalkAnswered => (endedTalks, Talk.NpcId);

    public void ShowOptions() => ShowWords(Talk.Dialogue?.text ?? "", Talk.InteractionOptions);

    public void ShowChat()
    {
        if (Talk.Dialogue is not { } node)
            return;
        ShowWords(node.text, [.. node.actions, .. CraftingOptions(node.title)]);
        if (showing)
            Talk.PlayVoice(node.audioClip);
    }

    /// <summary>Goes back to the NPC's options, if it has any.</summary>
    public void ShowQuestList()
    {
        if (Talk.InteractionOptions.Count > 0)
            ShowOptions();
        else
            Hide();
    }

    public void ShowConcludeQuestPanel()
    {
        ShowOnly(questConcludePanel.Owner);
        questConcludePanel.UpdateQuestConcludeDetails();
        ShowButton(0, "Complete", questConcludePanel.CompleteQuest);
        ShowButton(1, "Cancel", questProgressPanel.Cancel);
    }

    /// <summary>Closes the window although the player has not left, so that whatever comes next opens it.</summary>
    public void EndTalk()
    {
        Hide();
        endedTalks++;
    }

    public void HideButtonBars() => bottomBarButtons.ForEach(button => button.Owner.Active = false);

    public void OnPointerDown(PointerEvent pointer) => ZuvanUIUtility.BringToFront(Owner);

    protected override void OnStart()
    {
        Hide();
        this.Listen(ClientEvents.NpcInteractionsUpdate, ShowOptions);
        this.Listen(ClientEvents.DialogueUpdate, ShowChat);
        this.Listen(ClientEvents.QuestOfferedUpdate, ShowOffer);
        this.Listen(ClientEvents.QuestProgressUpdate, ShowProgress);
        this.Listen(ClientEvents.CloseNpcDialogue, EndTalk);
        this.Listen(ClientEvents.MerchantUiOpened, EndTalk);
        this.Listen(ClientEvents.UpdateLanguage, () => windowTitle.Text = Talk.Npc?.Name ?? "");
    }

    protected override void OnShow()
    {
        windowTitle.Text = Talk.Npc?.Properties.GetValueOrDefault("displayName") as string ?? "";
        titleBar?.SetPanelTitle(windowTitle.Text);
    }

    protected override void OnHide()
    {
        NetworkAPI.EndAllWaits(NpcInteraction.Greeting);
        CloseRewardPreview();
        ShowOnly(null);
    }

    /// <summary>Each word that matches writes over the options of the words before it, from the first on.</summary>
    static IEnumerable<NpcInteractionEntry> CraftingOptions(string title) => crafts
        .Where(craft => title.Contains(craft.Word))
        .Aggregate(Array.Empty<string>(), (earlier, craft) => [.. craft.Kinds, .. earlier.Skip(craft.Kinds.Length)])
        .Select(kind => new NpcInteractionEntry { interactionType = kind, interactionTitle = kind });

    /// <summary>The click that chooses a reward also opens the item popup, which would outlast the conversation.</summary>
    void CloseRewardPreview()
    {
        if (UGUIInventory.Instance?.itemOption is { showing: true, TooltipItem: { } previewed } popup
            && Owner.GetAllInChildren<UGUIItemDisplay>(includeInactive: true).Exists(cell => cell.item == previewed))
        {
            popup.Hide();
        }
    }

    void ShowWords(string words, IReadOnlyList<NpcInteractionEntry> options)
    {
        if (!ShowAnswer(TalkAnswered))
            return;
        ShowOnly(dialogueContentPanel);
        dialogueText.Text = words;
        interactionOptions.ShowEach(options, (widget, option) => widget.SetNpcInteraction(option));
        ShowButton(0, "Close", Hide);
    }

    void ShowOffer()
    {
        if (!OpenQuestPanel(questOfferPanel, Quests.Required.GetQuestOfferedInfo(0)))
            return;
        questOfferPanel.UpdateQuestOfferDetails();
        ShowButton(0, "Accept", questOfferPanel.AcceptQuest);
        ShowButton(1, "Decline", questOfferPanel.DeclineQuest);
    }

    void ShowProgress()
    {
        QuestLogEntry? quest = Quests.Required.GetQuestProgressInfo(0);
        if (!OpenQuestPanel(questProgressPanel, quest))
            return;
        questProgressPanel.UpdateQuestProgressDetails();
        ShowButton(0, "Continue", questProgressPanel.Continue, usable: quest is { Complete: true });
        ShowButton(1, "Cancel", questProgressPanel.Cancel);
    }

    /// <summary>False when there is no quest to show, since the server's list was empty, or the player has left.</summary>
    bool OpenQuestPanel(QuestPanel panel, QuestLogEntry? quest)
    {
        if (quest is null && showing)
            ShowQuestList();
        if (quest is null || !ShowAnswer(TalkAnswered))
            return false;
        ShowOnly(panel.Owner);
        return true;
    }

    /// <summary>Switches to one of the four areas, as yet without buttons.</summary>
    void ShowOnly(SceneObject? shown)
    {
        NetworkAPI.EndAllWaits("/startInteraction", "/dialogueOption");
        SceneObject[] areas = [dialogueContentPanel, questOfferPanel.Owner, questProgressPanel.Owner, questConcludePanel.Owner];
        foreach (SceneObject area in areas)
            area.Active = area == shown;
        HideButtonBars();
    }

    void ShowButton(int position, string text, DialogueButtonFunction function, bool usable = true)
    {
        if (bottomBarButtons.ElementAtOrDefault(position) is not { } button)
            return;
        button.Owner.Active = true;
        button.SetButtonFunction(function, text);
        button.Get<Button>()?.Interactable = usable;
    }
}
