/*
 * Turns the player's wishes about claims into messages for the server, sent through NetworkAPI.
 * Static methods are told which claim they concern, while instance methods take it from
 * `claims.ActiveClaim` and quietly send nothing when there is none. No method returns an answer:
 * the server's reply arrives later as a message for other classes. Purchases, taxes and
 * enlargements first begin a wait in NetworkAPI and are sent only if it could begin, so the
 * handlers of the replies have to end those waits.
 */
namespace Zuvan;

/// <summary>What is asked of the server. A request that names no claim is about the active one, and needs one.</summary>
public sealed class ClaimRequests(KnownClaims claims)
{
    public const int NoParent = -1;

    /// <summary>They cost something, or lead to a question about that.</summary>
    public const string PayTax = "voxel.PAY_TAX_CLAIM", UpgradeClaim = "voxel.UPGRADE_CLAIM";

    /// <summary>
    /// Each of these is the message type and also the name under which a wait is begun or ended, so
    /// sender and handler must share the constant.
    /// </summary>
    public const string Purchase = "voxel.PURCHASE_CLAIM", PlaceObject = "voxel.PLACE_CLAIM_OBJECT";
    public const string ImproveObject = "voxel.UPGRADE_BUILDING_OBJECT";

    /// <summary>
    /// Sent as "itemID" when an object is placed without an inventory item.
    /// </summary>
    const int NoItem = -1;
    /// <summary>
    /// One message type serves several requests; its "action" property, such as "save" or
    /// "convert", tells them apart.
    /// </summary>
    const string EditObject = "voxel.EDIT_CLAIM_OBJECT";

    /// <param name="claimType">The type's position among <see cref="BuildCatalogue.ClaimTypes"/>, not its id.</param>
    public static void CreateClaim(
        string name, int size, bool playerOwned, bool forSale, int currencyID, long cost, int claimType, string claimTypeName,
        int taxCurrency, long taxAmount, long taxInterval, long taxTimePay, long taxTimeSell)
    {
        // The claim is founded where the player stands, so without a player object there is no
        // place to send.
        if (ClientAPI.GetPlayerObject() is not { } player)
            return;
        NetworkAPI.SendForPlayer(
            "voxel.CREATE_CLAIM",
            ("loc", player.Position), ("name", name), ("size", size), ("owned", playerOwned), ("forSale", forSale),
            ("cost", cost), ("claimType", claimType), ("currency", currencyID), ("claimTypeName", claimTypeName),
            ("taxCurrency", taxCurrency), ("taxAmount", taxAmount), ("taxInterval", taxInterval),
            ("taxTimePay", taxTimePay), ("taxTimeSell", taxTimeSell), ("c", true));
    }

    /// <summary>
    /// Unconfirmed, it sends "get" to ask what is due; confirmed, it sends "pay".
    /// WorldBuilder.PayTaxResponse makes the confirmed call once the player has accepted.
    /// </summary>
    public static void SendPayTaxForClaim(int claimID, bool confirmed)
    {
        ZuvanLogger.LogDebugMessage($"SendPayTaxForClaim id={claimID} confirm={confirmed}");
        Deal(PayTax, claimID, confirmed, confirmed ? "pay" : "get");
    }

    /// <summary>Sends the name and the terms of sale as the claim's record has them.</summary>
    public static void SendEditClaim(Claim claim) => NetworkAPI.SendForPlayer(
        "voxel.EDIT_CLAIM",
        ("claimID", claim.id), ("name", claim.name),
        ("forSale", claim.forSale), ("cost", claim.cost), ("currency", claim.currency));

    /// <summary>
    /// The wait is begun with the claim's id, and nothing is sent if it can't begin.
    /// KnownClaims.ClaimIDMessage ends it when claim data arrives.
    /// </summary>
    public static void PurchaseClaim(Claim claim)
    {
        if (NetworkAPI.TryBeginWait(Purchase, claim.id))
            NetworkAPI.SendForPlayer(Purchase, ("claimID", claim.id));
    }

