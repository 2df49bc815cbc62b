namespace Vorlesk.Journeys;

[Recorded("AuctionList", "AuctionListUpdate", "AuctionListForGorupUpdate", "AuctionOwnerListUpdate", "PlyShopItems")]
public sealed class HostileMarketJourney : HostileMessagesJourney
{
    protected override void Arrange()
    {
        var sword = new Item(ItemIds.IronSword) { Oid = 7 };
        StandIn.World.Feature<AuctionHouse>().Market.List(Hero.Oid, sword, price: 900, isOrder: false, StandIn.World.WallClock);
        // The shop's id must be the 7 that openPlayerShop asks for below.
        StandIn.World.Feature<PlayerShops>().Open
            .Add(new() { Id = 7, Sells = [new(sword, 900)], Buys = [new(new(ItemIds.IronOre), 5)] });
        ZuvanAuction house = ZuvanAuction.Required;
        house.GetAuctionList();
        // Asks for the ore by its template id, written as text.
        house.GetAuctionsForGroup($"{ItemIds.IronOre}", 0);
        house.GetOwnAuctionList(OwnAuctionList.Selling);
        NetworkAPI.Send("inventory.openPlayerShop", ("shop", OID.fromLong(7)));
        // One result is sample enough.
        Scenes.Find<UGUIAuction>()!.searchInput.Text = "Rusty";
        Scenes.Find<UGUIAuction>()!.searchAuction();
    }

    [Sample("start_player_shop")]
    static Props SetUp() => new() { ["isWeb3"] = false, ["slots"] = 10 };

    [Sample("list_player_shop")]
    static Props OwnShops() => new() { ["num"] = 1, ["sOid0"] = OID.fromLong(7), ["sMsg0"] = "Sundries" };
}
