/*
 * Turns the name and JSON body of a call into the object that goes back as its data. Answer tries
 * AnswerAnybody first; a null from it means that the call needs a ticket, and AnswerUser then gets
 * the ticket's holder. A failed Require throws a RefusalException, which Answer turns into an
 * error reply. Calls that alter a signed-in user run inside Change, which saves the users
 * afterwards, while Register saves for itself.
 */
using System.Net.Mail;
using System.Text.Json.Nodes;
using static Vorlesk.StandIn.ServiceRefusal;

namespace Vorlesk.StandIn;

public sealed partial class ServicesServer
{
    const string NewsletterCurrency = "NL";
    const int ShortestName = 3;
    const int LongestName = 20;
    const int ShortestPassword = 6;

    /// <summary>
    /// The data of an answer that has nothing to tell; it is serialized as an empty object.
    /// </summary>
    static readonly object nothing = new();

    /// <summary>
    /// Throws instead of returning a result, so the lines after a call may rely on the condition.
    /// The message reaches the client as errorMessage.
    /// </summary>
    static void Require(bool holds, ServiceRefusal otherwise, string message)
    {
        if (!holds)
            throw new RefusalException(otherwise, message);
    }

    /// <summary>The calls that need no ticket; none for any other.</summary>
    object? AnswerAnybody(string call, JsonObject request)
    {
        // The lookups wait inside lambdas, so that none runs before the title has been checked and
        // MakeIfMeant has been called.
        Func<object>? answer = call switch
        {
            "LoginWithPlayFab" => () => SignIn(Users.Named(Text(request, "Username")), Text(request, "Password")),
            "LoginWithEmailAddress" => () => SignIn(Users.WithEmail(Text(request, "Email")), Text(request, "Password")),
            "RegisterPlayFabUser" => () => Register(Text(request, "Username"), Text(request, "Email"), Text(request, "Password")),

            // Whether the address has an account is nobody's business.
            "SendAccountRecoveryEmail" => () => nothing,
            _ => null,
        };
        // Null sends Answer on to AnswerUser, so the title id is checked only for the calls listed
        // above.
        if (answer is null)
            return null;
        Require(Text(request, "TitleId") == TitleId, InvalidTitleId, "Invalid title id");
        // The answer runs after this, so its search of Users also finds an account added here.
        DemoAccount.MakeIfMeant(Text(request, "Username"), Text(request, "Email"), Users, world);
        return answer();
    }

    /// <summary>
    /// The user is whoever holds the session ticket, not someone the body names. GetUserData wraps
    /// each value in an object: an entry "a" with the text "5" goes out as {"a":{"Value":"5"}}.
    /// </summary>
    object AnswerUser(string call, JsonObject request, ServiceUser user) => call switch
    {
        "GetPlayerProfile" => new { PlayerProfile = new { user.DisplayName, ContactEmailAddresses = ContactsOf(user) } },
        "GetTitleData" => new { Data = TitleData },
        "GetUserData" => new { Data = user.Data.ToDictionary(entry => entry.Key, entry => new { entry.Value }) },
        "GetUserInventory" => InventoryOf(user),
        "GetCatalogItems" => new { Catalog = Catalogue(Text(request, "CatalogVersion")) },
        "PurchaseItem" => Change(() => Purchase(user, request)),
        "RedeemCoupon" => throw new RefusalException(InvalidParams, "There is no such coupon"),
        "AddOrUpdateContactEmail" => Change(() => SetContact(user, Text(request, "EmailAddress"))),
        "UpdateUserTitleDisplayName" => Change(() => user.DisplayName = Text(request, "DisplayName")),
        "UpdateUserData" => Change(() => SetData(user, request["Data"]?.AsObject() ?? [])),
        "ExecuteCloudScript" => Change(() => RunScript(user, Text(request, "FunctionName"), request["FunctionParameter"])),
        _ => throw new RefusalException(InvalidParams, "There is no such call"),
    };

