/*
 * Keeps the client's records of claims in step with the server's messages, and looks after the
 * markers that show them. Claim data creates a record or refreshes an old one; withdrawn data
 * moves the record to the forgotten list, from which the same instance can return; a removed claim
 * loses its record, objects and marker. Markers come and go through scene events of their own and
 * meet their claims only by name. Listeners hear ClaimChanged when data for the active claim
 * arrives.
 */
namespace Zuvan;

// What the server says of claims, and the markers that show them.
public sealed partial class WorldBuilder
{
    /// <summary>A claim is this many times as high as it is wide, unless the server says otherwise.</summary>
    const int HeightInWidths = 3;

    /// <summary>In the order of their arrival.</summary>
    public readonly List<Claim> claims = [];

    /// <summary>Those whose data the server has withdrawn. Their objects stand on, and are theirs again if they return.</summary>
    readonly List<Claim> forgottenClaims = [];

    /// <summary>
    /// Keyed by the marker's name, which must equal the claim's `MarkerName` for resizing and
    /// removal to find it.
    /// </summary>
    readonly Dictionary<string, SceneObject> claimGameObjects = [];

    public IReadOnlyList<Claim> Claims => claims;

    /// <summary>The claim that the player stands in.</summary>
    public Claim? ActiveClaim { get; private set; }

    /// <summary>
    /// Replaced as a whole by ClaimOwnMessage, and independent of `claims`.
    /// </summary>
    public IReadOnlyList<ClaimListEntry> PlayerClaims { get; private set; } = [];

    /// <summary>The markers, by the names of their objects.</summary>
    public IReadOnlyDictionary<string, SceneObject> GetClaimGameObjects => claimGameObjects;

    public bool ShowClaims
    {
        get;
        set
        {
            // Stored as well as applied, because ClaimAppeared gives it to markers that come
            // later.
            field = value;
            foreach (SceneObject marker in claimGameObjects.Values)
                marker.OrNone?.Active = value;
        }
    }

    /// <summary>
    /// Both ends count as inside, so a point on a border shared by two claims is in both.
    /// </summary>
    public static bool InRange(float value, float min, float max) => min <= value && value <= max;

    /// <summary>At any height. Half of an odd size is rounded down.</summary>
    public static bool InsideClaimArea(Claim claim, Vector3 point)
    {
        Vector3 centre = claim.loc + claim.diffloc;
        // Whole-number division: a size of 5 gives 2, so around a centre of 10 the claim reaches
        // from 8 to 12.
        int halfX = claim.sizeX / 2, halfZ = claim.sizeZ / 2;
        return InRange(point.X, centre.X - halfX, centre.X + halfX) && InRange(point.Z, centre.Z - halfZ, centre.Z + halfZ);
    }

    /// <summary>
    /// Null for an unknown claim and for a forgotten one.
    /// </summary>
    public Claim? GetClaim(int claimId) => claims.Find(claim => claim.id == claimId);

    public void ClaimAppeared(SceneObject marker)
    {
        // A marker of the same name takes the place of the earlier one.
        claimGameObjects[marker.Name] = marker;
        marker.Active = ShowClaims;
    }

    public void ClaimRemoved(SceneObject marker) => claimGameObjects.Remove(marker.Name);

    public void ClaimIDMessage(Props props)
    {
        int id = props.Int("claimID");
        // Kept apart from `claim`, since only a record that isn't in the list yet may be added
        // below.
        Claim? known = GetClaim(id);
        // A known or forgotten record is filled anew rather than replaced, so whatever refers to
        // it, such as ActiveClaim, stays valid.
        Claim claim = known ?? ForgottenClaim(id) ?? new() { id = id };
        claim.name = props.String("claimName");
        ReadArea(claim, props);
        claim.stance = props.Int("stance");
        claim.claimType = props.Int("claimType");
        claim.ownerName = props.String("ownerName");
        ReadStanding(claim, props);
        claim.permissions = props.Rows("permissionCount", "*_#")
            .ConvertAll(row => new ClaimPermission(row.String("permission"), row.Int("permissionLevel")));
        ReadTax(claim, props);

        if (known is null)
        {
            // Does nothing for a brand-new claim; for a returning one it keeps the record out of
            // both lists at once.
            forgottenClaims.Remove(claim);
            claims.Add(claim);
        }

        AnnounceIfActive(claim);
        ZuvanLogger.LogDebugMessage($"Got new claim data: {id}");
    }

    public void ClaimUpdatedMessage(Props props)
    {
        // Updates for forgotten or unknown claims are dropped; full claim data is what brings a
        // claim into the list.
        if (GetClaim(props.Int("claimID")) is not { } claim)
            return;
        ReadStanding(claim, props);
        ZuvanLogger.LogDebugMessage("Got claim update data");
        AnnounceIfActive(claim);
    }

    public void ClaimRemoveDataMessage(Props props)
    {
        int id = props.Int("claimID");
        if (GetClaim(id) is { } claim)
        {
            // Only the lists change: the objects, the marker and ActiveClaim are left as they are.
            claims.Remove(claim);
            forgottenClaims.Add(claim);
        }

        ZuvanLogger.LogDebugMessage($"Removed claim data: {id}");
    }

