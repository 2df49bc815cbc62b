/*
 * Builds the missions window, with the daily reward beside its list, and the referral window, and
 * adds both to the interface. The builders describe trees of scene objects, and the Into calls
 * store parts in fields of the component that drives them, so that it can fill and switch them
 * later. Missions nest: the window pools cards, and a card pools its requirement and reward lines
 * from templates of their own.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The missions with the daily reward, and the referral window that one of them leads to.</summary>
public static class MissionWindows
{
    /// <summary>
    /// Only the missions window gets a menu entry. The red dot of that entry is passed in, because
    /// the builder stores it in the window.
    /// </summary>
    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Missions(ui.Menu.Dot(MenuEntry.Missions)), MenuEntry.Missions);
        ui.Add(Referral());
    }

    static SceneObject Missions(RedDotNotification dot) => Window<UGUIxMissionsMenu>("Missions", Size(720, 450), window =>
    {
        window.redDot = dot;
        return Panes(
            ScrollList(Rows().Gap(Theme.TightGap).Pooling(out window.missions, Mission())),
            DailyReward(window).Width(236));
    });

    /// <summary>
    /// Until the window writes its figures, a dash, a zero and 0/1 stand here. The spinner and the
    /// claimed row start inactive and the claim button disabled, but the cover in equipBorrowPanel
    /// starts active, so it hides the card until it is switched off.
    /// </summary>
    static SceneObject DailyReward(UGUIxMissionsMenu window) => Column(
        Row(Heading("Daily reward").Grow(), WalletWindows.Spinner(18).Inactive().Into(out window.loading)),
        ValueRow("Epoch ends in", Label("-").Named("Time left").Bold().Into(out window.timeLeftEpochDisplay)),
        Card(
            Icon(Icons.Named("Token"), 64).AlignSelf(Align.Center),
            Title("0").Named("Reward").Centered().Into(out window.kvrRewardsDisplay),
            Caption().Centered().Into(out window.kvrUsdRewardsDisplay),
            Row(Icon(Icons.Named("VorleskKey")), Label("0/1 Vorlesk Key").Into(out window.requirementDisplay))
                .Justified(Align.Center),
            Row(Glyph(Glyphs.Check).Colored(Theme.Good), Label("Claimed").Bold().Colored(Theme.Good))
                .Justified(Align.Center).Inactive().Into(out window.claimedPanel))
            .Justified(Align.Center).Grow()
            .With(ShopParts.Cover(
                Icon(Icons.Named("RuneSword"), 64).AlignSelf(Align.Center),
                Label("No NFT is earning for you").Bold().Centered(),
                Button("Open NFTs", () => Dornwix.UGUIWeb3Inventory.Instance?.Show()).AlignSelf(Align.Center))
                .Into(out window.equipBorrowPanel)),
        Paragraph().Named("Information").FontSize(Theme.CaptionSize).Muted().MinHeight(68).Into(out window.infoKvrQuestDisplay),
        Actions(PrimaryButton("Claim reward", window.ClaimReward).Disabled().Into(out window.claimRewardButton)))
        .Named("Daily reward");

    /// <summary>
    /// The fold button lies outside largeContent, which holds the requirements, the rewards and the
    /// claim button, so switching that one object folds the card and leaves its title and red dot
    /// in view.
    /// </summary>
    static UGUIxMission Mission() => Template<UGUIxMission>(row => Card(
        FlatButton(
            row.Toggle,
            TwoLines(Label().Rich().Bold().Into(out row.title), Caption().Rich().Into(out row.subTitle)),
            Picture(Shapes.Disc, Theme.Bad).Size(8, 8).Into(out row.redDotObj),
            Glyph(Glyphs.Down)).Named("Fold"),
        Column(
            Rows().Pooling(out row.requirements, Requirement()),
            Row(
                Rows().Pooling(out row.rewards, Reward()).Grow(),
                PrimaryButton("Claim", row.Claim).Height(28).Into(out row.claimButton)))
            .Gap(Theme.TightGap).Into(out row.largeContent)).Gap(Theme.TightGap));

    static UGUIxMissionRequirement Requirement() => Template<UGUIxMissionRequirement>(line => Row(
        Label().Rich().Grow().Into(out line.requirementTitle),
        SmallButton("Open", line.CallButton).Width(80).Into(out line.requirementCallButton))
        .MinHeight(Theme.SmallControlHeight));

    static UGUIxMissionReward Reward() =>
        Template<UGUIxMissionReward>(line => Label().Rich().Colored(Theme.Accent).Into(out line.rewardTitle));

    /// <summary>
    /// The change callback drops the text, so the window has to read it from referralCodeInput. The
    /// padding of 2 leaves a rim of the frame around the field, which the window can recolour
    /// through referralCodeInputFrame. The Auto button takes a condition and not a value, so it can
    /// follow the static list of codes as that fills or empties.
    /// </summary>
    static SceneObject Referral() => Window<UGUIReferralMenu>("Referral", Size(340), window => Column(
        Paragraph("Did another player invite you? Enter their code, and sign it with your wallet."),
        Row(
            Stack(Field("Referral code", _ => window.OnTextChanged()).Limited(32)
                    .Into(out window.referralCodeInput))
                .Named("Frame").Padding(2).Backed(Shapes.Panel, Theme.Well).Into(out window.referralCodeInputFrame).Grow(),
            Button("Auto", window.AutoComplete).UsableWhile(() => UGUIReferralMenu.referralCodes.Count > 0)
                .Hint("Fill in a code for me").Into(out window.autoButton)),
        Actions(Button("Cancel", window.Hide), PrimaryButton("Sign", window.Sign).Into(out window.signButton))));
}
