/*
 * Shows the active claim and switches the window between viewing, building and managing it.
 * OnCreate subscribes to the claim events. OnClaimChanged then either refreshes the texts and
 * buttons through ShowClaim or lets UpdateClaimDetails choose the panel as well. Opening and
 * closing the window both reset the building state, which lives in the shared WorldBuilder and
 * PieceBuilder rather than here. The claim itself is read anew from the builder on each use, so
 * nothing here keeps a copy that could go stale.
 */
namespace Zuvan;

/// <summary>The window for the claim that the player stands in, and for building on it. Its cells are the permissions.</summary>
public sealed partial class UGUIWorldBuilder : ZuList<UGUIClaimPermission>
{
    const string Nothing = "-";

    public Label claimName = null!, TMPClaimType = null!, size = null!, status = null!;
    public Label taxStatusTitle = null!, taxStatusText = null!, taxInfoTitle = null!, taxInfoText = null!;
    public Button buyButton = null!, sellButton = null!, createButton = null!, deleteButton = null!;
    public Button permissionsButton = null!, upgradeButton = null!, taxPayButton = null!;

    /// <summary>What whoever may build always sees, whichever panel is open.</summary>
    public SceneObject buildersTools = null!;

    public SceneObject noClaimHint = null!;

    /// <summary>
    /// The running countdown, kept so that ShowTaxClock can stop it before it starts another;
    /// otherwise two would write the same label.
    /// </summary>
    [Transient]
    Routine? taxTimer;

    public static UGUIWorldBuilder? Instance => Singleton<UGUIWorldBuilder>.Instance;

    /// <summary>The next click on an object of the claim selects it.</summary>
    public bool IsPicking =>
        showing && Builder.BuildingState == WorldBuildingState.SelectItem && ActiveClaim is { AdmitsPlayer: true };

    /// <summary>
    /// For code that needs a builder. OnHide asks WorldBuilder.Instance instead, as there may be
    /// none by then.
    /// </summary>
    static WorldBuilder Builder => WorldBuilder.Required;

    static Claim? ActiveClaim => Builder.ActiveClaim;

    public void HidePanels()
    {
        SceneObject[] panels =
        [
            buildObjectList.Owner, editObjectPanel, createClaimPanel, sellClaimPanel, permissionsPanel, constructObjectPanel,
            upgradePanel, limitsPanel,
        ];
        foreach (SceneObject panel in panels)
            panel.Active = false;
    }

    public void UpdateClaimDetails()
    {
        // An owner who is working in the permissions panel stays there: only the details are
        // refreshed, since the path below would replace the panel with the object list.
        if (ActiveClaim is { playerOwned: true } claim && permissionsPanel.Active)
        {
            PermissionsUpdated();
            Describe(claim);
            ShowTaxClock(claim.taxTime > 0);
            taxPayButton.Owner.Active = claim.taxTime > 0;
            return;
        }

        ShowClaim();
        if (ActiveClaim is { AdmitsPlayer: true })
            ShowObjectList();
        else
            HidePanels();
    }

    public IEnumerator<Wait> UpdateTimer() => Routine.Every(1, () =>
    {
        // With no claim the subtraction gives null and the pattern fails. A taxTime of 500 at
        // clock 470 leaves 30 to show; at 0 or below the label keeps its last text.
        if (ActiveClaim?.taxTime - Clock.Now is > 0 and float left)
            taxStatusText.Text = ClaimTexts.TaxClock(left);
    });

