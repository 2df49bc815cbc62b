namespace Zuvan;

/// <summary>A box of land that somebody may build on. It is updated in place, so a window can hold on to it.</summary>
[Shared]
public sealed class Claim
{
    const int UsualSize = 30;

    public int id, claimType;
    public string name = "", ownerName = "";

    /// <summary>What is built on the claim is placed from here.</summary>
    public Vector3 loc;

    /// <summary>From <see cref="loc"/> to the middle of the area.</summary>
    public Vector3 diffloc;

    public int sizeX = UsualSize, sizeY = UsualSize, sizeZ = UsualSize;
    public Bounds bounds;
    public bool playerOwned, forSale;
    public long cost;
    public int currency = 1;

    /// <summary>An item that the buyer must have; -1 for none.</summary>
    public int purchaseItemReq = -1;

    /// <summary>The player's own.</summary>
    public int permissionlevel;

    /// <summary>The game time at which the paid period ends.</summary>
    public float taxTime;

    public long taxAmount = -1;

    /// <summary>In hours: how long a payment lasts, and how long before its end the next can be made.</summary>
    public long taxInterval = -1, taxPeriodPay = -1;

    public int taxCurrency = -1;

    /// <summary>By building category: how many objects are allowed, and how many there are.</summary>
    public OrderedDictionary<int, int> limits = [], limitsCount = [];

    /// <summary>What has been built on it and is in the world, by its id.</summary>
    public readonly Dictionary<int, ClaimObject> claimObjects = [];

    public List<ClaimPermission> permissions = [];

    /// <summary>The player owns it, or has been given some right on it.</summary>
    public bool AdmitsPlayer => playerOwned || permissionlevel >= WorldBuilder.PERMISSION_INTERACTION;

    public string MarkerName => $"Claim{id}";

    public void GenerateBounds() => bounds = Bounds.Around(loc + diffloc, new(sizeX, sizeY, sizeZ));

    public bool IsObjectFullyInsideClaim(Bounds box) => bounds.Contains(box.Min) && bounds.Contains(box.Max);

    /// <summary>None also for one that has been destroyed.</summary>
    public ClaimObject? Object(int objectId) => claimObjects.GetValueOrDefault(objectId).OrNone;
}

[Shared]
public sealed record ClaimPermission(string playerName, int permissionLevel)
{
    /// <summary>The names of the levels from 1 up.</summary>
    public static IReadOnlyList<string> LevelNames { get; } =
        ["Interaction", "Add Objects", "Edit Objects", "Add Users", "Manage Users"];
}

/// <summary>One of the player's own claims. Its <c>time</c> is the game time at which the paid period ends.</summary>
public readonly record struct ClaimListEntry(
    int id, string name, float time, long taxAmount, long taxInterval, long taxPeriodPay, int taxCurrency);

/// <summary>A claim type or a building category.</summary>
public readonly record struct OptionChoice(string name, int id);
