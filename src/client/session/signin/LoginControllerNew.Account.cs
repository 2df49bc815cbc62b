using Zuvan;

namespace Dornwix;

// Signing in and registering on the game services, as far as a confirmed e-mail address.
public sealed partial class LoginControllerNew
{
    const int ShortestPassword = 6;
    const int ShortestReferralCode = 3;

    /// <summary>The confirmed contact address.</summary>
    string email = "";

    public void Login()
    {
        if (!TryStartAfresh())
            return;
        Say("Login ...");
        string name = loginUsernameField.Text = loginUsernameField.Text.Replace(" ", "");
        string password = loginPasswordField.Text;
        if (name == "" || password == "")
            Say("Please enter a username and a password");
        else if (name.IsValidEmail())
            GameServices.LoginWithEmailAddress(name, password, OnLoginResult, OnPlayFabError);
        else if (name.All(char.IsAsciiLetterOrDigit))
            GameServices.LoginWithPlayFab(name, password, OnLoginResult, OnPlayFabError);
        else
            Say("Please enter a valid username and password");
    }

    public void Register()
    {
        if (!TryStartAfresh())
            return;
        Say("Registering account", showButton: false);
        if (ObjectionToRegistration() is { } objection)
        {
            Say(objection);
            return;
        }

        Say("Request for register", showButton: false);
        GameServices.RegisterPlayFabUser(
            registerUsernameField.Text, registerEmailField.Text, registerPasswordField.Text, OnRegisterResult, OnPlayFabError);
    }

    public void UpdateEmailAddress()
    {
        if (!updateEmailField.Text.IsValidEmail())
        {
            Say("Invalid Email Address!");
            return;
        }

        HideUpdateEmailAddress();
        AddOrUpdateContactEmail(updateEmailField.Text);
    }

    /// <summary>Goes on with the sign-in, now that the player has proved the address.</summary>
    public void OnEmailConfirmed(string address)
    {
        email = loginController.email = address;
        ClientGetTitleData();
    }

    string? ObjectionToRegistration() =>
        !registerEmailField.Text.IsValidEmail() ? "Invalid Email Address!"
        : registerReferralCodeField.Text.Length is > 0 and < ShortestReferralCode ? "invalid referral code"
        : registerPasswordField.Text != registerConfirmPasswordField.Text ? "Passwords must be the same !"
        : registerPasswordField.Text.Length < ShortestPassword ? "Password must contain 6 characters long"
        : null;

    /// <summary>
    /// A new attempt takes the game services' session from the one under way, which must not go on without it. False when that
    /// one has only just been sent, or can no longer be stopped.
    /// </summary>
    bool TryStartAfresh()
    {
        ZuvanClient client = ZuvanClient.Required;
        if (client.IsPastSignIn || HasJustLoggedIn)
            return false;
        client.AbandonLogin();
        return true;
    }

    // Whatever is left of an earlier account would take this one into that one's game account.
    void ForgetAccount()
    {
        username = user_id = ip_test_server = email = "";
        UGUIWeb3Operations.NFT_ON_DEVNET = false;
        validateEmail.StopPolling();
    }

    void OnLoginResult(SignInResult result)
    {
        ForgetAccount();
        loginController.SetUserName(loginUsernameField.Text);
        GameServices.GetPlayerProfile(VerifyEmail, ShowErrorMessage);
    }

    void ShowErrorMessage(ServiceError error) => loginController.ShowDialogWithButton(error.ErrorMessage);

    void VerifyEmail(ProfileResult profile)
    {
        switch (profile.Contact)
        {
            case null:
                ShowUpdateEmailAddress();
                Say("You need to update your email address");
                break;
            case { VerificationStatus: VerificationStatus.Confirmed } contact:
                OnEmailConfirmed(contact.EmailAddress);
                break;
            case var contact:
                loginController.HideDialog();
                validateEmail.ShowMessage(contact.EmailAddress);
                break;
        }
    }

    void OnRegisterResult(SignInResult result)
    {
        ForgetAccount();
        GameServices.UpdateUserTitleDisplayName(result.Username ?? registerUsernameField.Text, NameUpdated, OnPlayFabError);
    }

    void NameUpdated()
    {
        ShowLogin();
        SetUsername(registerUsernameField.Text);
        SetPassword(registerPasswordField.Text);
        loginController.SetUserName(registerUsernameField.Text);
        AddOrUpdateContactEmail(registerEmailField.Text);
    }

    void AddOrUpdateContactEmail(string address)
    {
        // Over the form, where signing in now would lose the rest.
        Say("Sending ...", showButton: false);
        GameServices.AddOrUpdateContactEmail(address, () =>
        {
            if (this.Alive)
                OnAddressStored(address);
        }, OnPlayFabError);
    }

    void OnAddressStored(string address)
    {
        loginController.HideDialog();
        validateEmail.ShowMessage(address);
        if (registerNewsletter.Value)
            SubscribeToNewsletter();
        if (registerReferralCodeField.Text.Length >= ShortestReferralCode)
            AddReferralCode();
    }

    void SubscribeToNewsletter() => GameServices.ExecuteCloudScript("subscribeToNewsletter", new { }, null, StartOver);

    void AddReferralCode() => GameServices.ExecuteCloudScript(
        "addReferralCode", new { referralCode = registerReferralCodeField.Text.ToUpperInvariant() }, null, LogFailure);
}
