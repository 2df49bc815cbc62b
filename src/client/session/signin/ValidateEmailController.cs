/*
 * Polls the player's profile until their address is confirmed, then closes the panel and hands
 * over to LoginControllerNew. ShowMessage starts a run, and each unconfirmed answer schedules the
 * next poll a second later. Resending has its own countdown, independent of the polls.
 */
using Zuvan;

namespace Dornwix;

/// <summary>Waits for the player to confirm their e-mail address, and can have the mail sent again.</summary>
public sealed class ValidateEmailController : Component
{
    public const string ResendOffer = "Did you not receive the email? <U>Resend";

    const float PollSeconds = 1;

    public LoginController loginController = null!;
    public LoginControllerNew loginControllerNew = null!;
    public Label emailAddress = null!, resendEmail = null!;
    public int resendCooldown = 60;

    /// <summary>
    /// Seconds until the mail may be sent again; zero allows it.
    /// </summary>
    int resendTimer;
    Routine? countdown;

    /// <summary>Only the latest run of polls is heeded, or two of them would each go on with the sign-in.</summary>
    int pollRun;

    internal static string TimeLeft(int seconds) => $"{"You can Resend in".Translate()} : {seconds}s";

    public void ShowMessage(string address)
    {
        emailAddress.Text = address;
        // Comes before the request, which notes the run number it belongs to.
        StopPolling();
        GetPlayerProfile();
        loginControllerNew.ShowValidateEmailAddress();
    }

    /// <summary>
    /// Cancels nothing in flight: a poll begun in run 3 finds 4 on its return and is dropped by
    /// IfHeeded.
    /// </summary>
    public void StopPolling() => pollRun++;

    public void GetPlayerProfile()
    {
        int run = pollRun;
        GameServices.GetPlayerProfile(
            profile => IfHeeded(run, () => OnProfile(profile, run)), error => IfHeeded(run, () => Fail(error)));
    }

    public void ResendConfirmationEmail()
    {
        if (resendTimer > 0)
            return;
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
        resendEmail.Text = "Mail sent".Translate();
        var mail = new { email = emailAddress.Text, confirmLink = Deployment.Current.Services.ConfirmLink };
        GameServices.ExecuteCloudScript("sendConfirmationEmail", mail, null, OnMailFailed, generateEvent: true);
    }

    void IfHeeded(int run, Action step)
    {
        if (run == pollRun && this.Alive)
            step();
    }

    void OnProfile(ProfileResult profile, int run)
    {
        switch (profile.Contact)
        {
            // Ends the polling, as no further poll is scheduled.
            case null:
                Log.Error("NO EMAIL SET");
                break;
            case { VerificationStatus: VerificationStatus.Confirmed }:
                loginControllerNew.HideValidateEmailAddress();
                loginController.ShowDialogWithButton("Successfully verified");
                loginControllerNew.OnEmailConfirmed(emailAddress.Text);
                break;
            default:
                // Scheduled only after an answer, so one run has one request out at a time.
                RunAfter(PollSeconds, () => IfHeeded(run, GetPlayerProfile));
                break;
        }
    }

    void Fail(ServiceError error)
    {
        loginController.ShowDialogWithButton(error.Report);
        loginControllerNew.HideValidateEmailAddress();
        // During a countdown the label belongs to CountDown and is left alone.
        if (resendTimer == 0)
            resendEmail.Text = ResendOffer.Translate();
    }

    void OnMailFailed(ServiceError error)
    {
        // Stopped and zeroed before Fail, which then puts the offer back so the player can retry
        // at once.
        countdown?.Stop();
        resendTimer = 0;
        Fail(error);
    }

    IEnumerator<Wait> CountDown()
    {
        // Includes zero, so from 60 the timer reaches 0 after 60 seconds and resending is allowed;
        // the offer returns to the label a second later.
        for (int left = resendCooldown; left >= 0; left--)
        {
            resendEmail.Text = TimeLeft(resendTimer = left);
            yield return Wait.Seconds(1);
        }

        resendEmail.Text = ResendOffer.Translate();
    }
}
