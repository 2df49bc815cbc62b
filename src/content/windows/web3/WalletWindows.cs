/*
 * Builds the wallet window, the transaction window, the signature overlay and the toast as one
 * template, which Web3Canvas holds. The windows share one canvas, and the overlay and toast share
 * a higher one. Components on the parts decide what shows, while animators play the graphs of
 * Web3Motion on the child that bears its target name. AddTo only binds the menu entry to the
 * wallet window.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>
/// The wallet and transaction windows, the signature overlay and the toast, on canvases that outlive the scenes.
/// </summary>
public static class WalletWindows
{
    /// <summary>The overlay lies over every window, and the toast over the overlay.</summary>
    public const int OverlayOrder = 1100;

    /// <summary>
    /// One below the front order, so whatever uses that order still lies over these windows.
    /// </summary>
    const int WindowsOrder = WorldInterface.FrontOrder - 1;
    const float CodeSize = 260, ToastFromTop = 140;

    /// <summary>
    /// Shared by the spinner and the transaction's sign, so both show the same ring while something
    /// is under way.
    /// </summary>
    static readonly Sprite waiting = Glyphs.Lines("Waiting", "M8 2.5A5.5 5.5 0 1 1 2.5 8");

    public static SceneObject Host() =>
        new SceneObject("Web3Canvas").With<Web3Canvas>(host => host.template = Canvases().AsTemplate());

    /// <summary>
    /// The instance is looked up on each click, because the wallet window is not built here.
    /// Without one, the click does nothing.
    /// </summary>
    public static void AddTo(WorldInterface ui) => ui.Menu.Bind(MenuEntry.Wallet, () => UGUIWalletConnect.Instance?.Toggle());

    /// <summary>A ring that turns for as long as it shows.</summary>
    public static SceneObject Spinner(float size = 24) => Element("Spinner").Size(size, size)
        .With(Icon(waiting, size).Named(Web3Motion.Target).Colored(Theme.Accent))
        .With<Animator>(animator => animator.Graph = Web3Motion.Spin);

    /// <summary>
    /// The chain and epoch components sit on the root, above both canvases, so hiding a window does
    /// not switch them off.
    /// </summary>
    static SceneObject Canvases() => new SceneObject("Web3").With<MultiversxAPI>().With<EpochManager>().With(
        ScreenCanvas("Web3 windows", Wallet(), Transaction()).Set<Canvas>(canvas => canvas.Order = WindowsOrder)
            .With<WindowHolder>(),
        ScreenCanvas("Web3 overlays", Overlay(), Toast()).Set<Canvas>(canvas => canvas.Order = OverlayOrder));

    /// <summary>At the edge, because no other window can be brought in front of it.</summary>
    static SceneObject Wallet() => Window<UGUIWalletConnect>("Wallet", Size(340), wallet => Column(
        Paragraph("This copy of the game is not set up for a chain, so no wallet can be linked.")
            .Into(out wallet.unavailablePanel),
        Column(
            Paragraph("The wallet service has turned the game away. Check this computer's clock."),
            Actions(Button("Try again", wallet.Connect))).Into(out wallet.refusedPanel),
        Pairing(wallet).Into(out wallet.pairingPanel),
        Connected(wallet).Into(out wallet.connectedPanel))).Pinned(Anchor.Left, Theme.Gap);

    /// <summary>
    /// The picture hides while it has no image, so the empty square can show the connecting row in
    /// its middle. New code calls the same Connect as the refused panel's Try again.
    /// </summary>
    static SceneObject Pairing(UGUIWalletConnect wallet) => Column(
        Paragraph("Scan this code with your MultiversX wallet."),
        Element("Code").Size(CodeSize, CodeSize).AlignSelf(Align.Center).Sunken().With(
            Picture().Named("QR code").Filling().Set<Image>(image => image.HidesWhenEmpty = true).Into(out wallet.qrCode),
            Row(Spinner(), Label("Connecting...").Muted()).Pinned(Anchor.Center).Into(out wallet.loadingPanel)),
        Footer("Show it to nobody else.", Button("New code", wallet.Connect)));

    /// <summary>
    /// Connect and ConnectWallet are different steps: the first asks for a pairing code, and the
    /// second is what the ownership button calls once a wallet is connected.
    /// </summary>
    static SceneObject Connected(UGUIWalletConnect wallet) => Column(
        Well(
            Row(Glyph(Glyphs.Check).Colored(Theme.Good), Heading("Connected")),
            Label().Named("Address").Into(out wallet.addressDisplay)),
        Caption("An account is linked to one wallet for good. Checking ownership costs nothing."),
        Actions(
            Button("Disconnect", wallet.Disconnect).Final(),
            PrimaryButton("Check ownership", wallet.ConnectWallet).Into(out wallet.checkOwnershipButton)));

    /// <summary>Over the chat's lines, where it lies on no button of the window that the transaction was begun in.</summary>
    static SceneObject Transaction() => Window<TransactionProcess>("Transaction", Size(348), window =>
    {
        // The title is part of the window's frame, so it is taken from the owner. The three
        // colours and sprites below are the looks that the component chooses from as the
        // transaction goes on.
        window.Owner.Into("Title", out window.title);
        window.fail = Theme.Bad;
        window.processing = Theme.Mana;
        window.complete = Theme.Good;
        window.fail_sprite = Glyphs.Close;
        window.processing_sprite = waiting;
        window.complete_sprite = Glyphs.Check;
        // The animator sits on the disc and moves only the child named Web3Motion.Target, so the
        // sign turns while the disc stands still. Under another name the clips would not find it.
        return Column(
            Row(
                Picture(Shapes.Disc).Size(40, 40).Into(out window.background_icon)
                    .With(Icon(waiting).Named(Web3Motion.Target).Into(out window.icon))
                    .With<Animator>(animator => animator.Graph = Web3Motion.Outcome).Into(out window.icon_anim),
                TwoLines(Label().Into(out window.info), Caption().OneLine().Into(out window.hash_display)),
                SmallButton("Explorer", window.OpenLink)),
            Paragraph().Named("Error").Colored(Theme.Bad).Into(out window.error_display),
            Track(Theme.Mana, height: 6).Into(out window.sliderParent).Into("Fill", out window.slider));
    }).Pinned(Anchor.BottomLeft, Theme.Gap, ChatWindow.FooterHeight + 2 * Theme.Gap);

    /// <summary>
    /// Starts hidden, and nothing is stored in the component, so WaitForSignature needs only to
    /// show and hide the whole.
    /// </summary>
    static SceneObject Overlay() => Bound<WaitForSignature>(_ => Modal(Panel(
            Row(Spinner(), Title("Waiting for your signature")),
            Label("Approve or reject the request in your wallet.").Muted()).Padding(20))
        .Named("Signature overlay").Hidden());

    /// <summary>
    /// The outer element fills the canvas and carries the animator, while the panel inside has the
    /// target name and is faded. Clicks pass through the panel, so a message does not block what
    /// lies below it. It hangs 140 below the top edge.
    /// </summary>
    static SceneObject Toast() => Bound<Toast>(toast => Element("Toast").Filling()
        .With(Panel(Paragraph().Centered().MaxWidth(520).Into(out toast.text_display))
            .Named(Web3Motion.Target).ClickThrough().Hidden().Pinned(Anchor.Top, y: -ToastFromTop))
        .With<Animator>(animator => animator.Graph = Web3Motion.Toast).Into(out toast.anim));
}
