using System.Text.RegularExpressions;
using Dornwix;

namespace Zuvan;

/// <summary>
/// The account server's side of the sign-in screen: the dialog that every panel writes to, the server's answers, the
/// remembered credentials, and a plain login and registration for a game without game services.
/// </summary>
public sealed partial class LoginController : Component
{
    public const float SecondsBetweenLogins = 1;

    const int ShortestName = 4;
    const int ShortestPassword = 6;

    public LoginControllerNew loginControllerNew = null!;
    public SceneObject loginPanel = null!, registerPanel = null!;
    public UGUIDialogPopup dialogPanel = null!;
    public SceneObject? musicObject;
    public CursorImage? cursorOverride;
    public bool useMd5Encryption;
    public InputField userField = null!, passField = null!;
    public Toggle savePassToggle = null!;

    /// <summary>Takes the messages in a scene that has no dialog.</summary>
    public Label? messageText;

    public string email = "";

    string username = "", password = "";
    string regUsername = "", regPassword = "", password2 = "", email2 = "";
    float loginclick;
    bool loaded;

    public string CharacterScene { get; set; } = "CharacterSelection";

    public LoginState LoginState { get; private set; }

    [GeneratedRegex(@"^([\w\.\-]+)@([\w\-]+)((\.(\w){2,})+)\z")]
    private static partial Regex EmailAddress { get; }

    public static bool ValidateEmail(string address) => EmailAddress.IsMatch(address);

    public void ShowDialog(string message, bool showButton)
    {
        if (dialogPanel is null)
        {
            messageText?.Text = message;
            return;
        }

        dialogPanel.Owner.Active = true;
        dialogPanel.ShowDialogPopup(message, showButton);
    }

    public void ShowDialogWithButton(string message) => ShowDialog(message, showButton: true);

    public void HideDialog()
    {
        dialogPanel?.Owner.Active = false;
        ZuvanClient.Instance?.SignInNotice = null;
    }

    public void SetUserName(string name) => (LoginState == LoginState.Login ? ref username : ref regUsername) = name;

    public void SetPassword(string text) => (LoginState == LoginState.Login ? ref password : ref regPassword) = text;

    public void SetPassword2(string text) => password2 = text;

    public void SetEmail(string address) => email = address;

    public void SetEmail2(string address) => email2 = address;

    public void ShowLoginPanel() => ShowForm(LoginState.Login);

    public void ShowRegisterPanel() => ShowForm(LoginState.Register);

    public void CancelRegistration() => ShowLoginPanel();

    public void ToggleSave() => ZuvanSettings.Instance?.GetGeneralSettings().saveCredential = savePassToggle.Value;

    public void Login()
    {
        ZuvanLogger.LogDebugMessage("Login pressed");
        if (username == "")
        {
            ShowDialogWithButton("Please enter a username");
            return;
        }

        if (loginclick > Clock.Now)
            return;
        loginclick = Clock.Now + SecondsBetweenLogins;
        RememberIfWanted(username, password);
        ZuvanClient.Required.Login(username, AsSent(password), []);
    }

    public void AbandonLogin()
    {
        ZuvanClient.Required.AbandonLogin();
        HideDialog();
    }

    public void Register()
    {
        if (ObjectionToRegistration() is { } objection)
            ShowDialogWithButton(objection);
        else
            ZuvanClient.Required.CreateAccount(regUsername, AsSent(regPassword), email);
    }

    /// <summary>The password as the account server expects it.</summary>
    public string AsSent(string typed) => useMd5Encryption ? ZuvanEncryption.Md5Sum(typed) : typed;

    public void FillSavedCredentials()
    {
        if (ZuvanSettings.Instance is not { } settings)
            return;
        bool isRemembered = settings.GetGeneralSettings().saveCredential;
        savePassToggle.SetSilently(isRemembered);
        if (!isRemembered)
            return;
        userField.Text = settings.GetCredentials().l;
        passField.Text = settings.GetCredentials().p;
    }

