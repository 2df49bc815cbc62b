using Zuvan;

namespace Dornwix;

/// <summary>A row of the upgrade window: something that the upgrade uses up.</summary>
public sealed class ItemUpgradeRequirement
{
    public SceneObject parent = null!;
    public Image requirementIcon = null!;
    public Label requirementName = null!;
}

/// <summary>Raises an item to its next tier, at the smith's or with a scroll. The server decides how it turns out.</summary>
public sealed class UGUICraftingPanelNew : ZuvanWindow
{
    const string Station = "Blacksmith";
    const string Success = "Upgrade of the object succeeded.", Failure = "Item upgrade failed.";

    public Label title = null!, upgradeChance = null!;
    public Image itemIcon = null!;
    public Sprite emptyIcon = null!;

    /// <summary>The window's own panel, which shows the next tier. The inventory's popup shows the item as it is.</summary>
    public UGUIItemOption itemOption = null!;

    public readonly List<ItemUpgradeRequirement> itemUpgradeRequirements = [];

    /// <summary>Lies over the window while a question or an answer is awaited.</summary>
    public SceneObject lockPanel = null!;

    readonly KnownRecipes recipies = new();
    List<ZuvanCraftingRecipe> availableRecipes = [];
    CraftingSource source = CraftingSource.None;
    ZuvanInventoryItem? upgradeItem;
    ZuvanCraftingRecipe? nextRecipe;
    bool canDestroy = true;

    /// <summary>The recipe of this window's request, until the server has answered it.</summary>
    ZuvanCraftingRecipe? unanswered;

    /// <summary>The real time at which the player closed the window before that answer.</summary>
    float leftAt = float.NegativeInfinity;

    public static UGUICraftingPanelNew? Instance => Singleton<UGUICraftingPanelNew>.Instance;

    public bool IsShow => showing;

    public bool CanUpgrade => upgradeItem is not null && unanswered is null;

    protected override WindowTraits Traits => WindowTraits.ComesToFront | WindowTraits.CoversActionBar | WindowTraits.OpensBags;

    static UGUIItemOption? BagPopup => UGUIInventory.Instance?.itemOption.OrNone;

    public static int GetGlobalEventBonusChance(string sourceType) =>
        sourceType == CraftingSource.Blacksmith && ZuvanGlobalEvents.Instance is { } events
            ? int.CreateSaturating(events.List.Sum(running => (long)UpgradeTerms.BonusOf(running.description)))
            : 0;

    public void ShowEmpty(long newSource, string newSourceType)
    {
        if (lockPanel.Active)
            return;
        if (newSource != CraftingSource.NoId && newSourceType != CraftingSource.Normal)
        {
            source = new(newSource, newSourceType);
            title.Text = newSourceType;
        }

        Show();
        upgradeItem = null;
        itemIcon.Sprite = emptyIcon;
        itemOption.ShowEmpty("Click an item in inventory to upgrade.", ItemOptionType.Blacksmith);
        BagPopup?.Hide();
        upgradeChance.Text = "Upgrade Chance: -%<br>Cost: - <sprite=11>";
        ShowRequirements([]);
    }

    /// <summary>False, with nothing changed, for an item that has no upgrade and while the window is locked.</summary>
    /// <param name="newSource">-1 keeps the source that the window has.</param>
    public bool Show(ZuvanInventoryItem item, UGUIZuvanActivatable? icon, long newSource, string newSourceType)
    {
        UpdateAvailableRecipes();
        if (lockPanel.Active
            || availableRecipes.Find(known => known.itemsReq is [int first, ..] && first == item.templateId) is not { } recipe
            || NextTier(item, recipe) is not { } nextUpgrade)
        {
            return false;
        }

        nextRecipe = recipe;
        upgradeItem = item;
        if (newSource != CraftingSource.NoId)
            source = new(newSource, newSourceType);
        Show();
        ShowRequirements([.. recipe.Requirements.Skip(1)]);
        ShowTerms(recipe, item.quality);
        UpdateItem(nextUpgrade, icon);
        BagPopup?.ShowItemOption(item, icon, ItemOptionType.Blacksmith);
        return true;
    }

    /// <summary>True when an item that is dropped on another was meant for this window, so that the two do not swap.</summary>
    public bool TakeScroll(ZuvanInventoryItem dropped, ZuvanInventoryItem gear, UGUIZuvanActivatable? gearIcon)
    {
        var scroll = new CraftingSource(dropped.itemId?.ToLong() ?? CraftingSource.NoId, dropped.itemType);
        return scroll.IsScroll && gear.itemType is "Weapon" or "Armor"
            && (scroll.Type != CraftingSource.WarScroll || gear.quality <= CraftingSource.WarScrollLimit)
            && (lockPanel.Active || Show(gear, gearIcon, scroll.Id, scroll.Type));
    }

    public void UpdateAvailableRecipes()
    {
        recipies.Read();
        availableRecipes = recipies.OnlyAt(Station);
    }

