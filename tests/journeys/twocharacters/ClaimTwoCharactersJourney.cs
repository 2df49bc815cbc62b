namespace Vorlesk.Journeys;

public sealed class ClaimTwoCharactersJourney : TwoCharactersJourney
{
    static WorldBuilder Builder => WorldBuilder.Required;

    protected override void PlayFirst()
    {
        Hero.Place(ValleyPlaces.WestPlot);
        StepUntil(() => Builder.ActiveClaim is not null && Builder.Claims[1].claimObjects.Count > 0);
        Builder.PurchaseClaim();
        Leaves(() => Builder.ActiveClaim is { playerOwned: true });
        Leaves(() => Builder.PlayerClaims.Count > 0);

        ClaimObject forgotten = Builder.Claims[1].claimObjects[1];
        Push("remove_claim_data", new() { ["claimID"] = forgotten.claimID });
        Leaves(() => forgotten.Alive);

        PieceBuilder.Place(BuildingTable.Fence);
        Leaves(() => WorldBuilderInterface.Instance!.CurrentReticle is not null);
        Leaves(() => Builder.BuildingState != WorldBuildingState.None);
    }
}
