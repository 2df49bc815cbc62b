/*
 * Builds sample messages about land claims, mostly from one plot, Croft. Arrange makes the hero a
 * builder there, stands him beside its centre and waits for the client to hold its pieces before
 * it shows the building window. Samples made through LandMessages carry the plot's own ids and
 * pieces; the hand-written ones name claim 1 or no claim.
 */
namespace Vorlesk.Journeys;

[Recorded("builder_settings", "claim_object_bulk")]
public sealed class HostileClaimsJourney : HostileMessagesJourney
{
    LandMessages Telling => new(StandIn.World);

    Plot Croft => StandIn.World.Feature<Claims>().Land.Plots[1];

    protected override void Arrange()
    {
        Croft.Permissions[CharacterName] = WorldBuilder.PERMISSION_ADD_DELETE;
        // Details describes this same last piece, so that sample is of a piece still two timber
        // short.
        Croft.Pieces[^1].Lacks[BuildingGoods.Timber] = 2;
        Hero.Place(Croft.Centre + Vector3.Left * 5);
        // Waits for the full count and not just for an active claim, since the window should open
        // on a plot whose pieces have arrived.
        StepUntil(() => WorldBuilder.Required.ActiveClaim?.claimObjects.Count == Croft.Pieces.Count);
        UGUIWorldBuilder.Instance!.Show();
    }

    [Sample("claim_tax_pay")]
    static Props TaxTerms() => new() { ["claimID"] = 1, ["currency"] = 1, ["cost"] = 500L, ["time"] = 25L };

    [Sample("buildingResources")]
    static Props Materials() => new() { ["numResources"] = 1, ["resource0ID"] = "4", ["resource0Count"] = 2 };

    [Sample("start_build_object")]
    static Props Start() => new() { ["buildObjectTemplate"] = BuildingTable.Fence };

    [Sample("claim_object", "move_claim_object", "claim_object_info")]
    Props Details() => Telling.Details(Croft, Croft.Pieces[^1]);

    [Sample("update_claim_object_state")]
    Props State() => new(LandMessages.Naming(Croft, Croft.Pieces[2])) { ["state"] = "DoorOpen" };

    /// <summary>
    /// Asks about piece 0 and lists piece 2 as its one child.
    /// </summary>
    [Sample("move_claim_object_confirm", "remove_claim_object_confirm")]
    Props Question() => LandMessages.Pose(Croft, Croft.Pieces[0]).SetList("num", "chaildId", [Croft.Pieces[2].Id]);

    [Sample("remove_claim_object")]
    Props Removal() => new(LandMessages.Naming(Croft, Croft.Pieces[3])) { ["dependent"] = true };

    [Sample("claim_own")]
    Props Own() => Telling.Own([Croft]);

    [Sample("claim_upgrade")]
    Props Offer() => new()
    {
        ["claimID"] = Croft.Id,
        ["currency"] = 1,
        ["cost"] = 500L,
        ["items"] = "750,751",
        ["sizeX"] = 9f,
        ["sizeY"] = 9f,
        ["sizeZ"] = 9f,
    };

    [Sample("claim_updated")]
    Props Standing() => new(Telling.Standing(Croft, Hero)) { ["forSale"] = true };

    /// <summary>
    /// The six keys are set after the copy, so they win over any of the same name from
    /// Telling.Data.
    /// </summary>
    [Sample("claim_data")]
    Props Data() => new(Telling.Data(Croft, Hero))
    {
        ["ulocX"] = 1f,
        ["ulocY"] = 0f,
        ["ulocZ"] = 1f,
        ["usizeX"] = 18f,
        ["usizeY"] = 9f,
        ["usizeZ"] = 18f,
    };

    [Sample("remove_claim_data", "remove_claim", "claim_deleted")]
    static Props Gone() => new() { ["claimID"] = 1 };
}
