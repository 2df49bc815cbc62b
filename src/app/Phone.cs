/*
 * Draws the make-believe wallet as a phone in the corner of the screen and passes the player's
 * clicks on to it. Start builds one canvas that outlives scene changes, and Layout fills the
 * fields that OnUpdate writes to. The wallet raises no event here: OnUpdate reads its state anew
 * each frame and chooses between the home page and the question page. Answers, scans and account
 * changes go straight to the wallet, and their effect shows at the next update.
 */
using Vorlesk.Content;
using Vorlesk.StandIn;
using Zuvan;
using static Vorlesk.Content.Kit;

namespace Vorlesk;

/// <summary>
/// The face of the stand-in's wallet, shown while the wallet window is open or a question waits. It is the only thing that sees
/// both the game's screen and the wallet, as a player with a real phone would.
/// </summary>
public sealed class Phone : Component
{
    const float Width = 232, Height = 400;

    MakeBelieveWallet wallet = null!;
    SceneObject body = null!, questionPage = null!, homePage = null!;
    Label accountName = null!, address = null!, status = null!, title = null!, details = null!;
    PhoneQuestion? shown;

    /// <summary>
    /// Null unless the wallet window is showing, so a code left from an earlier opening can't be
    /// scanned.
    /// </summary>
    static Texture? CodeOnScreen => UGUIWalletConnect.Instance is { showing: true } window ? window.qrCode.Texture : null;

    /// <summary>It stays for the whole run.</summary>
    public static void Start(MakeBelieveWallet wallet)
    {
        SceneObject canvas = Bound<Phone>(phone =>
        {
            // This has to come before Layout, which binds handlers such as wallet.SwitchAccount to
            // the wallet at once and would fail on null.
            phone.wallet = wallet;
            return ScreenCanvas("Phone", phone.Layout()).With<WindowHolder>()
                .Set<Canvas>(top => top.Order = WalletWindows.OverlayOrder + 1);
        });
        canvas.Spawn().KeepAcrossScenes();
    }

    protected override void OnCreate() => Singleton<Phone>.Instance = this;

    protected override void OnUpdate()
    {
        PhoneQuestion? question = wallet.Waiting;
        // A waiting question brings up the phone even when the game's wallet window is closed.
        body.Active = question is not null || UGUIWalletConnect.Instance is { showing: true };
        if (!body.Active)
            return;
        questionPage.Active = question is not null;
        homePage.Active = question is null;

        // Without a session the address is null and no account matches. The connected account need
        // not be the selected one, so the name above and the status below can differ.
        WalletAccount? connected = wallet.Accounts.FirstOrDefault(account => account.Address == wallet.Session?.Address);
        accountName.Text = wallet.Selected.Name;
        address.Text = UGUIWalletConnect.Shortened(wallet.Selected.Address);
        status.Text = connected is null
            ? "Not connected. Scan the game's code."
            : $"The game is connected to the {connected.Name.ToLower()}.";
        // The texts are written once per question, not in each frame.
        if (question is not null && question != shown)
        {
            title.Text = question.Title;
            details.Text = string.Join('\n', question.Details.Select(line => $"{line.Caption}: {line.Value}"));
        }

        // Null is remembered too, so the next question counts as new after the home page has been
        // shown.
        shown = question;
    }

    void Scan()
    {
        // The code is looked up again at the click, as the window may have closed since the button
        // was last usable.
        if (CodeOnScreen is { } code)
            wallet.Scan(code);
    }

    /// <summary>
    /// Both pages grow into the same space, which works because OnUpdate keeps just one of them
    /// active. The body starts inactive and appears at the first update that has a reason for it.
    /// </summary>
    SceneObject Layout() => Panel(
            Picture(Shapes.Strip, Theme.Line).Size(56, 5).AlignSelf(Align.Center),
            Heading("Make-believe wallet").Centered(),
            Caption("Nothing here is real money.").Centered(),
            Card(
                Row(
                    Label().Bold().Grow().Into(out accountName),
                    GlyphButton(Glyphs.Refresh, wallet.SwitchAccount).Named("Switch account")),
                Caption().OneLine().Into(out address)).Gap(2),
            Column(
                Paragraph().Muted().Grow().Into(out status),
                // Scan lies where Approve does, so that a double click on that one does not disconnect.
                Button("Disconnect", wallet.Disconnect).UsableWhile(() => wallet.Session is not null),
                PrimaryButton("Scan", Scan).UsableWhile(() => CodeOnScreen is not null)).Grow().Into(out homePage),
            Column(
                Well(Label().Bold().Into(out title), Paragraph().Named("Details").Into(out details)).Grow(),
                EvenRow(Button("Reject", () => wallet.Answer(false)), PrimaryButton("Approve", () => wallet.Answer(true))))
                .Grow().Into(out questionPage),
            Picture(Shapes.Strip, Theme.Muted).Size(88, 4).AlignSelf(Align.Center))
        .Named("Phone body").Set<Image>(face => face.Color = Theme.Well).Size(Width, Height)
        .Pinned(Anchor.TopRight, -Theme.Gap, -Theme.Gap).Inactive().Into(out body);
}