    /// <summary>
    /// The claim's id comes from the object itself, so this works without an active claim. A scene
    /// object that carries no ClaimObject is ignored.
    /// </summary>
    public static void AttackClaimObject(SceneObject attacked)
    {
        if (attacked.Get<ClaimObject>() is { } built)
            NetworkAPI.SendForPlayer("voxel.ATTACK_BUILDING_OBJECT", ("claimID", built.claimID), ("objectID", built.id));
    }

    /// <summary>Asks for an action on an object of any claim.</summary>
    public static void SendObjectAction(
        string action, int claimID, int objectID, params ReadOnlySpan<(string Key, object? Value)> more) =>
        NetworkAPI.SendForPlayer(EditObject, [("action", action), ("claimID", claimID), ("objectID", objectID), .. more]);

    /// <summary>
    /// Takes the claim's id and a plain position, not the active claim or a scene object, so it
    /// doesn't matter where the player stands when it is called.
    /// </summary>
    public static void SendConfirmedMove(int claimID, int objectID, Vector3 position, Quaternion rotation, int parent)
    {
        LogMove(claimID, objectID, position, rotation, parent);
        SendObjectAction(
            "save", claimID, objectID, ("loc", position), ("orient", rotation), ("confirmed", true), ("parent", parent));
    }

    /// <summary>
    /// Asks for the terms only; WorldBuilder.ClaimUpgradeMessage shows the answer.
    /// </summary>
    public void SendGetUpgradeClaim() => EnlargeActiveClaim(confirmed: false);

    public void SendUpgradeClaim() => EnlargeActiveClaim(confirmed: true);

    /// <summary>
    /// Shares its message type with RemovePermission; "action" decides between them, and only
    /// adding carries a level.
    /// </summary>
    public void AddPermission(string playerName, int permissionLevel) => SendForActiveClaim(
        "voxel.CLAIM_PERMISSION", ("playerName", playerName), ("action", "Add"), ("permissionLevel", permissionLevel));

    public void RemovePermission(string playerName) =>
        SendForActiveClaim("voxel.CLAIM_PERMISSION", ("playerName", playerName), ("action", "Remove"));

    /// <summary>
    /// Sends what the active claim's record holds now, so any change must be written to the record
    /// first.
    /// </summary>
    public void SendEditClaim()
    {
        if (claims.ActiveClaim is { } claim)
            SendEditClaim(claim);
    }

    public void PurchaseClaim()
    {
        if (claims.ActiveClaim is { } claim)
            PurchaseClaim(claim);
    }

    /// <summary>
    /// `at` gives only the place and rotation. Without an item, "itemID" is -1 and "itemOID" is
    /// null.
    /// </summary>
    public void SendPlaceClaimObject(int buildObjectID, ZuvanInventoryItem? item, SceneObject at, int parent, string parents = "")
    {
        if (claims.ActiveClaim is not { } claim)
            return;
        ZuvanLogger.LogDebugMessage(
            $"SendPlaceClaimObject parent={parent} claim={claim.id} buildObjectID={buildObjectID} " +
            $"pos={at.Position} rot={at.Rotation}");
        NetworkAPI.SendForPlayerOnce(
            PlaceObject,
            ("claim", claim.id), ("loc", at.Position), ("orient", at.Rotation), ("parent", parent), ("parents", parents),
            ("buildObjectTemplateID", buildObjectID), ("itemID", item?.templateId ?? NoItem), ("itemOID", item?.itemId));
    }

    public void RequestClaimObjectInfo(int objectID)
    {
        ZuvanLogger.LogDebugMessage("RequestClaimObjectInfo");
        SendForActiveClaim("voxel.GET_CLAIM_OBJECT_INFO", ("objectID", objectID));
    }

    /// <summary>
    /// For an object that already stands at its new place in the scene: its own position is what
    /// gets sent.
    /// </summary>
    public void SendEditObjectPosition(ClaimObject moved, int parent) => SendEditObjectPosition(moved, moved.Owner, parent);

