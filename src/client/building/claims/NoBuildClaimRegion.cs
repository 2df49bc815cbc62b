namespace Zuvan;

/// <summary>Tells the server while the player is in a place where no claim may be made.</summary>
public sealed class NoBuildClaimRegion : PlayerTrigger
{
    protected override void OnPlayerEntered() => Report(1);

    protected override void OnPlayerLeft() => Report(0);

    static void Report(int noBuild) => NetworkAPI.SendForPlayer("voxel.NO_BUILD_CLAIM_TRIGGER", ("noBuild", noBuild));
}
