namespace Vorlesk.StandIn;

/// <summary>Raising an item by a tier, at the smith's or with a scroll. It keeps its place, its gems and its bonuses.</summary>
public sealed class Upgrades : CraftFeature
{
    const int Certain = 100, DragonBonus = 10;

    /// <summary>Stands in for the next throw of the dice, from 0 to 99. One below the chance succeeds.</summary>
    public int? NextRoll { get; set; }

    internal void Attempt(Player player, RecipeRow recipe, long itemOid, CraftSource source)
    {
        if (Owned(player).InBags(itemOid) is not { Item: { } item } place || item.Template != recipe.Needs[0].Item)
        {
            Fail(player, "The item must be in your bags");
            return;
        }

        (int Item, int Count)[] materials = recipe.Needs[1..];
        Place? scroll = source.IsScroll ? Owned(player).InBags(source.Id) : null;
        if ((WrongSource(player, source, scroll?.Item) ?? Shortfall(player, materials, recipe.Cost)) is { } reason)
        {
            Fail(player, reason);
            return;
        }

        bool succeeds = (NextRoll ?? World.Random.Next(Certain)) < ChanceOf(recipe, item, source);
        NextRoll = null;
        if (scroll is not null)
            Owned(player).Lift(scroll, 1);
        int? result = succeeds ? recipe.Makes.Item : AfterFailure(item, source);
        place.Item = result is { } template ? item with { Template = template } : null;
        Charge(player, materials, recipe.Cost);
        SendBags(player);

        // Clients raise no event for an answer that names no item, so a lost one is named as it was.
        Complete(player, result ?? item.Template, 1, failed: !succeeds);
    }

    string? WrongSource(Player player, CraftSource source, Item? scroll)
    {
        if (source.IsScroll)
            return scroll is not null && RowOf(scroll).Type == source.Type ? null : NoMaterials;
        if (source.Type != CraftSource.Blacksmith)
            return "You need a blacksmith or a scroll for that";
        return IsBeside(player, source.Id, "blacksmith") ? null : TooFar;
    }

    int ChanceOf(RecipeRow recipe, Item item, CraftSource source) => source.Type switch
    {
        CraftSource.DragonScroll => recipe.Chance + DragonBonus,
        CraftSource.WarScroll when RowOf(item).Quality <= CraftSource.WarScrollLimit => Certain,
        _ => recipe.Chance,
    };

    /// <summary>The template that the item has then; none when it is destroyed.</summary>
    int? AfterFailure(Item item, CraftSource source) => source.Type switch
    {
        CraftSource.BlessScroll or CraftSource.DragonScroll => World.Feature<RecipeTable>().Rows
            .FirstOrDefault(step => step.Station == Recipes.Upgrade && step.Makes.Item == item.Template)
            ?.Needs[0].Item ?? item.Template,
        CraftSource.MagicStone or CraftSource.WarScroll => item.Template,
        _ => null,
    };
}
