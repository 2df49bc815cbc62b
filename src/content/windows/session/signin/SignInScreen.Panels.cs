/*
 * Builds the sheets that come up over the sign-in forms. Each method lays out one sheet through
 * Sheet and stores its controls in the controller that reads them, either the shared account
 * controller or one bound to that sheet. Build in the other part of the class calls them after it
 * has linked the controllers, which Validation and ResetPassword rely on when they copy
 * account.loginController. Sheets that Build adds as inactive are put away by ClosedBy, while the
 * hidden ones are left to methods of the controllers.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

static partial class SignInScreen
{
    const float SheetWidth = 420;

    /// <summary>A titled panel in the middle of the dimmed screen. The whole is named as its title.</summary>
    internal static SceneObject Sheet(string title, float width, params Elements rows) => Modal(
        Panel([Title(title), .. rows]).Padding(20).Gap(Theme.WindowPadding).Width(width))
        .Named(title);

    static SceneObject SavedAccounts(LoginControllerNew account, SaveAccountController saved)
    {
        // Each row carries both controllers, because its own Delete and Sign in actions are
        // methods of the row and have nothing else here to reach them through.
        SavedAccountInfo template = Template<SavedAccountInfo>(row =>
        {
            row.saveAccountController = saved;
            row.loginControllerNew = account;
            return ListRow(
                Column(
                    Label().Bold().OneLine().Into(out row.usernameField),
                    Caption().OneLine().Into(out row.passwordField)).Gap(0).Grow(),
                Button("Delete", row.DeleteAccount).Final(),
                PrimaryButton("Sign in", row.LoginAccount)).Named("Account");
        });
        // The notice and the pooled rows share one well, and saved receives both, so it can show
        // the notice when the list is empty.
        return Sheet(
            "Saved accounts",
            SheetWidth,
            Well(
                Label("No accounts are saved on this device.").Muted().Centered().MinHeight(48).Into(out saved.noAccountSaved),
                Rows().Pooling(out saved.rows, template)).Gap(0).Padding(Theme.TightGap),
            Actions(Button("Back", saved.Hide)));
    }

    static SceneObject ResetPassword(LoginControllerNew account) => Bound<ResetPasswordController>(reset =>
    {
        // Copied while the sheet is built, so account.loginController has to be set before this
        // runs.
        reset.loginController = account.loginController;
        reset.loginControllerNew = account;
        return Sheet(
            "Reset password",
            SheetWidth,
            Paragraph("We will send you a link with which to choose a new password."),
            Field("Email address").Height(FieldHeight).OnSubmit(_ => reset.Reset()).Into(out reset.resetPasswordEmailField),
            Actions(Button("Cancel", account.HideResetPassword), PrimaryButton("Send", reset.Reset))).With<FormFocus>();
    });

    /// <summary>
    /// This sheet has no controller of its own: the field goes to account, and submitting it does
    /// the same as Continue.
    /// </summary>
    static SceneObject ContactAddress(LoginControllerNew account) => Sheet(
        "Contact address",
        SheetWidth,
        Paragraph("Enter the email address at which we can reach you."),
        Field("Email address").Height(FieldHeight).OnSubmit(_ => account.UpdateEmailAddress()).Into(out account.updateEmailField),
        Actions(Button("Cancel", account.HideUpdateEmailAddress), PrimaryButton("Continue", account.UpdateEmailAddress)))
        .With<FormFocus>();

    /// <summary>
    /// Links the validation controller and account in both directions, so that account can reach it
    /// through validateEmail.
    /// </summary>
    static SceneObject Validation(LoginControllerNew account) => Bound<ValidateEmailController>(validation =>
    {
        validation.loginController = account.loginController;
        validation.loginControllerNew = account;
        account.validateEmail = validation;
        // Wraps an action so that polling stops first. Both ways out of the sheet go through it,
        // or the controller could go on polling for an address the player has left behind.
        Action Leaving(Action next) => () =>
        {
            validation.StopPolling();
            next();
        };

        return Sheet(
            "Confirm your email address",
            SheetWidth,
            Paragraph("Open the link in our email. The game then goes on by itself."),
            Well(Label().Named("Address").Bold().Centered().Into(out validation.emailAddress)),
            LinkButton(ValidateEmailController.ResendOffer, validation.ResendConfirmationEmail).Named("Resend")
                .Justified(Align.Center).Rich().Into(out validation.resendEmail),
            Actions(
                Button("Change address", Leaving(account.ShowUpdateEmailAddress)),
                Button("Cancel", Leaving(account.HideValidateEmailAddress))));
    });

    /// <summary>
    /// Continue starts disabled, and each change of a box calls CheckAgreeToggle, which has the
    /// three toggles and the button to work with.
    /// </summary>
    static SceneObject Consent(LoginControllerNew account) => Bound<UpdateTermsAndPrivacyController>(consent =>
    {
        // Builds one row and hands back its toggle. The Read link is switched off when no website
        // address is set, and the box stays usable without it.
        SceneObject Document(string name, Action open, out Toggle accepted)
        {
            SceneObject read = LinkButton("Read", open);
            read.Active = Deployment.Current.Links.Website != "";
            return Row(CheckBox(name, _ => consent.CheckAgreeToggle()).Grow().Into(out accepted), read);
        }

        SceneObject sheet = Sheet(
            "Before you play",
            SheetWidth,
            Paragraph("Please accept these documents."),
            Well(
                Document("Terms and Conditions", account.OpenTermsConditions, out consent.termsAndConditions),
                Document("Privacy Policy", account.OpenPrivacyPolicy, out consent.privacyPolicy),
                Document("End User Licence Agreement", account.OpenEULA, out consent.eula)),
            Actions(Button("Cancel"),
                PrimaryButton("Continue", account.UpdateTermsPolicy).Disabled().Into(out consent.continueButton)));
        // The toggles exist only once the rows above have been built, so they are copied to
        // account after the sheet and not before.
        account.termsAndConditionsToggle = consent.termsAndConditions;
        account.privacyPolicyToggle = consent.privacyPolicy;
        account.eulaToggle = consent.eula;
        return sheet.ClosedBy("Cancel", "Continue");
    });

    /// <summary>
    /// Only Back closes the sheet from here. Update just calls account, so a player who comes back
    /// from it can still find the sheet open.
    /// </summary>
    static SceneObject NewVersion(LoginControllerNew account) => Sheet(
        "A new version is out",
        SheetWidth,
        Paragraph("Update the game to keep playing."),
        Actions(Button("Back"), PrimaryButton("Update", account.UpdateApplication))).ClosedBy("Back");

    /// <summary>
    /// The two boxes are handed to account, which can read them in ContinueLogin. Cancel only hides
    /// the sheet and does not reset them.
    /// </summary>
    static SceneObject Tester(LoginControllerNew account) => Sheet(
        "Tester options",
        SheetWidth,
        Well(CheckBox("Test network").Into(out account.is_testnet), CheckBox("Test server").Into(out account.is_test_server)),
        Paragraph("Changing the server closes the game. Start it again afterwards.").Muted(),
        Actions(Button("Cancel"), PrimaryButton("Continue", account.ContinueLogin))).ClosedBy("Cancel", "Continue");

    /// <summary>
    /// Finds each button by its name, which is its text, and adds a click that deactivates the
    /// sheet. A button whose text changes has to change in this list too.
    /// </summary>
    static SceneObject ClosedBy(this SceneObject sheet, params string[] buttons)
    {
        foreach (string button in buttons)
            sheet.Part(button).OnClick(() => sheet.Active = false);
        return sheet;
    }
}
