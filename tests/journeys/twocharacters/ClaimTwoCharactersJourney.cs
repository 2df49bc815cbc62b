/*
 * Lets the first character buy a claim and offer it for sale, and the second buy it from them.
 * PlayFirst also leaves a half-placed fence and claim objects behind, while PlaySecond checks that
 * the sale reaches both sides.
 */
namespace Vorlesk.Journeys;

public sealed class ClaimTwoCharactersJourney : TwoCharactersJourney
{
    const long Price = 7;

    static WorldBuilder Builder => WorldBuilder.Required;

    protected override void PlayFirst()
    {
        Hero.Place(ValleyPlaces.WestPlot);
        StepUntil(() => Builder.ActiveClaim is not null && Builder.Known.Claims[1].claimObjects.Count > 0);
        Builder.Requests.PurchaseClaim();
        Leaves(() => Builder.ActiveClaim is { playerOwned: true });
        Leaves(() => Builder.Known.PlayerClaims.Count > 0);

        Builder.ActiveClaim!.forSale = true;
        Builder.ActiveClaim.cost = Price;
        Builder.Requests.SendEditClaim();

        ClaimObject forgotten = Builder.Known.Claims[1].claimObjects[1];
        Push("remove_claim_data", new() { ["claimID"] = forgotten.claimID });
        // The object still lives after its claim's data was removed, which is the trace handed on
        // here.
        Leaves(() => forgotten.Alive);

        PieceBuilder.Place(BuildingTable.Fence);
        Leaves(() => WorldBuilderInterface.Instance!.CurrentReticle is not null);
        Leaves(() => Builder.BuildingState != WorldBuildingState.None);
    }

    protected override void PlaySecond()
    {
        Claim offered = Builder.Known.Claims[0];
        // The seller's own saved money, read again after the sale: it must have grown by exactly 7
        // copper.
        Dictionary<int, long> sellers = StandIn.World.Accounts.FindCharacter(CharacterName)!.Saved<Belongings>().Money;
        long before = sellers[CurrencyTable.Copper];
        ClaimRequests.PurchaseClaim(offered);
        StepUntil(() => offered is { playerOwned: true, forSale: false, ownerName: SecondName });
        Assert.Equal(before + Price, sellers[CurrencyTable.Copper]);
    }
}
