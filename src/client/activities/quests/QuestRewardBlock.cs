/*
 * Shows the rewards of one quest grade in a fixed set of widgets. Show is the way in: it fills the
 * item cells, the cells to choose from, two currencies and two reputations, and switches off the
 * panels and titles that have nothing to show. The block does not remember a choice; a click goes
 * to the caller's callback, and MarkChoice displays the selection. Since Show clears that
 * selection, MarkChoice has to come after it.
 */
namespace Zuvan;

/// <summary>What a quest gives, as the log, the offer and the conclusion all show it.</summary>
public sealed class QuestRewardBlock : Component
{
    /// <summary>The first of them shows the experience, when there is any.</summary>
    public List<UGUIItemDisplay> itemRewards = [];

    public List<UGUIItemDisplay> chooseRewards = [];
    public List<UGUICurrency> currency1 = [], currency2 = [];
    public SceneObject rewardPanel = null!, rewardTitle = null!, choosePanel = null!, chooseTitle = null!;
    public SceneObject reputationTitle = null!, reputation1Panel = null!, reputation2Panel = null!;
    public Label reputation1Name = null!, reputation1Value = null!, reputation2Name = null!, reputation2Value = null!;

    /// <summary>Without a grade it shows nothing.</summary>
    /// <param name="chosen">Hears of a click on one of the items to choose from.</param>
    public void Show(QuestGradeEntry? grade, OnItemClicked? chosen = null)
    {
        // An empty grade has no experience and only empty lists, so the code below switches the
        // panels and titles off without null checks.
        grade ??= new();
        bool givesExperience = grade.expReward >= 1;
        if (givesExperience && itemRewards is [var first, ..])
            ShowExperience(first, grade.expReward);
        // Experience takes the first cell, so the items must start one later or they would
        // overwrite it: 50 experience and two items fill cells 0, 1 and 2.
        itemRewards.Skip(givesExperience ? 1 : 0).ShowEach(grade.rewardItems, (cell, reward) => cell.SetItemData(reward.item));
        rewardPanel.Active = givesExperience || grade.rewardItems.Count > 0;
        // The title also counts currencies but not experience, unlike the panel: experience alone
        // shows the panel without this title, and currency alone the title without the panel.
        rewardTitle.Active = grade.rewardItems.Count > 0 || grade.currencies.Count > 0;

        chooseRewards.ShowEach(grade.RewardItemsToChoose, (cell, reward) => cell.SetItemData(reward.item, chosen));
        choosePanel.Active = chooseTitle.Active = grade.RewardItemsToChoose.Count > 0;
        MarkChoice(null);

        ShowMoney(currency1, grade.currencies.ElementAtOrDefault(0));
        // Past the end of the list this is null, which hides the widgets. A third currency is not
        // shown.
        ShowMoney(currency2, grade.currencies.ElementAtOrDefault(1));

        reputationTitle.Active = grade.rewardRep.Count > 0;
        ShowReputation(reputation1Panel, reputation1Name, reputation1Value, grade.rewardRep.ElementAtOrDefault(0));
        ShowReputation(reputation2Panel, reputation2Name, reputation2Value, grade.rewardRep.ElementAtOrDefault(1));
    }

    /// <summary>
    /// Null clears the selection. Without the null test, cells that hold no item would equal a null
    /// item and be marked.
    /// </summary>
    public void MarkChoice(ZuvanInventoryItem? item) =>
        chooseRewards.ForEach(cell => cell.Selected(item is not null && cell.item == item));

    static void ShowExperience(UGUIItemDisplay cell, int experience)
    {
        cell.Reset();
        cell.Owner.Active = true;
        cell.itemName?.Text = $"{experience} EXP";
        cell.countText.Text = $"{experience}";
        cell.itemIcon.Sprite = ZuvanSettings.Instance?.expIcon;
        cell.itemIcon.Enabled = true;
    }

    static void ShowMoney(List<UGUICurrency> widgets, QuestRewardEntry? money)
    {
        if (money is null)
            widgets.HidePrice();
        else
            widgets.ShowPrice(money.id, money.count);
    }

    static void ShowReputation(SceneObject panel, Label faction, Label amount, QuestRepRewardEntry? reward)
    {
        panel.Active = reward is not null;
        if (reward is null)
            return;
        faction.Text = reward.name;
        amount.Text = $"{reward.count}";
        // Zero counts as red, along with losses.
        amount.Color = reward.count >= 1 ? Color.Green : Color.Red;
    }
}