    protected override void OnCreate()
    {
        // A second window destroys itself before it subscribes, so that no event is handled twice.
        if (!Singleton<UGUIWorldBuilder>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        HidePanels();
        SetClaimSize(newClaimSize);
        // These stay subscribed while the window is hidden, which is why handlers check showing
        // before they open the list or take bag clicks.
        this.Listen(ClientEvents.ClaimChanged, OnClaimChanged);
        this.Listen(ClientEvents.ClaimObjectSelected, OnObjectSelected);
        this.Listen(ClientEvents.ClaimObjectUpdated, OnObjectUpdated);
        this.Listen(ClientEvents.ClaimUpgradeShow, ShowUpgradeOffer);
    }

    // The builder outlives the scene, and must not be left as the last scene's window had it.
    protected override void OnStart() => Hide();

    protected override void OnShow()
    {
        HidePanels();
        UpdateClaimDetails();
        Builder.Markers.ShowClaims = true;
        // Building starts from a neutral state on each opening, whatever mode was left behind. Bag
        // clicks are taken after that, so that they begin a placement from there.
        EndBuilding();
        PlaceClickedItems();
    }

    protected override void OnHide()
    {
        HidePanels();
        // The panels are hidden even without a builder. The rest needs one, and EndBuilding would
        // ask for it through Required.
        if (WorldBuilder.Instance is not { } builder)
            return;
        builder.Markers.ShowClaims = false;
        EndBuilding();
        builder.SelectedObject = null;
    }

    static void EndBuilding()
    {
        WorldBuilderInterface.Instance?.ClearCurrentReticle();
        Builder.BuildingState = WorldBuildingState.None;
        PieceBuilder.Instance?.Mode = BuildMode.None;
    }

    /// <summary>
    /// Sends bag clicks to the builder as pieces to place, until StartSelectObject releases them.
    /// </summary>
    void PlaceClickedItems() => TakeBagClicks(Builder.StartPlaceClaimObject, opensBags: false);

    void OnClaimChanged()
    {
        if (ActiveClaim is null)
        {
            Hide();
        }
        else if (showing)
        {
            // The news may be late, and must not take away what the player has turned to since.
            bool isEditing = IsShowingObject && Builder.SelectedObject is not null && ActiveClaim.AdmitsPlayer;
            // ShowClaim renews texts and buttons but leaves the panels alone, so an object being
            // edited or a sale being set up stays open. UpdateClaimDetails may switch to the list.
            if (isEditing || (sellClaimPanel.Active && ActiveClaim.playerOwned))
                ShowClaim();
            else
                UpdateClaimDetails();

            // Whoever has a piece in hand goes on placing it, and whoever picks one goes on picking.
            if (WorldBuilderInterface.Instance?.CurrentReticle is not null || IsPicking)
                return;
            Builder.BuildingState = WorldBuildingState.EditItem;
            PieceBuilder.Instance?.EditIfIdle();
        }
    }

    void ShowClaim()
    {
        ShowButtons(ActiveClaim);
        Describe(ActiveClaim);
        // A running tax time is not enough: with permission level 0 on a claim that is not for
        // sale, the clock stays hidden.
        ShowTaxClock(ActiveClaim is { taxTime: > 0 } and ({ permissionlevel: > 0 } or { forSale: true }));
        ShowTaxTerms(ActiveClaim);
    }

    void Describe(Claim? claim)
    {
        noClaimHint.Active = claim is null;
        claimName.Text = claim?.name ?? Nothing;
        size.Text = claim is null ? Nothing : $"{claim.sizeX}x{claim.sizeY}x{claim.sizeZ}";
        status.Text = claim is null ? Nothing : claim.forSale ? "For Sale" : "Owned";
        // No claim, or a type that the catalogue lacks, finds no name and reads "-". If an id
        // occurs twice, the last entry counts.
        TMPClaimType.Text = Builder.Catalogue.ClaimTypes.LastOrDefault(type => type.id == claim?.claimType).name ?? Nothing;
    }

    void ShowButtons(Claim? claim)
    {
        bool isOwn = claim is { playerOwned: true };
        foreach (Button button in (Button[])[sellButton, deleteButton, permissionsButton, upgradeButton])
            button.Owner.Active = isOwn;
        // The owner gets this button whatever the tax time; others who may build get it only while
        // tax time is set.
        taxPayButton.Owner.Active = isOwn || claim is { taxTime: > 0, AdmitsPlayer: true };
        buyButton.Owner.Active = claim is { forSale: true, playerOwned: false };
        createButton.Owner.Active = claim is null && ClientAPI.IsPlayerAdmin();
        buildersTools.Active = claim is { AdmitsPlayer: true };
    }

    void ShowTaxClock(bool shown)
    {
        taxStatusTitle.Owner.Active = taxStatusText.Owner.Active = shown;
        // Stopped even when the clock is to be hidden, or it would go on writing to a hidden
        // label.
        taxTimer?.Stop();
        if (shown)
            taxTimer = StartRoutine(UpdateTimer());
    }

    void ShowTaxTerms(Claim? claim)
    {
        taxInfoTitle.Owner.Active = taxInfoText.Owner.Active = claim is not null;
        if (claim is not null)
            taxInfoText.Text = ClaimTexts.TaxTerms(claim.taxCurrency, claim.taxAmount, claim.taxInterval, claim.taxPeriodPay);
    }
}
