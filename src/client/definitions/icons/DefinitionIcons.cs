namespace Zuvan;

/// <summary>
/// The icons of every kind, and the batches in which they are fetched ahead of need: each answer raises an event that asks for
/// the next batch, until no icon is missing.
/// </summary>
sealed class DefinitionIcons
{
    const int SmallBatch = 5;
    const int LargeBatch = 10;

    public readonly KindIcons<ItemPrefabData> itemIconGet;
    public readonly KindIcons<AbilityPrefabData> abilityIconGet;
    public readonly KindIcons<EffectsPrefabData> effectsIconGet;
    public readonly KindIcons<SkillPrefabData> skillIconGet;
    public readonly KindIcons<CraftingRecipePrefabData> craftRecipesIconGet;
    public readonly KindIcons<BuildObjPrefabData> buildObjectsIconGet;
    public readonly KindIcons<CurrencyPrefabData> currencyIconGet;
    public readonly KindIcons<GlobalEventData> globalEventsIconGet;

    /// <param name="data">Gives the records as they are now; reading the cache file replaces them.</param>
    public DefinitionIcons(IconStore store, Func<ZuvanPrefabData> data)
    {
        itemIconGet = new(store, () => data().items, new("ItemIcon", " Item"));
        abilityIconGet = new(store, () => data().abilities, new("AbilityIcon", " Ability"));
        effectsIconGet = new(store, () => data().effects, new("EffectIcon", "Effect"))
        {
            MissingLine = effect => $"Effect Icon Not loaded for {effect.name}:{effect.id} {effect.iconPath}",
        };
        skillIconGet = new(store, () => data().skills, new("SkillIcon", "Skill"));
        craftRecipesIconGet = new(store, () => data().craftRecipes, new("CraftingRecipeIcon", "Crafting Recipe"));
        buildObjectsIconGet = new(store, () => data().buildObjects, new("BuildingObjectIcon", "Building Object"));
        currencyIconGet = new(store, () => data().currencies, new("CurrencyIcon", "Currency"));
        globalEventsIconGet = new(store, () => data().globalEvents, new("GlobalEvents", "Global Event"));
    }

    public void FetchAfter(string eventType)
    {
        switch (eventType)
        {
            case ClientEvents.ItemIconUpdate:
                itemIconGet.Fetch(LargeBatch);
                break;
            case ClientEvents.SkillIconUpdate:
                skillIconGet.Fetch(LargeBatch);
                break;
            case ClientEvents.CurrencyIconUpdate:
                currencyIconGet.Fetch(LargeBatch);
                break;
            case ClientEvents.EffectIconUpdate:
                FetchEffects();
                break;
            case ClientEvents.ItemReload:
                itemIconGet.Fetch(SmallBatch);
                skillIconGet.Fetch(SmallBatch);
                currencyIconGet.Fetch(SmallBatch);
                FetchEffects();
                break;
        }
    }

    public void FetchEffects() => effectsIconGet.Fetch(SmallBatch);

    /// <summary>
    /// Records can share a picture, and removing one takes it from the others, whose batches may be over by then.
    /// </summary>
    public void FetchStragglers()
    {
        itemIconGet.AskForUnanswered(LargeBatch);
        skillIconGet.AskForUnanswered(LargeBatch);
        currencyIconGet.AskForUnanswered(LargeBatch);
        abilityIconGet.AskForUnanswered(LargeBatch);
        craftRecipesIconGet.AskForUnanswered(LargeBatch);
        buildObjectsIconGet.AskForUnanswered(LargeBatch);
    }
}
