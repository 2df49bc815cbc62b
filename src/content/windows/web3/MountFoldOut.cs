/*
 * Builds a square button and the hidden row that it unfolds, both driven by one NFTManager. The
 * manager is created first, because the builders fill its lists and fields, and it joins the row
 * only at the end.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The button among the HUD's switches that unfolds the NFT mounts and pets.</summary>
static class MountFoldOut
{
    /// <summary>
    /// The row is pinned the button's own height plus a small gap above the bottom edge, so it
    /// clears the button.
    /// </summary>
    public static SceneObject Build(float size)
    {
        var panel = new NFTManager();
        SceneObject row = Glass(Row([
                .. Repeat(NFTManager.NFT_ABILITIES.Count, index => Companion(panel, index)),
                Caption("Your wallet holds no mount or pet.").Colored(Theme.Text).OneLine().Into(out panel.emptyNote),
            ]).Gap(Theme.TightGap))
            .Named("Mounts").Padding(Theme.TightGap).Hidden().Pinned(Anchor.BottomRight, y: size + Theme.TightGap);
        SceneObject arrow = Button(panel.Toggle, Icon(Portraits.Horse, size - Theme.Gap)).Size(size, size).Padding(0)
            .Named("Mounts button").Hint("NFT mounts and pets")
            .With(
                Picture(Shapes.Disc, Theme.Panel).Size(16, 16).Pinned(Anchor.BottomLeft, 1, 1)
                    .With(Glyph(Glyphs.Down, 14).Pinned(Anchor.Center).Into(out panel.toggleButton)),
                RedDot().Into(out panel.redDot));
        return Stack(arrow, row.Add(panel).Owner).Named("Mount fold-out");
    }

    /// <summary>
    /// Icons and buttons are appended in index order, so the same index finds a companion in
    /// nftAbilities, nftButtons and Companions.All. The icon lets the pointer through, or it would
    /// catch the clicks meant for its button.
    /// </summary>
    static SceneObject Companion(NFTManager panel, int index)
    {
        string name = Companions.All[index].Name;
        SceneObject icon = IconTemplates.Build().AddTo(panel.nftAbilities).Set<CanvasGroup>(group => group.BlocksPointer = false);
        return Button(() => panel.ActivateNFT(index)).With(icon).Padding(0).Named(name).Hint(name).AddTo(panel.nftButtons);
    }
}