    public void RemoveClaimMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage($"Got remove claim data {claims.Count}");
        MessageGuard.Run(fault => $"Got remove claim data Exception {fault.Message} {fault}", () =>
        {
            int id = props.Int("claimID");
            // Forgotten claims are looked up too, because their objects may still stand and have
            // to go.
            if ((GetClaim(id) ?? ForgottenClaim(id)) is { } claim)
                Remove(claim);
        });
        ZuvanLogger.LogDebugMessage($"Got remove claim data end {claims.Count}");
    }

    public void ClaimOwnMessage(Props props)
    {
        // The time received is a span still to run; adding the clock's present time makes it a
        // fixed moment that needs no counting down.
        PlayerClaims = props.Rows("num", "*#").ConvertAll(row => new ClaimListEntry(
            row.Int("id"),
            row.String("name"),
            row.Long("time") / Thousand + Clock.Now,
            row.Long("taxAmount"),
            row.Long("taxInterval"),
            row.Long("taxPeriodPay"),
            row.Int("taxCurrency")));
        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimListUpdate);
    }

    /// <summary>Nothing is to be done: the new claim arrives as "claim_data".</summary>
    public static void ClaimMadeMessage(Props props)
    {
    }

    /// <summary>The sale, the player's rights and the limits, which both kinds of description carry.</summary>
    static void ReadStanding(Claim claim, Props props)
    {
        claim.forSale = props.Bool("forSale");
        // When the claim isn't for sale, the earlier cost and currency stay in the record, so
        // check `forSale` before using them.
        if (claim.forSale)
        {
            claim.cost = props.Long("cost");
            claim.currency = props.Int("currency");
        }

        claim.playerOwned = props.Bool("myClaim");
        claim.purchaseItemReq = props.Int("purchaseItemReq");
        claim.permissionlevel = props.Int("permissionLevel");
        // Both are read alike, from separate sets of keys, into numbers by id.
        claim.limits = ReadCounts(props, "limitnum", "lId", "lc");
        claim.limitsCount = ReadCounts(props, "climitnum", "clId", "clc");
    }

    static void ReadTax(Claim claim, Props props)
    {
        // Zero or less leaves the earlier `taxTime` untouched.
        if (props.Long("taxTime") is > 0 and var milliseconds)
            claim.taxTime = milliseconds / Thousand + Clock.Now;
        claim.taxAmount = props.Long("taxAmount");
        claim.taxInterval = props.Long("taxInterval");
        claim.taxPeriodPay = props.Long("taxPeriodPay");
        claim.taxCurrency = props.Int("taxCurrency");
    }

    /// <summary>An id that comes twice is an error.</summary>
    static OrderedDictionary<int, int> ReadCounts(Props props, string countKey, string idPrefix, string valuePrefix) =>
        new(props.Rows(countKey, "*#").Select(row => KeyValuePair.Create(row.Int(idPrefix), row.Int(valuePrefix))));

    void ReadArea(Claim claim, Props props)
    {
        claim.sizeX = props.Int("claimSizeX");
        claim.sizeZ = props.Int("claimSizeZ");
        // A `sizeX` of 20 gives a height of 60, unless the explicit sizes below replace it.
        claim.sizeY = HeightInWidths * claim.sizeX;
        // The record may be an old one, and its former offset must not outlive a message that
        // brings none.
        claim.diffloc = Vector3.Zero;
        // This key alone tells whether the message carries an offset and explicit sizes, which
        // then override all three sizes above.
        if (props.ContainsKey("ulocX"))
        {
            claim.diffloc = props.Axes("uloc");
            Vector3 size = props.Axes("usize");
            // The casts cut off fractions, so 20.9 becomes 20, while the marker is scaled by the
            // uncut size.
            claim.sizeX = (int)size.X;
            claim.sizeY = (int)size.Y;
            claim.sizeZ = (int)size.Z;
            ZuvanLogger.LogDebugMessage($"WorldBuilder Got Cliam id={claim.id} pos {claim.diffloc} size {size}");
            claimGameObjects.GetValueOrDefault(claim.MarkerName).OrNone?.LocalScale = size;
        }

        claim.loc = props.Place("claimLoc");
        ZuvanLogger.LogDebugMessage(
            $"WorldBuilder Got Cliam id={claim.id} loc {claim.loc} pos {claim.diffloc} {claim.loc + claim.diffloc}");
        // Comes last, when the sizes, `loc` and `diffloc` all have their new values.
        claim.GenerateBounds();
    }

    Claim? ForgottenClaim(int id) => forgottenClaims.Find(claim => claim.id == id);

    void AnnounceIfActive(Claim claim)
    {
        if (claim == ActiveClaim)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimChanged);
    }

    void Remove(Claim claim)
    {
        DestroyObjects(claim);
        // Objects still waiting to be loaded would otherwise be left for a claim that is gone.
        objectsToLoad.RemoveAll(waiting => waiting.claimID == claim.id);
        if (claim == ActiveClaim)
            SetActiveClaim(null);
        // The claim is in one list or the other; removing it from the one that lacks it does
        // nothing.
        claims.Remove(claim);
        forgottenClaims.Remove(claim);
        // The entry is taken out before the marker is destroyed, so the dictionary doesn't hold a
        // destroyed object. A claim without a marker is passed over.
        if (claimGameObjects.Remove(claim.MarkerName, out SceneObject? marker))
            marker.DestroyNow();
    }

    void OnMarkerAdded(string[] args)
    {
        // The event brings only a name, and nothing happens if the scene has no such object.
        if (Scenes.Find(args[0]) is { } marker)
            ClaimAppeared(marker);
    }

    // The marker's successor may have been announced by now.
    void OnMarkerRemoved(string[] args)
    {
        // An entry that is still alive stays; a dead one goes, and a name with no entry does no
        // harm.
        if (!claimGameObjects.GetValueOrDefault(args[0]).Alive)
            claimGameObjects.Remove(args[0]);
    }
}
