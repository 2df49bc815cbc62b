using System.Security.Cryptography;
using Zuvan;

namespace Dornwix;

// The account on the account server. The player never sees its password: that is a random identifier in their user data.
public sealed partial class LoginControllerNew
{
    const int ShortestName = 3;
    const int IdentifierLength = 12;
    const string IdentifierCharacters = "abcdefghijklmnopqrstuvwxyz1234567890";

    string username = "";

    /// <summary>In hexadecimal. It is a password, and must never be logged.</summary>
    string user_id = "";

    float loginClick;

    /// <summary>The refused login after which the registration was resumed.</summary>
    ZuvanLoginHelper? resumedAfter;

    /// <summary>This screen has asked for a game account, and signs in again once there is one.</summary>
    public bool HaveToLogin { get; private set; }

    /// <summary>A login has only just been sent, and has not been refused.</summary>
    bool HasJustLoggedIn => loginClick > Clock.Now && ZuvanClient.Required.LoginHelper is { ErrorMessage: "" };

    string ContactAddress => email != "" ? email : registerEmailField.Text;

    /// <summary>A preference that stands from the request for a game account until that is known to exist.</summary>
    string UnfinishedKey => $"unfinished_account_{username}";

    /// <summary>The account server has made the game account, or let it in.</summary>
    internal void OnGameAccountExists()
    {
        Preferences.Delete(UnfinishedKey);
        Preferences.Flush();
    }

    /// <summary>
    /// The name and identifier are stored before the account is made, so they lead nowhere if the server was down or refused
    /// then. True if that may be why the login failed, and the account is being asked for again.
    /// </summary>
    internal bool ResumesRegistration()
    {
        if (user_id == "" || !Preferences.Has(UnfinishedKey))
            return false;

        // A refusal is reported twice.
        ZuvanLoginHelper? refused = ZuvanClient.Required.LoginHelper;
        if (refused == resumedAfter)
            return true;
        resumedAfter = refused;
        Say("Registering account");
        RegisterZuvan(username, user_id);
        return true;
    }

    static string GenerateRandomUsedID() => RandomNumberGenerator.GetString(IdentifierCharacters, IdentifierLength);

    void GoToAccountServer()
    {
        if (!int.IsEvenInteger(user_id.Length) || !user_id.All(char.IsAsciiHexDigit))
            GiveUp("The stored identifier of the game account is damaged.");
        else if (username == "" || user_id == "")
            RegisterZuvan(username, user_id);
        else
            LoginZuvan(username, user_id);
    }

    void RegisterZuvan(string name, string id)
    {
        HaveToLogin = true;
        name = name != "" ? name : loginUsernameField.Text;
        id = id != "" ? id : GenerateRandomUsedID().StringToHex();

        // Before the pair is stored, because that is for good.
        if (ObjectionToGameAccount(name) is { } objection)
        {
            Say(objection);
            return;
        }

        username = name;
        Preferences.SetInt(UnfinishedKey, 1);
        Preferences.Flush();
        GameServices.ExecuteCloudScript("SaveUserDataIfNotExistNewMain", new { userId = id, username = name }, () =>
        {
            Log.Info("CloudScript executed successfully");
            TerminateRegister(name, id);
        }, LogFailure);
    }

    string? ObjectionToGameAccount(string name) =>
        name == "" ? "Please enter a username"
        : name.Length < ShortestName ? "Your username must be at least 3 characters long"
        : !name.All(char.IsAsciiLetterOrDigit) ? "Your username can only contain letters and numbers"
        : ContactAddress == "" ? "Please enter an email address"
        : !ContactAddress.IsValidEmail() ? "Please enter a valid email address"
        : null;

    void TerminateRegister(string name, string id) => ZuvanClient.Required.CreateAccount(name, PasswordFrom(id), ContactAddress);

    void LoginZuvan(string name, string id)
    {
        if (!GameServices.IsSignedIn || ZuvanClient.Required.IsPastSignIn || HasJustLoggedIn)
            return;
        if (loginClick > Clock.Now)
        {
            // The last one has been refused so quickly, and the player has mended that.
            RunAfter(loginClick - Clock.Now, () =>
            {
                if (user_id == id)
                    LoginZuvan(name, id);
            });
            return;
        }

        loginClick = Clock.Now + LoginController.SecondsBetweenLogins;
        if (LoginController.RememberIfWanted(loginUsernameField.Text, loginPasswordField.Text))
            ZuvanSettings.Required.Save();
        ZuvanClient.Required.Login(name, PasswordFrom(id), []);
    }

    string PasswordFrom(string id) => loginController.AsSent(id.HexToString());
}
