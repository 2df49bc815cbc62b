/*
 * Holds the screen's controls, switches its panels and turns errors into dialogs for the steps of
 * the sign-in. Panels that exclude each other are swapped by having each Show method hide its
 * counterpart first. OnUpdate lets Return submit the login form, in two halves: the key going down
 * notes where the player was typing, and the key coming up starts the login. Failures end in one
 * of three ways: OnPlayFabError and GiveUp leave a dialog, LogFailure only writes to the log, and
 * StartOver reloads the login scene.
 */
using Zuvan;

namespace Dornwix;

/// <summary>
/// The account screen. It signs the player in on the game services, and from there on the account server. It keeps no stage of
/// its own: each answer starts the next step, or leaves the player at a panel.
/// </summary>
public sealed partial class LoginControllerNew : Component
{
    /// <summary>
    /// The name of a bool parameter in the language panel's animator, and has to match it exactly.
    /// </summary>
    const string LanguagePanelIsOpen = "open";

    /// <summary>The two version labels with which this build may sign in.</summary>
    public string oldGameVersion = "", gameVersion = "";

    /// <summary>Testers, whom neither the version nor an announcement stops.</summary>
    public List<string> skipVersionCheck = [];

    /// <summary>
    /// The null! on these references only quiets the compiler. Whatever sets up the component has
    /// to assign them, this one before OnCreate, which already uses it.
    /// </summary>
    public LoginController loginController = null!;
    public InputField loginUsernameField = null!, loginPasswordField = null!;
    public InputField registerUsernameField = null!, registerPasswordField = null!, registerConfirmPasswordField = null!;
    public InputField registerEmailField = null!, registerReferralCodeField = null!;
    public Toggle registerNewsletter = null!;
    public InputField updateEmailField = null!;
    public CanvasGroup loginPanel = null!, registerPanel = null!;
    public ValidateEmailController validateEmail = null!;
    public CanvasGroup validateEmailAddress = null!, updateEmailAddress = null!, resetPassword = null!;
    public SceneObject newVersionPanel = null!, termsAndConditionsPanel = null!;
    public Animator languagePanelAnimator = null!;
    public Toggle termsAndConditionsToggle = null!, privacyPolicyToggle = null!, eulaToggle = null!;
    public SceneObject test_panel = null!;
    public Toggle is_testnet = null!, is_test_server = null!;

    /// <summary>
    /// Bridges the frames between the press of Return and its release.
    /// </summary>
    bool returnIsDownInLoginForm;

    static LinkSettings Pages => Deployment.Current.Links;

    public void ShowLogin()
    {
        HideRegister();
        loginPanel.SetVisible(true);
        ShowPresence("Waiting to Login");
    }

    public void HideLogin() => loginPanel.SetVisible(false);

    public void ShowRegister()
    {
        HideLogin();
        registerPanel.SetVisible(true);
        ShowPresence("Waiting to Register");
    }

    public void HideRegister() => registerPanel.SetVisible(false);

    public void ShowResetPassword() => resetPassword.SetVisible(true);

    public void HideResetPassword() => resetPassword.SetVisible(false);

    /// <summary>
    /// Hides the validation panel first, as ShowValidateEmailAddress does the reverse, so the two
    /// are not shown together.
    /// </summary>
    public void ShowUpdateEmailAddress()
    {
        HideValidateEmailAddress();
        updateEmailAddress.SetVisible(true);
    }

    public void HideUpdateEmailAddress() => updateEmailAddress.SetVisible(false);

    public void ShowValidateEmailAddress()
    {
        HideUpdateEmailAddress();
        validateEmailAddress.SetVisible(true);
    }

    public void HideValidateEmailAddress() => validateEmailAddress.SetVisible(false);

    public void ShowLanguagePanel() => languagePanelAnimator.SetBool(LanguagePanelIsOpen, true);

    public void HideLanguagePanel() => languagePanelAnimator.SetBool(LanguagePanelIsOpen, false);

    public void SetUsername(string text) => loginUsernameField.Text = text;

    public void SetPassword(string text) => loginPasswordField.Text = text;

    public void OpenWebsite() => Links.Open(Pages.Website);

    public void OpenDiscord() => Links.Open(Pages.Discord);

    public void OpenTelegram() => Links.Open(Pages.Telegram);

    public void OpenTwitter() => Links.Open(Pages.Twitter);

