/*
 * Reset checks the waiting time and the address, then asks for the mail; the answer arrives in
 * OnSent or OnFailed. Only a mail that was sent starts the countdown, so after a failure the
 * player can try again at once.
 */
using Zuvan;

namespace Dornwix;

/// <summary>Has the game services mail a link with which to set a new password.</summary>
public sealed class ResetPasswordController : Component
{
    public InputField resetPasswordEmailField = null!;
    public LoginController loginController = null!;
    public LoginControllerNew loginControllerNew = null!;
    public int resendCooldown = 60;

    /// <summary>
    /// Seconds left before another mail may be asked for; zero means now.
    /// </summary>
    int resendTimer;

    public void Reset()
    {
        string address = resetPasswordEmailField.Text;
        if (resendTimer > 0)
        {
            loginController.ShowDialogWithButton(ValidateEmailController.TimeLeft(resendTimer));
        }
        else if (!address.IsValidEmail())
        {
            loginController.ShowDialogWithButton("Invalid Email Address!".Translate());
        }
        else
        {
            loginController.ShowDialogWithButton("Sending ...".Translate());
            loginControllerNew.HideResetPassword();
            GameServices.SendAccountRecoveryEmail(address, Deployment.Current.Services.RecoveryTemplateId, OnSent, OnFailed);
        }
    }

    void OnSent()
    {
        loginController.ShowDialogWithButton("The reset link has been sent".Translate());
        // Requests can overlap, as the wait begins only with the answer, and two loops would count
        // the one timer down at double speed.
        StopRoutines();
        StartRoutine(CountDown());
    }

    void OnFailed(ServiceError error) => loginController.ShowDialogWithButton(error.ErrorMessage);

    IEnumerator<Wait> CountDown()
    {
        for (resendTimer = resendCooldown; resendTimer > 0; resendTimer--)
            yield return Wait.Seconds(1);
    }
}
