namespace Zuvan;

/// <summary>The window that lists the player's own claims.</summary>
public sealed class UGUIPlayerClaimList : ZuvanWindow
{
    public RowPool<UGUIClaimListEntry> claims = null!;

    /// <summary>Shows while there is no claim.</summary>
    public SceneObject emptyHint = null!;

    /// <summary>It opens with every list that the server sends, and closes with an empty one.</summary>
    public bool autoShowHide;

    public void UpdateDisplay()
    {
        claims.Show(WorldBuilder.Required.Known.PlayerClaims, (entry, claim) => entry.UpdateDisplay(claim));
        emptyHint.Active = claims.Count == 0;
        if (claims.Count == 0 && autoShowHide)
            Hide();
    }

    protected override void OnCreate() => this.Listen(ClientEvents.ClaimListUpdate, () =>
    {
        if (autoShowHide && !showing)
            Show();
        else
            UpdateDisplay();
    });

    protected override void OnShow() => UpdateDisplay();
}
