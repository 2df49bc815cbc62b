namespace Vorlesk.StandIn;

/// <summary>A product of the back end. One that is sold for coins has its item's template for an identifier.</summary>
/// <param name="Price">In coins, or for the store's products in cents.</param>
/// <param name="Count">How many of the item, or how many coins, one purchase gives.</param>
public sealed record ShopProduct(
    string Id, string Class, string Name, string Picture, int Price, int Count, string Description = "");

/// <summary>The back end's two catalogues.</summary>
public static class ShopProducts
{
    public static ShopProduct[] ForMoney { get; } =
    [
        new("karma_500", "Karma", "500 Karma", "violet-gem", Price: 499, Count: 500),
        new("karma_1200", "Karma", "1,200 Karma", "violet-gems", Price: 999, Count: 1200),
        new("karma_3000", "Karma", "3,000 Karma", "violet-hoard", Price: 1999, Count: 3000),
    ];

    public static ShopProduct[] ForCoins { get; } =
    [
        new($"{ItemIds.HealingDraught}", "Potions", "Healing Draught", "red-potion", 40, 5, "Five, of 60 health each."),
        new($"{ItemIds.ManaDraught}", "Potions", "Mana Draught", "blue-potion", 40, 5, "Five, of 40 mana each."),
        new($"{ItemIds.Elixir}", "Potions", "Elixir", "gold-potion", 120, 1, "Restores both health and mana."),
        new($"{ItemIds.AddBonus}", "Upgrades", "Bonus Scroll", "green-scroll", 150, 1, "Adds a bonus to a piece of gear."),
        new($"{ItemIds.ChangeBonus}", "Upgrades", "Change Scroll", "blue-scroll", 125, 1, "Rolls an item's bonuses anew."),
        new($"{ItemIds.Ruby}", "Upgrades", "Ruby", "red-gem", 200, 1),
        new($"{ItemIds.Backpack}", "Packs", "Backpack", "gold-bag", 1500, 1, "The largest bag in the valley."),
    ];

    public static ShopProduct? WithId(string id) => ForMoney.Concat(ForCoins).FirstOrDefault(product => product.Id == id);
}
