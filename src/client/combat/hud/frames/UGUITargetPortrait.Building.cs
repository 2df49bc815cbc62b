/*
 * Fills the target frame from the claim object that the world builder has selected, and offers
 * help and repair for it. OnObjectTargetChanged calls UpdatePortraitClaimObject when a building is
 * selected, and TogglePopupMenu hands over to OfferWorkOn. The name and the popup menu are shared
 * with ordinary targets, so each side has to reset what the other one changed.
 */
namespace Zuvan;

// A claim object as the target.
public sealed partial class UGUITargetPortrait
{
    public Button buildHelpButton = null!, buildRepairButton = null!;

    /// <summary>What the level is written on. A building has none.</summary>
    public SceneObject levelBadge = null!;

    /// <summary>Says how to reach the repair entry, which the menu button is not shown for.</summary>
    public SceneObject repairHint = null!;

    /// <summary>The builder can let go of its target without a word, so the frame has to look.</summary>
    bool showsBuilding;

    static ClaimObject? Building => WorldBuilder.Instance?.SelectedClaimObject;

    public void UpdatePortraitClaimObject()
    {
        // Checked first because SetMenuOpen also informs the action bar and the settings, which a
        // closed menu has no need of.
        if (IsMenuOpen)
            SetMenuOpen(false);
        menuPopupButton.Owner.Active = false;
        levelBadge.Active = false;
        foreach (Image sign in (Image[])[LightImage, mobTypeImage, agroImage])
            sign.Enabled = false;
        if (Building is not { } building)
            return;

        // Lets OnUpdate notice when the builder drops the selection.
        showsBuilding = true;
        menuPopupButton.Owner.Active = !building.solo && building.totalTime > 0;
        ZuvanBuildObjectTemplate? template = building.Template;
        mName = template?.buildObjectName ?? "";
        // ShowName writes mName, so the name has to be set first.
        ShowName("", Color.White);
        portrait.Sprite = template?.Icon;
        portrait.Enabled = true;
        TMPDescriptionText.Text = building.Status;
        TMPSpeciesText.Text = "";
        // The hint needs damage, an empty status text and a claim that admits the player, all at
        // once.
        repairHint.Active = NeedsRepair(building) && building is { Status: "", Claim.AdmitsPlayer: true };
    }

    public void BuildHelpCommand()
    {
        if (Building is { } building)
            ClaimRequests.SendObjectAction("useHelp", building.claimID, building.id);
        SetMenuOpen(false);
    }

    public void BuildRepairCommand()
    {
        // A building without a claim ends here, with nothing sent and the menu left as it is.
        if (Building is not { Claim: { } claim } building)
            return;
        if (!claim.AdmitsPlayer || !building.repairable)
        {
            ZuvanLogger.LogError(claim.AdmitsPlayer ? "BuildHelpCommand no Repairable" : "BuildHelpCommand no permition");
            return;
        }

        ClaimRequests.SendObjectAction("useRepair", building.claimID, building.id);
        SetMenuOpen(false);
    }

    static bool NeedsRepair(ClaimObject building) => building.repairable && building.health < building.maxHealth;

    void OfferWorkOn(ClaimObject building)
    {
        // Inactive entries are included, so that nothing meant for players or pets remains.
        // ShowEntries turns those on again for the next ordinary target.
        foreach (Button entry in popupMenu.Owner.GetAllInChildren<Button>(includeInactive: true))
            entry.Owner.Active = false;
        bool isUnderWay = building.totalTime > 0 || building.currentTime < building.totalTime;
        // Help is offered on somebody else's building only. One without a claim fails the pattern
        // and gets no entry.
        buildHelpButton.Owner.Active = isUnderWay && building is { solo: false, Claim.playerOwned: false };
        buildRepairButton.Owner.Active = NeedsRepair(building);
        // With neither entry on offer the menu stays shut, rather than opening empty.
        if (buildHelpButton.Owner.Active || buildRepairButton.Owner.Active)
            SetMenuOpen(true);
    }
}