    /// <summary>
    /// An exception in the change skips the save and goes on to Answer.
    /// </summary>
    object Change(Action change)
    {
        change();
        Users.Save();
        return nothing;
    }

    /// <summary>
    /// The order decides what a caller learns: an unknown user is reported before the password is
    /// looked at, and a ban only to someone who gave the right password.
    /// </summary>
    object SignIn(ServiceUser? user, string password)
    {
        Require(user is not null, AccountNotFound, "User not found");
        Require(user!.Password.Matches(password), InvalidUsernameOrPassword, "Invalid username or password");
        Require(!user.IsBanned, AccountBanned, "The account is banned");
        return SessionOf(user);
    }

    /// <summary>
    /// The first rule that fails decides the refusal, and the user is added only once all of them
    /// hold.
    /// </summary>
    object Register(string name, string email, string password)
    {
        // Both limits are allowed: "abc" passes, "ab" is too short, and "a_b" fails for its
        // underscore.
        bool isName = name.Length is >= ShortestName and <= LongestName && name.All(char.IsAsciiLetterOrDigit);
        Require(isName, InvalidUsername, "Invalid username");
        Require(password.Length >= ShortestPassword, InvalidPassword, "Invalid password");
        Require(MailAddress.TryCreate(email, out _), InvalidParams, "Invalid email address");
        Require(Users.Named(name) is null, UsernameNotAvailable, "Username not available");
        Require(Users.WithEmail(email) is null, EmailAddressNotAvailable, "Email address not available");
        ServiceUser user = Users.Add(name, email, password);
        Users.Save();
        return SessionOf(user);
    }

    /// <summary>
    /// The ticket goes out as hexadecimal text, which the client sends back in the X-Authorization
    /// header for HolderOf to look up.
    /// </summary>
    object SessionOf(ServiceUser user)
    {
        LastSignedIn = user;
        return new { SessionTicket = Convert.ToHexString(tickets.Issue(user)), Username = user.Name };
    }

    object[] ContactsOf(ServiceUser user)
    {
        // No timer confirms an address; the status is worked out at each reading. With a delay of
        // 4 seconds, an address set at 12:00:00 is Pending until 12:00:04 and Confirmed from then
        // on.
        string status = user.ConfirmedAt <= world.WallClock ? "Confirmed" : "Pending";
        return user.ContactEmail is null ? [] : [new { EmailAddress = user.ContactEmail, VerificationStatus = status }];
    }

    /// <summary>
    /// Setting an address starts the wait anew, even if it is the same address.
    /// </summary>
    void SetContact(ServiceUser user, string address)
    {
        user.ContactEmail = address;
        user.ConfirmedAt = world.WallClock + ConfirmationDelay;
    }

    /// <summary>
    /// Merges into what is stored: keys that the request leaves out keep their values, and a JSON
    /// null is stored as empty text.
    /// </summary>
    static void SetData(ServiceUser user, JsonObject data)
    {
        foreach ((string key, _) in data)
            user.Data[key] = Text(data, key);
    }

    static void RunScript(ServiceUser user, string function, JsonNode? parameter)
    {
        switch (function)
        {
            case "SaveUserDataIfNotExistNewMain":
                // TryAdd keeps the first value, so a repeated call changes nothing. The same holds
                // for the referral code below.
                user.Data.TryAdd("user_id3", Text(parameter, "userId"));
                user.Data.TryAdd("username2", Text(parameter, "username"));
                break;
            case "subscribeToNewsletter" or "unsubscribeFromNewsletter":
                // The subscription is held as a currency balance of 1 or 0, so the client sees it
                // in the answer to GetUserInventory.
                user.VirtualCurrency[NewsletterCurrency] = function == "subscribeToNewsletter" ? 1 : 0;
                break;
            case "addReferralCode":
                user.Data.TryAdd("referral_code", Text(parameter, "referralCode"));
                break;
            // Accepted without any effect on the user, where an unknown function would be refused.
            case "sendConfirmationEmail":
                break;
            default:
                throw new RefusalException(InvalidParams, $"There is no function named {function}");
        }
    }
}
