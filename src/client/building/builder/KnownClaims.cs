namespace Zuvan;

/// <summary>What the server has said of claims, and which of them the player stands in.</summary>
public sealed class KnownClaims(ClaimMarkers markers)
{
    /// <summary>A claim is this many times as high as it is wide, unless the server says otherwise.</summary>
    const int HeightInWidths = 3;

    /// <summary>In the order of their arrival.</summary>
    public readonly List<Claim> claims = [];

    /// <summary>Those whose data the server has withdrawn. Their objects stand on, and are theirs again if they return.</summary>
    readonly List<Claim> forgottenClaims = [];

    public IReadOnlyList<Claim> Claims => claims;

    /// <summary>With the forgotten ones.</summary>
    public IEnumerable<Claim> All => claims.Concat(forgottenClaims);

    /// <summary>The claim that the player stands in.</summary>
    public Claim? ActiveClaim { get; private set; }

    public IReadOnlyList<ClaimListEntry> PlayerClaims { get; private set; } = [];

    public static bool InRange(float value, float min, float max) => min <= value && value <= max;

    /// <summary>At any height. Half of an odd size is rounded down.</summary>
    public static bool InsideClaimArea(Claim claim, Vector3 point)
    {
        Vector3 centre = claim.loc + claim.diffloc;
        int halfX = claim.sizeX / 2, halfZ = claim.sizeZ / 2;
        return InRange(point.X, centre.X - halfX, centre.X + halfX) && InRange(point.Z, centre.Z - halfZ, centre.Z + halfZ);
    }

    public Claim? GetClaim(int claimId) => claims.Find(claim => claim.id == claimId);

    /// <summary>Finds a forgotten claim too.</summary>
    public Claim? Recall(int claimId) => All.FirstOrDefault(claim => claim.id == claimId);

    /// <summary>Makes the first claim around a place the active one.</summary>
    public void Enter(Vector3 position)
    {
        for (int i = 0; i < claims.Count && ActiveClaim is null; i++)
        {
            if (InsideClaimArea(claims[i], position))
                SetActiveClaim(claims[i]);
        }
    }

    public void Leave() => SetActiveClaim(null);

    /// <summary>For a claim that is no more. Its marker goes with it.</summary>
    public void Remove(Claim claim)
    {
        if (claim == ActiveClaim)
            Leave();
        claims.Remove(claim);
        forgottenClaims.Remove(claim);
        markers.Destroy(claim);
    }

    public void Clear()
    {
        claims.Clear();
        forgottenClaims.Clear();
        PlayerClaims = [];
        ActiveClaim = null;
    }

    public void ClaimIDMessage(Props props)
    {
        NetworkAPI.EndWait(ClaimRequests.UpgradeClaim, ClaimRequests.Purchase);
        int id = props.Int("claimID");
        NetworkAPI.EndWait($"{ClaimRequests.PayTax} {id}");
        Claim? known = GetClaim(id);
        Claim claim = Recall(id) ?? new() { id = id };
        claim.name = props.String("claimName");
        ReadArea(claim, props);
        claim.claimType = props.Int("claimType");
        claim.ownerName = props.String("ownerName");
        ReadStanding(claim, props);
        claim.permissions = props.Rows("permissionCount", "*_#")
            .ConvertAll(row => new ClaimPermission(row.String("permission"), row.Int("permissionLevel")));
        ReadTax(claim, props);

        if (known is null)
        {
            forgottenClaims.Remove(claim);
            claims.Add(claim);
        }

        AnnounceIfActive(claim);
        ZuvanLogger.LogDebugMessage($"Got new claim data: {id}");
    }

    public void ClaimUpdatedMessage(Props props)
    {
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
            claims.Remove(claim);
            forgottenClaims.Add(claim);
        }

        ZuvanLogger.LogDebugMessage($"Removed claim data: {id}");
    }

    public void ClaimOwnMessage(Props props)
    {
        NetworkAPI.EndWait(ClaimRequests.PayTax);
        PlayerClaims = props.Rows("num", "*#").ReadEach(row => new ClaimListEntry(
            row.Int("id"),
            row.String("name"),
            ZuvanTimeTool.ToSeconds(row.Long("time")) + Clock.Now,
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
        if (claim.forSale)
        {
            claim.cost = props.Long("cost");
            claim.currency = props.Int("currency");
        }

        claim.playerOwned = props.Bool("myClaim");
        claim.purchaseItemReq = props.Int("purchaseItemReq");
        claim.permissionlevel = props.Int("permissionLevel");
        claim.limits = props.Counts("limitnum", "lId", "lc");
        claim.limitsCount = props.Counts("climitnum", "clId", "clc");
    }

    static void ReadTax(Claim claim, Props props)
    {
        if (props.Long("taxTime") is > 0 and var milliseconds)
            claim.taxTime = ZuvanTimeTool.ToSeconds(milliseconds) + Clock.Now;
        claim.taxAmount = props.Long("taxAmount");
        claim.taxInterval = props.Long("taxInterval");
        claim.taxPeriodPay = props.Long("taxPeriodPay");
        claim.taxCurrency = props.Int("taxCurrency");
    }

    void ReadArea(Claim claim, Props props)
    {
        claim.sizeX = props.Int("claimSizeX");
        claim.sizeZ = props.Int("claimSizeZ");
        claim.sizeY = HeightInWidths * claim.sizeX;
        claim.diffloc = Vector3.Zero;
        if (props.ContainsKey("ulocX"))
        {
            claim.diffloc = props.Axes("uloc");
            Vector3 size = props.Axes("usize");
            claim.sizeX = (int)size.X;
            claim.sizeY = (int)size.Y;
            claim.sizeZ = (int)size.Z;
            ZuvanLogger.LogDebugMessage($"WorldBuilder Got Cliam id={claim.id} pos {claim.diffloc} size {size}");
            markers.Resize(claim, size);
        }

        claim.loc = props.Place("claimLoc");
        ZuvanLogger.LogDebugMessage(
            $"WorldBuilder Got Cliam id={claim.id} loc {claim.loc} pos {claim.diffloc} {claim.loc + claim.diffloc}");
        claim.GenerateBounds();
    }

    void SetActiveClaim(Claim? claim)
    {
        ActiveClaim = claim;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimChanged);
    }

    void AnnounceIfActive(Claim claim)
    {
        if (claim == ActiveClaim)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimChanged);
    }
}