    public void OpenTermsConditions() => OpenPage("terms-conditions");

    public void OpenPrivacyPolicy() => OpenPage("privacy-policy");

    public void OpenEULA() => OpenPage("eula");

    // The address comes from the back end.
    public void UpdateApplication()
    {
        // An empty text or a relative address fails to parse, and a scheme other than http or
        // https is turned down, so neither reaches Links.Open.
        if (Uri.TryCreate(google_play_url, UriKind.Absolute, out Uri? store) && store.Scheme is "http" or "https")
            Links.Open(google_play_url);
        else
            ZuvanLogger.LogWarning("The title data name no web page from which to update.");
    }

    protected override void OnCreate()
    {
        Clock.FrameRateCap = 30;
        loginController.FillSavedCredentials();
    }

    // A field gives the keyboard up when Return goes down, so where it was typed has to be noted then.
    protected override void OnUpdate()
    {
        // Each press overwrites the note, so Return pressed in another field clears it and its
        // release does nothing here.
        if (Input.WasPressed(Key.Return) || Input.WasPressed(Key.KeypadEnter))
            returnIsDownInLoginForm =
                UiEvents.Selected == loginUsernameField.Owner || UiEvents.Selected == loginPasswordField.Owner;
        if (!returnIsDownInLoginForm || !(Input.WasReleased(Key.Return) || Input.WasReleased(Key.KeypadEnter)))
            return;
        // Cleared before the login, so one press submits once.
        returnIsDownInLoginForm = false;
        // In the other states, such as Authenticating, the release is used up without effect.
        if (loginController.LoginState == LoginState.Login)
            Login();
    }

    /// <summary>
    /// Trimming makes the result the same whether or not the configured website ends in a slash:
    /// "site/" and "site" both give "site/eula".
    /// </summary>
    static void OpenPage(string path) => Links.Open($"{Pages.Website.TrimEnd('/')}/{path}");

    static void ShowPresence(string details) => DiscordPresenceController.Instance?.Show(details);

    /// <summary>
    /// Serves as the error handler of several requests, so it is the report on the second line that
    /// tells them apart.
    /// </summary>
    internal static void LogFailure(ServiceError error)
    {
        Log.Info("Got error retrieving user data:");
        Log.Info(error.Report);
    }

    /// <summary>
    /// Takes the untranslated term. Text that has to carry the server's own words goes through
    /// GiveUp, which escapes it.
    /// </summary>
    void Say(string term, bool showButton = true) => loginController.ShowDialog(term.Translate(), showButton);

    void OnPlayFabError(ServiceError error)
    {
        // Codes listed here get a fixed, translatable sentence. The rest become null and fall
        // through to GiveUp with the message of the error itself.
        string? known = error.Error switch
        {
            ServiceErrorCode.InvalidParams => "Please enter a valid username and password",
            ServiceErrorCode.AccountNotFound => "Please Register a new Account",
            ServiceErrorCode.AccountBanned => "Your account has been Banned",
            ServiceErrorCode.InvalidUsernameOrPassword => "Username or Password are Wrong",
            ServiceErrorCode.EmailAddressNotAvailable => "Email Address Not Available",
            ServiceErrorCode.InvalidUsername => "Invalid Username",
            ServiceErrorCode.InvalidPassword => "Invalid Password",
            ServiceErrorCode.UsernameNotAvailable => "Username Not Available",
            _ => null,
        };
        if (known is null)
            GiveUp(error.ErrorMessage);
        else
            Say(known);
    }

    /// <summary>The log gets the details, where there are more than the player needs.</summary>
    void GiveUp(string reason, string? details = null)
    {
        // Translated first and escaped afterwards, so that markup inside a message is shown as
        // plain text and not obeyed by the dialog.
        string said = RichText.Escape(reason.Translate());
        loginController.ShowDialogWithButton($"{"Something went wrong.".Translate()}\n{said}");
        // Without details the log gets the reason as it came, neither translated nor escaped.
        Log.Error($"Something went wrong. [{details ?? reason}]");
    }

    void StartOver(ServiceError error)
    {
        LogFailure(error);
        // Left with the client before the scene loads, since this method shows no dialog of its
        // own.
        ZuvanClient.Required.SignInNotice = error.ErrorMessage;
        Scenes.Load(ZuvanClient.Required.LoginScene);
    }
}
