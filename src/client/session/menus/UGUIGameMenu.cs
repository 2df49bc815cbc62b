using Zuvan;

namespace Dornwix;

/// <summary>The ways out of the world: to the character screen, to the sign-in screen, and to the desktop.</summary>
public sealed class UGUIGameMenu : LogoutMenu
{
    protected override WindowTraits Traits => WindowTraits.LocksMovement;

    protected override string LogoutMessage => "Going to character selection in";

    public void LogoutNew() =>
        UGUILogoutPanelNew.Instance?.ShowConfirmationBox("Logging out will occur in", null, CancelLogoutNew);

    public void CancelLogoutNew(object? confirmObject, bool accepted)
    {
        if (!accepted)
            LogoutRequest.Withdraw();
    }
}
