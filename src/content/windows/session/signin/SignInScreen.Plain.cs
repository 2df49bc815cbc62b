/*
 * Builds a login and a register form that work with LoginController alone. Their fields pass text
 * to its setters, where the main forms store the fields themselves in the account controller.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

// The forms that go straight to the account server. They stay hidden, because this game signs in through the game services.
static partial class SignInScreen
{
    /// <summary>
    /// Uses the same name and password setters as the register form, so both forms write to the
    /// same values in login.
    /// </summary>
    static SceneObject PlainLoginForm(LoginController login) => Form(
        "Plain login form",
        Title("Welcome back"),
        Field("Username", login.SetUserName).Height(FieldHeight),
        PasswordField("Password", login.SetPassword).Height(FieldHeight),
        MainButton("Sign in", login.Login),
        Button("Create account", login.ShowRegisterPanel).Height(FieldHeight));

    /// <summary>
    /// The repeated entries have setters of their own, and nothing is compared here: that is left
    /// to login.
    /// </summary>
    static SceneObject PlainRegisterForm(LoginController login) => Form(
        "Plain register form",
        Title("Create account"),
        Field("Username", login.SetUserName).Height(FieldHeight),
        PasswordField("Password", login.SetPassword).Height(FieldHeight),
        PasswordField("Repeat password", login.SetPassword2).Height(FieldHeight),
        Field("Email address", login.SetEmail).Height(FieldHeight),
        Field("Repeat email address", login.SetEmail2).Height(FieldHeight),
        Row(
            Button("Back", login.CancelRegistration).Height(Theme.TitleBarHeight),
            MainButton("Register", login.Register).Grow()));
}
