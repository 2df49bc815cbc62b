using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What the item popup has only for NFTs.</summary>
static class NftSection
{
    const float ButtonHeight = 36;

    public static SceneObject Badges(UGUIItemOption popup) => Row(
        Badge("NFT"),
        Spacer(),
        Row(Label().OneLine().Into(out popup.kvrCount), Icon(Icons.Named("Token"), 18))
            .Named("Staked").Gap(Theme.TightGap).Hint("Tokens staked, and the room for them").Into(out popup.kvrPanel))
        .Into(out popup.nftIcon);

    /// <summary>The buttons, under the marker that covers them. The panel of their locks takes their place.</summary>
    public static SceneObject Actions(UGUIItemOption popup)
    {
        SceneObject locks = ButtonGrid(Theme.SmallControlHeight);
        SceneObject Lockable(SceneObject button, string type)
        {
            locks.With(Lock(popup, button, type));
            return button;
        }

        SceneObject Paid(string text, Action clicked, string type, out Label price) => Lockable(
            Button(clicked, Column(
                    Label(text).Bold().Centered().OneLine(),
                    Caption().Colored(Theme.Accent).Centered().Into(out price)).Gap(0))
                .Named(text).Padding(new(Theme.TightGap, 0)),
            type);

        SceneObject buttons = ButtonGrid(
            ButtonHeight,
            PrimaryButton("Equip", popup.EquipNft).Into(out popup.equipNftButton),
            Paid("Upgrade", popup.UpgradeNft, "upgrade", out popup.upgradePrice).Into(out popup.upgradeButton),
            Paid("Add bonus", popup.AddBonusNft, "addBonus", out popup.addBonusPrice).Into(out popup.addBonusNftButton),
            Paid("Change bonus", popup.ChangeBonusNft, "changeBonus", out popup.changeBonusesPrice)
                .Into(out popup.changeBonusNftButton),
            Paid("Add crystal", popup.AddCrystalNft, "addCrystal", out popup.addCrystalPrice).Into(out popup.addCrystalButton),
            Paid("Change crystal", popup.ChangeCrystalNft, "changeCrystal", out popup.changeCrystalPrice)
                .Into(out popup.changeCrystalButton),
            Paid("Add socket", popup.AddSocketNft, "addSocket", out popup.addSocketPrice).Into(out popup.addSocketButton),
            Paid("Refine", popup.AddRefinementNft, "addRefinement", out popup.addRefinementsPrice)
                .Into(out popup.addRefinementButton),
            Lockable(Button("Add KVR", popup.AddKvrNft), "addKvr").Into(out popup.addKvrButton),
            Lockable(Button("Add storage", popup.AddStorageNft), "addStorage").Into(out popup.addStorageButton),
            Button("Unequip", popup.UnequipNft).Into(out popup.unequipNftButton),
            Button("Locks", popup.ShowInteractions).Into(out popup.interactionsButton));

        return Stack(
            buttons,
            Cover(locks.With(SmallButton("Done", popup.HideInteractions))).Named("Lock panel").Into(out popup.interactionsCanvas),
            Cover(Row(WalletWindows.Spinner(), Label("Waiting for the chain...")).Justified(Align.Center))
                .Named("Processing").Colored(Theme.Panel.WithAlpha(0.93f)).Into(out popup.loadingMetadata))
            .Named("NFT actions").Into(out popup.nftActions);
    }

    static SceneObject Cover(SceneObject content) =>
        Column(content).Justified(Align.Center).Backed(null, Theme.Panel.WithAlpha(1));

    static SceneObject Lock(UGUIItemOption popup, SceneObject button, string type) => Bound<LockInteractions>(toggle =>
    {
        toggle.type = type;
        toggle.guarded = button;
        toggle.Changed.Add(popup.ApplyLocks);
        popup.lockList.Add(toggle);
        SceneObject Face(Sprite glyph, Color color, Action clicked) =>
            Button(clicked, Glyph(glyph).Colored(color), Caption(button.Name).Colored(color).OneLine().Grow()).Padding(new(6, 0));
        return Stack(
            Face(Glyphs.Unlock, Theme.Text, toggle.Lock).Named($"Lock {button.Name}"),
            Face(Glyphs.Lock, Theme.Accent, toggle.Unlock).Named($"Unlock {button.Name}").Into(out toggle.locked));
    });
}
