/*
 * Opens a player shop, a list of shops and the auction house for the first character, and marks
 * their contents as traces.
 */
namespace Vorlesk.Journeys;

public sealed class MarketTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        StandIn.World.Feature<PlayerShops>().Open.Add(new() { Id = 7, Buys = [new(new(ItemIds.IronOre), 5)] });
        NetworkAPI.Send("inventory.openPlayerShop", ("shop", OID.fromLong(7)));
        Push("list_player_shop", new() { ["num"] = 1, ["sOid0"] = OID.fromLong(8), ["sMsg0"] = "Thistledown" });
        Push("auction_house_start");
        LeavesWord("Thistledown");
        // Holds while either the shop or its wares remain.
        Leaves(() => ZuvanPlayerShop.Required is { Shop: not null } or { PlayerShopBuyItems.Count: > 0 });
        Leaves(() => ZuvanAuction.Required.Auctions.Count > 0);
    }
}
