/*
 * Turns one option or reply into a button of the dialogue window, and runs it when clicked.
 * UGUIDialoguePanel gives each widget its entry through SetNpcInteraction, which sets the caption
 * and icon and hides the price and item when the entry has none. The entry is kept, so a click
 * ends in its own StartInteraction, which DialogueAction overrides to send a reply.
 */
using Dornwix;

namespace Zuvan;

/// <summary>The button of one option or reply in the dialogue window.</summary>
public sealed class UGUIDialogueOption : Component
{
    public Label optionText = null!;
    public Image icon = null!, currencyIcon = null!;
    public UGUIItemDisplay itemIcon = null!;

    public Sprite newQuestSprite = null!, progressQuestSprite = null!, completedQuestSprite = null!;
    public Sprite dialogueSprite = null!, merchantSprite = null!, bankSprite = null!, blacksmithSprite = null!;
    public Sprite repairSprite = null!, abilitySprite = null!, auctionSprite = null!, mailSprite = null!;
    public Sprite gearModificationSprite = null!, guildWarehouseSprite = null!;

    NpcInteractionEntry? interaction;

    public void SetNpcInteraction(NpcInteractionEntry interaction)
    {
        // The next page may have come under a click that was meant for the last. But a free "Continue" can be clicked on and on.
        Owner.GetOrAdd<CanvasGroup>().Meaning =
            (interaction.interactionTitle, interaction.currency, interaction.currencyAmmount, interaction.itemId);
        this.interaction = interaction;
        // NpcInteractionEntry.Send takes an option to cost something by this same test, an amount
        // of at least 1, so change the two together.
        Owner.Get<Control>()?.IsFinal = interaction.currencyAmmount >= 1;
        (Sprite? sprite, string suffix) = interaction.interactionType switch
        {
            "offered_quest" or "Quest" => (newQuestSprite, " (Available)"),
            "progress_quest" or "QuestPregerss" or "QuestProgress" => IsCompleted(interaction.interactionID)
                ? (completedQuestSprite, " (Completed)")
                : (progressQuestSprite, " (In Progress)"),
            string kind => (SpriteOf(kind), ""),
        };
        optionText.Text = interaction.interactionTitle + suffix;
        icon.Sprite = sprite;
        // A kind that SpriteOf does not list has no sprite, and its image object is switched off.
        icon.Owner.Active = sprite is not null;
        ShowPrice(interaction.currency, interaction.currencyAmmount);
        ShowItem(interaction.itemId);
    }

    public void ActionClicked() => interaction?.StartInteraction();

    /// <summary>
    /// Without a UGUIQuestState instance the comparison is null == true, which is false, so the
    /// quest reads as in progress.
    /// </summary>
    static bool IsCompleted(int quest) => UGUIQuestState.Instance?.completedQuests.Contains(quest) == true;

    /// <summary>
    /// Kinds match exactly, case included: "merchant" and "Merchant" both have an arm, while "bank"
    /// would get no icon. A kind added to the crafting table of NpcInteractionEntry needs an arm
    /// here too.
    /// </summary>
    Sprite? SpriteOf(string kind) => kind switch
    {
        "dialogue" => dialogueSprite,
        "merchant" or "Merchant" => merchantSprite,
        "Bank" => bankSprite,
        "Blacksmith" => blacksmithSprite,
        "Crafting Blacksmith" or "Crafting Medic" or "Crafting Miner" or "Crafting Easter" or "Crafting Halloween" or "Repair" =>
            repairSprite,
        "Ability" => abilitySprite,
        "Auction" => auctionSprite,
        "Mail" => mailSprite,
        "GearModification" => gearModificationSprite,
        "GuildWarehouse" => guildWarehouseSprite,
        _ => null,
    };

    void ShowPrice(int currency, long amount)
    {
        // An entry starts with currency -1 and amount 0, so one whose price was not set shows
        // none. Currency 2 with amount 0 is hidden as well.
        currencyIcon.Owner.Active = currency >= 1 && amount >= 1;
        if (currencyIcon.Owner.Active)
            currencyIcon.Get<UGUIMiniTooltipEvent>()?.dectName = Inventory.Required.GetCostString(currency, amount);
    }

    void ShowItem(int template)
    {
        itemIcon.Owner.Active = template >= 1;
        if (template >= 1)
            itemIcon.SetItemData(ZuvanPrefabManager.Required.LoadItem(template));
    }
}
