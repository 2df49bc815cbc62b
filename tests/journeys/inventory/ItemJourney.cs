namespace Vorlesk.Journeys;

/// <summary>A journey in which the player has items.</summary>
public abstract class ItemJourney : GameJourney
{
    protected static ZuvanInventoryItem Carried(int template) =>
        Items.GetInventoryItem(template) ?? throw new InvalidOperationException($"The bags hold no item {template}.");

    protected static ZuvanInventoryItem? Worn(string slot) =>
        Items.equippedItems.Values.SingleOrDefault(item => item.slot == slot);

    /// <summary>A bag's contents, as "slot:template x count" in the order of the slots.</summary>
    protected static string Contents(Bag bag) =>
        string.Join(' ', bag.items.OrderBy(slot => slot.Key)
            .Select(slot => $"{slot.Key}:{slot.Value.templateId}x{slot.Value.count}"));

    protected void EnterWithStartingKit()
    {
        EnterWorld();
        StepUntil(() => Items is { bags.Count: > 0, equippedItems.Count: > 0 } && Money > 0);
    }

    /// <summary>Enters the world with only the first bag, and nothing in it but these, from the first slot on.</summary>
    protected void EnterCarrying(params (int Template, int Count)[] items)
    {
        EnterWithStartingKit();
        Bags bags = StandIn.World.Feature<Bags>();
        Container[] bar = Hero.Saved<Belongings>().Bags;
        for (int place = 1; place < bar.Length; place++)
            bar[place] = new();
        bags.Empty(Hero);
        Array.ForEach(items, item => bags.Give(Hero, item.Template, item.Count));
        AwaitAnswer();
    }

    /// <summary>Uses an item, once the client will let another one be used.</summary>
    protected void Use(ZuvanInventoryItem item)
    {
        StepSeconds(1);
        item.Activate();
        AwaitAnswer();
    }
}