    /// <summary>True if the settings took them. They are not saved yet.</summary>
    internal static bool RememberIfWanted(string name, string password)
    {
        if (ZuvanSettings.Instance is not { } settings || !settings.GetGeneralSettings().saveCredential)
            return false;
        ZuCred credentials = settings.GetCredentials();
        credentials.l = name;
        credentials.p = password;
        return true;
    }

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.LoginResponse, answer => OnLoginResponse(answer[0]));
        this.Listen(ClientEvents.RegisterResponse, answer => OnRegisterResponse(answer[0]));
        this.Listen(ClientEvents.SettingsLoaded, FillSavedCredentials);
        SoundSystem.LoadSoundSettings();
        Mouse.Visible = true;
        Mouse.Image = cursorOverride;
    }

    protected override void OnEnable() => FillSavedCredentials();

    protected override void OnStart()
    {
        if (ZuvanClient.Instance?.SignInNotice is { } reason)
            ShowLoginError(reason);

        // Not at creation, when the source may not be able to play yet.
        if (musicObject is not null)
            SoundSystem.PlayMusic(musicObject.Get<SoundSource>());
    }

    protected override void OnUpdate()
    {
        if (loaded || ZuvanSettings.Instance is null)
            return;
        FillSavedCredentials();
        loaded = true;
    }

    void ShowForm(LoginState state)
    {
        LoginState = state;
        loginPanel.Active = state == LoginState.Login;
        registerPanel.Active = state == LoginState.Register;
    }

    string? ObjectionToRegistration() =>
        regUsername == "" ? "Please enter a username"
        : regUsername.Length < ShortestName ? "Your username must be at least 4 characters long"
        : !regUsername.All(char.IsAsciiLetterOrDigit) ? "Your username can only contain letters and numbers"
        : regPassword == "" ? "Please enter a password"
        : regPassword.Any(" *'/\\\"".Contains) ? "Your password cannot contain * ' \" / \\ or spaces"
        : regPassword.Length < ShortestPassword ? "Your password must be at least 6 characters long"
        : regPassword != password2 ? "Your passwords must match"
        : email == "" ? "Please enter an email address"
        : !ValidateEmail(email) ? "Please enter a valid email address"
        : email != email2 ? "Your email addresses must match"
        : null;

    void OnLoginResponse(string answer)
    {
        if (answer == "Success")
            loginControllerNew.OnGameAccountExists();
        else if (answer == "LoginFailure" && loginControllerNew.ResumesRegistration())
            return;

        // An attempt that reached no server has no text, and another attempt follows it.
        if (answer is not ("Success" or ""))
            ShowLoginError(answer);
    }

    void ShowLoginError(string answer) => ShowDialogWithButton(answer switch
    {
        "LoginFailure" => "Invalid username or password",
        "NoAccessFailure" => "Your account does not have access to log in",
        "BannedFailure" => "Your account has been banned",
        "ServerMaintanance" => "The server is in maintenance mode, please try again later",
        _ => answer,
    });

    void OnRegisterResponse(string answer)
    {
        if (answer == "Success" && loginControllerNew.HaveToLogin)
        {
            loginControllerNew.OnGameAccountExists();
            loginControllerNew.Login();
            return;
        }

        if (answer == "Success")
            ShowLoginPanel();

        // A confirmed address is not asked for again, so every later sign-in would end here too.
        if (answer == "EmailUsed" && loginControllerNew.HaveToLogin)
            loginControllerNew.ShowUpdateEmailAddress();
        ShowDialogWithButton(answer switch
        {
            "Success" => "Account created. You can now log in",
            "UsernameUsed" => "An account with that username already exists",
            "EmailUsed" => "An account with that email address already exists",
            "Unknown" => "Unknown error. Please let the Tarnwick team know",
            "MasterTcpConnectFailure" => "Unable to connect to the Authentication Server",
            "NoAccessFailure" => "Account creation has been disabled on this server",
            _ => answer,
        });
    }
}
