namespace Zuvan;

/// <summary>Counts down to a logout that the server carries out.</summary>
public sealed class UGUILogoutPanel : LogoutCountdown
{
    /// <summary>The real time at which the server's timer ends; none until the server has named it.</summary>
    float? logoutTime;

    public static UGUILogoutPanel? Instance => Singleton<UGUILogoutPanel>.Instance;

    protected override WindowTraits Traits => base.Traits | WindowTraits.Listed;

    protected override float SecondsLeft => logoutTime - Clock.Real ?? base.SecondsLeft;

    public void HandleLogoutTimer(Props props)
    {
        float end = Clock.Real + props.Int("timer");

        if (!showing)
        {
            // It may come only after the player has called the logout off.
            if (Clock.Real < ClosedAt + NetworkAPI.MostSecondsToAnswer)
                return;

            // The server may also begin a logout by itself.
            ShowConfirmationBox("Going to character selection in", null, null);
        }

        logoutTime = end;
    }

    public override void CancelLogout()
    {
        LogoutRequest.Withdraw();
        base.CancelLogout();
    }

    protected override void OnCreate()
    {
        if (!Singleton<UGUILogoutPanel>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        Hide();
        this.ListenToServer("logout_timer", HandleLogoutTimer);
    }

    protected override void OnHide() => logoutTime = null;

    protected override void OnCountdownEnded() => Hide();

    protected override void OnCombat() => Hide();
}
