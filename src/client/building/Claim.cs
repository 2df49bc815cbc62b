namespace Zuvan;

/// <summary>A piece of land that somebody may build on.</summary>
[Shared]
public sealed class Claim
{
    public int id;

    /// <summary>What has been built on it and is in the world, by its id.</summary>
    public readonly Dictionary<int, ClaimObject> claimObjects = [];
}
