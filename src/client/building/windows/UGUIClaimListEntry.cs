namespace Zuvan;

/// <summary>One of the player's claims, with its tax and how long that is paid for.</summary>
public sealed class UGUIClaimListEntry : Component
{
    public Button buttonPay = null!;
    public Label TMPButtonText = null!, TMPName = null!, TMPTaxPayedTime = null!, TMPTaxInfo = null!;
    public UGUIMiniTooltipEvent tooltip = null!;

    ClaimListEntry shown;

    public void UpdateDisplay(ClaimListEntry claim)
    {
        // The claims above may be gone, and the question about the tax does not tell which one it is for.
        Owner.GetOrAdd<CanvasGroup>().Meaning = claim.id;
        shown = claim;
        TMPName.Text = claim.name;
        tooltip.dectName = RichText.Escape(claim.name);
        TMPTaxInfo.Text = ClaimTexts.TaxTerms(claim.taxCurrency, claim.taxAmount, claim.taxInterval, claim.taxPeriodPay);
        buttonPay.Owner.Active = claim.taxAmount > 0;
        StopRoutines();
        StartRoutine(UpdateTimer());
    }

    public void Click() => ClaimRequests.SendPayTaxForClaim(shown.id, confirmed: false);

    // A tax that has run out can be paid, whichever claim the row showed before.
    public IEnumerator<Wait> UpdateTimer() => Routine.Every(1, () =>
    {
        float left = shown.time - Clock.Now, wait = left - (float)shown.taxPeriodPay * ClaimTexts.SecondsInHour;
        TMPTaxPayedTime.Text = ClaimTexts.PaidTime(left);
        buttonPay.Interactable = wait <= 0;
        TMPButtonText.Text = wait > 0 ? ClaimTexts.PayWait(wait) : "PAY";
    });
}
