namespace Zuvan;

/// <summary>The logout that the server carries out, which leads to the character screen.</summary>
static class LogoutRequest
{
    public static void Send(string message, ConfirmationResponse response)
    {
        NetworkAPI.SendForPlayer("zv.LOGOUT_REQUEST");
        UGUILogoutPanel.Instance?.ShowConfirmationBox(message, null, response);
    }

    public static void Withdraw() => NetworkAPI.SendForPlayer("zv.CANCEL_LOGOUT_REQUEST");

    /// <summary>False when no logout is counting down.</summary>
    public static bool Interrupt()
    {
        if (UGUILogoutPanel.Instance is not { } panel || !panel.isShow())
            return false;
        Withdraw();
        panel.Hide();
        return true;
    }
}
