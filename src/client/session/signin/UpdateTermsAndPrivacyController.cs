namespace Dornwix;

/// <summary>Lets the player go on only with all three legal documents accepted.</summary>
public sealed class UpdateTermsAndPrivacyController : Component
{
    public Toggle termsAndConditions = null!, privacyPolicy = null!, eula = null!;
    public Button continueButton = null!;

    public void CheckAgreeToggle() => continueButton.Interactable = termsAndConditions.Value && privacyPolicy.Value && eula.Value;
}
