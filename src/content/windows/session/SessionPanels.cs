using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The small panels that watch over a session in the world.</summary>
public static class SessionPanels
{
    public static SceneObject Countdown<T>(string name)
        where T : LogoutCountdown, new() => Bound<T>(panel => Panel(
            Label().Centered().Into(out panel.confirmationText),
            Banner().FontSize(44).Colored(Theme.Accent).MinHeight(56).Into(out panel.logoutTimerText),
            Button("Cancel", panel.CancelLogout).Translated()))
        .Named(name).Padding(20).Width(320).Set<Image>(face => face.Color = Theme.Panel.WithAlpha(1)).Hidden().Pinned(Anchor.Center);

    public static SceneObject Captcha() => Bound<AntiAFKProtection>(panel => Panel(
            Title("Are you still there?").Centered().Translated(),
            Label("Type the code in the picture.").Muted().Centered().Translated(),
            Well(Icon().Size(240, 60).AlignSelf(Align.Center).Into(out panel.captchaImage)),
            Field("Code").OnSubmit(_ => panel.SendCaptchaCode()).Into(out panel.captchaCodeInput).Translated(),
            PrimaryButton("Send", panel.SendCaptchaCode).Into(out panel.sendButtonText)))
        .Named("Captcha").Padding(20).Width(320).Hidden().Pinned(Anchor.Center);

    public static SceneObject FrameRate() => Bound<UGUIFps>(counter =>
        Stack(Caption().Bold().Outlined().Into(out counter.fpsTextOutput))).Named("Frame rate").Pinned(Anchor.Top, 0, -Theme.TightGap);
}
