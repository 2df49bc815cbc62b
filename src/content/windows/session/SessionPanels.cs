/*
 * Builds the small panels of a session in the world: the frame rate, the check that a player is
 * still there, and the countdowns to leaving. AddTo gives them to the world interface, each with
 * its layer. Every builder here hands a behaviour's fields the widgets it makes, so the behaviour
 * works on the very labels, inputs and pictures laid out here.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The small panels that watch over a session in the world.</summary>
public static class SessionPanels
{
    public static void AddTo(WorldInterface ui)
    {
        ui.Add(FrameRate(), WindowLayer.Banners);

        // There may be one on the way back to the character screen.
        ui.Add(ServerWindows.Queue(), WindowLayer.Banners);
        ui.Add(Captcha(), WindowLayer.Menus);
        // Both countdowns share one layout. The type argument picks the behaviour that gets the
        // labels and whose CancelLogout the button calls.
        ui.Add(Countdown<UGUILogoutPanel>("Character selection countdown"), WindowLayer.Menus);
        ui.Add(Countdown<UGUILogoutPanelNew>("Logout countdown"), WindowLayer.Menus);
    }

    /// <summary>Large enough to cover the menu that it is started from.</summary>
    public static SceneObject Countdown<T>(string name)
        where T : LogoutCountdown, new() => Bound<T>(panel => Panel(
            Title().Centered().Into(out panel.confirmationText),
            Banner().FontSize(72).Colored(Theme.Accent).Grow().Into(out panel.logoutTimerText),
            Button("Cancel", panel.CancelLogout).Height(40).Translated()))
        .Named(name).Padding(20).Size(320, 272).Hidden().Pinned(Anchor.Center);

    /// <summary>
    /// The code field is built before the button, because the button's condition reads
    /// captchaCodeInput.
    /// </summary>
    public static SceneObject Captcha() => Bound<AntiAFKProtection>(panel => Panel(
            Title("Are you still there?").Centered().Translated(),
            Label("Type the code in the picture.").Muted().Centered().Translated(),
            Well(Icon().Size(240, 60).AlignSelf(Align.Center).Into(out panel.captchaImage)),
            Field("Code").OnSubmit(_ => panel.SendCaptchaCode()).Into(out panel.captchaCodeInput).Translated(),
            PrimaryButton("Send", panel.SendCaptchaCode).Final().UsableWhile(() => panel.captchaCodeInput.Text != "")
                .Into(out panel.sendButtonText)))
        .Named("Captcha").Padding(20).Width(320).Hidden().Pinned(Anchor.Center);

    /// <summary>
    /// Clicks pass through, so the counter does not take those meant for what lies under it.
    /// </summary>
    public static SceneObject FrameRate() => Bound<UGUIFps>(counter =>
        Glass(Caption().Bold().Centered().Into(out counter.fpsTextOutput)).AddTo(counter.toggleList))
        .Named("Frame rate").Padding(Theme.TightGap).Size(76, 24).ClickThrough().Pinned(Anchor.Top, 0, -Theme.Gap);
}
