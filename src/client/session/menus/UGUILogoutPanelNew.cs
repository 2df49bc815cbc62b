/*
 * Ends a logout on the client's side: the finished countdown hides the panel and calls
 * ZuvanClient.Disconnected, while combat shows an error and cancels.
 */
namespace Zuvan;

/// <summary>Counts down, then drops the connection and returns to the sign-in screen.</summary>
public sealed class UGUILogoutPanelNew : LogoutCountdown
{
    public static UGUILogoutPanelNew? Instance => Singleton<UGUILogoutPanelNew>.Instance;

    protected override void OnCreate()
    {
        // A panel that fails to claim the instance destroys itself.
        if (Singleton<UGUILogoutPanelNew>.Claim(this))
            Hide();
        else
            Owner.DestroyNow();
    }

    protected override void OnCountdownEnded()
    {
        Hide();
        ZuvanClient.Instance?.Disconnected();
    }

    protected override void OnCombat()
    {
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "You can't logout while in combat.".Translate());
        CancelLogout();
    }
}
