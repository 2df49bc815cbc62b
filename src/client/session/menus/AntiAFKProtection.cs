using Zuvan;

namespace Dornwix;

/// <summary>Asks for the code in a picture when the server doubts that anyone is playing. The server counts the tries.</summary>
public sealed class AntiAFKProtection : ZuvanWindow
{
    const string PendingProperty = "needVerification";
    const string TriesProperty = "captchaTries";
    const int LastTry = 2;

    /// <summary>Whoever has not fought or used a key for so long means the next one for the code.</summary>
    const float RestSeconds = 1;

    public Image captchaImage = null!;
    public InputField captchaCodeInput = null!;
    public Label sendButtonText = null!;
    public bool needVerification;

    bool offersKeyboard;
    float lastUse;

    protected override WindowTraits Traits => WindowTraits.ComesToFront;

    static Props? PlayerProperties => ClientAPI.GetPlayerObject()?.Properties;

    public void SendCaptchaCode()
    {
        // An empty one would cost one of the few tries.
        if (captchaCodeInput.Text == "")
            return;
        Hide();
        NetworkAPI.SendForPlayer("web3manager.CAPTCHA_CODE", ("answer", captchaCodeInput.Text));
    }

    public void AntiAFKProtectionUpdate()
    {
        if (PlayerProperties is not { } player || !player.TryGet(PendingProperty, out bool pending))
            return;
        needVerification = pending;
        if (!pending)
            return;
        if (IconImages.DecodeSprite(player.String("captchaCode", null)) is { } picture)
            captchaImage.Sprite = picture;
        Show();
    }

    public void CaptchaTriesHandler()
    {
        if (PlayerProperties is not { } player || !player.TryGet(TriesProperty, out int tries))
            return;
        if (tries > LastTry)
        {
            Hide();
            return;
        }

        Show();
        sendButtonText.Text = "Send ({0} tries)".Translate().Replace("{0}", $"{tries}");
    }

    protected override void OnCreate()
    {
        this.WatchPlayer(PendingProperty, _ => AntiAFKProtectionUpdate());
        this.WatchPlayer(TriesProperty, _ => CaptchaTriesHandler());
    }

    protected override void OnStart() => AntiAFKProtectionUpdate();

    protected override void OnShow()
    {
        sendButtonText.Text = "Send".Translate();

        // The last code was wrong, or for another picture. Whoever is in a fight must not send it again.
        captchaCodeInput.Text = "";
        offersKeyboard = true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        bool isTypingElsewhere = UiEvents.Selected is { } field && field != captchaCodeInput.Owner;
        if (Input.AnyHeld || isTypingElsewhere || PlayerProperties?.Bool("combatstate", false) == true)
            lastUse = Clock.Now;
        if (!showing || !offersKeyboard || Clock.Now < lastUse + RestSeconds)
            return;
        offersKeyboard = false;
        captchaCodeInput.Focus();
    }
}
