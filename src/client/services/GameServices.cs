namespace Zuvan;

/// <summary>
/// The game-services back end, which keeps the accounts and their data. Each call returns at once, and one of its two callbacks
/// runs on the main thread in a later frame, unless that belongs to a component that has been destroyed by then, or another
/// sign-in has begun.
/// </summary>
public static partial class GameServices
{
    public static string TitleId => Deployment.Current.Services.TitleId;

    public static bool IsSignedIn => Session.Ticket is not null;

    public static void LoginWithPlayFab(
        string username, string password, Action<SignInResult> done, Action<ServiceError> failed) =>
        SignIn(nameof(LoginWithPlayFab), new { TitleId, Username = username, Password = password }, done, failed);

    public static void LoginWithEmailAddress(
        string email, string password, Action<SignInResult> done, Action<ServiceError> failed) =>
        SignIn(nameof(LoginWithEmailAddress), new { TitleId, Email = email, Password = password }, done, failed);

    /// <summary>The new account is signed in.</summary>
    public static void RegisterPlayFabUser(
        string username, string email, string password, Action<SignInResult> done, Action<ServiceError> failed) =>
        SignIn(
            nameof(RegisterPlayFabUser), new { TitleId, Username = username, Email = email, Password = password }, done, failed);

    public static void ForgetAllCredentials() => Session.Ticket = null;

    public static void SendAccountRecoveryEmail(string email, string templateId, Action? done, Action<ServiceError> failed) =>
        Call(
            nameof(SendAccountRecoveryEmail), new { TitleId, Email = email, EmailTemplateId = templateId }, done, failed,
            outlivesSignIn: true);

    /// <summary>Asks for the profile with its contact addresses.</summary>
    public static void GetPlayerProfile(Action<ProfileResult> done, Action<ServiceError> failed) =>
        Call(nameof(GetPlayerProfile), new { ProfileConstraints = new { ShowContactEmailAddresses = true } }, done, failed);

    public static void AddOrUpdateContactEmail(string address, Action? done, Action<ServiceError> failed) =>
        Call(nameof(AddOrUpdateContactEmail), new { EmailAddress = address }, done, failed);

    public static void UpdateUserTitleDisplayName(string name, Action? done, Action<ServiceError> failed) =>
        Call(nameof(UpdateUserTitleDisplayName), new { DisplayName = name }, done, failed);

    public static void GetTitleData(Action<TitleDataResult> done, Action<ServiceError> failed) =>
        Call(nameof(GetTitleData), new { }, done, failed);

    /// <summary>Asks for every key.</summary>
    public static void GetUserData(Action<UserDataResult> done, Action<ServiceError> failed) =>
        Call(nameof(GetUserData), new { Keys = Array.Empty<string>() }, done, failed);

    /// <summary>Sets these keys, and leaves the others as they are.</summary>
    public static void UpdateUserData(Dictionary<string, string> data, Action? done, Action<ServiceError> failed) =>
        Call(nameof(UpdateUserData), new { Data = data }, done, failed);

    public static void GetUserInventory(Action<UserInventoryResult> done, Action<ServiceError> failed) =>
        Call(nameof(GetUserInventory), new { }, done, failed);

    public static void GetCatalogItems(string catalogVersion, Action<CatalogResult> done, Action<ServiceError> failed) =>
        Call(nameof(GetCatalogItems), new { CatalogVersion = catalogVersion }, done, failed);

    /// <summary>The back end refuses a price that is not its own. One of the callbacks runs whoever has signed in since.</summary>
    public static void PurchaseItem(string itemId, string currency, uint price, Action? done, Action<ServiceError> failed) =>
        Call(
            nameof(PurchaseItem), new { ItemId = itemId, VirtualCurrency = currency, Price = price }, done, failed,
            outlivesSignIn: true);

    public static void RedeemCoupon(string code, Action? done, Action<ServiceError> failed) =>
        Call(nameof(RedeemCoupon), new { CouponCode = code }, done, failed);

    /// <summary>The parameter travels as a JSON object. A script that throws counts as a failure.</summary>
    public static void ExecuteCloudScript(
        string function, object parameter, Action? done, Action<ServiceError> failed, bool generateEvent = false) =>
        Call<ScriptResult>(
            nameof(ExecuteCloudScript),
            new { FunctionName = function, FunctionParameter = parameter, GeneratePlayStreamEvent = generateEvent },
            result =>
            {
                if (result.Error is { } thrown)
                    Deliver(failed, new ServiceError(nameof(ExecuteCloudScript), ServiceErrorCode.Unknown, thrown.Message));
                else if (done.Alive)
                    done();
            },
            failed);

    // The ticket of an earlier account must not outlive a failed attempt at another.
    static void SignIn(string call, object request, Action<SignInResult> done, Action<ServiceError> failed)
    {
        ForgetAllCredentials();
        Session.SignIns++;
        Call<SignInResult>(call, request, result =>
        {
            Session.Ticket = result.SessionTicket;
            Deliver(done, result);
        }, failed);
    }
}
