/*
 * Carries out the building actions of the player and handles the server's messages about them.
 * Actions check the active claim or the selected object, then either dispatch an event that starts
 * placing or send a request through ClaimRequests. Server messages refresh the material counts,
 * start or interrupt building, and bring prices. A tax price becomes a question to the player, and
 * only acceptance leads to the confirmed payment. ActiveClaim, SelectedObject and BuildingState
 * are shared with the rest of the class.
 */
namespace Zuvan;

// Starting to place, building on and removing, and the answers that lead to a further request.
public sealed partial class WorldBuilder
{
    public bool showInConstructMaterialsFromBackpack;
    /// <summary>
    /// When false, CanImprove asks only for a selected object. When true, an object with 3
    /// requirements needs 3 entries in the slots, and one with none still needs 1.
    /// </summary>
    public bool itemsForUpgradeMustBeInserted = true;

    /// <summary>What the player has put into the material slots.</summary>
    public readonly List<ZuvanInventoryItem> itemsPlacedToUpgrade = [];

    /// <summary>
    /// Counts by material id. Each message replaces the whole dictionary, so a material it leaves
    /// out counts as 0.
    /// </summary>
    Dictionary<int, int> buildingResources = [];

    /// <summary>The edited object's materials are in their slots.</summary>
    public bool CanImprove => SelectedObject is { } edited
        && (!itemsForUpgradeMustBeInserted || itemsPlacedToUpgrade.Count >= Math.Max(edited.itemReqs.Count, 1));

    /// <summary>
    /// Entries aren't merged: the same item added twice counts as two towards CanImprove, and one
    /// removal takes out one of them.
    /// </summary>
    public void AddItemPlacedForUpgrade(ZuvanInventoryItem item) => itemsPlacedToUpgrade.Add(item);

    public void RemoveItemPlacedForUpgrade(ZuvanInventoryItem item) => itemsPlacedToUpgrade.Remove(item);

    public int GetBuildingMaterialCount(int materialID) => buildingResources.GetValueOrDefault(materialID);

    public void StartPlaceBuildObject(int templateID)
    {
        if (ActiveClaim is not null)
            ZuvanEventSystem.DispatchEvent(ClientEvents.StartBuildClaimObject, $"{templateID}");
    }

    /// <summary>
    /// An item without an `itemId` can't be named in the event and is ignored.
    /// </summary>
    public void StartPlaceClaimObject(ZuvanInventoryItem item)
    {
        if (ActiveClaim is not null && item.itemId is { } oid)
            ZuvanEventSystem.DispatchEvent(ClientEvents.PlaceClaimObject, $"{oid}");
    }

    public void StartPlaceClaimObject(UGUIZuvanActivatable icon)
    {
        if (icon.Item is { } item)
            StartPlaceClaimObject(item);
    }

    /// <summary>Uses the items in the material slots on the edited object.</summary>
    public void ImproveBuildObject()
    {
        // CanImprove is true only with a selected object, which is what makes the `!` hold. The
        // slots aren't emptied here.
        if (CanImprove)
            Requests.ImproveBuildObject(SelectedObject!, itemsPlacedToUpgrade);
    }

    /// <summary>Removes the edited object, with all that depends on it.</summary>
    public void PickupClaimObject()
    {
        ZuvanLogger.LogDebugMessage("PickupClaimObject");
        // Sent as confirmed at once, so the object must be on the active claim.
        if (SelectedObject is { } edited && IsOnActiveClaim(edited))
            Pickup(edited.claimID, edited.id, confirm: true);
    }

    /// <summary>
    /// The unconfirmed form, by id.
    /// </summary>
    public void PickupClaimObject(int objectID)
    {
        ZuvanLogger.LogDebugMessage($"PickupClaimObject id={objectID}");
        PickupClaimObject(objectID, confirm: false);
    }

    /// <summary>
    /// The id isn't checked against known objects; it only needs an active claim to go with it.
    /// </summary>
    public void PickupClaimObject(int objectID, bool confirm)
    {
        ZuvanLogger.LogDebugMessage($"PickupClaimObject id={objectID} confirm={confirm}");
        if (ActiveClaim is { } claim)
            Pickup(claim.id, objectID, confirm);
    }

    public void HandleBuildingResources(Props props)
    {
        // The ids come as text. One that is no number, or that comes twice, throws before the
        // assignment, so the earlier counts stay and no event follows.
        buildingResources = props.Rows("numResources", "resource#*")
            .ToDictionary(row => int.Parse(row.String("ID")), row => row.Int("Count"));
        ZuvanEventSystem.DispatchEvent(ClientEvents.ResourceUpdate);
    }

    public void HandleStartBuildObject(Props props) => StartPlaceBuildObject(props.Int("buildObjectTemplate"));

    /// <summary>Nothing is to be done: the object's own bar shows the work.</summary>
    public static void HandleStartBuildTask(Props props)
    {
    }

    public void HandleInterruptBuildTask(Props props)
    {
        // True only for a selected object whose template doesn't require the player. With nothing
        // selected, or no template found, the interruption counts as cancelled casting.
        bool grows = SelectedObject is { } edited && GetBuildObjectTemplate(edited.templateID) is { buildTaskReqPlayer: false };
        string eventName = grows ? ClientEvents.GrowingCancelled : ClientEvents.CastingCancelled;
        ZuvanEventSystem.DispatchEvent(eventName, "", $"{OID.fromLong(ClientAPI.GetPlayerOid())}");
        ClientAPI.GetPlayerObject()?.MobController?.PlayAnimation("", length: 0, modSpeedParam: "", modSpeed: 1);
    }

    public static void ClaimUpgradeMessage(Props props)
    {
        NetworkAPI.EndWait(ClaimRequests.UpgradeClaim);
        Vector3 size = props.Axes("size");
        // Listeners get everything as text and by position: claim, currency, cost, items, then the
        // three sizes. Keep the order.
        ZuvanEventSystem.DispatchEvent(
            ClientEvents.ClaimUpgradeShow,
            $"{props.Int("claimID")}", $"{props.Int("currency")}", $"{props.Long("cost")}", props.String("items"),
            $"{size.X}", $"{size.Y}", $"{size.Z}");
        ZuvanLogger.LogDebugMessage("ClaimUpgradeMessage END");
    }

    public void ClaimTaxPaymentMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage("ClaimTaxPamentMessage ");
        NetworkAPI.EndWait(ClaimRequests.PayTax);
        int claimID = props.Int("claimID");
        string question = ClaimTexts.TaxQuestion(props.Int("currency"), props.Long("cost"), props.Long("time"));
        // The claim's id travels with the question and comes back to PayTaxResponse with the
        // answer.
        this.Ask(question, claimID, PayTaxResponse);
        ZuvanLogger.LogDebugMessage("ClaimTaxPamentMessage END");
    }

    /// <summary>
    /// A refusal sends nothing.
    /// </summary>
    static void PayTaxResponse(int claimID, bool accepted)
    {
        if (accepted)
            ClaimRequests.SendPayTaxForClaim(claimID, confirmed: true);
    }

    /// <summary>
    /// Building returns to the standard state as soon as the request is sent, without waiting for
    /// the server's answer.
    /// </summary>
    void Pickup(int claimID, int objectID, bool confirm)
    {
        ClaimRequests.SendObjectAction("convert", claimID, objectID, ("confirmed", confirm));
        BuildingState = WorldBuildingState.Standard;
        WorldBuilderInterface.Instance?.ClearCurrentReticle();
    }
}
