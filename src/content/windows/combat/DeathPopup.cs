using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>It has no close button: the only ways out are the ways back to life.</summary>
static class DeathPopup
{
    /// <summary>Before all other windows, also one that is pressed or opened later, but behind the menus and questions.</summary>
    const int Order = 1;

    public static SceneObject Build() => Bound<UGUIDeathPopup>(popup => Panel(
        Title("You have died").Centered().Colored(Theme.Bad),
        Paragraph("Return to safety, rise where you fell, or walk back to your body as a spirit.").Centered().Muted(),
        PrimaryButton("Release", popup.ReleaseClicked).Final(),
        Button("Release here", () => popup.ReleaseClicked(releaseHere: true)).Final()
            .Into(out popup.releaseHereButton).Into(out popup.releaseHereLabel),
        Button("Release to spirit", popup.ReleaseToSpiritClicked).Final())
        .Named("Death popup").Padding(2 * Theme.Gap).Pinned(Anchor.Center).Width(300).Hidden())
        .With<Canvas>(canvas => canvas.Order = Order);
}
