namespace Zuvan;

/// <summary>What both game menus offer: the way to the character screen, and out of the game.</summary>
public abstract class LogoutMenu : ZuvanWindow
{
    protected abstract string LogoutMessage { get; }

    public void Logout()
    {
        LogoutRequest.Send(LogoutMessage, CancelLogout);
        Hide();
    }

    public void CancelLogout(object? confirmObject, bool accepted)
    {
        if (accepted)
            return;
        LogoutRequest.Withdraw();
        Hide();
    }

    public void Quit() => Game.Current.Quit();
}
