namespace Zuvan;

/// <summary>An author's record of a claim, for a server to be set up from. The running game reads none of it.</summary>
public sealed class ZuvanClaimRegion : Component
{
    public int id;
    public int claimType = -1;
    public Vector3 size = Vector3.One;
    public int purchaseCurrency = 1;
    public long cost = 1;
    public List<int> deedItemIDs = [];
    public List<string> deedItemSearch = [];
    public List<ZuvanClaimUpgrade> upgrades = [];
    public int object_limit_profile = -1;
    public int taxCurrency = -1;
    public long taxCurrencyAmount, taxInterval, taxMaxTimePay, taxMinTimeSell;
}

/// <summary>What a <see cref="ZuvanClaimRegion"/> becomes when it is enlarged.</summary>
public sealed class ZuvanClaimUpgrade
{
    public Vector3 size = Vector3.One;

    /// <summary>Its middle, from the region.</summary>
    public Vector3 position;

    public int currency = -1;
    public long currencyAmount;
    public Color color;
    public List<int> deedItemIDs = [];
    public List<string> deedItemSearch = [];
    public int object_limit_profile = -1;
    public int taxCurrency = -1;
    public long taxCurrencyAmount, taxInterval, taxMaxTimePay, taxMinTimeSell;
}
