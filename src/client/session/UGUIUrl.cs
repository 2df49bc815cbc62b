namespace Zuvan;

/// <summary>The sign-in screen's buttons that lead out of the game.</summary>
public sealed class UGUIUrl : Component
{
    public void ClickCreateUrl() => ZuvanSettings.Required.ClickCreateUrl();

    public void ClickForgotUrl() => ZuvanSettings.Required.ClickForgotUrl();

    public void ClickWebPageUrl() => ZuvanSettings.Required.ClickWebPageUrl();

    public void ClickShopWebPageUrl() => ZuvanSettings.Required.ClickShopWebPageUrl();

    public void ClickClose() => Game.Current.Quit();
}
