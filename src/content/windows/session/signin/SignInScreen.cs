/*
 * Assembles the sign-in screen and wires its controllers together. Build adds the controllers,
 * links them, and then creates every form and sheet, each of which stores its controls in the
 * controllers through out arguments. That makes the order matter: links come before the forms that
 * follow them, and fields are shared only after the forms exist. The forms share one place at the
 * left through Form, so the controllers show one at a time.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The first screen: the title and the account forms at the left, and the panels that come up over them.</summary>
static partial class SignInScreen
{
    const float Margin = 64;
    const float FormWidth = 344;
    const float FormTop = 232;
    const float FieldHeight = 36;

    /// <summary>
    /// Returns the finished screen with the login form showing and the other forms and sheets
    /// hidden or inactive.
    /// </summary>
    public static SceneObject Build()
    {
        SceneObject screen = Element("Sign-in screen").Filling();
        LoginController login = screen.Add<LoginController>();
        LoginControllerNew account = screen.Add<LoginControllerNew>();
        SaveAccountController saved = screen.Add<SaveAccountController>();
        // These links have to stand before the forms are built. LoginForm stores its toggle
        // through account.loginController and would fail on null.
        login.loginControllerNew = account;
        account.loginController = login;
        saved.loginController = login;
        login.CharacterScene = CharacterScene.Name;
        // Set before the children are listed, because the same object is added to the screen and
        // passed to the sound button in Pages.
        login.musicObject = SoundSwitch.Music();

        VersionSettings versions = Deployment.Current.Versions;
        account.gameVersion = versions.Current;
        account.oldGameVersion = versions.Previous;
        account.skipVersionCheck = [.. versions.Testers];

        // Runs from back to front: the veil lies behind the title and forms, the sheets come over
        // them, and the popup is last so that it can cover a sheet.
        screen.With(
            login.musicObject,
            Veil(),
            GameTitle.Build().Width(FormWidth).Pinned(Anchor.TopLeft, Margin, -36),
            Caption($"v{versions.Current}").Pinned(Anchor.BottomLeft, 2 * Theme.Gap, Theme.WindowPadding),
            Pages(account, screen.Add<UGUIUrl>(), login.musicObject),
            LoginForm(account, saved).Into(out account.loginPanel),
            RegisterForm(account).Hidden().Into(out account.registerPanel),
            PlainLoginForm(login).Inactive().Into(out login.loginPanel),
            PlainRegisterForm(login).Inactive().Into(out login.registerPanel),
            Languages(account).Into(out account.languagePanelAnimator),
            SavedAccounts(account, saved).Hidden().Into(out saved.canvasGroup),
            ResetPassword(account).Hidden().Into(out account.resetPassword),
            ContactAddress(account).Hidden().Into(out account.updateEmailAddress),
            Validation(account).Hidden().Into(out account.validateEmailAddress),
            Consent(account).Inactive().Into(out account.termsAndConditionsPanel),
            NewVersion(account).Inactive().Into(out account.newVersionPanel),
            Tester(account).Inactive().Into(out account.test_panel),
            Dialogs.Popup(login.HideDialog).Into(out login.dialogPanel));

        // All three controllers point to the same two inputs, so an account picked from the saved
        // ones can fill the fields that login reads. LoginForm has only just created them, so this
        // cannot move above the list.
        login.userField = saved.loginUsernameField = account.loginUsernameField;
        login.passField = saved.loginPasswordField = account.loginPasswordField;
        return screen.Translated();
    }

    /// <summary>
    /// Needs account.loginController, since the Remember me toggle is stored there and not in
    /// account.
    /// </summary>
    static SceneObject LoginForm(LoginControllerNew account, SaveAccountController saved) => Form(
        "Login form",
        Title("Welcome back"),
        Field("Username or email").Height(FieldHeight).Into(out account.loginUsernameField),
        PasswordField("Password").Height(FieldHeight).Into(out account.loginPasswordField),
        Row(
            CheckBox("Remember me", _ => account.loginController.ToggleSave()).Grow()
                .Into(out account.loginController.savePassToggle),
            LinkButton("Forgot password?", account.ShowResetPassword).FontSize(Theme.CaptionSize)),
        MainButton("Sign in", account.Login),
        Button("Create account", account.ShowRegister).Height(FieldHeight),
        Divider(),
        Row(
            LinkButton("Saved accounts", saved.Show).FontSize(Theme.CaptionSize),
            Spacer(),
            LinkButton("Save this account", saved.SaveAccount).FontSize(Theme.CaptionSize)));

    static SceneObject RegisterForm(LoginControllerNew account)
    {
        // Gives a text field the common height and makes submitting it register, so the five
        // fields behave alike. It returns the field, which lets the caller store it.
        SceneObject Entry(SceneObject field) => field.Height(FieldHeight).OnSubmit(_ => account.Register());

        return Form(
            "Register form",
            Title("Create account"),
            Entry(Field("Username")).Into(out account.registerUsernameField),
            Entry(Field("Email address")).Into(out account.registerEmailField),
            Entry(PasswordField("Password")).Into(out account.registerPasswordField),
            Entry(PasswordField("Repeat password")).Into(out account.registerConfirmPasswordField),
            Entry(Field("Referral code (optional)")).Into(out account.registerReferralCodeField),
            CheckBox("Send me the newsletter").Into(out account.registerNewsletter),
            Row(Button("Back", account.ShowLogin).Height(Theme.TitleBarHeight), MainButton("Register", account.Register).Grow()));
    }

    /// <summary>
    /// Every form gets the same width and corner, so one replaces another without moving: left edge
    /// at 64, right edge at 64 + 344 = 408, top 232 below the screen's.
    /// </summary>
    static SceneObject Form(string name, params Elements rows) =>
        Panel(rows).Named(name).Padding(20).Gap(10).Width(FormWidth).Grouped().With<FormFocus>()
            .Pinned(Anchor.TopLeft, Margin, -FormTop);

    static SceneObject MainButton(string text, Action clicked) =>
        PrimaryButton(text, clicked).FontSize(Theme.TitleSize).Height(Theme.TitleBarHeight);

    /// <summary>Darkens the scenery behind the title and the form.</summary>
    static SceneObject Veil() => Picture(null, Theme.Well).Named("Veil").Along(Anchor.Left, 2 * FormWidth)
        .Set<Image>(veil => veil.Gradient = new(Color.White.WithAlpha(0.9f), Color.White.WithAlpha(0), Horizontal: true));

    /// <summary>
    /// A page whose address is empty gets no button. Sound, language and quit have no address to
    /// depend on and are always there.
    /// </summary>
    static SceneObject Pages(LoginControllerNew account, UGUIUrl outside, SceneObject music)
    {
        LinkSettings links = Deployment.Current.Links;
        (string Name, string Address, Action Open)[] pages =
        [
            ("Website", links.Website, account.OpenWebsite), ("Shop", links.Shop, outside.ClickShopWebPageUrl),
            ("Discord", links.Discord, account.OpenDiscord), ("Telegram", links.Telegram, account.OpenTelegram),
            ("Twitter", links.Twitter, account.OpenTwitter),
        ];
        return Row(
            [
                .. pages.Where(page => page.Address != "").Select(page => Button(page.Name, page.Open)),
                SoundSwitch.For(music, isLogin: true, (speaker, toggle) => IconButton(speaker, toggle)),
                Button(account.ShowLanguagePanel, Glyph(LanguagePicker.Globe), Label("Language").Bold().OneLine())
                    .Named("Language").Height(Theme.ControlHeight),
                Button("Quit", outside.ClickClose),
            ]).Named("Pages").Pinned(Anchor.BottomRight, -2 * Theme.Gap, 2 * Theme.Gap);
    }

    /// <summary>
    /// Built from two still poses, closed and open, which the animator graph chooses between by the
    /// "open" flag. The clips find the panel by its name, so Named has to use the same constant as
    /// Pose.
    /// </summary>
    static SceneObject Languages(LoginControllerNew account)
    {
        // Hides the method of the same name within this method.
        const string Sheet = "Languages";
        // The row of pages stands 2 gaps from the bottom and is a control high, so this leaves one
        // gap between the row and the panel.
        const float Above = Theme.ControlHeight + 3 * Theme.Gap;
        // With shown = 0 the panel sits one gap lower than with 1, so it rises as it opens. Usable
        // follows the alpha, because Outside fills the screen and would otherwise catch clicks
        // while unseen.
        static MotionClip Pose(string name, float shown) => ClipBuilder.Loop(name, 1)
            .Value("", AnimatedValue.Alpha, (0, shown))
            .Value("", AnimatedValue.Usable, (0, shown))
            .Value(Sheet, AnimatedValue.OffsetY, (0, Above - (1 - shown) * Theme.Gap));

        // A click anywhere outside the panel closes it, through the filling element that lies
        // behind.
        return Element("Language panel").Filling().Hidden()
            .With(
                Element("Outside").Filling().OnClick(account.HideLanguagePanel),
                Panel(Row(Title("Language").Grow(), GlyphButton(Glyphs.Close, account.HideLanguagePanel)), LanguagePicker.Build())
                    .Named(Sheet).Pinned(Anchor.BottomRight, -2 * Theme.Gap, Above))
            .With<Animator>(animator => animator.Graph =
                new GraphBuilder("Language panel").State(Pose("Closed", 0)).While(When.On("open"), Pose("Open", 1)));
    }
}