    public void UpdateItem(ZuvanInventoryItem item, UGUIZuvanActivatable? icon)
    {
        itemIcon.Sprite = item.Icon;
        itemOption.ShowItemOption(item, icon, ItemOptionType.Blacksmith);
    }

    public void RequestUpgrade()
    {
        if (!CanUpgrade || upgradeItem?.itemId is not { } item || nextRecipe is null)
            return;
        var order = new Order(nextRecipe, item, source);
        if (nextRecipe.createsItemsChance3 == UpgradeTerms.Certain)
        {
            Upgrade(order, accepted: true);
            return;
        }

        string question = canDestroy
            ? "The object can be destroyed by ennobling.\n\nDo you want to continue with the upgrade?"
            : $"You are gonna use a {source.Type}, are you sure ?";
        lockPanel.Active = this.Ask(
            question, order, Upgrade, lost: () => lockPanel.Active = false, traits: QuestionTraits.CannotBeReplaced);
    }

    public void OnEvent(ZuvanEventData e)
    {
        if (unanswered is not { } recipe)
        {
            // The window stays closed, but nobody loses an item without a word.
            bool isLate = Clock.Real < leftAt + NetworkAPI.MostSecondsToAnswer;
            if (isLate && e.eventArgs is [(Crafting.Succeeded or Crafting.Failed) and var late, _])
                ZuvanEventSystem.DispatchEvent(ClientEvents.Announcement, late == Crafting.Succeeded ? Success : Failure);
            leftAt = float.NegativeInfinity;
            return;
        }

        unanswered = null;
        if (e.eventType == ClientEvents.CraftingFailed)
        {
            source = CraftingSource.None;
            Hide();
            return;
        }

        bool succeeded = e.eventArgs is [Crafting.Succeeded, string made] && made == $"{recipe.createsItems[0]}";
        string outcome = succeeded ? Success : Failure;
        QuestionTraits traits = QuestionTraits.NoCancel | QuestionTraits.CannotBeReplaced;
        lockPanel.Active = this.Ask(outcome, recipe, (_, _) => AcceptHide(), traits: traits, lost: () =>
        {
            // Whoever closes the window in that moment has not read it.
            ZuvanEventSystem.DispatchEvent(ClientEvents.Announcement, outcome);
            AcceptHide();
        });
    }

    protected override void OnCreate() => Singleton<UGUICraftingPanelNew>.Instance = this;

    protected override void OnStart() => this.Listen(ClientEvents.CraftingSuccess, ClientEvents.CraftingFailed);

    protected override void OnHide()
    {
        if (unanswered is not null)
            leftAt = Clock.Real;
        unanswered = null;
        this.WithdrawQuestion();
        lockPanel.Active = false;
        itemOption.Hide();
        BagPopup?.Hide();
    }

    /// <summary>The next tier as it would be, with the item's own bonuses and gems.</summary>
    static ZuvanInventoryItem? NextTier(ZuvanInventoryItem item, ZuvanCraftingRecipe recipe)
    {
        if (recipe.createsItems is not [int template, ..] || Inventory.Required.GetItemByTemplateID(template) is not { } next)
            return null;
        next.dynamicStats = item.dynamicStats;
        next.socketSlots = item.socketSlots;
        next.socketSlotsOid = item.socketSlotsOid;
        return next;
    }

    void Upgrade(Order order, bool accepted)
    {
        if (!accepted)
        {
            lockPanel.Active = false;
            return;
        }

        unanswered = order.Recipe;
        Crafting.Required.CraftItemBook(order.Recipe.recipeID, 1, order.Item.ToLong(), order.Source);
    }

    /// <summary>The smith waits for the next item. A scroll is used up, and the window goes with it.</summary>
    void AcceptHide()
    {
        lockPanel.Active = false;
        if (showing)
            ShowEmpty(CraftingSource.NoId, CraftingSource.Normal);
        if (source.Type is CraftingSource.Normal or CraftingSource.Blacksmith)
            return;
        source = CraftingSource.None;
        if (showing)
            Hide();
    }

    void ShowTerms(ZuvanCraftingRecipe recipe, int quality)
    {
        float percent = recipe.createsItemsChance3 + GetGlobalEventBonusChance(source.Type);
        if (UpgradeTerms.Of(source.Type, percent, quality) is not { } terms)
            return;
        title.Text = terms.Title;
        upgradeChance.Text = terms.Describe(recipe.cost);
        canDestroy = terms.CanDestroy;
    }

    void ShowRequirements(List<(int Template, int Count)> needs)
    {
        itemUpgradeRequirements.ForEach(row => row.parent.Active = false);
        foreach ((ItemUpgradeRequirement row, (int template, int count)) in itemUpgradeRequirements.Zip(needs))
        {
            if (Inventory.Required.GetItemByTemplateID(template) is not { } needed)
                continue;
            row.parent.Active = true;
            row.requirementIcon.Sprite = needed.Icon;
            row.requirementName.Text = $"{needed.name} x {count:00} / {Inventory.Required.GetCountOfItem(template):00}";
        }
    }

    sealed record Order(ZuvanCraftingRecipe Recipe, OID Item, CraftingSource Source);
}
