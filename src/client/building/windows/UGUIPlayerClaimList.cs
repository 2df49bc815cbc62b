namespace Zuvan;

/// <summary>The window that lists the player's own claims.</summary>
public sealed class UGUIPlayerClaimList : OwnedListWindow
{
    public RowPool<UGUIClaimListEntry> claims = null!;

    /// <summary>Shows while there is no claim.</summary>
    public SceneObject emptyHint = null!;

    protected override int ShowRows()
    {
        claims.Show(WorldBuilder.Required.Known.PlayerClaims, (entry, claim) => entry.UpdateDisplay(claim));
        emptyHint.Active = claims.Count == 0;
        return claims.Count;
    }

    protected override void OnCreate() => this.Listen(ClientEvents.ClaimListUpdate, FollowList);
}
