/*
 * Builds the NFT badges and the action buttons of the item popup, and stores their parts in the
 * NftPanel that drives them. While a lockable button is made, a matching toggle goes into a second
 * grid, which becomes the lock panel. Changing a toggle calls the panel's ApplyLocks.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What the item popup has only for NFTs.</summary>
static class NftSection
{
    const float ButtonHeight = 36;

    /// <summary>
    /// The count and its icon share kvrPanel, so they can be hidden together while the badge stays.
    /// </summary>
    public static SceneObject Badges(NftPanel panel) => Row(
        Badge("NFT"),
        Spacer(),
        Row(Label().OneLine().Into(out panel.kvrCount), Icon(Icons.Named("Token"), 18))
            .Named("Staked").Gap(Theme.TightGap).Hint("Tokens staked, and the room for them").Into(out panel.kvrPanel));

    /// <summary>The buttons, under the marker that covers them. The panel of their locks takes their place.</summary>
    public static SceneObject Actions(NftPanel panel)
    {
        // This grid has to exist before the buttons, since building them fills it. It is placed in
        // the tree only at the end.
        SceneObject locks = ButtonGrid(Theme.SmallControlHeight);
        // Gives the button back unchanged, so it can be used right inside the list of buttons.
        // Arguments are evaluated from left to right, so the locks come in the order of their
        // buttons.
        SceneObject Lockable(SceneObject button, string type)
        {
            locks.With(Lock(panel, button, type));
            return button;
        }

        // The name has to be set before Lockable gets the button, because the lock takes its
        // caption from it. The price goes out as a label, for the panel to fill.
        SceneObject Paid(string text, Action clicked, string type, out Label price) => Lockable(
            Button(clicked, Column(
                    Label(text).Bold().Centered().OneLine(),
                    Caption().Colored(Theme.Accent).Centered().Into(out price)).Gap(0))
                .Named(text).Padding(new(Theme.TightGap, 0)),
            type);

        SceneObject buttons = ButtonGrid(
            ButtonHeight,
            PrimaryButton("Equip", panel.EquipNft).Into(out panel.equipNftButton),
            Paid("Upgrade", panel.UpgradeNft, "upgrade", out panel.upgradePrice).Into(out panel.upgradeButton),
            Paid("Add bonus", panel.AddBonusNft, "addBonus", out panel.addBonusPrice).Into(out panel.addBonusNftButton),
            Paid("Change bonus", panel.ChangeBonusNft, "changeBonus", out panel.changeBonusesPrice)
                .Into(out panel.changeBonusNftButton),
            Paid("Add crystal", panel.AddCrystalNft, "addCrystal", out panel.addCrystalPrice).Into(out panel.addCrystalButton),
            Paid("Change crystal", panel.ChangeCrystalNft, "changeCrystal", out panel.changeCrystalPrice)
                .Into(out panel.changeCrystalButton),
            Paid("Add socket", panel.AddSocketNft, "addSocket", out panel.addSocketPrice).Into(out panel.addSocketButton),
            Paid("Refine", panel.AddRefinementNft, "addRefinement", out panel.addRefinementsPrice)
                .Into(out panel.addRefinementButton),
            Lockable(Button("Add KVR", panel.AddKvrNft), "addKvr").Into(out panel.addKvrButton),
            Lockable(Button("Add storage", panel.AddStorageNft), "addStorage").Into(out panel.addStorageButton),
            Button("Unequip", panel.UnequipNft).Into(out panel.unequipNftButton),
            Button("Locks", panel.ShowInteractions).Into(out panel.interactionsButton));

        // Later layers lie on top: the lock panel over the buttons, and the processing marker over
        // both. That marker's colour is set after Cover's opaque one, and at 0.93 it lets the
        // buttons shimmer through.
        return Stack(
            buttons,
            Cover(locks.With(SmallButton("Done", panel.HideInteractions))).Named("Lock panel").Into(out panel.interactionsCanvas),
            Cover(Row(WalletWindows.Spinner(), Label("Waiting for the chain...")).Justified(Align.Center))
                .Named("Processing").Colored(Theme.Panel.WithAlpha(0.93f)).Into(out panel.loadingMetadata))
            .Named("NFT actions").Into(out panel.nftActions);
    }

    static SceneObject Cover(SceneObject content) =>
        Column(content).Justified(Align.Center).Backed(null, Theme.Panel.WithAlpha(1));

    /// <summary>
    /// Two faces share one place. The accented face for unlocking lies on top and is stored in
    /// toggle.locked, so showing or hiding that object decides which face is seen and clicked. The
    /// toggle also joins lockList, where the panel finds it.
    /// </summary>
    static SceneObject Lock(NftPanel panel, SceneObject button, string type) => Bound<LockInteractions>(toggle =>
    {
        toggle.type = type;
        toggle.guarded = button;
        toggle.Changed.Add(panel.ApplyLocks);
        panel.lockList.Add(toggle);
        SceneObject Face(Sprite glyph, Color color, Action clicked) =>
            Button(clicked, Glyph(glyph).Colored(color), Caption(button.Name).Colored(color).OneLine().Grow()).Padding(new(6, 0));
        return Stack(
            Face(Glyphs.Unlock, Theme.Text, toggle.Lock).Named($"Lock {button.Name}"),
            Face(Glyphs.Lock, Theme.Accent, toggle.Unlock).Named($"Unlock {button.Name}").Into(out toggle.locked));
    });
}
