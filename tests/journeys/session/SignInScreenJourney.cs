/*
 * Gives the sign-in journeys their screen, a ready user and the steps to sign in and answer a
 * dialogue. SignInAs calls OpenScreen itself, so a test opens the screen separately only to act
 * before signing in or to adjust the deployment. A user has to be added with KnownUser before a
 * sign-in can succeed with it.
 */
namespace Vorlesk.Journeys;

/// <summary>The steps that journeys through the sign-in screen share.</summary>
public abstract class SignInScreenJourney : GameJourney
{
    protected const string Email = "ysolde@example.org";

    protected ServicesServer Services => StandIn.Services;

    protected string Dialog => Player.TextOf("Dialog > Message");

    protected void OpenScreen(Func<Deployment, Deployment>? adjust = null)
    {
        Launch(adjust);
        Step(2);
        // Journeys type without clicking a field first, so something must have the focus before
        // they go on.
        Player.WaitUntil(() => UiEvents.Selected is not null);
    }

    /// <summary>Confirmed, with the documents accepted, and with no game account yet.</summary>
    protected ServiceUser KnownUser(string name = AccountName)
    {
        ServiceUser user = Services.Users.Add(name, $"{name}@example.org", Password);
        user.ContactEmail = user.Email;
        user.ConfirmedAt = DateTimeOffset.UnixEpoch;
        user.Data["terms_conditions_version"] = user.Data["privacy_policy_version"] = user.Data["eula_version"] = "1";
        return user;
    }

    protected void SignInAs(string name = AccountName, string password = Password)
    {
        OpenScreen();
        Player.Fill("Login form > Username or email", name);
        Player.Fill("Login form > Password", password);
        Player.Click("Login form > Sign in");
    }

    protected void Dismiss(string message)
    {
        // Part of the message is enough. The text is read anew on each try, so an earlier message
        // does not end the wait.
        Player.WaitUntil(() => Dialog.Contains(message), $"the dialog says \"{message}\"");
        Player.Click("Dialog > OK");
    }
}
