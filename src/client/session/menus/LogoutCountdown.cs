/*
 * Counts down five seconds of game time from ShowConfirmationBox and leaves what follows to the
 * derived panel. While the panel shows, OnUpdate writes the time left or, from zero on, calls
 * OnCountdownEnded, and calls OnCombat if the player is fighting. CancelLogout answers the stored
 * response with a refusal and hides the panel.
 */
namespace Zuvan;

/// <summary>A panel that counts down to a logout, and lets the player call it off.</summary>
public abstract class LogoutCountdown : ZuvanWindow
{
    const float CountdownSeconds = 5;

    public Label logoutTimerText = null!, confirmationText = null!;

    object? confirmationObject;
    ConfirmationResponse? confirmationResponse;

    /// <summary>In game time.</summary>
    float endTime = -1;

    protected override WindowTraits Traits => WindowTraits.ComesToFront | WindowTraits.LocksMovement;

    protected virtual float SecondsLeft => endTime - Clock.Now;

    public bool isShow() => Owner.Require<CanvasGroup>().Alpha == 1;

    public void ShowConfirmationBox(string message, object? confirmObject, ConfirmationResponse? response)
    {
        Show();
        endTime = Clock.Now + CountdownSeconds;
        confirmationText.Text = message.Translate();
        confirmationObject = confirmObject;
        confirmationResponse = response;
    }

    public virtual void CancelLogout()
    {
        if (confirmationResponse.Alive)
            confirmationResponse(confirmationObject, accepted: false);
        Hide();
    }

    protected abstract void OnCountdownEnded();

    protected abstract void OnCombat();

    protected override void OnShow() => Owner.Position = new(Screen.Middle, 0);

    protected override void OnUpdate()
    {
        if (!showing)
            return;
        // The cast cuts off the fraction: 4.9 reads 4s, and the last second reads 0s.
        if (SecondsLeft > 0)
            logoutTimerText.Text = $"{(int)SecondsLeft}s";
        else
            OnCountdownEnded();
        // Checked again, as OnCountdownEnded may have hidden the panel.
        if (showing && ClientAPI.GetPlayerObject()?.Properties.Bool("combatstate", false) == true)
            OnCombat();
    }
}