    /// <summary>
    /// The unconfirmed form, with the place taken from `at`. It differs from SendConfirmedMove in
    /// the "confirmed" flag.
    /// </summary>
    public void SendEditObjectPosition(ClaimObject moved, SceneObject at, int parent)
    {
        if (claims.ActiveClaim is not { } claim)
            return;
        LogMove(claim.id, moved.id, moved.Owner.Position, moved.Owner.Rotation, parent);
        SendObjectAction(
            "save", claim.id, moved.id, ("loc", at.Position), ("orient", at.Rotation), ("parent", parent), ("confirmed", false));
    }

    /// <summary>The confirmed form, which gives up the objects that depend on the moved one.</summary>
    public void SendEditObjectPosition(int objectID, Vector3 position, Quaternion rotation, int parent)
    {
        if (claims.ActiveClaim is { } claim)
            SendConfirmedMove(claim.id, objectID, position, rotation, parent);
    }

    /// <summary>
    /// Offers a single kind of item with a count. The claim sent is the active one, not the one
    /// recorded on the object.
    /// </summary>
    public void ImproveBuildObject(SceneObject improved, ZuvanInventoryItem item, int count)
    {
        if (improved.Get<ClaimObject>() is { } built)
        {
            SendOnceForActiveClaim(
                ImproveObject, ("objectID", built.id), ("itemID", item.templateId), ("itemOID", item.itemId), ("count", count));
        }
    }

    /// <summary>
    /// Offers several items in one message, under numbered keys: the item with index 1 fills
    /// "itemID1", "itemOID1" and "count1". An empty list is sent too, so the caller decides whether
    /// that is allowed.
    /// </summary>
    public void ImproveBuildObject(ClaimObject improved, List<ZuvanInventoryItem> materials)
    {
        if (claims.ActiveClaim is not { } claim)
            return;
        var request = new Props { ["claimID"] = claim.id, ["objectID"] = improved.id };
        NetworkAPI.SendForPlayerOnce(ImproveObject, request.SetList("itemsCount", materials, (props, i, item) =>
        {
            props[$"itemID{i}"] = item.templateId;
            props[$"itemOID{i}"] = item.itemId;
            props[$"count{i}"] = item.count;
        }));
        ZuvanLogger.LogDebugMessage($"Sending {materials.Count} items");
    }

    /// <summary>Asks for a price, or agrees to it. Whoever asks again before that is answered wants it done once.</summary>
    static void Deal(string request, int claimID, bool confirmed, string action)
    {
        // The claim's id is part of the name, as in "voxel.PAY_TAX_CLAIM 12", so a wait for one
        // claim doesn't hold up another.
        string wait = $"{request} {claimID}";
        // The question about the price may still be waiting under this same name and would stand
        // in the way of the agreement.
        if (confirmed)
            NetworkAPI.EndAllWaits(wait);
        if (NetworkAPI.TryBeginWait(wait, claimID, costs: confirmed))
            NetworkAPI.SendForPlayer(request, ("action", action), ("claimID", claimID));
    }

    static void LogMove(int claimID, int objectID, Vector3 position, Quaternion rotation, int parent) =>
        ZuvanLogger.LogDebugMessage(
            $"!!! SendEditObjectPosition parent={parent} claim={claimID} oId={objectID} pos={position} rot={rotation}");

    void EnlargeActiveClaim(bool confirmed)
    {
        if (claims.ActiveClaim is { } claim)
            Deal(UpgradeClaim, claim.id, confirmed, confirmed ? "upgrade" : "get");
    }

    /// <summary>
    /// Puts "claimID" before the caller's properties. Callers aren't told when there is no active
    /// claim and nothing was sent.
    /// </summary>
    void SendForActiveClaim(string subtype, params ReadOnlySpan<(string Key, object? Value)> properties)
    {
        if (claims.ActiveClaim is { } claim)
            NetworkAPI.SendForPlayer(subtype, [("claimID", claim.id), .. properties]);
    }

    /// <summary>
    /// As SendForActiveClaim, but through SendForPlayerOnce.
    /// </summary>
    void SendOnceForActiveClaim(string subtype, params ReadOnlySpan<(string Key, object? Value)> properties)
    {
        if (claims.ActiveClaim is { } claim)
            NetworkAPI.SendForPlayerOnce(subtype, [("claimID", claim.id), .. properties]);
    }
}
